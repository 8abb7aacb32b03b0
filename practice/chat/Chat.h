// The lines of the chat, "PChat", for every feature that has something to say. Each reader has his own copy of a line, and
// loses the oldest of a channel when it is full.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

enum class Channel { World, Country, Legion, Private, System, LegionBattle, PersonalMine, Farm, ShiTu };

// What a player says, as he has typed it. The record is open for more: line["shiTuId"] = ….
Record postChat(Player& reader, Channel channel, const Data& speaker, const std::string& text);
// What the game says. It is mark-up, in which names have to be escaped.
Record postNotice(Player& reader, const std::string& markup, Channel channel = Channel::System);
// Refuses a text that is empty or too long.
void requireChatLength(const std::string& text);

// --- Pieces of a notice. The text behind a link goes on in yellow.
std::string escapeMarkup(const std::string& text);
std::string equipLink(const std::string& specId);
std::string heroLink(const std::string& specId);
// The uid is that of keepFight.
std::string battleLink(const std::string& fightUid, const std::string& caption);

}  // namespace practice
