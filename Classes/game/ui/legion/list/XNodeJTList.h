#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XCAsObject;

// A legion in a list: its badge, which is tapped.
class XJTCellItem : public XWq3CellItem {
    XL_CLASS(XJTCellItem, XWq3CellItem)
    using XWq3CellItem::init;
    bool init(Ref* legion) override;

    // Of the lists that hold such cells: room for the mark of the selected one.
    static constexpr float padding = 4;
};

// The first page of the legion window: all legions, in a grid or in their rankings, and the details of one beside them.
class XNodeJTList : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeJTList, XNodeProfilePage, "jt_list_panelL")
    bool init() override;
    void reload() override;

    // Asks for the details of a legion in a list, and shows the answer.
    static XActionDefault* createViewAction(Ref* legion);
    void showDetails(const XActionDefault* answered, CardEntry entry);

    XL_NODE(XLNode, ScrollContainer)
    XL_NODE(XLNode, ClipZone)
    XL_NODE(XLMenuItem, BtnCreateJt)
    XL_NODE(XLLabelTTF, Label)
    XL_VALUE(XCAsObject*, DataObj)  // the list and the rankings

    XL_HANDLER(btnCreateJTClick)
    XL_HANDLER(buttonAchievementClicked)     // the rankings
    XL_HANDLER(buttonComprehensivetClicked)  // the grid

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void showList(XActionDefault* action);
};
