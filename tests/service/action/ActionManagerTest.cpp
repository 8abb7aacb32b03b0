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
        XLTimeUtil::setClock([this] { return _now; });
        XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
        server.setAnswer("TestAction", [this](const Json::Value& sent) {
            ++timesDone;
            return sent;
        });
    }
    ~Actions() override {
        server.stop();
        XCActionManager::sharedManager()->forgetCalls();
        XLTimeUtil::setClock({});
    }

    // An action that carries its number.
    XTestAction* action(int number) {
        auto* action = autorelease(new XTestAction);
        action->setParams(XCAsObject::create());
        action->getParams()->setProperty("number", number);
        action->setDelegate(this->results.get(), &Results::answered);
        return action;
    }
    XTestAction* backgroundAction(int number) {
        XTestAction* background = action(number);
        background->missed = &missed;
        return background;
    }

    // Lets the time pass until the condition holds, and gives the seconds.
    double passUntil(const std::function<bool()>& condition, double longest = 100) {
        const long long begin = _now;
        const auto seconds = [&] { return static_cast<double>(_now - begin) / 1000; };
        while (!condition() && seconds() < longest) {
            _now += 100;
            Stage::get().step(0.1f);
            auto* network = XLHttpRequestQueue::sharedQueue();
            while (std::cmp_greater(network->countTransfers(), server.heldCount())) std::this_thread::yield();
        }
        return seconds();
    }
    void pass(double seconds) {
        passUntil([] { return false; }, seconds);
    }
    void sleep(double seconds) { _now += std::llround(seconds * 1000); }
    double finish(size_t count) {
        return passUntil([&] { return results->log.size() >= count; });
    }
    // Sends them as one batch, and gives what they hear.
    std::vector<std::string> outcome(std::vector<XTestAction*> batch) {
        for (XTestAction* each : batch) each->execute();
        finish(batch.size());
        return heard();
    }
    std::vector<std::string> heard() { return std::exchange(results->log, {}); }

    void setFault(PracticeServer::Fault fault) {
        fault.times = 100000;
        server.setFault(XC_ACTION_SERVICE, fault);
    }
    void endFault() { server.setFault(XC_ACTION_SERVICE, {.times = 0}); }
    // The calls that the server has got since the last time, each as the numbers of its actions, and once for all its attempts.
    std::vector<std::string> calls() {
        std::vector<std::string> found;
        const auto requests = server.requests(XC_ACTION_SERVICE);
        for (; _callsTold < requests.size(); ++_callsTold) {
            const Json::Value& request = requests[_callsTold];
            if (std::exchange(_lastId, request["id"].asString()) == _lastId) continue;
            std::string numbers;
            for (const Json::Value& each : request["data"]) numbers += each["params"]["number"].asString();
            found.push_back(numbers);
        }
        return found;
    }

    std::vector<std::string> missed;
    std::atomic<int> timesDone = 0;

    struct Results : Ref {
        std::vector<std::string> log;
        std::function<void()> then;
        void answered(XCZazaCloudEvent* event) {
            XCAsObject* data = event->getData();
            std::string text = data ? std::to_string(data->getPropertyInt("number")) : event->getMessage();
            const char* outcome = event->isSuccess() ? "success " : event->isTimeOut() ? "unreachable " : "failure ";
            log.push_back(outcome + text);
            if (then) std::exchange(then, {})();
        }
    };
    RefPtr<Results> results = RefPtr<Results>::adopt(new Results);

private:
    long long _now = 1000000;
    size_t _callsTold = 0;
    std::string _lastId;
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
    pass(1);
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
             Case{{.kind = Kind::Garble, .text = R"({"code":-3,"message":"no gold"})"}, "failure no gold"},
             // It has never come to the game server.
             Case{{.kind = Kind::HttpStatus, .code = 404}, "failure 服务器错误 (http status = 404)"},
             // Results that cannot be matched, though the batch as a whole "succeeded".
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"few","data":[{"code":200}]})"}, "failure few"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"fine","data":{}})"}, "failure fine"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"data":[3,{"data":[]}]})"}, "failure "},
         }) {
        SCOPED_TRACE(each.result);
        server.setFault(XC_ACTION_SERVICE, each.fault);
        EXPECT_THAT(outcome({action(1), action(2)}), Each(StartsWith(each.result)));
    }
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

// ---------------------------------------------------------------- one call at a time

TEST_F(Actions, WaitUntilEverybodyHasHeardTheAnswerBefore) {
    server.hold("TestAction");
    action(1)->execute(true);
    pass(1);
    action(2)->execute();
    action(3)->execute(true);
    pass(1);
    EXPECT_THAT(calls(), ElementsAre("1"));

    results->then = [this] { action(4)->execute(true); };
    server.release("TestAction");
    EXPECT_LT(finish(4), 0.6) << "it does not wait for the next batch";
    EXPECT_THAT(calls(), ElementsAre("234"));
}

TEST_F(Actions, ThatSomebodyWaitsForTravelFirstAndApart) {
    backgroundAction(1)->execute();
    action(2)->execute();
    backgroundAction(3)->execute();
    action(4)->execute();
    finish(4);
    EXPECT_THAT(heard(), ElementsAre("success 2", "success 4", "success 1", "success 3"));
    EXPECT_THAT(calls(), ElementsAre("24", "13"));
}

// ---------------------------------------------------------------- lost answers

struct Loss {
    const char* name;
    PracticeServer::Fault fault;
};

void PrintTo(const Loss& loss, std::ostream* out) { *out << loss.name; }

struct LostActions : Actions, testing::WithParamInterface<Loss> {
    static bool isWebServer() { return GetParam().fault.kind != Kind::CutOff; }
};

TEST_P(LostActions, AreRepeatedEachSecondForTenSeconds) {
    setFault(GetParam().fault);
    action(1)->execute();
    pass(9);
    EXPECT_NEAR(static_cast<double>(server.requests(XC_ACTION_SERVICE).size()), 8, 1);
    endFault();
    EXPECT_LT(finish(1), 2);
    EXPECT_THAT(heard(), ElementsAre("success 1"));
    EXPECT_EQ(timesDone, 1);

    setFault(GetParam().fault);
    action(2)->execute();
    pass(5);
    action(3)->execute();
    EXPECT_NEAR(finish(2), 6, 1);
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable"), StartsWith("unreachable")));
    endFault();
    pass(5);
    EXPECT_THAT(calls(), ElementsAre("1", "2")) << "what waited behind it has failed unsent";
    EXPECT_EQ(timesDone, 2);
}

TEST_P(LostActions, InTheBackgroundLetTheOthersWaitForTheirChanges) {
    setFault(GetParam().fault);
    backgroundAction(1)->execute();
    pass(5);
    action(2)->execute();
    EXPECT_NEAR(finish(1), 6, 1);
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable")));
    EXPECT_THAT(missed, ElementsAre());
    // One call over which the server stumbles bars nobody's way; without a network the others wait as long themselves.
    const double patience = finish(1);
    EXPECT_NEAR(patience, isWebServer() ? 11 : 5, 1);
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable")));
    EXPECT_EQ(calls().size(), isWebServer() ? 2u : 1u);

    endFault();
    EXPECT_THAT(outcome({action(3)}), ElementsAre("success 3"));
    EXPECT_EQ(missed.size(), isWebServer() ? 0u : 1u);
    EXPECT_THAT(outcome({action(4)}), ElementsAre("success 4"));
    EXPECT_EQ(timesDone, isWebServer() ? 4 : 3);
}

INSTANTIATE_TEST_SUITE_P(Of, LostActions,
                         testing::Values(Loss{"CutOff", {.kind = Kind::CutOff}},
                                         Loss{"BadGateway", {.kind = Kind::HttpStatus, .code = 502, .afterwards = true}},
                                         Loss{"Page", {.kind = Kind::Garble, .text = "<html>", .afterwards = true}},
                                         Loss{"OtherJson", {.kind = Kind::Garble, .text = R"({"error":1})", .afterwards = true}}),
                         testing::PrintToStringParamName());

TEST_F(Actions, AreNotTurnedAwayWhenTheyMayHaveBeenDone) {
    server.setFault(XC_ACTION_SERVICE, {.kind = Kind::CutOff});
    action(1)->execute();
    passUntil([this] { return timesDone > 0; });
    server.setFault(XC_ACTION_SERVICE, {.kind = Kind::HttpStatus, .code = 404});
    finish(1);
    EXPECT_THAT(heard(), ElementsAre("success 1"));
    EXPECT_EQ(timesDone, 1);
}

TEST_F(Actions, AreNotRepeatedWhenTheServerMayHaveForgottenThem) {
    for (bool isBackground : {false, true}) {
        setFault({.kind = Kind::CutOff});
        (isBackground ? backgroundAction(1) : action(1))->execute();
        pass(2.5);
        const size_t requests = server.requests(XC_ACTION_SERVICE).size();
        sleep(3600);
        endFault();
        finish(1);
        EXPECT_THAT(heard(), ElementsAre(StartsWith(isBackground ? "success" : "unreachable")));
        EXPECT_EQ(server.requests(XC_ACTION_SERVICE).size(), requests + (isBackground ? 1 : 0));
    }
}

TEST_F(Actions, AreNotWornOutByTheTimeAwayFromTheGame) {
    setFault({.kind = Kind::CutOff});
    action(1)->execute();
    pass(3);
    sleep(60);
    pass(3);
    EXPECT_THAT(heard(), ElementsAre());
    endFault();
    finish(1);
    EXPECT_THAT(heard(), ElementsAre("success 1"));
}

TEST_F(Actions, AreNotHeldUpByADeadConnection) {
    server.hold("TestAction");
    backgroundAction(1)->execute();
    pass(20);
    EXPECT_EQ(server.requests(XC_ACTION_SERVICE).size(), 1u) << "while nobody waits";
    action(2)->execute();
    passUntil([this] { return server.requests(XC_ACTION_SERVICE).size() > 1; }, 5);
    server.release("TestAction");
    finish(2);
    EXPECT_THAT(heard(), ElementsAre("success 1", "success 2"));
    EXPECT_THAT(calls(), ElementsAre("1", "2"));
    EXPECT_EQ(timesDone, 2);

    // A busy server could sell it twice.
    server.hold("TestAction");
    action(3)->execute();
    pass(1);
    action(4)->execute();
    pass(30);
    EXPECT_THAT(calls(), ElementsAre("3"));
    server.release("TestAction");
}

// ---------------------------------------------------------------- the end of a session

TEST_F(Actions, OfAnEarlierSessionAreNeitherSentNorRepeated) {
    XCActionManager* manager = XCActionManager::sharedManager();
    // It is to be repeated, and another waits behind it.
    setFault({.kind = Kind::CutOff});
    action(1)->execute();
    pass(2);
    action(2)->execute();
    manager->forgetCalls();
    EXPECT_THAT(heard(), ElementsAre(StartsWith("failure"), StartsWith("failure")));
    // It is missed.
    backgroundAction(3)->execute();
    finish(1);
    manager->forgetCalls();
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable")));
    // It is on its way, and lost.
    server.hold("TestAction");
    action(4)->execute();
    passUntil([this] { return server.heldCount() > 0; });
    manager->forgetCalls();
    EXPECT_THAT(heard(), ElementsAre());
    server.release("TestAction");
    finish(1);
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable")));
    endFault();
    EXPECT_THAT(outcome({action(5)}), ElementsAre("success 5"));
    EXPECT_THAT(calls(), ElementsAre("1", "3", "4", "5"));
    EXPECT_THAT(missed, ElementsAre());

    // The late answer of one that is out still counts, and holds up nobody of the new session.
    server.hold("TestAction");
    action(6)->execute();
    passUntil([this] { return server.heldCount() > 0; });
    manager->forgetCalls();
    action(7)->execute();
    passUntil([this] { return server.heldCount() > 1; }, 5);
    server.release("TestAction");
    finish(2);
    EXPECT_THAT(heard(), testing::UnorderedElementsAre("success 6", "success 7"));

    // It has not left the phone yet.
    action(8)->execute(true);
    manager->forgetCalls();
    pass(1);
    EXPECT_THAT(heard(), ElementsAre(StartsWith("unreachable")));
    EXPECT_THAT(calls(), ElementsAre("6", "7"));
}

TEST(ActionName, ComesFromTheClass) {
    for (auto [className, name] : {std::pair("X", "X"), {"XFooAction", "FooAction"}, {"FooAction", "FooAction"}})
        EXPECT_EQ(autorelease(new XTestAction(className))->getName(), name);
    drainPool();
}

}  // namespace
