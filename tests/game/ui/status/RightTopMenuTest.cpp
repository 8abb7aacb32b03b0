/*
 * Checks the menu at the top right: which buttons stand in its column, when they glow, what they
 * open, and how the war entrance and the warnings for minors follow the poll. A test changes the
 * player, the settings or the server's answers, lets time pass and then reads the node tree.
 * reportWar and answerRoulette only prepare later answers, so the screen changes after the next
 * poll or tap. Which war phase was announced outlives a single map, and several tests depend on
 * that.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mail/XUINodeMailBattle.h"
#include "game/ui/roulette/ZolNewLuoPanAndBox.h"
#include "game/ui/status/XMenuRightTop.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/ui/status/XNodeEnter_JTZB.h"
#include "game/world/XWorld.h"
#include "practice/battle/Fight.h"
#include "practice/chat/Chat.h"
#include "tests/game/CityFixture.h"

namespace {

struct RightTopMenuTest : CityTest {
    void reportWar(int state) {
        // The state is captured by value because the answer is made after reportWar has returned.
        server.setAnswer("AllianceWarZhuJieMianEnter", [state](const Json::Value&) {
            return practice::object({{"主界面争霸", practice::object({{"战争状态", state}, {"敌方军团名字", "虎豹骑"}})}});
        });
    }
    XMenuRightTop* menu() const { return find<XMenuRightTop>(); }
    // The rectangle starts at the node's lower left corner in world coordinates; its size leaves
    // out the node's own scale.
    static Rect placeOf(const Node* button) { return {button->convertToWorldSpace({}), button->getContentSize()}; }
    // From the top, as long as they stand in their slots without a gap.
    std::vector<std::string> column() const {
        std::vector<std::string> names;
        // The slots from top to bottom. The height belongs to the button's parent and must match
        // exactly, so a button that rests between two slots is missing from the list and fails the
        // comparison.
        for (const float y : {285, 230, 175, 120, 60}) {
            for (const char* name :
                 {"btnEveryDay", "btnDaily", "btnOnline", "btnRoulette", "btnRouletteTwo", "btnEveryTy", "btnPL"}) {
                const Node* button = node(Target(name).in(menu()));
                if (button && button->getParent()->getPositionY() == y) names.push_back(name);
            }
        }
        return names;
    }
    // A hidden light counts as none, so callers can use the result as a yes or no as well as read
    // its scale.
    static Node* glowOf(XLMenuItem* button) {
        Node* light = button->getNormalImage()->getChildByTag(0);
        return light && light->isVisible() ? light : nullptr;
    }
    // With false, settings from earlier calls stay in force. The wait is slightly over a second so
    // that the menu's update, which comes every second, has run.
    void define(const std::string& json) {
        ASSERT_TRUE(XGlobalDefinition::readText(json, false));
        pass(1.1f);
    }
    // The state is pasted in as raw JSON, so a test can pass null as well as an object.
    void answerRoulette(const std::string& state) {
        server.setAnswer("InitOpenRouletteAction", R"({"data": {"RouletteAndBox": )" + state + "}}");
    }
};

TEST_F(RightTopMenuTest, TheColumnClosesUpAsButtonsGo) {
    // The first address has two fields and the second another name, so the third has to supply
    // btnPL. It has no room yet: the five slots are taken, and it moves up once btnOnline goes.
    define(
        R"({"publicDefinition": {"openNewHand": true, "numNewHand": 1, "newHandAddress": "practice@true|x@true@a|practice@true@b"}})");
    picture("right top menu");
    EXPECT_THAT(column(), ElementsAre("btnEveryDay", "btnDaily", "btnOnline", "btnRouletteTwo", "btnEveryTy"));
    const Rect below = placeOf(node("界面按钮_军团"));
    EXPECT_GE(placeOf(menu()->getBtnEveryTy()).origin.y, below.origin.y + below.size.height);

    set("user.onlinePrizeFinish", true);
    EXPECT_THAT(column(), ElementsAre("btnEveryDay", "btnDaily", "btnRouletteTwo", "btnEveryTy", "btnPL"));
    set("user.everyActiveiyNum", server.get("definitions.publicDefinition.numEveryDayActivity"));
    // A cropBox of 1 swaps btnRouletteTwo for btnRoulette in the same slot, while btnEveryTy is
    // gone because all its activities are counted as done.
    define(R"({"markeDefinition": {"cropBox": 1}})");
    EXPECT_THAT(column(), ElementsAre("btnEveryDay", "btnDaily", "btnRoulette", "btnPL"));
    // None of these gives a btnPL: a false flag, an empty last field, another name, a lone field.
    // The second list has a complete entry after the empty one, yet it is not used; an entry with
    // two fields, as at the top, is passed over.
    for (const std::string address : {"practice@false@a", "practice@true@|practice@true@a", "x@true@a", "practice"}) {
        define(R"({"markeDefinition": {"cropBox": 0}, "publicDefinition": {"newHandAddress": ")" + address + "\"}}");
        EXPECT_THAT(column(), ElementsAre("btnEveryDay", "btnDaily")) << address;
    }
}

TEST_F(RightTopMenuTest, TheFirstRechargeGoesWithItsLastTier) {
    // Two tiers, at 60 and 300. With 300 charged the button stays while only the first is taken,
    // and goes once the last is, even if the first is not. At 299 the last tier is out of reach,
    // so its mark as taken does not count.
    define(R"({"prizeDefinition": {"newEveryDayFirstRechargeReward": "60_gold,1;300_gold,2"}})");
    const auto staysWith = [&](int charged, const Json::Value& taken) {
        set("user.chargeToday", charged);
        set("user.hasRewardToday", taken);
        menu()->firstChargeObserverNotif(nullptr);
        return menu()->getBtnFirstCharge()->isVisible();
    };
    EXPECT_TRUE(staysWith(300, practice::list({true})));
    EXPECT_FALSE(staysWith(300, practice::list({false, true})));
    EXPECT_TRUE(staysWith(299, practice::list({true, true})));
}

TEST_F(RightTopMenuTest, ItsButtonsOpenTheBonusWindowsAndHearOfTheLastTier) {
    set("user.onlinePrizeFinish", true);
    for (const auto& [button, opened] : {std::pair{"btnEveryTy", "XUIDayActivity"}, {"btnPL", "XUINewHand"}}) {
        tap(button);
        EXPECT_STREQ(window()->getClassName(), opened);
        closeWindow();
    }
    // Three takes use up the last tier. Nobody calls the observer by hand here, so the button has
    // to go by itself.
    recharge(98);
    tap(menu()->getBtnFirstCharge());
    for (int tier = 0; tier < 3; ++tier) tap("btnTakeRewardClick");
    EXPECT_FALSE(menu()->getBtnFirstCharge()->isVisible());
}

TEST_F(RightTopMenuTest, ButtonsGlowWhileAPrizeWaits) {
    pass(1.1f);
    ASSERT_TRUE(glowOf(menu()->getBtnOnline()) && glowOf(menu()->getBtnEveryDay()));
    float smallest = 1;
    // Forty steps of 0.1 cover four seconds, several of the menu's updates. An update that
    // restarted the pulse would keep the scale from getting this low.
    for (int i = 0; i < 40; ++i) {
        pass(0.1f);
        smallest = std::min(smallest, glowOf(menu()->getBtnOnline())->getScale());
    }
    EXPECT_LT(smallest, 0.74f) << "the pulse is cut short every second";

    server.act(uid, "OnlinePrizeDrawAction", practice::object({{"level", 0}}));
    set("user.isHasDrawVitalityPrize", practice::list({true, false, false, false}));
    pass(1.1f);
    EXPECT_FALSE(glowOf(menu()->getBtnOnline()) || glowOf(menu()->getBtnEveryDay()));
    // A minute later the next online prize is due, so the light that went out with the draw comes
    // back.
    moveClock(60);
    EXPECT_TRUE(glowOf(menu()->getBtnOnline()));
}

TEST_F(RightTopMenuTest, ItHearsAndPollsOnAfterAReplay) {
    std::string fight;
    // The player fights himself, which gives a stored fight to watch without needing an opponent.
    edit([&](practice::Player& player) { fight = keepFight(computeFight(sideOf(player), sideOf(player), 1)); });
    XBattleEntry::enterBattleFromAnyWhereToViewBattle(fight);
    waitUntil([&] { return sceneType() == XSceneType::Battle; });
    set("user.onlinePrizeFinish", true);
    XLRefrence::sharedRefrence()->getWorld()->popScene();
    settle();
    EXPECT_THAT(column(), Not(Contains("btnOnline")));

    // The light has to be on first, or its absence after the change would prove nothing.
    ASSERT_TRUE(glowOf(menu()->getBtnEveryDay()));
    set("user.isCanDrawVitalityPrize", practice::list({false}));
    EXPECT_FALSE(glowOf(menu()->getBtnEveryDay()));
    reportWar(0);
    awaitPoll();
    EXPECT_TRUE(sees("pkName"));
}

TEST_F(RightTopMenuTest, WhatComesAndGoesOverAMapCoversNothing) {
    // The way to each map, and what that has of its own at the top.
    for (const auto& [way, own] : {std::pair{"buttonWorldClick", "保护时间"}, {"buttonInstanceClicked", "buttonRightClicked"}}) {
        tap(way);
        // The manager is shared by both rounds, so what the first map left in it is overwritten
        // before the second is tried.
        XJTManager_War::sharedManager()->setStatusNum(0);
        reportWar(0);
        awaitPoll();
        reportWar(2);
        edit([](practice::Player& player) {
            postNotice(player, "恭喜练习主公获得" + practice::equipLink("Equip-107") + "，如虎添翼，天下震动！");
            postChat(player, practice::Channel::Legion, player, "军团科技还差一点就升级了，大家捐点银币吧。");
        });
        pass(6);
        picture(std::string("everything after ") + way);

        std::vector<Node*> pieces{find<XUINodeMailBattle>()->getIcon(), menu()->getBtnFirstCharge()};
        for (const char* name : {own, "clipZone", "btnEnterJTZB", "chatSmallNode", "btnMainTask", "btnDaily", "XMenuQueue"})
            pieces.push_back(node(name));
        // All pieces must exist before their places are read, since placeOf follows the pointer.
        ASSERT_THAT(pieces, Not(Contains(nullptr)));
        // With b below a, each pair is compared once and no piece with itself: nine pieces make 36
        // pairs.
        for (size_t a = 0; a < pieces.size(); ++a) {
            for (size_t b = 0; b < a; ++b)
                EXPECT_FALSE(placeOf(pieces[a]).intersectsRect(placeOf(pieces[b]))) << way << ": " << a << " and " << b;
        }
    }
}

TEST_F(RightTopMenuTest, ThePollWarnsMinorsAndFailsInSilence) {
    for (const auto& [hours, words] : {std::pair{2, "已满2小时"}, {3, "请您下线休息"}, {6, "降为50%，"}, {7, "收益已降为零"}}) {
        server.set("hidden.hoursPlayed", hours, uid);
        awaitPoll();
        EXPECT_THAT(told(), HasSubstr(words));
    }
    // The hours still stand at 7, so silence here means that a refused poll shows neither its
    // error nor the old warning.
    refuseNext("CityButtonShowAction");
    refuseNext("AllianceWarZhuJieMianEnter");
    awaitPoll();
    EXPECT_EQ(told(), "");
}

TEST_F(RightTopMenuTest, EachPhaseOfAWarIsAnnouncedOnce) {
    const auto announces = [&](int state) {
        reportWar(state);
        awaitPoll();
        return sees("pkName");
    };
    EXPECT_FALSE(sees("pkName")) << "the first poll knew no war";
    EXPECT_FALSE(announces(1));
    // A phase that arrives while the menu is hidden is not shown, and must not count as announced:
    // the same phase 0 has to appear once the menu is back.
    menu()->setVisible(false);
    EXPECT_FALSE(announces(0));
    XUILogicManager::sharedManger()->getMenuStatus()->getMenuRightTop()->setVisible(true);
    EXPECT_TRUE(announces(0)) << "used up by a menu that its map hides";
    picture("war entrance");
    EXPECT_EQ(text("pkName"), "虎豹骑");
    EXPECT_FALSE(announces(0));
    EXPECT_TRUE(announces(1));
    set("user.level", 5);
    // Level 5 is below the 12 that the war needs. The tap is answered with a message, and the
    // entrance goes all the same.
    tap("btnEnterJTZB");
    EXPECT_EQ(told(), "官府等级到达12级，激活此功能");
    EXPECT_FALSE(sees("pkName"));
    announces(2);
    EXPECT_FALSE(find<XNodeEnter_JTZB>());
}

TEST_F(RightTopMenuTest, TheEntranceOpensTheLegionOnItsWar) {
    reportWar(0);
    awaitPoll();
    tap("btnEnterJTZB");
    ASSERT_TRUE(window());
    ASSERT_STREQ(window()->getClassName(), "XUIJTCtrl");
    EXPECT_TRUE(sees("XNodeMyJTWar"));
}

TEST_F(RightTopMenuTest, AWarsAnswerForAMapThatWasLeftUsesUpNothing) {
    reportWar(0);
    // The answer is held until the player has left the map that asked. If it used up the phase
    // there, the world map would have nothing left to announce.
    hold("AllianceWarZhuJieMianEnter");
    awaitPoll();
    tap("buttonWorldClick");
    release("AllianceWarZhuJieMianEnter");
    settle();
    picture("war entrance on the world map");
    EXPECT_TRUE(sees("pkName"));
}

TEST_F(RightTopMenuTest, BothOpenersShowTheRouletteEachOnItsTab) {
    tap("buttonRouletteClick");
    EXPECT_EQ(window<ZolNewLuoPanAndBox>()->getCurTag(), 1);
    closeWindow();
    tap("buttonEveryDayClick");
    tap("btnSwitchClickBox");
    ASSERT_EQ(screen::windows().size(), 1u);
    EXPECT_EQ(window<ZolNewLuoPanAndBox>()->getCurTag(), 0);
    closeWindow();
    // The same opener that led to tab 1 now leads to tab 0, because the answer says that the
    // roulette is open with hrearBoxnum 3.
    answerRoulette(R"({"isOpenRoulette": true, "hrearBoxnum": 3})");
    tap("buttonRouletteClick");
    EXPECT_EQ(window<ZolNewLuoPanAndBox>()->getCurTag(), 0);
}

TEST_F(RightTopMenuTest, AClosedRouletteSaysSo) {
    // Returns the mark kept after a refusal. The roulette button stores 1 even though the answer
    // does not say open, and null leaves that 1 alone. The box switch ignores the 2 that comes
    // without isOpenRoulette but stores the 3 that comes with it, although the player is told that
    // it is closed in both cases.
    const auto storedAfter = [&](const std::string& state, const char* opener) {
        answerRoulette(state);
        tap(opener);
        EXPECT_EQ(told(), "活动没有开启!");
        EXPECT_FALSE(window<ZolNewLuoPanAndBox>());
        return BoxAndRouletteManager::state()->getPropertyInt("mark");
    };
    EXPECT_EQ(storedAfter(R"({"mark": 1})", "buttonRouletteClick"), 1);
    EXPECT_EQ(storedAfter("null", "buttonRouletteClick"), 1);
    tap("buttonEveryDayClick");
    EXPECT_EQ(storedAfter(R"({"mark": 2})", "btnSwitchClickBox"), 1);
    EXPECT_EQ(storedAfter(R"({"mark": 3, "isOpenRoulette": true})", "btnSwitchClickBox"), 3);
}

}  // namespace
