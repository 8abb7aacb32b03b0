#pragma once

#include "game/model/farm/FarmRecords.h"
#include "xlib/panel/XLUIViewController.h"

// What can be done with an empty plot: it is sown, or its land is raised by a level.
class XUIPlantSelectCtrl : public XLUIViewController {
    XL_PANEL(XUIPlantSelectCtrl, XLUIViewController, "plant_select", dimmed)
    XL_HANDLER(buttonLevyClicked)
    XL_HANDLER(buttonLevelUpClicked)

    using XLUIViewController::init;
    virtual bool init(XCPlant* plot);
    XL_LIVE(XLController, Selector)  // the plot on the map

private:
    std::string levelUpPrice() const;  // empty at the highest level
    void bindConfirm(bool yes);
    void serviceFinished();
    void refreshNode();

    RefPtr<XCPlant> _plot;
    std::string _askedPrice;
};
