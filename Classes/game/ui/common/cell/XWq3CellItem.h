#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// The cell of one thing in a grid of icons, and the base of the other cells. Those of a layout are declared like any other row:
//
//     class XNodeServerCell : public XWq3CellItem {
//         XL_LAYOUT(XNodeServerCell, XWq3CellItem, "server_cell")
//
// A cell shows its thing as it was at the beginning: a list that has news builds its cells anew.
class XWq3CellItem : public XLXUIRow {
    XL_CLASS(XWq3CellItem, XLXUIRow)
    using XLXUIRow::init;
    // Takes an item (XPItem), an offer of the shop (XCShopEquip), the row of a talent (any other XCAsObject), or a text for the
    // player's pearls.
    virtual bool init(Ref* model);

    // A copy of the icon; null when the cell has none.
    virtual XLGraph* getIconGraph() const;

protected:
    // The icon becomes the cell's button, and the cell takes its size or that to which it is fitted. Guides find the button by
    // the name.
    void setIcon(Node* icon, const std::string& name);
    void setIcon(Node* icon, const std::string& name, const Size& fitted);
    void addCentred(Node* picture);
    XLLabelTTF* addText(const std::string& text, float fontSize, Vec2 position, Vec2 anchor, Color3B color = {});

private:
    void showItem(class XPItem* item);
    void showTextOf(XPItem* item);
    void showTalent(class XCAsObject* talent);
    void showPearls();
    XLLabelTTF* addCount(int count, float fontSize, float height);
    void addFrames();
};
