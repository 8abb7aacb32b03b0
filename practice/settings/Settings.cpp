#include "practice/kit/Kit.h"
#include "practice/shop/Goods.h"

namespace practice {

static void rename(Player& player, const std::string& name) {
    const Number length = countCharacters(name);
    require(length >= definedNumber("userProfileDefinition.roleNameMin"), "角色名太短");
    require(length <= definedNumber("userProfileDefinition.roleNameMax"), "角色名太长");
    require(!findPlayer("name", name), "角色名已被使用");
    player["name"] = name;
}

ON_ACTION(UpdateUserNameAction, "updateName:text oldName:text") { rename(player, call.text("updateName")); }

ON_ACTION(ChangeNameAction, "updateName:text") {
    takeCard(player, "ShopGood-1");
    rename(player, call.text("updateName"));
}

ON_ACTION(HideGainNameAction, "showOrHide:bool") { player["hideName"] = !player.flag("hideName"); }

ON_ACTION(CertificateAction, "name:text id:text type:int") {
    const bool isComplete = !call.text("name").empty() && !call.text("id").empty();
    if (isComplete) player["isCertificate"] = true;
    call.answer = object({{"是否认证成功", isComplete}, {"失败消息", isComplete ? "" : "请填写姓名和证件号码"}});
}

// The options are his own level, those below it, and the next one, which he cannot choose.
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
    offer(own + 1);
    call.answer["选择第几个"] = own - player.number("vipShowLevel");
}

}  // namespace practice
