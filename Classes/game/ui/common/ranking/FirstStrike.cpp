/*
 * Shows a first strike as two figures that add up to the total.
 */
#include "game/ui/common/ranking/FirstStrike.h"

#include "xlib/text/XLLocal.h"

void showFirstStrike(XLNode* card, float total, int vipBonus) {
    static constexpr int valueTag = 30, bonusTag = 31;
    // 12.5 with a bonus of 3 gives 9.50 and "+3↑"; a negative bonus counts as 0.
    card->tsetNumber(valueTag, "%.2f", total - static_cast<float>(std::max(vipBonus, 0)));
    if (vipBonus > 0) card->tsetString(bonusTag, XLLocal::text_f("+%d↑", vipBonus));
}
