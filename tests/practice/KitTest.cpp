/*
 * Registers a handful of trial handlers (actions, a follow-up to one of them, clock handlers and a
 * plain address) and lets a real server run them. The tests send requests as a client would,
 * change the state directly or move the clock, and then compare what the answers tell with what
 * the server stores. Most of them turn on when a change is told: once in the next answer that can
 * carry it, again in heartbeats, and not at all after a refusal. The last test needs no server and
 * checks how content from several feature folders is merged.
 */
#include "practice/kit/inner/Content.h"
#include "tests/practice/PracticeFixture.h"

#include <gtest/gtest-spi.h>

#include <filesystem>
#include <fstream>

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

// A feature that only this program has.
namespace practice {

// Touches one piece of each kind of state: a purse, a removed, a changed and a new item, hidden
// and shared data, and another player. One request therefore shows how every kind is told or
// undone.
ON_ACTION(TrialAction, "price:int") {
    player.give("crop", 7);
    player.removeItem(player.item("PHero", "hero-1"));
    player.item("PHero", "hero-2").add("level", 1);
    // The random luck makes the state of the die visible in the answer. The refusal test compares
    // it between two servers.
    player.addItem("PTrial", object({{"luck", roll(1, 1000000)}}));
    player.hidden().add("trials", 1);
    shared("trials").add("count", 1);
    playerOf(newPlayer).give("gold", 1);
    // The payment comes last, so a price that is refused fails after everything above has been
    // changed. The refusal test depends on this order.
    player.pay("gold", call.number("price"));
}

// Runs when the action has already counted itself, so the first successful call answers 1.
AFTER_ACTION(TrialAction) { call.answer["heard"] = player.hidden()["trials"]; }

// Asks for a name that differs from the declared one; SlipsAreReported looks for it in the report.
ON_ACTION(TrialSlipAction, "count:int") { call.number("cuont"); }

// Changes nothing itself, so its answer holds just the changes that were still waiting to be told.
ON_ACTION(TrialPollAction) {}

// Adds up the spans between the stops of the clock. If a stop were left out or counted twice, the
// sum would differ from the time passed.
ON_TIME { player.hidden().add("trialTime", now() - since); }

// Notes the hours gathered so far, which is right only if the time up to midnight has been added
// before the new day begins.
ON_NEW_DAY { player.hidden()["trialDays"].append(player.hidden().number("trialTime") / hour); }

// Reads the gold alike from a query and from a JSON body. The answer is a bare text with no room
// for changes.
ON_ADDRESS("/trial/pay") {
    player.give("gold", call.number("gold"));
    call.answer = "paid";
}

namespace {

using KitTest = PracticeServerTest;

Json::Value price(const Json::Value& gold) { return object({{"price", gold}}); }

TEST_F(KitTest, ChangesTravelOnceAndANewLoginFindsThem) {
    const Number gold = server.get("user.gold").asInt64(), crop = server.get("user.crop").asInt64();
    const Json::Value data = send("TrialAction", price(10))["data"];
    EXPECT_THAT(data.getMemberNames(), ElementsAre("heard", "items", "user"));
    EXPECT_EQ(data["heard"], 1);
    // The user part lists changed fields, not the whole user. The action does not name pearlWay,
    // yet it is expected too, with the value that the server holds afterwards.
    EXPECT_EQ(data["user"], object({{"gold", gold - 10}, {"crop", crop + 7}, {"pearlWay", server.get("user.pearlWay")}}));
    EXPECT_EQ(data["items"]["added"][0]["className"], "PTrial");
    EXPECT_EQ(data["items"]["updated"], list({server.get("items.hero-2")}));
    EXPECT_EQ(data["items"]["removed"][0]["uid"], "hero-1");
    // The changes were told by the answer before, so nothing is left for this one.
    EXPECT_EQ(send("TrialPollAction")["data"], object());

    // A new login starts from the stored state: the gold is already reduced, and the full item
    // list has the new item exactly once, still has hero-2 and lacks hero-1.
    EXPECT_EQ(ask("/game/rest/user/user/login", "{}")["data"]["gold"], gold - 10);
    const Json::Value added = send("LoginAfterDataAction")["data"]["items"]["added"];
    EXPECT_EQ(std::count(added.begin(), added.end(), data["items"]["added"][0]), 1);
    EXPECT_THAT(toJsonText(added), AllOf(HasSubstr("\"hero-2\""), Not(HasSubstr("\"uid\":\"hero-1\""))));
}

// The client reads the lists in this order. It adds nothing that it has, and neither updates nor removes what it has not.
TEST_F(KitTest, HeartbeatTellsAgainWhatHasBecomeOfARecord) {
    // Each letter is a change that an answer has told.
    static constexpr std::pair<std::string_view, const char*> cases[] = {
        {"+", "added "},   {"+*", "added updated "}, {"+-", "removed "}, {"+-+", "added updated "},
        {"*", "updated "}, {"-+", "added updated "}, {"*-", "removed "}, {"-+-", "removed "},
    };
    // Each case has a record of its own, whose uid is the string of its changes, so "+-+" is both
    // a name and a script. Any kind other than plus and minus raises the luck.
    const auto change = [&](const std::string& record, char kind) {
        server.edit([&](Player& player) {
            if (kind == '+') player.addItem("PTrial", object({{"uid", record}}));
            else if (kind == '-') player.removeItem(player.item("PTrial", record));
            else player.item("PTrial", record).add("luck", 1);
        });
    };
    // A case that begins with a change or a removal needs a record that the client already has. It
    // is made before the login, so that the login tells it.
    for (const auto& [changes, lists] : cases) {
        if (changes[0] != '+') change(std::string(changes), '+');
    }
    send("LoginAfterDataAction");
    for (const auto& [changes, lists] : cases) {
        for (const char kind : changes) {
            // The poll after each change makes it a separate telling. Without it, "+-" would be an
            // addition and a removal before any answer.
            change(std::string(changes), kind);
            send("TrialPollAction");
        }
    }
    // The first heartbeat's answer is dropped, so the lists below come from a repeated telling.
    send("HeartbeatAction");
    const Json::Value items = send("HeartbeatAction")["data"]["items"];
    // For "+-+" the record must be in added and in updated: a client that lacks it takes the
    // first, one that still has it ignores that and takes the second. For "+-" a removal is
    // enough, since a client without the record ignores it.
    for (const auto& [changes, expected] : cases) {
        std::string lists;
        for (const std::string list : {"added", "updated", "removed"}) {
            for (const Json::Value& item : items[list]) {
                if (item["uid"] != std::string(changes)) continue;
                lists += list + " ";
                // Added and updated entries must show the record as it is now, not as it was when
                // the change happened. A removed one has no current state to compare with.
                EXPECT_TRUE(list == "removed" || item == server.get("items." + std::string(changes))) << changes;
            }
        }
        EXPECT_EQ(lists, expected) << changes;
    }
}

TEST_F(KitTest, HeartbeatTellsAgainForFiveMinutesAndAfterALongSleep) {
    server.set("user.gold", 5);
    server.set("user.kd7vars", list({1}));
    EXPECT_EQ(send("TrialPollAction")["data"]["user"]["kd7vars"], list({1}));
    // After an hour the five minutes are long over, yet the next ten heartbeats still carry the
    // gold and the eleventh does not. The kd7vars are told once and not repeated.
    server.passTime(3600);
    const auto beat = [&] { return send("HeartbeatAction")["data"]["user"]; };
    for (int repeat = 0; repeat < 10; ++repeat) {
        const Json::Value user = beat();
        EXPECT_EQ(user["gold"], 5);
        EXPECT_FALSE(user.isMember("kd7vars"));
    }
    EXPECT_FALSE(beat().isMember("gold"));

    // Here the clock stands still, so the five minutes do not run out and even the twentieth
    // heartbeat tells the gold.
    server.set("user.gold", 6);
    for (int repeat = 0; repeat < 20; ++repeat) EXPECT_EQ(beat()["gold"], 6);
}

TEST_F(KitTest, RefusalChangesNothingNotEvenTheDie) {
    const Json::Value othersGold = server.get("user.gold", newPlayer);
    // Both prices fail at the end of the action, the first for want of gold, the second because it
    // is negative. The heartbeat, the other player's gold and the shared count must show no trace
    // of the steps before.
    EXPECT_EQ(send("TrialAction", price(1000000))["message"], "元宝不足");
    EXPECT_EQ(send("TrialAction", price(-1))["code"], 500);
    EXPECT_EQ(send("HeartbeatAction")["data"], object());
    EXPECT_EQ(server.get("user.gold", newPlayer), othersGold);
    EXPECT_EQ(server.get("shared.trials"), object());

    // A second server that has refused nothing gives the measure. If a refused action used up a
    // throw, the luck of the new item would differ; if it kept the hidden count, heard would not
    // be 1.
    PracticeServer untouched;
    untouched.act(knownPlayer, "TrialAction");
    const Json::Value data = send("TrialAction")["data"];
    EXPECT_EQ(data["heard"], 1);
    EXPECT_EQ(data["items"]["added"][0], untouched.get("items." + data["items"]["added"][0]["uid"].asString()));
}

TEST_F(KitTest, ChangeBetweenRequestsWaitsForAnAnswerThatTheClientReads) {
    server.set("user.gold", 3);
    // The failed heartbeat has no data to carry the gold, and SyncTimeAction answers with data but
    // without the user. The change must outlast both and arrive with the next heartbeat.
    server.setFault("HeartbeatAction", {});
    EXPECT_FALSE(send("HeartbeatAction").isMember("data"));
    EXPECT_FALSE(send("SyncTimeAction")["data"].isMember("user"));
    EXPECT_EQ(send("HeartbeatAction")["data"]["user"]["gold"], 3);
}

TEST_F(KitTest, SlipsAreReported) {
    const std::tuple<const char*, Json::Value, const char*> cases[] = {
        {"UnheardOfAction", {}, "nobody answers UnheardOfAction"},
        {"TrialAction", object({{"prize", 1}}), "prize = 1 (not declared)"},
        {"TrialAction", price("1"), "(no int)"},
        {"TrialAction", price(1.5), "(no int)"},
        {"HeartbeatAction", price(1), "(not declared)"},
        {"TrialSlipAction", {}, "cuont"},
    };
    // Each slip must leave exactly one report. Taking it empties the list for the next case and
    // keeps the end of the test from failing over it.
    for (const auto& [action, params, expected] : cases) {
        send(action, params);
        EXPECT_THAT(server.takeReports(), ElementsAre(HasSubstr(expected)));
    }
    server.edit([](Player&) { definition("buildingDefinition.taxesTmie"); });
    EXPECT_THAT(server.takeReports(), ElementsAre(HasSubstr("taxesTmie")));
}

TEST(PracticeReports, FailTheTestThatLeavesThem) {
    // The server is a temporary and is destroyed within the watched statement, so a failure that
    // comes from its destructor is caught as well.
    EXPECT_NONFATAL_FAILURE(PracticeServer().act(knownPlayer, "UnheardOfAction"), "UnheardOfAction");
}

TEST_F(KitTest, ClockStopsAtEachMidnight) {
    EXPECT_EQ(server.secondsToMidnight(), 12 * 3600);
    // Forty hours from noon cross two midnights, after 12 and after 36 hours, and leave 4 hours
    // over. One jump must therefore run the new day twice, and time passes for the new player too,
    // though he has sent nothing.
    server.passTime(40 * 3600);
    EXPECT_EQ(send("SyncTimeAction")["data"]["serverTime"], noon + 40 * hour);
    EXPECT_EQ(server.get("hidden.trialDays"), list({12, 36}));
    EXPECT_EQ(server.get("hidden.trialTime", newPlayer), 40 * hour);
}

TEST_F(KitTest, PersonSteersByRequests) {
    // Gives null for any status but 200, which is how the refused orders at the end are
    // recognized.
    const auto order = [&](const std::string& name, const std::string& details) {
        const auto result = post("/practice/" + name, details);
        return result->status == 200 ? fromJsonText(result->body) : Json::Value();
    };
    // The jump to midnight comes first and the second is added to it.
    EXPECT_EQ(order("time", R"({"midnight": true, "seconds": 1})")["now"], noon + 12 * hour + second);
    // The throw must be set before the registration: countryId 4 is sent, and the player ends up
    // in country 2.
    order("throws", R"({"throws": [9]})");
    EXPECT_EQ(order("act", R"({"player": "practice_2", "action": "RegisterCountryAction", "params": {"countryId": 4}})")["code"],
              200);
    EXPECT_EQ(order("get", R"({"player": "practice_2", "path": "user.country"})")["value"], 2);

    // The global data is a JSON text inside the JSON answer, hence the second parsing. After the
    // change it contains the changed definition but not the untouched buildingDefinition.
    EXPECT_FALSE(fromJsonText(send("SyncGlobalUpdateAction")["data"]["global"].asString()).isMember("shopDefinition"));
    order("set", R"({"path": "definitions.shopDefinition.groupIsOpen", "value": false})");
    const Json::Value update = fromJsonText(send("SyncGlobalUpdateAction")["data"]["global"].asString());
    EXPECT_EQ(update["shopDefinition"]["groupIsOpen"], false);
    EXPECT_FALSE(update.isMember("buildingDefinition"));

    EXPECT_TRUE(order("fault", R"({"kind": "other"})").isNull());
    EXPECT_TRUE(order("time", "[]").isNull());
}

TEST_F(KitTest, PlainAddressIsServedAndItsChangeTravelsLater) {
    server.set("user.gold", 0);
    EXPECT_EQ(httplib::Client(server.url()).Get("/trial/pay?gold=5")->body, "paid");
    EXPECT_EQ(post("/trial/pay", R"({"gold": 6})")->body, "paid");
    // 5 from the query and 6 from the body, told together.
    EXPECT_EQ(send("HeartbeatAction")["data"]["user"]["gold"], 11);
}

TEST(PracticeContent, FeaturesArePutTogetherAndWhatTwoGiveIsReported) {
    // The process id keeps test programs that run at the same time out of each other's folders.
    const std::filesystem::path folder = testing::TempDir() + "practice-" + std::to_string(getpid());
    const std::pair<const char*, const char*> files[] = {
        {"a/definitions.json", R"({"s": {"one": 1, "both": 1}})"},
        {"b/definitions.json", R"({"s": {"two": 2, "both": 1}})"},
        {"a/specs.tsv", "[Things/Boxes IBox]\nid\tname\tsize\nBox-2\t<\"&\t\nBox-1\t\t3\n"},
        {"b/specs.tsv", "[Other IBox]\nid\nBox-1\nBox-3\ttoo much\n"},
        {"a/players.json", R"({"known": {"user": {"gold": 1}}})"},
        {"b/players.json", R"({"known": {"user": {"gold": 2}}})"},
        {"b/answers/TrialAction.json", "{}"},
    };
    for (const auto& [name, text] : files) {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(folder / name) << text;
    }
    // The folder is removed before anything is checked, so the constructor must have read all it
    // needs.
    Content content(folder);
    std::filesystem::remove_all(folder);

    // What two features give is reported even when the values agree, as with s.both. The last
    // entry concerns an answer file for an action that has a handler above.
    EXPECT_THAT(content.problems, testing::IsSupersetOf({HasSubstr("s.both"), HasSubstr("id Box-1"), HasSubstr("too much"),
                                                         HasSubstr("known.user.gold"), HasSubstr("TrialAction")}));
    EXPECT_EQ((*content.definitions)["s"], object({{"one", 1}, {"two", 2}, {"both", 1}}));
    // The path Things/Boxes becomes nested groups, rows keep their order, empty cells yield no
    // attribute, and special characters are escaped.
    EXPECT_THAT(content.specsXml, HasSubstr(R"(<ItemSpecGroup id="Things">
<ItemSpecGroup id="Boxes">
<ItemSpec class="practice.IBox" id="Box-2" name="&lt;&quot;&amp;"/>
<ItemSpec class="practice.IBox" id="Box-1" size="3"/>
</ItemSpecGroup>
</ItemSpecGroup>)"));
}

}  // namespace
}  // namespace practice
