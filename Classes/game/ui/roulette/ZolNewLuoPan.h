#pragma once

#include "game/ui/roulette/RoulettePage.h"

// The roulette whose draws have one price, once the free ones are used up.
class ZolNewLuoPan : public RoulettePage {
    XL_CLASS(ZolNewLuoPan, RoulettePage)
    void updateCD(float) override;

private:
    Keys getKeys() const override { return {"dec1", "chanceRouletteNum", "longAlltimeR", "rouletteSweepstakes"}; }
    void readState(const XCAsObject& state) override;
    bool askForGold() override;
    void profileChanged() override;

    int _price = 0;
    int _freeThreshold = 0;  // a draw is free while he has made no more than so many
};
