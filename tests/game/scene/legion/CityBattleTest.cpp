/*
 * Plays the siege of a city through its screens, from the gathering of two legions through the
 * battle on the map to the result and the replay from the mail. One half goes through the practice
 * server, where tests edit records, hold or refuse answers, and fix throws. The other half makes
 * battle records by hand and hands them straight to the map. Both meet in the shared XJTManager,
 * which holds the running battle, the list of finished fights and the bar that plays the lanes. A
 * battle has to be in the manager before the JT scene is entered, and leaving with 离开 makes room
 * for the next one.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/siege/XNodeJTBattleInspire.h"
#include "game/ui/siege/XUIJTBattleResult.h"
#include "practice/rivals/Rivals.h"
#include "tests/game/ui/siege/SiegeFixture.h"

#include <set>

namespace {

using practice::list;
using practice::object;
using practice::Player;
using testing::IsSupersetOf;

XJTManager* legion() { return XJTManager::sharedManager(); }

// Keeps the order of screen::figures(). The seat numbers and the checks that take the first or
// second figure rest on that order.
template <class T>
std::vector<T*> figuresOf() {
    std::vector<T*> found;
    for (XLController* each : screen::figures()) {
        if (auto* one = dynamic_cast<T*>(each)) found.push_back(one);
    }
    return found;
}

struct CityBattleTest : SiegeTest {
    // The values are used in arithmetic: attackers' seats come first in the list of figures, the
    // defenders' nine places later.
    enum Side { Attackers, Defenders };
    // Seats count from 1, nine to a side. Defenders 9 gives 1 * 9 + 9 - 1 = 17, the last of
    // eighteen. A seat that is not on the map makes at() throw, so the test stops there instead of
    // reading past the list.
    static XCtrlJTSelector* seat(Side side, int number) {
        return figuresOf<XCtrlJTSelector>().at(static_cast<size_t>(side * 9 + number - 1));
    }
    // An empty seat shows its bare number, such as "8". Once he sits there, the text ends with his
    // two bonuses, such as "+10 +10".
    static std::string badge(Side side, int number) { return screen::text(seat(side, number)->getGroupInfo()); }
    // The manager may have no list at all, which counts as no fight finished.
    static int fightsOver() { return legion()->getSaveArr() ? legion()->getSaveArr()->count() : 0; }
    // Counts the windows instead of asking whether there is one, so that a result opened twice is
    // noticed.
    static long resultsOpen() {
        return std::ranges::count_if(screen::windows(), [](auto* each) { return as<XUIJTBattleResult>(each); });
    }
    std::string counts() const { return text("labelNameLeft") + " " + text("labelNameRight"); }
    // Waits for a poll sent after this call, not for one already counted. Changes made on the
    // server just before are then on the screen, since settle() follows the request.
    void awaitPoll() {
        const size_t polls = sent("AllianceTogetherAction").size();
        waitUntil([&] { return sent("AllianceTogetherAction").size() > polls; });
        settle();
    }
    void openReport() {
        openByName("XUIMailController");
        tap("收件箱");
        tap("[战报]江东水师");
        tap("btnCheckOutClick");
    }
    // The process goes to the manager first, so that the new scene finds a battle to play and not
    // a gathering.
    void show(const Json::Value& battle) {
        legion()->setBattleProcess(XCAsObject::createWithJsonValue(battle));
        XWorld::sharedWorld()->replaceScene(XSceneType::JT);
        settle();
    }
    // Changes the seats of one legion in City-2 on the server only. The object is keyed by the
    // lords' uids, each with its "seat"; the client learns of it with its next poll, so
    // awaitPoll() belongs after it.
    void changeSeats(const std::function<void(Json::Value& seats)>& change, const std::string& legionName) {
        server.edit([&](Player&) { change(practice::City("City-2")["seats"][practice::legionNamed(legionName).uid()]); });
    }
};

// ---------------------------------------------------------------- the gathering

TEST_F(CityBattleTest, HeSitsDownInspiresLeavesAndSitsAgain) {
    enterGathering(0);
    EXPECT_EQ(counts(), "江东水师[已集结1人] 虎豹骑[已集结1人]");
    EXPECT_FALSE(sees("buttonSwitchLeft") || sees("XMenuQueue") || sees("btnMailClick") || sees("buttonWorldClick") ||
                 sees("btnTest"));
    EXPECT_LT(screen::middleOf(find<XNodeJTBattleInspire>()).x, screen::at({100, 0}).x);
    tap(seat(Defenders, 9));
    // The counts were on display before the tap, so one request had been made already. A tap on
    // the other side's seat must not add a second.
    EXPECT_EQ(sent("AllianceTogetherAction").size(), 1u);
    tap("btnGoldClick");
    EXPECT_EQ(told(), "请先选择位置集结");
    // Multiplies before dividing, so that whole numbers do not lose the percentage. 0 empties
    // every hero and 100 fills him up.
    const auto sendSoldiers = [this](int percent) {
        edit([&](Player& player) {
            for (const practice::Record& hero : player.items("PHero"))
                hero["soldier"] = hero.number("soldierMax") * percent / 100;
        });
    };
    sendSoldiers(0);
    tap(seat(Attackers, 8));
    EXPECT_EQ(told(), "武将没有兵力了，请到兵营征兵");
    // The bare number shows that the refusal left the seat empty.
    EXPECT_EQ(badge(Attackers, 8), "8");
    sendSoldiers(100);

    tap(seat(Attackers, 8));
    EXPECT_TRUE(seat(Attackers, 8)->getGroupInfo()->getGraphIsMe()->isVisible());
    tap("btnGoldClick");
    EXPECT_EQ(risen(), "鼓舞成功,元宝-10");
    // A throw of 100 fails and one of 0 succeeds, so the two taps that follow end differently.
    server.fixThrows({100, 0});
    tap("btnWeiWangClick");
    EXPECT_EQ(risen(), "鼓舞失败");
    tap("btnWeiWangClick");
    EXPECT_EQ(risen(), "鼓舞成功,威望-50");
    // The new price is only on the server at first. The client needs the sync below before its
    // label can change to 30.
    server.set("definitions.allianceDefinition.allianceBuffGoldNeed", 30);
    XSyncGlobalUpdateAction::create()->send();
    settle();
    EXPECT_EQ(text(Target("labelGold").in("XNodeJTBattleInspire")), "30");
    // Two of the three tries have succeeded by now. The bonus goes with the seat: after leaving
    // and sitting down on seat 9 the badge is back at "+0 +0".
    EXPECT_THAT(badge(Attackers, 8), testing::EndsWith("+10 +10"));
    pass(40);
    picture("siege gathering");
    EXPECT_EQ(counts(), "江东水师[已集结6人] 虎豹骑[已集结4人]");

    tap(seat(Attackers, 8));
    picture("siege own seat");
    tap("btnShowUserClick");
    waitFor("XUIKingTopSpyCtrl");
    pass(3);
    closeWindow();
    tap(seat(Attackers, 8));
    tap("butExitBattleClick");
    EXPECT_EQ(badge(Attackers, 8), "8");
    tap(seat(Attackers, 9));
    EXPECT_THAT(badge(Attackers, 9), testing::EndsWith("+0 +0"));

    tap("btnQuitClick");
    EXPECT_EQ(answer(true), "退出将导致鼓舞效果消失，是否确定退出？");
    EXPECT_EQ(sceneType(), XSceneType::World);
    // Index 1 is the second request to quit. The first came from butExitBattleClick, when he only
    // gave up his seat.
    EXPECT_EQ(sent("AllianceQuitFightAction").at(1)["cityId"], "City-2");
}

TEST_F(CityBattleTest, TheLeaderShowsNamesAndRemovesWhomHeTapped) {
    enterGathering(40);
    tap("btnShowBattleUserNameClick");
    // Turning the names on is followed by a full poll, so that the checks do not run against the
    // seats as they were drawn before.
    awaitPoll();
    picture("siege names");
    EXPECT_TRUE(sees("虎踞龙盘"));
    EXPECT_FALSE(sees("横槊赋诗"));  // an enemy

    // Another takes the seat while the question is open.
    tap(seat(Defenders, 1));
    // The two lords trade seats on the server, and the poll brings the trade to the screen before
    // he answers. The request must still name the lord the question was about, so it cannot look
    // him up by seat number at that late moment.
    changeSeats([](Json::Value& seats) { seats["rival-26"]["seat"].swap(seats["rival-17"]["seat"]); }, "虎豹骑");
    awaitPoll();
    EXPECT_EQ(answer(true), "是否花费5元宝刺探？");
    EXPECT_EQ(sent("SpyTargetAction").at(0)["targetPVPUid"], "rival-26");
    pass(3);
    closeWindow();

    tap(seat(Attackers, 1));
    picture("siege member");
    // Read while the window is open, because the name is needed once both the window and the lord
    // are gone.
    const std::string name = text(Target::tagged(1).in(window()));
    // Only one request is refused. The second tap can land only if the window and its button have
    // outlived the refusal.
    refuseNext("AllianceSearchByUseridInfoAction");
    tap("quitButtion");
    tap("quitButtion");
    EXPECT_FALSE(window() || sees(name));
    EXPECT_EQ(badge(Attackers, 1), "1");
}

TEST_F(CityBattleTest, APlainMemberDefendsFromTheRight) {
    join("桃园盟", practice::Office::Member);
    openCity("City-4");
    tap("btnAtkNowClick");
    // A defender has the panel on the right; the attacker in the first test has it at the left
    // edge.
    EXPECT_GT(screen::middleOf(find<XNodeJTBattleInspire>()).x, 700);
    EXPECT_FALSE(sees("btnShowBattleUserName"));
    tap(seat(Defenders, 9));
    picture("siege defence");
    EXPECT_TRUE(seat(Defenders, 9)->isTaken());
    // Seat 1 is on his own side. A plain member is asked about spying there, where the leader's
    // tap on a comrade opened a window with a button to remove him.
    tap(seat(Defenders, 1));
    EXPECT_EQ(answer(false), "是否花费5元宝刺探？");

    // He leaves his legion on the server without touching the screen, and the client has to find
    // its own way home.
    edit([](Player& player) { practice::leaveLegion(player); });
    waitUntil([&] { return sceneType() == XSceneType::Home; });
    settle();
}

TEST_F(CityBattleTest, TheCountdownTurnsRedAndPollsAreThreeSecondsApartAtLeast) {
    set("definitions.clientDefinition.allianceTogetherBlank", 1);
    logIn();
    enterGathering(0);
    const size_t polls = sent("AllianceTogetherAction").size();
    pass(9);
    // Nine seconds at one poll every three seconds make three, although the definition is set to
    // 1.
    EXPECT_EQ(sent("AllianceTogetherAction").size(), polls + 3);

    // The time is in milliseconds. 304 seconds leave the new scene a few seconds to come up before
    // the label passes 299, the last green value, and 298, the first red one.
    legion()->getJTBattleObj()->setProperty("开始时间", box<long long>(server.now() + 304'000));
    XWorld::sharedWorld()->replaceScene(XSceneType::JT);
    const XLLabelTime* label = legion()->getJTWaitTime()->getTimeLabel();
    waitUntil([&] { return label->getTime() == 299; });
    EXPECT_EQ(label->getColor(), (Color3B{78, 255, 0}));
    waitUntil([&] { return label->getTime() == 298; });
    EXPECT_EQ(label->getColor(), (Color3B{255, 0, 0}));
}

TEST_F(CityBattleTest, ABadNetworkLeadsNobodyAwayFromTheGathering) {
    enterGathering(20);
    // Nine polls in a row are cut off. Neither a question nor a change of scene may come of it,
    // since he did nothing that needs an answer.
    server.setFault("AllianceTogetherAction", {.kind = PracticeServer::Fault::Kind::CutOff, .times = 9});
    pass(30);
    EXPECT_EQ(question(), "");
    EXPECT_EQ(sceneType(), XSceneType::JT);

    // All who have gathered ask for the battle in the same second.
    loseNext("AllianceBattleTestAction");
    waitFor("结果", 200);
    EXPECT_EQ(question(), "");
}

TEST_F(CityBattleTest, LateAnswersNeitherMoveHimNorStayForTheNextMap) {
    enterGathering(100);
    hold("AllianceBattleTestAction");
    waitUntil([&] { return server.heldCount() > 0; });
    // The map is held weakly, so that the test itself does not keep it alive. The bar is held
    // strongly, because it is looked at after its scene has been replaced.
    const WeakPtr<XSceneJT> map = scene<XSceneJT>();
    const RefPtr<XNodeJTWaitTime> bar = legion()->getJTWaitTime();
    XWorld::sharedWorld()->replaceScene(XSceneType::World);
    release("AllianceBattleTestAction");  // while the map still fades
    // The manager outlives the scene. A process stored by the late answer would still be there
    // when the next map opens.
    EXPECT_FALSE(bar->hasBattleStarted() || legion()->getBattleProcess());
    pass(2);
    EXPECT_EQ(sceneType(), XSceneType::World);
    EXPECT_FALSE(map || window());
}

TEST_F(CityBattleTest, APollThatComesAfterTheStartIsIgnored) {
    enterGathering(0);
    server.setAnswer("AllianceTogetherAction", R"({"data": {"isSaveAsBattle": false}})");
    hold("AllianceTogetherAction");
    // The poll has to be under way before the battle starts, or its answer would not be late.
    waitUntil([&] { return server.heldCount() > 0; });
    // An empty object has no lanes to play, so the result is up as soon as the scene settles.
    legion()->getJTWaitTime()->startJTBattle(XCAsObject::create());
    release("AllianceTogetherAction");
    settle();
    EXPECT_EQ(sceneType(), XSceneType::JT);
    EXPECT_EQ(resultsOpen(), 1);
}

// ---------------------------------------------------------------- the battle

TEST_F(CityBattleTest, ItStartsByItselfWinsTheCityAndIsReviewedFromItsMail) {
    enterGathering(105);
    tap(seat(Attackers, 9));
    // The first tap takes the seat and the second opens the window of his own seat. That window
    // stays open while the battle starts, and its button is pressed below when there is no
    // gathering left to leave.
    tap(seat(Attackers, 9));
    EXPECT_TRUE(sees("butExitBattleClick"));
    // The first request for the battle is turned down, and the battle has to come all the same.
    refuseNext("AllianceBattleTestAction");
    waitFor("结果");
    settle();
    tap("butExitBattleClick");
    EXPECT_EQ(told(), "您的军团没有在本城集结");
    // From the start of the battle the brackets hold those still standing and the total, no longer
    // the number gathered.
    EXPECT_EQ(counts(), "江东水师[6/6] 虎豹骑[4/4]");
    EXPECT_FALSE(sees("btnQuit") || sees("btnGoldClick") || sees("timeLabel") || sees(seat(Attackers, 9)));
    pass(2);
    picture("siege battle");
    // Two fights have to be over, because the second report link is tapped below.
    waitUntil([] { return fightsOver() == 2; });
    pass(0.5f);
    picture("siege battle later");

    tap(Target("查看战报").at(1));
    ASSERT_EQ(sceneType(), XSceneType::Battle);
    const int before = fightsOver();
    waitFor("XUIBattleResult", 300);
    pass(3);
    // The lanes stand still while he watches one fight in the battle scene, however long he stays.
    EXPECT_EQ(fightsOver(), before);
    tap("btnCloseClick");
    ASSERT_EQ(sceneType(), XSceneType::JT);
    waitFor("XUIJTBattleResult", 300);
    pass(3);
    picture("siege result");
    const int fights = fightsOver();
    EXPECT_EQ(resultsOpen(), 1);
    EXPECT_THAT(counts(), testing::EndsWith("虎豹骑[0/4]"));
    // Six attackers and four defenders make ten rows, the beaten ones included.
    EXPECT_EQ(rows().size(), 10u);

    // Weak pointers to the map, one lane and one group. After he leaves, all three must be gone; a
    // leftover reference anywhere would keep its object alive and show up here.
    const WeakPtr<XSceneJT> map = scene<XSceneJT>();
    const WeakPtr<XJTBattlePlayer> lane = legion()->getJTWaitTime()->getPlayerList().at(0);
    const WeakPtr<XJTBattleGroup> group = figuresOf<XJTBattleGroup>().at(0);
    tap("离开");
    EXPECT_FALSE(map || lane || group || legion()->getBattleProcess());
    openCity("City-2");
    EXPECT_EQ(text("labelJTName"), "江东水师");
    closeWindow();
    EXPECT_EQ(std::ranges::count(texts(), "江"), 2) << "its flag flies over two cities";
    EXPECT_THAT(texts(), Not(Contains("虎")));

    openReport();
    ASSERT_EQ(sceneType(), XSceneType::JT);
    EXPECT_FALSE(find<XNodeJTBattleInspire>());
    waitFor("XUIJTBattleResult", 300);
    // The replay from the mail must show as many fights as the live battle did.
    EXPECT_EQ(fightsOver(), fights);
}

// The chat leads to the mailbox on this map too.
TEST_F(CityBattleTest, AReportOpenedOnTheMapOutlastsThatMap) {
    enterGathering(115);
    waitFor("结果");
    // Taken when the battle has only begun, so it is also what a replay has to go back to.
    const std::string atFirst = counts();
    openReport();
    waitFor("XUIJTBattleResult", 300);
    EXPECT_NE(counts(), atFirst);
    tap("重播");
    EXPECT_EQ(counts(), atFirst);
}

TEST_F(CityBattleTest, AReportWithoutDataDoesNotBringBackTheGathering) {
    enterGathering(100);
    tap("btnBackClick");
    // The start goes by on the server while he is away from the map, since openReport() needs the
    // mail to be there.
    moveClock(30);
    catchUp();
    server.setAnswer("AllianceBattleReplayAction", R"({"data": null})");
    openReport();
    EXPECT_FALSE(find<XNodeJTBattleInspire>());
    // With no data there is nothing to play, and the result opens at once instead of the
    // gathering.
    EXPECT_EQ(resultsOpen(), 1);
}

// Between the weakest lords, the strongest of them first, each side in turn.
static Json::Value fightOut(int attackers, int defenders) {
    const practice::Legion legions[] = {practice::legionNamed("江东水师"), practice::legionNamed("虎豹骑")};
    const int counts[] = {attackers, defenders};
    const practice::City city("City-2");
    city["attacker"] = legions[0].uid();
    city["defender"] = legions[1].uid();
    // Starts from empty seats, so that nobody is left over from the size tried before.
    city["seats"] = object();
    std::vector<Player*> lords = practice::rivals();
    // Keeps exactly as many lords as there are seats to fill. There must be at least that many
    // rivals, as resize() would otherwise add null pointers that are dereferenced below.
    lords.resize(static_cast<size_t>(attackers + defenders));
    // Ends when the last lord is seated. With 1 against 9, the first round seats one lord on each
    // side, and rounds 2 to 9 skip the attackers and seat defenders only.
    for (int seat = 1; !lords.empty(); ++seat) {
        for (const int side : {0, 1}) {
            if (seat > counts[side]) continue;
            legions[side].enlist(*lords.back());
            city["seats"][legions[side].uid()][lords.back()->uid()]["seat"] = seat;
            lords.pop_back();
        }
    }
    practice::fightBattle(city);
    return practice::keptBattle(city.text("lastBattle"));
}

// The server has to know how long each fight lasts on the map. With these throws it does not do to count the fights.
TEST_F(CityBattleTest, NobodyIsSeenToFightOnceHeIsBeaten) {
    static constexpr std::pair<int, int> sizes[] = {{0, 3}, {3, 0}, {1, 1}, {1, 9}, {5, 7}, {5, 9}, {7, 5}, {9, 9}};
    for (const auto& [attackers, defenders] : sizes) {
        SCOPED_TRACE(std::to_string(attackers) + " against " + std::to_string(defenders));
        // Set anew for each size, so that throws used up by one battle do not shift those of the
        // next.
        server.fixThrows(std::vector<practice::Number>(20, 1));
        Json::Value battle;
        edit([&](Player&) { battle = fightOut(attackers, defenders); });
        show(battle);
        waitFor("XUIJTBattleResult", 300);

        std::set<std::string> beaten;
        for (int i = 0; i < fightsOver(); ++i) {
            const Json::Value fight = practice::fromJsonText(legion()->getBattleProcessById(i)->getText());
            for (const int side : {0, 1}) {
                const std::string lord = fight["fightHeaders"][side]["name"].asString();
                EXPECT_FALSE(beaten.contains(lord)) << lord << " in fight " << i;
                // Result 1 is a win for side 0 and result 0 a win for side 1. With 2, a draw, the
                // test holds for both sides, so both lords are out and neither may appear again.
                if (fight["result"] != 1 - side) beaten.insert(lord);
            }
        }
        const Json::Value summary = practice::fromJsonText(practice::fromBase64(battle["allianceReward"].asString()));
        for (const Json::Value& lord : summary["成员信息"]) {
            // Also covers 0 against 3: nobody is beaten there, so every lord listed must belong to
            // the winning legion.
            if (!beaten.contains(lord["成员名称"].asString())) EXPECT_EQ(lord["军团名称"], summary["胜利军团"]);
        }
        tap("离开");
    }
}

// ---------------------------------------------------------------- the lanes, with fights made by hand

struct LanesTest : CityBattleTest {
    // Stations 7 and 17 are those of the two troops in process(), so a blow goes from the left
    // troop to the right one. Negative damage gives strength back.
    static Json::Value blow(int damage) {
        return object({{"commandID", 3}, {"atkerID", 7}, {"damageIDGroup", list({17})}, {"damageNumGroup", list({damage})}});
    }
    // One troop a side. Each blow takes 0.6 seconds.
    static Json::Value process(const std::string& left, const std::string& right, int blows, int result = 1) {
        // The troop starts at 90 of 100, which leaves room to see both a gain and its limit.
        const auto troop = [](int station) {
            return list({object({{"station", station}, {"soldierMax", 100}, {"fightHeroSoure", object({{"soldier", 90}})}})});
        };
        Json::Value fight = object({{"fightHeaders", list({object({{"name", left}}), object({{"name", right}})})},
                                    {"fightHeros", list({troop(7), troop(17)})},
                                    {"result", result}});
        for (int i = 0; i < blows; ++i) fight["fightCommands"].append(blow(1));
        return fight;
    }
    static Json::Value entry(const Json::Value& fight) {
        return object({{"fightProcess", practice::toBase64(practice::toJsonText(fight))}});
    }
    static Json::Value fight(const std::string& left, const std::string& right, int blows, int result = 1) {
        return entry(process(left, right, blows, result));
    }
    void play(const Json::Value& lanes) {
        const auto member = [](const char* name, int contribution) {
            return object({{"成员名称", name}, {"成员贡献值", contribution}});
        };
        // The bare 7 among the members is no lord and has to be passed over. 先 and 后 have equal
        // contributions, which shows how ties are ordered.
        const Json::Value summary = object({{"攻方", "红"},
                                            {"守方", "蓝"},
                                            {"攻方个数", 3},
                                            {"守方个数", 3},
                                            {"成员信息", list({member("先", 5), 7, member("高", 9), member("后", 5)})}});
        show(object({{"allianceFightProcess", lanes}, {"allianceReward", practice::toBase64(practice::toJsonText(summary))}}));
    }
    // The winners and losers, in the order in which their fights have ended.
    static std::string order() {
        std::string names;
        for (int i = 0; i < fightsOver(); ++i) {
            const Json::Value headers = practice::fromJsonText(legion()->getBattleProcessById(i)->getText())["fightHeaders"];
            names += (i ? " " : "") + headers[0]["name"].asString() + headers[1]["name"].asString();
        }
        return names;
    }
};

TEST_F(LanesTest, EveryFightIsPlayedOnceAndWaitsForItsLords) {
    Json::Value quiet = process("A", "x", 0);
    // None of these 30000 commands shows anything. The lane must get through them within an
    // ordinary wait and go on to its next fight.
    for (int i = 0; i < 30000; ++i) quiet["fightCommands"].append(object({{"commandID", 9}}));
    // A lord can be in one fight at a time. In the second case A is busy with x, so the lane with
    // A and y waits. It does not reserve y meanwhile: B fights y for 8 blows, and only then do A
    // and y meet, giving "Ax By Ay". In the fourth, lanes and entries of the wrong kind are
    // skipped without ending the battle.
    const struct {
        const char* what;
        Json::Value lanes;
        const char* order;
    } cases[] = {
        {"two wait for one", list({list({fight("A", "x", 5)}), list({fight("A", "y", 2)}), list({fight("z", "A", 1)})}),
         "Ax Ay zA"},
        {"for one that waits", list({list({fight("A", "x", 4)}), list({fight("A", "y", 2)}), list({fight("B", "y", 8)})}),
         "Ax By Ay"},
        {"after the holder's last fight", list({list({fight("A", "x", 3)}), list({fight("B", "y", 3), fight("A", "z", 1)})}),
         "Ax By Az"},
        {"an empty first lane, and what is none", list({list(), 5, list({5, object(), fight("A", "x", 3)})}), "Ax"},
        {"commands that show nothing", list({list({entry(quiet), fight("A", "y", 1)})}), "Ax Ay"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        play(each.lanes);
        EXPECT_EQ(resultsOpen(), 0);
        waitFor("XUIJTBattleResult");
        // Time for a second result to appear, if the end were reported more than once.
        pass(2);
        EXPECT_EQ(order(), each.order);
        EXPECT_EQ(resultsOpen(), 1);
        tap("离开");
    }
}

TEST_F(LanesTest, ALordLeavesALaneThatIsOverForTheNextOne) {
    for (const int blows : {1, 8}) {  // the shorter one ends while he still cheers for the first
        play(list({list({fight("A", "x", 1)}), list({fight("B", "z", 9)}), list({fight("A", "y", blows)})}));
        waitUntil([] { return fightsOver() == 1; });
        EXPECT_EQ(figuresOf<XJTBattleGroup>().size(), 6u) << "the winners cheer first";
        pass(1.5f);
        picture("siege lanes");
        // Three lanes make six figures; the pair of the first lane goes when A moves on. With one
        // blow the third lane is over by now as well, but its pair stays, so four is right for
        // both lengths.
        EXPECT_EQ(figuresOf<XJTBattleGroup>().size(), 4u);
        waitFor("XUIJTBattleResult");
        tap("离开");
    }
}

TEST_F(LanesTest, AReplayInMidFightBeginsAfreshAndEndsOnce) {
    // The first lane has 2 and 8 blows, the second 10 and 1. The name with < and & must come
    // through as plain text, and the last fight is a draw.
    play(list({list({fight("A", "x", 2), fight("A", "y", 8)}), list({fight("<B&", "z", 10, 0), fight("A", "z", 1, 2)})}));
    waitUntil([] { return fightsOver() == 1; });
    pass(1.5f);
    tapHastily("结果");
    // Resuming and pausing at once must not leave a second run of the same blow behind. Eight
    // seconds would be enough for more fights to end, yet the count stays at 1.
    legion()->getJTWaitTime()->resumeAllPlayer();  // with a blow still under way
    legion()->getJTWaitTime()->pauseAllPlayer();
    pass(8);
    EXPECT_EQ(fightsOver(), 1);
    // Rows go by contribution, highest first, and equal ones keep their order: 9, then 5 and 5.
    // Each of these characters takes three bytes in UTF-8, hence substr(0, 3).
    EXPECT_EQ(text(row(0)).substr(0, 3) + text(row(1)).substr(0, 3) + text(row(2)).substr(0, 3), "高先后");

    tapHastily("重播");
    EXPECT_EQ(counts(), "红[3/3] 蓝[3/3]");
    EXPECT_EQ(figuresOf<XJTBattleGroup>().size(), 4u);
    EXPECT_FALSE(sees("查看战报"));
    pass(0.4f);
    // A second replay while the first is running must start over too, without the blow of the
    // earlier run counting in the new one.
    legion()->getJTWaitTime()->replayBattle();  // with a blow under way
    pass(1);
    waitFor("XUIJTBattleResult");
    pass(3);
    EXPECT_EQ(order(), "Ax <B&z Ay Az");
    // Red loses only <B&, so 3 - 1 = 2. Blue loses x and y, so 3 - 2 = 1. The draw between A and z
    // takes nobody off either count.
    EXPECT_EQ(counts(), "红[2/3] 蓝[1/3]");
    EXPECT_EQ(resultsOpen(), 1);
    const auto lines = legion()->getJTChat()->getChatView()->getChatLayer()->getChildren();
    // One line for each of the four fights. The lines of the runs broken off before are gone.
    ASSERT_EQ(lines.size(), 4u);
    EXPECT_THAT(texts(lines[1].get()), Contains("查看战报"));
    std::string reports;
    for (const auto& line : lines) reports += practice::fromBase64(as<XCPChat>(line->getUserObject())->getContent());
    EXPECT_THAT(reports, HasSubstr("A与z战平"));
}

TEST_F(LanesTest, TheResultComesOnceWhateverTheFingersDo) {
    const Json::Value lanes = list({list({fight("A", "x", 1), fight("A", "y", 6)})});
    // Returns where the finger went down, so that it can be lifted at the same place even if the
    // button is covered or gone by then.
    const auto pressOn = [this](const char* name, int finger) {
        const Vec2 place = screen::middleOf(node(name));
        press(place, finger);
        return place;
    };
    {
        SCOPED_TRACE("one rests on the button until the battle is over, and taps again at once");
        play(lanes);
        const Vec2 button = pressOn("btnBack", 0);
        waitUntil([] { return resultsOpen(); });
        lift(button);
        tapBlindly("btnBack");
        settle();
        EXPECT_EQ(resultsOpen(), 1);
        tap("离开");
    }
    for (const int first : {0, 1}) {
        SCOPED_TRACE("one is on the button and one on a link");
        play(lanes);
        waitFor("查看战报");
        const Vec2 places[] = {pressOn("btnBack", 0), pressOn("查看战报", 1)};
        // Both orders of lifting are tried, because the finger lifted first may decide whether the
        // result or the battle scene opens.
        for (const int finger : {first, 1 - first}) lift(places[finger], finger);
        settle();
        if (sceneType() == XSceneType::Battle) {
            EXPECT_EQ(resultsOpen(), 0);
            // Back to the map, where the remaining fight of 6 blows, about 3.6 seconds, has to run
            // out and bring the result.
            XWorld::sharedWorld()->popScene();
        }
        pass(7);
        EXPECT_EQ(resultsOpen(), 1);
        tap("离开");
    }
}

TEST_F(LanesTest, ABrokenFightEndsItsLaneAndHoldsNoOther) {
    play(list({list({fight("A", "x", 1), object({{"fightProcess", "bm8="}}), fight("A", "y", 1)}), list({fight("A", "z", 4)})}));
    pass(2);
    EXPECT_EQ(told(), "empty process");
    pass(8);
    // The fight after the broken one is not played. A is free again all the same, so the other
    // lane can have its fight with z.
    EXPECT_EQ(order(), "Ax Az");
    // The result does not open by itself after a broken lane; the button still brings it.
    EXPECT_EQ(resultsOpen(), 0);
    tap("结果");
    EXPECT_EQ(resultsOpen(), 1);
}

TEST_F(LanesTest, TroopsStandOnTheirGridAndTakeWhatIsSent) {
    Json::Value reversed = process("A", "x", 0);
    reversed["isReverse"] = true;
    Json::Value unseen = blow(0);
    unseen["damageIDGroup"] = list({17, 17});
    unseen["damageNumGroup"] = list({0, 5});
    // From 90, a gain of 20 stops at 100. The second command hits the same troop twice, for 0 and
    // 5, leaving 95. The next blow goes straight to 0, the blow of 200 changes nothing there, and
    // the last gives back 50.
    reversed["fightCommands"] = list({blow(-20), unseen, blow(criticalThreshold() + 5), blow(200), blow(-50)});
    play(list({list(), list({entry(reversed)})}));
    const XJTBattleGroup *first = figuresOf<XJTBattleGroup>().at(0), *second = figuresOf<XJTBattleGroup>().at(1);
    std::vector<int> strengths{second->getHp()};
    // Notes the strength only when it changes, so the blow that finds the troop at 0 leaves no
    // entry.
    waitUntil([&] {
        if (second->getHp() != strengths.back()) strengths.push_back(second->getHp());
        return resultsOpen();
    });
    EXPECT_THAT(std::vector(strengths.end() - 4, strengths.end()), ElementsAre(100, 95, 0, 50));
    // Its strength is 50 again by now, but the fallen troop does not come back into view.
    EXPECT_FALSE(second->getNode()->isVisible());
    EXPECT_LT((first->getNode()->getPosition() - Vec2{396 + 90, 290 + 44}).length(), 0.1f);
    EXPECT_LT((second->getNode()->getPosition() - Vec2{236, 188}).length(), 0.1f);
}

TEST_F(LanesTest, AMapThatFadesBringsNoResultToTheNext) {
    play(list({list({fight("A", "x", 2)})}));
    waitUntil([] { return fightsOver() == 1; });
    // The last fight is over but its result is not yet up, so the scene is replaced just when the
    // window would be due.
    pass(1);
    XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    pass(2);
    EXPECT_EQ(resultsOpen(), 0);
}

}  // namespace
