/*
 * Shows the group that the player is in, and lets him hide his name, claim a reward, remove a
 * member or leave. Every change goes to the server first. An answer about the group ends in
 * showGroup(), which fills the labels, the reward and the members in turn; leaving and claiming
 * both end in leaveGroup(), which closes the window and updates the mall. The two versions
 * override the wording, the handling of a chosen member and, in the newer one, the answers to the
 * query and to leaving.
 */
#include "game/ui/group/MyGroups.h"

#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/recharge/GroupPurchaseRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/group/GroupTier.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/group/GroupCells.h"
#include "game/ui/group/GroupParts.h"
#include "game/ui/group/GroupSettings.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIMyGroupBase)
XL_REGISTER(XUIMyGroupController)
XL_REGISTER(XUINewMyGroupController)

static constexpr int groupQuery = -1, anonymitySwitch = -100;
static constexpr int playerLeaves = 0, memberIsRemoved = 1;
static constexpr int exploitsReward = 0, tokensReward = 1;
static constexpr int highlightPicture = 234;

static void ask(const char* question, const XLDialogHandler& handler) {
    XLPostConfirm(XLLocal::localized(question), handler, -1);
}

// The value that the window observes; 0 stands in when there is no profile.
static int groupMoneyOfPlayer() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile ? profile->getGroupMoney() : 0;
}

void XUIMyGroupBase::viewDidLoad() {
    // Asks for the group again when the player's group money changes, for instance after a top-up.
    XUserProfileNotifCenter::sharedCenter()->addValueObserver(this, groupMoneyOfPlayer, &XUIMyGroupBase::refreshUI);
    _tableView = XLTableView::createIn(getMemberContainer(), this, XLLocal::localized("暂无团购信息"));
    _tableView->getLabelEmpty()->setFontSize(20);
    _tableView->setPadding(2);
    // Disabled until an answer has told what the player may do.
    for (XLMenuItem* button : {getButtonExp(), getButtonToken(), getButtonTi(), getButtonSet()}) button->setEnabled(false);
    refreshUI();
}

// ---------------------------------------------------------------- showing the group

void XUIMyGroupBase::refreshUI() {
    if (isHiding()) return;  // he may have just left the group, which the server would then refuse to show
    auto* action = XActionDefault::create<XCRGroupInfo>();
    action->request()->setRewardType(groupQuery);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answered) { handles(*answered->getData()); });
}

// Serves both the query and the switch of anonymity, as both answers describe the whole group.
void XUIMyGroupBase::showGroup(const XCAsObject& answer) {
    getLabelMyNum()->setNumber(answer.getPropertyInt("我的序号"));
    getLabelMyName()->setString(answer.getPropertyStdStr("我的姓名"));
    getLabelMyMoney()->setNumber(answer.getPropertyInt("我的充值玄币"));
    // Kept for buttonShowClicked(), whose question must fit the button's text set here.
    _isAnonymous = answer.getPropertyBool("玩家是否匿名状态");
    getButtonShow()->setString(XLLocal::localized(_isAnonymous ? "取消匿名" : getWording().hideName));

    // May be null: the password line then says that there is none, and the reward buttons stay
    // disabled.
    const XCAsObject* group = answer.getPropertyAsObj("玩家的团购信息");
    // The first number counts the qualified members, not all: 3 qualified out of 5 read
    // "团购人员(3/5)".
    getLabelTitle()->setString(
        XLLocal::localized_f("团购人员(%d/%d)", GroupTier::read(group).qualifiedCount, answer.getPropertyInt("团购总人数")));
    getLabelPassword()->setString(group && group->getPropertyBool("是否需要密码")
                                      ? XLLocal::localized_f("密码：%s", answer.getPropertyStdStr("团购密码").c_str())
                                      : XLLocal::localized("密码：无"));
    showReward(group);
    showMembers(answer);
}

void XUIMyGroupBase::showReward(const XCAsObject* group) {
    const GroupTier tier = GroupTier::read(group);
    tier.showIn({getLabelGroup1(), getLabelGroup2(), getLabelGroup3(), getLabelGroup4()});
    getLabelExploits()->setString(myriadsText(tier.tierExploits));
    getLabelToken()->setNumber(tier.tierTokens);
    // One flag enables both buttons, but claim() closes the window after either reward.
    for (XLMenuItem* button : {getButtonExp(), getButtonToken()})
        button->setEnabled(group && group->getPropertyBool("是否可以领取奖励"));
}

// If the refill has kept the selected record, the click handler is called by hand, because
// memberChosen(true) has just reset the buttons and no click will follow. Otherwise the first row
// is selected.
void XUIMyGroupBase::showMembers(const XCAsObject& answer) {
    // Set before the list is filled, since tableViewSetupCell() reads it for each row.
    _isCreator = answer.getPropertyBool("我是否是这个团购的创建者");
    getButtonSet()->setEnabled(_isCreator);
    memberChosen(true);  // until the list has chosen a member
    // To remove one asks no question: after who has gone comes the first, and not who has taken his place.
    if (refillKeepingOnlyRecord(_tableView.get(), objectsIn(rowsOf(&answer, "团购玩家", "团购玩家信息"))))
        tableViewCellClicked(_tableView.get(), _tableView->getSelectedCell());
    else _tableView->seletecdFirstItem(true, false);
}

void XUIMyGroupBase::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* row = XUIMyGroupCell::create();
    if (!row) return;
    row->loadData(as<XCAsObject>(cell->getItem()));
    // Without the picture the row is still shown, only with no highlight of its own.
    if (XLGraph* highlight = commonPicture(highlightPicture)) {
        highlight->setScaleX(1.1f);
        highlight->setScaleY(0.6f);
        row->setSelectedNode(highlight);
    }
    // A selection serves to remove a member, which is the creator's business, so other players
    // cannot select rows.
    cell->setCanSelected(_isCreator);
    cell->setContent(row);
}

// Remembers whom buttonTiClicked() would remove, and tells the version whether that is the player
// himself, who can leave but not be removed.
void XUIMyGroupBase::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    _selectedMemberUid = as<XCAsObject>(cell->getItem())->getPropertyStdStr("玩家uid");
    memberChosen(profile && _selectedMemberUid == profile->getUid());
}

// ---------------------------------------------------------------- changing it

void XUIMyGroupBase::buttonSetClicked(Ref*) { showGroupWindow(createSettings()); }

// The question is about the opposite of the present state: who is anonymous is asked about showing
// his name.
void XUIMyGroupBase::buttonShowClicked(Ref*) {
    ask(_isAnonymous ? getWording().askShowName : getWording().askHideName, {this, &XUIMyGroupBase::ConfirmShow});
}

void XUIMyGroupBase::ConfirmShow(bool yes) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCRGroupInfo>();
    action->request()->setRewardType(anonymitySwitch);
    action->setOnlyOnStage(this);
    // Goes to showGroup() and not to handles(), so the newer version does not repeat its messages
    // about the end of the group.
    action->send(this, [this](XActionDefault* answered) { showGroup(*answered->getData()); });
}

// Removes the member selected last. This window stays open and asks for the group again, so the
// list comes from the server and is not edited here.
void XUIMyGroupBase::buttonTiClicked(Ref*) {
    auto* action = XActionDefault::create<XCRGroupOut>();
    action->request()->setOutType(memberIsRemoved);
    action->request()->setPlayerId(_selectedMemberUid);
    action->setOnlyOnStage(this);
    action->send(this, [this] {
        refreshUI();
        refreshRechargeMall();
    });
}

// ---------------------------------------------------------------- leaving it, with or without the reward

void XUIMyGroupBase::buttonOutClicked(Ref*) { ask(getWording().askQuit, {this, &XUIMyGroupBase::Confirm}); }

void XUIMyGroupBase::Confirm(bool yes) {
    if (yes) quit(false);
}

// The first attempt is not forced. Only the newer version sends a forced one, after the player has
// agreed to a second question.
void XUIMyGroupBase::quit(bool isForced) {
    auto* action = XActionDefault::create<XCRGroupOut>();
    action->request()->setOutType(playerLeaves);
    action->request()->setForceOut(isForced);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answered) { quitAnswered(*answered->getData()); });
}

// In the first version any successful answer means that the player is out. The newer one looks
// into the answer first.
void XUIMyGroupBase::quitAnswered(const XCAsObject&) { leaveGroup(); }

void XUIMyGroupBase::buttonExploitsClicked(Ref*) { ask("是否领取战功奖励？", {this, &XUIMyGroupBase::ConfirmExploits}); }

void XUIMyGroupBase::buttonTokenClicked(Ref*) { ask("是否领取军令奖励？", {this, &XUIMyGroupBase::ConfirmToken}); }

void XUIMyGroupBase::ConfirmExploits(bool yes) {
    if (yes) claim(exploitsReward);
}

void XUIMyGroupBase::ConfirmToken(bool yes) {
    if (yes) claim(tokensReward);
}

// A claimed reward ends the player's part in the group, so this goes on to leaveGroup() and does
// not reload the window.
void XUIMyGroupBase::claim(int rewardType) {
    auto* action = XActionDefault::create<XCRGroupGetReward>();
    action->request()->setRewardType(rewardType);
    action->send(this, [this] {
        XWq3PopUpLabel::showReward(XLLocal::localized("领取团购奖励成功!"));
        // Only a claim stops this countdown; leaving without the reward does not touch it here.
        if (RechargeMall* mall = RechargeMall::getOpen()) mall->stopValidityCountdown();
        leaveGroup();
    });
}

// Hiding comes first: from then on refreshUI() returns at once, even if a change of the group
// money calls it while the window closes.
void XUIMyGroupBase::leaveGroup() {
    hideByDefaultAnim();
    // The old countdown is stopped before the mall asks for its new summary.
    if (RechargeMall* mall = RechargeMall::getOpen()) mall->stopPeriodCountdown();
    refreshRechargeMall();
}

// ---------------------------------------------------------------- the first version

void XUIMyGroupController::viewDidLoad() {
    XGroupManager::sharedManager()->setMyGroupController(this);
    XUIMyGroupBase::viewDidLoad();
}

XUIMyGroupBase::Wording XUIMyGroupController::getWording() const {
    // In order: the button's text, the question before hiding the name, the one before showing it,
    // and the one before leaving. The last two literals have no comma between them and form a
    // single text.
    return {"匿名团购", "您是否以匿名方式团购？", "您是否取消匿名方式团购？",
            "如果您现在退出本次团购，将无法得到团购奖励，并且您在本次团购的充值金额将失去团购作用。"
            "如果您想再次参加团购，需重新充值,您确认退出吗？"};
}

XLUIViewController* XUIMyGroupController::createSettings() const { return XUIGroupSetCtrl::create(false); }

// With his own row chosen the player can leave, and with another's he can remove that member; the
// two buttons are never enabled together.
void XUIMyGroupController::memberChosen(bool isPlayer) {
    getButtonTi()->setEnabled(!isPlayer);
    getButtonOut()->setEnabled(isPlayer);
}

// ---------------------------------------------------------------- the version with periods

void XUINewMyGroupController::viewDidLoad() {
    XGroupManager::sharedManager()->setNewMyGroupController(this);
    XUIMyGroupBase::viewDidLoad();
}

XUIMyGroupBase::Wording XUINewMyGroupController::getWording() const {
    return {"匿名", "您的名字是否改成在团购中以匿名显示？", "您的名字是否改成在团购中以真名显示？", "确认退出该团购吗？"};
}

XLUIViewController* XUINewMyGroupController::createSettings() const { return XUINewGroupSetCtrl::create(false); }

// The group is shown first, so that the messages appear over a window that is already up to date.
void XUINewMyGroupController::handles(const XCAsObject& answer) {
    showGroup(answer);
    getButtonOut()->setEnabled(_canQuit);
    if (answer.getPropertyBool("提示可以退出团购了")) {
        XLPostMessage(
            XLLocal::localized("团购已经结束，您的团购未达到最低标准，无法领取团购奖励，您可以点击退出按钮，退出本次团购！"),
            true);
    }
    // What comes last lies on top.
    if (answer.getPropertyBool("提示可以领取奖励了")) XLPostMessage(XLLocal::localized("团购已经结束，请及时领取奖励！"), true);
}

void XUINewMyGroupController::showGroup(const XCAsObject& answer) {
    // Both flags are read before the base class runs, because its showMembers() calls
    // memberChosen(), which uses them. Read afterwards, they would set the buttons by the previous
    // answer.
    _canKick = answer.getPropertyBool("我是否可以踢人");
    _canQuit = answer.getPropertyBool("玩家是否可以退出");
    if (!_canQuit) getButtonOut()->setEnabled(false);
    XUIMyGroupBase::showGroup(answer);
    // The base class has just written the plain number, so this has to follow it. An amount of -50
    // is shown as 0.
    if (answer.getPropertyInt("我的充值玄币") < 0) getLabelMyMoney()->setNumber(0);
}

// Unlike in the first version, leaving does not depend on the row chosen but on the server's flag
// alone. Removing needs both the right to do it and another member's row.
void XUINewMyGroupController::memberChosen(bool isPlayer) {
    getButtonTi()->setEnabled(_canKick && !isPlayer);
    getButtonOut()->setEnabled(_canQuit);
}

void XUINewMyGroupController::quitAnswered(const XCAsObject& answer) {
    // With this flag set the player is still in the group, and the window stays open for the
    // second question. Without it he has left, and the base class finishes.
    if (!answer.getPropertyBool("玩家团购充值已经到期提示")) return XUIMyGroupBase::quitAnswered(answer);
    ask("您的团购充值有效期已经到期了，继续退出将清零您的已团购充值金额，是否继续退出？",
        {this, &XUINewMyGroupController::Confirm1});
}

// Sends the request again, now forced. If the player declines, nothing is sent and he stays in the
// group.
void XUINewMyGroupController::Confirm1(bool yes) {
    if (yes) quit(true);
}
