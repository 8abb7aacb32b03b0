/*
 * Fills ranking rows from three sources, a server record, the player's own profile and a captive,
 * and reads them through the same getters. Missing fields must give readable defaults instead of
 * failing.
 */
#include "game/ui/common/ranking/XModelTopUnit.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"

namespace {

TEST_F(PlayerTest, RankingRowAnswersWithDefaults) {
    auto* empty = XModelTopBaizhanUnit::create();
    empty->fillSource(object("{}"));
    auto* full = XModelTopBaizhanUnit::create();
    full->fillSource(object("{'君主': '甲', '等级': 7, '胜利战绩': 12, '失败战绩': 3, '层数': 40, '保护时间': 1000}"));
    const struct {
        // Held as std::string, so that the comparison is by content.
        std::string found, expected;
    } cases[] = {
        {empty->getName(), "未知名称"},   {empty->getTitleName(), "none"},          {empty->getStateName(), "无此状态-1"},
        {empty->getLevelString(), "0级"}, {empty->getWinLossTimesStr(), "0胜/0败"}, {full->getName(), "甲"},
        {full->getLevelString(), "7级"},  {full->getWinLossTimesStr(), "12胜/3败"},
    };
    for (const auto& each : cases) EXPECT_EQ(each.found, each.expected);
    // Missing numbers differ in their default: the country is -1, while level, wins and losses are
    // 0.
    EXPECT_EQ(empty->getContry(), -1);
    EXPECT_EQ(empty->getProtectionTime(), 0);
    EXPECT_EQ(full->getProtectionTime(), 0);  // long over
    EXPECT_EQ(full->getBaizhanLevel(), 40);
}

TEST_F(PlayerTest, PlayerAndCaptiveAnswerLikeARow) {
    OwnSpecifications own;
    own.store("<ItemSpec id=\"t1\" class=\"game.ITitle\" name=\"侯\"/>");
    play("{'name': '我', 'level': 9, 'pvpWinTimes': 2, 'titleId': 't1', 'vipShowLevel': 105, 'plantIntegral': 8}");
    const auto* player = XModelTopUnitUser::create();
    EXPECT_EQ(player->getName() + player->getLevelString() + player->getWinLossTimesStr(), "我9级2胜/0败");
    EXPECT_EQ(player->getTitleName(), "侯");
    // The leading hundred of 105 is not part of the level.
    EXPECT_EQ(player->getVipLevel(), 5);
    EXPECT_EQ(player->getPlantIntegral(), 8);

    auto* captive = XModelSlaveUnit::create();
    // The row has no record yet, and the title must be answerable even so.
    EXPECT_EQ(captive->getTitleName(), "");
    XCPSlave* record = XCPSlave::create();
    record->parseFromObject(object("{'titleId': 't9', 'icon': '12', 'pkValue': 99}"));
    captive->setPSlave(record);
    EXPECT_EQ(captive->getTitleName(), "t9");  // unknown here
    EXPECT_EQ(captive->getIconID(), 12);
    // The state comes from pkValue. No name is known for 99, so the number itself is put into the
    // text.
    EXPECT_EQ(captive->getStateName(), "无此状态99");
}

}  // namespace
