#pragma once

#include "xlib/panel/XLUIViewController.h"

// Tells what a search for heroes, or an observation of the people, has brought.
class XUIHeroEventController : public XLUIViewController {
    XL_PANEL(XUIHeroEventController, XLUIViewController, "hero_event")
    using XLUIViewController::init;
    bool init() override;

    // Opens a panel for the "eventID" of an answer.
    static void showEvent(const std::string& id);
    // Once the panel is shown.
    virtual void setEventID(const std::string& id);

    XL_HANDLER(buttonOKClicked)
};
