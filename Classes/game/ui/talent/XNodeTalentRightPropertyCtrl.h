/*
 * Declares the panel that lists a hero's talent totals and the row that holds two of them. The
 * panel is its table's delegate and fills it once the server has answered.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XCAsObject;

// What a hero's talents give him, as the server has added it up.
class XNodeTalentRightPropertyCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTalentRightPropertyCtrl, XLXUINode, "talent_property")
    bool init(const std::string& heroUid) override;

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, HeroName)
    XL_NODE(XLLabelTTF, LabelDescript)
    XL_NODE(XLMenuItem, ButtonUpOrDown)
    XL_HANDLER(buttonUpOrDownClicked)
    XL_HANDLER(buttonTalentPackageClicked)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handleS(XActionDefault* action);

    std::string _heroId;
    // Comes from the answer and decides both the button's text and its action: true fits all,
    // false takes all out.
    bool _showOneKeyInstall = false;
    // Created in init before the request, because handleS puts the rows into it.
    RefPtr<XLTableView> _table;
};

// Two of the sums.
class XNodeTalentRightPropertyCell : public XWq3CellItem {
    XL_LAYOUT(XNodeTalentRightPropertyCell, XWq3CellItem, "talent_property_cell")
    void loadData(const XCAsObject* row);

    XL_NODE(XLLabelTTF, LabelName1)
    XL_NODE(XLLabelTTF, LabelNum1)
    XL_NODE(XLLabelTTF, LabelName2)
    XL_NODE(XLLabelTTF, LabelNum2)

private:
    // The place is 0 or 1 and also serves to find the icon in the layout.
    void showEntry(int place, const std::string& entry, XLLabelTTF* name, XLLabelTTF* value);
};
