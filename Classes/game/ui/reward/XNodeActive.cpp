/*
 * Shows the vitality tasks with their progress and the prize tiers, for a page and a window that
 * share VitalityContent. showVitality makes the tier cells and the table, then fills the table
 * through showTasks, which both hosts run again when the profile changes. A task cell keeps its
 * own progress text current through an observer, and a click on it hands the task's address to
 * XUIRewardActiveCtrlNew::leaveFor. The table has to exist before showTasks runs with a user
 * present, since it compares against the table's items.
 */
#include "game/ui/reward/XNodeActive.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/reward/XUIRewardActiveCtrlNew.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodeActive)
XL_REGISTER(XUIRewardActiveCtrl)
XL_REGISTER(XNodeRewardActiveCellL)
XL_REGISTER(XNodeRewardActiveCellR)

static constexpr int pointsOfTier[] = {20, 50, 80, 120};

// The number of tiers passed on is the size of pointsOfTier, and the tier cell's init indexes that
// array by its tier. A further tier therefore needs a further entry there.
void VitalityContent::showVitality(XLNode* layout, Node* listContainer) {
    const std::string prizes = XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getVitalityPrize();
    PrizeCell::addAll<XNodeRewardActiveCellR>(layout, prizes, std::size(pointsOfTier));
    _tasks = XLTableView::createIn(listContainer, this, "");
    showTasks();
}

// Without a user the list stays as it was. A task whose spec has level 10 is left out for a player
// of level 9 and appears at the first refresh after level 10 is reached.
void VitalityContent::showTasks() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    Array* tasks = Array::create();
    for (XCPVitality* task : objectsOf<XCPVitality>(profile->getPVitalitys()->getSource())) {
        const auto* spec = as<XCIVitality>(task->getItemSpec());
        if (spec && spec->getLevel() <= profile->getLevel()) tasks->addObject(task);
    }
    // An unchanged set of tasks needs no refill, because progress is redrawn by the cells
    // themselves.
    if (!haveSameRecords(tasks, _tasks->getItems())) refillInPlace(_tasks, tasks);
}

void VitalityContent::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // The cells take no selection, so taps are handled in tableViewCellCannotSelectedClicked.
    cell->setCanSelected(false);
    cell->setContent(XNodeRewardActiveCellL::create(cell->getItem()));
}

void VitalityContent::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    if (auto* task = as<XNodeRewardActiveCellL>(cell->getContent())) task->handleClick();
}

bool XNodeActive::init() {
    if (!XNodeProfilePage::init()) return false;
    showVitality(getXuiNode(), getTabelViewContainer());
    return true;
}

void XUIRewardActiveCtrl::viewDidLoad() {
    static constexpr int pageTag = 1;
    showVitality(getXuiNode()->tgetXLNode(pageTag), getTabelViewContainer());
}

// ---------------------------------------------------------------- a task

bool XNodeRewardActiveCellL::init(Ref* task) {
    static constexpr int nameTag = 0, pointsTag = 2;
    // A record of another class, or one without a vitality spec, makes init fail. showProgress and
    // handleClick rely on this and use _task unchecked.
    _task = as<XCPVitality>(task);
    const auto* spec = _task ? as<XCIVitality>(_task->getItemSpec()) : nullptr;
    if (!spec || !XLXUIRow::init()) return false;
    getXuiNode()->tsetString(nameTag, spec->getLabel());
    getXuiNode()->tsetString(pointsTag, std::to_string(spec->getPoint()));
    showProgress();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XNodeRewardActiveCellL::showProgress, {"pVitalitys"});
    return true;
}

void XNodeRewardActiveCellL::showProgress() {
    static constexpr int progressTag = 1;
    static constexpr Color3B green{0, 255, 0}, white{255, 255, 255};
    const int needed = as<XCIVitality>(_task->getItemSpec())->getMax();
    // A set status wins over the count and gives the green text. Otherwise 2 of 5 times reads
    // "2/5" in white.
    if (_task->getStatus()) getXuiNode()->tsetString(progressTag, XLLocal::localized("完成"), green);
    else getXuiNode()->tsetString(progressTag, XLStringUtil::format("%d/%d", _task->getTimes(), needed), white);
}

void XNodeRewardActiveCellL::handleClick() { XUIRewardActiveCtrlNew::leaveFor(_task->getAddress(), GoFrom::Vitality); }

// ---------------------------------------------------------------- a tier

bool XNodeRewardActiveCellR::init(const std::string& amounts, int tier) {
    static constexpr int pointsTag = 6, growingAmounts = 3;
    if (!initWithAmounts(amounts, tier, growingAmounts)) return false;
    // Tier 0 shows 20 points and tier 3 shows 120.
    getXuiNode()->tsetString(pointsTag, XLLocal::localized_f("活跃度 %d", pointsOfTier[tier]));
    return true;
}

XActionDefault* XNodeRewardActiveCellR::createTakeAction() const {
    auto* action = XActionDefault::create<XCRVitalityPrize>();
    action->request()->setBoxOrderNum(getIndex());
    action->setPopUpLabel(XLLocal::localized("领取成功"), nullptr, XL_HCENTER_VCENTER);
    return action;
}
