/*
 * Tells how many pearls the player's spending has earned and how far away the next one is. A table
 * holds for each kind of spending its place in pearlWay, its getters for price and limit, and its
 * texts. viewDidLoad picks the row by the kind that was given to init and fills three labels from
 * it.
 */
#include "game/ui/bonus/XUINewPlayerPearlDaily.h"

#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUINewPlayerPearlDaily)
XL_WINDOW(XUINewPlayerPearlDaily, std::string)

namespace {

using Definition = XCGUserProfileDefinition;

struct Earning {
    std::string_view kind;
    int way;  // its entry in the profile's pearlWay
    int (Definition::*price)() const;
    int (Definition::*limit)() const;
    const char *title, *rule, *progress, *exhausted;
};

constexpr Earning earnings[] = {
    {"xuanbi", 3, &Definition::getPearlShopBuy, &Definition::getPearlShopBuyLimit, "玄币消耗",
     "玩家在商城消耗玄币，每消耗%d玄币，可以获得1颗珍珠，每周最多可以获得%d颗珍珠。每周一北京时间12点进行刷新重置。",
     "您本周已在商城消费%d玄币，已经获得%d颗珍珠，再消费%d玄币即可再获得一颗珍珠。本周还剩下%d颗珍珠可以获取。",
     "您本周已在商城消费超过%d玄币，已经获得%d颗珍珠，本周已无法再获取珍珠。"},
    {"gold", 4, &Definition::getPearlGold, &Definition::getPearlGoldLimit, "元宝消耗",
     "玩家在游戏中消耗元宝，每消耗%d元宝，可以获得1颗珍珠，每周最多可以获得%d颗珍珠。每周一北京时间12点进行刷新重置。",
     "您本周已在游戏中消费%d元宝，已经获得%d颗珍珠，再消费%d元宝即可再获得一颗珍珠。本周还剩下%d颗珍珠可以获取。",
     "您本周已在游戏中消费超过%d元宝，已经获得%d颗珍珠，本周已无法再获取珍珠。"},
};

// With a price of 100, a limit of 5 and 250 spent, 2 pearls are earned, 50 more buy the next one
// and 3 are left. From 500 on the exhausted text is used, with 500 as the amount.
std::string progressText(const Earning& earning, int price, int limit, int spent) {
    // Guards the division and the remainder below.
    if (price <= 0) return "";
    const int earned = spent / price;
    if (earned >= limit) return XLLocal::localized_f(earning.exhausted, price * std::max(limit, 0), limit);
    return XLLocal::localized_f(earning.progress, spent, earned, price - spent % price, limit - earned);
}

}  // namespace

bool XUINewPlayerPearlDaily::init(const std::string& kind) {
    // Stored ahead of the base init, so viewDidLoad finds it whenever it runs.
    _kind = kind;
    return XLUIViewController::init();
}

void XUINewPlayerPearlDaily::viewDidLoad() {
    const Earning* earning = std::ranges::find(earnings, _kind, &Earning::kind);
    const XCUserProfile* player = XUILogicManager::getUserFast();
    // An unknown kind or a missing player leaves the labels as the layout has them.
    if (earning == std::end(earnings) || !player) return;

    const Definition* definition = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    const int price = (definition->*earning->price)(), limit = (definition->*earning->limit)();
    getLabelTi()->setString(XLLocal::localized(earning->title));
    getLabelDes()->setString(XLLocal::localized_f(earning->rule, price, limit));
    getLabelNow()->setString(progressText(*earning, price, limit, std::max(0, intAt(player->getPearlWay(), earning->way))));
}

void XUINewPlayerPearlDaily::btnCloseClick(Ref*) { hideByDefaultAnim(); }
