#pragma once

#include "game/ui/roulette/RoulettePage.h"

// The roulette that opens now and then. Beyond the free draws each one waits for a cool-down, which gold removes.
class ZolNewLuoPanShort : public RoulettePage {
    XL_CLASS(ZolNewLuoPanShort, RoulettePage)
    void updateCD(float) override;

private:
    bool isLong() const override { return false; }
    Keys getKeys() const override { return {"dec2", "shortChanceRouletteNum", "shortAlltimeR", "shortRouletteSweepstakes"}; }
    void readState(const XCAsObject& state) override;
    bool isOpenNow() const override { return _isOpenNow; }
    bool askForGold() override;
    void bindConfirm(bool yes) override;

    int countFree() const { return countFreeDraws(_freeThreshold, getProfile()->getShortRouletteTimes()); }
    void tickCoolDown();
    void tickOpening();
    void showNoCoolDown();

    int _minutePrice = 0, _freeThreshold = 0;
    XTickedCountdown _coolDown, _opening;
    bool _isOpenNow = false;
    bool _isBoughtOff = false;  // only hides the cool-down: after a refusal it still costs, and he is asked again
};
