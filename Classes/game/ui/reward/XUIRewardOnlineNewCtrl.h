#pragma once

#include "game/ui/reward/TimedRewardPanel.h"

// The rewards for the time spent in the game, which begin anew each day.
class XUIRewardOnlineNewCtrl : public TimedRewardPanel {
    XL_CLASS(XUIRewardOnlineNewCtrl, TimedRewardPanel)
    using TimedRewardPanel::init;
    bool init() override;

private:
    Stage getStage() const override;
    void addCells(const std::string& amounts) override;
    XActionDefault* createTakeAction(int level) const override;
};

class XNodeRewardOnlineNewCell : public TimedRewardCell {
    XL_CLASS(XNodeRewardOnlineNewCell, TimedRewardCell)
    using TimedRewardCell::init;
    // The kind is the amount's position in the prize text.
    bool init(int kind, int amount);
};
