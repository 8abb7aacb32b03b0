/*
 * Fills the slots of the list with badges: refreshNode() clears them and sends the heir's request,
 * and getUserFinesh() places a badge for each owner in the answer, up to the number of slots.
 */
#include "game/ui/common/plots/XUIStealingList.h"

#include "game/request/XActionDefault.h"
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
    action->send(this, &XUIStealingList::getUserFinesh);
}

void XUIStealingList::getUserFinesh(XActionDefault* answer) {
    // Emptied again, since two quick refreshes bring two answers, whose cards would otherwise lie
    // on each other.
    emptySlots();
    int tag = 0;
    for (XCAsObject* owner : objectsOf<XCAsObject>(answer->getData()->getPropertyArray("userlist2"))) {
        if (++tag > slotCount) break;
        XNodeOwnerBadge* badge = createBadge(owner);
        // The tag has already moved on, so an owner without a badge leaves his slot empty.
        if (!badge) continue;
        badge->setListPanel(this);
        getXuiNode()->getChildByTag(tag)->addChild(badge);
    }
}

void XUIStealingList::refreshClicked(Ref*) { refreshNode(); }

void XUIStealingList::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
