#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"

// A task in the list of tasks.
class XWq3CellTask : public XWq3CellItem {
    XL_CLASS(XWq3CellTask, XWq3CellItem)
    using XWq3CellItem::init;
    bool init(Ref* task) override;  // an XPTask
};
