/*
 * Plays the farm through its windows, from sowing to harvest and on to robbing the neighbours, and
 * disturbs it with refused, lost, late and malformed answers. The tests prepare plots at the
 * server and then enter the farm or have it reload, because the scene draws what its last answer
 * told. Taps are judged by what hangs on a plot, by the messages and by the requests sent.
 * FarmOnScreenTest repeats the layout check on two screen sizes.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "game/ui/farm/XNodePlant_Right.h"
#include "practice/chat/Chat.h"
#include "tests/game/ui/farm/FarmFixture.h"

namespace {

struct FarmTest : FarmFixture {
    static XNodePlant_Left* left() { return XUILogicManager::sharedManger()->getXNodePlant_Left(); }
    // The link holds the owner's uid, with or without a comma and his name after it. This way a
    // test can go to any farm without opening the list.
    void visit(const char* link) {
        XNodePlant_userNode::create(std::string(link))->visitOwner();
        settle();
    }
};

TEST_F(FarmTest, FromTheBuildingToTheHarvest) {
    tap("农场");
    tap("buttonPlantClicked");
    ASSERT_EQ(sceneType(), XSceneType::Plant);
    picture("farm");

    tapPlot(0);
    picture("farm plot panel");
    tap("buttonLevelUpClicked");
    set("definitions.userProfileDefinition.levelUpNeedGold", "30&60");
    // The question was opened at the old price of 20, and the price has risen to 30 before it is
    // answered. Consent to 20 must not buy at 30, so a second question follows.
    EXPECT_EQ(answer(true), "是否花费20元宝升级该土地？");
    EXPECT_EQ(answer(true), "是否花费30元宝升级该土地？");
    pass(0.3f);
    picture("farm raising");
    tapBlindly("shopClicked");
    ASSERT_FALSE(window()) << "nothing takes a touch while the land is raised";
    waitUntil([&] { return text(on(0, Tag::Hand)) == "2级"; });
    EXPECT_EQ(plot(0)->getNodeSprite()->getCurAction(), 1);
    EXPECT_EQ(profile()->getGold(), 4970);

    tapPlot(0);
    tap("buttonLevyClicked");
    picture("farm sowing window");
    tap("yesClicked");
    EXPECT_EQ(told(), "请选择开垦英雄～");
    // Without a hero the window gives a message, and no seed leaves for the server.
    EXPECT_THAT(sent(sowing), IsEmpty());

    tap("chooseHero");
    tap("黄将");
    tap("buttonUp");
    picture("farm side panel");
    closeWindow();
    EXPECT_EQ(text("heroHead"), "刘备");
    for (const int index : {0, 1, 2}) tapPlot(index);
    EXPECT_EQ(server.get("hidden.seeds.ISeed-1"), 3);
    EXPECT_EQ(text("statu"), "播种中");
    // A little over one second, so that the countdown has ticked and written its text.
    pass(1.1f);
    EXPECT_THAT(text(on(2, Tag::Clock)), testing::StartsWith("00 : 0"));
    tap("chooseHero");
    EXPECT_THAT(told(), HasSubstr("还在农忙中～"));
    tapPlot(1);
    EXPECT_EQ(text(on(1, Tag::Bubble)), "作物暂时不可收获");
    picture("farm sown");

    tap("deleteClicked");
    EXPECT_EQ(text("statu"), "铲除中");
    EXPECT_FALSE(sees("换种子"));
    // Plot 3 is bare, so this tap sends nothing. The one request counted below comes from plot 2.
    tapPlot(3);
    tapPlot(2);
    EXPECT_EQ(sent(digging).size(), 1u);
    EXPECT_EQ(text(on(2, Tag::Hand)), "1级");
    tap("noDeleteClicked");
    EXPECT_FALSE(sees("statu"));

    waitUntil([&] { return statusOf(0) == 3; }, 70);
    EXPECT_EQ(sent(growing).at(0)["toState"], 3);
    moveClock(300);  // in the background
    settle();
    // Status 4 is ripe, so two ripe plots add up to 8.
    EXPECT_EQ(statusOf(0) + statusOf(1), 8);
    EXPECT_FALSE(on(0, Tag::Clock));
    tapPlot(0);
    EXPECT_TRUE(sees("获得10个小麦"));
    EXPECT_EQ(text("exp"), "200");
    picture("farm harvest");
    // The harvest works by the hand above the plot as well as by the ground tapped before.
    tap(on(1, Tag::Hand));
    EXPECT_EQ(server.get("hidden.fruits.ISeed-1"), 19);
    pass(5.2f);
    EXPECT_THAT(plot(0)->getAbove()->getChildren(), IsEmpty());
    tap("outClicked");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(FarmTest, BelowTheLevelTheFarmerWorks) {
    define("plantSearchLevelUp", 31);
    define("isOpenMiniGameTop", false);
    // The hero is sent although the player's level is still too low. The farmer hides him until
    // level 31, and then he appears in the bar.
    sendHero();
    enterFarm();
    EXPECT_EQ(text("heroHead"), "农夫");
    EXPECT_FALSE(sees("chooseHero") || sees("exp") || sees("integral") || sees("buttonTop"));
    tap("stolenClicked");
    EXPECT_THAT(told(), HasSubstr("31级"));

    // Either way of sowing may bring the immortal herb.
    tapPlot(0);
    tap("buttonLevyClicked");
    // A throw of 0 lets the herb come. It is fixed again before the second sowing, since the
    // window and the tap on a plot are tested separately.
    server.fixThrows({0});
    tap("yesClicked");
    EXPECT_TRUE(on(0, Tag::Crop));
    EXPECT_EQ(sent(sowing).at(0)["heroId"].asString(), "");
    server.fixThrows({0});
    tap(plot(3));
    EXPECT_EQ(risen(), "恭喜您种植的植物进化成仙草成功!");
    EXPECT_EQ(farm()->getRecord(3)->getPropertyStdStr("cropId"), "ISeed-9");
    picture("farm with the farmer");

    tap("取消播种");
    tapPlot(1);
    EXPECT_TRUE(sees("XUIPlantSelectCtrl"));

    set("user.level", 31);
    EXPECT_EQ(text("heroHead"), "刘备");
    EXPECT_TRUE(sees("chooseHero"));
}

TEST_F(FarmTest, HisOwnImmortalHerbsBringThreePearlsAWeek) {
    enterFarm();
    const int pearls = profile()->getPearl();
    // Puts two herbs into the ground that were sown 2000 seconds ago and so are ripe, has the farm
    // fetch them, and harvests both. The result counts from the start of the test: 2, then 3
    // because the fourth herb exceeds the week's limit, then 5 after a week.
    const auto harvestTwo = [&] {
        for (const int index : {0, 1}) plant(index, 2000, "ISeed-9");
        farm()->checkPlant();
        settle();
        for (const int index : {0, 1}) tapPlot(index);
        return profile()->getPearl() - pearls;
    };
    EXPECT_EQ(harvestTwo(), 2);
    EXPECT_EQ(harvestTwo(), 3);
    picture("farm pearls");
    const Json::Value records = server.get("hidden.farmThefts");
    EXPECT_TRUE(records[records.size() - 1]["isFull"].asBool()) << "the last one of the week says so";
    moveClock(7 * 86400);
    EXPECT_EQ(harvestTwo(), 5);
}

TEST_F(FarmTest, LockedPlotsOfferTheTopUpAndTheBarSlides) {
    enterFarm();
    tapPlot(6);
    EXPECT_THAT(answer(false), HasSubstr("已被收回"));
    tapPlot(7);
    EXPECT_THAT(answer(true), HasSubstr("购买周卡月卡"));
    ASSERT_TRUE(window());
    closeWindow();
    recharge(6);
    EXPECT_FALSE(on(6, Tag::Lock));

    // Kept before the bar slides away, to prove that it comes back to the same place.
    const Vec2 place = screen::middleOf(node("shopClicked"));
    Node* shop = node("shopClicked");
    tap("closeClicked");
    pass(0.3f);
    EXPECT_GT(screen::middleOf(shop).x, 830);
    tap("openClicked");
    pass(0.3f);
    EXPECT_NEAR(screen::middleOf(shop).x, place.x, 0.01);
    EXPECT_TRUE(canTap("closeClicked"));
}

TEST_F(FarmTest, WhatGrowsOnAPlotThatHasClosedKeepsNoHeroAndWaits) {
    sendHero();
    set("user.shortVipType", 7);
    // The plot has to be open for the sowing, so the card is given just for this moment and is
    // gone again before the farm is entered.
    plant(7, 200);
    set("user.shortVipType", 0);
    enterFarm();
    tap("chooseHero");
    tap("黄将");
    tap("buttonUp");
    // Status 0 means that he is free, although his crop is still in the ground. On an open plot a
    // growing crop would have kept him busy.
    EXPECT_EQ(server.get("items.hero-5.status"), 0);
    closeWindow();
    server.act("rival-12", stealing, practice::object({{"uid", uid}, {"plantId", 7}}));
    set("user.shortVipType", 7);
    enterFarm();
    tapPlot(7);
    EXPECT_TRUE(sees("获得9个小麦"));
    EXPECT_EQ(text("exp"), "0") << "nobody was there to learn from it";
}

TEST_F(FarmTest, RefusalsLeaveNoDeadPlot) {
    sendHero();
    plant(0, 70);
    plant(1, 200);
    enterFarm();

    refuseNext(harvesting, "不行");
    tapPlot(1);
    EXPECT_EQ(told(), "不行");
    // The refused harvest has left the plot usable, and the second tap succeeds and leaves bare
    // earth, status 1.
    tapPlot(1);
    EXPECT_EQ(statusOf(1), 1);

    moveClock(20);
    tap("deleteClicked");
    refuseNext(digging);
    tapPlot(0);
    tap("noDeleteClicked");
    pass(1.1f);
    EXPECT_TRUE(on(0, Tag::Crop));
    // Sown 70 seconds ago and 20 more since, 90 of the wheat's 120 seconds have passed, so less
    // than 30 may remain. A clock going on from where the digging stopped it would show about 50.
    EXPECT_LT(text(on(0, Tag::Clock)), "00 : 00 : 30") << "it counts on from the present time";

    plant(1, 200);
    farm()->checkPlant();
    settle();
    answerWith(harvesting, "{}");
    tapPlot(1);
    EXPECT_TRUE(on(1, Tag::Hand)) << "nothing was harvested";
    answerWith(harvesting, R"({"message": "不行"})");
    // The server now has a fresh crop while the farm still shows a ripe one. Status 2 can
    // therefore come only from a new request.
    plant(1, 0);
    tapPlot(1);
    EXPECT_EQ(text(on(1, Tag::Bubble)), "不行");
    EXPECT_EQ(statusOf(1), 2) << "after a notice the plots are asked for anew";
    visit("rival-11");
    answerWith(stealing, R"({"msg": "偷过了还来！"})");
    tapPlot(2);
    EXPECT_EQ(text(on(2, Tag::Bubble)), "偷过了还来！");
    EXPECT_TRUE(on(2, Tag::Crop));
}

TEST_F(FarmTest, AnErrorThatHidesARisenLevelDoesNotHideTheNextPrice) {
    enterFarm();
    tapPlot(0);
    tap("buttonLevelUpClicked");
    // The server carries out the order, but the client gets an error instead of the answer. The
    // farm has to find out by itself that the level has risen, and the next question must name the
    // price of the new level.
    hideNext("PlantLevelUpAction");
    EXPECT_EQ(answer(true), "是否花费20元宝升级该土地？");
    waitUntil([&] { return text(on(0, Tag::Hand)) == "2级"; });
    tapPlot(0);
    tap("buttonLevelUpClicked");
    EXPECT_EQ(answer(false), "是否花费50元宝升级该土地？");
}

TEST_F(FarmTest, WhatAnErrorHidesIsSeenAtOnce) {
    sendHero();
    enterFarm();
    tap("chooseHero");
    tap("黄将");
    hideNext("PlantHeroSelectAction");
    // He is already the chosen hero, so the button recalls him instead of sending him.
    tap("buttonUp");
    EXPECT_EQ(text(left()->getHeroHead()), "") << "刘备 has been recalled";
    tap("白将");
    hideNext("PlantHeroSelectAction");
    tap("buttonUp");
    closeWindow();
    EXPECT_EQ(text("heroHead"), "廖化");

    tapPlot(0);
    tap("buttonLevyClicked");
    hideNext(sowing);
    tap("yesClicked");
    hideNext(sowing);
    tapPlot(1);
    EXPECT_TRUE(on(0, Tag::Crop) && on(1, Tag::Crop));
    // The error has not ended the sowing mode, so the second plot could be sown without opening
    // the window again.
    EXPECT_EQ(text("statu"), "播种中");

    visit("rival-12");
    hideNext(stealing);
    tapPlot(2);
    EXPECT_FALSE(on(2, Tag::Hand));
}

// Or he would read one message after the other.
TEST_F(FarmTest, AfterAnErrorThePlotsAreAskedForOnce) {
    sendHero();
    enterFarm();
    setFarmMode("ISeed-1");
    hideNext(sowing);
    // The request that follows the error fails as well, up to nine times. It must stay quiet, so
    // the one message told is that of the sowing.
    server.setFault(loading, {.kind = PracticeServer::Fault::Kind::HttpStatus, .times = 9, .code = 503});
    tapPlot(0);
    pass(10);
    EXPECT_EQ(told(), "服务器错误 (http status = 502)");
    // One request on entering and one after the error. In the ten seconds the farm does not try
    // again by itself.
    EXPECT_EQ(sent(loading).size(), 2u);
    server.setFault(loading, {.times = 0});
    // The tap first fetches the plots that are still owed, and the crop sown behind the error
    // appears.
    tapPlot(0);
    EXPECT_TRUE(on(0, Tag::Crop));
}

TEST_F(FarmTest, APlotThatIsNewInTheListCanBeUsed) {
    const auto plot = [](int id) {
        return practice::object({{"plantId", id}, {"status", 1}, {"isOpen", true}, {"plantLevel", 3}});
    };
    Json::Value plots = practice::list({plot(0)});
    // The answer is made anew for each request from the list captured by reference, so a plot
    // appended later is in the next one.
    server.setAnswer(loading, [&](const Json::Value&) {
        return practice::object({{"PlantCount", static_cast<int>(plots.size())}, {"Plants", plots}});
    });
    enterFarm();
    plots.append(plot(1));
    // The top-up makes the farm load again, and this brings the second plot.
    recharge(6);
    EXPECT_EQ(text(on(1, Tag::Hand)), "3级");
    tapPlot(1);
    EXPECT_TRUE(sees("XUIPlantSelectCtrl"));
}

TEST_F(FarmTest, AfterARefusedReloadATapAsksAgain) {
    plant(0, 10);
    refuseNext(loading);
    enterFarm();
    tapPlot(0);
    ASSERT_TRUE(on(0, Tag::Crop)) << "the first answer was refused, and the earth was bare";
    tap("deleteClicked");
    // The digging itself succeeds and the reload after it is refused. The next tap then just asks
    // again and shows the bare plot, and the one after that opens the choice of seeds.
    refuseNext(loading);
    tapPlot(0);
    tap("noDeleteClicked");
    tapPlot(0);
    EXPECT_EQ(text(on(0, Tag::Hand)), "1级");
    tapPlot(0);
    EXPECT_TRUE(sees("XUIPlantSelectCtrl"));
}

TEST_F(FarmTest, AFingerThatRestsOnAPlotDoesNotDigThere) {
    plant(0, 10);
    enterFarm();
    const Vec2 crop = groundOf(0);
    // Finger 1 goes down before the digging mode starts and up after it. The press belongs to the
    // old mode, so lifting must not count as a tap in the new one.
    press(crop, 1);
    tap("deleteClicked");
    lift(crop, 1);
    settle();
    EXPECT_THAT(sent(digging), IsEmpty());
}

TEST_F(FarmTest, HalfTimeIsNotToldEverySecondToAServerThatDisagrees) {
    // nowTime is in seconds and endTime in milliseconds, so 1050 - 1000 leaves 50 seconds. Of the
    // wheat's 120 this is past half time, but the status stays at 2 in each answer.
    const char* sown = R"({"PlantCount": 1, "nowTime": "1000",
        "Plants": [{"plantId": 0, "status": 2, "cropId": "ISeed-1", "isOpen": true, "endTime": 1050000}]})";
    for (const char* action : {loading, growing}) answerWith(action, sown);
    refuseNext(growing);
    enterFarm();
    pass(4);
    EXPECT_EQ(sent(growing).size(), 1u);
    enterFarm();
    pass(4);
    // The list keeps the request of the first visit, so 2 means one for each time the farm was
    // entered.
    EXPECT_EQ(sent(growing).size(), 2u);
    EXPECT_THAT(text(on(0, Tag::Clock)), testing::StartsWith("00 : 00 : 4"));
}

TEST_F(FarmTest, ARefusedHeroLeavesTheBarAsItWas) {
    sendHero();
    enterFarm();
    tap("chooseHero");
    tap("白将");
    refuseNext("PlantHeroSelectAction");
    // Refused and held back as well, so there is a moment in which the bar already shows the new
    // hero. The late refusal has to bring back the old one.
    hold("PlantHeroSelectAction");
    tap("buttonUp");
    EXPECT_EQ(left()->getFarmHeroUid(), "hero-9");
    release("PlantHeroSelectAction");
    EXPECT_EQ(left()->getFarmHeroUid(), "hero-5");
    EXPECT_EQ(text(left()->getHeroHead()), "刘备");
}

TEST_F(FarmTest, AReloadStopsTheCountdownOfAPlotThatHasRipened) {
    plant(0, 115);
    enterFarm();
    pass(1.1f);
    ASSERT_TRUE(on(0, Tag::Clock));
    // The crop was 115 seconds old, and its countdown would end after 5 more. Now the server calls
    // it ripe, so the 8 seconds below would show a countdown that was left running, by the clock
    // or by a request.
    plant(0, 200);
    farm()->checkPlant();
    pass(8);
    EXPECT_FALSE(on(0, Tag::Clock));
    EXPECT_THAT(sent(growing), IsEmpty());
}

TEST_F(FarmTest, WhoWakesHisPhoneBeforeItHasANetworkStaysOnTheFarm) {
    plant(0, 10);
    enterFarm();
    // Both the report of the ripened crop and the reload are lost once. The farm must try again
    // without asking the player anything.
    for (const char* action : {growing, loading}) loseNext(action);
    moveClock(3600);
    settle();
    EXPECT_EQ(question(), "");
    waitUntil([&] { return statusOf(0) == 4; });
    EXPECT_TRUE(on(0, Tag::Hand));
}

TEST_F(FarmTest, AFarmThatHasBeenLeftDoesNothingToTheNext) {
    sendHero();
    plant(0, 117);
    enterFarm();
    // Holds on to the scene after it has been left, so that its answers and calls still arrive
    // somewhere and can be seen to have no effect.
    const RefPtr<XSceneFarm> own = farm();
    hold(loading);
    own->checkPlant();
    settle();
    hold("PlantIninStolenAction");
    XNodePlant_userNode::create(std::string("rival-15,某人"))->visitOwner();
    // Called on the scene that has been left, this must send nothing: the 2 loading requests
    // counted below are the entry and the call before the visit.
    own->checkPlant();
    release(loading);
    // The late answer of the old farm is no longer counted, and the one request left is the
    // neighbour's.
    EXPECT_EQ(XUILogicManager::sharedManger()->requestsInFlight, 1);
    release("PlantIninStolenAction");
    EXPECT_EQ(XUILogicManager::sharedManger()->requestsInFlight, 0);
    // The own crop was 117 seconds old and would ripen in this time. Its report must not go out
    // from a neighbour's farm.
    pass(5);
    EXPECT_EQ(sent(loading).size(), 2u);
    EXPECT_THAT(sent(growing), IsEmpty());
    EXPECT_EQ(text("text3"), "暂无武将");
    EXPECT_THAT(left()->getHeroHead()->getChildren(), IsEmpty());
}

TEST_F(FarmTest, AnswersWithPartsMissingHarmNothing) {
    const char* broken = R"({"PlantCount": 99, "hero": "nobody", "iHeroId": "nobody", "stolenRecord": [7], "Plants": [3,
        {"plantId": 99}, {"plantId": -1}, {"plantId": 2, "status": 4, "cropId": "unknown", "isOpen": true},
        {"plantId": 3, "status": 2, "cropId": "unknown", "isOpen": true, "plantLevel": 99}]})";
    answerWith(loading, broken);
    answerWith("PlantIninStolenAction", broken);
    enterFarm();
    // Of the five entries, the bare 3 and the ids 99 and -1 are dropped. Plots 2 and 3 stay, and
    // the PlantCount of 99 is not believed.
    EXPECT_EQ(farm()->getRecords()->count(), 2);
    EXPECT_TRUE(sees("暂无摸金信息"));
    EXPECT_EQ(left()->getFarmHeroUid(), "");
    // Reading without a name empties the list, so the check below sees just what the tap and the
    // two seconds have sent.
    sent();
    tapPlot(0);
    pass(2);
    EXPECT_FALSE(window() || on(2, Tag::Crop) || on(2, Tag::Hand));
    EXPECT_THAT(sent(), IsEmpty());

    visit("rival-11");
    for (const int index : {0, 2}) tapPlot(index);
    EXPECT_THAT(sent(stealing), IsEmpty());
}

struct FarmOnScreenTest : FarmTest, testing::WithParamInterface<Size> {
    Size stageSize() const override { return GetParam(); }
};

TEST_P(FarmOnScreenTest, TickerAndTitleLeaveTheClocksFree) {
    const auto expectFree = [&](const char* name) {
        edit([](practice::Player& player) { practice::postNotice(player, "天下震动！"); });
        pass(6);
        picture(name);
        // The title exists on a neighbour's farm only, so it joins the ticker when it is found.
        std::vector<Node*> pieces{node("clipZone")};
        if (Node* title = node("的农场")) pieces.push_back(title);
        for (int plot = 0; plot < 8; ++plot) {
            Node* clock = on(plot, Tag::Clock);
            // A plot without a clock has nothing that could be covered, and the empty list skips
            // it.
            for (Node* piece : clock ? pieces : std::vector<Node*>())
                EXPECT_FALSE(boxInWorld(piece).intersectsRect(boxInWorld(clock))) << screen::describe(piece) << " over " << plot;
        }
    };
    plant(0, 0, "ISeed-2");
    enterFarm();
    expectFree("farm ticker");
    visit("rival-11,官渡老卒");
    ASSERT_TRUE(sees("官渡老卒的农场"));
    expectFree("farm ticker of a neighbour");
}

INSTANTIATE_TEST_SUITE_P(On, FarmOnScreenTest, testing::Values(Size{800, 480}, Size{2400, 1080}),
                         [](const auto& info) { return std::to_string(static_cast<int>(info.param.width)) + "Wide"; });

// ---------------------------------------------------------------- other players

TEST_F(FarmTest, NeighboursAreRobbedByTapAndByHand) {
    enterFarm();
    tap("stolenClicked");
    EXPECT_EQ(told(), "请先种植农场！");
    visit("rival-12");
    tap("nextClicked");
    EXPECT_EQ(told(), "请先种植农场！");
    tap("homeClicked");
    // Robbing is refused while nothing grows on the own farm, so something is sown before the list
    // is opened.
    plant(0, 0, "ISeed-2");
    tap("stolenClicked");
    EXPECT_EQ(findAll<XNodePlant_userNode>().size(), 4u);
    EXPECT_THAT(texts(), testing::IsSupersetOf({"偷粮", "官渡老卒(23级)", "可收获"}));
    picture("farm stealing list");
    tap("goToPlantClicked");
    ASSERT_EQ(sceneType(), XSceneType::PlantStolen);
    EXPECT_TRUE(sees("官渡老卒的农场"));
    EXPECT_EQ(text("heroHead"), "魏延");
    pass(1.1f);
    picture("farm of a neighbour");

    tapPlot(5);
    EXPECT_EQ(text(on(5, Tag::Bubble)), "还未播种！");
    tapPlot(0);
    EXPECT_EQ(told(), "作物暂时不可摸金！");
    tapPlot(3);
    EXPECT_EQ(text(on(3, Tag::Bubble)), "被偷惨了，在来我放狗了！");
    EXPECT_FALSE(on(3, Tag::Hand));
    tapPlot(2);
    EXPECT_TRUE(sees("摸到2个南瓜"));
    EXPECT_TRUE(on(2, Tag::Crop));  // the reload has drawn it again
    tapPlot(2);
    EXPECT_EQ(text(on(2, Tag::Bubble)), "偷过了还来！");

    tap("nextClicked");
    EXPECT_TRUE(sees("小乔初嫁的农场"));
    hold(stealing);
    tap(on(4, Tag::Hand));
    EXPECT_TRUE(isRequestInFlight());
    release(stealing);
    // The uid has to be that of the farm reached by nextClicked, not of the one robbed before.
    EXPECT_EQ(sent(stealing).back()["uid"], "rival-12");
    EXPECT_TRUE(on(4, Tag::Crop) && !on(4, Tag::Hand));

    tap("outClicked");
    // The manager must not go on pointing to a neighbour whose farm has been left.
    EXPECT_EQ(XUILogicManager::sharedManger()->getXNodePlant_userNode(), nullptr);
}

TEST_F(FarmTest, AThiefsNameLeadsToTheEnemiesAndToHisFarm) {
    // The comma parts uid and name in a link, and the other characters could be taken for markup
    // or the end of a string. The name has to come through whole, in the list as in the title.
    const std::string name = "<a,\"b\">";
    server.set("user.name", name, "rival-20");
    plant(0, 200);
    server.act("rival-20", stealing, practice::object({{"uid", uid}, {"plantId", 0}}));
    enterFarm();
    tap(name);
    picture("farm thief");
    tap("btnBadClick");
    EXPECT_EQ(risen(), "已成功将对方加入仇人列表");
    EXPECT_EQ(sent("SearchPVPBadTargetAction").at(0)["uid"], "rival-20");

    tap(name);
    tap("btnFarmClick");
    EXPECT_EQ(told(), "请先种植农场！");
    plant(1, 0);
    tap(name);
    tap("btnFarmClick");
    EXPECT_TRUE(sees(name + "的农场"));
    EXPECT_EQ(farm()->getOwnerUid(), "rival-20");
    tap("homeClicked");
    ASSERT_EQ(sceneType(), XSceneType::Plant);

    XChatScrollView* thefts = find<XChatScrollView>();
    // The server knows rival-12 by another name, so the title below shows that the name is taken
    // from the link.
    thefts->setLastLinkAtt("rival-12,乙");
    XActionDefault::create(loading)->send(thefts, &XChatScrollView::checkStolenClicked);
    settle();
    EXPECT_TRUE(sees("乙的农场"));
}

}  // namespace
