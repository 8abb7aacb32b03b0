/*
 * Drives the pair's window: the tabs choose a page, while labels and marks follow the user's
 * profile. refreshUI clears the containers and builds the page of currentTab, so currentTab, and
 * achievementCategory for the achievements, must be set before it is called. The calls for help
 * and the partner's card start empty and are filled when their answers come. Leaving the pair and
 * the note on intimacy also wait for an answer before anything opens. Pages and cells find this
 * window through XShiTuManager.
 */
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/Glow.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIOldManRespondController.h"
#include "game/ui/sect/XUIShiTuForceRelieveCtrl.h"
#include "game/ui/sect/XUIShiTuOutController.h"
#include "game/ui/sect/pair/XUIShiTuAchievementCtrl.h"
#include "game/ui/sect/pair/XUIShiTuHelpCell.h"
#include "game/ui/sect/pair/XUIShiTuInfoChatCtrl.h"
#include "game/ui/sect/pair/XUIShiTuIntimacyCtrl.h"
#include "game/ui/sect/pair/XUIShiTuPlayerInfoCtrl.h"
#include "game/ui/sect/pair/XUIShiTuSignController.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuInfoCtrl)
XL_WINDOW(XUIShiTuInfoCtrl, int)

static constexpr int outGlowTag = 200;

static const XCUserProfile* profile() { return XUILogicManager::getUserFast(); }

bool XUIShiTuInfoCtrl::init(int page) {
    // No window opens without a profile, because the code below reads it without asking again.
    if (!profile() || !XLUIViewController::init()) return false;
    // Only remembered here; the page itself is built at the end of viewDidLoad.
    currentTab = page;
    XShiTuManager::sharedManager()->setShiTuInfoCtrl(this);
    return true;
}

void XUIShiTuInfoCtrl::viewDidLoad() {
    getButtonInfo()->setString(XLLocal::localized(profile()->getIsTeacher() ? "我的徒弟" : "我的师父"));
    getButtonTip()->setTarget(this, &XUIShiTuInfoCtrl::tipClicked);
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INTIMACY);

    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XUIShiTuInfoCtrl::aliveObserverNotif, {"isOtherAlive"});
    center->addListObserver(this, &XUIShiTuInfoCtrl::chuShiProObserverNotif, {"chuShiPro"});
    center->addListObserver(this, &XUIShiTuInfoCtrl::outLightObserverNotif, {"isOutLight"});
    center->addListObserver(this, &XUIShiTuInfoCtrl::tipObserverNotif, {"isTip"});
    refresh();
    refreshUI(true);
}

void XUIShiTuInfoCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- what the profile says

void XUIShiTuInfoCtrl::refresh() {
    // The observers' own handlers do the work, so a full refresh and a single change lead to the
    // same display.
    aliveObserverNotif();
    chuShiProObserverNotif();
    outLightObserverNotif();
    tipObserverNotif();
}

void XUIShiTuInfoCtrl::aliveObserverNotif() { showPartnerOnline(getLabelAlive()); }
void XUIShiTuInfoCtrl::chuShiProObserverNotif() { showFame(getLabelFame(), profile()->getChuShiPro()); }
// The flag is turned round: the button glows while isOutLight is false.
void XUIShiTuInfoCtrl::outLightObserverNotif() { showGlow(getButtonOut(), outGlowTag, !profile()->getIsOutLight()); }
void XUIShiTuInfoCtrl::tipObserverNotif() { getButtonTip()->setVisible(profile()->getIsTip()); }

// ---------------------------------------------------------------- pages

void XUIShiTuInfoCtrl::buttonRefreshClicked(Ref* sender) {
    // The tag of the tapped button is the number of its page, and refreshUI finds the button again
    // by that number.
    currentTab = XUILogicManager::getTagFromObj(sender);
    refreshUI(true);
}

// The mark lies on the button of the achievements.
void XUIShiTuInfoCtrl::tipClicked(Ref*) {
    currentTab = Achievements;
    refreshUI(true);
}

// withChat says whether the lower container is rebuilt as well. With false the chat stays, along
// with the line being typed, and the chat depends on this when it calls from its own answer.
void XUIShiTuInfoCtrl::refreshUI(bool withChat) {
    getShiMenContainer()->removeAllChildren();
    getShiMenHelpContainer()->removeAllChildren();
    if (withChat) getChatContainer()->removeAllChildren();
    getLabelAdd()->setVisible(currentTab == CallsForHelp);
    // A page number outside the range leaves the containers empty, since they are cleared before
    // this test. The test needs Achievements to be the lowest page and PartnerCard the highest.
    if (currentTab < Achievements || currentTab > PartnerCard) return;

    getXuiNode()->tgetXLMenuItem(currentTab, true)->selected();
    // The achievements get no chat: their summary takes this place once the listing has come.
    if (withChat && currentTab != Achievements) getChatContainer()->addChild(XUIShiTuInfoChatCtrl::create());
    switch (currentTab) {
        case Achievements: return showAchievements();
        case SignIn: return getShiMenContainer()->addChild(XUIShiTuSignController::create());
        case CallsForHelp: return askForCalls();
        case PartnerCard: return askForCard();
    }
}

// A page that is left is gone.
void XUIShiTuInfoCtrl::lightTabOf(const Node*, bool isLit) { getXuiNode()->tgetXLMenuItem(currentTab, true)->setSelected(isLit); }

void XUIShiTuInfoCtrl::showAchievements() {
    // The category is kept in the window and not in the page, so a page rebuilt after a reward
    // opens on the category of that reward.
    XUIShiTuAchievementCtrl* page = XUIShiTuAchievementCtrl::create(achievementCategory);
    if (!page) return;
    page->setPosition(page->getPosition() + Vec2{-3, -3});
    getShiMenContainer()->addChild(page);
}

void XUIShiTuInfoCtrl::askForCalls() {
    // The table is put up before the request, so the answer has something to fill.
    _helpTable = createAnswerList(getShiMenHelpContainer(), this, XLLocal::localized("暂无信息"), 20);
    askForContent(_helpTable.get(), XActionDefault::create<XCRShiTuShow>(), [this](XActionDefault* calls) { handle(calls); });
}

void XUIShiTuInfoCtrl::handle(XActionDefault* calls) {
    // Without a table the answer is let go.
    if (_helpTable) _helpTable->setItems(rowsOf(calls->getData(), "救急列表", "师徒救急"), false);
}

void XUIShiTuInfoCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XUIShiTuHelpCell>(cell); }

void XUIShiTuInfoCtrl::askForCard() {
    // The card goes into a node of its own and not straight into the container. If the player has
    // moved to another tab, this node has been taken out, and a late card cannot appear over the
    // new page.
    _cardPage = Node::create();
    getShiMenContainer()->addChild(_cardPage.get());
    auto* action = XActionDefault::create<XCRSpyTarget>();
    action->request()->setType("ShiTu");
    askForContent(_cardPage.get(), action, [this](XActionDefault* spy) { handleCheckS(spy); });
}

void XUIShiTuInfoCtrl::handleCheckS(XActionDefault* spy) {
    XUIShiTuPlayerInfoCtrl* card = XUIShiTuPlayerInfoCtrl::create(spy->getData());
    // The card may be missing if it could not be made from the answer, and the node if its page
    // has gone.
    if (card && _cardPage) _cardPage->addChild(card);
}

// ---------------------------------------------------------------- leaving

void XUIShiTuInfoCtrl::buttonOutClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuInfo>();
    // Uses the same button and tag as outLightObserverNotif, so it is the glow set there that is
    // turned off here.
    action->request()->setIsOutLight(showGlow(getButtonOut(), outGlowTag, false) != nullptr);
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuInfoCtrl::loadData);
}

void XUIShiTuInfoCtrl::loadData(XActionDefault* info) {
    const XCAsObject* answer = info->getData();
    // The order decides when several flags are set: if a response is due and a forced parting is
    // possible too, only the response panel opens. With neither flag, the ordinary way out is
    // offered.
    if (answer->getPropertyBool("是否显示回应界面")) XUIOldManRespondController::create()->showByDefaultAnim();
    else if (answer->getPropertyBool("是否可以强制解除师徒关系")) XUIShiTuForceRelieveCtrl::create()->showByDefaultAnim();
    else XUIShiTuOutController::create()->showByDefaultAnim();
}

// ---------------------------------------------------------------- notes

void XUIShiTuInfoCtrl::buttonIntimacyClickd(Ref* sender) {
    // Kept until the answer comes, because the note is placed by this button.
    _intimacyButton = as<Node>(sender);
    auto* action = XActionDefault::create<XCRShiTuIntimacy>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuInfoCtrl::getDate);
}

void XUIShiTuInfoCtrl::getDate(XActionDefault* intimacy) {
    XUIShiTuIntimacyCtrl* note = XUIShiTuIntimacyCtrl::create(intimacy->getData());
    // The button's box is measured now and not at the tap, so the note fits where the button
    // stands when it opens.
    if (note && _intimacyButton) note->show(boxInWorld(_intimacyButton.get()), false);
}

// Puts the rules together from the sect definition, so that the figures follow it. The arguments
// must keep the order of the placeholders in each text.
static std::string rulesText() {
    const XCGShiTuDefinition* rules = sectDefinition();
    // The two ends of the master's reward in the third rule: a worst of 10 gold and a best of 50
    // would read as 10～50, with the fame after it in the same way.
    const Evaluation best = Evaluation::best(), worst = Evaluation::worst();
    return joinLines({
        XLLocal::localized_f("1.所有玩家初始名望为%d，名望为每个玩家在师徒功能里的表现评分，名望越高，师门表现越佳；",
                             rules->getOpeneChuShiPro()),
        XLLocal::localized_f(
            "2.退出师门：将各扣除%d元宝保证金和%d点名望，但若强制退出，将额外再扣除%d点名望；（注：当保证金为0时，需重新缴纳哦）",
            rules->getOutGold(), rules->getPeaceOutForChuShiPro(), fameLostByForce()),
        XLLocal::localized_f("3.出师时，徒弟将获得%d元宝和%d点名望；根据徒弟评价，师父将获得（%d～%d）元宝和（%d～%d）点名望；",
                             rules->getRewardGold(), rules->getLearnEnoughForChuShiPro(), worst.gold, best.gold, worst.fame,
                             best.fame),
        XLLocal::localized_f("4.师徒当天同时在线%d小时以上，则获得活跃天数1天，可于成就界面领取奖励哦；",
                             rules->getBothAliveTime()),
        XLLocal::localized_f("5.出师条件：%d点亲密度+徒弟%d级以上；", rules->getOutNeedIntimacy(), rules->getOutNeedGrade()),
        XLLocal::localized("6.亲密度获取方式，详见成就界面。"),
        XLLocal::localized("注:师徒长期不活跃,会扣除少许亲密度哦"),
    });
}

void XUIShiTuInfoCtrl::showHelpClicked(Ref* sender) {
    // Takes the same button and key as glowUntilRulesAreRead in viewDidLoad; with another key the
    // reading would not count for that glow.
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INTIMACY);
    XWq3TipNode::showm(sender, rulesText(), {315, 320}, -140, -365);
}
