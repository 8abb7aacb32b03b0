// The server has acted, and its answer is lost or late. The next heartbeat tells again what has changed.
#include "game/model/user/XUserProfileManager.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/vip/XUIShortVipController.h"
#include "service/event/XCEventTypes.h"
#include "tests/game/ui/hunt/HuntFixture.h"

#include <set>

namespace {

using Kind = PracticeServer::Fault::Kind;

// The methods that prepare a deed stop before its last tap, which leaves the test room to arrange
// the fault. They take no arguments and return nothing, so that their addresses fit into
// Deed::prepare.
struct LostAnswerTest : HuntFixture {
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
        // The window may already have gone by itself, and closing is for the case that it has not.
        if (window()) closeWindow();
    }
    // With both messages off, the poll shows no wheel and reports no error. The tests that use it
    // rely on this silence.
    static void poll() {
        XActionDefault* heartbeat = XActionDefault::create("HeartbeatAction");
        heartbeat->setPostWaitingMessage(false);
        heartbeat->setPostErrorMessage(false);
        heartbeat->send();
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
};

// The name becomes part of the test's name through PrintToStringParamName, so it has to consist of
// letters, digits and underscores.
void PrintTo(const Deed& deed, std::ostream* out) { *out << deed.name; }

struct LostDeedTest : LostAnswerTest, testing::WithParamInterface<Deed> {
    void prepare() {
        (this->*GetParam().prepare)();
        // Counted after the preparation, so that calls made on the way there do not count as the
        // deed.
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
        // One call can carry several actions, so each is searched for the one in question. Its id
        // goes into a set: calls with the ids 7 and 7 are one deed sent twice and give 1, while 7
        // and 8 give 2.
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
    // The fault has to be in place before the last tap, or the answer could get through.
    loseNext(GetParam().action);
    act();
    picture(std::string("lost answer ") + GetParam().name);
    EXPECT_EQ(answer(true), "您的网络不稳定，即将返回封面。");
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Cover);
    logIn();
    EXPECT_EQ(differences(), "");
    // Repeating the call must not repeat the deed, even though the client gave up and logged in
    // again.
    EXPECT_EQ(timesDone(), 1u);
}

TEST_P(LostDeedTest, IsDoneOnceWhenAWebServerAnswersInstead) {
    prepare();
    // With afterwards set, the server carries out the action first and puts the 502 in place of
    // its answer.
    server.setFault(GetParam().action, {.kind = Kind::HttpStatus, .code = 502, .afterwards = true});
    act();
    EXPECT_EQ(told(), "服务器错误 (http status = 502)");
    EXPECT_EQ(question(), "");
    EXPECT_EQ(differences(), "") << "the client has asked at once what he has now";
    EXPECT_EQ(timesDone(), 1u);
}

INSTANTIATE_TEST_SUITE_P(Of, LostDeedTest,
                         testing::Values(Deed{"Sect", "ShiTuOpenAction", &LostAnswerTest::openSect, "openShiTuClick"},
                                         Deed{"Commission", "TalentTaskAction", &LostAnswerTest::endCommission, "button"},
                                         Deed{"Card", "ShortVipAddAction", &LostAnswerTest::chooseCard, "buttonBuyClicked"},
                                         Deed{"Prize", "OnlinePrizeDrawAction", &LostAnswerTest::openPrize, "takeBtn"},
                                         Deed{"Tower", "TowerBattleAction", &LostAnswerTest::enterTower, "buttonStart"},
                                         Deed{"Hunt", HuntFixture::settling, &LostAnswerTest::hunt, "yesClicked"}),
                         testing::PrintToStringParamName());

// ---------------------------------------------------------------- what is under way at the same time

TEST_F(LostAnswerTest, AnOlderAnswerThatComesLaterIsPutRight) {
    // The first answer is kept back for 5 seconds while the second rise is asked for and answered.
    // It then arrives with an older state, which catchUp has to correct.
    server.setFault("BuildingLevelUpAction", {.kind = Kind::Delay, .seconds = 5, .afterwards = true});
    raise("官府");
    pass(1);
    raise("兵营");
    waitUntil([this] { return server.heldCount() == 0; });
    settle();
    catchUp();
    EXPECT_EQ(differences() + question(), "");
}

TEST_F(LostAnswerTest, NobodyIsHeldUpByAPoll) {
    openPrize();
    hold("HeartbeatAction");
    poll();
    // Only when the poll is held at the server does the tap prove that a request can be sent
    // beside it.
    waitUntil([this] { return server.heldCount() > 0; });
    tapHastily("takeBtn");
    pass(0.5f);
    EXPECT_THAT(sent("OnlinePrizeDrawAction"), testing::SizeIs(1));
}

// What he does not wait for fails without a word.
TEST_F(LostAnswerTest, OfAPollIsMadeUpForByTheNextHeartbeat) {
    // Set on the server alone, so the client can learn of it just by a heartbeat.
    server.set("user.gold", 1000, uid);
    loseNext("HeartbeatAction");
    poll();
    settle();
    EXPECT_EQ(told() + question(), "");
    // Shows that the answer was really lost; without this, the last check could pass with nothing
    // to make up for.
    EXPECT_NE(differences(), "");
    catchUp();
    EXPECT_EQ(differences(), "");
}

// The server repeats an answer as it was.
TEST_F(LostAnswerTest, IsAskedForAgainWhenItTellsAnOldTime) {
    server.setFault("SyncTimeAction", {.kind = Kind::Delay, .seconds = 30, .afterwards = true});
    XSyncTimeAction::create()->execute();
    pass(32);
    settle();
    // The answer is 30 seconds old when it arrives. A client that took its time as it stands would
    // be off by far more than 1.1 seconds.
    EXPECT_NEAR(XUserProfileManager::getCurrentTimeSeconds(), static_cast<double>(server.now()) / 1000, 1.1);
}

}  // namespace
