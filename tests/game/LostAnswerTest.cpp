// The server has acted, and its answer is lost. Each answer brings what has changed since the last one, so the client must not go
// on without it.
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/vip/XUIShortVipController.h"
#include "service/action/XCActionManager.h"
#include "service/direct/XCJava2Cpp.h"
#include "service/event/XCEventTypes.h"
#include "tests/game/ui/hunt/HuntFixture.h"
#include "xlib/util/XLRead.h"

#include <set>

namespace {

constexpr const char *prize = "OnlinePrizeDrawAction", *heartbeat = "HeartbeatAction";

using Kind = PracticeServer::Fault::Kind;

struct LostAnswerTest : HuntFixture {
    // The network fails the action until it is given back.
    void cut(const std::string& action) { server.setFault(action, {.kind = Kind::CutOff, .times = 100000}); }
    void restore(const std::string& action) { server.setFault(action, {.times = 0}); }
    // Where the client has other numbers or things than the server.
    std::string errors() {
        std::string found;
        const auto compare = [&found](const std::string& whose, const Json::Value& real, const XCAsObject* shown) {
            for (const std::string& key : real.getMemberNames()) {
                Ref* value = real[key].isIntegral() ? shown->getProperty(key) : nullptr;
                if (value && asLong(value) != real[key].asInt64())
                    found += whose + key + " " + asText(value) + " instead of " + real[key].asString() + "\n";
            }
        };
        const auto compareAll = [&](const practice::Player& player) {
            compare("", player.json(), profile());
            std::map<XCItemsCollection*, int> counts;
            for (const practice::Record& item : player.allItems()) {
                const std::string name = XCJava2Cpp::getVarNameFromJavaClassName(item.text("className"));
                XCItemsCollection* collection = XUserProfileManager::searchItemsCollection(profile(), name);
                if (!collection) continue;
                ++counts[collection];
                if (const XCOwnedItem* shown = collection->getItemByUID(item.uid()))
                    compare(item.uid() + " ", item.json(), shown);
                else found += "no " + item.uid() + "\n";
            }
            for (const auto& [collection, count] : counts) {
                if (collection->count() != count) found += "too many things\n";
            }
        };
        server.edit(compareAll, uid);
        return found;
    }

    // Up to the last tap.
    void openSect() { tap("XControllerOldMan"); }
    void endCommission() {
        tap("XControllerPort");
        server.fixThrows({100});
        tap("执行任务");
        moveClock(6 * 3600);
        pass(2);
    }
    void chooseCard() {
        set("user.xuanBi", 10000);
        open(XUIShortVipController::create());
        tap("buttonVip");
    }
    void openPrize() { tap("buttonOnlineRewardClick"); }
    void enterTower() {
        for (const char* button : {"百战塔", "闯塔"}) tap(button);
    }
    // Without a wait for the answer.
    void raise(const char* building) {
        tap(building);
        tap("buttonLevelUp");
        if (window()) closeWindow();
    }
    void raiseOffice() { raise("官府"); }
    void raiseBarracks() { raise("兵营"); }
    void levy() {
        tap("官府");
        tap("征收");
    }
    static void poll(XActionDefault* action) {
        action->setPostWaitingMessage(false);
        action->setPostErrorMessage(false);
        action->send();
    }
    void beat() {
        openPrize();
        poll(XActionDefault::create(heartbeat));
    }
    void beginNewDay() { passMidnight(); }
    void takePrizeAndGold() {
        server.set("user.gold", 9000, uid);
        tap("takeBtn");
    }
    void hunt() {
        sendArcher();
        openOptions();
        for (const char* button : {"startHuntingClicked", "returnCityClicked"}) tap(button);
    }
};

// ---------------------------------------------------------------- what he waits for

struct Deed {
    const char* name;
    const char* action;
    void (LostAnswerTest::*prepare)();
    const char* lastTap;
    size_t questions = 0;  // with the same action, from the window that opens afterwards
};

void PrintTo(const Deed& deed, std::ostream* out) { *out << deed.name; }

struct LostDeedTest : LostAnswerTest, testing::WithParamInterface<Deed> {
    void prepare() {
        (this->*GetParam().prepare)();
        _callsBefore = server.requests(XC_ACTION_SERVICE).size();
    }
    // The last tap, and what it sends by itself after a while.
    void act() {
        tap(GetParam().lastTap);
        waitUntil([this] { return timesDone() > 0; }, 5);
        settle();
    }
    // By the server: a call that it knows is only answered again.
    size_t timesDone() const {
        const std::vector<Json::Value> calls = server.requests(XC_ACTION_SERVICE);
        std::set<std::string> ids;
        for (size_t i = _callsBefore; i < calls.size(); ++i) {
            for (const Json::Value& action : calls[i]["data"]) {
                if (action["name"] == GetParam().action) ids.insert(calls[i]["id"].asString());
            }
        }
        return ids.size();
    }

private:
    size_t _callsBefore = 0;
};

TEST_P(LostDeedTest, LeadsToTheCover) {
    prepare();
    cut(GetParam().action);
    act();
    picture(std::string("lost answer ") + GetParam().name);
    EXPECT_EQ(answer(true), "您的网络不稳定，即将返回封面。");
    settle();
    restore(GetParam().action);
    EXPECT_EQ(sceneType(), XSceneType::Cover);
    logIn();
    EXPECT_EQ(errors(), "");
    EXPECT_EQ(timesDone(), 1u);
}

TEST_P(LostDeedTest, IsAskedForAgainWhenAWebServerHasAnsweredInstead) {
    prepare();
    server.setFault(GetParam().action, {.kind = Kind::HttpStatus, .times = 3, .code = 502, .afterwards = true});
    act();
    EXPECT_EQ(question(), "");
    EXPECT_EQ(errors(), "");
    EXPECT_EQ(timesDone(), 1 + GetParam().questions);
}

INSTANTIATE_TEST_SUITE_P(Of, LostDeedTest,
                         testing::Values(Deed{"Sect", "ShiTuOpenAction", &LostAnswerTest::openSect, "openShiTuClick"},
                                         Deed{"Commission", "TalentTaskAction", &LostAnswerTest::endCommission, "button"},
                                         Deed{"Card", "ShortVipAddAction", &LostAnswerTest::chooseCard, "buttonBuyClicked", 1},
                                         Deed{"Prize", prize, &LostAnswerTest::openPrize, "takeBtn"},
                                         Deed{"Tower", "TowerBattleAction", &LostAnswerTest::enterTower, "buttonStart"},
                                         Deed{"Hunt", HuntFixture::settling, &LostAnswerTest::hunt, "yesClicked"}),
                         testing::PrintToStringParamName());

// ---------------------------------------------------------------- what is under way at the same time

// The answer to one thing comes late while he does another.
struct Meanwhile {
    const char* name;
    const char* action;
    PracticeServer::Fault fault;
    void (LostAnswerTest::*first)();
    void (LostAnswerTest::*second)();
};

void PrintTo(const Meanwhile& meanwhile, std::ostream* out) { *out << meanwhile.name; }

struct MeanwhileTest : LostAnswerTest, testing::WithParamInterface<Meanwhile> {};

TEST_P(MeanwhileTest, HeHasWhatTheServerSays) {
    server.setFault(GetParam().action, GetParam().fault);
    (this->*GetParam().first)();
    pass(1);
    (this->*GetParam().second)();
    waitUntil([this] { return server.heldCount() == 0; });
    settle();
    EXPECT_EQ(errors(), "");
    EXPECT_EQ(question(), "");
}

INSTANTIATE_TEST_SUITE_P(Of, MeanwhileTest,
                         testing::Values(Meanwhile{"TwoBuildingsRise",
                                                   "BuildingLevelUpAction",
                                                   {.kind = Kind::Delay, .seconds = 5, .afterwards = true},
                                                   &LostAnswerTest::raiseOffice,
                                                   &LostAnswerTest::raiseBarracks},
                                         Meanwhile{"GoldArrivesWithAHeartbeat",
                                                   heartbeat,
                                                   {.kind = Kind::HttpStatus, .times = 2, .code = 502},
                                                   &LostAnswerTest::beat,
                                                   &LostAnswerTest::takePrizeAndGold},
                                         Meanwhile{"ANewDayBeginsBehindALevy",
                                                   "RemainsTaxesAction",
                                                   {.kind = Kind::Delay, .seconds = 5, .afterwards = true},
                                                   &LostAnswerTest::levy,
                                                   &LostAnswerTest::beginNewDay}),
                         testing::PrintToStringParamName());

// ---------------------------------------------------------------- what the game asks by itself

struct LostPollTest : LostAnswerTest {
    void SetUp() override {
        LostAnswerTest::SetUp();
        openPrize();
        server.set("user.gold", 1000, uid);
        server.set("user.crop", 2000, uid);
        server.set("definitions.clientDefinition.mailRequestBlank", 77);
    }
};

TEST_F(LostPollTest, ItsChangesComeWithTheNextTap) {
    cut(heartbeat);
    poll(XActionDefault::create(heartbeat));
    poll(XSyncGlobalUpdateAction::create());  // in the same batch
    settle();
    EXPECT_EQ(told() + question(), "");
    EXPECT_NE(errors(), "");
    restore(heartbeat);
    tap("takeBtn");
    EXPECT_EQ(errors(), "");
    EXPECT_EQ(XGlobalDefinition::sharedInstance()->getClientDefinition()->getMailRequestBlank(), 77);
}

TEST_F(LostPollTest, ItCoversTheScreenForAMomentOnly) {
    cut(heartbeat);
    for (int i = 0; i < 2; ++i) {
        XActionDefault* action = XActionDefault::create(heartbeat);  // as maps ask when their clocks run out
        action->setPostErrorMessage(false);
        action->send();
        pass(1.5f);
        EXPECT_FALSE(isWaiting());
        pass(i == 0 ? 12 : 0);  // the second waits behind the first
    }
    restore(heartbeat);
}

TEST_F(LostPollTest, WhatWaitsBehindItIsNotDoneAfterHeHasLeft) {
    hold(heartbeat);
    poll(XActionDefault::create(heartbeat));
    waitUntil([this] { return server.heldCount() > 0; });
    tapHastily("takeBtn");
    pass(1);
    EXPECT_TRUE(isWaiting());
    goToCover();
    EXPECT_FALSE(isWaiting());
    release(heartbeat);
    EXPECT_THAT(sent(prize), IsEmpty());
    logIn();
    EXPECT_EQ(errors() + question(), "");
}

// The server repeats an answer as it was.
TEST_F(LostAnswerTest, TheClockIsRightAfterALogin) {
    server.setFault("SyncTimeAction", {.kind = Kind::CutOff, .times = 5});
    logIn();
    EXPECT_NEAR(XUserProfileManager::getCurrentTimeSeconds(), static_cast<double>(server.now()) / 1000, 1.1);
}

// Nobody waits for it.
TEST_F(LostPollTest, TheClockHoldsUpNobodyAndIsSetLater) {
    XUserProfileManager::sharedManager()->setTimeDifference(1000);
    cut("SyncTimeAction");
    XSyncTimeAction::create()->execute();
    pass(9);
    tapHastily("takeBtn");
    pass(4);
    restore("SyncTimeAction");
    settle();
    EXPECT_EQ(errors() + question(), "");
    EXPECT_NEAR(XUserProfileManager::getCurrentTimeSeconds(), static_cast<double>(server.now()) / 1000, 1.1);
}

TEST_F(LostPollTest, ItIsAskedForInVainAfterALoginElsewhere) {
    cut(heartbeat);
    poll(XActionDefault::create(heartbeat));
    settle();
    server.setFault(heartbeat, {.kind = Kind::Garble, .text = R"({"code": 500, "message": "user repeat login"})"});
    catchUp();
    EXPECT_EQ(answer(true), "您的帐号已在异地登陆，请重新登录。");
}

}  // namespace
