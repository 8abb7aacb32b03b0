#pragma once

#include "game/model/farm/FarmRecords.h"
#include "game/scene/plots/XControllerPlot.h"

class XSceneFarm;

// A plot of a farm, whoever owns it: its land, its crop with the time that it still needs, and what it says to a tap.
class XControllerFarmPlot : public XControllerPlot {
    XL_CLASS(XControllerFarmPlot, XControllerPlot)
    // It is hidden until an answer counts it in.
    void ready() override;
    void open() override { getNode()->setVisible(true); }

    // What lies on its figure. An empty plot has its level in the place of the hand.
    enum Tag { Clock = 20, Crop = 21, Bubble = 33, Shovel = 40, Hand = 100, Lock = 1000 };

    // A speech bubble for three seconds.
    virtual void addQiPao(const std::string& text);

protected:
    XCPlant* getPlant() const { return getRecord<XCPlant>(); }
    // Null without a crop, and for an unknown one.
    XCISeed* getSeed() const;
    XSceneFarm* getFarm() const;

    void showRecord() override;
    // Takes crop, clock and hand off the land until the record is shown again.
    void showBare();

    virtual bool offersHand() const { return true; }
    virtual void handClicked(Ref* /*sender*/) {}
    virtual bool isBusy() const { return false; }

private:
    void showLand();
    void showLevel();
    void showCrop(const XCISeed& seed);
    void showHand();
    void countdownTicked(int seconds) override;
    void countdownEnded() override;

    // When the crop will be ripe whose half time has been told. Whatever the server thinks of it, it is not told every second.
    long long _halfGrown = 0;
};
