/*
 * Shows talents from a commission's answer as a list, either inside another window or in a window
 * of its own. Each class picks its rows out of the answer with its own pair of keys, and both fill
 * them with the same cell.
 */
#include "game/ui/port/CommissionRewards.h"

#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"

XL_REGISTER(XNodeTalentTaskShowRewardCtrl)
XL_REGISTER(XUITalentTaskRewardCtrl)
XL_REGISTER(XUITalentTaskRewardCell)

bool XNodeTalentTaskShowRewardCtrl::init(XCAsObject* data) {
    if (!XLXUINode::init()) return false;
    createAnswerList<XLTableHorizontalView>(getItemsContainer(), this, "暂无奖励", 40)
        ->setItems(rowsOf(data, "可获取天赋列表", "可获取天赋"), true);
    return true;
}

void XNodeTalentTaskShowRewardCtrl::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    fillFixedCell<XUITalentTaskRewardCell>(cell);
}

bool XUITalentTaskRewardCtrl::init(XCAsObject* data) {
    // Stored before the base init, so that viewDidLoad finds the answer whenever it is called.
    setDataObj(data);
    return XLUIViewController::init();
}

void XUITalentTaskRewardCtrl::viewDidLoad() {
    createAnswerList(getItemsContainer(), this, "暂无任务", 40)->setItems(rowsOf(getDataObj(), "任务奖励天赋", "任务奖励"), true);
}

void XUITalentTaskRewardCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XUITalentTaskRewardCell>(cell); }

void XUITalentTaskRewardCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

void XUITalentTaskRewardCell::loadData(const XCAsObject* reward) {
    const int type = reward->getPropertyInt("type");
    // The picture depends on icon, color and type together; the type also decides the last
    // argument, 0.45 for greatTalentType and 0.55 otherwise.
    putTalentInto(getIcon(), createTalentPicture(reward->getPropertyInt("icon"), reward->getPropertyStdStr("color"), type),
                  type == greatTalentType ? 0.45f : 0.55f);
}
