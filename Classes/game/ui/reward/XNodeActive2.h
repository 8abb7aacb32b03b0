#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The list of the activities, and beside it the chosen one with its reward and the way to its feature.
class XNodeActive2 : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeActive2, XLXUINode, "reward_active_node2")
    XL_NODE(XLNode, TabelViewContainer)
    XL_NODE(XLNode, ContainerContent)
    XL_NODE(XLLabelTTF, LabelAciName)
    XL_NODE(XLMenuItem, BtnTake)
    XL_NODE(XLMenuItem, BtnGo)
    XL_HANDLER(btnTakeClick)
    XL_HANDLER(btnGoClick)
    XL_VALUE(std::string, GoStr)
    bool init() override;

    // Those in the answer to "SyncActivityAction"; null when it has none.
    static const Array* activitiesOf(const XCAsObject* answer);
    void loadData(const Array* activities);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handleTakeS();
    void handleTakeSFresh(XActionDefault* action);

    XLTableView* _table = nullptr;
};

// An activity in the list.
class XNodeActiveCellItem : public XWq3CellItem {
    XL_LAYOUT(XNodeActiveCellItem, XWq3CellItem, "reward_active_cell")
    XL_NODE(XLLabelTTF, LabelContent)
    using XWq3CellItem::init;
    bool init(Ref* activity) override;
};
