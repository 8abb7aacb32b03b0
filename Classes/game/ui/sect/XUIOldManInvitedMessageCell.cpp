/*
 * Fills one row of the invitation list and sends what its buttons ask for. The page number in the
 * row's data decides its shape: a received invitation gets buttons to accept and refuse, a sent
 * one gets a delete button and either the refusal or a running countdown. Requests are tied to the
 * list window where there is one, because the list may replace the row before the answer comes.
 * Accepting opens the pair's window and closes the others; deleting or refusing makes the list
 * load again.
 */
#include "game/ui/sect/XUIOldManInvitedMessageCell.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/Inviting.h"
#include "game/ui/sect/XUIOldManInvitedMessageCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIOldManInvitedMessageCell)

static constexpr int secondsOfDay = 24 * 60 * 60;

// Can be null when the registry no longer holds the window. Look it up afresh after each answer,
// and test it before calling anything on it.
static XUIOldManInvitedMessageCtrl* listWindow() { return XShiTuManager::sharedManager()->getOldManInvitedMessageCtrl(); }

bool XUIOldManInvitedMessageCell::init() {
    if (!XWq3CellItem::init()) return false;
    XShiTuManager::sharedManager()->setOldManInvitedMessageCell(this);
    return true;
}

void XUIOldManInvitedMessageCell::loadData(XCAsObject* invitation) {
    _playerUid = invitation->getPropertyStdStr("玩家uid");
    // Used twice: it shapes the row here, and goes back to the server as the type of the requests
    // to accept or delete.
    _pageType = invitation->getPropertyInt("在哪个邀请界面");
    getLabelNum()->setString(std::to_string(invitation->getPropertyInt("序号")));
    getLabelName()->setString(invitation->getPropertyStdStr("名字"));
    getLabelLv()->setString(std::to_string(invitation->getPropertyInt("等级")));
    getLabelFame()->setString(std::to_string(invitation->getPropertyInt("名望")));
    getLabelFirst()->setString(XLLocal::text_f("%.2f", asFloat(invitation->getProperty("先攻值"))));
    showVipBadge(getXuiNode(), invitation->getPropertyInt("玩家的vip状态"));

    const bool isSent = _pageType == XUIOldManInvitedMessageCtrl::Sent;
    getButtonAnswer()->setString(isSent ? "" : XLLocal::localized("同意"));
    getButtonAnswer()->setEnabled(!isSent);
    getButtonAnswer()->setVisible(!isSent);  // the other's answer takes its place
    getButtonDelete()->setString(XLLocal::localized(isSent ? "删除" : "拒绝"));
    // Empties the label for received rows, which show no time. In a sent row it also stays blank
    // until the countdown's first tick.
    getLabelTime()->setString("");
    if (isSent) showAnswer(invitation);
}

void XUIOldManInvitedMessageCell::showAnswer(const XCAsObject* invitation) {
    _countdown = XTickedCountdown(invitation->getPropertyInt("剩余时间"));
    // Time is tested before the answer, so an invitation with no time left reads as unanswered
    // whatever its answer field holds. With time left, 0 starts the countdown and any other number
    // is shown as a refusal.
    if (_countdown.isOver()) return getLabelTime()->setString(XLLocal::localized("无回应"));
    if (invitation->getPropertyInt("回应内容") == 0) return schedule(&XUIOldManInvitedMessageCell::updateCD, 1);
    getLabelTime()->setString(XLLocal::localized("拒绝"));
    getLabelTime()->setColor(0xff0000);
}

void XUIOldManInvitedMessageCell::updateCD(float) {
    if (!_countdown.tick()) return getLabelTime()->setString(XLLocal::localized("无回应"));
    // Whole days are cut off to fit the clock format: 90000 seconds leave 3600 and read 01:00:00.
    getLabelTime()->setString(localizedTime("%02d:%02d:%02d", _countdown.getSeconds() % secondsOfDay));
}

// ---------------------------------------------------------------- the buttons

// The answer counts as long as the window is there, though the list may have replaced this row.
void XUIOldManInvitedMessageCell::send(XActionDefault* action, void (XUIOldManInvitedMessageCell::*succeeded)(XActionDefault*)) {
    // Two quick taps open two windows, and the registry forgets the one below when the other closes.
    if (listWindow()) action->setOnlyOnStage(listWindow());
    else action->setOnlyOnStage(this);
    action->send(this, succeeded);
}

void XUIOldManInvitedMessageCell::buttonAnswerClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuCreate>();
    action->request()->setUid(_playerUid);
    action->request()->setType(_pageType);
    send(action, &XUIOldManInvitedMessageCell::creatDatas);
}

void XUIOldManInvitedMessageCell::creatDatas(XActionDefault* answer) {
    // A true result means that the pairing has been dealt with there, so the pair's window must
    // not be opened from here as well.
    if (closeIfPaired(answer, listWindow())) return;
    XUIShiTuInfoCtrl::create()->showByDefaultAnim();
    if (listWindow()) listWindow()->hideByDefaultAnim();
    closeInvitationWindow();
}

void XUIOldManInvitedMessageCell::buttonDeleteClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuInvitedMessage>();
    action->request()->setUid(_playerUid);
    action->request()->setType(_pageType);
    // The list is fetched with this same request. The flag, together with the uid, turns it into
    // the removal of one invitation.
    action->request()->setIsRefuce(true);
    send(action, &XUIOldManInvitedMessageCell::loadDatas);
}

void XUIOldManInvitedMessageCell::loadDatas(XActionDefault* answer) {
    // Asks for the page this row came from. If the player has since moved to another tab, the list
    // compares the page numbers and drops the rows.
    if (!closeIfPaired(answer, listWindow()) && listWindow()) listWindow()->startRequest(_pageType);
}

void XUIOldManInvitedMessageCell::buttonInfoClicked(Ref*) {
    send(createSpying(_playerUid), &XUIOldManInvitedMessageCell::handleCheckS);
}

// The window is opened by its name and gets the whole answer as its data.
void XUIOldManInvitedMessageCell::handleCheckS(XActionDefault* answer) { XWindows::open("XUIKingTopSpyCtrl", answer->getData()); }
