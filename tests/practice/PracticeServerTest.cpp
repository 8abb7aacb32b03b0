#include "practice/PracticeServer.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <json/json.h>

namespace {

using Kind = PracticeServer::Fault::Kind;

struct PracticeServerTest : testing::Test {
    PracticeServerTest() { EXPECT_TRUE(server.start()); }

    httplib::Result post(const std::string& path, const std::string& body) {
        return httplib::Client(server.url()).Post(path, body, "application/json");
    }

    Json::Value ask(const std::string& path, const std::string& data) {
        const auto result = post(path, R"({"id":"7","info":{"version":3},"data":)" + data + "}");
        Json::Value answer;
        if (result && result->status == 200) {
            std::istringstream(result->body) >> answer;
        }
        return answer;
    }

    Json::Value act(const std::string& actions) { return ask("/rest/action/action/execute", actions); }

    PracticeServer server;
};

TEST_F(PracticeServerTest, AnswersABatchInItsOrder) {
    server.setAnswer("FirstAction", R"({"data": {"said": "${data.word}", "text": "<${data.word}>", "by": "${info.version}"}})");
    server.setAnswer("ThirdAction", R"({"code": 300, "message": "no"})");
    const Json::Value answer = act(R"([{"index":0,"name":"FirstAction","params":{"word":5}},
                                       {"index":1,"name":"UnheardOfAction"}, {"index":2,"name":"ThirdAction"}])");
    EXPECT_EQ(answer["id"], "7");
    EXPECT_EQ(answer["code"], 200);
    ASSERT_EQ(answer["data"].size(), 3u);
    EXPECT_EQ(answer["data"][0]["data"]["said"], 5);
    EXPECT_EQ(answer["data"][0]["data"]["text"], "<5>");
    EXPECT_EQ(answer["data"][0]["data"]["by"], 3);
    EXPECT_EQ(answer["data"][1]["code"], 200);
    EXPECT_TRUE(answer["data"][1]["data"].isObject());
    EXPECT_EQ(answer["data"][2]["message"], "no");
}

TEST_F(PracticeServerTest, WritesTextsWithinTexts) {
    server.setAnswer("TextAction", R"({"data": {"text": {"$json": {"a": [1, {"$base64": "<${data.word}>"}]}}}})");
    const Json::Value answer = act(R"([{"name":"TextAction","params":{"word":"国"}}])");
    EXPECT_EQ(answer["data"][0]["data"]["text"], R"({"a":[1,"POWbvT4="]})");
}

TEST_F(PracticeServerTest, PurchasesTakeMoneyUntilItIsGone) {
    server.setAnswer("EarnAction", R"({"keep": {"gold": 25}})");
    server.setAnswer("BuyAction", R"({"spend": {"gold": "${data.price}"}, "data": {"user": {"gold": "${gold}"}}})");
    act(R"([{"name":"EarnAction"}])");
    const Json::Value results = act(R"([{"name":"BuyAction","params":{"price":10}}, {"name":"BuyAction","params":{"price":20}},
                                        {"name":"BuyAction","params":{"price":15}}])")["data"];
    EXPECT_EQ(results[0]["data"]["user"]["gold"], 15);
    EXPECT_EQ(results[1]["code"], 500);
    EXPECT_EQ(results[2]["data"]["user"]["gold"], 0);
}

TEST_F(PracticeServerTest, RaisesABuildingThatThePlayerHas) {
    ask("/game/rest/user/user/login", "{}");
    const Json::Value results = act(R"([{"name":"BuildingLevelUpAction","params":{"pBuildingUid":"building-3"}},
                                        {"name":"BuildingLevelUpAction","params":{"pBuildingUid":"building-99"}},
                                        {"name":"BuildingLevelUpAction","params":{"pBuildingUid":"building-3"}}])")["data"];
    const auto building = [&](int i) { return results[i]["data"]["items"]["updated"][0]; };
    EXPECT_EQ(building(0)["className"], "PBuilding");
    EXPECT_EQ(building(2)["level"].asInt(), building(0)["level"].asInt() + 1);
    EXPECT_EQ(results[2]["data"]["user"]["coin"].asInt(),
              results[0]["data"]["user"]["coin"].asInt() - building(0)["levelUpCoin"].asInt());
    EXPECT_EQ(results[1]["code"], 500);
}

// The client compares the sum with that of what it downloads.
TEST_F(PracticeServerTest, StatusNamesTheSumOfTheItemFile) {
    server.setAnswer("item.itemSpec.xml", "<items/>");
    EXPECT_EQ(ask("/status", R"({"lang":"cn"})")["data"]["item.itemSpec"]["xml"]["md5"], "270565388a401f9edcdca22809fec175");
    EXPECT_EQ(post("/file/item/itemSpec/xml", "{}")->body, "<items/>");
}

// The login and the game servers share one address and some commands.
TEST_F(PracticeServerTest, GameServersAnswerForThemselves) {
    const Json::Value servers = ask("/rest/service/pushServerList/pushServerList", "{}")["data"]["server"];
    ASSERT_GE(servers.size(), 1u);
    const std::string gateway = servers[0]["gameServerURL"].asString();
    ASSERT_TRUE(gateway.starts_with(server.url() + "/")) << gateway;
    const std::string login = "/rest/user/user/login";
    EXPECT_TRUE(ask(login, "{}")["data"].isMember("roles"));
    EXPECT_TRUE(ask(gateway.substr(server.url().size()) + login, "{}")["data"].isMember("sessionId"));
}

TEST_F(PracticeServerTest, SpoilsAnswersAsOrdered) {
    const std::string batch = R"({"data":[{"name":"GoodAction"},{"name":"BadAction"}]})";
    const std::string path = "/rest/action/action/execute";
    const auto order = [&](const std::string& fault) {
        EXPECT_EQ(post("/practice/fault", R"({"command":"BadAction",)" + fault + "}")->status, 200);
        return post(path, batch);
    };
    EXPECT_EQ(order(R"("kind":"http","code":503)")->status, 503);
    EXPECT_EQ(order(R"("kind":"garble","text":"<html>")")->body, "<html>");
    EXPECT_FALSE(order(R"("kind":"cut")"));

    Json::Value refused;
    std::istringstream(order(R"("kind":"refuse","text":"doing maintance")")->body) >> refused;
    EXPECT_EQ(refused["data"][0]["code"], 200);
    EXPECT_EQ(refused["data"][1]["code"], 500);
    EXPECT_EQ(refused["data"][1]["message"], "doing maintance");

    const auto start = std::chrono::steady_clock::now();
    order(R"("kind":"delay","seconds":0.2)");
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(200));

    // Each fault was used up by its one answer.
    EXPECT_EQ(post(path, batch)->status, 200);
    EXPECT_EQ(server.requests("action.action.execute").size(), 6u);
}

TEST_F(PracticeServerTest, StopsWhileAnAnswerWaits) {
    server.setFault("status", {.kind = Kind::Delay, .seconds = 60});
    std::thread waiting([&] { ask("/status", "{}"); });
    while (server.requests("status").empty()) {
        std::this_thread::yield();
    }
    server.stop();
    waiting.join();
    EXPECT_FALSE(post("/status", "{}"));
}

TEST_F(PracticeServerTest, TakesNoPortThatIsTaken) {
    EXPECT_FALSE(PracticeServer().start(std::stoi(server.url().substr(server.url().rfind(':') + 1))));
}

TEST_F(PracticeServerTest, ReadsNothingOutsideItsAnswers) {
    EXPECT_EQ(act(R"([{"name":"../state"}])")["data"][0]["data"], Json::Value(Json::objectValue));
    EXPECT_EQ(post("/file/../../CMakeLists/txt", "{}")->status, 404);
    EXPECT_EQ(post("/status", "[")->status, 400);
}

}  // namespace
