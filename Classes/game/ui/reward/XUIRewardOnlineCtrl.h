/*
 * Declares the new server's reward panel, which supplies TimedRewardPanel with its stage, cells
 * and request, and the cell that it places for each resource or piece of equipment.
 */
#pragma once

#include "game/model/view/XPEquip.h"
#include "game/ui/reward/TimedRewardPanel.h"

// The rewards for playing on a new server: one series, once.
class XUIRewardOnlineCtrl : public TimedRewardPanel {
    XL_CLASS(XUIRewardOnlineCtrl, TimedRewardPanel)
    using TimedRewardPanel::init;
    bool init() override;

private:
    Stage getStage() const override;
    void addCells(const std::string& amounts) override;
    XActionDefault* createTakeAction(int level) const override;
};

class XNodeRewardOnlineCell : public TimedRewardCell {
    XL_CLASS(XNodeRewardOnlineCell, TimedRewardCell)
    enum Kind : int { Coin = 1, Exploits, Gold, Equipment };
    using TimedRewardCell::init;
    bool init(Kind resource, int amount);
    bool init(XPEquip* equip);
    XL_HANDLER(btnCheckClick)

private:
    // Holds a reference for the tip that a click opens; null when the cell shows a resource.
    RefPtr<XPEquip> _equip;
};
