#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/widget/XLMenuItem.h"

class XCAsObject;

// One of the heads that the player can choose.
class XUIShiTuChangeHeadCell : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuChangeHeadCell, XWq3CellItem, "shitu_head_cell")
    XL_NODE(XLMenuItem, HeadIcon)

    void loadData(XCAsObject* row);
};
