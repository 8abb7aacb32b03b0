// What the mall has on its shelves.
#pragma once
#include "practice/shop/Goods.h"

namespace practice {

struct Offer {
    std::vector<Goods> goods;
    std::string currency;
    Number payment = 0;
    std::string bundle{};        // its name; a bundle is sold once a day
    Goods gift{"", 0};           // lessened by a discount, as the price is
    double discount = 0;         // in tenths
    Number raise = 0;            // per cent more of resources, by an activity
    bool isForTomorrow = false;  // the discount or the raise, and the sale itself
    bool isNew = false;          // it has a red dot
    std::string ways{};          // it is not for sale, and can be had thus
};

struct MallShelf {
    std::string key;  // under which the answer has its goods
    std::vector<Offer> offers;
};

inline constexpr Number mallTabs = 7;

// The sub-categories of a tab. Gems have as many as the definition names for them, seven or eight.
std::vector<MallShelf> shelvesOf(Number mainType);

}  // namespace practice
