/*
 * Checks the practice server from outside, over HTTP, as a client sees it. A test first orders a
 * special behaviour, such as a set answer, a fault or a held command, then sends requests and
 * looks at the raw replies. Later parts cover what surrounds the actions: file sums, the addresses
 * of the game servers, stopping, taken ports and bad requests. Faults wear off after the number of
 * answers ordered, whereas a hold lasts until it is released or the server stops.
 */
#include "tests/practice/PracticeFixture.h"

#include <future>

using namespace practice;

namespace {

using Kind = PracticeServer::Fault::Kind;

TEST_F(PracticeServerTest, AnswersABatchInItsOrder) {
    // An answer can be a function of the parameters sent or a fixed text. The heartbeat between
    // the two is not set and answers by itself, with empty data.
    server.setAnswer("FirstAction", [](const Json::Value& sent) { return object({{"said", sent["word"]}}); });
    server.setAnswer("ThirdAction", R"({"code": 300, "message": "no"})");
    const Json::Value answer = ask(batchPath, R"([{"index":0,"name":"FirstAction","params":{"word":5}},
                                                  {"index":1,"name":"HeartbeatAction"}, {"index":2,"name":"ThirdAction"}])",
                                   "7");
    EXPECT_EQ(answer["id"], "7");
    EXPECT_EQ(answer["code"], 200);
    ASSERT_EQ(answer["data"].size(), 3u);
    EXPECT_EQ(answer["data"][0]["data"]["said"], 5);
    EXPECT_EQ(answer["data"][1]["code"], 200);
    EXPECT_EQ(answer["data"][1]["data"], object());
    EXPECT_EQ(answer["data"][2]["message"], "no");
}

TEST_F(PracticeServerTest, WritesTextsWithinTexts) {
    // The markers are resolved from the inside out: the five UTF-8 bytes of "<国>" become eight
    // Base64 characters, and then the whole object becomes one JSON text.
    server.setAnswer("TextAction", R"({"data": {"text": {"$json": {"a": [1, {"$base64": "<国>"}]}}}})");
    EXPECT_EQ(send("TextAction")["data"]["text"], R"({"a":[1,"POWbvT4="]})");
}

TEST_F(PracticeServerTest, RepeatedRequestGetsItsAnswerAgainAndDoesNothing) {
    const std::string levelUp = R"([{"name":"BuildingLevelUpAction","params":{"pBuildingUid":"building-3"}}])";
    const int level = server.get("items.building-3.level").asInt();
    // Two answers are lost after the request has arrived. The three attempts share the id "tap",
    // so the third gets the answer of the first, and the level has risen by one, not by three.
    server.setFault("BuildingLevelUpAction", {.kind = Kind::CutOff, .times = 2});
    for (int attempt = 0; attempt < 2; ++attempt) EXPECT_TRUE(ask(batchPath, levelUp, "tap").isNull());
    EXPECT_EQ(ask(batchPath, levelUp, "tap")["data"][0]["data"]["items"]["updated"][0]["level"], level + 1);
    EXPECT_EQ(server.get("items.building-3.level"), level + 1);
}

TEST_F(PracticeServerTest, HeldRequestWaitsWhileOthersPass) {
    server.hold("HideGainNameAction");
    // The held request blocks its sender and needs a thread of its own. The heartbeat must wait
    // until the server counts it as held, or it could overtake it and prove nothing.
    auto held = std::async(std::launch::async, [&] { return send("HideGainNameAction"); });
    while (server.heldCount() == 0) std::this_thread::yield();
    EXPECT_EQ(send("HeartbeatAction")["data"], object());
    EXPECT_EQ(server.heldCount(), 1);
    // Must come before held.get(), which would otherwise wait forever.
    server.release("HideGainNameAction");
    EXPECT_EQ(held.get()["data"]["user"]["hideName"], true);
}

// The client compares the sum with that of what it downloads.
TEST_F(PracticeServerTest, StatusNamesTheSumOfTheItemFile) {
    // The sum expected below belongs to exactly this text; whoever changes one must change the
    // other.
    server.setAnswer("item.itemSpec.xml", "<items/>");
    EXPECT_EQ(ask("/status", R"({"lang":"cn"})")["data"]["item.itemSpec"]["xml"]["md5"], "270565388a401f9edcdca22809fec175");
    EXPECT_EQ(post("/file/item/itemSpec/xml", "{}")->body, "<items/>");
}

// The login and the game servers share one address and some commands.
TEST_F(PracticeServerTest, GameServersAnswerForThemselves) {
    const Json::Value servers = ask("/rest/service/pushServerList/pushServerList", "{}")["data"]["server"];
    ASSERT_GE(servers.size(), 1u);
    const std::string gateway = servers[0]["gameServerURL"].asString();
    // The gateway is the server's own address with a path behind it. The address is cut off again
    // below, because ask() puts it in front itself.
    ASSERT_TRUE(gateway.starts_with(server.url() + "/")) << gateway;
    const std::string login = "/rest/user/user/login";
    // The same login path answers with roles at the login server and with a sessionId behind the
    // gateway.
    EXPECT_TRUE(ask(login, R"({"username":"liubei"})")["data"].isMember("roles"));
    EXPECT_EQ(ask(login, R"({"username":""})")["message"], "请输入用户名");
    EXPECT_TRUE(ask(gateway.substr(server.url().size()) + login, "{}")["data"].isMember("sessionId"));
}

TEST_F(PracticeServerTest, SpoilsAnswersAsOrdered) {
    const std::string batch = R"({"data":[{"name":"GoodAction"},{"name":"BadAction"}]})";
    for (const char* name : {"GoodAction", "BadAction"}) server.setAnswer(name, "{}");
    // Orders one fault for BadAction through the server's own address, then sends a batch in which
    // GoodAction comes first.
    const auto order = [&](const std::string& fault) {
        EXPECT_EQ(post("/practice/fault", R"({"command":"BadAction",)" + fault + "}")->status, 200);
        return post(batchPath, batch);
    };
    // These three faults spoil the reply as a whole, although just one action of the batch was
    // named. A cut reply gives no result at all.
    EXPECT_EQ(order(R"("kind":"http","code":503)")->status, 503);
    EXPECT_EQ(order(R"("kind":"garble","text":"<html>")")->body, "<html>");
    EXPECT_FALSE(order(R"("kind":"cut")"));

    // A refusal stays with its action: the other one in the batch still answers 200.
    const Json::Value refused = fromJsonText(order(R"("kind":"refuse","text":"doing maintance")")->body);
    EXPECT_EQ(refused["data"][0]["code"], 200);
    EXPECT_EQ(refused["data"][1]["code"], 500);
    EXPECT_EQ(refused["data"][1]["message"], "doing maintance");

    const auto start = std::chrono::steady_clock::now();
    order(R"("kind":"delay","seconds":0.2)");
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(200));

    // Each fault was used up by its one answer.
    EXPECT_EQ(post(batchPath, batch)->status, 200);
    // Five spoiled batches and the last good one: a request is recorded even when its answer is
    // lost.
    EXPECT_EQ(server.requests("action.action.execute").size(), 6u);
}

TEST_F(PracticeServerTest, StopsWhileAnAnswerWaits) {
    server.setFault("status", {.kind = Kind::Delay, .seconds = 60});
    server.hold("HeartbeatAction");
    std::thread waiting([&] { ask("/status", "{}"); }), held([&] { send("HeartbeatAction"); });
    // Both requests must have reached the server before it stops, one in its delay and one held.
    // Otherwise the test would not show that stop() ends such waits.
    while (server.requests("status").empty() || !server.heldCount()) {
        std::this_thread::yield();
    }
    // Has to wake both at once; the joins below would otherwise last for the whole minute, or
    // without end for the held one.
    server.stop();
    waiting.join();
    held.join();
    EXPECT_FALSE(post("/status", "{}"));
}

TEST_F(PracticeServerTest, TakesNoPortThatIsTaken) {
    // The port is what follows the last colon of the running server's address.
    EXPECT_FALSE(PracticeServer().start(std::stoi(server.url().substr(server.url().rfind(':') + 1))));
}

TEST_F(PracticeServerTest, ReadsNothingOutsideItsAnswers) {
    // The name would lead out of the folder of answers if it were used as a path. It is treated as
    // an unknown action, whose one report must be taken or the test fails.
    EXPECT_FALSE(send("../players").isMember("data"));
    EXPECT_EQ(server.takeReports().size(), 1u);
    EXPECT_EQ(post("/file/../../CMakeLists/txt", "{}")->status, 404);
    EXPECT_EQ(post("/status", "[")->status, 400);
}

}  // namespace
