// Mails to a player, for every feature that has something to tell or to give. Each record is open for more. A full mailbox loses
// its oldest mail, but never one with something to collect.
#pragma once
#include "practice/shop/Goods.h"

namespace practice {

// A plain text from the game.
Record postSystemMail(Player& receiver, const std::string& title, const std::string& text);
// The same with a fight to look at. Its "countryID" is that of the other lord, who is its "targetUid", or 100, 201 and 202 for
// the battles of legions; "reportId" is what replays it.
Record postBattleReport(Player& receiver, const std::string& title, const std::string& text);
// The report of a lord's attack on him, which he may answer once. The uid is that of keepFight.
Record postAttackReport(Player& receiver, const Player& attacker, bool hasAttackerWon, const std::string& fightUid);
// The text is rich, and the goods are listed below it.
Record postRewardMail(Player& receiver, const std::string& title, const std::string& text, const std::vector<Goods>& attachment);
// From another player.
Record postLetter(Player& receiver, const Player& sender, const std::string& text);

}  // namespace practice
