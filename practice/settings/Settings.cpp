#include "practice/settings/Settings.h"

#include "practice/gem/Gems.h"
#include "practice/recharge/Recharge.h"
#include "practice/sect/Sect.h"
#include "practice/shop/Goods.h"

namespace practice {

// His captives and his apprentice bear it in their profiles.
static void passOnName(const Player& lord) {
    for (Player* other : allPlayers()) {
        if (other->text("lordUid") == lord.uid()) (*other)["lordName"] = lord.text("name");
    }
    if (isPaired(lord)) apprenticeOf(lord)["teacherName"] = teacherOf(lord).text("name");
}

void nameLord(Player& player, const std::string& name) {
    const Number length = countCharacters(name), least = definedNumber("userProfileDefinition.roleNameMin"),
                 most = definedNumber("userProfileDefinition.roleNameMax");
    require(length >= least && length <= most, "角色名应为" + std::to_string(least) + "到" + std::to_string(most) + "个字");
    require(!findPlayer("name", name), "角色名已被使用");
    player["name"] = name;
    passOnName(player);
}

// Free once. From then on the client offers it no more, because the next time is no later than the last.
ON_ACTION(UpdateUserNameAction, "updateName:text oldName:text") {
    require(player.number("lastUpdateNameTime") == 0, "您已经更换过名称，请使用改名卡");
    nameLord(player, call.text("updateName"));
    player["lastUpdateNameTime"] = player["nextUpdateNameTime"] = now();
}

ON_ACTION(ChangeNameAction, "updateName:text") {
    takeCard(player, "ShopGood-1");
    nameLord(player, call.text("updateName"));
}

ON_ACTION(HideGainNameAction, "showOrHide:bool") { player["hideName"] = !player.flag("hideName"); }

ON_ACTION(CertificateAction, "name:text id:text type:int") {
    static constexpr const char *wrongData = "1", *alreadyCertified = "2";
    const char* failure = player.flag("isCertificate")                           ? alreadyCertified
                          : call.text("name").empty() || call.text("id").empty() ? wrongData
                                                                                 : "";
    call.answer = object({{"是否认证成功", !*failure}, {"失败消息", failure}});
    if (*failure) return;
    player["isCertificate"] = true;
    giveGem(player, gemId(2, 3));  // which the client draws
}

// The options are his own level, those below it, and the next one, if there is any, which he cannot choose.
ON_ACTION(VipChangeShowAction, "vipNum:int isChange:bool") {
    const Number own = player.number("vipLevel");
    if (call.flag("isChange")) {
        require(call.number("vipNum") >= 0 && call.number("vipNum") < own, "VIP等级不足");
        player["vipShowLevel"] = own - call.number("vipNum");
    }
    const auto offer = [&](Number level) {
        call.answer["vip选项"].append(object({{"vip等级", "显示VIP" + std::to_string(level)}, {"是否可以选择", level <= own}}));
    };
    for (Number level = own; level > 0; --level) offer(level);
    if (own + 1 < std::ssize(vipThresholds)) offer(own + 1);
    call.answer["选择第几个"] = own - player.number("vipShowLevel");
}

}  // namespace practice
