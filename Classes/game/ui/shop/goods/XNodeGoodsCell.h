#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/goods/GoodsRow.h"
#include "xlib/node/XLLayerColor.h"

// The base of the cells of goods, with the pieces of which each makes its own. A cell is filled once.
class XNodeGoodsCell : public XWq3CellItem {
    XL_CLASS(XNodeGoodsCell, XWq3CellItem)
    using XWq3CellItem::init;
    // 0 is the layout for one thing, any other that for several resources.
    virtual bool init(unsigned long layoutKind);
    // By the names or the amounts of a row.
    static unsigned long layoutKindFor(const std::vector<std::string>& parts) { return parts.size() < 2 ? 0 : parts.size(); }

    XL_VALUE(XCAsObject*, DataObj)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelDiscount)  // only lends its place and colour
    XL_NODE(XLLabelTTF, LabelBefore)
    XL_NODE(XLLabelTTF, LabelNow)
    XL_NODE(XLGraph, MoneyIcon1)
    XL_NODE(XLGraph, MoneyIcon2)
    XL_NODE(XLLayerColor, Gray)
    // For one thing
    XL_NODE(XLLabelTTF, LabelDescripe)
    XL_NODE(XLGraph, GoodsIcon)
    // For several resources
    XL_NODE(XLGraph, Icon1)
    XL_NODE(XLGraph, Icon2)
    XL_NODE(XLGraph, Icon3)
    XL_NODE(XLLabelTTF, LabelNum1)
    XL_NODE(XLLabelTTF, LabelNum2)
    XL_NODE(XLLabelTTF, LabelNum3)

protected:
    // A cell's two layouts, and where they leave room for what the code adds.
    struct Design {
        const char *oneLayout, *severalLayout;
        Vec2 giftMark, gift, strike;
    };
    virtual Design getDesign() const { return {"shop_mall_cell", "shop_mall_more_cell", {108, 57}, {100, 45}, {75, 38}}; }

    bool hasSeveralResources() const { return _layoutKind != 0; }
    void showResources(const GoodsRow& row);
    // Name, description and picture of one thing of any kind. Resources get their picture, and talents none of a pack.
    void showGoods(const GoodsRow& row);
    // Null leaves what is there.
    void showPicture(XLGraph* picture);
    void showGray() { getGray()->setVisible(true); }

    // Before the old price and before the present one.
    void showCurrency(std::string_view key);
    void showDiscountCaption(const std::string& caption);
    // Shows the old price, struck through.
    void strikeOldPrice();
    void addGiftMark();
    void showGift(const std::string& text);
    XLLabelTTF* addSlanted(const std::string& text, float size, Vec2 position, float rotation, Color3B color);

private:
    unsigned long _layoutKind = 0;
};

// The red dot of a cell or tab, beside the place that its layout has for it. It is the cell's child of this tag.
inline constexpr int redDotTag = 100;
void addRedDot(Node* cell, const Node* place);
