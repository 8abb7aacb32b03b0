// An apprentice who has lost a mine may call his master, who fights its taker. Who owns a mine is not known here: the mines tell
// of a loss, and give the mine back.
//
//     AFTER_ACTION(ShiTuMineAttackAction) {
//         if (Player* apprentice = findRescued(player, call.text("mineUid"))) …
//     }
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Nothing happens for one who is no apprentice. The number is that of the mine on its map.
void noteLostMine(const Player& owner, const std::string& mineUid, Number number, const Player& taker);
// When he has it back by himself, or the taker has it no more. His call for it lapses.
void forgetLostMine(const Player& owner, const std::string& mineUid);
// The apprentice, if his master's latest fight for this mine was won; otherwise null.
Player* findRescued(const Player& teacher, const std::string& mineUid);

}  // namespace practice
