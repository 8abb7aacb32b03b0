#include "game/ui/reward/XNodeActive.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/reward/XUIRewardActiveCtrlNew.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodeActive)
XL_REGISTER(XUIRewardActiveCtrl)
XL_REGISTER(XNodeRewardActiveCellL)
XL_REGISTER(XNodeRewardActiveCellR)

static constexpr int pointsOfTier[] = {20, 50, 80, 120};

void VitalityContent::showVitality(XLNode* layout, Node* listContainer) {
    static constexpr int pointsTag = 4;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    layout->tsetString(pointsTag, std::to_string(profile->getVitality()));
    const std::string prizes = XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getVitalityPrize();
    PrizeCell::addAll<XNodeRewardActiveCellR>(layout, prizes, std::size(pointsOfTier));

    Array* tasks = Array::create();
    for (XCPVitality* task : objectsOf<XCPVitality>(profile->getPVitalitys()->getSource())) {
        const auto* spec = as<XCIVitality>(task->getItemSpec());
        if (spec && spec->getLevel() <= profile->getLevel()) tasks->addObject(task);
    }
    XLTableView::createIn(listContainer, this, XLLocal::localized("暂无任务"))->setItems(tasks, true);
}

void VitalityContent::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setCanSelected(false);
    cell->setContent(XNodeRewardActiveCellL::create(cell->getItem()));
}

void VitalityContent::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    if (auto* task = as<XNodeRewardActiveCellL>(cell->getContent())) task->handleClick();
}

bool XNodeActive::init() {
    if (!XLXUINode::init()) return false;
    showVitality(getXuiNode(), getTabelViewContainer());
    return true;
}

void XUIRewardActiveCtrl::viewDidLoad() {
    static constexpr int pageTag = 1;
    XLUIViewController::viewDidLoad();
    showVitality(getXuiNode()->tgetXLNode(pageTag), getTabelViewContainer());
}

// ---------------------------------------------------------------- a task

bool XNodeRewardActiveCellL::init(Ref* task) {
    enum { nameTag, progressTag, pointsTag };
    _task = as<XCPVitality>(task);
    const auto* spec = _task ? as<XCIVitality>(_task->getItemSpec()) : nullptr;
    if (!spec || !XLXUIRow::init()) return false;
    XLNode* layout = getXuiNode();
    layout->tsetString(nameTag, spec->getLabel());
    if (_task->getStatus()) layout->tsetString(progressTag, XLLocal::localized("完成"), {0, 255, 0});
    else layout->tsetString(progressTag, XLStringUtil::format("%d/%d", _task->getTimes(), spec->getMax()));
    layout->tsetString(pointsTag, std::to_string(spec->getPoint()));
    return true;
}

void XNodeRewardActiveCellL::handleClick() { XUIRewardActiveCtrlNew::leaveFor(_task->getAddress(), GoFrom::Vitality); }

// ---------------------------------------------------------------- a tier

bool XNodeRewardActiveCellR::init(const std::string& amounts, int tier) {
    static constexpr int pointsTag = 6, growingAmounts = 3;
    if (!initWithAmounts(amounts, tier, growingAmounts)) return false;
    getXuiNode()->tsetString(pointsTag, XLLocal::localized_f("活跃度 %d", pointsOfTier[tier]));
    return true;
}

XActionDefault* XNodeRewardActiveCellR::createTakeAction() const {
    auto* action = XActionDefault::create<XCRVitalityPrize>();
    action->request()->setBoxOrderNum(getIndex());
    action->setPopUpLabel(XLLocal::localized("领取成功"), nullptr, XL_HCENTER_VCENTER);
    return action;
}
