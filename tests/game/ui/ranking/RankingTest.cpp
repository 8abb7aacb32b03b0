/*
 * Walks through the pages of the ranking window and compares the list, the player's own line below
 * a tab and the requests made for them. Pages stay in a common container, and the visible one is
 * taken as current. Later tests hold or falsify the answer to see what the own line says without a
 * rank.
 */
#include "game/ui/ranking/XUITopController.h"
#include "tests/game/CityFixture.h"

namespace {

struct RankingTest : CityTest {
    std::string ownLine(int tag) const {
        for (Node* shown : window<XUITopController>()->getContentContainer()->getChildren()) {
            if (shown->isVisible()) return text(as<XLXUINode>(shown)->getXuiNode()->getChildByTag(tag));
        }
        // Without a visible page the result is an empty string.
        return {};
    }
};

TEST_F(RankingTest, EachPageAsksOnceShowsItsFigureAndOpensCards) {
    set("user.prestige", 1234);
    refuseNext("TopAction");
    open(XUITopController::create());
    const struct {
        const char *tab, *best, *own;
        int ownTag;
    } pages[] = {{"等级", "60级", "30级", 10},
                 {"威望", "7350", "1234", 10},
                 {"征战", "208胜/24败", "3胜/2败", 11},
                 {"先攻值", "45.00+5↑", ".", 10}};
    int tab = 0;
    for (const auto& each : pages) {
        SCOPED_TRACE(each.tab);
        tap(Target("buttonTabButtonClicked").at(tab++));
        picture(std::string("ranking ") + each.tab);
        EXPECT_THAT(text(row(0)), HasSubstr(each.best));
        EXPECT_THAT(ownLine(each.ownTag), HasSubstr(each.own));
        // Tag 7 holds the player's own rank, counted from 1, so rank minus 1 is the row that must
        // bear his name.
        EXPECT_THAT(text(row(std::stoi(ownLine(7)) - 1)), HasSubstr("练习主公"));
    }
    tap("威望");
    // Four pages and the refused first request make five; going back to a page asks nothing.
    EXPECT_EQ(sent("TopAction").size(), 5u);
    set("user.prestige", 1300);
    EXPECT_EQ(ownLine(10), "1300");
    sent();
    tapRow(1);
    EXPECT_TRUE(sees("XUIPlayerInfoController"));
    EXPECT_THAT(practice::toJsonText(server.sent(sent().at(0)).back()), HasSubstr("rival-29"));
}

TEST_F(RankingTest, OwnLineStandsBeforeTheAnswerAndAfterAPoorOne) {
    set("definitions.battleDefinition.usePvpPoint", true);
    server.setAnswer("TopAction", [](const Json::Value&) {
        // Only a full entry and an empty object become rows, the number 7 is skipped. The other
        // pages get no list at all.
        return practice::fromJsonText(R"({"征战排行": [{"君主": "甲", "排名": 1, "战斗积分": 1234.9}, 7, {}]})");
    });
    hold("TopAction");
    open(XUITopController::create());
    EXPECT_EQ(ownLine(7), "-");
    release("TopAction");
    EXPECT_EQ(ownLine(7), "千名之外");
    EXPECT_TRUE(sees("暂无排行"));

    tap("征战");
    EXPECT_EQ(ownLine(5), "战斗积分");
    ASSERT_EQ(rows().size(), 2u);
    // 1234.9 points are cut to 1234, not rounded up.
    EXPECT_THAT(texts(row(0)), Contains("1234"));

    hold("TopAction");
    tap("先攻值");
    closeWindow();
    release("TopAction");
    EXPECT_FALSE(window());
}

}  // namespace
