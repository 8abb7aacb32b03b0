/*
 * Exercises the government office by its tabs: taxes and development, titles with salary and
 * rewards, and captives. The tests set the player's values, open a tab through the feature
 * navigation and compare labels, risen messages and stored profile. Random outcomes are pinned
 * with fixThrows before the tap that uses them. Several tests let an answer come late, after the
 * window, tab or scene that asked for it has gone.
 */
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/office/Titles.h"
#include "game/ui/office/XNodeTaxes.h"
#include "game/world/XWorld.h"
#include "practice/hero/Heroes.h"
#include "practice/office/Captives.h"
#include "tests/game/CityFixture.h"

namespace {

using Feature = XUIControllerCreator;

// Labels of the profile page are read by tag, because an empty one has no text by which it could
// be found. The page must be open.
class OfficeTest : public CityTest {
protected:
    // Also of a label that is empty.
    std::string label(int tag) const { return find<XNodeProfilePage>()->getXuiNode()->tgetXLLabelTTF(tag)->getString(); }
};

// ---------------------------------------------------------------- taxes

TEST_F(OfficeTest, TaxesAreCollectedUntilTheyLock) {
    openFeature(Feature::Taxes);
    const int coin = profile()->getCoin(), tax = profile()->getTaxation();
    // The two throws serve the first two collections: 100 brings plain silver, 0 adds 5 gold.
    server.fixThrows({100, 0});
    tap("buttonTexesClicked");
    EXPECT_EQ(risen(), "获得" + std::to_string(tax) + "银币");
    pass(3);
    tap("buttonTexesClicked");
    EXPECT_EQ(risen(), "获得" + std::to_string(tax) + "银币\n获得5元宝");
    picture("taxes collected");
    // Five more taps after the first two make seven, hence 7/12 and seven times the tax.
    for (int i = 2; i < 7; ++i) tap("buttonTexesClicked");
    EXPECT_EQ(text("labelTexesTimes"), "7/12");
    EXPECT_EQ(profile()->getCoin(), coin + 7 * tax);
    pass(3);
    picture("taxes");

    // The eighth tap opens the cooling window instead of sending a request, so the count stays at
    // 7. Confirming there lifts the lock, and the next tap collects again.
    tap("buttonTexesClicked");
    EXPECT_TRUE(window<XUICoolingTimeController>());
    EXPECT_EQ(sent("RemainsTaxesAction").size(), 7u);
    tap("buttonConfirmClicked");
    tap("buttonTexesClicked");
    EXPECT_EQ(text("labelTexesTimes"), "8/12");
}

TEST_F(OfficeTest, ForcedTaxesGrowDearerAndTenCheckThePriceOfOne) {
    set("user.gold", 12);
    openFeature(Feature::Remains);
    const int coin = profile()->getCoin(), tax = profile()->getTaxation();
    server.fixThrows({100});
    tap("buttonForeTexesClicked");
    EXPECT_EQ(risen(), "获得" + std::to_string(tax) + "银币");
    EXPECT_EQ(profile()->getForceCoinUseGold(), 4);

    // The first forced tax cost 2 of the 12 gold and raised the price to 4. The remaining 10 cover
    // one but not ten, so the request goes out and the server refuses it.
    tap("buttonTenTimesForeTexesClicked");
    EXPECT_EQ(told(), "元宝不足");
    EXPECT_EQ(profile()->getGold(), 10);
    set("user.gold", 1000);
    tap("buttonTenTimesForeTexesClicked");
    EXPECT_THAT(risen(), HasSubstr("银币+" + std::to_string(10 * tax)));
    // One single collection and ten at once make eleven; the refused ten added nothing.
    EXPECT_EQ(profile()->getCoin(), coin + 11 * tax);

    set("user.gold", 1);
    // With less gold than a single collection costs, the client asks about a recharge by itself.
    // The count of 3 consists of the single one, the refused ten and the paid ten.
    tap("buttonForeTexesClicked");
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    EXPECT_EQ(sent("ForceCoinAction").size(), 3u);

    set("user.gold", 1000);
    const int price = profile()->getForceCoinUseGold();
    // The client gets an error although the server has carried out the payment. The raised price
    // shows that the profile was brought up to date nevertheless.
    hideNext("ForceCoinAction");
    tap("buttonForeTexesClicked");
    EXPECT_GT(profile()->getForceCoinUseGold(), price) << "the error has hidden that he paid";
}

TEST_F(OfficeTest, PointsRaiseTheChosenDevelopment) {
    set("user.attrPointElectTimes", 4);
    openFeature(Feature::Taxes);
    tap("buttonDev");
    EXPECT_EQ(risen(), "赋税+10");
    // The first development is chosen when the page opens, so the loop goes through the other
    // three. Together they use up the 4 points, after which the button is disabled.
    for (const auto& [button, gain] : {std::pair(1, "水利+10"), {2, "冶炼+10"}, {3, "商业+10"}}) {
        tap(Target("buttonDevTypeClicked").at(button));
        tap("buttonDev");
        EXPECT_EQ(risen(), gain);
    }
    EXPECT_EQ(text("buttonDev"), "已开发");
    EXPECT_FALSE(isEnabled("buttonDev"));
}

TEST_F(OfficeTest, TaxWithoutGainOrWindowHarmsNothing) {
    set("user.taxation", 0);
    openFeature(Feature::Taxes);
    server.fixThrows({100});
    tap("buttonTexesClicked");
    EXPECT_EQ(risen(), "");

    // The window is gone before the answer arrives, yet the profile must count this collection as
    // the second.
    hold("RemainsTaxesAction");
    tap("buttonTexesClicked");
    window()->hideByDefaultAnim();
    pass(1);
    release("RemainsTaxesAction");
    EXPECT_EQ(profile()->getTaxesdTimes(), 2);

    openFeature(Feature::Taxes);
    hold("ForceCoinAction");
    tap("buttonForeTexesClicked");
    // The same with the whole scene replaced: the late answer must leave the new scene standing.
    XWorld::sharedWorld()->replaceScene(XSceneType::World);
    pass(2);
    release("ForceCoinAction");
    EXPECT_EQ(sceneType(), XSceneType::World);
}

// ---------------------------------------------------------------- titles

TEST_F(OfficeTest, SalaryComesOnceADay) {
    openFeature(Feature::Title);
    tap("buttonGainSalary");
    EXPECT_EQ(risen(), "银币+3000");
    EXPECT_FALSE(isEnabled("buttonGainSalary"));
    passMidnight();
    settle();
    EXPECT_TRUE(isEnabled("buttonGainSalary"));
}

TEST_F(OfficeTest, PrestigeWinsTheNextTitleWithAllThatItPromises) {
    // The hero promised by the next title is owned beforehand, so that winning the title has to
    // add a second one.
    edit([](practice::Player& player) { practice::giveHero(player, "Hero-12", true); });
    set("user.prestige", 999);
    openFeature(Feature::Title);
    // 999 prestige is one short of what the title needs, and 1000 is enough.
    EXPECT_FALSE(isEnabled("buttonTitleUp"));
    set("user.prestige", 1000);
    EXPECT_THAT(label(4),
                testing::MatchesRegex(".+\n可获得武将“魏延”\n获得装备“点钢枪”1件\n.+ 3个\n粮草3000 军令10 战功500 元宝20 "));
    picture("title");

    const int gold = profile()->getGold(), pieces = profile()->getPEquips()->count();
    tap("buttonTitleUp");
    EXPECT_THAT(risen(), testing::StartsWith("官爵升至“中郎将”\n获得武将“魏延”\n获得装备"));
    picture("title won");
    EXPECT_EQ(text("labelCurTitle"), "中郎将");
    EXPECT_EQ(text("labelAttackAdd"), "6%");
    EXPECT_EQ(label(1), "偏将军");
    EXPECT_EQ(profile()->getGold(), gold + 20);
    EXPECT_EQ(profile()->getPEquips()->count(), pieces + 1);
    // Here the edit is used to look at the server's own record of the heroes, not to change it.
    edit([](practice::Player& player) {
        const auto heroes = player.items("PHero");
        const auto isPromised = [](const practice::Record& hero) { return hero.text("itemId") == "Hero-12"; };
        EXPECT_EQ(std::ranges::count_if(heroes, isPromised), 2) << "he comes as a double";
    });
    closeWindow();
    EXPECT_EQ(text("labelTitle"), "中郎将");
}

TEST_F(OfficeTest, EveryTitleCanBeWonUpToTheHighest) {
    set("user.prestige", 1'000'000);
    openFeature(Feature::Title);
    // Eight taps, for ranks 2 to 9, lead to the highest title. There the label says that none
    // follows, and the button is disabled.
    for (int rank = 2; rank < 10; ++rank) tap("buttonTitleUp");
    EXPECT_EQ(text("labelCurTitle"), "丞相");
    EXPECT_EQ(label(1), "无下级爵位");
    EXPECT_FALSE(isEnabled("buttonTitleUp"));
}

TEST_F(OfficeTest, OddTitlesAndRewardsAreLeftOut) {
    // An id without a usable number has no title above it and yields null, while Title-0 leads to
    // Title-1.
    for (const char* id : {"", "Title", "Title-x"}) EXPECT_FALSE(findTitleAbove(id)) << id;
    EXPECT_EQ(findTitleAbove("Title-0"), findTitle("Title-1"));

    const auto texts = [](auto... each) { return Array::createWith(String::create(each)...); };
    XCITitle* title = XCITitle::create();
    title->setHeroId(texts("Hero-20", "Hero-none"));
    // None of these entries gives a line: the first lacks a count behind an underscore, the second
    // is unknown, the third names a hero and the last is empty.
    title->setItemId(texts("Equip-103", "Equip-none_1", "Hero-20_1", ""));
    // The position decides the kind: the first value is 粮草, left out because it is 0, and the
    // second gives 军令5.
    title->setUserItems(texts("0", "5"));
    constexpr int wei = 0, shu = 1, wu = 2, neutral = 3;
    // Hero-20 is named for one country and left out for the other three; the unknown hero is left
    // out for all four.
    EXPECT_EQ(describeTitle(*title, wei), "可获得武将“徐晃”\n军令5 ");
    for (const int country : {shu, wu, neutral}) EXPECT_EQ(describeTitle(*title, country), "军令5 ");

    set("user.titleId", "");
    openFeature(Feature::Title);
    EXPECT_EQ(text("labelCurTitle"), "当前无爵位");
    EXPECT_EQ(text("labelDefAdd"), "0%");
    EXPECT_FALSE(isEnabled("buttonGainSalary"));
}

// ---------------------------------------------------------------- captives

TEST_F(OfficeTest, CaptivesPayTributeAndAreReleasedToTheLast) {
    openFeature(Feature::Slaves);
    EXPECT_EQ(label(1), "俘虏（3/4）");
    EXPECT_EQ(label(3) + label(4) + label(5) + label(6) + label(7), "河北袁公24级校尉练习主公凶残");
    EXPECT_EQ(std::ranges::count(label(9), '\n'), 4);
    picture("captives");
    // The third captive shows a dash for tag 5 and has no tributes yet. After an hour and a change
    // of tabs his record ends with 160 silver.
    tapRow(2);
    EXPECT_EQ(label(5), "-");
    EXPECT_EQ(label(9), "");

    moveClock(3600);
    tap("征收");
    tap("俘虏");
    tapRow(2);
    EXPECT_THAT(label(9), testing::EndsWith("上贡银币160"));

    tapRow(1);
    refuseNext("FireSlaveAction");
    // Reading the log here sets its start, so the next call lists just what the tap on 免除 has
    // sent.
    sent();
    tap("免除");
    EXPECT_THAT(sent(), ElementsAre("FireSlaveAction"));
    EXPECT_EQ(rows().size(), 3u);
    tap("免除");
    EXPECT_EQ(risen(), "免除成功");
    // After a release nobody is selected, so that an immediate second tap cannot free the next
    // captive in the list.
    EXPECT_EQ(label(3), "-");
    tap("免除");
    EXPECT_EQ(rows().size(), 2u) << "a second tap releases nobody else";
    for (int i = 0; i < 2; ++i) {
        tapRow(0);
        tap("免除");
    }
    EXPECT_TRUE(sees("暂无俘虏"));
    EXPECT_EQ(label(1) + label(3), "俘虏（0/4）-");
    pass(3);
    picture("no captives");
    tap("免除");
    // One refused and three successful releases make 4; the tap on the empty list sent nothing.
    EXPECT_EQ(sent("FireSlaveAction").size(), 4u);
}

TEST_F(OfficeTest, CaptiveHasOneLordAtATime) {
    // One of the player's captives becomes the other's. He thereby leaves this player, and 3 of 4
    // fall to 2.
    edit([](practice::Player&) { practice::takeCaptive(practice::playerOf("captive-2"), practice::playerOf("captive-1")); });
    openFeature(Feature::Slaves);
    EXPECT_EQ(label(1) + label(3), "俘虏（2/4）江东小霸王");
}

TEST_F(OfficeTest, CaptivesShowOnlyAfterTheirTributes) {
    // Without the tribute records the page does not show the captives. Tapping the tab again
    // repeats the request.
    refuseNext("UpdateTributeRecordAction");
    openFeature(Feature::Slaves);
    EXPECT_FALSE(sees("免除"));
    tap("俘虏");
    EXPECT_TRUE(sees("免除"));

    tap("征收");
    hold("UpdateTributeRecordAction");
    tap("俘虏");
    EXPECT_FALSE(sees("免除"));
    // The player is back at the taxes when the records arrive, and their answer must not put the
    // captives in place of that page.
    tap("征收");
    release("UpdateTributeRecordAction");
    EXPECT_TRUE(find<XNodeTaxes>());
}

TEST_F(OfficeTest, TabsKeepTheirGates) {
    // The titles are gated by troopIndex and the captives by level, where 14 is one short of 15.
    // Both refused taps leave the tax page open.
    server.set("user.troopIndex", 9);
    set("user.level", 14);
    openFeature(Feature::Taxes);
    tap("爵位");
    EXPECT_EQ(told(), "功能暂未激活");
    tap("俘虏");
    EXPECT_EQ(told(), "官府等级到达15级，激活此功能");
    EXPECT_TRUE(find<XNodeTaxes>());
}

}  // namespace
