// Masters and apprentices: how a player stands, who his partner is, and what the two have in common.
//
//     server.act(uid, "PracticeSectPair", object({{"partnerUid", "rival-04"}, {"isTeacher", true}}));   // a test's pair
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// What every request of the feature sends, always empty.
inline constexpr const char* sectKeys = "shiTuId:text";
// A number of "shiTuDefinition".
inline Number sectNumber(const std::string& key) { return definedNumber("shiTuDefinition." + key); }

// What the client counts down. It must not reach 0 before the server does.
constexpr Number wholeSeconds(Number time) { return (time + second - 1) / second; }

// Departed is the old man, for some days after a pair has parted.
enum class Standing { Closed, Open, Paired, Departed };
Standing standingOf(const Data& player);
inline bool isPaired(const Data& player) { return standingOf(player) == Standing::Paired; }

// --- Each of these refuses for a player who has no partner.
Player& partnerOf(const Data& player);
Player& teacherOf(const Data& player);  // of his pair; it may be he himself
Player& apprenticeOf(const Data& player);
// What the two share. Each pairing begins a new one with "teacherId", "apprenticeId" and "startTime", and it is open for more.
// The fame that they have stored is "bothFame", "teacherFame" and "apprenticeFame".
Record bondOf(const Data& player);
// Both have the same "intimacy" in their profiles.
void addIntimacy(const Data& player, Number amount);

// Whether the apprentice of his pair has the level, and the two the intimacy.
bool canGraduate(const Data& player);

// With a full deposit and the first fame. Nothing is paid.
void openSect(Player& player);
// Asks nothing and opens their sects if need be.
void pairUp(Player& teacher, Player& apprentice);
// Frees both. What it costs or brings is the caller's matter.
void endBond(const Data& player);

}  // namespace practice
