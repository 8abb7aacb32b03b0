// The details of goods that consist of several things. Both are made of the goods' row.
#pragma once

#include "game/ui/common/goods/GoodsRow.h"
#include "game/ui/common/item/XNodeItemInfo.h"
#include "xlib/list/XLTableView.h"
#include "xlib/node/XLLayerColor.h"

// Up to three resources and a gift, each with what an activity adds to it.
class XNodeShopMallResourceInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeShopMallResourceInfo, XNodeItemInfo, "shop_mall_resourceInfo")
    using XNodeItemInfo::init;
    virtual bool init(XCAsObject* row);

    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLGraph, IconPrice)
    XL_NODE(XLGraph, IconResource1)
    XL_NODE(XLGraph, IconResource2)
    XL_NODE(XLGraph, IconResource3)
    XL_NODE(XLLabelTTF, LabelResource2)
    XL_NODE(XLLabelTTF, LabelResource3)
    XL_NODE(XLLabelTTF, LabelResource4)
    XL_NODE(XLLayerColor, Line2)
    XL_NODE(XLLayerColor, Line3)
    XL_NODE(XLLayerColor, Line4)
    // The amount alone
    XL_NODE(XLLabelTTF, LabelNum1)
    XL_NODE(XLLabelTTF, LabelNum2)
    XL_NODE(XLLabelTTF, LabelNum3)
    XL_NODE(XLLabelTTF, LabelNum4)
    // The usual amount, and its raise
    XL_NODE(XLLabelTTF, LabelNum11)
    XL_NODE(XLLabelTTF, LabelNum22)
    XL_NODE(XLLabelTTF, LabelNum33)
    XL_NODE(XLLabelTTF, LabelNum44)
    XL_NODE(XLLabelTTF, LabelNum111)
    XL_NODE(XLLabelTTF, LabelNum222)
    XL_NODE(XLLabelTTF, LabelNum333)
    XL_NODE(XLLabelTTF, LabelNum444)

private:
    struct Line {
        XLLabelTTF *caption, *amount, *usual, *raise;
        XLGraph* icon;
        Node* separator;
    };
    // Shows its separator.
    Line beginLine(int index);
    void showUsual(const GoodsRow& row, int giftUnits);
    void showRaised(const GoodsRow& usual, int usualGiftUnits, const GoodsRow& raised);
};

// A bundle with the list of what is in it.
class XNodeShopMallPackageInfo : public XNodeItemInfo, public XLTableViewDelegate {
    XL_LAYOUT(XNodeShopMallPackageInfo, XNodeItemInfo, "shop_mall_package")
    using XNodeItemInfo::init;
    virtual bool init(XCAsObject* row);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLGraph, IconPrice)
    XL_NODE(XLNode, ItemsContainer)
};

class XNodeShopMallPackageInfoCell : public XLXUIRow {
    XL_LAYOUT(XNodeShopMallPackageInfoCell, XLXUIRow, "shop_mall_package_cell")
    void loadData(const XCAsObject* content);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelType)  // the count
    XL_NODE(XLGraph, Icon)
};
