/*
 * Drives the farm's windows by taps and compares what they show with the profile, the server's
 * records and the requests sent. Tests with the fixture start inside the farm scene; the theft
 * lines are plain functions and need no stage. Many tests refuse, replace or hold back an answer
 * before the tap that asks for it, to see what a window keeps, switches off or asks for again.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/TheftLines.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "game/ui/farm/XUIPlant_heroList.h"
#include "game/ui/farm/seeds/SeedRules.h"
#include "tests/game/ui/farm/FarmFixture.h"

namespace {

struct FarmWindowsTest : FarmFixture {
    void SetUp() override {
        FarmFixture::SetUp();
        enterFarm();
    }
};

TEST_F(FarmWindowsTest, HeroListSendsAndRecallsTheFarmer) {
    // Opens a fresh list for each choice, picks the same hero, checks the button's caption and
    // returns the uid that the farm's left panel shows afterwards.
    const auto choose = [&](const char* caption) {
        open(XUIPlant_heroList::create());
        tap("廖化");
        EXPECT_EQ(text("yesButton"), caption);
        picture("farm hero list");
        tap("yesButton");
        return find<XNodePlant_Left>()->getFarmHeroUid();
    };
    EXPECT_EQ(choose("耕 种"), "hero-9");
    // The refused recall leaves hero-9 at work, so the third choice meets the same caption again
    // and is the one that empties the place.
    refuseNext("PlantHeroSelectAction");
    EXPECT_EQ(choose("回 营"), "hero-9");
    EXPECT_EQ(choose("回 营"), "");
    EXPECT_EQ(server.get("items.hero-9.status").asInt(), 0);
}

TEST_F(FarmWindowsTest, LocksOfSeeds) {
    using enum SeedLock;
    // The rights hold the farm level, the card and the unlocked seeds joined by "&". Whole ids
    // count: "s10&xs1" does not unlock s1, while "s2&s1" does. A listed seed is open even at level
    // 4 of 5, a card does not replace the level, and without a list the gold lock does not apply.
    // Lock, padlock and note are separate results: with open type 2 and an empty list the lock is
    // None although the padlock shows.
    const struct {
        int openType, level, gold;
        SeedRights rights;
        SeedLock lock;
        bool padlock;
        const char* note;
    } cases[] = {
        {0, 5, 0, {5, false, ""}, None, false, ""},
        {0, 5, 0, {4, true, ""}, FarmLevel, true, "(农场等级达到5,即可以解锁'豆')"},
        {0, 5, 9, {4, false, "s10"}, FarmLevel, true, "(农场等级达到5,并花费9元宝，即可以解锁'豆')"},
        {0, 5, 9, {5, false, "s10&xs1"}, Gold, true, "(需要花费9元宝对'豆'解锁，才可以购买)"},
        {0, 5, 9, {5, false, "s2&s1"}, None, false, ""},
        {0, 5, 0, {4, false, "s1"}, None, false, "(农场等级达到5,即可以解锁'豆')"},
        {0, 5, 9, {5, false, std::nullopt}, None, false, ""},
        {1, 5, 0, {1, false, ""}, Card, true, "(购买月卡或周卡,即可以解锁'豆')"},
        {1, 5, 9, {1, true, ""}, None, false, "(购买月卡或周卡,即可以解锁'豆')"},
        {2, 5, 9, {1, false, ""}, None, true, ""},
        {2, 5, 9, {1, false, "s2"}, None, false, ""},
    };
    for (const auto& each : cases) {
        // The distance from the start of the array is the row's index. It needs each to be a
        // reference, as a copy would lie outside the array.
        SCOPED_TRACE(&each - cases);
        XCISeed* seed = XCISeed::create();
        seed->setId("s1");
        seed->setCnname("豆");
        seed->setOpenType(each.openType);
        seed->setLevel(each.level);
        seed->setLockGold(each.gold);
        EXPECT_EQ(seedLock(*seed, each.rights), each.lock);
        EXPECT_EQ(showsPadlock(*seed, each.rights), each.padlock);
        EXPECT_EQ(unlockNote(*seed, each.rights), each.note);
    }
}

TEST(TheftLinesTest, EachKindOfTheftHasItsLine) {
    // Puts the varying fields behind the common ones. The thief's name has angle brackets, so a
    // line that did not escape it would break the markup around it.
    const auto theft = [](const std::string& more) -> const XCAsObject& {
        return *XCAsObject::createWithJsonStr(R"({"thiefId":"u","thiefName":"<甲>","thiefTimeStr":"T",)" + more + "}");
    };
    // The two openings differ in their tag and in the line break after the time. Both leave the
    // font tag open; the loop below adds its end to the expected text.
    const std::string farm = "\t\t截止T玩家<plant plantAtt=\"u,&lt;甲&gt;\">&lt;甲&gt;</plant><font>",
                      mine = "\t\t截止T\n玩家<personalMine personalMineAtt=\"u,&lt;甲&gt;\">&lt;甲&gt;</personalMine><font>";
    // Each row gives the owner's and the visitor's wording of one theft. A pearl counts only
    // together with a gem: the first row has isPearl but keeps the plain line for 3 crops. With
    // both, the owner reads a line without the thief's name, while the visitor still sees who it
    // was.
    const struct {
        std::string (*line)(const XCAsObject& theft, bool isOwner);
        const char* theft;
        std::string forOwner, forVisitor;
    } cases[] = {
        {farmTheftLine, R"("thiefCount":3,"isPearl":true)", farm + "悄悄到您的农场采走3棵农作物。",
         farm + "悄悄到这里采走3棵农作物。"},
        {farmTheftLine, R"("thiefCount":1,"inlayName":"玉")", farm + "悄悄到您的农场采走了您的仙草，幸运的获得了1个玉。",
         farm + "悄悄到这里采走了仙草，幸运的获得了1个玉。"},
        {farmTheftLine, R"("inlayName":"玉","isPearl":true,"isFull":true)",
         "\t\t截止T<font>您摘取仙草获得一枚珍珠奖励，已发送到您的邮箱，下次珍珠奖励需要下周重置。",
         farm + "摘取仙草获得一枚珍珠奖励。"},
        {mineTheftLine, R"("thiefMoney":5,"thiefToken":3)", mine + "悄悄到您的矿区挖走5银币 3军令 ",
         mine + "悄悄到这里挖走5银币 3军令 "},
        {mineTheftLine, R"("thiefInlay":"玉")", mine + "悄悄到您的矿区挖走了您的宝石矿，幸运的获得玉",
         mine + "悄悄到这里挖走了宝石矿，幸运的获得玉"},
        {mineTheftLine, R"("thiefInlay":"玉","isPearl":true)",
         "\t\t截止T<font>您已通过收获宝石矿得到一枚珍珠奖励，已发送到您的邮箱玉", mine + "收获宝石矿得到一枚珍珠奖励"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(each.line(theft(each.theft), true), each.forOwner + "</font>");
        EXPECT_EQ(each.line(theft(each.theft), false), each.forVisitor + "</font>");
    }
}

TEST_F(FarmWindowsTest, ASeedIsUnlockedAndBought) {
    tap("shopClicked");
    EXPECT_EQ(rows().size(), 8u);
    tap("种子_西瓜种子");
    // This seed can't be bought yet, whereas the next one offers to be unlocked and leads to the
    // card's window.
    EXPECT_FALSE(isEnabled("buyClick"));
    tap("种子_蟠桃种子");
    tap("解 锁");
    EXPECT_EQ(answer(true), "是否购买月卡？");
    EXPECT_TRUE(sees("XUIShortVipController"));
    closeWindow();
    set("user.shortVipType", 1);
    // The shop is still open here, so the button has to follow the changed card without a new
    // visit.
    EXPECT_EQ(text("buyClick"), "购 买");

    tap("种子_南瓜种子");
    picture("farm shop");
    EXPECT_EQ(text("shuoMing"), "成熟后可获得15株成熟南瓜，每株可兑换150粮草，6积分。");
    tap("解 锁");
    EXPECT_EQ(answer(true), "是否花费50元宝解锁南瓜种子");
    // Unlocking takes 50 of the 5000 gold, and the page stays on the same seed instead of going
    // back to the first row.
    EXPECT_EQ(profile()->getGold(), 4950);
    EXPECT_EQ(text("seedName"), "南瓜种子");

    set("user.coin", 9000);
    tap("购 买");
    tap("buySeedMaxClicked");
    // A seed costs 2000, so 9000 coins pay for four: 8000, as a fifth would need 10000.
    EXPECT_EQ(text("money"), "8000");
    slideTo(3);
    picture("farm buying");
    // The first tap is refused and must leave the bar open with its amount, so that the second one
    // buys. Three seeds are paid once: 9000 - 6000 = 3000.
    refuseNext("PlantBuySeedAction");
    tap("buySeedClicked");
    tap("buySeedClicked");
    EXPECT_EQ(risen(), "购买了3个南瓜种子");
    EXPECT_EQ(profile()->getCoin(), 3000);
    EXPECT_FALSE(sees("XUIPlant_buyBar"));

    // With a limit of 0 the bar still opens, but at amount 0, and buying ends in a message.
    define("seedMaxNum", 0);
    tap("购 买");
    EXPECT_EQ(text("buyNum"), "0");
    tap("buySeedClicked");
    EXPECT_EQ(told(), "购买种子失败！");
}

TEST_F(FarmWindowsTest, ASeedIsSoldBackAndFruitsAreExchanged) {
    const auto coin = profile()->getCoin();
    tap("warehouseClicked");
    tapRow(1);
    EXPECT_EQ(text("price"), "250银币");
    picture("farm seeds");
    tap("sellClicked");
    // Three seeds at 250 bring 750 coins, and one of the four rice seeds stays.
    slideTo(3);
    picture("farm selling");
    tap("sellSeedClicked");
    EXPECT_EQ(profile()->getCoin(), coin + 750);
    EXPECT_EQ(text(row(1)), "水稻种子 1");
    EXPECT_EQ(text("seedName"), "小麦种子") << "the page begins anew";

    tap("fruitClicked");
    picture("farm fruits");
    tap("sellClicked");
    tap("sellFruitMaxClicked");
    EXPECT_EQ(text("crop"), "2160");
    picture("farm exchange");
    tap("sellFruitClicked");
    EXPECT_EQ(risen(), "获得2160粮草");
    // Exchanging the whole stock leaves an empty page, where the sell button has to be off.
    EXPECT_TRUE(sees("没有成熟的果实了"));
    EXPECT_FALSE(isEnabled("sellClick"));
    picture("farm no fruits");
    closeWindow();
    EXPECT_EQ(text("integral"), "516");
}

TEST_F(FarmWindowsTest, OnlyTheWarehousesTabsAskAgain) {
    plant(0, 0);
    // The first list is refused, so the window opens without rows; tapping its seed tab asks again
    // and fills it.
    refuseNext("PlantInitWarehouseAction");
    tap("warehouseClicked");
    tap("seedClick");
    EXPECT_EQ(rows().size(), 2u);
    tapRow(1);
    // Refused is the list fetched after the sale, not the sale. The page can't know what is left,
    // so it switches selling off until the tab is tapped again.
    refuseNext("PlantInitWarehouseAction");
    tap("sellClicked");
    tap("sellSeedClicked");
    EXPECT_FALSE(isEnabled("sellClick")) << "he may have sold the last one";
    tap("seedClick");
    closeWindow();

    // The sowing window has no tab to ask again with, so after a refusal its button stays off.
    refuseNext("PlantInitWarehouseAction");
    tap("sowClicked");
    picture("farm sowing refused");
    EXPECT_FALSE(isEnabled("播 种"));
    closeWindow();

    tap("stolenClicked");
    // A refused refresh must leave neither old players in the list nor a button that works.
    refuseNext("PlantGetUserAction");
    tap("refreshClicked");
    EXPECT_FALSE(isEnabled("refreshButton"));
    EXPECT_THAT(findAll<XNodePlant_userNode>(), IsEmpty());
}

TEST_F(FarmWindowsTest, UnknownRowsAreNotSoldAndASettlementKeepsTheBar) {
    // An unknown seed id and an entry that is no object must not become something to sow or sell,
    // so both buttons stay off.
    answerWith("PlantInitWarehouseAction", R"({"seeds": [{"seedId": "unknown", "count": 2}, 7],
                                               "fruits": [{"seedId": "ISeed-1", "count": 25000}]})");
    answerWith("PlantSellAction", R"({"msg": "正在结算排行榜！暂停兑换果实~"})");
    tap("sowClicked");
    EXPECT_FALSE(isEnabled("yesClick"));
    closeWindow();
    tap("warehouseClicked");
    EXPECT_FALSE(isEnabled("sellClick"));
    tap("fruitClicked");
    // Large counts are cut, not rounded: 25000 shows as 2万.
    EXPECT_EQ(text(row(0)), "小麦 2万");
    tap("sellClicked");
    tap("sellFruitClicked");
    EXPECT_EQ(told(), "正在结算排行榜！暂停兑换果实~");
    // The answer with a message is no sale, so the bar stays open for another try.
    EXPECT_TRUE(sees("XUIPlant_sellFruitBar"));
}

TEST_F(FarmWindowsTest, HelpAndRankingTellTheRewardWhichIsTakenOnce) {
    tap("helpClicked");
    EXPECT_THAT(text("helpMessage"), HasSubstr("第4-10名获得20枚军令200元宝奖励"));
    picture("farm help");
    tap("okClicked");

    // Holding the answer lets the test count the window's children while the loading wheel is
    // among them. After the release the wheel is gone and the count without it must be unchanged,
    // so the player's flag is no extra child.
    hold("TopAction");
    tap("topClicked");
    const size_t pieces = window()->getXuiNode()->getChildren().size() - 1;  // without the wheel
    release("TopAction");
    EXPECT_EQ(window()->getXuiNode()->getChildren().size(), pieces) << "his flag takes the place of the first one";
    EXPECT_EQ(rows().size(), 15u);
    EXPECT_EQ(text(window()->getXuiNode()->getChildByTag(11)), "420");
    picture("farm ranking");
    tap("领取奖励");
    // The reward adds 400 to the 5000 gold. Opening the ranking anew then shows it as taken.
    EXPECT_EQ(profile()->getGold(), 5400);
    tap(Target("outClicked").in("XUIPlant_Top"));
    tap("topClicked");
    EXPECT_EQ(text("getLastMonthReward"), "已领取");
}

TEST_F(FarmWindowsTest, TwoAnswersDoNotStackInTheStealingList) {
    plant(0, 0);
    // Both requests are under way before either is answered. Four players in the list mean that
    // the second answer replaced the first one's rows; adding them would give eight.
    hold("PlantGetUserAction");
    tap("stolenClicked");
    tap("refreshClicked");
    release("PlantGetUserAction");
    EXPECT_EQ(sent("PlantGetUserAction").size(), 2u);
    EXPECT_EQ(findAll<XNodePlant_userNode>().size(), 4u);

    answerWith("PlantGetUserAction", "{}");
    tap("refreshClicked");
    EXPECT_EQ(told(), "没有符合条件的玩家~~");
    // This answer comes when its window is closed, and then nothing may be told.
    hold("PlantGetUserAction");
    tap("refreshClicked");
    closeWindow();
    release("PlantGetUserAction");
    EXPECT_EQ(told(), "");
}

}  // namespace
