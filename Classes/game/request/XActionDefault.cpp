/*
 * Carries a server request from its sending to its outcome: waiting display, error message, pop-up
 * of gains and the call to the listener. execute clears the last outcome and sends; the answer
 * then arrives in handleSuccessed, handleFailed or, for a dropped profile, handleLate. All three
 * go through finish, which ends the waiting and stores the outcome that the listener reads. A
 * timeout or a farewell message from the server can end in ReturnToCover, which takes the player
 * back to the cover.
 */
#include "game/request/XActionDefault.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XNodeUtil.h"
#include "game/world/popup/XWq3PopUpAttsCreator.h"
#include "xlib/ctrl/XLController.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLNotifyNode.h"
#include "xlib/world/XLRefrence.h"

namespace {

XWorld* world() { return as<XWorld>(XLRefrence::sharedRefrence()->getWorld()); }

// Tells the player that he has to begin again, and leads him there once he has read it. It lives as long as its message,
// and there is one at a time.
class ReturnToCover : public Ref {
public:
    static void ask(const std::string& text) {
        // A second failure while the player is already being led back adds no further message.
        if (world()->isReturningToCover()) return;
        // What is awaited on this scene does not matter any more, and would lie over the message.
        if (auto* notify = as<XLNotifyNode>(world()->getCurNotify())) notify->endWaiting();
        auto request = RefPtr<ReturnToCover>::adopt(new ReturnToCover);
        world()->setFarewell(request);
        world()->postMessage(text, true, {request.get(), &ReturnToCover::confirmed});
    }

private:
    // The answer to the message does not matter; either way the cover follows.
    void confirmed(bool) { world()->replaceScene(XSceneType::Cover); }
};

// What the server says to a player who has to leave, and what he reads.
constexpr struct {
    std::string_view message;
    const char* text;
} farewells[] = {
    {"user repeat login", "您的帐号已在异地登陆，请重新登录。"},
    {"doing maintance", "服务器维护中，即将返回封面"},
};

bool isFarewell(const std::string& message) {
    // The whole text has to match; a message that merely contains one of these is an ordinary
    // error.
    return std::ranges::any_of(farewells, [&](const auto& farewell) { return farewell.message == message; });
}

}  // namespace

// Both are defined here because the header only declares XWq3PopUpAttsCreator, and this is where
// its full type is known.
XActionDefault::XActionDefault() = default;
XActionDefault::~XActionDefault() = default;

XActionDefault* XActionDefault::create(const std::string& name) { return make<XActionDefault>(name); }

bool XActionDefault::init(const RTTIClassDescriptor* request) {
    // Cuts off "XCR" and adds "Action": "XCRHuntingGameCheck" becomes "HuntingGameCheckAction".
    // createRequestObject goes the other way, and the cast in XAction::request() relies on getting
    // the same class back.
    constexpr size_t prefix = std::string_view("XCR").size();
    return init(std::string(request->getName()).substr(prefix) + "Action");
}

bool XActionDefault::init(const std::string& name) {
    // Has to be set before init(), which derives the record's class from getClassName() and so
    // from this name.
    _actionName = name;
    setPostWaitingMessage(true);
    setPostErrorMessage(true);
    setTag(-1);
    return init();
}

bool XActionDefault::isReturningToCover() { return world()->isReturningToCover(); }

void XActionDefault::storeDelegate(Ref* target, const XActionListener<>& succeeded, const XActionListener<>& failed) {
    // A null target leaves the delegate as it was. Otherwise the delegate holds a reference to the
    // target until tellListener or handleLate lets go of it.
    if (target) _delegate = {target, succeeded, failed};
}

// Once this is set the condition stays, even if the page is destroyed: the weak pointer is then
// null and nobody is called.
void XActionDefault::setOnlyOnStage(Node* page) { _page.emplace(page); }

void XActionDefault::setOnlyOnStage(const XLController* panel) { setOnlyOnStage(panel->getNode()); }

void XActionDefault::startWaiting(Node* node, bool cover) {
    // The sign on this node takes the place of the cover over the whole screen.
    setPostWaitingMessage(false);
    removeWaitingNode();
    Node* waiting = XNodeUtil::createWaitNode();
    node->addChild(waiting);
    _waitingNode = waiting;
    if (cover) {
        XLCoverNode* coverNode = XLCoverNode::create();
        coverNode->setPlayEffectSound(false);
        node->addChild(coverNode);
        _coverNode = coverNode;
        // Touches that began before the cover was added are ended as well.
        if (node->isOnStage()) Touches::get().interruptAll();
    }
    // Needs the parent's size, so the node has to be added first.
    XLNodeUtil::setPositionRelativeParent(waiting, {}, XL_HCENTER_VCENTER);
}

void XActionDefault::removeWaitingNode() {
    for (WeakPtr<Node>* node : {&_waitingNode, &_coverNode}) {
        // The nodes are held weakly and may have gone with their parent. Calling this with nothing
        // shown does nothing, so startWaiting and finish need not ask.
        if (*node) (*node)->removeFromParent();
        *node = nullptr;
    }
}

void XActionDefault::setPopUpAtts(Node* parent) {
    _popUpParent = parent;
    _popUpPosition = XL_HCENTER_VCENTER;
    _popsUpAtts = true;
}

void XActionDefault::setPopUpLabel(const std::string& text, Node* parent, Vec2 position) {
    _popUpText = text;
    _popUpParent = parent;
    _popUpPosition = position;
}

void XActionDefault::execute(bool now) {
    // Clears the outcome of an earlier sending, so that the same action can be sent again. _data
    // and _before get new empty objects and not null, since getData() and getGain() use them
    // unchecked.
    _isFinished = _isSuccessed = false;
    _data = XCAsObject::create();
    _before = XCAsObject::create();
    _itemsAdd = _itemsUpdate = _itemsRemove = nullptr;
    XAbstractAction::execute(now);
    if (getPostWaitingMessage()) _waiting.begin(getWaitingText());
}

void XActionDefault::finish(XCZazaCloudEvent* event) {
    removeWaitingNode();
    _waiting.end();
    _isFinished = true;
    _isSuccessed = event->isSuccess();
    // A farewell is not counted as a refusal of this action, even if the event is marked as one.
    _isRefused = event->getIsRefusal() && !isFarewell(event->getMessage());
    if (_isSuccessed) {
        // An answer without data leaves the empty object from execute in place.
        if (event->getData()) _data = event->getData();
    } else {
        setRequestFailed(event->isTimeOut());
        setErrorMsg(event->getMessage());
    }
}

void XActionDefault::handleSuccessed(XCZazaCloudEvent* event) {
    finish(event);
    // The order matters: finish supplies the _data that is read here, and the old values have to
    // be noted before the next call changes the profile. The pop-up and the listener come after it
    // and see the new state.
    noteWhatHeHas();
    XAbstractAction::handleSuccessed(event);
    popLabel();
    _itemsAdd = event->getItemsAdd();
    _itemsUpdate = event->getItemsUpdate();
    _itemsRemove = event->getItemsRemove();
    tellListener();
}

void XActionDefault::noteWhatHeHas() {
    // Created before the profile changes and asked for its label in popLabel, after the change.
    if (_popsUpAtts) _popUpCreator = XWq3PopUpAttsCreator::create();
    const XCUserProfile* player = XUserProfileManager::sharedManager()->getUserProfile();
    const XCAsObject* values = _data->getPropertyAsObj("user");
    if (!player || !values) return;
    // Only what the answer names under "user" is noted, with the value that the player had until
    // now.
    for (const auto& [name, value] : *values->getDict()) _before->setProperty(name, player->getProperty(name));
}

int XActionDefault::getGain(const std::string& attribute) const {
    // What he has now, and not what was sent: the profile takes no number of another kind.
    const XCUserProfile* player = XUserProfileManager::sharedManager()->getUserProfile();
    // An attribute that the answer did not name counts as unchanged. For one that it did, 100
    // before and 130 now give 30, and 500 before and 450 now give -50.
    if (!player || !_before->hasProperty(attribute)) return 0;
    return asInt(player->getProperty(attribute)) - asInt(_before->getProperty(attribute));
}

static void catchUp() {
    XActionDefault* heartbeat = XActionDefault::create("HeartbeatAction");
    // Keeps the heartbeat's own failure from showing a message and, as handleFailed catches up
    // only for actions that post errors, from starting another heartbeat.
    heartbeat->setPostErrorMessage(false);
    heartbeat->send();
    XUserProfileNotifCenter::sharedCenter()->postEvent(XUserProfileNotifCenter::lostAnswer);
}

void XActionDefault::handleFailed(XCZazaCloudEvent* event) {
    const std::string message = event->getMessage();
    finish(event);
    if (getPostErrorMessage()) {
        // After an error the server may have acted all the same, and its next price be another. He hears of it before he can tap.
        if (!_isRefused && !event->isTimeOut() && !isFarewell(message)) catchUp();
        XLPostMessage(message);
    }
    tellListener();

    // Comes after the listener has been told. A timeout leads back only for actions that post
    // their errors, while the farewells below do so for others too.
    if (getPostErrorMessage() && event->isTimeOut()) ReturnToCover::ask(XLLocal::localized("您的网络不稳定，即将返回封面。"));
    for (auto [farewell, text] : farewells) {
        if (message == farewell) ReturnToCover::ask(XLLocal::localized(text));
    }
}

void XActionDefault::handleLate(XCZazaCloudEvent* event) {
    // Ends the waiting display and records the outcome, but leaves out the profile, the pop-up and
    // the messages.
    finish(event);
    if (getOutlivesProfile()) tellListener();
    else _delegate = {};
}

void XActionDefault::popLabel() {
    // The gains have precedence over a text of one's own; with neither there is no label and no
    // sound.
    XWq3PopUpLabel* label = _popUpCreator        ? _popUpCreator->createPopUpLabel()
                            : _popUpText.empty() ? nullptr
                                                 : XWq3PopUpLabel::create(_popUpText);
    if (label && label->startHideAnimation(_popUpParent, _popUpPosition)) XSoundEngine::playEffect(_popEffectSound);
}

// A scene that has been left stays on stage while it fades.
static bool isOnShow(const Node* page) {
    if (!page || !page->isOnStage()) return false;
    const Node* present = XLRefrence::sharedRefrence()->getCurRoot();
    while (page && page != present) page = page->getParent();
    // The climb ends at the present scene's root, or at null for a page that belongs to another
    // scene.
    return page == present;
}

void XActionDefault::tellListener() {
    // The delegate is emptied before anybody is called. A listener can therefore send this action
    // again with a new target, and the old target is released even when the page is no longer on
    // show.
    const auto [target, succeeded, failed] = std::exchange(_delegate, {});
    if (_page && !isOnShow(_page->get())) return;
    if (target) (_isSuccessed ? succeeded : failed)(target, this);
}
