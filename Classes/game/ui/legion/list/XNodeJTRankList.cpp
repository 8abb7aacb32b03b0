/*
 * Builds four ranking strips from one answer and sends taps on their badges to the list page's
 * details card. One delegate serves all four, since a cell carries its own legion.
 */
#include "game/ui/legion/list/XNodeJTRankList.h"

#include "game/request/XActionDefault.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/list/XNodeJTList.h"

XL_REGISTER(XNodeJTRankList)

bool XNodeJTRankList::init(const XCAsObject* rankings) {
    if (!XLXUINode::init()) return false;
    // Each ranking has its own key in the answer, and a container for its strip.
    addStrip(getContainer1(), rowsOf(rankings, "军团活跃度"));
    addStrip(getContainer2(), rowsOf(rankings, "军团充值"));
    addStrip(getContainer3(), rowsOf(rankings, "军团建设"));
    addStrip(getContainer4(), rowsOf(rankings, "军团争霸"));
    return true;
}

void XNodeJTRankList::addStrip(Node* container, const Array* legions) {
    XLTableHorizontalView* strip = XLTableHorizontalView::createIn(container, this, "暂无军团");
    strip->reselectOnClick = true;  // each strip marks a badge, and the details are those of only one of them
    strip->setPadding(XJTCellItem::padding);
    strip->setItems(legions, true);
}

void XNodeJTRankList::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    cell->setContent(XJTCellItem::create(cell->getItem()));
}

void XNodeJTRankList::tableViewCellClicked(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    XNodeJTList::createViewAction(cell->getItem())->send(this, [this](XActionDefault* answered) {
        // The page is set after init and may be gone when the answer comes; then the details are
        // dropped.
        if (getJtList()) getJtList()->showDetails(answered, CardEntry::FromRight);
    });
}
