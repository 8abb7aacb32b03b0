#pragma once

#include "engine/scene/Node.h"
#include "game/request/XAbstractAction.h"
#include "game/request/XActionListener.h"
#include "xlib/world/XLWaiting.h"

#include <optional>

class XLController;
class XWq3PopUpAttsCreator;
template <class Request>
class XAction;

// What nearly every button of the game does: it asks the server for something, shows that it waits, tells the player of a
// failure and the screen of the outcome.
//
//     auto* action = XActionDefault::create<XCRHuntingGameCheck>();
//     action->request()->setHuntingType(0);
//     action->send(this, &XUIHuntingNomalPayCtrl::serviceFinished);
//
// An answer works with what was sent, not with what is selected or typed by then:
//
//     action->send(this, [this, socket] { equipInlayOrCancelActionSuccessed(socket, "镶嵌成功"); });
//
// After a network failure, and when the server wants it, the player is led back to the cover.
class XActionDefault : public XAbstractAction {
public:
    // The action of a record: an XCRHuntingGameCheck is sent as "HuntingGameCheckAction".
    template <std::derived_from<XCAsObject> Request>
    static XAction<Request>* create() {
        return make<XAction<Request>>(&Request::RTTIDescriptor);
    }
    // An action that has no record.
    static XActionDefault* create(const std::string& name);
    XActionDefault();
    ~XActionDefault() override;
    using XAbstractAction::init;
    virtual bool init(const std::string& name);
    bool init(const RTTIClassDescriptor* request);
    const char* getClassName() const override { return _actionName.empty() ? "action name is empty" : _actionName.c_str(); }
    virtual const std::string& getActionName() const { return _actionName; }

    // --- Sending. The target is kept until it has heard of the outcome, which it does once.
    template <class T>
    using Listener = std::type_identity_t<XActionListener<T>>;

    void send() { execute(); }
    template <class T>
    void send(T* target, const Listener<T>& succeeded, const Listener<T>& failed = nullptr) {
        setDelegateFast(target, succeeded, failed);
        execute();
    }
    // One listener for both outcomes, which asks isSuccessed().
    template <class T>
    void sendForOutcome(T* target, const Listener<T>& finished) {
        send(target, finished, finished);
    }
    // Nobody is called when this page or panel is off stage at the answer, or its scene has been left. The answer still reaches
    // the player's state.
    void setOnlyOnStage(Node* page);
    void setOnlyOnStage(const XLController* panel);

    // The two halves of send(). execute(true) does not wait for the next batch.
    template <class T>
    void setDelegateFast(T* target, const Listener<T>& succeeded, const Listener<T>& failed = nullptr) {
        storeDelegate(target, succeeded, failed);
    }
    void execute(bool now) override;
    void execute() override { execute(false); }

    // --- What the player sees. To be set before the action is sent.
    XL_VALUE(bool, PostWaitingMessage)  // covers the screen while the answer is out
    XL_VALUE(std::string, WaitingText)  // what the cover says that it waits for
    // Shows why it failed, and after a failure of the network leads back to the cover. Not for what the game asks by itself.
    XL_VALUE(bool, PostErrorMessage)
    // Shows on this node alone that something is awaited. With cover, no touch reaches it or what lies behind it.
    virtual void startWaiting(Node* node, bool cover = false);
    virtual void removeWaitingNode();
    virtual Node* getWaitingNode() const { return _waitingNode; }
    // After a success, what the player has gained or lost rises above the node; or above the middle of the screen.
    virtual void setPopUpAtts(Node* parent);
    // The same with a text of one's own (rich text). The position is a fraction of the node's size.
    virtual void setPopUpLabel(const std::string& text, Node* parent, Vec2 position);
    virtual void setPopEffectSound(const std::string& name) { _popEffectSound = name; }

    // --- The outcome
    bool isFinished() const { return _isFinished; }
    bool isSuccessed() const { return _isSuccessed; }
    // Whether the player is being told that he has to begin again, or the cover fades in. A mere change of scene need not ask.
    static bool isReturningToCover();
    XL_VALUE(bool, RequestFailed)  // there was no answer
    XL_VALUE(std::string, ErrorMsg)
    // Whether the server has said no to this action. After any other failure it may be sent again.
    bool isRefused() const { return _isRefused; }
    // Never null: without an answer, or with one that has no data, an empty object.
    XCAsObject* getData() const { return _data; }
    // What the player owns of it: XCOwnedItem.
    Array* getItemsAdd() const { return _itemsAdd; }
    Array* getItemsUpdate() const { return _itemsUpdate; }
    Array* getItemsRemove() const { return _itemsRemove; }

    // How much more the player has of a number by this answer, such as "exploits"; negative for what it has cost him. What has
    // come from elsewhere since he tapped does not count. For the listener of the answer: later there may be more.
    int getGain(const std::string& attribute) const;

    // --- For the sender's own use
    XL_VALUE(int, Tag)
    XL_VALUE(Ref*, Context)
    XL_VALUE(Node*, ContextNode)

    void handleSuccessed(XCZazaCloudEvent* event) override;
    void handleFailed(XCZazaCloudEvent* event) override;

protected:
    void handleLate(XCZazaCloudEvent* event) override;

private:
    struct Delegate {
        RefPtr<Ref> target;
        XActionListener<> succeeded, failed;
    };
    void storeDelegate(Ref* target, const XActionListener<>& succeeded, const XActionListener<>& failed);
    void finish(XCZazaCloudEvent* event);
    void noteWhatHeHas();
    void popLabel();
    void tellListener();

    std::string _actionName;
    Delegate _delegate;
    std::optional<WeakPtr<Node>> _page;  // that has to be on stage
    XLWaiting _waiting;
    WeakPtr<Node> _waitingNode, _coverNode;

    RefPtr<Node> _popUpParent;
    Vec2 _popUpPosition;
    std::string _popUpText, _popEffectSound = "yx_jiangli.mp3";
    bool _popsUpAtts = false;
    RefPtr<XWq3PopUpAttsCreator> _popUpCreator;

    bool _isFinished = false, _isSuccessed = false, _isRefused = false;
    RefPtr<XCAsObject> _data = XCAsObject::create();
    RefPtr<XCAsObject> _before = XCAsObject::create();  // what the answer has replaced
    RefPtr<Array> _itemsAdd, _itemsUpdate, _itemsRemove;
};

// An action whose record is known to the compiler, so that a wrong field is no surprise for the server.
template <class Request>
class XAction final : public XActionDefault {
public:
    Request* request() const { return static_cast<Request*>(getRequestObject()); }
};
