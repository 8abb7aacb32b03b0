#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"

// A formation in a list.
class XWq3CellFormation : public XWq3CellItem {
    XL_CLASS(XWq3CellFormation, XWq3CellItem)
    using XWq3CellItem::init;
    bool init(Ref* formation) override;  // an XPFormation
};
