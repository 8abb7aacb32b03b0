/*
 * Keeps the bond between a teacher and an apprentice, partly in a shared record that names both by
 * uid and partly in the two profiles, which point to that record by "shiTuId". A look at the
 * partner goes from the profile through the record to the other player, so it works only while the
 * pair stands. Pairing and parting both end in enter(), which resets a profile for its new state.
 */
#include "practice/sect/Sect.h"

namespace practice {

// The profile's "isInShiTu".
static constexpr Number alone = 1, inPair = 2;

Standing standingOf(const Data& player) {
    if (!player.flag("isShiTuOpen")) return Standing::Closed;
    if (player.number("isInShiTu") == inPair) return Standing::Paired;
    return player.number("leaveShiTuTime") > now() ? Standing::Departed : Standing::Open;
}

Record bondOf(const Data& player) {
    require(isPaired(player), "您还没有加入师门");
    return shared(player.text("shiTuId"));
}

Player& teacherOf(const Data& player) { return playerOf(bondOf(player).text("teacherId")); }
Player& apprenticeOf(const Data& player) { return playerOf(bondOf(player).text("apprenticeId")); }
Player& partnerOf(const Data& player) { return player.flag("isTeacher") ? apprenticeOf(player) : teacherOf(player); }

void addIntimacy(const Data& player, Number amount) {
    for (Player* each : {&teacherOf(player), &apprenticeOf(player)}) each->add("intimacy", amount);
}

bool canGraduate(const Data& player) {
    return apprenticeOf(player).number("level") >= sectNumber("outNeedGrade") &&
           player.number("intimacy") >= sectNumber("outNeedIntimacy");
}

void openSect(Player& player) {
    player["isShiTuOpen"] = true;
    player["isInShiTu"] = alone;
    player["openShiTuTime"] = now();
    player["isRecieveInvited"] = true;
    player["securityMoney"] = sectNumber("needGold");
    player.add("chuShiPro", sectNumber("openeChuShiPro"));
}

// With an empty id he has no partner.
static void enter(Player& player, const std::string& bondId, bool isTeacher) {
    const bool hasPartner = !bondId.empty();
    player["shiTuId"] = bondId;
    player["isInShiTu"] = hasPartner ? inPair : alone;
    // It chooses the texts of the windows, and one may be open when his partner goes.
    if (hasPartner) player["isTeacher"] = isTeacher;
    player["isApprentice"] = hasPartner && !isTeacher;
    player["teacherName"] = "";
    player["intimacy"] = 0;
    // Zeroed on parting too, so a player whose bond has just ended is Open. Whoever wants him
    // Departed must set the time after endBond().
    player["leaveShiTuTime"] = 0;
    player["isOutLight"] = true;
    for (const char* flag : {"isOtherAlive", "isTip", "showHelp"}) player[flag] = false;
}

void pairUp(Player& teacher, Player& apprentice) {
    require(teacher.uid() != apprentice.uid(), "不能与自己结为师徒");
    const std::string id = newUid("sect");
    shared(id).edit() = object({{"teacherId", teacher.uid()}, {"apprenticeId", apprentice.uid()}, {"startTime", now()}});
    for (Player* each : {&teacher, &apprentice}) {
        // If the two were already each other's partners, the first pass frees both. The second
        // then finds nobody to free and leaves the teacher's new entry alone.
        if (isPaired(*each)) endBond(*each);
        if (standingOf(*each) == Standing::Closed) openSect(*each);
        enter(*each, id, each == &teacher);
    }
    // enter() empties this name, so it can be set only after the loop.
    apprentice["teacherName"] = teacher.text("name");
}

void endBond(const Data& player) {
    // Both players are looked up before the first enter() runs, because enter() clears the
    // "shiTuId" by which they are found.
    for (Player* each : {&teacherOf(player), &apprenticeOf(player)}) enter(*each, "", false);
}

ON_ACTION(PracticeSectPair, "partnerUid:text isTeacher:bool") {
    Player& partner = playerOf(call.text("partnerUid"));
    call.flag("isTeacher") ? pairUp(player, partner) : pairUp(partner, player);
}

}  // namespace practice
