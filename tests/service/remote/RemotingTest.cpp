/*
 * Runs remote calls against loopback servers and compares the one line that each call leaves in a
 * listener's log. The helper call() sets up a remoting and registers the listener; resultOf()
 * executes it, steps the engine until the log fills, then empties the log for the next call. The
 * remaining tests parse answers without a network, read the JSON that a call sent, and check task
 * errors and the password digest. Configuration values outlive a call, so the test that sets them
 * also clears them.
 */
#include "tests/service/ServerTest.h"
#include "tests/xlib/http/LoopbackServer.h"

#include "service/event/XCTaskEvent.h"
#include "service/remote/XCUtils.h"

namespace {

class Remoting : public ServerTest {
protected:
    RefPtr<XCRemoting> call(const std::string& gateway, const std::string& command = "user.user.login") {
        XCRemoting* remoting = XCRemoting::create();
        remoting->setGateway(gateway);
        remoting->setCommand(command);
        remoting->addTaskListener(listener.get(), &Listener::heard);
        return remoting;
    }
    // The log has to be still empty right after execute(): a result told from inside that call
    // would reach callers before they are ready. Exactly one entry may arrive, and taking it out
    // lets a test run several calls with the same listener.
    std::string resultOf(XCRemoting* remoting) {
        remoting->execute();
        EXPECT_THAT(listener->log, ElementsAre());
        stepUntil([&] { return !listener->log.empty(); });
        EXPECT_EQ(listener->log.size(), 1u);
        return std::exchange(listener->log, {}).front();
    }
};

TEST_F(Remoting, TellsWhatBecameOfACall) {
    const std::string xml = "\xEF\xBB\xBF<?xml version='1.0'?>";
    struct Case {
        std::string answer;
        std::string result;
        bool expectsFile = false;
    };
    // The result follows the code in the JSON, not just the HTTP status: a 200 answer holding code
    // 500 ends as "task_error 500". A missing code counts as 0 and an empty body as 404, while
    // status 502 fails although its body says 200. The text "%n x" has to come out unchanged, so a
    // message must not be used as a format.
    for (const Case& each : {
             Case{httpAnswer(R"({"code":200})"), "task_complete 200 "},
             Case{httpAnswer(xml), "task_complete 200 ", true},
             Case{httpAnswer("<?xml?>\n"), "task_error -1 服务器错误 (response is not json str) (-1)", true},
             Case{httpAnswer(R"({"code":500,"message":"x"})"), "task_error 500 x (500)", true},
             // The login page of a Wi-Fi network.
             Case{httpAnswer(xml), "task_error -1 服务器错误 (response is not json str) (-1)"},
             Case{httpAnswer("[1]"), "task_error -1 服务器错误 (properties count == 0) (-1)"},
             Case{httpAnswer(R"({"data":{}})"), "task_error 0 服务器0错误"},
             Case{httpAnswer(R"({"code":500})"), "task_error 500 服务器500错误"},
             Case{httpAnswer(R"({"code":500,"message":"%n x"})"), "task_error 500 %n x (500)"},
             Case{httpAnswer(""), "task_error 404 服务器错误 (response size = 0)"},
             Case{httpAnswer(R"({"code":200})", "", "502 Bad"), "task_error 502 服务器错误 (http status = 502)"},
         }) {
        SCOPED_TRACE(each.answer);
        LoopbackServer loopback({each.answer});
        auto remoting = call(loopback.url());
        remoting->setExpectsFile(each.expectsFile);
        EXPECT_EQ(resultOf(remoting), each.result);
        // Whatever was answered, even a 502 or an empty body, does not count as a timeout.
        EXPECT_FALSE(remoting->isRequestTimeOut());
        // The content is kept just for a successful call that expects a file; in the other cases
        // it stays empty.
        EXPECT_EQ(remoting->getResponse()->getContent(), remoting->getResponse()->isSuccess() && each.expectsFile ? xml : "");
    }
}

TEST_F(Remoting, NeverLeavesItsListenersWaiting) {
    auto withoutPost = call(server.url());
    withoutPost->setMethod(XLHttpMethodGet);
    // Four ways to get no connection: no gateway, no command, a method other than POST, and a port
    // where nobody is expected to listen. They are told like a timeout, with 0 in the log but -1
    // as the code of the response.
    for (auto& remoting : {call(""), call(server.url(), ""), withoutPost, call("http://127.0.0.1:1")}) {
        EXPECT_THAT(resultOf(remoting), testing::StartsWith("task_error 0 服务器连接失败 ("));
        EXPECT_TRUE(remoting->isRequestTimeOut());
        EXPECT_EQ(remoting->getResponse()->getCode(), -1);
    }
}

TEST_F(Remoting, ReadsTheAnswer) {
    XCResponse* whole =
        XCResponse::createWithJsonString(R"({"id":"7","code":200,"message":"hi","data":{"a":1},"mapping":{"n":"name"}})");
    EXPECT_EQ(whole->getID(), "7");
    EXPECT_EQ(whole->getMessage(), "hi");
    EXPECT_EQ(whole->getData()->getPropertyInt("a"), 1);
    EXPECT_EQ(whole->getMapping()->getPropertyStdStr("n"), "name");

    // Values of the wrong type are not converted: the number 7 gives an empty ID and the string
    // "200" gives code 0. An array as data is still reachable through getActionData(), though
    // getData() returns null.
    XCResponse* odd = XCResponse::createWithJsonString(R"({"id":7,"code":"200","message":null,"data":[1],"mapping":[]})");
    EXPECT_EQ(odd->getID(), "");
    EXPECT_EQ(odd->getCode(), 0);
    EXPECT_EQ(odd->getData(), nullptr);
    EXPECT_EQ(as<Array>(odd->getActionData())->count(), 1);
    EXPECT_EQ(odd->getMapping(), nullptr);
}

TEST_F(Remoting, SaysWhoAsks) {
    XCConfig::setConfig("platformUserId", "u1");
    // Sets the session, makes a whole call, and returns the last request that the server noted for
    // this command. The result of the call itself is of no interest here.
    auto send = [&](const std::string& session) {
        XCConfig::setConfig("sessionId", session);
        resultOf(call(XCRemoting::getDefaultGateway()));
        return server.requests("user.user.login").back();
    };
    Json::Value request = send("");
    EXPECT_EQ(request["id"].asString().size(), 36u);
    EXPECT_EQ(request["data"], "");
    EXPECT_EQ(request["info"]["platformUserId"], "u1");
    EXPECT_EQ(request["info"]["platformAppId"], "");
    EXPECT_EQ(request["info"]["gameUserId"], "");
    EXPECT_EQ(request["info"]["platform"], "android");
    EXPECT_TRUE(request["info"]["version"].isInt());
    EXPECT_TRUE(request["info"]["debug"].isBool());
    // An empty session is left out altogether, unlike the empty platformAppId and gameUserId,
    // which are sent as empty strings.
    EXPECT_FALSE(request["info"].isMember("sessionId"));
    Json::Value next = send("s1");
    EXPECT_EQ(next["info"]["sessionId"], "s1");
    // Each call needs an ID of its own, also when the command is the same.
    EXPECT_NE(next["id"], request["id"]);
    XCConfig::setConfig("sessionId", "");
    XCConfig::setConfig("platformUserId", "");
}

TEST_F(Remoting, ATaskTellsOneErrorOnly) {
    auto task = RefPtr<XCTaskRunner>::adopt(new XCTaskRunner);
    task->addTaskListener(listener.get(), &Listener::heard);
    task->notifError("first", 1);
    // The second error is swallowed, but a completion after an error is still told.
    task->notifError("second", 2);
    task->complete();
    EXPECT_THAT(listener->log, ElementsAre("task_error 1 first", "task_complete 200 "));
    task->removeTaskListener(listener);
    task->complete();
    EXPECT_EQ(listener->log.size(), 2u);
}

// The accounts on the server hold this very digest.
TEST(Password, IsSaltedAsTheServerExpects) {
    // If this fails, correct the function and not the expected digest, or existing passwords stop
    // matching.
    EXPECT_EQ(XCUtils::generaterPassword("123456"), "7e6be27461c351457a732555654e03d0");
}

}  // namespace
