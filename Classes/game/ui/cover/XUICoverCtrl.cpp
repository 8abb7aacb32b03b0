/*
 * Picks a server, shows its state and starts the login. The choice itself lives in the shared
 * XServerManager, and the labels are only a copy that showServer redraws after a new list or a
 * CHANGESERVER notification. A login goes to a channel's delegate if there is one, else to the
 * device's own account for a guest, else to the remembered name. The last two end in
 * enterWithAccount when they succeed. China Mobile's players reach the same login through a menu.
 */
#include "game/ui/cover/XUICoverCtrl.h"

#include "game/channel/AndroidChannels.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/login/XServerManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUIServerCtrl.h"
#include "game/ui/cover/ZolXUIUserList.h"
#include "game/world/CoverScene.h"
#include "game/world/XWorld.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUICoverCtrl)
XL_REGISTER(XUICoverRightsProtect)

static constexpr const char* serverChanged = "CHANGESERVER";

static XServerManager* manager() { return XServerManager::sharedManager(); }

// The account is named before the view loads, whether or not a login follows.
bool XUICoverCtrl::init() {
    if (!XLUIViewController::init()) return false;
    nameRememberedAccount();
    return true;
}

// Does nothing for a guest, for an empty name or while the normal login is off. A name equal to
// the bound one also sets the bind flag, which XUILoginCtrl::buttonRegClicked reads to decide
// between registering and binding.
void XUICoverCtrl::nameRememberedAccount() {
    const std::string name = LoginMemory::getUsername();
    if (name.empty() || LoginMemory::isDeviceLogin() || !XUILogicManager::getNormalLogin()) return;
    if (name == LoginMemory::getBoundName()) XUILogicManager::setBind(true);
    XUILogicManager::setAccountName(name);
}

void XUICoverCtrl::viewDidLoad() {
    Notifications::get().addObserver(this, &XUICoverCtrl::changeSeverName, serverChanged);
    chooseDefaultServer();
    showButtons();
    getEnterBtnLight()->runAction(RepeatForever::create(Sequence::create(FadeIn::create(1), FadeOut::create(1))));

    // Up to the corner of the screen, which may lie outside the layout.
    static constexpr float width = 336, upToTheTop = 5000;
    const Vec2 corner = getHidenBtn()->convertToNodeSpace(getRefrence()->getCurScene()->getPosition());
    // The area reaches left as far as the corner: with the button at x = 50 and corner.x = -100 it
    // starts at -50 and is 100 + 336 = 436 wide.
    getHidenBtn()->setTouchRect({getHidenBtn()->getPosition().x + corner.x, 0, std::abs(corner.x) + width, upToTheTop});
}

// Ends what viewDidLoad began: a panel that has been removed must not be called for CHANGESERVER
// any more.
void XUICoverCtrl::ctrlDidRemove() {
    XLUIViewController::ctrlDidRemove();
    Notifications::get().removeObserver(this, serverChanged);
}

// Outside China Mobile exactly one of the two enter buttons shows. On that channel both are hidden
// and the three menu buttons stand in for them. The state is read only at this moment, so call it
// again when the kind of login has changed.
void XUICoverCtrl::showButtons() {
    const bool isYiDong = XChannelYiDongUtil::sharedUtil()->isThisChannel(), isGuest = LoginMemory::isDeviceLogin();
    const bool is91 = XChannel91AndroidUtil::sharedUtil()->isThisChannel();
    getHidenBtn()->setVisible(XUILogicManager::getNormalLogin());
    getEnterBtn()->setVisible(!isYiDong && !isGuest);
    getEnterBtnTwo()->setVisible(!isYiDong && isGuest);
    setAllVisible({getButtonLeftYiDong(), getButtonRightYiDong(), getButtonMenuYiDong()}, isYiDong);
    refreshYiDongMenu();

    getBtnRefClick()->setOpacity(0);  // its caption stands beside it
    getBtnEnterUserCenter()->setVisible(is91 || XChannelUCUtil::sharedUtil()->isThisChannel());
    if (is91) getBtnEnterUserCenter()->setString(XLLocal::localized("账号管理"));
    if (getBtnEnterUserCenter2()) getBtnEnterUserCenter2()->setVisible(false);
}

// ---------------------------------------------------------------- the server

XServer* XUICoverCtrl::getDefaultServer() const {
    // Only the first remembered name counts. With the names {C, A} and a list of B, A the result
    // is B: C is not in the list, so the first server is taken, although A is remembered too.
    const std::vector<std::string> lastNames = LoginMemory::getLastServers();
    for (Ref* each : *manager()->getServerList()) {
        auto* server = as<XServer>(each);
        if (!lastNames.empty() && server->getFullName() == lastNames[0]) return server;
    }
    return manager()->getServerList()->at<XServer>(0);
}

// Overwrites the manager's choice. It runs when the screen opens and again after a new list has
// come, so that the choice is an entry of the current list.
void XUICoverCtrl::chooseDefaultServer() {
    manager()->setServer(getDefaultServer());
    showServer(manager()->getServer());
}

// There are three cases. Without the list view only the hidden label speaks, and a null server
// reads as being under maintenance. With the list view a server fills the name and the state,
// while a null one gives the notice that there is none. Texts that a case leaves empty are set as
// well, which wipes what an earlier call wrote.
void XUICoverCtrl::showServer(const XServer* server) {
    static constexpr int nameTag = 0, stateGroundTag = 1, onlyStateGroundTag = 2;
    const Color3B color = server ? server->getStatusColor() : Color3B();
    const std::string status = server ? server->getStatusStr() : "";
    std::string name, state, onlyState;
    if (!manager()->isShowListView) {
        onlyState = server ? XLLocal::localized_f("游戏状态：%s", status.c_str()) : XLLocal::text("游戏状态：维护");
    } else if (server) {
        name = XLLocal::localized_f("服务器：%s", server->getServerName().c_str());
        state = XLLocal::localized_f("(%s)", status.c_str());
    } else {
        name = XLLocal::localized("暂无服务器");
    }
    getXuiNode()->tsetString(nameTag, name);
    // A ground shows only behind a text that is there, and only when the server's status is dark.
    const bool isDark = server && server->isStatusDark();
    getXuiNode()->getChildByTag(stateGroundTag)->setVisible(isDark && !state.empty());
    getXuiNode()->getChildByTag(onlyStateGroundTag)->setVisible(isDark && !onlyState.empty());
    getServerStatusLabel()->setString(state);
    getServerStatusLabel()->setColor(color);
    getServerHiddenLabel()->setString(onlyState);
    getServerHiddenLabel()->setColor(color);
    getBtnRefClickName()->setString(XLLocal::localized(manager()->isShowListView ? "点击更换" : "刷新状态"));
}

void XUICoverCtrl::changeSeverName(Ref* server) {
    if (auto* chosen = as<XServer>(server)) showServer(chosen);
}

// With the list view the answer comes back later, as the CHANGESERVER notification that
// XUIServerCtrl posts. Without it the button just fetches the list again, and
// serverRequestSuccessed chooses anew.
void XUICoverCtrl::btnServerClick(Ref*) {
    if (manager()->isShowListView) return XUIServerCtrl::create()->showByDefaultAnim();
    beginWaiting();
    manager()->requestServerList(this, &XUICoverCtrl::serverRequestSuccessed, &XUICoverCtrl::serverRequestFailed);
}

void XUICoverCtrl::serverRequestSuccessed(XCZazaCloudEvent*) {
    if (takeAnswer()) chooseDefaultServer();
}

void XUICoverCtrl::serverRequestFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
}

// ---------------------------------------------------------------- the login

void XUICoverCtrl::btnLoginClick(Ref*) {
    // When this check fails, no way of logging in is tried, not even the channel's.
    if (!checkServer()) return;
    // The strong reference keeps the delegate alive during the call. If the delegate is gone, the
    // weak pointer yields null and the game's own login follows.
    if (RefPtr<Ref> delegate = _delegate.get()) return (delegate.get()->*_delegateMember)(this);
    if (LoginMemory::isDeviceLogin()) return macLogin();
    XAccountLoginService* service = XAccountLoginService::create();
    service->setUsername(LoginMemory::getUsername());
    service->setPassword(LoginMemory::getPassword());
    ask(XGatewayType::Login, service, XLLocal::localized("登陆"), &XUICoverCtrl::regLoginSuccessed,
        &XUICoverCtrl::regLoginFailed);
}

void XUICoverCtrl::btnLoginClickTwo(Ref* sender) { btnLoginClick(sender); }

void XUICoverCtrl::macLogin() {
    ask(XGatewayType::Login, XGameMacLoginService::create(), XLLocal::localized("登陆"), &XUICoverCtrl::macRequestSuccessed,
        &XUICoverCtrl::macRequestFailed);
}

void XUICoverCtrl::macRequestSuccessed(XCZazaCloudEvent*) {
    if (takeAnswer()) enterWithAccount();
}

void XUICoverCtrl::macRequestFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
}

// Leaves takeAnswer to macRequestSuccessed, so that one answer is not taken twice.
void XUICoverCtrl::regLoginSuccessed(XCZazaCloudEvent* event) { macRequestSuccessed(event); }

// The fallback sends a second request, whose reply goes to the handlers of macLogin. A failure
// there is shown and not tried again.
void XUICoverCtrl::regLoginFailed(XCZazaCloudEvent* event) {
    if (!takeAnswer()) return;
    // An account that is gone leaves the player the one of his device.
    if (AccountCode::of(event) == AccountCode::Unknown) macLogin();
    else showLoginFailure(event);
}

// callerKind goes together with the pointer that is set: coverCtrl here, loginCtrl when the login
// panel has made the list.
void XUICoverCtrl::roleListCreated(ZolXUIUserList* list) {
    list->callerKind = ZolXUIUserList::FromCover;
    list->coverCtrl = this;
}

// ---------------------------------------------------------------- other panels

void XUICoverCtrl::btnShowOldClick(Ref*) {
    if (auto* scene = dynamic_cast<CoverScene*>(getRefrence()->getCurScene())) scene->showOldForm();
}

void XUICoverCtrl::btnRegLoginClick(Ref* sender) { btnShowOldClick(sender); }

void XUICoverCtrl::btnEnterUserCenterClicked(Ref* sender) {
    // showButtons lets this button appear on two channels only, so a player who is not on UC is on
    // 91.
    if (sender != getBtnEnterUserCenter()) return;
    if (XChannelUCUtil::sharedUtil()->isThisChannel()) XChannelUCUtil::sharedUtil()->enterUserCenter();
    else XChannel91AndroidUtil::sharedUtil()->enterUserCenter();
}

void XUICoverCtrl::buttonShowClicked(Ref*) { XUICoverRightsProtect::create()->showByDefaultAnim(); }

void XUICoverRightsProtect::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- China Mobile

struct YiDongEntry {
    const char* text;
    void (*choose)(XUICoverCtrl* cover);
};
// The order is that of the menu, beginning with the entry shown first. The lambdas capture
// nothing, so that they convert to plain function pointers, and get the cover as their argument.
// btnLoginClick can be given nullptr because it ignores its sender.
static constexpr YiDongEntry yiDongEntries[] = {
    {"登陆游戏", [](XUICoverCtrl* cover) { cover->btnLoginClick(nullptr); }},
    {"游戏设置",
     [](XUICoverCtrl* cover) {
         XLPostConfirm("是否开启音效?", {cover, &XUICoverCtrl::menuYiDongSoundConfirm}, -1);
     }},
    {"游戏帮助", [](XUICoverCtrl*) { XChannelYiDongUtil::sharedUtil()->showHelp(); }},
    {"游戏关于", [](XUICoverCtrl*) { XChannelYiDongUtil::sharedUtil()->showAbout(); }},
    {"更多游戏", [](XUICoverCtrl*) { XChannelYiDongUtil::sharedUtil()->showMore(); }},
    {"充值中心", [](XUICoverCtrl*) { XLPostMessage("请登陆后进行充值操作"); }},
    {"游戏退出", [](XUICoverCtrl*) { XChannelYiDongUtil::sharedUtil()->showQuit(); }},
};

void XUICoverCtrl::buttonYiDongClicked(Ref* sender) {
    constexpr int count = std::size(yiDongEntries);
    if (sender == getButtonMenuYiDong()) {
        const auto choose = yiDongEntries[_yiDongIndex].choose;
        return choose(this);
    }
    // Wraps at both ends. With seven entries, left from 0 gives (0 + 6) % 7 = 6, and right from 6
    // gives 7 % 7 = 0. Adding count - 1 instead of -1 keeps the index from going negative.
    _yiDongIndex = (_yiDongIndex + (sender == getButtonLeftYiDong() ? count - 1 : 1)) % count;
    refreshYiDongMenu();
}

void XUICoverCtrl::refreshYiDongMenu() { getButtonMenuYiDong()->setString(XLLocal::localized(yiDongEntries[_yiDongIndex].text)); }

void XUICoverCtrl::menuYiDongSoundConfirm(bool yes, int) {
    // Read before the switches change, so that music starts or stops only if the answer differs
    // from the state before.
    const bool hadMusic = XSoundEngine::getCanPlayBGM();
    XSoundEngine::setEnableBGM(yes);
    XSoundEngine::setEnableEffect(yes);
    if (yes && !hadMusic) XWorld::sharedWorld()->playSceneBGM(getRefrence()->getCurScene()->getType());
    if (!yes && hadMusic) XSoundEngine::stopBGM();
}
