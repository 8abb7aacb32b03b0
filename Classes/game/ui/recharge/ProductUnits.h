// One product in the list of a top-up window. Its picture follows from its place there.
#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

class XPurchaseProduct;

class XNodeAppStoreRechargeUnit : public XLXUIRow {
    XL_LAYOUT(XNodeAppStoreRechargeUnit, XLXUIRow, "recharge_ios_unit")

    void refreshWithProduct(Ref* item, int index);

    XL_NODE(XLLabelTTF, LabelGold)
    XL_NODE(XLLabelTTF, LabelGift)
    XL_NODE(XLGraph, Graph)

protected:
    virtual std::string mainLineOf(const XPurchaseProduct& product) const;
};

class XNodeAndroidRechargeUnit : public XNodeAppStoreRechargeUnit {
    XL_LAYOUT(XNodeAndroidRechargeUnit, XNodeAppStoreRechargeUnit, "recharge_android_unit")

protected:
    std::string mainLineOf(const XPurchaseProduct& product) const override;
};

// That of the malls. In the newest one it is also the way to VIP and to the cards.
class XNodeNewAppStoreRechargeUnit : public XLXUIRow {
    XL_LAYOUT(XNodeNewAppStoreRechargeUnit, XLXUIRow, "recharge_mall_ios_cell")
    // The places of the two items that are no products.
    static constexpr int vipEntry = 0, cardEntry = 1;
    // What a new player's top-up brings.
    enum Badge { NoBadge = 0, DoubleXuanbi = 1, GoldGift = 2, Both = DoubleXuanbi | GoldGift };

    using XLXUIRow::init;
    bool init() override;
    // Once: it moves nodes from where the layout has them.
    void refreshWithProduct(Ref* item, int index, int badgeKind);

    XL_NODE(XLLabelTTF, LabelBefore)  // what it buys
    XL_NODE(XLLabelTTF, LabelAdd)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLGraph, Graph)
    XL_NODE(XLLabelTTF, LableDouble)
    // The bonus of the first top-up
    XL_NODE(XLLabelTTF, LabelSend)
    XL_NODE(XLLabelTTF, LabelSend1)
    XL_NODE(XLLabelTTF, LabelSend2)
    XL_NODE(XLGraph, IconGold)
    // The two entries
    XL_NODE(XLLabelTTF, LabelVip)
    XL_NODE(XLLabelTTF, LabelVip1)
    XL_NODE(XLLabelTTF, LabelVip2)
    XL_NODE(XLLabelTTF, LabelVip3)
    XL_NODE(XLLabelTTF, LabelVip4)
    XL_NODE(XLGraph, LabelShortVip)
    // Ornaments
    XL_NODE(XLGraph, IconRed)
    XL_OPTIONAL_NODE(XLGraph, IconRight)
    XL_NODE(XLGraph, IconBack)
    XL_NODE(XLGraph, ButtonEnd)

private:
    void showProduct(const XPurchaseProduct& product, int index);
    void showEntry(int index);
    void hideBonus();
    void showVipLines(bool isShown);
};
