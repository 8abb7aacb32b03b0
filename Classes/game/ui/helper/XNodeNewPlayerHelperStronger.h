#pragma once

#include "game/ui/helper/HelperGoCell.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"

// The helper's tab of topics. The chosen one fills two lists: what makes stronger, and where the means for it come from.
class XNodeNewPlayerHelperStronger : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeNewPlayerHelperStronger, XLXUINode, "newPlayerStronger")
    XL_NODE(XLNode, LeftContainer)
    XL_NODE(XLNode, RightTopContainer)
    XL_NODE(XLNode, RightBottomContainer)
    bool init() override;
    virtual void refreshTableView();

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    XLTableView *_topics = nullptr, *_ways = nullptr, *_means = nullptr;
};

// A topic.
class XWq3CellLeftXNodeNewPlayerHelperStronger : public XLXUIRow {
    XL_LAYOUT(XWq3CellLeftXNodeNewPlayerHelperStronger, XLXUIRow, "newPlayerStrongerCellLeft")
    XL_NODE(XLGraph, Img)
    using XLXUIRow::init;
    bool init(Ref* model);
};

// A way to grow stronger.
class XWq3CellRightTopXNodeNewPlayerHelperStronger : public HelperGoCell {
    XL_LAYOUT(XWq3CellRightTopXNodeNewPlayerHelperStronger, HelperGoCell, "newPlayerStrongerCellRightTop")
    XL_NODE(XLGraph, Img)
    using HelperGoCell::init;
    bool init(Ref* model);
};

// A source of the means.
class XWq3CellRightBottomXNodeNewPlayerHelperStronger : public HelperGoCell {
    XL_LAYOUT(XWq3CellRightBottomXNodeNewPlayerHelperStronger, HelperGoCell, "newPlayerStrongerCellRightBottom")
    using HelperGoCell::init;
    bool init(Ref* model);
};
