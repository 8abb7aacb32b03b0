/*
 * Changes the player's data on a practice server and checks what the home city then shows: the
 * looks and labels of its buildings, the figures that come and go with level, lord or hour, and
 * the questions asked before something is done. Data goes in through edit, set or setOffice, steps
 * of simulated time let the scene take it up, and the controllers and windows are then read back.
 * Taps and answers go the other way, and the requests they cause are checked by name. The world
 * and the profile manager are shared singletons, reached through two pointers of the fixture.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/scene/home/XControllerBoss.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/scene/home/XSceneHome.h"
#include "game/scene/map/XControllerNPCMove.h"
#include "game/ui/building/XUIBuildingController.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "practice/farm/Farm.h"
#include "practice/kit/World.h"
#include "tests/game/CityFixture.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/widget/XLMenuItem.h"

#include <climits>
#include <ctime>

namespace {

struct HomeCityTest : CityTest {
    static void setDefinitions(const std::string& json) { XGlobalDefinition::readText(json, true); }
    // Writes to the item that building(1) shows, so one call moves the look, the label and the
    // next question together.
    void setOffice(int level) { set("items.building-1.level", level); }
    XSceneHome* city() const { return as<XSceneHome>(world->getCurScene()); }
    // Finds a figure by the name of its class. The first match wins, and null comes back when
    // there is none or when the match is no XController, so a caller must be sure that the figure
    // is there.
    XController* figure(std::string_view className) const {
        for (XLController* each : screen::figures())
            if (each->getClassName() == className) return as<XController>(each);
        return nullptr;
    }
    XWorld* world = XWorld::sharedWorld();
    XUserProfileManager* manager = XUserProfileManager::sharedManager();
};

TEST_F(HomeCityTest, BuildingsFollowThePlayer) {
    // Building 3 has to go first, or its later arrival could not be told from its having been
    // there from the start.
    edit([](practice::Player& player) { player.removeItem(player.item("PBuilding", "building-3")); });
    setOffice(1);
    ASSERT_TRUE(building(1) && building(3) && building(15));
    EXPECT_TRUE(building(1)->getNode()->isVisible());
    // Both halves must be false: a place without a building keeps its controller, but that is
    // neither seen nor enabled.
    EXPECT_FALSE(building(3)->getNode()->isVisible() || building(3)->getEnabled());
    EXPECT_EQ(building(1)->getLevelLabel()->getString(), "1");
    EXPECT_EQ(building(1)->getNodeSprite()->getCurAction(), 0);

    // The looks end before the levels do.
    setOffice(3);
    // The action is one less than the level at first: level 1 gave 0 and level 3 gives 2. Level 99
    // stays at 4, while the label goes on to tell the true number.
    EXPECT_EQ(building(1)->getNodeSprite()->getCurAction(), 2);
    setOffice(99);
    EXPECT_EQ(building(1)->getNodeSprite()->getCurAction(), 4);
    EXPECT_EQ(building(1)->getLevelLabel()->getString(), "99");
    edit([](practice::Player& player) {
        player.addItem("PBuilding", practice::object({{"itemId", "Building-3"}, {"location", 3}, {"level", 1}}));
    });
    // The city is given 1.1 seconds to show the new building; the test does not ask for it at
    // once.
    pass(1.1f);
    EXPECT_TRUE(building(3)->getNode()->isVisible() && building(3)->getEnabled());
}

TEST_F(HomeCityTest, TheFarmShowsWhetherACropIsRipe) {
    // Brings the client up to date and lets the same 1.1 seconds pass before reading the look. A
    // look read without this could still be the one from before the change.
    const auto looks = [&] {
        catchUp();
        pass(1.1f);
        return building(15)->getNodeSprite()->getCurAction();
    };
    EXPECT_EQ(looks(), 0);
    edit([](practice::Player& player) { practice::sow(practice::plotOf(player, 0), practice::seedSpec("ISeed-1")); });
    EXPECT_EQ(looks(), 0);
    // Sowing alone has left the look at 0; it takes the moved clock to turn it to 1.
    moveClock(3600);
    EXPECT_EQ(looks(), 1);
    picture("city with a ripe crop");
    logIn();
    // Read without the wait in looks(): after a login the ripe crop must show from the beginning.
    EXPECT_EQ(building(15)->getNodeSprite()->getCurAction(), 1);
    // Harvested at the server, past the city's own controls, so the look can go back to 0 only
    // through the data.
    server.act(uid, "PlantHarvestfruitAction", practice::object({{"plantId", 0}, {"seedId", "ISeed-1"}}));
    EXPECT_EQ(looks(), 0) << "the last one is taken";
}

// The first of those at one place gets the touch.
TEST_F(HomeCityTest, WhatCanBeTappedIsNamedFromTheFrontToTheBack) {
    // The largest int lets the first figure pass whatever its depth; from then on each depth may
    // equal the one before but not exceed it.
    int before = INT_MAX;
    for (XLController* each : screen::figures()) {
        if (!as<XController>(each) || as<XControllerNPCMove>(each)) continue;
        EXPECT_GE(before, each->getNode()->getZOrder()) << each->getClassName() << " " << screen::buildingName(each);
        before = each->getNode()->getZOrder();
    }
    // If no figure had been compared, the value would still be INT_MAX and the loop would have
    // proved nothing.
    EXPECT_LT(before, INT_MAX);
}

TEST_F(HomeCityTest, AnyLevelOfABuildingCanBeCountedWith) {
    // A level below zero must be shown as 0, not as a negative number.
    setOffice(INT_MIN);
    EXPECT_EQ(building(1)->getLevelLabel()->getString(), "0");
    // One more than INT_MAX does not fit an int, so the next level cannot be had by plain
    // addition. The question is expected to speak of 10000 instead.
    setOffice(INT_MAX);
    building(1)->doLevelUp(false);
    EXPECT_EQ(answer(false), "您确定要将主城升到10000级吗？");
}

TEST_F(HomeCityTest, CityCatchesUpWhenThePlayerComesBack) {
    setOffice(1);
    // Held by reference, so that the checks below read the controller of the covered scene
    // whichever scene is current.
    RefPtr<XControllerBuilding> office = building(1);
    world->pushScene(XSceneType::Home);
    step(40);
    setOffice(7);
    // While another scene lies on top, the label keeps the old level. It catches up after the pop,
    // and level 8 then shows again without any step in between.
    EXPECT_EQ(office->getLevelLabel()->getString(), "1");
    world->popScene();
    step(40);
    EXPECT_EQ(office->getLevelLabel()->getString(), "7");
    setOffice(8);
    EXPECT_EQ(office->getLevelLabel()->getString(), "8");
}

TEST_F(HomeCityTest, ViewBeginsAtTheOfficeOrTheBoss) {
    // Turns the middle of the screen into the city's own coordinates, in which the figures have
    // their positions.
    const auto middle = [this] { return city()->convertToNodeSpace(_screenHalfPos); };
    EXPECT_LT(middle().distance(building(1)->getNode()->getPosition()), 2);
    for (const bool fromBoss : {false, true}) {
        Dictionary* data = Dictionary::create();
        data->setObject(box(fromBoss), "fromBossBattle");
        world->replaceScene(XSceneType::Home, data);
        step(40);
        // The cast gives both branches one common type. Without the flag the view goes to the
        // office, with it to the boss, and only the horizontal place is compared.
        const XLController* expected = fromBoss ? static_cast<XLController*>(city()->getBossCtrl()) : building(1);
        EXPECT_LT(std::abs(middle().x - expected->getNode()->getPositionX()), 2) << fromBoss;
    }
}

TEST_F(HomeCityTest, TapOpensThePanelAndTheLevelRises) {
    setOffice(1);
    XControllerBuilding* office = building(1);
    tap(office);
    const auto* panel = window<XUIBuildingController>();
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->getPBuilding(), office->getPBuilding());

    office->doLevelUp(false);
    // Between the request and its answer the building takes no clicks; settle() brings the answer,
    // and with it the clicks come back.
    EXPECT_FALSE(office->canClicked());
    settle();
    EXPECT_THAT(sent(), ElementsAre("BuildingLevelUpAction"));
    EXPECT_TRUE(office->canClicked());
    EXPECT_EQ(office->getLevelLabel()->getString(), "2");

    // A refused request must leave the level at 2 and free the building again, or the player could
    // not try once more.
    server.setFault("BuildingLevelUpAction", {.text = "too poor"});
    office->doLevelUp(false);
    settle();
    EXPECT_EQ(told(), "too poor");
    EXPECT_TRUE(office->canClicked());
    EXPECT_EQ(office->getLevelLabel()->getString(), "2");

    // The answer to this request is hidden, yet the label must go on from the 2 that the refusal
    // left to 3.
    hideNext("BuildingLevelUpAction");
    office->doLevelUp(false);
    settle();
    EXPECT_EQ(office->getLevelLabel()->getString(), "3") << "the error has hidden it";
}

// A guest may lose his city with his device; and every ten levels from 60 on are a great step.
TEST_F(HomeCityTest, OfficeAsksBeforeItRises) {
    static constexpr const char *guest = "您当前是游客模式，避免角色丢失，请尽快创建账号！", *to70 = "您确定要将主城升到70级吗？";
    enum Login { Guest, OfChannel, WithAccount };
    // The level is the one before the rise: 69 leads to 70 and asks, while 59 and 60 lead to 60
    // and 61 and do not. The guest is asked at 35 but not at 30 or 36. Refusing his question still
    // sends the request; refusing the step to 70 holds it back.
    const struct {
        int level;
        Login login;
        std::vector<std::string> questions;  // the first is answered no, the second yes
        bool isSent;
    } cases[] = {
        {30, Guest, {}, true},
        {35, Guest, {guest}, true},
        {36, Guest, {}, true},
        {35, OfChannel, {}, true},
        {35, WithAccount, {}, true},
        {59, WithAccount, {}, true},
        {69, WithAccount, {to70}, false},
        {60, WithAccount, {}, true},
    };
    server.setAnswer("BuildingLevelUpAction", R"({"data": {}})");
    for (const auto& [level, login, questions, isSent] : cases) {
        SCOPED_TRACE(level);
        // Two switches make three logins: an account sets the first, a channel clears the second,
        // and a guest has neither an account nor a channel.
        XUILogicManager::setBind(login == WithAccount);
        XUILogicManager::setNormalLogin(login != OfChannel);
        setOffice(level);
        building(1)->doLevelUp(false);
        for (const std::string& each : questions) EXPECT_EQ(answer(false), each);
        // No question may be left over, so a case with an empty list proves that nothing was
        // asked.
        EXPECT_EQ(question(), "");
        settle();
        // The flag serves as the length of the list: true gives one request of that name, false
        // gives none.
        EXPECT_EQ(sent(), std::vector<std::string>(isSent, "BuildingLevelUpAction"));
    }
}

TEST_F(HomeCityTest, SightsOpenWithTheLevelOfThePlayer) {
    XController *mine = figure("XControllerPersonalMine"), *port = figure("XControllerPort"), *flag = figure("XControllerFlag");
    ASSERT_TRUE(mine && port && flag);
    set("user.level", 19);
    EXPECT_FALSE(mine->getNode()->isVisible());
    tap(port);
    EXPECT_EQ(told(), "20级才开启港口功能哦 努力升级吧~~");
    set("user.level", 20);
    // The same figure opens as the level reaches 20, without a new login or a new scene.
    EXPECT_TRUE(mine->getNode()->isVisible());
    tap(port);
    EXPECT_TRUE(sees("XUITalentTaskCtrl"));
    // The window has to go before the flag is tapped further down.
    closeWindow();

    EXPECT_FALSE(flag->getNode()->isVisible() || flag->getEnabled());
    set("user.lordName", "曹操");
    set("user.lordUid", "lord");
    EXPECT_TRUE(flag->getNode()->isVisible() && flag->getEnabled());
    // The label is the last child of the flag's node. It bears the first character of the name,
    // which is several bytes long in UTF-8, so cutting off one byte would not do.
    EXPECT_EQ(as<XLLabelTTF>(flag->getNode()->getChildren().back().get())->getString(), "曹");
    tap(flag);
    EXPECT_EQ(answer(false), "您当前需向主公“曹操”缴纳朝贡\n可反抗主公来解除朝贡，是否反抗？\n(需要花费10元宝)");
    set("user.lordUid", "");
    // The name is still set; an empty lordUid alone takes the flag down.
    EXPECT_FALSE(flag->getNode()->isVisible() || flag->getEnabled());
}

TEST_F(HomeCityTest, TheRevoltIsAgainstTheLordWhomTheQuestionNames) {
    // The name is changed before the uid, so the new name is already there when the new uid
    // arrives.
    const auto serve = [&](const char* uid, const char* name) {
        server.set("user.lordName", name);
        set("user.lordUid", uid);
    };
    serve("rival-04", "曹操");
    tap("XControllerFlag");
    // The lord changes while the question about the first one is still open. A yes to that old
    // question must not be taken as a yes against the new lord: a second question has to come up
    // with his name.
    serve("rival-10", "刘备");
    EXPECT_THAT(answer(true), HasSubstr("曹操"));
    EXPECT_THAT(question(), HasSubstr("刘备"));
    serve("", "");
    // The second question is outlived in the same way, this time by there being no lord at all,
    // and the yes ends in a message with the city still on the screen.
    answer(true);
    EXPECT_EQ(told(), "你已经没有主公，无需缴纳朝贡");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(HomeCityTest, TheForemostFigureTakesTheTap) {
    // The old man stands in front of a house.
    const XLSprite* oldMan = figure("XControllerOldMan")->getNodeSprite();
    city()->focusToPosition(oldMan->getPosition(), false);
    pass(1);
    // The tap goes to a spot on the screen and not to a controller, so the city itself has to
    // choose between the figures that lie there.
    const Vec2 face = oldMan->getPosition() + oldMan->getPoint({0.5f, 0.85f});
    tap(city()->convertToWorldSpace(face));
    EXPECT_TRUE(sees("XUIOldManOpenController"));
}

TEST_F(HomeCityTest, SomeComeOutForGreaterPlayersOnly) {
    set("user.level", 9);
    // The login comes after the level is set, so the city is entered by a player of level 9.
    logIn();
    XControllerNPCMove* rider = nullptr;
    for (Ref* each : *city()->getCtrlChildren()) {
        auto* walker = as<XControllerNPCMove>(each);
        // Parameter 1 of the sprite holds the level from which a walker comes out; the one with 10
        // stays away at 9 and appears at 10.
        if (walker && walker->getNodeSpritePro()->getParameter(1) == 10) rider = walker;
    }
    ASSERT_TRUE(rider);
    // Watches for at most 250 steps of 0.1 seconds, which is 25 seconds, and stops at the first
    // sight of him. A false therefore means that he stayed hidden all that time.
    const auto comesOut = [&] {
        for (int i = 0; i < 250; ++i) {
            step(1, 0.1f);
            if (rider->getNode()->isVisible()) return true;
        }
        return false;
    };
    EXPECT_FALSE(comesOut());
    set("user.level", 10);
    EXPECT_TRUE(comesOut());
}

TEST_F(HomeCityTest, WalkersAreNeverAtTheDepthOfAFormerPlace) {
    int seen = 0;
    for (int frame = 0; frame < 300; ++frame) {
        step(1, 0.1f);
        for (Ref* each : *city()->getCtrlChildren()) {
            const XLSpritePro* walker = as<XControllerNPCMove>(each) ? as<XController>(each)->getNodeSpritePro() : nullptr;
            // Walkers that are hidden or off the screen are passed over, as their depth is not
            // required to be right.
            if (!walker || !walker->isVisible() || !walker->getIsInScreen()) continue;
            // Compared after each step with the depth that the city works out for the present
            // place, so a depth that lags by one frame fails.
            ASSERT_EQ(walker->getZOrder(), city()->findSpriteZOrder(walker)) << frame;
            ++seen;
        }
    }
    // Without a walker in sight the loop would check nothing, and the test must not pass that way.
    EXPECT_GT(seen, 0);
}

// The map's files say with one bit what a figure is. Several bits may be set.
TEST_F(HomeCityTest, FiguresHaveTheControllerOfTheirKind) {
    // The using-declaration makes the factory public in this struct, so that it can be called with
    // flags of the test's choice.
    struct City : XSceneHome {
        using XSceneHome::createCtrlWithInfo;
    };
    RefPtr<City> scene = make<City>();
    // Rows with two bits show which one wins: 0x20000 alone gives a walker, but with 0x1000 added
    // it gives a building. Likewise 0x80000000 alone gives the port, and with 0x200000 the boss.
    const struct {
        unsigned flags;
        const char* controller;
    } cases[] = {
        {0, "XLController"},
        {0x20000, "XControllerNPCMove"},
        {0x21000, "XControllerBuilding"},
        {0x201000, "XControllerBuilding"},
        {0x8000, "XControllerSpecial"},
        {0x80000000, "XControllerPort"},
        {0x80200000, "XControllerBoss"},
        {0x2000, "XLController"},
    };
    for (const auto& [flags, controller] : cases) {
        _xlSpriteProInfo info;
        // The table is unsigned because 0x80000000 is too large for a positive int; the cast keeps
        // the bits as they are.
        info.flags = static_cast<int>(flags);
        const XLController* made = scene->createCtrlWithInfo(info, XLDataInputStream::createWithFile("no file"));
        EXPECT_STREQ(made->getClassName(), controller) << flags;
    }
    // Two rows make a building, and the factory itself must have entered both in the city's list.
    EXPECT_EQ(scene->getBuildingCtrls()->count(), 2);
}

TEST_F(HomeCityTest, BossComesByTheClockOfTheWeek) {
    // Both ends of a window belong to it: he is there at 12:00 and at 20:30, and gone at 20:31. A
    // closed day, an empty troop, and windows without an end, without minutes or without any text
    // all keep him away.
    const struct {
        const char *open, *windows, *troop, *time;
        const char* until;  // null when he isn't there
    } cases[] = {
        {"true", "12:00@12:30&20:00@20:30", "Troop-9", "20:30", "20:30"},
        {"true", "12:00@12:30&20:00@20:30", "Troop-9", "20:31", nullptr},
        {"true", "12:00@12:30", "Troop-9", "12:00", "12:30"},
        {"false", "12:00@12:30", "Troop-9", "12:10", nullptr},
        {"true", "12:00@12:30", "", "12:10", nullptr},
        {"true", "12:00", "Troop-9", "12:00", nullptr},
        {"true", "12:@12:30", "Troop-9", "12:10", nullptr},
        {"true", "", "Troop-9", "12:10", nullptr},
    };
    for (const auto& [open, windows, troop, time, until] : cases) {
        SCOPED_TRACE(std::string(windows) + " at " + time);
        std::string opens, troops, times;
        // All seven days get the same entry, so the result does not hang on the weekday of the
        // date used below.
        for (int day = 0; day < 7; ++day) {
            const std::string comma = day ? "," : "";
            opens += comma + open;
            troops += comma + '"' + troop + '"';
            times += comma + '"' + windows + '"';
        }
        setDefinitions(R"({"activityDefinition": {"worldBossIsOpen": [)" + opens + R"(], "worldBossTroop": [)" + troops +
                       R"(], "newWorldBossStartEnd": [)" + times + "]}}");
        // By the server's clock.
        const auto today = [](const char* time) {
            // The year counts from 1900 and the month is left at 0, which gives 9 January 2026.
            // Reading the time then fills in the hour and the minute.
            tm moment{.tm_mday = 9, .tm_year = 126};
            strptime(time, "%H:%M", &moment);
            // timegm takes the fields as UTC, so the zone's offset is taken off to get the moment
            // at which a clock in that zone shows this time. With an offset of eight hours, 20:30
            // would become 12:30 UTC.
            return timegm(&moment) - practice::timeZone / practice::second;
        };
        // Adds what is missing between the present and the wanted time to the difference already
        // set. If the clock says 1000 and 1600 is wanted, the difference grows by 600, so the rows
        // do not add up.
        manager->setTimeDifference(manager->getTimeDifference() + static_cast<double>(today(time)) -
                                   manager->getCurrentTimeSeconds());

        long long end = 0;
        std::string id;
        ASSERT_EQ(XControllerBoss::canShowBoss(&end, &id), until != nullptr);
        // The end and the troop are compared only when he is there.
        if (!until) continue;
        EXPECT_EQ(id, troop);
        EXPECT_EQ(end, today(until));
    }
    // The outer parentheses keep the comma an operator, since the macro would otherwise see two
    // arguments. The definitions are emptied first, and then the boss is asked for.
    EXPECT_FALSE((setDefinitions("{}"), XControllerBoss::canShowBoss(nullptr, nullptr)));
}

}  // namespace
