/*
 * Runs the cell of one builders' queue. The place decides which queue it is, all three buttons
 * share one handler, and the timer of the base class calls refreshUI, which swaps two groups of
 * nodes when the queue becomes owned. A press is left to BuildingQueue, and a yes to its question
 * buys the next queue.
 */
#include "game/ui/queue/XQueueBuildingUnit.h"

#include "game/model/user/XUserProfileManager.h"
#include "xlib/text/XLLocal.h"

bool XQueueBuildingUnit::ready(int place, XLLabelTTF* title, XLLabelTTF* label, XLMenuItem* button, XLMenuItem* firstOpener,
                               XLMenuItem* secondOpener) {
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!fillType(place) || !title || !label || !button || !firstOpener || !secondOpener) return false;
    for (XLMenuItem* each : {button, firstOpener, secondOpener}) each->setTarget(this, &XQueueBuildingUnit::buttonClicked);
    // The server tells how many there are of each kind, so the layout cannot.
    const bool isVip = _queue.kind == CoolDown::VipQueue;
    // VIP queues are numbered within their kind, the others by place: the first paid queue at
    // place 2 is number 3.
    title->setString(isVip ? XLLocal::localized_f("VIP队列%d", _queue.index + 1) : XLLocal::localized_f("队列%d", place + 1));
    secondOpener->setString(XLLocal::localized(isVip ? "VIP" : "开启"));
    secondOpener->setEnabled(!isVip);
    _whileOwned = {title, button};
    _whileMissing = {firstOpener, secondOpener};
    // This refreshes the cell at once, so the queue and both groups of nodes must be set by now.
    watch(_queue.kind, _queue.index, label);
    return true;
}

bool XQueueBuildingUnit::fillType(int place) {
    if (!BuildingQueue::checkFreeQueues(_profile)) return false;
    _queue = BuildingQueue::atPlace(place, *_profile);
    return true;
}

void XQueueBuildingUnit::refreshUI(float) {
    const bool isOwned = _queue.isOwned(*_profile);
    for (Node* each : _whileOwned) each->setVisible(isOwned);
    for (Node* each : _whileMissing) each->setVisible(!isOwned);
    // The lock is passed in because isLocked of the base class reads a single flag, while each of
    // these queues has its own entry.
    if (isOwned) return showTimeOrIdle(_queue.isLocked(*_profile));
    getLabelCD()->setVisible(false);
    getLabelNumber()->setVisible(false);
}

void XQueueBuildingUnit::buttonClicked(Ref*) { _queue.press(*_profile, this, &XQueueBuildingUnit::confirmFinished); }

void XQueueBuildingUnit::confirmFinished(bool yes, int) {
    if (yes) BuildingQueue::buyNext(*_profile);
}
