/*
 * Opens the mall's activities: the answer gets a list of them and an empty object for each, which
 * the handlers that run after this action fill through activityInfo(). A hidden flag, raised on a
 * new day and dropped by the next visit, decides whether the activities marked as new get a red
 * dot.
 */
#include "practice/shop/Activities.h"

namespace practice {
namespace {

constexpr struct Activity {
    const char *name, *caption;
    bool isNew = false;
} activities[] = {{"shopCoinBuy", "银币兑换"},       {"luckeyDraw", "幸运抽奖", true},
                  {"inlayDraw", "宝石抽奖"},         {"luckyShop", "幸运商店"},
                  {"restrictions", "全服限购"},      {"uncommon", "稀有物品"},
                  {"shopPearlExchange", "珍珠兑换"}, {"cropBuyToken", "粮草换军令"},
                  {"hotSpring", "泡温泉", true},     {"shakeTree", "摇钱树"}};

}  // namespace

Json::Value& activityInfo(Call& call, const std::string& activity) { return call.answer["商城活动信息"][activity]; }

ON_ACTION(ShopActivityAction, "type:int changeLuckyShop:bool") {
    std::string dotted;
    for (const Activity& each : activities) {
        call.answer["商城活动类型"]["今天的活动名字"].append(
            object({{"name", each.name}, {"Cname", each.caption}, {"isRed", false}}));
        activityInfo(call, each.name) = object();
        // The first visit of a day gives "luckeyDraw@hotSpring@", later ones an empty text.
        if (each.isNew && player.hidden().flag("hasUnseenShopActivities")) dotted += std::string(each.name) + "@";
    }
    call.answer["redPoint"] = dotted;
    call.answer["活动是否显示红点"] = false;
    player.hidden()["hasUnseenShopActivities"] = false;
}

ON_NEW_DAY { player.hidden()["hasUnseenShopActivities"] = true; }

}  // namespace practice
