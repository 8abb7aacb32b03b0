#pragma once

#include "game/scene/farm/XControllerFarmPlot.h"

class XActionDefault;

// A plot of another player's farm. Each visitor may take some of a ripe crop once, until a third of it is gone.
class XControllerPlantSelector_Stolen : public XControllerFarmPlot {
    XL_CLASS(XControllerPlantSelector_Stolen, XControllerFarmPlot)
    void notifyClicked() override;

protected:
    bool offersHand() const override { return !getObjection(); }
    void handClicked(Ref*) override { stolen(); }

private:
    // Why the ripe crop of a known seed can't be robbed; null when it can.
    const char* getObjection() const;
    void stolen();
    void stolenServiceFinished(XActionDefault* answer);
};
