// What a group of a group purchase has earned so far, and what more members would bring.
#pragma once

#include <string>

class XCAsObject;
class XLLabelTTF;

struct GroupTier {
    bool hasNextTier = false;
    int nextTierMinCount = 0, nextTierMaxCount = 0, nextTierExploits = 0, nextTierTokens = 0;
    int tierMinCount = 0, tierMaxCount = 0, tierExploits = 0, tierTokens = 0;
    int qualifiedCount = 0;  // members who have recharged enough

    // The group may be null.
    static GroupTier read(const XCAsObject* group);

    // The lists of groups shorten only multiples of 10000 exploits to 万; all other windows drop the remainder.
    enum class Amounts { Shortened, Exact };
    struct Labels {
        XLLabelTTF *reward, *members, *nextTier, *nextReward;
    };
    // Fills and shows the four lines. At the highest tier the last one is hidden.
    void showIn(const Labels& labels, Amounts amounts = Amounts::Shortened) const;
};
