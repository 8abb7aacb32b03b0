/*
 * Opens a panel, fills its layout with the outcome of an id, and hides it again by its button.
 */
#include "game/ui/common/event/XUIHeroEventController.h"

#include "game/ui/common/event/EventOutcome.h"

XL_REGISTER(XUIHeroEventController)

bool XUIHeroEventController::init() {
    if (!XLUIViewController::init()) return false;
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

void XUIHeroEventController::showEvent(const std::string& id) {
    XUIHeroEventController* panel = create();
    // The order counts: setEventID writes into the layout, and showIn silently does nothing when
    // it is given null.
    panel->showByDefaultAnim();
    panel->setEventID(id);
}

void XUIHeroEventController::setEventID(const std::string& id) { EventOutcome::of(id).showIn(getXuiNode()); }

void XUIHeroEventController::buttonOKClicked(Ref*) { hideByDefaultAnim(); }
