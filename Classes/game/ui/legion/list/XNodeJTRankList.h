#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableHorizontalView.h"

class XCAsObject;

// The four rankings of legions, each a strip of badges in the server's order with a mark of its own.
class XNodeJTRankList : public XLXUINode, public XLTableHorizontalViewDelegate {
    XL_LAYOUT(XNodeJTRankList, XLXUINode, "jt_list_panelL_rank")
    using XLXUINode::init;
    virtual bool init(const XCAsObject* rankings);

    XL_NODE(XLNode, Container1)
    XL_NODE(XLNode, Container2)
    XL_NODE(XLNode, Container3)
    XL_NODE(XLNode, Container4)
    XL_LIVE(XNodeJTList, JtList)  // which shows the details

    void tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) override;
    void tableViewCellClicked(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) override;

private:
    void addStrip(Node* container, const Array* legions);
};
