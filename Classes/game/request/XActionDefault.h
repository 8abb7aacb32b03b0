#pragma once

#include "engine/scene/Node.h"
#include "game/request/XAbstractAction.h"

class XWq3PopUpAttsCreator;

// What nearly every button of the game does: it asks the server for something, shows that it waits, tells the player of a
// failure and the screen of the outcome.
//
//     XActionDefault* action = XActionDefault::create("HuntingGameCheckAction");
//     action->getRequestObject()->setProperty("type", 1);
//     action->setDelegateFast(this, &XUIHuntingCtrl::checked);
//     action->execute();
//
// After a network failure, and when the server wants it, the player is led back to the cover.
class XActionDefault : public XAbstractAction {
public:
    static XActionDefault* create(const std::string& name) { return make<XActionDefault>(name); }
    using XAbstractAction::init;
    virtual bool init(const std::string& name);
    const char* getClassName() const override { return _actionName.empty() ? "action name is empty" : _actionName.c_str(); }
    virtual const std::string& getActionName() const { return _actionName; }

    // --- Who hears of the outcome, once: members without an argument, or with the action. The target is kept till then.
    template <class T>
    void setDelegateFast(T* target, void (std::type_identity_t<T>::*succeeded)(),
                         void (std::type_identity_t<T>::*failed)() = nullptr) {
        if (!target || !succeeded) return;
        _delegate.set(target, succeeded, failed);
        _delegateWithAction = {};
    }
    template <class T>
    void setDelegateFast(T* target, void (std::type_identity_t<T>::*succeeded)(XActionDefault*),
                         void (std::type_identity_t<T>::*failed)(XActionDefault*) = nullptr) {
        if (!target || !succeeded) return;
        _delegateWithAction.set(target, succeeded, failed);
        _delegate = {};
    }

    // --- What the player sees. To be set before execute().
    XL_VALUE(bool, PostWaitingMessage)  // covers the screen while the answer is out
    XL_VALUE(bool, PostErrorMessage)    // shows why it failed; a network failure leads back to the cover
    // Shows on this node alone that something is awaited, and with cover keeps it from being touched.
    virtual void startWaiting(Node* node, bool cover = false);
    virtual void removeWaitingNode();
    virtual Node* getWaitingNode() const { return _waitingNode; }
    // After a success, what the player has gained or lost rises above the node; or above the middle of the screen.
    virtual void setPopUpAtts(Node* parent);
    // The same with a text of one's own (rich text). The position is a fraction of the node's size.
    virtual void setPopUpLabel(const std::string& text, Node* parent, Vec2 position);
    virtual void setPopEffectSound(const std::string& name) { _popEffectSound = name; }

    void execute(bool now) override;
    void execute() override { execute(false); }

    // --- The outcome
    bool isFinished() const { return _isFinished; }
    bool isSuccessed() const { return _isSuccessed; }
    // Whether the player is being told that he has to begin again.
    static bool isReturningToCover();
    XL_VALUE(bool, RequestFailed)  // there was no answer
    XL_VALUE(std::string, ErrorMsg)
    XCAsObject* getData() const { return _data; }
    // What the player owns of it: XCOwnedItem.
    Array* getItemsAdd() const { return _itemsAdd; }
    Array* getItemsUpdate() const { return _itemsUpdate; }
    Array* getItemsRemove() const { return _itemsRemove; }

    // --- For the sender's own use
    XL_VALUE(int, Tag)
    XL_VALUE(Ref*, Context)
    XL_VALUE(Node*, ContextNode)

    void handleSuccessed(XCZazaCloudEvent* event) override;
    void handleFailed(XCZazaCloudEvent* event) override;

private:
    void popLabel();
    void tellDelegate();

    std::string _actionName;
    XCOneShotDelegate<> _delegate;
    XCOneShotDelegate<XActionDefault*> _delegateWithAction;
    WeakPtr<Node> _waitingNode, _coverNode;

    RefPtr<Node> _popUpParent;
    Vec2 _popUpPosition;
    std::string _popUpText, _popEffectSound = "yx_jiangli.mp3";
    RefPtr<XWq3PopUpAttsCreator> _popUpCreator;

    bool _isFinished = false, _isSuccessed = false;
    RefPtr<XCAsObject> _data;
    RefPtr<Array> _itemsAdd, _itemsUpdate, _itemsRemove;
};
