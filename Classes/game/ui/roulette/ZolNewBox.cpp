/*
 * Shows the box counts once it is set up, and answers a click on a colour with an offer to buy.
 */
#include "game/ui/roulette/ZolNewBox.h"

#include "game/ui/roulette/BuyNewBox.h"

XL_REGISTER(ZolNewBox)

bool ZolNewBox::init() {
    if (!BoxCountsPage::init()) return false;
    refreshUI();
    return true;
}

void ZolNewBox::colorClicked(int color) { BuyNewBox::offer(color, nullptr); }
