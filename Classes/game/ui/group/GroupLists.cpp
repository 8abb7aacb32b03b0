/*
 * Shows the joinable groups in one list, which is filled either by a page request or by a search
 * for a leader's name. A clicked row leads to the player's own group, a notice, the password
 * window or a question, depending on what its data object says. Joining goes through Confirm(),
 * and success replaces this window by that of the player's group. The two versions at the end
 * differ in their rows, their wording and the windows that they open.
 */
#include "game/ui/group/GroupLists.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/recharge/GroupPurchaseRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/group/GroupCells.h"
#include "game/ui/group/GroupParts.h"
#include "game/ui/group/MyGroups.h"
#include "game/ui/group/XUIGroupPasswordCtrl.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIGroupSelectBase)
XL_REGISTER(XUIGroupSelectController)
XL_REGISTER(XUINewGroupSelectController)

static constexpr int pageRequest = 1, searchRequest = 2;

// The table has to exist before refreshUI() is called, since the answer is put into it.
void XUIGroupSelectBase::viewDidLoad() {
    // A row acts when it is chosen, which only the player may do.
    _tableView = createAnswerList(getGroupContainer(), this, XLLocal::localized("暂无团购信息"), 20);
    _tableView->setPadding(2);
    _tableView->reselectOnClick = true;
    _textFieldName = XUILogicManager::getTextFieldFast(getNameContainer(), XLLocal::localized("请输入玩家姓名"), 20);
    // The first request is for page 0, which has none before it. From then on showPage() sets the
    // button from the answer.
    getButtonLast()->setEnabled(false);
    refreshUI();
}

void XUIGroupSelectBase::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- finding a group

void XUIGroupSelectBase::refreshUI() {
    if (!_isPageAwaited) requestPage(_page);  // the times of several rows may run out together
}

// The new number goes into _page only when the answer has come, so a failed request leaves the
// player on the page he sees.
void XUIGroupSelectBase::buttonLastPageClicked(Ref*) { requestPage(_page - 1); }

void XUIGroupSelectBase::buttonNextPageClicked(Ref*) { requestPage(_page + 1); }

// The outcome handler runs for failures too, and so clears the flag in either case. If it were
// cleared on success alone, one failure would stop refreshUI() for good.
void XUIGroupSelectBase::requestPage(int page) {
    auto* action = XActionDefault::create<XCRGroupTool>();
    action->request()->setType(pageRequest);
    action->request()->setPage(page);
    action->setOnlyOnStage(this);
    _isPageAwaited = true;
    action->sendForOutcome(this, [this, page](XActionDefault* answered) {
        _isPageAwaited = false;
        if (answered->isSuccessed()) showPage(page, *answered->getData());
    });
}

void XUIGroupSelectBase::showPage(int page, const XCAsObject& answer) {
    // std::exchange stores the new page and returns the old one. Going from page 0 to 1 it returns
    // 0, so the list is set anew; reloading page 1 it returns 1, and the rows are refilled in
    // place.
    if (std::exchange(_page, page) == page) refillInPlace(_tableView.get(), groupsIn(answer));
    else _tableView->setItems(groupsIn(answer), false);
    getButtonNext()->setEnabled(answer.getPropertyBool("是否有下一页"));
    getButtonLast()->setEnabled(answer.getPropertyBool("是否有上一页"));
}

void XUIGroupSelectBase::buttonSearchClicked(Ref*) {
    if (!checkGroupIsOpen()) return;
    const std::optional<std::string> name = encodeCheckedText(_textFieldName);
    if (!name) return;
    auto* action = XActionDefault::create<XCRGroupTool>();
    action->request()->setType(searchRequest);
    action->request()->setName(*name);
    action->setOnlyOnStage(this);
    // The result replaces the rows but leaves _page alone: the page buttons go on from the page
    // shown before the search, and a reload returns to it.
    action->send(this, [this](XActionDefault* answered) {
        _tableView->setItems(groupsIn(*answered->getData()), false);
        refreshRechargeMall();
    });
}

Array* XUIGroupSelectBase::groupsIn(const XCAsObject& answer) { return objectsIn(rowsOf(&answer, "团购总类", "团购选择")); }

void XUIGroupSelectBase::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XUIGroupSelectCell* row = createRow();
    if (!row) return;
    row->loadData(as<XCAsObject>(cell->getItem()));
    // Must follow loadData(), because the newer row decides by the remark in its data object.
    cell->setCanSelected(row->canBeChosen());
    cell->setContent(row);
}

// ---------------------------------------------------------------- joining it

void XUIGroupSelectBase::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // Without a profile there is nothing to compare the group with, so the click has no effect.
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const auto* row = as<XUIGroupSelectCell>(cell->getContent());
    if (!profile || !row) return;
    const XCAsObject* group = row->getDataObj();
    // Kept in a field, because the question is answered later, when the rows may have been filled
    // again.
    _selectedGroupId = group->getPropertyStdStr("团购id");
    const bool needsPassword = group->getPropertyBool("是否需要密码"),
               isInAGroup = group->getPropertyBool("玩家是否已经参加团购");
    const bool isLeader = group->getPropertyStdStr("玩家的uid") == profile->getUid();
    // For example, a player in group "7" who clicks "7" is a member and sees his own group, while
    // a click on "9" only tells him that he has already joined one.
    const bool isMember = (needsPassword || isInAGroup) && profile->getGroupId() == _selectedGroupId;

    // The order matters: a member of this group also counts as being in a group, and would
    // otherwise get the notice instead of his window. The password is asked for only when the
    // player is in no group.
    if (isLeader || isMember) goToMyGroup();
    else if (isInAGroup) XLPostMessage(XLLocal::localized("您已经参加团购，一次只能参加一个，请不要重复参加!"));
    else if (needsPassword) showGroupWindow(XUIGroupPasswordCtrl::create(_selectedGroupId));
    else XLPostConfirm(getJoinQuestion(row->getLeaderName()), {this, &XUIGroupSelectBase::Confirm}, -1);
}

void XUIGroupSelectBase::Confirm(bool yes) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCRGroupJoin>();
    action->request()->setGroupId(_selectedGroupId);
    action->setOnlyOnStage(this);
    // Runs after the server has accepted. The mall behind is refreshed as well, since its summary
    // depends on the player's group.
    action->send(this, [this] {
        goToMyGroup();
        refreshRechargeMall();
    });
}

void XUIGroupSelectBase::goToMyGroup() {
    hideByDefaultAnim();
    showGroupWindow(createMyGroup());
}

// ---------------------------------------------------------------- the first version

void XUIGroupSelectController::viewDidLoad() {
    // Registered before the base class sends the first request.
    XGroupManager::sharedManager()->setGroupSelectController(this);
    getButtonHelp()->setVisible(false);
    XUIGroupSelectBase::viewDidLoad();
}

XUIGroupSelectCell* XUIGroupSelectController::createRow() const { return XUIGroupSelectCell::create(); }

XLUIViewController* XUIGroupSelectController::createMyGroup() const { return XUIMyGroupController::create(); }

std::string XUIGroupSelectController::getJoinQuestion(const std::string& leader) const {
    return XLLocal::localized_f("是否加入%s的团购？(加入团购后不可随意退出，退出团购将对您参加这次团购的充值金额清零！)",
                                leader.c_str());
}

// ---------------------------------------------------------------- the version with periods

void XUINewGroupSelectController::viewDidLoad() {
    // A row whose time has run out finds this list through the manager, and calls its refreshUI().
    XGroupManager::sharedManager()->setNewGroupSelectController(this);
    XUIGroupSelectBase::viewDidLoad();
}

XUIGroupSelectCell* XUINewGroupSelectController::createRow() const { return XUINewGroupSelectCell::create(); }

XLUIViewController* XUINewGroupSelectController::createMyGroup() const { return XUINewMyGroupController::create(); }

std::string XUINewGroupSelectController::getJoinQuestion(const std::string& leader) const {
    return XLLocal::localized_f("是否加入%s的团购？(提示:加入团购后,在征召期可以随意退出，在锁定期则无法退出！)", leader.c_str());
}

// Puts one line for each duration below the explanation. Hours of 48, 36 and 12 would read
// "团购总时长48小时,征召期36小时,锁定期12小时".
void XUINewGroupSelectController::buttonHelpClicked(Ref* sender) {
    std::string text = GroupDuration::getPeriodsHelp();
    for (int tier = 0; tier < GroupDuration::count; ++tier) {
        const auto [total, recruit, lock] = GroupDuration::at(tier);
        text += "\n" +
                XLLocal::localized_f("团购总时长%s小时,征召期%s小时,锁定期%s小时", total.c_str(), recruit.c_str(), lock.c_str());
    }
    XWq3TipNode::showm(sender, text, {400, 170}, -180, 0);
}
