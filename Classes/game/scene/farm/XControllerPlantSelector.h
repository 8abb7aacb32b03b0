#pragma once

#include "game/scene/farm/XControllerFarmPlot.h"

class XActionDefault;

// A plot of the player's own farm. A tap sows, digs or harvests, by the farm's mode and what grows there.
class XControllerPlantSelector : public XControllerFarmPlot {
    XL_CLASS(XControllerPlantSelector, XControllerFarmPlot)
    void ready() override;
    void notifyClicked() override;

protected:
    void handClicked(Ref* sender) override;
    bool isBusy() const override { return _busy; }

private:
    void offerTopUp();
    void bindConfirm(bool yes);
    void showLandPanel();
    void dig();
    // Of sowing and digging, which keep only this plot busy and are not counted.
    void work(XActionDefault* action);
    void serviceFinished(XActionDefault* answer);
    void harvest();
    void harvestServiceFinished(XActionDefault* answer);

    bool _busy = false;
};
