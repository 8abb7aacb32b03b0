#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/scene/XLToolbar.h"

// Who hears the player's answer to a dialog: a member function that takes (bool) or (bool, int), the int being the dialog's tag.
// The target is kept until the dialog goes.
class XLDialogHandler {
public:
    XLDialogHandler() = default;
    XLDialogHandler(std::nullptr_t) {}
    template <class T>
    XLDialogHandler(T* target, void (T::*member)(bool, int)) {
        if (target) _call = [target = RefPtr<T>(target), member](bool yes, int tag) { (target.get()->*member)(yes, tag); };
    }
    template <class T>
    XLDialogHandler(T* target, void (T::*member)(bool)) {
        if (target) _call = [target = RefPtr<T>(target), member](bool yes, int) { (target.get()->*member)(yes); };
    }

    void operator()(bool yes, int tag = 0) const {
        if (_call) _call(yes, tag);
    }
    explicit operator bool() const { return static_cast<bool>(_call); }

private:
    std::function<void(bool, int)> _call;
};

// Changes scenes and shows what floats above them. A scene is known by a small number, for which the game names the classes of
// the scene and of its toolbar.
class XLWorld : public Ref {
public:
    virtual bool init();

    // Nothing changes when the scene or its toolbar can't be made. The data may be null.
    virtual void replaceScene(int type, Dictionary* data = nullptr) { enterScene(type, data, false); }
    // Keeps the present scene for popScene.
    virtual void pushScene(int type, Dictionary* data = nullptr) { enterScene(type, data, true); }
    virtual void popScene();

    int getCurType() const { return _curType; }
    int getCurLevel() const { return _curLevel; }
    void setCurLevel(int level) { _curLevel = level; }
    Scene* getCurRoot() const { return _current.root; }
    XLScene* getCurScene() const { return _current.scene; }
    XLToolbar* getCurToolbar() const { return _current.toolbar; }
    Node* getCurNotify() const { return _current.notify; }
    // What the present scene was given, and the one before it.
    Dictionary* getPreSceneData() const { return _preSceneData; }
    Dictionary* getPrePreSceneData() const { return _prePreSceneData; }

    // --- Above everything. All of it is ignored before the first scene. Not modal, a message goes by itself.
    virtual void postMessage(const std::string& text, bool modal = false, const XLDialogHandler& handler = {},
                             const std::string& title = {});
    virtual void postWaiting(const std::string& text = {});
    virtual void hideWaiting();
    virtual void postConfirm(const std::string& text, const XLDialogHandler& handler, int tag = 0, const std::string& title = {});

protected:
    // Builds the scene of the current class names, makes it the current one, and returns its root. Null when that can't be.
    Scene* createScene();
    int getPreviousType() const { return _previousType; }
    void setCurSceneClassName(const std::string& name) { _sceneClassName = name; }
    void setCurToolbarClassName(const std::string& name) { _toolbarClassName = name; }

    // Names the classes of a type. One that has none changes nothing.
    virtual void setCurClass(int type) = 0;
    // The scene of this type comes next: the change is certain now.
    virtual void sceneWillChange(int /*type*/) {}
    virtual Scene* createTransitionScene(Scene* root);
    virtual Node* createNodeMessage(const std::string& text, bool modal, const XLDialogHandler& handler,
                                    const std::string& title) = 0;
    virtual Node* createNodeWaiting(const std::string& text) = 0;
    virtual Node* createNodeConfirm(const std::string& text, const XLDialogHandler& handler, int tag,
                                    const std::string& title) = 0;

private:
    struct Place {
        int type = -1;
        RefPtr<Scene> root;
        RefPtr<XLScene> scene;
        RefPtr<XLToolbar> toolbar;
        RefPtr<Node> notify;
    };
    void enterScene(int type, Dictionary* data, bool push);
    Place makePlace() const;
    Scene* build();
    void resetRefrence();

    int _curType = -1, _previousType = -1, _curLevel = 0;
    Place _current;
    std::vector<Place> _below;  // those that were pushed over
    std::string _sceneClassName, _toolbarClassName;
    RefPtr<Dictionary> _preSceneData, _prePreSceneData;
};

// The same from anywhere.
void XLPostMessage(const std::string& text, bool modal = false, const XLDialogHandler& handler = {},
                   const std::string& title = {});
void XLPostWaiting(const std::string& text = {});
void XLHideWaiting();
void XLPostConfirm(const std::string& text, const XLDialogHandler& handler, int tag = 0, const std::string& title = {});
