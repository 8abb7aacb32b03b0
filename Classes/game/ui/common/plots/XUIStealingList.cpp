#include "game/ui/common/plots/XUIStealingList.h"

#include "game/request/XActionDefault.h"
#include "xlib/list/XLEmptyNotice.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIStealingList)

static constexpr int slotCount = 4;  // tagged from 1

void XUIStealingList::emptySlots() {
    for (int tag = 1; tag <= slotCount; ++tag) getXuiNode()->getChildByTag(tag)->removeAllChildren();
}

void XUIStealingList::refreshNode() {
    emptySlots();
    XActionDefault* action = createRequest();
    if (!action) return;
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [this](XActionDefault* answer) {
        getRefreshButton()->setEnabled(true);
        if (answer->isSuccessed()) getUserFinesh(answer);
    });
}

void XUIStealingList::getUserFinesh(XActionDefault* answer) {
    emptySlots();
    const auto owners = objectsOf<XCAsObject>(answer->getData()->getPropertyArray("userlist2"));
    showEmptyNotice(getXuiNode(), "暂无目标", owners.empty());
    int tag = 0;
    for (XCAsObject* owner : owners) {
        if (++tag > slotCount) break;
        XNodeOwnerBadge* badge = createBadge(owner);
        if (!badge) continue;
        badge->setListPanel(this);
        getXuiNode()->getChildByTag(tag)->addChild(badge);
    }
}

void XUIStealingList::refreshClicked(Ref*) { refreshNode(); }

void XUIStealingList::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
