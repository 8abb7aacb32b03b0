/*
 * Runs the sign-in month of the player or of his partner: it loads the month, draws its days and
 * sends the requests for signing, collecting and making up a missed day. _who is the month asked
 * for and _shown the one last loaded; after a switch they differ until the answer comes.
 * requestFinished sets the buttons and rows from the answer, and the handlers of the other
 * requests load the month again to bring them up to date.
 */
#include "game/ui/sect/pair/XUIShiTuSignController.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/pair/XUIShiTuSignCellCtrl.h"
#include "game/ui/window/PageContent.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuSignController)

bool XUIShiTuSignController::init() {
    if (!XNodeProfilePage::init()) return false;
    XShiTuManager::sharedManager()->setShiTuSignController(this);
    _dayTable = XLTableView::createIn(getDayListContainer(), this, XLLocal::localized("加载数据失败"));
    _dayTable->setDefaultSelected(false);
    _dayTable->setPadding(16);
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_SIGN);
    // Kept from the layout because requestFinished moves the button; counting from its present
    // place would shift it by another 100 at each reload of the partner's month.
    _repairButtonX = getButtonRepair()->getPositionX();
    startRequest();
    return true;
}

// Takes _who as it is at the moment of the call, so a switch has to set it before it asks. Only
// Collect passes a day.
XActionDefault* XUIShiTuSignController::createRequest(Request type, int day) {
    auto* action = XActionDefault::create<XCRShiTuSignView>();
    action->request()->setType(type);
    action->request()->setWho(_who);
    action->request()->setDayReward(day);
    action->setOnlyOnStage(this);
    return action;
}

// ---------------------------------------------------------------- the month

void XUIShiTuSignController::startRequest() {
    // asked keeps the month this request was for, since _who may change before the answer. If Own
    // is shown and the partner's month fails, asked differs from _shown, so the list is not marked
    // and only _who and the title go back. A failed reload of the shown month is marked as
    // outdated.
    createRequest(Load)->sendForOutcome(this, [this, asked = _who](XActionDefault* month) {
        if (!month->isSuccessed()) {
            if (asked == _shown) markOutdated(this);
            return switchTo(_shown);
        }
        _shown = asked;
        requestFinished(month);
    });
}

void XUIShiTuSignController::requestFinished(XActionDefault* month) {
    const XCAsObject* answer = month->getData();
    _ownSign = answer->getPropertyBool("是否是操作自己的签到");
    _isMaster = answer->getPropertyBool("我是否是师父");
    showTitle(_ownSign);
    getLabelCollect()->setVisible(_ownSign);
    getButtonSign()->setVisible(_ownSign);
    getButtonSign()->setEnabled(!answer->getPropertyBool("今天是否签到了"));
    getButtonRepair()->setString(XLLocal::localized(_ownSign ? "补  签" : "代  签"));
    getButtonRepair()->setPositionX(_ownSign ? _repairButtonX : _repairButtonX - 100);
    getButtonRepair()->setEnabled(answer->getPropertyBool("是否有漏签"));
    // The rows come last because tableViewSetupCell reads _ownSign, which has to belong to the new
    // month by then.
    _dayTable->setItems(rowsOf(answer, "师徒签到列表", "师徒签到"), false);
}

void XUIShiTuSignController::showTitle(bool isOwn) {
    getLabelTitle()->setString(XLLocal::localized(isOwn ? "我的签到" : _isMaster ? "徒弟的签到" : "师父的签到"));
}

void XUIShiTuSignController::switchTo(Whose who) {
    _who = who;
    showTitle(who == Own);
}

// With two months, either arrow leads to the other one. The title changes at once, the list and
// the buttons when the answer comes.
void XUIShiTuSignController::buttonLeftClicked(Ref*) {
    switchTo(_who == Own ? Partners : Own);
    startRequest();
}

void XUIShiTuSignController::buttonRightClicked(Ref* sender) { buttonLeftClicked(sender); }

void XUIShiTuSignController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const XCAsObject* day = rowOf(cell);
    cell->setCanSelected(_ownSign && day->getPropertyBool("今天是否可以领取") && !day->getPropertyBool("今天是否已经领取"));
    fillCell<XUIShiTuSignCellCtrl>(cell, _ownSign);
}

// ---------------------------------------------------------------- signing and collecting

void XUIShiTuSignController::buttonSignClicked(Ref*) {
    if (_ownSign) createRequest(Sign)->send(this, &XUIShiTuSignController::handles);
}

void XUIShiTuSignController::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    getReward(rowOf(cell)->getPropertyInt("今天几号"));
}

void XUIShiTuSignController::getReward(int day) {
    // Clearing the mark here keeps the delayed call in handle from asking for the same day a
    // second time.
    if (day == _madeUpDay) _madeUpDay = 0;
    if (_who != Own) return;
    // A selected day takes no tap.
    createRequest(Collect, day)->send(this, &XUIShiTuSignController::handles, [this] { _dayTable->clearSelection(); });
}

// Takes the answers to both Sign and Collect.
void XUIShiTuSignController::handles(XActionDefault* reward) {
    XWq3PopUpLabel::showReward(reward->getData()->getPropertyStdStr("rewardString"));
    startRequest();
}

// ---------------------------------------------------------------- a day that was missed

// The question names the same price for both months, though the rules name another for the partner's.
void XUIShiTuSignController::buttonRepairClicked(Ref*) {
    const int price = sectDefinition()->getRepairCardGold();
    XLPostConfirm(XLLocal::localized_f(_who == Own ? "是否花费%d元宝进行补签？" : "是否花费%d元宝进行代签？", price),
                  {this, &XUIShiTuSignController::bindConfirm}, -1);
}

// The answer to the pair's first line builds a new page, which would show nothing of what this one has paid for.
void XUIShiTuSignController::bindConfirm(bool yes) {
    if (yes && isOnStage()) createRequest(MakeUp)->send(this, &XUIShiTuSignController::handle);
}

void XUIShiTuSignController::handle(XActionDefault* makeUp) {
    startRequest();
    // Rewards are collected in the own month only, so a day made up for the partner ends here.
    if (!_ownSign) return;
    // With 12 in the answer, getReward(12) follows after one second, unless a tap on day 12 has
    // set the mark to 0 before; a tap on another day leaves it. A 0 in the answer collects
    // nothing.
    _madeUpDay = makeUp->getData()->getPropertyInt("要领取的奖励是第几天");
    runAction(Sequence::create(Delay::create(1), Call::create([this] {
                                   if (_madeUpDay) getReward(_madeUpDay);  // he may have tapped it meanwhile
                               })));
}

// ---------------------------------------------------------------- the rules

void XUIShiTuSignController::buttonHelpClicked(Ref* sender) {
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_SIGN);
    // The profile decides the wording, not _isMaster, which is set only once a month has been
    // loaded.
    const bool isTeacher = XUILogicManager::getUserFast()->getIsTeacher();
    const std::string rules = joinLines({
        XLLocal::localized(isTeacher ? "1、每天可免费签到一次" : "1、每天可免费签到一次；"),
        XLLocal::localized("2、签到达到一定次数，可于成就界面中领取奖励；"),
        XLLocal::localized("3、满签达到一定次数，可于成就界面中领取奖励；"),
        XLLocal::localized_f("4、如有漏签，本月无法全部签满，可进行补签（%d元宝／次）；", sectDefinition()->getRepairCardGold()),
        XLLocal::localized_f(
            isTeacher ? "5、可使用代签(%d元宝/每次)为徒弟进行补签。" : "5、可使用代签(%d元宝/每次)为师父进行补签。",
            sectDefinition()->getSteadCardGold()),
    });
    XWq3TipNode::showm(sender, rules, {255, 210}, 0, 0);
}
