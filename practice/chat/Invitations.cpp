// What the card of a player in the chat asks about masters and apprentices.
#include "practice/kit/Kit.h"

namespace practice {

static bool canBeInvited(const Player& player, const Player& other) {
    return other.uid() != player.uid() && other.number("level") >= 20;
}

ON_ACTION(ShiTuGetUserLevelAction, "shiTuId:text uid:text") {
    call.answer["师徒按钮状态"] = canBeInvited(player, playerOf(call.text("uid"))) ? 1 : 0;
}

ON_ACTION(ShiTuInvitedNameAction, "shiTuId:text invitedId:text invitedType:int") {
    require(canBeInvited(player, playerOf(call.text("invitedId"))), "对方还不能结为师徒");
    call.answer["是否在队伍中了"] = false;
}

}  // namespace practice
