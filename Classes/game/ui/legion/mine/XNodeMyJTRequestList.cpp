/*
 * Lists the players who want to join and lets each cell accept or refuse its own applicant. A cell
 * sends the decision itself, then finds the page through XJTManager and has it fetch the list
 * again, so rows are not removed locally.
 */
#include "game/ui/legion/mine/XNodeMyJTRequestList.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/legion/LegionData.h"

XL_REGISTER(XNodeJTRequestCellItem)
XL_REGISTER(XNodeMyJTRequestList)

void XNodeJTRequestCellItem::loadData(XCAsObject* applicant) {
    // Both buttons take the applicant's UserId from here.
    setDataObj(applicant);
    showIfPresent(getLabelName(), applicant, "名字");
    showIfPresent(getLabelTitle(), applicant, "爵位");
    showFightingState(getLabelStatus(), applicant);
    getLabelLV()->setNumber(applicant->getPropertyInt("等级"));
    showVipBadge(getXuiNode(), applicant->getPropertyInt("玩家的vip状态"));
}

void XNodeJTRequestCellItem::btnPassClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceAgreeAdd>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    action->request()->setApplyUid(getDataObj()->getPropertyStdStr("UserId"));
    action->send(this, &XNodeJTRequestCellItem::handleDecision);
}

// Unlike the acceptance, a refusal carries just the applicant's id and no legion uid.
void XNodeJTRequestCellItem::btnConfuseClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceDisagreeAdd>();
    action->request()->setApplyUid(getDataObj()->getPropertyStdStr("UserId"));
    action->send(this, &XNodeJTRequestCellItem::handleDecision);
}

void XNodeJTRequestCellItem::handleDecision() {
    // The page may be gone when the answer arrives, hence the check.
    if (XNodeMyJTRequestList* page = XJTManager::sharedManager()->getRequestList()) page->refresh();
}

bool XNodeMyJTRequestList::init() {
    if (!XNodeMyJTPage::init()) return false;
    _table = XLTableView::createIn(getContainerContent(), this, "暂无申请");
    // Lets the cells reach this page without holding a pointer to it.
    XJTManager::sharedManager()->setRequestList(this);
    return true;
}

void XNodeMyJTRequestList::refresh() {
    auto* action = XActionDefault::create<XCRAllianceApplyList>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    askForContent(this, action, &XNodeMyJTRequestList::handelS);
}

void XNodeMyJTRequestList::handelS(XActionDefault* action) {
    // The applicants are in an array named 军团 inside 申请列表. If that array is missing, the table is
    // left as it was.
    if (const Array* applicants = objectIn(action, "申请列表")->getPropertyArray("军团")) _table->setItems(applicants, true);
}

void XNodeMyJTRequestList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeJTRequestCellItem>(cell);
}
