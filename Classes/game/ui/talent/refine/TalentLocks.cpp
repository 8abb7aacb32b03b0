/*
 * Keeps one bit for each lock and writes them out as text for the request.
 */
#include "game/ui/talent/refine/TalentLocks.h"

bool TalentLocks::toggle(int position, int attributes) {
    if (position >= 0 && position < most) {
        // With three attributes and two locked, 3 - 2 is 1, so another lock is refused.
        if (!_locked[position] && attributes - count() == 1) return false;
        _locked.flip(position);
    }
    return _wasToggled = true;
}

std::string TalentLocks::text() const {
    std::string text;
    for (int position = 0; position < most; ++position) text += _locked[position] ? "true_" : "false_";
    if (!_wasToggled) text.pop_back();
    return text;
}
