/*
 * Builds the farm's rule text and shows it in the panel's scrolling area when the view loads. The
 * rules are put together at that moment from the farm's settings.
 */
#include "game/ui/farm/XUIPlant_help.h"

#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/ranking/XUIBandRanking.h"
#include "game/ui/farm/Farm.h"

XL_REGISTER(XUIPlant_help)

static std::string rules() {
    const std::string heroes = "1.只有已招募未上阵并且未执行其他任务的<font color=\"yellow\">步将</font>可以用来耕种。";
    // While the ranking is closed, points go unmentioned and the rules after the first have
    // numbers one lower.
    if (!farmSettings().getIsOpenMiniGameTop()) {
        return heroes + "\n2.选用的务农武将在农作物收获时可获得武将经验。"
                        "\n\n3.当自己处于种植状态时才能进入别人的农场。"
                        "\n\n4.成熟植物可兑换粮草，无法用于种植。";
    }
    return heroes + "\n2.积分排行榜每月清0并结算奖励。" + XUIBandRanking::rewardLines(farmSettings().getPlantTopReward(), "") +
           "\n\n3.选用的务农武将在农作物收获时可获得武将经验。"
           "\n\n4.当自己处于种植状态时才能进入别人的农场。"
           "\n\n5.成熟植物可兑换积分和粮草，无法用于种植。";
}

void XUIPlant_help::viewDidLoad() { showScrollingText(getHelpMessage(), rules(), 20); }

void XUIPlant_help::okClicked(Ref*) { hideByDefaultAnim(); }
