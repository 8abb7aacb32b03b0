// What stands beside the grid of the crystal exchange: the chosen goods, their price and the button that buys them. The goods are
// objects of the server's list; for those without a specification no details are made.
#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

class XPEquip;

class XNodeBaiZhanInfo : public XLXUINode {
    XL_CLASS(XNodeBaiZhanInfo, XLXUINode)
    XL_NODE(XLMenuItem, ButtonExc)  // the page gives it its target

protected:
    static constexpr int iconTag = 1, nameTag = 2, levelTag = 3, descriptionTag = 4;
    void showPrice(const XCAsObject* goods);
    void showPrice(int price, bool isOrange);
    // All but the name of its main property.
    void showEquip(XPEquip* equip);

private:
    static Node* getNumberNode(Node* label, bool isOrange);
};

// Shows between which values the main property of the piece will turn out.
class XNodeBaiZhanEquipInfo : public XNodeBaiZhanInfo {
    XL_LAYOUT(XNodeBaiZhanEquipInfo, XNodeBaiZhanInfo, "baizhan_exchange_equip_unit")
    using XLXUINode::init;
    virtual bool init(XCAsObject* goods);
};

class XNodeBaiZhanInlayInfo : public XNodeBaiZhanInfo {
    XL_LAYOUT(XNodeBaiZhanInlayInfo, XNodeBaiZhanInfo, "baizhan_exchange_inlay_unit")
    using XLXUINode::init;
    virtual bool init(XCAsObject* goods);
};

class XNodeBaiZhanTalentInfo : public XNodeBaiZhanInfo {
    XL_LAYOUT(XNodeBaiZhanTalentInfo, XNodeBaiZhanInfo, "baizhan_exchange_inlay_unit")
    using XLXUINode::init;
    virtual bool init(XCAsObject* goods);

    // With the frame of its quality; null for a talent without a picture. Great talents take the second scale.
    static XLGraph* createIcon(const XCAsObject* goods, float scale, float greatScale);
};

// A piece at the price that its specification names.
class XNodeEquipInfo2 : public XNodeBaiZhanInfo {
    XL_LAYOUT(XNodeEquipInfo2, XNodeBaiZhanInfo, "baizhan_exchange_unit")
    using XLXUINode::init;
    virtual bool init(XPEquip* equip);
};
