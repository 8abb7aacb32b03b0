/*
 * Plays through the hero window, mainly its hero and training pages and the rebuilding of troops.
 * Taps start the actions, and the results are read from labels by their tags, from the messages
 * and from the practice server's records. Changed records put a hero right at a limit, such as the
 * level for an advance or the last exploits. Heroes are added or removed before the window opens,
 * so that its list is built from them.
 */
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/hero/XNodeHeroHero.h"
#include "game/ui/hero/XNodeHeroLevelStar.h"
#include "game/ui/hero/XNodeHeroTrain.h"
#include "game/ui/hero/XUIHeroController.h"
#include "game/ui/hero/XUIHeroRebuiltController.h"
#include "practice/hero/Heroes.h"
#include "tests/game/CityFixture.h"

namespace {

using Texts = std::vector<std::string>;

// 关羽, "hero-1", is selected at first: level 30, advanced three times, and not transferred yet.
struct HeroWindowTest : CityTest {
    // Without a tab the window stays on its first page.
    void open(const char* tab = nullptr) {
        tap("buttonHeroClicked");
        if (tab) tap(tab);
    }
    // Searched by the base type, so it finds whichever page is shown. It is asked anew each time,
    // because a change of tab brings another page.
    XNodeHeroBase* page() const { return find<XNodeHeroBase>(); }
    static Texts labels(const XLNode* holder, std::initializer_list<int> tags) {
        Texts found;
        for (int tag : tags) found.push_back(holder->tgetXLLabelTTF(tag)->getString());
        return found;
    }
    // Reads the figures of the hero himself, which the training page shows as well; ofPage reads
    // those that belong to one page.
    Texts ofHero(std::initializer_list<int> tags) const { return labels(page()->getBackNode(), tags); }
    Texts ofPage(std::initializer_list<int> tags) const { return labels(page()->getXuiNode(), tags); }
    Texts card(int place) const { return texts(window()->getXuiNode()->getChildByTag(place)); }
    practice::Number stored(const std::string& path) const { return server.get(path).asInt64(); }
};

TEST(HeroFiguresTest, PotentialLosesItsDecimalAtAHundred) {
    // One decimal below a hundred, as 12.34 gives "12.3", and none from 100 on.
    for (const auto& [value, text] : {std::pair{0.0f, "0.0"}, {12.34f, "12.3"}, {99.94f, "99.9"}, {100.0f, "100"}})
        EXPECT_EQ(XNodeHeroBase::convertValue(value), text);
}

TEST_F(HeroWindowTest, FeaturesLeadToTheirTabsAndTheTipFitsTheScreen) {
    using Creator = XUIControllerCreator;
    int tab = 0;
    // The features stand in the order of the tabs, so the counter runs along with them from 0 to
    // 4.
    for (auto type : {Creator::HeroAdvanced, Creator::HeroTrain, Creator::HeroEquip, Creator::HeroRecruit, Creator::Formation}) {
        openFeature(type);
        // Must end the test on failure, as the next line uses the window without asking.
        ASSERT_TRUE(window<XUIHeroController>());
        EXPECT_EQ(window<XUIHeroController>()->getCurTag(), tab);
        EXPECT_EQ(find<XNodeHeroHero>() != nullptr, tab == 0);
        EXPECT_EQ(find<XNodeHeroTrain>() != nullptr, tab == 1);
        closeWindow();
        ++tab;
    }
    open();
    tap("showXG");
    // Gives the tip time to come up before its corner is measured.
    pass(0.5f);
    ASSERT_TRUE(sees("先手率"));
    const Vec2 corner = XLNodeUtil::convertPointToWorldSpace(node("先手率")->getParent(), XL_RIGHT_TOP);
    EXPECT_LE(corner.x, _screenPos.x);
    EXPECT_LE(corner.y, _screenPos.y);
}

TEST_F(HeroWindowTest, HiredHeroesStandInOrderAndKeepTheSelection) {
    edit([](practice::Player& player) {
        // Two heroes alike but for their uids, to see that equals keep a settled order at the end
        // of the list.
        for (const char* uid : {"twin-1", "twin-2"}) giveHero(player, "Hero-34", true, practice::object({{"uid", uid}}));
    });
    Texts uids;
    for (Ref* each : *sortedHiredHeroes()) uids.push_back(as<XPHero>(each)->getPHero()->getUid());
    EXPECT_THAT(uids, ElementsAre("hero-1", "hero-3", "hero-5", "hero-4", "hero-2", "hero-7", "hero-6", "hero-8", "hero-9",
                                  "hero-10", "twin-1", "twin-2"));

    open();
    tap("武将_诸葛亮");
    set("items.hero-3.upgradeTimes", 9);
    page()->refreshTableView();
    // Nine advances lift him from the second row to the first, index 1 to 0. The selection has to
    // move with the hero, not stay on the row.
    EXPECT_EQ(page()->getHeroTable()->getSelectedCell()->getIndex().index, 0u);
    EXPECT_THAT(ofHero({1, 101}), ElementsAre("诸葛亮", "9阶"));
}

TEST_F(HeroWindowTest, FiguresFollowTheSelectionAndTheServer) {
    open();
    EXPECT_THAT(ofHero({1, 2, 3, 4, 6, 8, 10, 12, 101}),
                ElementsAre("关羽", "30级", "骑将", "力劈华山", "10.5", "10.8", "9.0", "0/3000", "3阶"));
    EXPECT_THAT(ofPage({1, 2, 3, 4, 5, 6, 7, 8, 9}),
                ElementsAre("轻骑兵", "1.20", "1.00", "1.10", "0.90", "0.60", "0.80", "3", "25"));
    EXPECT_TRUE(isEnabled("buttonRe"));
    set("items.hero-1.baseForce", 57.9);
    // Nothing is tapped here: the open page has to take up the new figure by itself within this
    // time.
    pass(5.1f);
    // 57.9 is cut to 57, not rounded to 58.
    EXPECT_THAT(ofHero({7}), ElementsAre("57"));

    tap("武将_刘备");
    EXPECT_TRUE(sees("专属"));
    picture("hero with his own troops");
    tap("武将_徐庶");
    EXPECT_FALSE(sees("专属"));
    EXPECT_FALSE(isEnabled("buttonRe"));
    // One picture after three heroes, so each choice replaces the former troops instead of adding
    // to them.
    EXPECT_EQ(node("nodeArmySprite")->getChildren().size(), 1u);
    picture("hero who has not advanced");

    set("items.hero-1.armyId", "");
    // Choosing him again fills the page from the record that has lost its troops.
    tap("武将_关羽");
    EXPECT_THAT(ofPage({1, 2, 8, 9}), testing::Each("-"));
    EXPECT_THAT(node("nodeArmySprite")->getChildren(), IsEmpty());
    tap("buttonRebuilt");
    EXPECT_EQ(told(), "armyID == null");
}

TEST_F(HeroWindowTest, HeroIsAdvancedAndTransferredAsFarAsHisLevelAllows) {
    open();
    refuseNext("HeroAdvancedAction", "不行");
    tap("buttonAdvanced");
    EXPECT_EQ(told(), "不行");
    EXPECT_EQ(risen(), "");

    const auto attack = stored("items.hero-1.normalatk");
    tap("buttonAdvanced");
    EXPECT_EQ(risen(), "“关羽”升至4阶");
    EXPECT_GT(stored("items.hero-1.normalatk"), attack);
    tap("buttonAdvanced");  // at just the level that it needs
    // The level asked for rises by 5 with each advance: 25 at rank 3, 30 at rank 4 and 35 now. At
    // level 30 he could advance twice, and the button locks at rank 5.
    EXPECT_THAT(ofPage({8, 9}), ElementsAre("5", "35"));
    EXPECT_FALSE(isEnabled("buttonAdvanced"));

    tap("buttonTrans");
    EXPECT_EQ(risen(), "“关羽”转职成功");
    EXPECT_THAT(ofPage({1}), ElementsAre("精骑兵"));
    EXPECT_EQ(text("labelTransLevel"), "60");
    EXPECT_FALSE(isEnabled("buttonTrans"));

    set("items.hero-1.level", 60);
    set("items.hero-1.upgradeTimes", 10);
    // The hero was changed on the server to level 60 and rank 10, just what the last transfer and
    // the top rank need; the new login brings this to the window.
    logIn();
    open();
    tap("buttonTrans");
    EXPECT_EQ(text("labelTransLevel"), "-");
    EXPECT_FALSE(isEnabled("buttonTrans"));
    EXPECT_THAT(ofPage({9}), ElementsAre("-"));
    // At the top rank the button can still be tapped and answers with a message, whereas the
    // transfer button is locked.
    tap("buttonAdvanced");
    EXPECT_EQ(told(), "已达到最高阶数");
    tap("训练");
    EXPECT_THAT(ofPage({1100, 1200, 1201, 1206}), ElementsAre("当前阶数：10", "已达到最高阶数", "", ""));
}

TEST_F(HeroWindowTest, TrainingCostsExploitsUntilTheCoolDownLocks) {
    open("训练");
    tap("武将_韩当");
    EXPECT_THAT(ofPage({1100, 1102, 1200, 1202}), ElementsAre("当前阶数：0", "0.0", "下级阶数：1", "1.1"));
    const auto exploits = stored("user.exploits");
    const Texts before = ofPage({1001});
    tap("buttonFastTrain");
    EXPECT_EQ(risen(), "“韩当”获得500经验");
    // A level asks for a hundred times its number, so the 500 gained fill level 5 exactly and
    // leave 0 of 600.
    EXPECT_THAT(ofHero({2, 12}), ElementsAre("6级", "0/600"));
    EXPECT_NE(ofPage({1001}), before);
    EXPECT_EQ(stored("user.exploits"), exploits - 100);

    set("user.exploits", exploits + 200);
    tap("buttonFastTrainOneKey");
    EXPECT_EQ(risen(), "“韩当”获得2500经验");
    // 2500 are five trainings of 500. They pay 600, 700 and 800 for levels 6 to 8, and the 400
    // left over count towards the 900 of level 9.
    EXPECT_THAT(ofHero({2, 12}), ElementsAre("9级", "400/900"));
    pass(3);
    picture("hero in training");
    // The cool down has locked, so this tap opens the cooling window instead of training. Once
    // that is confirmed, the next tap adds 500 to the 400 and reaches level 10.
    tap("buttonFastTrain");
    EXPECT_TRUE(window<XUICoolingTimeController>());
    tap("buttonConfirmClicked");
    tap("buttonFastTrain");
    EXPECT_THAT(ofHero({2}), ElementsAre("10级"));

    set("user.fastTrainLocked", true);
    set("user.exploits", 99);
    tap("buttonFastTrainOneKey");
    // He has 99 exploits and a training costs 100. The lack is told although the cool down is
    // locked too.
    EXPECT_EQ(told(), "战功不足");
    // The first training, the one-key training and the one after the cool down. The taps while
    // locked or too poor sent nothing.
    EXPECT_EQ(sent("HeroFastTrainAction").size(), 3u);
}

TEST_F(HeroWindowTest, ANameMayHoldMarks) {
    // The messages below carry the name, and signs such as < and & would spoil it if they were
    // read as markup.
    sortedHiredHeroes()->at<XPHero>(0)->getIModel()->setName("关<&羽");
    open();
    tap("buttonAdvanced");
    EXPECT_EQ(risen(), "“关<&羽”升至4阶");
    tap("训练");
    tap("buttonFastTrain");
    EXPECT_EQ(risen(), "“关<&羽”获得500经验");
    tap("阵法");
    tap("buttonDeploy");
    EXPECT_EQ(risen(), "“关<&羽”已下阵");
}

TEST_F(HeroWindowTest, OnlyHeroesAtHomeTrain) {
    open("训练");
    for (int status = 0; status <= 4; ++status) {
        set("items.hero-3.status", status);
        tap("武将_诸葛亮");
        EXPECT_EQ(isEnabled("buttonFastTrain"), status == 0 || status == 4) << status;
        EXPECT_EQ(isEnabled("buttonFastTrainOneKey"), status == 0 || status == 4) << status;
        // Choosing another hero in between makes the next tap a new choice, which reads the new
        // status.
        tap("武将_关羽");
    }
}

TEST_F(HeroWindowTest, TroopsAreDrawnTwiceAndKept) {
    open();
    // Opens the rebuilding window; its own button has the same name, so each further tap on it is
    // a draw.
    tap("buttonRebuilt");
    EXPECT_THAT(card(2), IsEmpty());
    EXPECT_FALSE(sees("buttonComfirm"));
    picture("rebuilding");
    // Settles the chance in the draws, as the names below would vary otherwise.
    server.fixThrows({0, 0});
    tap("buttonRebuilt");
    EXPECT_THAT(card(2), Contains("游骑兵"));
    tap("buttonRebuilt");
    // Nothing is taken over before it is confirmed: the first card keeps his present troops while
    // the second shows the newest draw.
    EXPECT_THAT(card(1), Contains("轻骑兵"));
    EXPECT_THAT(card(2), Contains("护卫骑"));
    tap("buttonComfirm");
    EXPECT_EQ(risen(), "“关羽”重修为“护卫骑”");
    EXPECT_FALSE(window<XUIHeroRebuiltController>());
    EXPECT_THAT(ofPage({1}), ElementsAre("护卫骑"));

    tap("buttonRebuilt");
    tap("buttonRebuilt");
    tap("buttonCancel");
    EXPECT_THAT(ofPage({1}), ElementsAre("护卫骑"));
    // A cancelled draw is used up all the same: two before the confirmation and one after it spend
    // the three free ones.
    EXPECT_EQ(text("labelRebuiltCount"), "0");
    passMidnight();
    EXPECT_EQ(stored("user.rebuiltFreeTimes"), 3);
}

TEST_F(HeroWindowTest, FurtherRebuildsAreAskedAndPaidFor) {
    set("user.rebuiltFreeTimes", 1);
    const auto gold = stored("user.gold");
    open();
    tap("buttonRebuilt");
    // The last free one, which an error hides.
    hideNext("HeroRebuiltAction");
    tap("buttonRebuilt");
    tap("buttonRebuilt");
    EXPECT_EQ(answer(false), "重修次数已经用完，是否使用20元宝强制重修？");
    tap("buttonRebuilt");
    answer(true);
    // Charged once, for the accepted question; the declined one cost nothing.
    EXPECT_EQ(stored("user.gold"), gold - 20);

    set("definitions.heroDefinition.heroRebuiltHuoBi", true);
    set("user.token", 3);
    tap("buttonRebuilt");
    EXPECT_EQ(answer(true), "重修次数已经用完，是否使用2军令强制重修？");
    EXPECT_EQ(stored("user.token"), 1);
    tap("buttonRebuilt");
    // 3 - 2 has left one 军令, too few for a price of 2, so agreeing is not enough.
    answer(true);
    EXPECT_EQ(told(), "军令不足");
    EXPECT_EQ(sent("HeroRebuiltAction").size(), 3u);
}

TEST_F(HeroWindowTest, AnswersMayComeAfterTheWindowHasGone) {
    // Holds back the answer to a tap, hides all windows and only then lets the answer through. It
    // must neither fail on the windows that are gone nor open one.
    const auto leaveWhileWaiting = [this](const char* button, const std::string& action) {
        hold(action);
        tap(button);
        for (XLUIViewController* each : screen::windows()) each->hideByDefaultAnim();
        // Lets the hiding come to its end, so that the windows are really gone when the answer
        // arrives.
        pass(1);
        release(action);
        EXPECT_FALSE(window());
    };
    open("训练");
    leaveWhileWaiting("buttonFastTrain", "HeroFastTrainAction");
    open();
    leaveWhileWaiting("buttonAdvanced", "HeroAdvancedAction");
    open();
    tap("buttonRebuilt");
    leaveWhileWaiting("buttonRebuilt", "HeroRebuiltAction");
    open();
    // The server did the work though nobody saw the answer: one training of 500 and the advance
    // from 3 to 4 show when the window is opened again.
    EXPECT_THAT(ofHero({12, 101}), ElementsAre("500/3000", "4阶"));
}

TEST_F(HeroWindowTest, FirstStrikeGrowsWithTheLord) {
    open();
    // 0.75 for each level of the lord: 30 give 22.50 and 31 give 23.25. The "+1" goes when his VIP
    // ends.
    EXPECT_TRUE(sees("22.50+1↑"));
    set("user.level", 31);
    set("user.isVipAlive", false);
    EXPECT_TRUE(sees("23.25"));
}

TEST_F(HeroWindowTest, StarsCountHalves) {
    set("items.hero-1.upgradeTimes", 5);
    // The node is never added to a parent, so this reference is what keeps it alive.
    const RefPtr<XNodeHeroLevelStar> stars = XNodeHeroLevelStar::create();
    stars->update(sortedHiredHeroes()->at<XPHero>(0));
    ASSERT_EQ(stars->getChildren().size(), 3u);
    const auto shape = [&](int i) { return as<Sprite>(stars->getChildren()[i])->getTextureRect().origin; };
    // Rank 5 makes two whole stars and a half one. The half star shows by its other place in the
    // texture.
    EXPECT_EQ(shape(0), shape(1));
    EXPECT_NE(shape(1), shape(2));
    stars->update(sortedFreeHeroes()->at<XPHero>(0));
    // The same node is used again, so the stars of the former hero have to be taken away.
    EXPECT_THAT(stars->getChildren(), IsEmpty());
}

TEST_F(HeroWindowTest, PlayerWithoutHeroesSeesEmptyPages) {
    edit([](practice::Player& player) {
        for (const practice::Record& hero : player.items("PHero")) player.removeItem(hero);
    });
    open();
    EXPECT_TRUE(sees("暂无英雄"));
    EXPECT_FALSE(sees("heroIcon"));
    // Each label falls back to a dash or to nothing, so no figure of an earlier hero or of the
    // layout is left.
    EXPECT_THAT(ofHero({1, 2, 5, 6, 11, 101}), ElementsAre("-", "", "-", "", "-/-", "-"));
    for (const char* button : {"buttonRe", "buttonAdvanced", "buttonTrans", "buttonRebuilt"}) EXPECT_FALSE(isEnabled(button));
    picture("no heroes");
    tap("buttonDetailClicked");
    tap("训练");
    tap("buttonFastTrain");
    // With nobody chosen the tap must end before a request is sent.
    EXPECT_THAT(sent("HeroFastTrainAction"), IsEmpty());
}

}  // namespace
