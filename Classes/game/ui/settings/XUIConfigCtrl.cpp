/*
 * Fills the settings panel once, when its view has loaded, and then answers its buttons. The four
 * show methods decide which buttons are visible, and the click handlers mostly open another
 * window, switch the sound engine or replace the scene. Channel accounts come from one table that
 * both the caption and the click go through, so the two agree on which channel is running. The
 * second panel here silences the game, asks about sound and enters the Cover scene with the
 * answer.
 */
#include "game/ui/settings/XUIConfigCtrl.h"

#include "engine/platform/Settings.h"
#include "game/channel/AndroidChannels.h"
#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/help/XUIAnnounController.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/settings/XUIChangeVIPShowCtrl.h"
#include "game/ui/settings/ZolUpdateName.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIConfigCtrl)
XL_REGISTER(XUIYiDongSoundController)

static constexpr int accountTag = 0, serverTag = 1, musicTag = 10, effectsTag = 11;

// Nodes bound from a layout can be null, so callers may pass a getter's result unchecked.
static void showButton(Node* button, bool visible) {
    if (button) button->setVisible(visible);
}

// ---------------------------------------------------------------- what it shows

void XUIConfigCtrl::viewDidLoad() {
    showAccount();
    showSwitches();
    showChannel();
    showWhatIsOpen();
}

// The server line stays empty unless the server list is in use and a server is selected. The
// account name is written in either case, even if the rename button hides it further down.
void XUIConfigCtrl::showAccount() {
    const XServerManager* servers = XServerManager::sharedManager();
    const XServer* server = servers->isShowListView ? servers->getServer() : nullptr;
    getXuiNode()->tsetString(accountTag, XUILogicManager::getAccountName());
    // It binds the account of this device, which is not that of a player who has logged in by name or through a channel.
    showButton(getBtnBindAccount(), LoginMemory::isDeviceLogin() && XUILogicManager::getNormalLogin());
    getXuiNode()->tsetString(serverTag, server ? XLLocal::localized_f("服务器:%s", server->getServerName().c_str()) : "");

    // The button to rename the lord stands where these two lines do.
    const XCUserProfile* player = XUILogicManager::getUserFast();
    // Without a player both the time and the flag come out as zero and false, so the button is
    // hidden. A last time of 0 allows the rename whatever the next time is. Otherwise the next
    // time must be later than the last: last 500 with next 900 allows it, last 500 with next 500
    // doesn't.
    const long long last = player ? player->getLastUpdateNameTime() : 0;
    const bool canRename = player && (last == 0 || player->getNextUpdateNameTime() > last);
    showButton(getButtonUpdateUserName(), canRename);
    // The two lines are hidden only when the button really takes their place. Without the button
    // they must stay, or the panel would show neither.
    if (!canRename || !getButtonUpdateUserName()) return;
    getButtonUpdateUserName()->setString(XLLocal::localized("名称更换"));
    for (int tag : {accountTag, serverTag}) showButton(getXuiNode()->getChildByTag(tag), false);
}

// A switch shows as on if either the engine may play or the saved setting says so. The state set
// here matters later, because the sound handlers read the button and not the setting.
void XUIConfigCtrl::showSwitches() {
    const struct {
        int tag;
        bool isOn;
    } switches[] = {
        {musicTag, XSoundEngine::getCanPlayBGM() || Settings::get().getBool(XGameConfig::UD_KEY_SOUNDBGM)},
        {effectsTag, XSoundEngine::getCanPlayEFF() || Settings::get().getBool(XGameConfig::UD_KEY_SOUNDEFF)},
    };
    for (const auto& each : switches) {
        if (XLMenuItem* button = getXuiNode()->tgetXLMenuItem(each.tag, true)) button->setSelected(each.isOn);
    }
}

void XUIConfigCtrl::showWhatIsOpen() {
    const XGlobalDefinition* settings = XGlobalDefinition::sharedInstance();
    showButton(getButtonChangeVIP(), settings->getShortVipDefinition()->getVipShowChangeOpen());
    showButton(getBtnAnonymous(), settings->getShortVipDefinition()->getHideNameOpen());
    showButton(getButtonExchange(), settings->getClientDefinition()->getKeyAndroidCodeSwitch());
}

// ---------------------------------------------------------------- channels

// Those that have an account of their own to manage.
static const struct {
    bool (*isThisChannel)();
    const char* caption;
    void (*open)();
} channelAccounts[] = {
    {[] { return XChannelDuoKuUtil::sharedUtil()->isThisChannel(); }, "账户管理",
     [] { XChannelDuoKuUtil::sharedUtil()->enterUserCenter(); }},
    {[] { return XChannel91AndroidUtil::sharedUtil()->isThisChannel(); }, "平台中心",
     [] { XChannel91AndroidUtil::sharedUtil()->openPanel(XChannel91AndroidUtil::PanelType(3)); }},
    {[] { return XChannelWanDouJiaUtil::sharedUtil()->isThisChannel(); }, "注销",
     [] { XChannelWanDouJiaUtil::sharedUtil()->logout(); }},
};

void XUIConfigCtrl::showChannel() {
    const Array* row = getChannelButtonArray();
    for (int i = 0; Node* button = objectAt<Node>(row, i); ++i) button->setVisible(false);
    auto* forum = objectAt<XLMenuItem>(row, 1);
    if (forum && XChannelAnZhiUtil::sharedUtil()->isThisChannel()) forum->setString(XLLocal::localized("论坛"));

    // Hidden first, so the button stays away on a channel that has no row in the table. If two
    // rows matched, the later caption would stand, while a click would run both actions.
    showButton(getButtonChannel(), false);
    for (const auto& account : channelAccounts) {
        if (!getButtonChannel() || !account.isThisChannel()) continue;
        getButtonChannel()->setVisible(true);
        getButtonChannel()->setString(XLLocal::localized(account.caption));
    }
}

void XUIConfigCtrl::buttonChannelNeedClicked(Ref*) {
    for (const auto& account : channelAccounts) {
        if (account.isThisChannel()) account.open();
    }
}

// The position of the button in the array is also the number of the panel to open: the third
// button has index 2 and opens panel 2. An index outside 0 to 2 is ignored. Panel 3 is reached
// through the account button instead.
void XUIConfigCtrl::channelButtonArrayClicked(Ref* sender) {
    static constexpr int panelCount = 3;
    // The address of the forum comes from the game's configuration, under the key "forum".
    if (XChannelAnZhiUtil::sharedUtil()->isThisChannel())
        XServerManager::openURL(asText(jsonAt(XGameConfig::sharedConfig()->getConfig(), "forum")));
    if (!XChannel91AndroidUtil::sharedUtil()->isThisChannel() || !getChannelButtonArray()) return;
    const int panel = getChannelButtonArray()->indexOfObject(sender);
    if (panel >= 0 && panel < panelCount) XChannel91AndroidUtil::sharedUtil()->openPanel(XChannel91AndroidUtil::PanelType(panel));
}

// ---------------------------------------------------------------- sound

static bool isOn(Ref* sender) {
    const auto* button = as<XLMenuItem>(sender);
    return button && button->isSelected();
}

void XUIConfigCtrl::btnSEMClick(Ref* sender) { XSoundEngine::setEnableEffect(isOn(sender)); }

// Changing the permission isn't all: music that is playing has to be stopped, and after switching
// on, the piece for the current scene type has to be started. That second step needs the world to
// be an XWorld, otherwise only the permission changes.
void XUIConfigCtrl::btnBGMClick(Ref* sender) {
    XSoundEngine::setEnableBGM(isOn(sender));
    if (!isOn(sender)) return XSoundEngine::stopBGM();
    if (auto* world = as<XWorld>(getRefrence()->getWorld())) world->playSceneBGM(world->getCurType());
}

// ---------------------------------------------------------------- account and server

void XUIConfigCtrl::btnChangeServerClick(Ref*) {
    Dictionary* data = Dictionary::create();
    // The node carries no data of its own. It is there because a Dictionary stores objects, and
    // the key is the message to the Cover scene.
    data->setObject(Node::create(), "openServer");
    getRefrence()->getWorld()->replaceScene(XSceneType::Cover, data);
}

void XUIConfigCtrl::btnBindAccountClick(Ref*) { XWindows::open("XUIBindingCtrl"); }

void XUIConfigCtrl::btnShowGameHelpClick(Ref*) {
    XUIAnnounController::showHelp();
    hideByDefaultAnim();
}

void XUIConfigCtrl::buttonExchangeClicked(Ref*) {
    // The settings close only if the other window could be opened, so a failure leaves the player
    // where he was.
    if (XWindows::open("XUIExchangeUCController")) hideByDefaultAnim();
}

// ---------------------------------------------------------------- how others see the player

void XUIConfigCtrl::buttonUpdateUserNameClick(Ref*) {
    ZolUpdateName::create()->showByDefaultAnim();
    hideByDefaultAnim();
}

// The button may be visible to a player who can't use it yet. A missing profile is treated like a
// level that is too low: level 1 gets the message, level 2 gets the panel.
void XUIConfigCtrl::buttonChangeVIPClicked(Ref*) {
    static constexpr int neededLevel = 2;
    const XCUserProfile* player = XUILogicManager::getUserFast();
    if (!player || player->getVipLevel() < neededLevel) return XLPostMessage(XLLocal::localized("达到VIP2才可以使用该功能！"));
    XUIChangeVIPShowCtrl::create()->showByDefaultAnim();
    hideByDefaultAnim();
}

// Only the wording depends on the present state. Without a profile the question is whether to turn
// the feature on.
void XUIConfigCtrl::btnAnonymousClicked(Ref*) {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    const char* question =
        player && player->getHideName() ? "您已开通道具匿名功能，是否关闭该功能？" : "您未开通道具匿名功能，是否开启该功能？";
    XLPostConfirm(XLLocal::localized(question), {this, &XUIConfigCtrl::confirm}, -1);
}

// Both questions end here with the same request. The argument is true even when the player is
// turning the feature off, so it must not be read as the wanted state.
void XUIConfigCtrl::confirm(bool yes) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCRHideGainName>();
    action->request()->setShowOrHide(true);  // the server switches over
    action->send(this, &XUIConfigCtrl::handle);
}

// Reports success only. After a failed answer this method shows nothing and changes nothing.
void XUIConfigCtrl::handle(XActionDefault* action) {
    if (!action->isSuccessed()) return;
    XWq3PopUpLabel::rise(XLLocal::localized("修改成功!"), nullptr);
}

// ---------------------------------------------------------------- the question before the game

void XUIYiDongSoundController::ask() {
    XSoundEngine::setEnableBGM(false);
    XSoundEngine::setEnableEffect(false);
    create()->showByAnim(animNone);
}

// One answer governs music and effects alike. They are set before the scene is replaced, so that
// Cover begins with the choice already in force.
void XUIYiDongSoundController::start(bool withSound) {
    XSoundEngine::setEnableBGM(withSound);
    XSoundEngine::setEnableEffect(withSound);
    getRefrence()->getWorld()->replaceScene(XSceneType::Cover);
}

void XUIYiDongSoundController::buttonYesClicked(Ref*) { start(true); }
void XUIYiDongSoundController::buttonNoClicked(Ref*) { start(false); }
