/*
 * Lists the invitations on three tabs, two for received ones and one for sent ones. A tab's tag is
 * the page number; choosing it empties the table, sets the captions and requests the rows. Each
 * request carries its page as a tag, so that a late answer cannot fill another tab. The rows and
 * the button for all at once come back to startRequest after a change, and an answer that reveals
 * a pairing ends the handling early.
 */
#include "game/ui/sect/XUIOldManInvitedMessageCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIOldManInvitedMessageCell.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManInvitedMessageCtrl)

bool XUIOldManInvitedMessageCtrl::init() {
    if (!XUIPanelContoller::init()) return false;
    XShiTuManager::sharedManager()->setOldManInvitedMessageCtrl(this);
    return true;
}

void XUIOldManInvitedMessageCtrl::viewDidLoad() {
    // The table has to exist before the first tab is chosen below, because choosing a tab empties
    // it at once.
    _table = XLTableView::createIn(getShiTuListContainer(), this, XLLocal::localized("暂无邀请信息"));
    _table->setPadding(0);
    // The sender must be the tab itself, since the handler reads the page number from its tag. The
    // call only loads the page; the highlight is set separately on the next line.
    buttonRefreshClicked(getButtonMy());
    getButtonMy()->selected();
}

void XUIOldManInvitedMessageCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }

void XUIOldManInvitedMessageCtrl::buttonRefreshClicked(Ref* sender) {
    _pageType = XUILogicManager::getTagFromObj(sender);
    // It would drop invitations that the player has not seen yet.
    getButtonOneKeyRefuse()->setEnabled(false);
    // Those of the former page would be accepted under this one's caption.
    _table->setItems(nullptr, false);
    // Hidden while the answer is due, or the window would claim that there are no invitations
    // before it knows.
    _table->getLabelEmpty()->setVisible(false);
    startRequest(_pageType);
}

void XUIOldManInvitedMessageCtrl::showCaptions() {
    const bool isSent = _pageType == Sent;
    getButtonOneKeyRefuse()->setString(XLLocal::localized(isSent ? "一键删除" : "一键拒绝"));
    getLabelAnswer()->setString(isSent ? XLLocal::localized("对方答复") : "");
    getLabelButtom()->setString(
        isSent ? XLLocal::localized("请静候对方回复，删除即为放弃邀请。")
               : XLLocal::localized_f("每条邀请保留%d小时，请及时回复对方。", sectDefinition()->getInvitedLimit()));
}

// ---------------------------------------------------------------- the list

void XUIOldManInvitedMessageCtrl::startRequest(int type) {
    // Captions follow the open page and not the argument. A row may ask for its former page after
    // a change of tab, and the captions must stay with what is on display.
    showCaptions();
    auto* action = XActionDefault::create<XCRShiTuInvitedMessage>();
    action->request()->setType(type);
    // The tag lets requestFinished recognise a late answer. If the player goes from page 0 to page
    // 2, the answer tagged 0 finds _pageType at 2 and is dropped.
    action->setTag(type);
    action->startWaiting(_table);
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, &XUIOldManInvitedMessageCtrl::requestFinished);
}

void XUIOldManInvitedMessageCtrl::requestFinished(XActionDefault* answer) {
    if (!answer->isSuccessed()) return hideByDefaultAnim();
    // The pairing is tested first, because it matters whichever page the answer was for.
    if (closeIfPaired(answer, this) || answer->getTag() != _pageType) return;
    const Array* invitations = rowsOf(answer->getData(), "邀请列表", "师徒");
    _table->setItems(invitations, true);
    // Enabled only with rows on display; a missing list counts as an empty one.
    getButtonOneKeyRefuse()->setEnabled(invitations && invitations->count() > 0);
}

void XUIOldManInvitedMessageCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XUIOldManInvitedMessageCell>(cell);
}

// ---------------------------------------------------------------- all at once

void XUIOldManInvitedMessageCtrl::oneKeyRefuseClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuInvitedMessage>();
    action->request()->setType(_pageType);
    action->request()->setIsOneKeyRefuce(true);
    action->startWaiting(_table);
    action->setOnlyOnStage(this);
    action->send(this, &XUIOldManInvitedMessageCtrl::oneKeyFinished);
}

void XUIOldManInvitedMessageCtrl::oneKeyFinished(XActionDefault* answer) {
    // Loads the page that is open now, which may differ from the one that was cleared if the
    // player changed tabs meanwhile.
    if (!closeIfPaired(answer, this)) startRequest(_pageType);
}
