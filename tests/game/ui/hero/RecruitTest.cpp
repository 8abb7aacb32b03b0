/*
 * Hires, dismisses, searches for, teaches and buys heroes through the windows a player uses, and
 * compares what is shown with what the practice server has stored. The recruit page holds two
 * lists, hired and free, which share one selection, and its buttons act on that selection. A
 * typical flow taps, answers the question that opens, then reads the risen text or the server's
 * record. A refusal is arranged before the tap it is meant for and hits a single request. The shop
 * has a fixture of its own because it is opened by name.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/hero/recruit/XNodeHeroRecruit.h"
#include "game/ui/hero/recruit/XUIHeroEventListController.h"
#include "game/ui/hero/recruit/XUIHeroTeachController.h"
#include "game/ui/hero/shop/XNodeHeroInfo.h"
#include "game/ui/hero/shop/XUIBuyHeros.h"
#include "practice/hero/Heroes.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *searching = "HeroRecruitAction", *teaching = "HeroTeachAction";

struct RecruitTest : CityTest {
    void open() {
        tap("界面按钮_武将");
        tap(Target("buttonTabButtonClicked").at(3));
    }
    // A hero changes lists when he is hired or dismissed, so each target is bound to its
    // container. Finding him then also proves which list he is in.
    static Target hired(const std::string& name) { return Target("武将_" + name).in("herosContainer"); }
    static Target free(const std::string& name) { return Target("武将_" + name).in("recruitContainer"); }
    static Target inList(const std::string& name) { return Target("武将_" + name).in("container"); }
    std::string shownHero() const { return text(tagged(1).in("backNode")); }
    Json::Value hero(const std::string& id, const std::string& key) const { return server.get("items." + id + "." + key); }
};

TEST_F(RecruitTest, OneHeroIsSelectedInBothListsAndButtonsFollowHim) {
    set("items.hero-9.status", 1);
    open();
    picture("recruit");
    EXPECT_EQ(text("labelCost"), "200000") << "also of one whom he has hired";
    EXPECT_FALSE(isEnabled("buttonTeach"));
    tap("buttonRecruitClicked");
    EXPECT_EQ(told(), "请先选择招募武将");

    tap(free("马超"));
    EXPECT_EQ(shownHero(), "马超");
    EXPECT_EQ(text("labelCost"), "50000");
    EXPECT_TRUE(isEnabled("buttonTeach"));
    // Selecting a free hero has cleared the selection among the hired, so the dismissal finds
    // nobody. Hiring meets the reverse case below.
    tap("jieguButton");
    EXPECT_EQ(told(), "请先选择解雇武将");

    tap(hired("廖化"));
    EXPECT_EQ(shownHero(), "廖化");
    EXPECT_FALSE(isEnabled("jieguButton")) << "he is in the mine";
    tap("buttonRecruitClicked");
    EXPECT_EQ(told(), "请先选择招募武将");
    EXPECT_THAT(sent("HeroEmployOrFiredAction"), IsEmpty());
}

TEST_F(RecruitTest, HiredAndDismissedHeroesChangeLists) {
    open();
    const int coin = profile()->getCoin();
    tap(free("马超"));
    refuseNext("HeroEmployOrFiredAction", "稍后再试");
    tap("buttonRecruitClicked");
    EXPECT_EQ(told(), "稍后再试");
    tap("buttonRecruitClicked");
    EXPECT_EQ(risen(), "“马超”已招募");
    EXPECT_EQ(profile()->getCoin(), coin - 50000);
    EXPECT_FALSE(free("马超").findAny());

    tap(hired("关羽"));
    tap("jieguButton");
    // Declining must leave his status and equipment untouched. Agreeing then has to clear the
    // places that name him: the formation slot, the piece of equipment and his own list of pieces.
    answer(false);
    EXPECT_EQ(hero("hero-1", "status"), 4);
    EXPECT_EQ(server.get("items.equip-105.heroName"), "关羽");
    tap("jieguButton");
    answer(true);
    EXPECT_EQ(risen(), "“关羽”已解雇");
    EXPECT_EQ(hero("hero-1", "status").asInt(), 0);
    EXPECT_EQ(server.get("items.formation-1.heros")[1], "");
    EXPECT_EQ(server.get("items.equip-105.heroName"), "");
    for (const Json::Value& piece : hero("hero-1", "equips")) EXPECT_EQ(piece.asString(), "");

    // A fresh login rebuilds the lists from the server, which shows that both moves were stored
    // and not just drawn.
    logIn();
    tap("校场");
    tap(Target("buttonHeroClicked").at(3));
    EXPECT_TRUE(hired("马超").findAny());
    EXPECT_TRUE(free("关羽").findAny());
}

TEST_F(RecruitTest, SearchesListWhomTheyFindAndEarnPearls) {
    open();
    const int tokens = profile()->getToken(), gold = profile()->getGold(), pearls = profile()->getPearl();
    const size_t freeHeroes = rows("recruitContainer").size();
    EXPECT_TRUE(sees("iconToken") && !sees("iconGold") && sees("iconGold2") && !sees("iconToken2"));

    server.fixThrows({100, 0, 100});  // without luck, purple, the last of those at the banquet
    tap("buttonSearchYuanBaoClicked");
    EXPECT_EQ(profile()->getToken(), tokens - 2);
    ASSERT_EQ(rows().size(), 1u);
    EXPECT_THAT(texts(row(0)), testing::UnorderedElementsAre("寻访到“吕布”", "谁能挡我？"));
    closeWindow();
    EXPECT_TRUE(free("吕布").findAny());

    const size_t searches = sent(searching).size();
    const Vec2 search = screen::middleOf(node("buttonSearchClicked"));
    // One finger holds the search button while a tap switches to the other kind of search. Lifting
    // it must not start a search, since the press began under a different offer.
    press(search, 1);
    tap(Target("buttonSearchItemClicked").at(1));
    lift(search, 1);
    settle();
    EXPECT_EQ(sent(searching).size(), searches) << "the finger was meant for the banquet";
    // This brings him so near the reward that the next search earns it. The text about the pearl
    // rises late, hence nothing is seen at first and two seconds pass before the second look.
    server.set("hidden.heroDraws", 15);
    const int mails = profile()->getPReceiveMails()->getSource()->count();
    tap("buttonSearchClicked");
    picture("heroes found");
    const size_t found = rows().size();
    EXPECT_EQ(risen(), "");
    pass(2);
    EXPECT_EQ(risen(), "累计寻访次数达标\n1颗珍珠已发送到您的邮箱");
    closeWindow();
    EXPECT_EQ(rows("recruitContainer").size(), freeHeroes + 1 + found);
    EXPECT_EQ(profile()->getGold(), gold - 180);
    EXPECT_EQ(profile()->getPearl(), pearls + 1);
    edit([](practice::Player& player) { EXPECT_TRUE(player.findItem("PReceiveMail", "title", "寻访武将奖励")); });
    EXPECT_EQ(profile()->getPReceiveMails()->getSource()->count(), mails + 1);
    EXPECT_EQ(sent(searching).front()["recruitType"], 4);
    EXPECT_EQ(sent(searching).back()["recruitType"], 5);
    EXPECT_TRUE(sent(searching).front()["isGoldRecruit"].asBool());
    picture("recruit on a journey");
}

TEST_F(RecruitTest, PricesAndListsFollowTheServer) {
    open();
    tap(free("马超"));
    set("definitions.heroDefinition.heroGoldRecruitNeedRight", 777);
    // The window stays open during both changes and must redraw itself. Removing 甘宁 changes the
    // free list, yet the selection stays on 马超.
    edit([](practice::Player& player) { player.removeItem(player.item("PHero", "hero-14")); });
    EXPECT_EQ(text("labelName2"), "777");
    EXPECT_FALSE(free("甘宁").findAny());
    EXPECT_EQ(shownHero(), "马超");
}

TEST_F(RecruitTest, SearchThatCannotBePaidShowsTheWayToMore) {
    set("user.token", 1);
    set("user.gold", 179);
    open();
    // 179 gold is one short of the 180 this search costs, and a single token is one short of the
    // two that the other needs. Neither tap may reach the server.
    tap("buttonSearchClicked");
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    tap("buttonSearchYuanBaoClicked");
    EXPECT_EQ(told(), "军令不足");
    EXPECT_TRUE(sees("XUIBuyTokenCtrl"));
    EXPECT_THAT(sent(searching), IsEmpty());
}

TEST_F(RecruitTest, OnlyHeroesAreListedAsFound) {
    // Without a hero among the ids no window opens at all. In the mixed list below, the skill is
    // skipped and leaves no empty row, so 关羽 stands second of two.
    XUIHeroEventListController::showWithEvents({"Skill-1", "unknown"});
    settle();
    EXPECT_FALSE(window());
    XUIHeroEventListController::showWithEvents({"Hero-9", "Skill-1", "Hero-8"});
    settle();
    ASSERT_EQ(rows().size(), 2u);
    EXPECT_THAT(texts(row(1)), testing::UnorderedElementsAre("寻访到“关羽”", "关某的刀不斩无名之辈。"));
}

TEST_F(RecruitTest, TeacherPassesHisExperienceOnAndIsGone) {
    open();
    tap(free("甘宁"));
    tap("buttonTeach");
    tap(inList("诸葛亮"));
    EXPECT_EQ(window<XUIHeroTeachController>()->getLabelBottom()->getString(), "诸\n葛\n亮\n");
    picture("teaching");
    tap(inList("韩当"));

    set("user.coin", 19999);
    // With 19999 coins he is one short of 20000, so even a question answered with yes sends
    // nothing.
    tap("buttonTeachClicked");
    EXPECT_THAT(answer(true), HasSubstr("可传授50%的经验并且有几率增加武将属性，是否使用20000银币"));
    EXPECT_THAT(sent(teaching), IsEmpty());
    refuseNext(teaching, "稍后再试");
    tap("buttonTeachProClicked");
    EXPECT_THAT(answer(true), HasSubstr("可传授90%的经验并且有几率增加武将属性，是否使用100元宝"));
    EXPECT_EQ(told(), "稍后再试");

    // Read after the refusal and before the attempt on a pupil at the highest level. The final
    // difference of 100 thus proves that of the two attempts below only the successful one was
    // paid.
    const int gold = profile()->getGold();
    set("items.hero-10.level", practice::highestHeroLevel);
    tap("buttonTeachProClicked");
    answer(true);
    EXPECT_EQ(told(), "武将已达到最高等级");
    EXPECT_EQ(profile()->getGold(), gold);
    set("items.hero-10.level", 5);
    server.fixThrows({0});
    tap("buttonTeachProClicked");
    answer(true);
    EXPECT_EQ(risen(), "“韩当”获得9450经验\n兵力上限+50");
    EXPECT_EQ(hero("hero-10", "level").asInt(), 14);
    EXPECT_EQ(profile()->getGold(), gold - 100);
    EXPECT_FALSE(window<XUIHeroTeachController>());
    EXPECT_FALSE(free("甘宁").findAny());
}

TEST_F(RecruitTest, TeachingOpensAtItsLevelAndLeavesTheTalentsBehind) {
    set("user.level", 14);
    open();
    // 关羽 is selected when the page opens, so his dismissal needs no tap on him. As a free hero he
    // can then be the teacher.
    tap("jieguButton");
    answer(true);
    tap(free("关羽"));
    tap("buttonTeach");
    EXPECT_EQ(told(), "官府等级到达15级，激活此功能");
    EXPECT_FALSE(window<XUIHeroTeachController>());

    set("user.level", 15);
    tap("buttonTeach");
    tap("buttonTeachClicked");
    answer(true);
    EXPECT_FALSE(free("关羽").findAny());
    EXPECT_EQ(server.get("items.talent-1.pHeroId"), "");
}

TEST_F(RecruitTest, AnswersAfterTheWindowHasGoneOnlyReachTheProfile) {
    open();
    const int freeHeroes = heroRecords(false)->count();
    server.fixThrows({0, 0, 0});
    // The count is set close to the reward for searching. The three seconds after the release give
    // a late announcement time to arrive when its window has already gone.
    server.set("hidden.heroDraws", 19);
    hold(searching);
    tap("buttonSearchYuanBaoClicked");
    window()->hide();
    pass(1);
    release(searching);
    pass(3);
    EXPECT_EQ(heroRecords(false)->count(), freeHeroes + 1);

    open();
    tap(free("甘宁"));
    tap("buttonTeach");
    hold(teaching);
    tap("buttonTeachClicked");
    answer(true);
    // The teaching window and the page beneath it are both closed before the answer comes. The
    // count still returns to its start: one hero found above, one teacher gone here.
    for (XLUIViewController* each : screen::windows()) each->hide();
    pass(1);
    release(teaching);
    EXPECT_EQ(heroRecords(false)->count(), freeHeroes);
}

TEST_F(RecruitTest, PlayerWithoutHeroesSeesEmptyListsAndTeachesNobody) {
    edit([](practice::Player& player) {
        for (const practice::Record& each : player.items("PHero")) {
            // Only 甘宁 remains, and he is free. So nobody is selected at first, and later there is
            // no pupil for him to teach.
            if (each.uid() != "hero-14") player.removeItem(each);
        }
    });
    open();
    EXPECT_EQ(text("labelCost"), "-");
    tap("buttonTeach");
    EXPECT_EQ(told(), "请选择一个武将");
    tap(free("甘宁"));
    tap("buttonTeach");
    EXPECT_FALSE(sees("graphBottom"));
    tap("buttonTeachClicked");
    answer(true);
    EXPECT_THAT(sent(teaching), IsEmpty());
    closeWindow();

    tap(free("甘宁"));
    tap("buttonRecruitClicked");
    EXPECT_TRUE(sees("暂无在野武将"));
    EXPECT_EQ(shownHero(), "甘宁");
}

// ---------------------------------------------------------------- the shop

struct HeroShopTest : CityTest {
    void open() { openByName("XUIBuyHeros"); }
    void filter(const char* country, const char* colour) {
        tap(country);
        tap(colour);
        pass(0.3f);
    }
};

TEST_F(HeroShopTest, FiltersShowThoseForSaleAndTheCardOfTheChosenOne) {
    open();
    EXPECT_THAT(texts("herosContainer"), ElementsAre("曹洪"));
    struct Case {
        const char *country, *colour;
        std::vector<std::string> heroes;
        bool mayBuy;
    };
    for (const auto& [country, colour, heroes, mayBuy] : std::vector<Case>{{"群雄", "紫将", {"吕布"}, true},
                                                                           {"蜀国", "绿将", {"魏延"}, true},
                                                                           {"吴国", "黄将", {"孙策"}, false},
                                                                           {"魏国", "紫将", {"曹操", "司马懿"}, false}}) {
        filter(country, colour);
        EXPECT_EQ(texts("herosContainer"), heroes);
        // The first hero of the filtered list is shown without a tap on him. The trade button is
        // hidden for 吴国 and 魏国 but not for 群雄 and 蜀国.
        EXPECT_EQ(text("itemName"), heroes.front());
        EXPECT_EQ(sees("tradeButton"), mayBuy) << country;
    }
    // Three choices follow one another without a pause for the card to change. One card must be
    // left in the end, that of the last choice.
    tapHastily("武将_司马懿");
    tapHastily("武将_曹操");
    tapHastily("武将_司马懿");
    pass(0.5f);
    EXPECT_EQ(findAll<XNodeHeroInfo>().size(), 1u);
    EXPECT_EQ(text("itemSkill"), "落石滚木");
    picture("hero shop of another country");
}

TEST_F(HeroShopTest, BoughtHeroIsOwned) {
    open();
    filter("群雄", "紫将");
    picture("hero shop");
    set("user.gold", 1999);
    // The price is 2000: with 1999 the tap is turned down, and with exactly 2000 it succeeds and
    // leaves 0.
    tap("tradeButton");
    EXPECT_EQ(told(), "元宝不足");
    set("user.gold", 2000);
    tap("tradeButton");
    EXPECT_EQ(risen(), "武将“吕布”已成功购买");
    EXPECT_EQ(text("tradeButton"), "已拥有");
    EXPECT_EQ(profile()->getGold(), 0);

    logIn();
    open();
    filter("群雄", "紫将");
    EXPECT_EQ(text("tradeButton"), "已拥有");
    EXPECT_FALSE(node<XNodeHeroInfo>("XNodeHeroInfo")->getTradeButton()->isEnabled());
}

}  // namespace
