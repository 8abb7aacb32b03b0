/*
 * Shows the title picture and leads to the login in steps: first the list of servers, then the
 * account name bound to this device, then the login panel. A failed list is asked for again after
 * three seconds, whereas a failed name query goes on with a substitute name. Meanwhile the player
 * may be offered the other region, and taking it starts again with the list. Handlers of answers
 * test isCurrent() before they touch anything, since they may run after the player has left.
 */
#include "game/scene/cover/XSceneCover.h"

#include "game/channel/XChannelManager.h"
#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/login/XGatewayUtil.h"
#include "game/login/XServerManager.h"
#include "game/login/XUserLoginLogic.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/scene/cover/XToolbarCover.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUICoverCtrl.h"
#include "game/ui/cover/XUILoginCtrl.h"
#include "game/ui/cover/XUIServerCtrl.h"
#include "game/world/ReadAhead.h"
#include "game/world/popup/XWq3Waiting.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XSceneCover)

static float toolbarScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

bool XSceneCover::init() {
    if (!XLScene::init()) return false;
    const char* title = XChannelManager::sharedManager()->isQuenlorZivIve() ? "ui_cover2.png" : "ui_cover.png";
    if (XLGraph* picture = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph(title)) {
        picture->setPosition(_screenHalfPos);
        XLNodeUtil::fillScreen2(picture);
        // The picture is added before the version label, which therefore lies above it.
        addChild(picture);
    }
    const std::string version = XGameConfig::sharedConfig()->getVersionString();
    auto* label = XLLabelTTF::create(XLLocal::localized_f("版本:%s", version.c_str()), 16 * toolbarScale());
    label->setShadowVisible(true);
    label->setAnchorPoint(XL_RIGHT_BOTTOM);
    label->setPosition(_screenPos.x - 5, 5);
    addChild(label);
    return true;
}

void XSceneCover::ready() {
    XLScene::ready();
    // The shell leads here at any time, also from another cover.
    XUserLoginLogic::leave();
}

void XSceneCover::onEnterFinished() {
    XLScene::onEnterFinished();
    XUserProfileManager::sharedManager()->leaveMainGame();
    requestServerList();  // which decides the region of a new device
    LoginMemory::moveOldDeviceKey();
    // The home scene is created only to learn which pictures it needs; it is not entered, and this
    // reference to it ends with the block.
    if (const RefPtr<XLSceneKd7> city = XLReflection::create<XLSceneKd7>("XSceneHome")) {
        city->read();
        readPicturesAhead(*city);
    }
}

bool XSceneCover::isCurrent() const { return XLRefrence::sharedRefrence()->getCurScene() == this; }

// ---------------------------------------------------------------- the servers

void XSceneCover::requestServerList() {
    _waiting = XWq3Waiting::create();
    XLNodeUtil::scaleToSize(_waiting, {50, 50}, true);
    // scaleToSize() has already set a scale that fits 50 by 50, so the toolbar's factor is
    // multiplied in, not assigned. At a factor of 2 the sign measures 100.
    _waiting->setScale(_waiting->getScale() * toolbarScale());
    _waiting->setPosition(_screenHalfPos.x, 130 * toolbarScale());
    XLCoverNode* cover = XLCoverNode::create();
    cover->setPlayEffectSound(false);
    // As a child of the sign, the cover disappears together with it in removeWaiting().
    _waiting->addChild(cover);
    addChild(_waiting);
    // Before a silent server counts as unreachable, minutes pass.
    static constexpr float patience = 5;
    scheduleOnce(&XSceneCover::offerOtherRegion, patience);
    requestServerListRepeat(0);
}

void XSceneCover::requestServerListRepeat(float) {
    XServerManager::sharedManager()->requestServerList(this, &XSceneCover::serverRequestSuccessed,
                                                       &XSceneCover::serverRequestFailed);
}

void XSceneCover::serverRequestFailed(XCZazaCloudEvent*) {
    // Returning here also ends the repetition, because the next attempt is scheduled only below.
    if (!isCurrent()) return;
    XLPostMessage(XLLocal::localized("您的网络不稳定，请稍候..."));
    // The offer does not wait for its five seconds once a request has failed. The timer may still
    // fire later, but offerOtherRegion() does nothing when an offer is up.
    offerOtherRegion(0);
    scheduleOnce(&XSceneCover::requestServerListRepeat, 3);
}

void XSceneCover::serverRequestSuccessed(XCZazaCloudEvent*) {
    if (isCurrent()) requestGetNameBind();
}

void XSceneCover::removeWaiting() {
    // Without this, the timer could still put up the offer after the list has arrived. Nodes
    // already gone are skipped, so the method may run after each answer to a name request.
    unschedule(&XSceneCover::offerOtherRegion);
    for (RefPtr<Node>* node : {&_waiting, &_regionOffer}) {
        if (*node) (*node)->removeFromParent();
        *node = nullptr;
    }
}

// ---------------------------------------------------------------- the region

void XSceneCover::offerOtherRegion(float) {
    if (_regionOffer || LoginMemory::getOtherRegion() == LoginMemory::Undecided) return;
    XLNode* offer = XLXUIReader::sharedReader()->createNodeFromName("cover_region", this);
    offer->setAnchorPoint(XL_HCENTER_BOTTOM);
    offer->setScale(toolbarScale());
    offer->setPosition(_screenHalfPos.x, 0);
    addChild(offer);  // above what covers the screen
    _regionOffer = offer;
    XUIServerCtrl::nameRegionButton(getRegionBtn());
}

void XSceneCover::btnRegionClick(Ref*) {
    ignoreSecondTap();  // which would lead back
    // The region is set before the button is named, so that the button then offers the region just
    // left. Running requests are abandoned and the pending repetition is cancelled before the new
    // request, or the old attempts would go on beside it.
    LoginMemory::setRegion(LoginMemory::getOtherRegion());
    XUIServerCtrl::nameRegionButton(getRegionBtn());
    CoverService::abandonAll();
    unschedule(&XSceneCover::requestServerListRepeat);
    requestServerListRepeat(0);
}

void XSceneCover::regionChanged() {
    if (_cover) _cover->chooseDefaultServer();
    if (!XUILogicManager::getNormalLogin()) return;
    // The name belongs to the former region. It is emptied and the display refreshed at once, so
    // that the old name does not stay up until the new answer comes.
    XUILogicManager::setAccountName("");
    accountChanged();
    requestGetNameBind();
}

// ---------------------------------------------------------------- the account of this device

void XSceneCover::requestGetNameBind() {
    // Only the latest request may answer; an older one could otherwise overwrite the name.
    if (_nameRequest) _nameRequest->abandon();
    _nameRequest = XGetNameBindingService::create();
    _nameRequest->setDelegate(this, &XSceneCover::requestGetNameSuccessed, &XSceneCover::requestGetNameFailed);
    _nameRequest->execute();
}

// The login has dropped the request for the name.
void XSceneCover::loginFailed() {
    // A name that is already known needs no second request, and a channel's login has none to ask
    // for.
    if (!XUILogicManager::getNormalLogin() || !XUILogicManager::getAccountName().empty()) return;
    XGatewayUtil::sharedUtil()->setGateway(XGatewayType::Login);
    requestGetNameBind();
}

void XSceneCover::requestGetNameFailed(XCZazaCloudEvent* event) {
    if (!isCurrent()) return;
    // Four characters of the digest tell devices apart in the substitute name: a digest that
    // begins with 3fa9c1 gives 3fa9.
    const std::string device = LoginMemory::getDeviceDigest().substr(0, 4);
    XUILogicManager::setAccountName(XLLocal::localized_f("帐号:%s(绑定信息未知)", device.c_str()));
    XUILogicManager::setBind(false);
    // Going on as after a success lets the player reach the login panel although the name is
    // unknown.
    requestGetNameSuccessed(event);
}

void XSceneCover::requestGetNameSuccessed(XCZazaCloudEvent*) {
    if (!isCurrent()) return;
    removeWaiting();
    XGatewayUtil::sharedUtil()->urlLocked = true;
    // The panel already exists when the name was asked for again, after a change of region or a
    // failed login; then only its name is renewed. accountChanged() comes last because it also
    // updates the buttons of a panel just created.
    if (_cover) XUICoverCtrl::nameRememberedAccount();
    else showGameLoginNode(nullptr, nullptr);
    accountChanged();
}

// ---------------------------------------------------------------- panels

void XSceneCover::showGameLoginNode(Ref* target, ObjectSelector member) {
    _cover = XUICoverCtrl::create();
    _cover->setDelegate(target, member);
    _cover->showByAnim(XLUIViewController::animNone);
}

void XSceneCover::accountChanged() {
    if (auto* toolbar = as<XToolbarCover>(getToolbar())) toolbar->refresh();
    if (_cover) _cover->showButtons();
}

void XSceneCover::showOldForm() {
    // Before the cover panel, it would come to lie below that.
    if (_cover) XUILoginCtrl::create()->showByDefaultAnim();
}
