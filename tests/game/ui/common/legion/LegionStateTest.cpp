/*
 * Feeds the two legion managers with answers written as JSON and checks what they derive from
 * them: the player's own role and side, the counts, and the players found by number. The first
 * manager is asked about memberships, names and counts, the second about the war. Memberships are
 * added to the profile that both sets of checks rely on, so a test can ask the same question
 * before and after the player joins.
 */
#include "game/model/legion/LegionRecords.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/util/XLBase64.h"

namespace {

struct LegionStateTest : PlayerTest {
    void addMembership(const std::string& legionUid) {
        XCPAlliance* membership = XCPAlliance::create();
        membership->setAllianceUid(legionUid);
        profile()->getPAlliances()->getSource()->addObject(membership);
    }
    RefPtr<XJTManager> legion = make<XJTManager>();
    RefPtr<XJTManager_War> war = make<XJTManager_War>();
};

TEST_F(LegionStateTest, AnEmptyMembershipIsNone) {
    play("{'isAllianceLeader': true}");
    addMembership("");
    // Neither the membership nor the attackers have a uid here. Two empty uids must not count as
    // the same legion, even though the player is marked as a leader.
    legion->setJTBattleObj(object("{'集结列表攻击': {}}"));
    EXPECT_FALSE(legion->isPlayerJTLeader());
    EXPECT_FALSE(legion->isMyJTFirstAtk());

    addMembership("ours");
    // Of the three entries only the one with a name is counted. The nameless one leads to the
    // message, and the number is no player at all.
    legion->setJTBattleObj(object("{'集结列表攻击': {'军团UID': 'ours', '玩家信息': [{}, 3, {'玩家名字': '甲'}]}}"));
    EXPECT_TRUE(legion->isPlayerJTLeader());
    EXPECT_TRUE(legion->isMyJTFirstAtk());
    EXPECT_EQ(legion->getAtkJTNameArr()->count(), 1);
    EXPECT_EQ(told(), "玩家名字不能为空");
    EXPECT_EQ(legion->getDefJTNameArr()->count(), 0);
}

TEST_F(LegionStateTest, CountsTellAMissingBattleFromABrokenOne) {
    // 888 means that no battle has arrived yet and 999 that its summary cannot be read as an
    // object. A readable summary without the count gives 0.
    EXPECT_EQ(legion->getAtkJTCount(), 888);
    for (const auto& [summary, count] : {std::pair{"[1]", 999}, {"", 999}, {"{}", 0}, {"{\"攻方个数\": 7}", 7}}) {
        std::string encoded;
        XLBase64::encode(summary, encoded);
        legion->setBattleProcess(object("{'allianceReward': '" + encoded + "'}"));
        EXPECT_EQ(legion->getAtkJTCount(), count) << summary;
    }
}

TEST_F(LegionStateTest, EachWarAnswerLeavesTheOtherFields) {
    using enum XJTManager_War::Answer;
    const auto state = [&] {
        return std::vector{war->getZoneID(), war->getTotalZoneID(), war->getRecording(), war->getDateType(), war->getSoldier()};
    };
    // Every kind gets the same full answer but takes only its own fields. Record, for example,
    // stores 位置 2, 页数 3 and 记录 1 and leaves the state of the war and the soldiers at 0.
    const std::pair<XJTManager_War::Answer, std::vector<int>> cases[] = {{Live, {2, 3, 0, 5, 0}},
                                                                         {Record, {2, 3, 1, 0, 0}},
                                                                         {BattleBegun, {0, 3, 0, 5, 6}},
                                                                         {Reload, {0, 3, 0, 5, 0}},
                                                                         {AfterFight, {0, 3, 0, 0, 0}}};
    for (const auto& [kind, expected] : cases) {
        // A new manager for each kind, so that a 0 means an untouched field and no value is left
        // over from the case before.
        war = make<XJTManager_War>();
        war->storeAnswer(kind, object("{'位置': 2, '页数': 3, '记录': 1, '战争状态': 5, '补兵总数': 6}"));
        EXPECT_EQ(state(), expected);
    }
}

TEST_F(LegionStateTest, PlayersAreFoundBySideAndNumber) {
    EXPECT_EQ(war->getUser(0, 0), nullptr);
    war->setJTBattleObjWar(object(R"({'左方人员': {'左方玩家信息': [1, {'玩家排号': 3}, {'玩家排号': 23, '玩家名字': '左'}]},
        '右方人员': {'右方玩家信息': [{'玩家排号': 23, '玩家名字': '右'}]}, '匹配军团': {'发起军团uid': 'a', '目标军团uid': 'b'}})"));
    // The number sought is 2 * 10 + 3 = 23. A second argument of 13 means the same number on the
    // right side, so two players can share it. Entries that are no objects are passed over.
    EXPECT_EQ(war->getUser(2, 3)->getPropertyStdStr("玩家名字"), "左");
    EXPECT_EQ(war->getUser(2, 13)->getPropertyStdStr("玩家名字"), "右");
    EXPECT_EQ(war->getUser(0, -1), nullptr);
    // Without a membership the position is 0; as a member of the challenged legion "b" the player
    // gets 1.
    EXPECT_EQ(war->getDisplayPosition(), 0);
    addMembership("b");
    EXPECT_EQ(war->getDisplayPosition(), 1);
}

}  // namespace
