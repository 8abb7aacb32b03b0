#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

// A tab in one of the mall's two bars.
class XNodeShopTabCell : public XLXUIRow {
    XL_CLASS(XNodeShopTabCell, XLXUIRow)
    void loadData(const std::string& name, bool isCurrent, bool hasRedDot);
    // The others are grey.
    void setCurrent(bool isCurrent);

    XL_NODE(XLGraph, ButtonTab)
    XL_NODE(XLGraph, IconRed)
    XL_NODE(XLLabelTTF, LabelName)
};

// A category.
class XNodeShopMallCell : public XNodeShopTabCell {
    XL_LAYOUT(XNodeShopMallCell, XNodeShopTabCell, "shop_mall_background_cell")
};

// A sub-category.
class XNodeShopTitleCell : public XNodeShopTabCell {
    XL_LAYOUT(XNodeShopTitleCell, XNodeShopTabCell, "shop_mall_comom_cell")
};
