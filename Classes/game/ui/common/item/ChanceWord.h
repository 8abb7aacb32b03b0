#pragma once

#include "xlib/text/XLLocal.h"

#include <concepts>

// How likely a drop is, in the player's words. The limits are compared in the precision of the argument: a float of 0.3 is still
// "低概率", and the same float widened to double lies just above.
template <std::floating_point Odds>
std::string chanceWord(Odds odds) {
    static constexpr std::pair<double, const char*> words[] = {
        {0.01, "极低概率"}, {0.05, "很低概率"}, {0.3, "低概率"}, {0.5, "大概率"}};
    for (const auto& [limit, word] : words) {
        if (odds <= static_cast<Odds>(limit)) return XLLocal::localized(word);
    }
    return XLLocal::localized("很大概率");
}
