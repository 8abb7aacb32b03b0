#include "game/ui/legion/list/XNodeJTRankList.h"

#include "game/request/XActionDefault.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/list/XNodeJTList.h"

XL_REGISTER(XNodeJTRankList)

bool XNodeJTRankList::init(const XCAsObject* rankings) {
    if (!XLXUINode::init()) return false;
    addStrip(getContainer1(), rowsOf(rankings, "军团活跃度"));
    addStrip(getContainer2(), rowsOf(rankings, "军团充值"));
    addStrip(getContainer3(), rowsOf(rankings, "军团建设"));
    addStrip(getContainer4(), rowsOf(rankings, "军团争霸"));
    return true;
}

void XNodeJTRankList::addStrip(Node* container, const Array* legions) {
    XLTableHorizontalView* strip = XLTableHorizontalView::createIn(container, this, "暂无军团");
    _strips.push_back(strip);
    strip->setPadding(XJTCellItem::padding);
    strip->setItems(legions, true);
}

void XNodeJTRankList::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    cell->setContent(XJTCellItem::create(cell->getItem()));
}

void XNodeJTRankList::tableViewCellClicked(XLTableHorizontalView* strip, XLTableHorizontalViewCell* cell) {
    const auto answered = [this, strip, legion = RefPtr(cell->getItem())](XActionDefault* action) {
        if (action->isSuccessed() && getJtList()) {
            _shownIn = strip;
            _shown = legion;
            getJtList()->showDetails(action, CardEntry::FromRight);
        }
        markShown();
    };
    XNodeJTList::createViewAction(cell->getItem())->sendForOutcome(this, answered);
}

// Each strip selects for itself, at first its first badge.
void XNodeJTRankList::markShown() {
    for (XLTableHorizontalView* strip : _strips) {
        if (strip != _shownIn) strip->clearSelection();
        else if (strip->getSelectedItem() != _shown.get()) strip->selectedItem(_shown.get(), false, false);
    }
}
