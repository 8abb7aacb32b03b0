/*
 * Declares the row that shows one achievement and collects its rewards.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// One achievement, with up to four rewards and the button that collects them. It is 384x80.
class XUIShiTuAchievementRightCell : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuAchievementRightCell, XWq3CellItem, "shitu_info_task_rightcell")
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, Label1)
    XL_NODE(XLLabelTTF, Label2)
    XL_NODE(XLLabelTTF, Label3)
    XL_NODE(XLLabelTTF, Label4)
    XL_NODE(XLMenuItem, ButtonGet)
    XL_NODE(XLGraph, Graph1)
    XL_NODE(XLGraph, Graph2)
    XL_NODE(XLGraph, Graph3)
    XL_NODE(XLGraph, Graph4)
    XL_HANDLER(buttonGetClicked)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* achievement);

private:
    // The slot runs from 1 to 4. The data object must be set before the call, because the amounts
    // and pictures are read from it.
    void showReward(int slot, XLGraph* place, XLLabelTTF* amountLabel);
    // Runs on the answer to the collecting request, and can lead to the removal of this very cell.
    void handles(XActionDefault* collection);
};
