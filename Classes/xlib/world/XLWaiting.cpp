/*
 * Counts a request in and out on one and the same notify node, even if another scene has become
 * current in between.
 */
#include "xlib/world/XLWaiting.h"

#include "xlib/world/XLNotifyNode.h"
#include "xlib/world/XLRefrence.h"
#include "xlib/world/XLWorld.h"

void XLWaiting::begin(const std::string& text) {
    end();
    XLWorld* world = XLRefrence::sharedRefrence()->getWorld();
    _notify = world ? as<XLNotifyNode>(world->getCurNotify()) : nullptr;
    if (!_notify) return;
    ++_notify->_waitings;
    world->postWaiting(text);
}

void XLWaiting::end() {
    // Taken out of the member, so that a repeated end() does not count down twice.
    const WeakPtr<XLNotifyNode> notify = std::move(_notify);
    if (!notify) return;
    --notify->_waitings;
    notify->hideWaiting();
}
