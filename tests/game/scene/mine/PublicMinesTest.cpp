/*
 * Plays the public mines against a practice server, from the entrance through battle, seizure and
 * doubling to the end of a holding. The mine manager fetches the mines; the map's figures and an
 * open mine window both show what it got. Battles leave the scene and come back to the window, so
 * several tests check what survives that trip. Others move the clock or hold answers back, to see
 * that the mines are asked for once and that late answers move nobody.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/request/mine/XMineManager.h"
#include "game/scene/mine/XControllerMineSelector.h"
#include "game/ui/battle/XUIBattleResult.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/mine/MineBars.h"
#include "game/ui/mine/XUIMineCtrl.h"
#include "game/ui/mine/XUIMineOptions.h"
#include "game/world/XWorld.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSprite.h"

using practice::list;
using practice::object;

// In each zone mine 4 is the player's, 7 is held by a weak rival, and 6 is free.
struct PublicMinesTest : CityTest {
    static constexpr int own = 4, free = 6, foreign = 7;

    void enter() {
        tap("XControllerMiniGame");
        tap("XControllerMine");
        ASSERT_EQ(sceneType(), XSceneType::Mine);
    }
    static XController* mine(int index) {
        for (XLController* each : screen::figures()) {
            // Goes by the mine's own index and skips figures of other kinds. The result is null
            // where no such mine is on the map, and it is looked up anew because scenes change
            // between calls.
            auto* selector = as<XControllerMineSelector>(each);
            if (selector && selector->getindex() == index) return selector;
        }
        return nullptr;
    }
    // Those that can be pressed.
    std::string buttons() const {
        std::string names;
        for (const char* name : {"btnTake", "btnForce", "btnDouble", "btnAddBad", "btnHelp"}) {
            // Joins the labels in the order of the list, with a blank between them. A button that
            // is visible but disabled is left out, so an empty string means that nothing can be
            // pressed.
            if (sees(name) && isEnabled(name)) names += names.empty() ? text(name) : " " + text(name);
        }
        return names;
    }
    void playBattle() {
        // The limit keeps a battle without a result from hanging the test. If it is reached, the
        // tap below has no result window to close.
        for (int i = 0; i < 5000 && !window<XUIBattleResult>(); ++i) step(1, 0.25f);
        tap("btnCloseClick");
    }
    void attack() {
        tap("btnTake");
        playBattle();
    }
    std::string seizuresLeft() const { return find<XNodeMineTime>()->getTimeLabel()->getString(); }
};

TEST_F(PublicMinesTest, EntranceAppearsWithTheLevelAndARefusalKeepsThePlayerOutside) {
    set("user.level", 19);
    tap("XControllerMiniGame");
    EXPECT_FALSE(sees("建筑物_银矿"));
    set("user.level", 20);
    // The level now suffices, so it is the server that keeps the player out, and its words must
    // reach him.
    refuseNext("MineMapAction", "矿区关闭");
    tap("建筑物_银矿");
    EXPECT_EQ(told(), "矿区关闭");
    EXPECT_EQ(sceneType(), XSceneType::MiniGame);
}

TEST_F(PublicMinesTest, EveryMineOfEachZoneCanBeTapped) {
    enter();
    const char* firstHolders[] = {"小", "逍", "五"};
    for (int zone = 0; zone < 3; ++zone) {
        SCOPED_TRACE(zone);
        picture("public mines " + std::to_string(zone));
        EXPECT_EQ(text(Target("labelName").in("XNodeMineTop")), "矿区" + std::to_string(zone + 1));
        EXPECT_EQ(sees("btnLeft"), zone > 0);
        EXPECT_EQ(sees("btnRight"), zone < 2);
        // A point 20 units over each mine's origin must meet no menu, in all three zones and with
        // whichever arrows are shown there.
        for (int index = 0; index < 9; ++index)
            EXPECT_EQ(screen::takerAt(mine(index)->getNode()->convertToWorldSpace({0, 20})), nullptr) << index;
        EXPECT_EQ(text(mine(0)), firstHolders[zone]);
        if (zone < 2) tap("btnRight");
    }
    tap(mine(own));
    EXPECT_EQ(text("mineLabelTitle"), "4级银矿");
}

struct PublicMinesOnWideScreenTest : PublicMinesTest {
    Size stageSize() const override { return {2400, 1080}; }
};

TEST_F(PublicMinesOnWideScreenTest, AllRowsLieBetweenThePlateAndTheButtons) {
    enter();
    // The mines must fit between the lower edge of the plate with the arrows and the upper edge of
    // the task button. A wide, low stage leaves the least room for that.
    const float plate = boxInWorld(node("btnRight")).getMinY(), buttons = boxInWorld(node("buttonTaskClicked")).getMaxY();
    for (int index = 0; index < 9; ++index) {
        const Rect picture = mine(index)->getNodeSprite()->getContentRect();
        // The picture's edges are in the mine's own coordinates and must be brought into the world
        // to be compared with the two limits.
        const auto heightOf = [&](float y) { return mine(index)->getNode()->convertToWorldSpace({0, y}).y; };
        EXPECT_LT(heightOf(picture.getMaxY()), plate) << index;
        EXPECT_GT(heightOf(picture.getMinY()), buttons) << index;
    }
}

TEST_F(PublicMinesTest, FreeMineIsWonAndDoubledAndRunsOut) {
    enter();
    tap(mine(free));
    EXPECT_EQ(text("nameLvLabel"), "无");
    EXPECT_EQ(buttons(), "攻打");
    picture("free mine");
    attack();
    // The battle replaced the map, and the window must come back by itself for the same mine, now
    // with its new owner.
    ASSERT_TRUE(window<XUIMineCtrl>());
    EXPECT_EQ(text("nameLvLabel"), "练习主公   (30级)");
    EXPECT_EQ(buttons(), "双倍");
    EXPECT_EQ(text("rewardLabel"), "20000银币");

    const int gold = profile()->getGold();
    // The first tap is refused and must change neither the label nor the reward. The second goes
    // through and turns 20000 into 40000, after which the button is gone.
    refuseNext("MineDoubleModelAction");
    tap("btnDouble");
    EXPECT_FALSE(sees("doubleLabel"));
    tap("btnDouble");
    EXPECT_TRUE(sees("doubleLabel"));
    EXPECT_EQ(text("rewardLabel"), "40000银币");
    EXPECT_EQ(profile()->getGold(), gold) << "no price stands there";
    EXPECT_EQ(buttons(), "");
    picture("own mine");

    tap("btnCloseClick");
    const auto coin = profile()->getCoin();
    tap(mine(free));
    sent();
    moveClock(30 * 60);  // in the background
    settle();
    // The map and the open window both notice that the time is over, yet a single request may go
    // out.
    EXPECT_THAT(sent(), ElementsAre("MineMapAction"));
    EXPECT_EQ(text("nameLvLabel"), "无");
    EXPECT_EQ(text(mine(free)), "");
    // The doubled reward is paid when the holding ends.
    EXPECT_EQ(profile()->getCoin(), coin + 40000);

    tap("btnCloseClick");
    tap("buttonCityTop");
    enter();
    EXPECT_FALSE(window()) << "the window opens by itself only after a battle";
}

TEST_F(PublicMinesTest, AWindowAsksForTheMinesOnceATickAfterItShowsZero) {
    enter();
    tap(mine(foreign));
    // Jumps to five seconds before the end, so that the last ticks run at normal pace and the
    // moment of the request can be seen.
    moveClock(window<XUIMineCtrl>()->getLabelCD()->getTime() - 5);
    sent();
    waitUntil([&] { return text("labelCD") == "00:00"; });
    pass(0.5f);
    EXPECT_THAT(sent(), IsEmpty()) << "the holding is not over yet";
    pass(1);
    settle();
    EXPECT_THAT(sent(), ElementsAre("MineMapAction"));
    EXPECT_EQ(text("nameLvLabel"), "无");

    // The mine is free now and has nothing left to count. Neither the window that stayed open nor
    // one opened afresh may ask again, however late it is.
    for (const bool isOpen : {true, false}) {
        moveClock(2 * 3600);
        if (!isOpen) closeWindow();
        if (!isOpen) tap(mine(foreign));
        pass(3);
        EXPECT_THAT(sent(), IsEmpty());
    }
}

TEST_F(PublicMinesTest, HeldMineIsWornDownAndSeized) {
    set("hidden.enemies", list());
    enter();
    EXPECT_EQ(seizuresLeft(), "5");
    tap(mine(foreign));
    tap("btnAddBad");
    EXPECT_EQ(risen(), "已成功将对方加入仇人列表");
    EXPECT_EQ(sent("SearchPVPBadTargetAction").back()["uid"], "rival-03");
    attack();
    // One victory takes half of the bar. The second empties it, and the sign for seizing takes the
    // bar's place.
    EXPECT_EQ(window<XUIMineCtrl>()->getTimerBar()->getPercentage(), 50);
    EXPECT_EQ(buttons(), "攻打 加仇人");
    picture("foreign mine");
    attack();
    EXPECT_TRUE(sees("seizeGraph"));
    EXPECT_FALSE(sees("barBottom"));
    picture("mine to seize");
    tap("btnForce");
    EXPECT_EQ(risen(), "抢占成功！");
    EXPECT_EQ(text(mine(foreign)), "练");
    EXPECT_EQ(seizuresLeft(), "4");

    // A replay only covers the bar, and its digits have no minus.
    XBattleEntry::enterBattleFromJT(
        practice::toBase64(R"({"fightHeaders": [{}, {}], "fightHeros": [[], []], "fightCommands": []})"));
    settle();
    // Makes sure that the replay has really begun. Otherwise the pop below would take away the
    // mines themselves.
    ASSERT_NE(sceneType(), XSceneType::Mine);
    XWorld::sharedWorld()->popScene();
    settle();
    set("user.mineSeizeNum", 9);
    // Five less nine would be -4, so the number has to stop at zero.
    EXPECT_EQ(seizuresLeft(), "0");
}

TEST_F(PublicMinesTest, ApprenticeCallsHisMasterWhoWinsTheMineBack) {
    // The player joins as the pupil, which makes rival-25 his master. The client has to catch up
    // before the mine window can offer his help.
    server.act(uid, "PracticeSectPair", object({{"partnerUid", "rival-25"}, {"isTeacher", false}}));
    catchUp();
    enter();
    tap(mine(foreign));
    EXPECT_EQ(buttons(), "攻打 加仇人");
    tap("btnCloseClick");
    tap(mine(own));
    EXPECT_EQ(buttons(), "攻打 加仇人 师父救援");
    tap("btnHelp");
    EXPECT_EQ(risen(), "已向师父发送请求!");

    moveClock(70);
    // Asks by hand, since no holding that the window watches has ended. The answer brings the mine
    // back to the player, which is why doubling is offered again.
    XMineManager::sharedManager()->request();
    settle();
    tap("btnCloseClick");
    tap(mine(own));
    EXPECT_EQ(buttons(), "双倍");

    tap("btnCloseClick");
    set("definitions.shiTuDefinition.shiTuIsOpen", false);
    tap(mine(free));
    EXPECT_FALSE(sees("btnHelp"));
    picture("mine without masters");
}

TEST_F(PublicMinesTest, ARefusedWayToTheMinesIsForgotten) {
    enter();
    // He is in the mines already, so the refused request leaves him there. The wish to open them
    // must not linger and act on a later answer.
    refuseNext("MineMapAction");
    openFeature(XUIControllerCreator::PublicMines);
    tap(mine(own));
    moveClock(3600);  // its time is over, and the window asks for the mines
    ASSERT_TRUE(waitUntil([&] { return isEnabled("btnTake"); }));

    // Refuses the request that should lead back from the battle, so he ends at home. The window
    // remembered for his return must be forgotten too, or it would pop up when he enters the mines
    // by himself.
    refuseNext("MineMapAction");
    attack();
    ASSERT_TRUE(waitUntil([&] { return sceneType() == XSceneType::Home; }, 3));
    enter();
    EXPECT_FALSE(window<XUIMineCtrl>());
}

TEST_F(PublicMinesTest, LateAndIncompleteAnswersHarmNothing) {
    enter();
    tap(mine(own));
    // An answer that lists no mines, not even the one just doubled. The open window has to live
    // without its data.
    server.setAnswer("MineDoubleModelAction", [](const Json::Value&) {
        return object({{"矿json", object({{"矿map", list()}})}});
    });
    tap("btnDouble");
    EXPECT_EQ(text("nameLvLabel"), "练习主公   (30级)") << "a mine that has gone stays as it was shown";
    tap("btnCloseClick");
    tap(mine(own));
    tap("btnTake");
    // The mine has no owner's id left, so the attack must end in this message and not in a battle.
    EXPECT_EQ(told(), "mine uid emtpy");
    tap("btnCloseClick");

    // Fetches the full list again, so that the next case starts with the mine in place.
    XMineManager::sharedManager()->request();
    settle();
    tap(mine(own));
    hold("MineDoubleModelAction");
    tap("btnDouble");
    XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    settle();
    release("MineDoubleModelAction");
    EXPECT_EQ(sceneType(), XSceneType::Home);

    // The way into the mines is still waiting for its answer when the player goes elsewhere. The
    // late answer must not pull him out of the world map.
    hold("MineMapAction");
    openFeature(XUIControllerCreator::PublicMines);
    XWorld::sharedWorld()->replaceScene(XSceneType::World);
    settle();
    release("MineMapAction");
    EXPECT_EQ(sceneType(), XSceneType::World);
}

TEST_F(PublicMinesTest, LongLogScrollsAndAnEmptyZoneShowsNoHolders) {
    // The 3 is no text and must not break the list. Six lines remain, more than the box can show
    // at once.
    const Json::Value log = list({"一", "二", 3, "三", "四", "五", "六"});
    const Json::Value only =
        object({{"区号", 0}, {"序号", own}, {"矿级别", 1}, {"拥有者", "甲"}, {"拥有者国家", 1}, {"记录", log}});
    server.setAnswer("MineMapAction", [&](const Json::Value&) {
        return object({{"矿json", object({{"矿map", list({only})}})}});
    });
    enter();
    tap(mine(own));
    const Node* box = node("recContainer");
    const auto isInBox = [&](const char* line) {
        Node* label = node(Target(line).in("recContainer"));
        // Lines scrolled out still exist as labels, so finding one is not enough: its middle must
        // lie within the box, measured in the box's own coordinates.
        return label && Rect({0, 0}, box->getContentSize()).containsPoint(box->convertToNodeSpace(screen::middleOf(label)));
    };
    EXPECT_TRUE(isInBox("一"));
    drag("recContainer", {0, 60});
    pass(1);
    EXPECT_TRUE(isInBox("六"));
    picture("mine with a long log");

    tap("btnCloseClick");
    EXPECT_EQ(text(mine(own)), "甲");
    tap("btnRight");
    // The answer has a mine in the first zone alone, so the initial must be cleared when the same
    // figures show the next zone.
    EXPECT_EQ(text(mine(own)), "");
}

TEST_F(PublicMinesTest, ChoiceOfMinesHasItsOwnLevel) {
    open(XUIMineOptions::create());
    picture("mine options");
    // At level 30 the private mines are still shut while the public ones open. One level more lets
    // him in.
    tap("personalMineClicked");
    EXPECT_EQ(told(), "31级才开启个人矿功能哦 努力升级吧~~");
    tap("publicMineClicked");
    EXPECT_EQ(sceneType(), XSceneType::Mine);
    set("user.level", 31);
    open(XUIMineOptions::create());
    tap("personalMineClicked");
    EXPECT_EQ(sceneType(), XSceneType::PersonalMine);
}
