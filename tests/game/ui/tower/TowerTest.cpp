/*
 * Runs the tower and its exchange on a practice server. A tower run goes on by itself: one tap
 * starts it, each fight is a request of its own, and a report button per troop shows how far it
 * has come. The tests therefore wait for reports and not for fixed times, and count the sent
 * fights to prove that a run has paused or ended. The exchange tests compare the goods on the
 * screen with the server's hidden offers, which change with each refresh.
 */
#include "game/ui/tower/XUIBaizhanController.h"
#include "game/ui/tower/exchange/XNodeBaizhanExchange.h"
#include "game/world/XWorld.h"
#include "practice/kit/Kit.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *fighting = "TowerBattleAction", *listing = "BaiZhanExchangeAction", *buying = "CrystalExchangeAction";

struct TowerTest : CityTest {
    void enter() {
        tap("百战塔");
        tap("闯塔");
    }
    XNodeBaizhanBattle* tower() const { return find<XNodeBaizhanBattle>(); }
    // The buttons exist before their fights are over, so the tests ask whether one is seen and not
    // whether it is there.
    Node* report(int troop) const { return tower()->getButtonsReport()->at<Node>(troop); }
    void awaitReport(int troop) {
        waitUntil([&] { return sees(report(troop)); }, 20);
    }
};

TEST_F(TowerTest, FloorIsClearedTroopByTroopAndTheNextOneShows) {
    set("definitions.talentDefinition.towerTalentClearPro", 1);
    set("definitions.talentDefinition.towerTalentClearLockPro", 1);
    enter();
    picture("tower");
    EXPECT_THAT(text(row(0, "topContainer")), HasSubstr("天下归心无敌手"));
    EXPECT_TRUE(sees("第3层"));
    EXPECT_FALSE(sees("buttonRight"));
    // Counted before the run. The purchase in between takes 60 and the cleared floor gives 20,
    // which makes purple - 40 at the end. A client that added the reward to its old number would
    // show purple + 20.
    const int purple = profile()->getPurpleCrystalNum(), locks = profile()->getTalentClearLockNum();
    tap("buttonStart");
    EXPECT_TRUE(sees("正在挑战“守门校尉”"));
    tap("buttonLeft");
    EXPECT_TRUE(sees("第3层"));
    awaitReport(1);
    pass(2.5f);
    picture("tower run");
    awaitReport(3);
    set("user.purpleCrystalNum", purple - 60);  // what he buys meanwhile
    awaitReport(4);
    pass(0.5f);
    EXPECT_THAT(risen(), testing::AllOf(HasSubstr("获得20个紫水晶\n获得5个橙水晶"), HasSubstr("获得2个洗练道具\n获得1个洗练锁")));
    EXPECT_EQ(profile()->getTalentClearLockNum(), locks + 1);
    picture("tower cleared");
    // Taps between the cleared floor and the next one must neither start another run nor turn the
    // page. The count of five fights below, one for each troop, confirms it.
    for (const char* button : {"buttonStart", "buttonRight", "buttonLeft"}) tapBlindly(button);
    pass(6);
    EXPECT_TRUE(sees("第4层"));
    EXPECT_FALSE(sees(report(0)));
    EXPECT_EQ(sent(fighting).size(), 5u);
    EXPECT_EQ(profile()->getPurpleCrystalNum(), purple - 40);
    tap("buttonLeft");
    EXPECT_TRUE(sees("第3层"));
}

TEST_F(TowerTest, ReportPausesTheRunAndClosingEndsIt) {
    refuseNext("TopAction");
    enter();
    tap("buttonStart");
    // The ranking was refused when the window opened, so its tab has to ask again.
    tap(Target("buttonTabButtonClicked").at(0));
    EXPECT_TRUE(sees(row(0, "topContainer")));
    awaitReport(0);
    tap(report(0));
    EXPECT_NE(sceneType(), XSceneType::Home);
    waitFor("btnCloseClick", 120);
    // The report was on for a long time, yet no second fight was sent. The run goes on only after
    // it is closed.
    EXPECT_EQ(sent(fighting).size(), 1u);
    tap("btnCloseClick");
    awaitReport(1);

    tap("buttonClosedClicked");
    EXPECT_EQ(answer(false), "正在闯塔中，退出将需要重新闯塔，确定退出？");
    // Declining the question has kept the run alive. Now an answer is under way while the player
    // leaves, and its late arrival must not bring the window back.
    hold(fighting);
    waitUntil([&] { return server.heldCount() > 0; }, 5);
    tap("buttonClosedClicked");
    answer(true);
    release(fighting);
    pass(5);
    EXPECT_FALSE(window());
    // The server has counted three fights, among them the one whose answer was held, so the fourth
    // troop is next.
    EXPECT_EQ(server.get("hidden.nextTowerTroop"), "TowerTroop-304");
}

TEST_F(TowerTest, FightThatFallsDueWhileTheWindowClosesIsNotSent) {
    enter();
    tapHastily("buttonStart");
    tapHastily("buttonClosedClicked");
    // Brings the due time of the first fight into the moment when the window closes.
    pass(2.8f);
    answer(true);
    pass(5);
    EXPECT_THAT(sent(fighting), IsEmpty());
}

TEST_F(TowerTest, RunEndsWithADefeatARefusalOrAMissingTroop) {
    set("user.towerChallengeLevel", 10);
    enter();
    EXPECT_TRUE(sees("第10层"));
    refuseNext(fighting);
    tap("buttonStart");
    // The start button comes back when a run has ended, so it serves as the sign for each of the
    // three endings.
    waitUntil([&] { return canTap("buttonStart"); }, 5);
    EXPECT_EQ(told(), "refused");
    EXPECT_FALSE(sees(report(0)));

    tap("buttonStart");
    waitUntil([&] { return canTap("buttonStart"); }, 20);
    EXPECT_EQ(risen(), "战斗失败");
    EXPECT_TRUE(sees(report(0)));
    EXPECT_FALSE(sees(report(4)));

    const size_t fights = sent(fighting).size();
    // Without troops on the floor there is no opponent to name, so the run must end before a
    // request goes out.
    as<XCITower>(XCItemSpecManager::sharedManager()->getItemForID("Tower-10"))->setTroops(nullptr);
    tap("buttonStart");
    waitUntil([&] { return canTap("buttonStart"); }, 5);
    EXPECT_EQ(told(), "troop not found??");
    EXPECT_EQ(sent(fighting).size(), fights);

    edit([](practice::Player& player) { useCoolDown(player, practice::CoolDown::Tower, practice::hour); });
    tap("buttonStart");
    EXPECT_THAT(text("labelDes"), HasSubstr("闯塔冷却"));
}

TEST_F(TowerTest, WinNamesItsTalentsAndADrawEndsTheRun) {
    const auto answerWith = [&](const char* result) {
        // Two talents are announced, 奇谋 and 铁壁. The empty entry between the two & signs gives no
        // line, and neither does the part behind the @.
        Json::Value data = practice::object({{"掉落天赋", "奇谋&&铁壁@神速"}, {"天赋超过警告上限", "快满了"}});
        // The code is looked up in the server's own definitions, so the test does not depend on
        // its number.
        const Json::Value code = server.get(std::string("definitions.battleDefinition.") + result);
        data["items"]["added"].append(practice::object({{"className", "PBattleTower"}, {"uid", result}, {"result", code}}));
        server.setAnswer(fighting, [data](const Json::Value&) { return data; });
    };
    enter();
    answerWith("resultWin");
    tap("buttonStart");
    awaitReport(0);
    EXPECT_EQ(risen(), "战斗胜利\n获得奇谋\n获得铁壁");
    EXPECT_EQ(told(), "快满了");

    answerWith("resultDraw");
    awaitReport(1);
    EXPECT_EQ(risen(), "战斗平局");
    pass(4);
    EXPECT_TRUE(canTap("buttonStart"));
    // The draw was the second fight. A third would mean that the run had gone on.
    EXPECT_EQ(sent(fighting).size(), 2u);
}

// ---------------------------------------------------------------- the exchange

struct ExchangeTest : CityTest {
    void enter() {
        tap("百战塔");
        tap("兑换");
    }
    Node* unit(int index) const { return find<XNodeBaizhanGrid>()->getUnits()->at<Node>(index); }
    Json::Value offered(int kind, int index) { return server.get("hidden.crystalOffers")[std::to_string(kind)][index]; }
    // Goods may cost either colour or both, so the sum shows the whole price.
    int crystals() const { return profile()->getPurpleCrystalNum() + profile()->getOrangeCrystalNum(); }
};

TEST_F(ExchangeTest, EachKindIsExchangedAndRefreshed) {
    set("user.orangeCrystalNum", 500);
    enter();
    // Counted up before its first use, so the tabs are the kinds 1, 2 and 3 in the server's
    // offers.
    int kind = 0;
    for (const char* tab : {"装备兑换", "宝石兑换", "天赋兑换"}) {
        SCOPED_TRACE(tab);
        ++kind;
        tap(tab);
        picture(tab);
        tap(unit(5));
        const Json::Value goods = offered(kind, 5);
        const int before = crystals(), gold = profile()->getGold();
        tap("buttonExc");
        EXPECT_EQ(sent(buying).back()["itemId"], goods["id"]);
        EXPECT_EQ(risen(), "获得“" + XCItemSpecManager::sharedManager()->getItemForID(goods["id"].asString())->getName() + "”");
        EXPECT_EQ(crystals(), before - goods["purple"].asInt() - goods["orange"].asInt());

        tap("buttonRefreshClicked");
        EXPECT_EQ(sent(listing).back()["flushType"], kind);
        // The purchase before it took crystals and no gold, so the refresh alone accounts for the
        // 20.
        EXPECT_EQ(profile()->getGold(), gold - 20);
        // A refresh chooses unit 12 anew, though unit 5 was chosen before it. The button must buy
        // what is shown now.
        tap("buttonExc");
        EXPECT_EQ(sent(buying).back()["itemId"], offered(kind, 12)["id"]);
        set("user.purpleCrystalNum", 500);
    }
}

TEST_F(ExchangeTest, NewGoodsThatAnErrorHasHiddenAreShown) {
    enter();
    hideNext(listing);
    tap("buttonRefreshClicked");
    tap("buttonExc");
    // The server's goods had changed already when the error came. Buying its new unit 12 proves
    // that the client does not offer the old ones.
    EXPECT_EQ(sent(buying).back()["itemId"], offered(1, 12)["id"]);
}

TEST_F(ExchangeTest, ListOutlastsARefusalAndUnknownGoodsCannotBeBought) {
    edit([](practice::Player& player) {
        Json::Value& offer = player.hidden()["crystalOffers"]["1"];
        for (int i = 0; i < 16; ++i) offer[i] = practice::object({{"id", i ? "Equip-605" : "Equip-705"}, {"purple", 999}});
        // One offer names something that is no goods and one is not even an object. As unit 12 is
        // the first choice, the exchange button has nothing to sell either.
        offer[12]["id"] = "Hero-1";
        offer[13] = 7;
    });
    refuseNext(listing);
    enter();
    const int gold = profile()->getGold();
    tap("buttonRefreshClicked");
    EXPECT_EQ(profile()->getGold(), gold) << "no price stood there yet";
    EXPECT_FALSE(sees(unit(12)) || sees(unit(13)) || sees("buttonExc"));
    set("user.gold", 0);
    tap("buttonRefreshClicked");
    EXPECT_EQ(told(), "元宝不足");
    EXPECT_TRUE(screen::buttonOf(node("装备兑换"))->isSelected());
    tap(unit(1));
    EXPECT_TRUE(sees("45~50"));
    const Vec2 exchange = screen::middleOf(node("buttonExc"));
    // The finger goes down while unit 1 is chosen and comes up when unit 0 is.
    press(exchange, 1);
    tapHastily(unit(0));
    lift(exchange, 1);
    settle();
    EXPECT_THAT(sent(buying), IsEmpty()) << "a finger rested on the button of other goods";
    pass(0.3f);
    EXPECT_THAT(texts("rightContainer"), testing::IsSupersetOf({"鎏金虎符", "250", "225~250", "999"}));
    // Reading the record empties it, so the next look holds just what the purchase sent. A refused
    // purchase must not ask for the list again.
    sent();
    tap("buttonExc");
    EXPECT_EQ(told(), "紫水晶不足");
    EXPECT_EQ(risen(), "");
    EXPECT_THAT(sent(), ElementsAre(buying));
    EXPECT_THAT(texts("rightContainer"), Contains("鎏金虎符"));
}

TEST_F(ExchangeTest, PageFromTheSpecificationsHasARowForEachPart) {
    auto* tower = XUIBaizhanController::create();
    // Has to be set before the window opens, and leaves the exchange as its sole page.
    tower->setNodeClasses({"XNodeBaizhanExchange"});
    open(tower);
    EXPECT_FALSE(sees(unit(3)) || sees("buttonRefreshClicked"));
    tap(unit(6));
    pass(0.3f);
    picture("exchange by specification");
    tap("buttonExc");
    EXPECT_EQ(risen(), "获得“赤兔”");
    EXPECT_EQ(profile()->getOrangeCrystalNum(), 5);
    tap("buttonDressEquip");
    EXPECT_NE(window(), tower);
}

}  // namespace
