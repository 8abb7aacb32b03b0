// What the series of prizes share. Their definitions are texts with | between the entries and @ between an entry's values.
#pragma once

#include "practice/kit/Kit.h"

namespace practice {

// The pieces of a text of the prize definition.
std::vector<std::string> prizeList(const std::string& key, char separator);

// Pays an entry, each of its amounts in the currency at the same position. The first `growing` are multiplied by his level.
void payPrize(Player& player, const std::string& key, Number index, const std::vector<const char*>& currencies, size_t growing);

// Two lists of flags in the profile: which prizes wait, and which have been taken.
struct PrizeFlags {
    const char *waiting, *taken;

    void reset(Player& player, Number count) const;
    // Unless it has been taken.
    void offer(Player& player, Number index) const;
    // Refuses one that does not wait.
    void take(Player& player, Number index) const;
};

}  // namespace practice
