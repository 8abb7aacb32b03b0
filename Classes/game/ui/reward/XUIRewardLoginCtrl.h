/*
 * Declares the login reward window, which redraws its day count when the profile changes, and its
 * day cell, which tells PrizeCell what can be taken, what has been taken and which request takes
 * it.
 */
#pragma once

#include "game/ui/reward/PrizeCell.h"
#include "game/ui/window/XUIPanelContoller.h"

// The rewards for coming back day after day.
class XUIRewardLoginCtrl : public XUIPanelContoller {
    XL_PANEL(XUIRewardLoginCtrl, XUIPanelContoller, "reward_login", dimmed)
    void viewDidLoad() override;
    void timesObserverNotif();

protected:
    void profileChanged() override { timesObserverNotif(); }
};

// The reward of one day.
class XNodeRewardLoginCell : public PrizeCell {
    XL_LAYOUT(XNodeRewardLoginCell, PrizeCell, "reward_loginCell")
    using PrizeCell::init;
    // The day counts from 0. Fails when initWithAmounts does.
    bool init(const std::string& amounts, int day);

private:
    const Array* getTakeableFlags() const override { return getProfile()->getIsCanDrawLoginSignPrize(); }
    const Array* getTakenFlags() const override { return getProfile()->getIsHasDrawLoginSignPrize(); }
    XActionDefault* createTakeAction() const override;
};
