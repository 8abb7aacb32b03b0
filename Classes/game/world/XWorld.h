#pragma once

#include "xlib/world/XLWorld.h"

// The scenes of the game, by the numbers that the server and the screens use.
struct XSceneType {
    enum : int {
        Cover,
        Home,
        Battle,
        Instance,
        World,
        First,
        Debug,
        Mine,
        JT,
        JT_War,
        None,
        Hunting,
        PersonalMine,
        PersonalMineStolen,
        MiniGame,
        Plant,
        PlantStolen,
    };
};

// Knows which scene, toolbar and music belong to each number, and how messages and questions look.
//
//     XWorld::sharedWorld()->replaceScene(XSceneType::Home);
class XWorld : public XLWorld {
public:
    static XWorld* sharedWorld() { return shared<XWorld>(); }
    bool init() override;

    // The cover also ends the scenes that were pushed over. While the player returns to it, no other scene comes.
    void replaceScene(int type, Dictionary* data = nullptr) override;
    void pushScene(int type, Dictionary* data = nullptr) override;
    void popScene() override;
    // Whether he is being told that he has to begin again, or the cover fades in.
    bool isReturningToCover() const;
    // What tells him so. It lasts as long as he can read it.
    void setFarewell(Ref* farewell) { _farewell = farewell; }

    XL_VALUE(std::string, CoverClassName)  // the channel's, once the application has been launched
    // What the player sees first. It is none of the numbered scenes.
    Scene* frontScene();
    virtual void playSceneBGM(int type);
    virtual void applicationWillEnterForeground();

    // The badges of those whom the player visits. That of a farm goes when any other scene comes, that of mines at the cover.
    XL_VALUE(Node*, FarmOwner)
    XL_VALUE(Node*, MineOwner)

protected:
    void setCurClass(int type) override;
    void sceneWillChange(int type) override;
    Scene* createTransitionScene(Scene* root) override;
    Node* createNodeMessage(const std::string& text, bool modal, const XLDialogHandler& handler,
                            const std::string& title) override;
    Node* createNodeWaiting(const std::string& text) override;
    Node* createNodeConfirm(const std::string& text, const XLDialogHandler& handler, int tag, const std::string& title) override;

private:
    WeakPtr<Ref> _farewell;
};
