#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableHorizontalView.h"

// The card of one project.
class XNodeHeroSelectRightUpCell : public XWq3CellItem {
    XL_LAYOUT(XNodeHeroSelectRightUpCell, XWq3CellItem, "hero_select_right_up_cell")
    XL_NODE(XLGraph, Icon)  // an empty picture, in whose place the project's stands
    XL_VALUE(String*, DataObj)

    // "picture&unused&label&label…"
    void loadData(String* entry);
};

// The hero picker's cards of the projects. The one that was chosen last is marked; at first none is.
class XNodeHeroSelectRightUpCtrl : public XLXUINode, public XLTableHorizontalViewDelegate {
    XL_LAYOUT(XNodeHeroSelectRightUpCtrl, XLXUINode, "hero_select_right_up")
    using XLXUINode::init;
    bool init() override;

    XL_NODE(XLNode, ItemsContainer)
    XL_LIVE(XLTableHorizontalViewCell, OldCell)  // which carries the marker

    // Fills the list and selects a card, of which nobody hears.
    virtual void refreshUI(int index);
    // As a tap on its card.
    void chooseProject(int index);

    void tableViewSetupCell(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;
    void tableViewCellClicked(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;

private:
    void moveMarker(XLTableHorizontalViewCell* cell);

    XLTableHorizontalView* _table = nullptr;  // a child of the container
};
