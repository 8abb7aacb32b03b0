#pragma once

#include "game/scene/battle/XBattleGroup.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/world/BattleScene.h"
#include "xlib/scene/XLScene.h"

class XToolbarBattle;

// The battlefield. It asks the server for the fight of its entry, plays the commands of the answer one after the other, shows
// the result and leads back. Its origin is the middle of the screen.
class XSceneBattle : public XLScene, public XBattleEntry, public BattleScene {
    XL_CLASS(XSceneBattle, XLScene)
    XSceneBattle();
    ~XSceneBattle() override;
    bool init() override;
    void ready() override;
    void willLeave() override { _isLeft = true; }

    // --- The replay
    // Sets the field up for a fight, given as the server sends it, and plays it after a moment.
    virtual void startBattle(const std::string& process);
    // From the first command.
    virtual void startBattle();
    void replayBattle() override;
    // The result comes in place of the next command.
    virtual void endBattle() { _commandIndex = INT_MAX; }
    virtual void pauseBattle() { setIsPause(true); }
    XL_VALUE(bool, IsPause)
    int getCommandIndex() const { return _commandIndex; }

    // --- For the troops
    void playNextCommand();
    virtual void playTakeDamage(const XBattleGroup::Blow& blow);
    // Tells the toolbar how many soldiers each side has left.
    void refreshTopInfo();
    // By the number that the commands use; null when no troop stands there.
    virtual XBattleGroup* getGroup(int id) const;
    const std::vector<RefPtr<XBattleGroup>>& getGroups() const { return _groups; }  // the left side first

    // --- The way out
    void exitBattle(bool showHow) override;
    XL_OPTIONAL_HANDLER(btnCloseClick)

    // One character stands for the head of a lord.
    static std::string getHeadIconName(const std::string& icon);

private:
    // XSceneBattleRequest.cpp
    void request(Dictionary* data);
    void handleEnterBattle(XActionDefault* action);
    bool isOutOfAttacks(const XCAsObject* answer) const;
    void startBattleActionComfirm(bool yes);
    void errorExitBattle();
    void exitBattleDelay();
    int getReturnType() const;
    void returnTo(int scene, Dictionary* data = nullptr);
    void handleFlushWar(XActionDefault* war);
    void returnFailed();

    // XSceneBattle.cpp
    XToolbarBattle* getBattleToolbar() const;
    void setupBattleGroup(const Array* sides);
    void refreshGroups();
    bool playCommand(const FightCommand& command);
    bool playBlow(const FightCommand& command);
    std::vector<XBattleGroup::Target> getBattleGroupFromArray(const std::vector<FightCommand::Target>& named) const;
    void shake();
    void showResult();

    // XSceneBattleLook.cpp
    void preLoadBg();
    void addBg() { addBgByID(_battleData->getPropertyInt("battleBg")); }
    void addBgByID(int number);
    void setupTopInfo(const Array* headers);
    void showStart();
    void showFirstStriker();

    // A scene that is left plays on through the fade, while the entry is the next one's already.
    int _entryType = BattleType::None;
    bool _isLeft = false;

    RefPtr<XCAsObject> _battleData;
    std::optional<std::string> _tributeTarget;  // whom the winner may take captive
    std::vector<RefPtr<XBattleGroup>> _groups;
    int _commandIndex = 0;
    WeakPtr<Node> _background;
};
