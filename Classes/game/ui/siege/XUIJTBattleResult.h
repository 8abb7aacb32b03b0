/*
 * Pairs the result window, which is its table's own delegate, with the cell that shows one
 * fighter; the list comes after the view has loaded, through a separate call.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

// Which legion has won a city's battle, and what each fighter has done for it.
class XUIJTBattleResult : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIJTBattleResult, XLUIViewController, "jt_battle_end", dimmed)
    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override;
    // Once it is shown.
    void loadData(const XCAsObject* process);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLLabelTTF, LabelAtk)
    XL_NODE(XLLabelTTF, LabelDef)
    XL_NODE(XLNode, ContainerResult)
    XL_HANDLER(btnReplayClick)
    XL_HANDLER(btnQuitClick)

private:
    // Stops at the first name that the summary lacks.
    void showLegions(const XCAsObject* summary);

    // Null until the view has loaded; the pointer is weak, so it does not keep the table alive.
    WeakPtr<XLTableView> _tableView;
};

class XJTBResultCell : public XWq3CellItem {
    XL_LAYOUT(XJTBResultCell, XWq3CellItem, "jt_battleResultCell")
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelJTName)
    XL_NODE(XLLabelTTF, LableWin)
    XL_NODE(XLLabelTTF, LableContri)
    XL_NODE(XLLabelTTF, LableLV)

    void loadData(const XCAsObject* member);
};
