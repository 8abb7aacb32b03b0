// Equipment, for the features that give it or count with it. "IEquip" has a piece of every part and quality: the hundreds of
// "Equip-305" are its part's code plus one, the rest is its quality, from 1 (白) to 7 (橙).
#pragma once

#include "practice/kit/Kit.h"

namespace practice {

// A new piece of this specification, worn by nobody and with five empty holes. Throws the die once: one piece in four turns out
// as good as it can be.
Record giveEquipment(Player& player, const std::string& specId);
// One of the middling sort, without a throw.
Record givePlainEquipment(Player& player, const std::string& specId);
// One that is as good as it can be, as the shops show it.
Record giveBestEquipment(Player& player, const std::string& specId);

// Takes a piece away for good, to be sold or melted. Refuses one that is worn or holds gems.
void takeEquipment(Player& player, const Record& piece);

// The hero who wears it, or none.
Record wearerOf(const Player& player, const Record& piece);

// The figure that counts most for its part.
Number mainValueOf(const Data& piece);
// To be called when a piece's figures or gems have changed. Nothing happens for one that nobody wears.
void recomputeWearer(Player& player, const Record& piece);

// Raises or lowers the piece to this enhancement, with its figures and prices.
void setEnhancement(const Record& piece, Number level);
// The silver that the enhancement from this level to the next costs, and what undoing that one brings back.
Number enhancementPrice(const Record& piece, Number level);
Number enhancementRefund(const Record& piece, Number level);

}  // namespace practice
