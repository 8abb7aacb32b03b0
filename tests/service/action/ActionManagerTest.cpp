/*
 * Sends numbered actions through the shared action manager to a practice server and compares what
 * each delegate hears with what the server received. The fixture starts the manager and makes the
 * server echo an action's parameters, so a number that comes back tells whose answer it is.
 * Outcomes collect in one log, and finish steps the loop until that log has the expected length.
 * Actions executed without a step in between travel in one request, so where a test steps decides
 * how the batches are cut.
 */
#include "tests/service/ServerTest.h"

#include "engine/time/Scheduler.h"
#include "service/action/XCAction.h"
#include "service/action/XCActionManager.h"

namespace {

using Kind = PracticeServer::Fault::Kind;
using testing::Each;
using testing::StartsWith;

// The class name given here decides the action's name on the wire. The default "XTestAction"
// becomes "TestAction", one of the two names the fixture has an answer for.
class XTestAction : public XCAction {
public:
    explicit XTestAction(const char* className = "XTestAction") : _className(className) {}
    const char* getClassName() const override { return _className; }

private:
    // Only the pointer is kept, so the text must outlive the action; string literals do.
    const char* _className;
};

class Actions : public ServerTest {
protected:
    Actions() {
        XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
        // The answer is the sent parameters unchanged, which is how "number" gets back into the
        // event's data.
        for (const char* name : {"TestAction", "SlowAction"})
            server.setAnswer(name, [](const Json::Value& sent) { return sent; });
    }

    // An action that carries its number.
    XTestAction* action(int number) {
        // The pool owns the action. A test that touches it again after stepping has to hold its
        // own reference, as AreSentOnce does.
        auto* action = autorelease(new XTestAction);
        action->setParams(XCAsObject::create());
        action->getParams()->setProperty("number", number);
        action->setDelegate(this->results.get(), &Results::answered);
        return action;
    }
    // The count is the length of the whole log, not the number of new results: after finish(3),
    // finish(5) waits for two more. The comparison is exact, so a log that has already grown past
    // the count never ends the wait.
    void finish(size_t count) {
        stepUntil([&] { return results->log.size() == count; });
    }

    struct Results : Ref {
        std::vector<std::string> log;
        void answered(XCZazaCloudEvent* event) {
            XCAsObject* data = event->getData();
            // An event without data is logged with its message instead, so failures show their
            // reason where successes show their number.
            std::string text = data ? std::to_string(data->getPropertyInt("number")) : event->getMessage();
            // The first outcome that applies wins; "failure" is what remains when the event is
            // neither a success, nor timed out, nor refused.
            const char* outcome = event->isSuccess()      ? "success "
                                  : event->isTimeOut()    ? "unreachable "
                                  : event->getIsRefusal() ? "refused "
                                                          : "failure ";
            log.push_back(outcome + text);
        }
    };
    RefPtr<Results> results = RefPtr<Results>::adopt(new Results);
};

TEST_F(Actions, TravelTogetherAndHearTheirOwnResults) {
    for (int number : {1, 2, 3}) action(number)->execute();
    finish(3);
    EXPECT_THAT(results->log, ElementsAre("success 1", "success 2", "success 3"));
    // The one reference left is the fixture's own, so finished actions no longer hold their
    // delegate.
    EXPECT_EQ(results->getReferenceCount(), 1u);

    auto batches = server.requests(XC_ACTION_SERVICE);
    ASSERT_EQ(batches.size(), 1u);
    EXPECT_EQ(batches[0]["data"][2]["index"], 2);
    EXPECT_EQ(batches[0]["data"][2]["name"], "TestAction");
    EXPECT_EQ(batches[0]["data"][2]["params"]["number"], 3);
    // With nothing left to send, the manager's scheduler entry is paused; the next execute has to
    // resume it.
    EXPECT_TRUE(Scheduler::get().isTargetPaused(XCActionManager::sharedManager()));

    // The pump has to wake up again; who is in a hurry takes the others along.
    action(4)->execute();
    // Passing true sends at once, so the network is in use before any step. Action 4 goes in the
    // same request, which leaves the total at two.
    action(5)->execute(true);
    EXPECT_TRUE(XLHttpRequestQueue::sharedQueue()->isNetworkInUse());
    finish(5);
    EXPECT_EQ(server.requests(XC_ACTION_SERVICE).size(), 2u);
}

TEST_F(Actions, AreSentOnce) {
    RefPtr<XTestAction> sent = action(1);
    sent->execute();
    finish(1);
    // Neither of the two later calls to execute may send this action again, whether hurried or
    // not. Only the fresh action may appear in the second batch.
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
    // The index is 1 although this is the only entry in its batch, so it must not be taken for the
    // position within "data".
    EXPECT_EQ(batches[1]["data"][0]["index"], 1);
    EXPECT_FALSE(batches[1]["data"][0].isMember("params"));
}

TEST_F(Actions, HearWhyTheirBatchFailed) {
    struct Case {
        PracticeServer::Fault fault;
        std::string result;
        // How many requests the server should see for one batch, counting repeats after a lost
        // connection.
        size_t attempts = 1;
    };
    for (const Case& each : {
             // A refusal of the whole batch reaches both actions as "failure", while a refusal of
             // a single entry is logged as "refused". Only the cut connection is tried again: four
             // cuts use up four attempts, whereas the 502 is final after one.
             Case{{.kind = Kind::Refuse, .text = "doing maintance"}, "failure doing maintance"},
             Case{{.kind = Kind::Refuse, .text = ""}, "failure 服务器500错误"},
             // The server may have acted, and would sell it twice.
             Case{{.kind = Kind::HttpStatus, .code = 502, .afterwards = true}, "failure 服务器错误 (http status = 502)"},
             Case{{.kind = Kind::Garble, .text = "<html>"}, "failure 服务器错误 (response is not json str)"},
             // Results that cannot be matched, though the batch as a whole "succeeded".
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"few","data":[{"code":200}]})"}, "failure few"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"message":"fine","data":{}})"}, "failure fine"},
             Case{{.kind = Kind::Garble, .text = R"({"code":200,"data":[3,{"data":[]}]})"}, "failure "},
             Case{{.kind = Kind::CutOff, .times = 4}, "unreachable 服务器连接失败 (", 4},
         }) {
        SCOPED_TRACE(each.result);
        server.setFault(XC_ACTION_SERVICE, each.fault);
        // The server's record grows through all the cases, so each case counts from where it
        // began.
        const size_t before = server.requests(XC_ACTION_SERVICE).size();
        action(1)->execute();
        action(2)->execute();
        finish(2);
        // Emptying the log lets the next finish(2) count from zero. Each would also accept an
        // empty log, but finish has already made sure of two entries.
        EXPECT_THAT(std::exchange(results->log, {}), Each(StartsWith(each.result)));
        EXPECT_EQ(server.requests(XC_ACTION_SERVICE).size(), before + each.attempts);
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

TEST_F(Actions, DoNotWaitForAnAnswerThatIsOut) {
    server.hold("SlowAction");
    XTestAction* slow = action(1);
    slow->setName("SlowAction");
    slow->execute();
    // The slow request must have reached the server before action 2 is executed. Otherwise both
    // could share a batch and action 2 would wait for the held answer too.
    stepUntil([this] { return server.heldCount() == 1; });
    action(2)->execute();
    finish(1);
    EXPECT_THAT(results->log, ElementsAre("success 2"));
    server.release("SlowAction");
    finish(2);
}

TEST_F(Actions, OneMayFailAlone) {
    // The fault is set on an action's name rather than on the service, so the batch succeeds and
    // just its second entry is refused.
    server.setFault("SecondAction", {.text = "no gold"});
    XTestAction* second = action(2);
    second->setName("SecondAction");
    action(1)->execute();
    second->execute();
    action(3)->execute();
    finish(3);
    EXPECT_THAT(results->log, ElementsAre("success 1", "refused no gold", "success 3"));
}

TEST(ActionName, ComesFromTheClass) {
    // One leading X is dropped, unless nothing would be left: "XFooAction" gives "FooAction", and
    // "X" stays "X".
    for (auto [className, name] : {std::pair("X", "X"), {"XFooAction", "FooAction"}, {"FooAction", "FooAction"}})
        EXPECT_EQ(autorelease(new XTestAction(className))->getName(), name);
    drainPool();
}

}  // namespace
