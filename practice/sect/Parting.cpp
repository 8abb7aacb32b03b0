// How a pair ends. While one of them wants to leave, their bond has his uid as "leaver", the end of the time for an answer as
// "leaveTime", and "isLeaveRefused".
#include "practice/kit/Pieces.h"
#include "practice/mail/Mail.h"
#include "practice/sect/Sect.h"

#include <algorithm>
#include <cmath>

namespace practice {
namespace {

// Not stored, but read from the bond each time by leaveOf.
enum class Leave { None, Asked, Refused };

// How this player's own request stands.
Leave leaveOf(const Player& player) {
    // A bond has room for one leaver, so at most one of the two has a request. The time is not
    // looked at: a request whose time has run out still counts as Asked.
    const Record bond = bondOf(player);
    if (bond.text("leaver") != player.uid()) return Leave::None;
    return bond.flag("isLeaveRefused") ? Leave::Refused : Leave::Asked;
}

// 0 may mean that the time is over or that nothing waits for an answer, so whoever needs the
// difference must ask leaveOf too.
Number secondsToWait(const Player& player) {
    return leaveOf(player) == Leave::Asked ? wholeSeconds(std::max<Number>(bondOf(player).number("leaveTime") - now(), 0)) : 0;
}

// Lights the old man, and the button behind which the news waits.
void alert(Player& player) { player["isOldManLight"] = player["isOutLight"] = false; }

// The old man goes away from both.
void part(Player& player) {
    // Fetched before endBond, while the bond still says who the partner is.
    Player& partner = partnerOf(player);
    endBond(player);
    // The setting is in days and may be a fraction: 0.5 keeps the old man away for half a day.
    // What is stored is the moment of his return, not the length.
    const Number back = now() + std::llround(definition("shiTuDefinition.disappearTime").asDouble() * day);
    player["leaveShiTuTime"] = partner["leaveShiTuTime"] = back;
    partner["isOldManLight"] = false;
}

// Both pay, whoever wanted to go. The deposit stops at 0, so 100 less 150 leaves 0, but fame may
// fall below zero. The pair is parted last, because the loop and the mail still need partnerOf.
void leave(Player& player, Number fame) {
    for (Player* each : {&player, &partnerOf(player)}) {
        (*each)["securityMoney"] = std::max<Number>(each->number("securityMoney") - sectNumber("outGold"), 0);
        each->add("chuShiPro", -fame);
    }
    postSystemMail(partnerOf(player), "师门解散", "您与" + player.text("name") + "的师徒关系已经解除。");
    part(player);
}

void askToLeave(Player& player) {
    // Only an open request of the partner stands in the way. One that was refused is overwritten
    // by the new one.
    require(leaveOf(partnerOf(player)) != Leave::Asked, "对方已经提出退出师门，请先回应");
    // Asking again changes nothing, so the time for an answer does not start anew.
    if (leaveOf(player) == Leave::Asked) return;
    const Record bond = bondOf(player);
    bond["leaver"] = player.uid();
    bond["leaveTime"] = now() + sectNumber("brokeMentorTime") * hour;
    // Clears what an earlier refusal left behind; otherwise the new request would count as refused
    // from the start and could be forced through.
    bond["isLeaveRefused"] = false;
    alert(partnerOf(player));
}

}  // namespace

ON_ACTION(ShiTuInfoAction, sectKeys, "mineUid:text isOutLight:bool") {
    if (call.flag("isOutLight")) player["isOutLight"] = true;
    call.answer["是否显示回应界面"] = leaveOf(partnerOf(player)) == Leave::Asked;
    call.answer["是否可以强制解除师徒关系"] = leaveOf(player) == Leave::Refused;
    call.answer["是否正在等待对方回应"] = leaveOf(player) == Leave::Asked;
    call.answer["剩余等待时间"] = secondsToWait(player);
}

ON_ACTION(ShiTuRelieveAction, sectKeys, "isForceRelieve:bool isThink:bool isRefuce:bool isRelieve:bool isSendRelieve:bool") {
    // The flags are tried in the order below and the first one set decides, so a request does one
    // thing at most.
    const bool isAsked = leaveOf(partnerOf(player)) == Leave::Asked;
    if (call.flag("isSendRelieve")) {
        askToLeave(player);
        call.answer["剩余等待时间"] = secondsToWait(player);
    } else if (call.flag("isRelieve")) {
        require(leaveOf(player) != Leave::Refused, "对方不同意退出师门");
        // Two ways lead here: agreeing to the partner's request, or going through with his own
        // after it stayed unanswered until the time ran out. Asked is tested along with the 0
        // seconds, which he would also have without a request.
        require(isAsked || (leaveOf(player) == Leave::Asked && secondsToWait(player) == 0), "还不能退出师门，请等待对方回应");
        leave(player, sectNumber("peaceOutForChuShiPro"));
    } else if (call.flag("isRefuce")) {
        require(isAsked, "对方没有提出退出师门");
        // The leaver stays in the bond, so the partner's request turns from Asked to Refused, and
        // that opens the forced way to him.
        bondOf(player)["isLeaveRefused"] = true;
        alert(partnerOf(player));
    } else if (call.flag("isForceRelieve")) {
        require(leaveOf(player) == Leave::Refused, "对方拒绝之后才能强制退出");
        leave(player, sectNumber("forceOutForChuShiPro"));
    } else if (call.flag("isThink") && leaveOf(player) != Leave::None) {
        // Takes back his own request, even a refused one. One from the partner is left alone, as
        // the condition looks at the player's own.
        bondOf(player)["leaver"] = "";
    }
}

ON_ACTION(ShiTuLearnEnoughAction, sectKeys, "isLearnEnough:bool isGetReword:bool num:int") {
    Player& teacher = teacherOf(player);
    require(player.flag("isApprentice"), "只有徒弟可以出师");
    require(call.flag("isLearnEnough") && canGraduate(player), "还没有达到出师条件");
    const Json::Value grades = definition("shiTuDefinition.evaluateAttrNum");
    // The number comes from the client and picks an entry of the list below, so it must lie within
    // it.
    require(call.number("num") >= 0 && call.number("num") < grades.size(), "没有这个评价");

    const std::string grade = grades[static_cast<int>(call.number("num"))].asString();
    // A grade is one text with its fields parted by '@'; the fame and the gold for the master are
    // two of them.
    const Number fame = numberAt(grade, '@', 1), gold = numberAt(grade, '@', 2);
    teacher.give("chuShiPro", fame);
    teacher.give("gold", gold);
    postSystemMail(teacher, "徒弟出师",
                   player.text("name") + "已经出师。根据徒弟的评价，您获得" + std::to_string(gold) + "元宝和" +
                       std::to_string(fame) + "点名望。");

    // The apprentice's own reward is the same whatever grade he gives.
    player.give("gold", sectNumber("rewardGold"));
    player.give("chuShiPro", sectNumber("learnEnoughForChuShiPro"));
    call.answer["可以领取元宝数"] = sectNumber("rewardGold");
    call.answer["增加的名望数"] = sectNumber("learnEnoughForChuShiPro");
    // Unlike leave, this takes neither deposit nor fame, but the old man still goes away from
    // both.
    part(player);
}

}  // namespace practice
