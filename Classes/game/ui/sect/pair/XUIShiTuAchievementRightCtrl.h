#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;

// The achievements of one category.
class XUIShiTuAchievementRightCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XUIShiTuAchievementRightCtrl, XLXUINode, "shitu_info_task_right")
    XL_NODE(XLNode, ItemContainer)

    using XLXUINode::init;
    virtual bool init(int category);
    // The request for all that is known of a category. Its answer is dropped when the page has gone.
    static XActionDefault* createListing(int category, Node* page);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XActionDefault* listing);

    XLTableView* _achievementTable = nullptr;
};
