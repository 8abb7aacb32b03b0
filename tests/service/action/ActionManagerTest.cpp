#include "tests/service/ServerTest.h"

#include "engine/time/Scheduler.h"
#include "service/action/XCAction.h"
#include "service/action/XCActionManager.h"
#include "xlib/util/XLTimeUtil.h"

namespace {

using Kind = PracticeServer::Fault::Kind;
using testing::Each;
using testing::StartsWith;

class XTestAction : public XCAction {
public:
    explicit XTestAction(const char* className = "XTestAction") : _className(className) {}
    const char* getClassName() const override { return _className; }
    bool isBackground() const override { return missed; }
    void handleMissed(XCZazaCloudEvent* event) override {
        missed->push_back(event->isSuccess() ? std::to_string(event->getData()->getPropertyInt("number")) : event->getMessage());
    }

    std::vector<std::string>* missed = nullptr;  // of an action in the background

private:
    const char* _className;
};

class Actions : public ServerTest {
protected:
    Actions() {
        XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
        server.setAnswer("TestAction", [](const Json::Value& sent) { return sent; });
    }

    // An action that carries its number.
    XTestAction* action(int number) {
        auto* action = autorelease(new XTestAction);
        action->setParams(XCAsObject::create());
        action->getParams()->setProperty("number", number);
        action->setDelegate(this->results.get(), &Results::answered);
        return action;
    }
    void finish(size_t count) {
        stepUntil([&] { return results->log.size() == count; });
    }
    XTestAction* backgroundAction(int number) {
        XTestAction* background = action(number);
        background->missed = &missed;
        return background;
    }
    // Sends them as one batch, and gives what they hear.
    std::vector<std::string> outcome(std::vector<XTestAction*> batch) {
        for (XTestAction* each : batch) each->execute();
        finish(batch.size());
        return std::exchange(results->log, {});
    }
    void loseNext(int calls = 1) { server.setFault(XC_ACTION_SERVICE, {.kind = Kind::CutOff, .times = calls * attempts}); }
    // The calls that the server has got since the last time, each as the numbers of its actions, without their attempts.
    std::vector<std::string> calls() {
        std::vector<std::string> found;
        const auto requests = server.requests(XC_ACTION_SERVICE);
        for (std::string id; _callsTold < requests.size(); ++_callsTold) {
            const Json::Value& request = requests[_callsTold];
            if (std::exchange(id, request["id"].asString()) == id) continue;
            std::string numbers;
            for (const Json::Value& each : request["data"]) numbers += each["params"]["number"].asString();
            found.push_back(numbers);
        }
        return found;
    }

    static constexpr int attempts = 4;
    std::vector<std::string> missed;

    struct Results : Ref {
        std::vector<std::string> log;
        void answered(XCZazaCloudEvent* event) {
            XCAsObject* data = event->getData();
            std::string text = data ? std::to_string(data->getPropertyInt("number")) : event->getMessage();
            const char* outcome = event->isSuccess() ? "success " : event->isTimeOut() ? "unreachable " : "failure ";
            log.push_back(outcome + text);
        }
    };
    RefPtr<Results> results = RefPtr<Results>::adopt(new Results);

private:
    size_t _callsTold = 0;
};

TEST_F(Actions, TravelTogetherAndHearTheirOwnResults) {
    for (int number : {1, 2, 3}) action(number)->execute();
    finish(3);
    EXPECT_THAT(results->log, ElementsAre("success 1", "success 2", "success 3"));
    EXPECT_EQ(results->getReferenceCount(), 1u);

    auto batches = server.requests(XC_ACTION_SERVICE);
    ASSERT_EQ(batches.size(), 1u);
    EXPECT_EQ(batches[0]["data"][2]["index"], 2);
    EXPECT_EQ(batches[0]["data"][2]["name"], "TestAction");
    EXPECT_EQ(batches[0]["data"][2]["params"]["number"], 3);
    EXPECT_TRUE(Scheduler::get().isTargetPaused(XCActionManager::sharedManager()));

    // The pump has to wake up again; who is in a hurry takes the others along.
    action(4)->execute();
    action(5)->execute(true);
    EXPECT_TRUE(XLHttpRequestQueue::sharedQueue()->isNetworkInUse());
    finish(5);
    EXPECT_EQ(server.requests(XC_ACTION_SERVICE).size(), 2u);
}

TEST_F(Actions, AreSentOnce) {
    RefPtr<XTestAction> sent = action(1);
    sent->execute();
    finish(1);
    sent->setParams(nullptr);
    sent->execute(true);
    auto* fresh = autorelease(new XTestAction);
    fresh->setDelegate(results.get(), &Results::answered);
    sent->execute();
    fresh->execute();
    finish(2);
    auto batches = server.requests(XC_ACTION_SERVICE);
    ASSERT_EQ(batches.size(), 2u);
    ASSERT_EQ(batches[1]["data"].size(), 1u);
    EXPECT_EQ(batches[1]["data"][0]["index"], 1);
    EXPECT_FALSE(batches[1]["data"][0].isMember("params"));
}

TEST_F(Actions, HearWhyTheirBatchFailed) {
    struct Case {
        PracticeServer::Fault fault;
        std::string result;
    };
    for (const Case& each : {
             Case{{.kind = Kind::Refuse, .text = "doing maintance"}, "failure doing maintance"},
             Case{{.kind = Kind::Refuse, .text = ""}, "failure 服务器500错误"},
             Case{{.kind = Kind::HttpStatus, .code = 503}, "failure 服务器错误 (http status = 503)"},
             Case{{.kind = Kind::Garble, .text = "<html>"}, "failure 服务器错误 (response is not json str)"},
             // Results that cannot be matched, though the batch as a whole "succeeded".
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"few","data":[{"code":200}]})"}, "failure few"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"fine","data":{}})"}, "failure fine"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"data":[3,{"data":[]}]})"}, "failure "},
             Case{{.kind = Kind::CutOff, .times = 4}, "unreachable 服务器连接失败 ("},
         }) {
        SCOPED_TRACE(each.result);
        server.setFault(XC_ACTION_SERVICE, each.fault);
        action(1)->execute();
        action(2)->execute();
        finish(2);
        EXPECT_THAT(std::exchange(results->log, {}), Each(StartsWith(each.result)));
    }

    server.setFault(XC_ACTION_SERVICE, {.kind = Kind::CutOff});
    action(1)->execute();
    finish(1);
    EXPECT_THAT(std::exchange(results->log, {}), Each(StartsWith("success")));  // at the second attempt

    server.stop();
    action(1)->execute();
    finish(1);
    EXPECT_THAT(results->log, Each(StartsWith("unreachable 服务器连接失败 (")));
}

TEST_F(Actions, OneMayFailAlone) {
    server.setFault("SecondAction", {.text = "no gold"});
    XTestAction* second = action(2);
    second->setName("SecondAction");
    action(1)->execute();
    second->execute();
    action(3)->execute();
    finish(3);
    EXPECT_THAT(results->log, ElementsAre("success 1", "failure no gold", "success 3"));
}

TEST_F(Actions, InTheBackgroundAreSentAgainAheadOfTheNextBatch) {
    const auto isUnreachable = Each(StartsWith("unreachable"));
    loseNext();
    EXPECT_THAT(outcome({backgroundAction(1), backgroundAction(2)}), isUnreachable);
    EXPECT_THAT(calls(), ElementsAre("12"));
    EXPECT_THAT(missed, ElementsAre());

    // What waits behind them fails with them, and is forgotten: nobody has acted on it.
    loseNext();
    EXPECT_THAT(outcome({action(3)}), isUnreachable);
    EXPECT_THAT(calls(), ElementsAre("12"));

    server.setAnswer("TestAction", [](const Json::Value&) { return practice::object({{"number", 7}}); });
    EXPECT_THAT(outcome({action(4)}), ElementsAre("success 7"));
    EXPECT_THAT(calls(), ElementsAre("12", "4"));
    EXPECT_THAT(missed, ElementsAre("1", "2")) << "as the server has answered the first time";
    EXPECT_THAT(outcome({action(5)}), ElementsAre("success 7"));
    EXPECT_THAT(calls(), ElementsAre("5"));
}

TEST_F(Actions, ThatComeWhileAMissedOneIsOutWaitForAnotherTry) {
    loseNext();
    outcome({backgroundAction(1)});
    calls();
    server.hold("TestAction");
    loseNext();
    backgroundAction(2)->execute();
    stepUntil([this] { return server.heldCount() > 0; });
    action(3)->execute(true);
    server.release("TestAction");
    finish(2);
    EXPECT_THAT(results->log, ElementsAre(StartsWith("unreachable"), "success 3"));
    EXPECT_THAT(missed, ElementsAre("1"));
}

TEST_F(Actions, ThatSomebodyWaitsForAreNotSentBehindHisBack) {
    loseNext();
    EXPECT_THAT(outcome({backgroundAction(1), action(2)}), Each(StartsWith("unreachable")));
    EXPECT_THAT(outcome({action(3)}), ElementsAre("success 3"));
    EXPECT_THAT(calls(), ElementsAre("12", "3"));

    // Nor is anything of an earlier session.
    loseNext(2);
    outcome({backgroundAction(4)});
    XCActionManager::sharedManager()->forgetCalls();
    EXPECT_THAT(outcome({backgroundAction(5)}), Each(StartsWith("unreachable")));
    EXPECT_THAT(calls(), ElementsAre("4", "5"));
    XCActionManager::sharedManager()->forgetCalls();
}

TEST_F(Actions, AreTriedForLongerWhereThePlayerMayHaveNoNetworkYet) {
    long long now = 1000000;
    XLTimeUtil::setClock([&now] { return now; });
    // Seconds until something is heard, or the given ones.
    const auto listen = [&](int seconds) {
        const long long begin = now;
        while (results->log.empty() && now - begin < seconds * 1000) {
            now += 100;
            Stage::get().step(0.1f);
            while (XLHttpRequestQueue::sharedQueue()->countTransfers() > 0) std::this_thread::yield();
        }
        return static_cast<double>(now - begin) / 1000;
    };
    constexpr float patience = XCActionManager::longPatience;
    const struct {
        const char* what;
        bool hasReturned, isBackground;
        float patience, seconds;  // of the action, and until it gives up
    } cases[] = {
        {"an ordinary one", false, false, 0, 0},
        {"after a return", true, false, 0, patience},
        {"one that matters", false, false, patience, patience},
        {"one in the background after a return", true, true, 0, 0},
    };
    for (const auto& each : cases) {
        for (bool networkComesBack : {false, true}) {
            SCOPED_TRACE(each.what);
            loseNext(1000);
            if (each.hasReturned) XCActionManager::sharedManager()->bePatient();
            XTestAction* action = each.isBackground ? backgroundAction(1) : this->action(1);
            action->setPatience(each.patience);
            action->execute();
            if (networkComesBack) {
                listen(10);
                loseNext(0);
            }
            EXPECT_NEAR(listen(30), networkComesBack ? 0 : each.seconds, 2);
            EXPECT_THAT(std::exchange(results->log, {}),
                        ElementsAre(StartsWith(networkComesBack && each.seconds > 10 ? "success 1" : "unreachable")));
            EXPECT_THAT(calls(), ElementsAre("1")) << "under one id";
            XCActionManager::sharedManager()->forgetCalls();
            now += 60000;
        }
    }

    loseNext(1000);
    XCActionManager::sharedManager()->bePatient();
    action(1)->execute();
    listen(5);
    now -= 3600000;
    EXPECT_LT(listen(30), 2) << "though he has set his clock back";
    XLTimeUtil::setClock({});
}

TEST(ActionName, ComesFromTheClass) {
    for (auto [className, name] : {std::pair("X", "X"), {"XFooAction", "FooAction"}, {"FooAction", "FooAction"}})
        EXPECT_EQ(autorelease(new XTestAction(className))->getName(), name);
    drainPool();
}

}  // namespace
