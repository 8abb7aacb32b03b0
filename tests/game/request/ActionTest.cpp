/*
 * Takes request actions through creation, sending, waiting and answer. In most tests no server is
 * involved: out() sends an action and takes it back off the action manager, then the test passes a
 * made-up event to handleDataBack(). An answer with code 200 leads to the success listener, one
 * with 500 or 0 to the failure path with its messages and dialogs. Overlays and dialogs are judged
 * by counting the nodes on show. The last test sends a real request to a local practice server and
 * steps the game until the answer is heard.
 */
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/XClientFileAction.h"
#include "game/request/building/BuildingRequests.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeNotify.h"
#include "game/world/popup/XNodeWaiting.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "practice/PracticeServer.h"
#include "service/XCZazaCloud.h"
#include "service/action/XCActionManager.h"
#include "service/event/XCMessagingEvent.h"
#include "service/remote/XCConfig.h"
#include "tests/game/GameFixture.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/util/XLBase64.h"
#include "xlib/widget/XLMenu.h"

#include <chrono>
#include <thread>

namespace {

// Every call adds one word and a space to the log, so a single string shows who was called, how
// often and in which order. It is a Ref so that actions can hold it and a WeakPtr can tell when it
// is gone.
struct Sender : Ref {
    std::string log;
    void worked() { log += "worked "; }
    void failed() { log += "failed "; }
    // The tag tells several actions apart in one log: an action with tag 3 leaves "worked:3 ".
    void workedWith(XActionDefault* action) { log += "worked:" + std::to_string(action->getTag()) + " "; }
    void failedWith(XActionDefault* action) { log += "failed:" + action->getErrorMsg() + " "; }
};

struct ActionTest : GameTest {
    // Builds the event that an answer of the server would give. Without data the "data" property
    // is set to null, a case that DataCanAlwaysBeRead relies on.
    static XCMessagingEvent* answer(int code, const std::string& message = {}, XCAsObject* data = nullptr) {
        XCAsObject* result = XCAsObject::create();
        result->setProperty("code", code);
        result->setProperty("message", message);
        result->setProperty("data", data);
        return XCMessagingEvent::createWithAsObj(result);
    }
    // Fails a fresh action that has no delegate, so that only the general handling of errors is at
    // work. The message and the time-out mark are all that differs between calls.
    void fail(const std::string& message, bool timeOut = false) {
        XCMessagingEvent* event = answer(500, message);
        event->setIsTimeOut(timeOut);
        XActionDefault::create("HeartbeatAction")->handleDataBack(event);
    }
    // Sent with a delegate or without one. The test plays the server.
    template <class... Listeners>
    RefPtr<XActionDefault> out(XActionDefault* action, Listeners... listeners) {
        // With an empty pack the first branch is dropped at compile time, so an action without
        // listeners goes through the plain send().
        if constexpr (sizeof...(listeners) > 0) action->send(sender.get(), listeners...);
        else action->send();
        // Off the manager, the action gets no answer but the one that the test hands it. The
        // RefPtr returned keeps it alive until then.
        XCActionManager::sharedManager()->removeMessage(action);
        return action;
    }
    static XActionDefault* heartbeat() { return XActionDefault::create("HeartbeatAction"); }
    size_t overlays() const { return shown<XNodeWaiting>().size(); }
    size_t dialogs() const { return shown<XNodeConfirm>().size(); }

    // adopt() takes over the reference that new gives. The fixture then holds exactly one, and
    // setting the member to null leaves only the references of the actions.
    RefPtr<Sender> sender = RefPtr<Sender>::adopt(new Sender);
};

TEST_F(ActionTest, RecordBelongsToTheName) {
    XActionDefault* action = XActionDefault::create("HuntingGameCheckAction");
    ASSERT_NE(action->getRequestObject(), nullptr);
    EXPECT_STREQ(action->getRequestObject()->getClassName(), "XCRHuntingGameCheck");
    // An unknown name still gives an action, only one without a record, so callers must check
    // getRequestObject() before they fill it in.
    EXPECT_EQ(XActionDefault::create("NobodyKnowsAction")->getRequestObject(), nullptr);
    // Not even an empty name gives null: the action carries the error text as its name.
    EXPECT_EQ(XActionDefault::create("")->getName(), "action name is empty");

    XClientFileAction* file = XClientFileAction::create("charge.json");
    EXPECT_TRUE(file->readyExecute());
    EXPECT_EQ(file->getParams()->getPropertyStdStr("file"), "charge.json");
}

TEST_F(ActionTest, NameFollowsFromTheRecord) {
    // The type alone fixes the name: XCRHuntingGameCheck loses its "XCR" and gains "Action", which
    // gives HuntingGameCheckAction. The record comes typed, so its setters can be called directly.
    auto* action = XActionDefault::create<XCRHuntingGameCheck>();
    action->request()->setHuntingType(2);
    XCAsObject* item = XCAsObject::create();
    out(action)->appendMessage(item);
    EXPECT_EQ(item->toJsonString(), R"({"name":"HuntingGameCheckAction","params":{"huntingType":2}})"
                                    "\n");
    EXPECT_EQ(XActionDefault::create<XCRCollectPaySoldier>()->getName(), "CollectPaySoldierAction");
}

TEST_F(ActionTest, FunctionsHearLikeMembersAndTheirTargetIsKeptTillThen) {
    std::string log;
    const auto worked = [&] { log += "worked "; };
    const auto failed = [&](XActionDefault* action) { log += action->getErrorMsg(); };
    // Both actions hold the same target. It must outlive the first answer, because the second is
    // still due, and must go with the second one. Both RefPtrs are still in scope then, so it is
    // the answer that lets go of the target, not the end of the action.
    const RefPtr<XActionDefault> first = out(heartbeat(), worked, failed), second = out(heartbeat(), worked, failed);
    const WeakPtr<Sender> target = sender.get();
    sender = nullptr;
    first->handleDataBack(answer(200));
    EXPECT_TRUE(target);
    second->handleDataBack(answer(500, "no gold"));
    EXPECT_FALSE(target);
    EXPECT_EQ(log, "worked no gold");
}

TEST_F(ActionTest, PanelThatHasLeftNeedNotHear) {
    const RefPtr<XLUIViewController> panel = XLUIViewController::create();
    panel->show();
    std::vector<RefPtr<XActionDefault>> actions;
    for (int tag : {1, 2, 3}) {
        XActionDefault* action = heartbeat();
        action->setTag(tag);
        // Actions 1 and 2 are tied to the panel, action 3 is not. The panel leaves between the
        // first answer and the second, so only 1 and 3 are heard.
        if (tag < 3) action->setOnlyOnStage(panel);
        actions.push_back(out(action, &Sender::workedWith));
    }
    actions[0]->handleDataBack(answer(200));
    panel->removeFromParent();
    actions[1]->handleDataBack(answer(200));
    actions[2]->handleDataBack(answer(200));
    EXPECT_EQ(sender->log, "worked:1 worked:3 ");
    // Action 2 told nobody, yet its answer has to end its waiting too, or the overlay would stay
    // for good.
    EXPECT_EQ(overlays(), 0u);
}

TEST_F(ActionTest, OverlayGoesWithTheLastAnswerThatItWaitsFor) {
    XActionDefault* quiet = heartbeat();
    // An action that posts no waiting message doesn't count for the overlay, so the poll's answer
    // neither keeps it nor ends it.
    quiet->setPostWaitingMessage(false);
    // The listener of the first action hides the waiting by itself. The overlay must still stay,
    // because the second action is open, and goes only when that one is answered, even by a
    // failure.
    const RefPtr<XActionDefault> poll = out(quiet), first = out(heartbeat(), [] { XLHideWaiting(); }), second = out(heartbeat());
    XLPostWaiting("开宝箱");
    poll->handleDataBack(answer(200));
    first->handleDataBack(answer(200));
    EXPECT_EQ(overlays(), 1u);
    second->handleDataBack(answer(500, "no gold"));
    EXPECT_EQ(overlays(), 0u);
}

TEST_F(ActionTest, AnswerEndsTheWaitingOfItsOwnScene) {
    const RefPtr<XActionDefault> below = out(heartbeat());
    world->pushScene(XSceneType::Battle);
    // Gives the pushed scene time to come in, so that the next waiting belongs to the battle and
    // not to the scene below.
    step(40);
    XLPostWaiting();
    below->handleDataBack(answer(200));
    EXPECT_EQ(overlays(), 1u);
    world->popScene();
    // The scene below has lost its overlay although it was covered when its answer came. The
    // battle kept its own until it was popped.
    EXPECT_EQ(overlays(), 0u);
}

TEST_F(ActionTest, QuestionIsNotTakenForMessageOrOverlayWhateverItsTag) {
    // Both dialogs share the layer with messages and overlays. A failed answer removes its overlay
    // and must leave these two alone, so nodes can't be told apart by tag only.
    for (int tag : {1, 2}) XLPostConfirm("?", {}, tag);
    const RefPtr<XActionDefault> action = out(heartbeat());
    action->handleDataBack(answer(500, "no gold"));
    EXPECT_EQ(dialogs(), 2u);
    EXPECT_EQ(overlays(), 0u);
}

TEST_F(ActionTest, LastDelegateHearsOnce) {
    XActionDefault* action = XActionDefault::create("HeartbeatAction");
    action->setTag(3);
    action->setDelegateFast(sender.get(), &Sender::worked, &Sender::failed);
    // Setting a delegate again replaces the one before it, so "worked " without a tag never shows
    // up. The second answer finds no listener, since the first has used it up.
    action->setDelegateFast(sender.get(), &Sender::workedWith, &Sender::failedWith);
    action->handleDataBack(answer(200));
    action->handleDataBack(answer(200));
    EXPECT_EQ(sender->log, "worked:3 ");
    EXPECT_TRUE(action->isSuccessed());

    // The same action can be given a delegate anew after an answer. The two forms come in the
    // opposite order here, so that each is seen to replace the other.
    action->setDelegateFast(sender.get(), &Sender::workedWith, &Sender::failedWith);
    action->setDelegateFast(sender.get(), &Sender::worked, &Sender::failed);
    action->handleDataBack(answer(500, "no gold"));
    EXPECT_EQ(sender->log, "worked:3 failed ");
    EXPECT_FALSE(action->isSuccessed());
    EXPECT_EQ(action->getErrorMsg(), "no gold");
    EXPECT_EQ(shown<XNodeNotify>().size(), 1u);
}

TEST_F(ActionTest, FailuresLeadBackToTheCoverOneAtATime) {
    fail("no gold");
    EXPECT_EQ(dialogs(), 0u);
    // The code is 500 as for "no gold"; the text alone makes the difference, and it has to be
    // spelled just like this. The time-out that follows finds a dialog open and adds none.
    fail("doing maintance");
    fail("", true);
    EXPECT_EQ(dialogs(), 1u);

    // The dialog goes unanswered: the way is free, and the next failure asks again.
    shown<XNodeConfirm>()[0]->removeFromParent();
    change(XSceneType::World);
    EXPECT_EQ(world->getCurType(), XSceneType::World);
    fail("user repeat login");
    EXPECT_EQ(dialogs(), 1u);
}

TEST_F(ActionTest, NoOtherSceneComesInTheWayOfTheCover) {
    // Tries each way of changing the scene, then steps a frame so that a change put off until then
    // would show as well.
    const auto goElsewhere = [this] {
        world->replaceScene(XSceneType::World);
        world->pushScene(XSceneType::World);
        world->popScene();
        step();
    };
    world->pushScene(XSceneType::Battle);
    step(40);
    fail("user repeat login");
    // While the question is open no change is let through, so the battle stays. Once it is
    // answered with yes, the same attempts must not get ahead of the cover.
    goElsewhere();
    EXPECT_EQ(world->getCurType(), XSceneType::Battle);
    ASSERT_EQ(dialogs(), 1u);
    shown<XNodeConfirm>()[0]->buttonYesClicked(nullptr);
    goElsewhere();
    EXPECT_EQ(world->getCurType(), XSceneType::Cover);
    // The cover replaces the whole stack, not just the battle on top of it.
    EXPECT_EQ(stage.getSceneCount(), 1);
    // After the cover has come in, scenes can be changed again.
    step(40);
    change(XSceneType::Home);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
}

TEST_F(ActionTest, QuietActionStaysOnTheScene) {
    XActionDefault* action = XActionDefault::create("HeartbeatAction");
    // A time-out would otherwise raise the dialog that leads to the cover. Here the failure is
    // only recorded on the action, and the notify layer stays empty.
    action->setPostErrorMessage(false);
    XCMessagingEvent* event = answer(0, "no network");
    event->setIsTimeOut(true);
    action->handleDataBack(event);
    EXPECT_TRUE(action->getRequestFailed());
    EXPECT_EQ(world->getCurNotify()->getChildrenCount(), 0);
}

TEST_F(ActionTest, LocalWaitingGoesWithTheAnswerOrWithItsPanel) {
    Node* panel = Node::create();
    panel->setContentSize({200, 100});
    world->getCurScene()->addChild(panel);
    RefPtr<XActionDefault> action = XActionDefault::create("HeartbeatAction");
    action->startWaiting(panel, true);
    // The two children are the waiting node and the cover that the second argument asks for. The
    // node stands in the middle of the panel: 200 / 2 and 100 / 2 give (100, 50).
    EXPECT_EQ(panel->getChildrenCount(), 2);
    EXPECT_EQ(action->getWaitingNode()->getPosition(), (Vec2{100, 50}));
    action->handleDataBack(answer(200));
    EXPECT_EQ(panel->getChildrenCount(), 0);

    action->startWaiting(panel, true);
    panel->removeFromParent();
    // The removed panel may live on in the pool until it is drained. Only after that does the
    // answer come to an action whose waiting node has lost its parent.
    drainPool();
    action->handleDataBack(answer(200));
}

TEST_F(ActionTest, LocalCoverTakesAwayAFingerThatIsDownAlready) {
    constexpr Vec2 place{100, 100};
    int fired = 0;
    auto* button = XLMenuItem::createWithNormalSprite(ColorLayer::create(Color4B(), {40, 40}));
    button->setPosition(place);
    button->setHandler([&](MenuItem*) { ++fired; });
    XLMenu* menu = XLMenu::create();
    menu->addChild(button);
    world->getCurToolbar()->addChild(menu);
    // The order matters, as the counter runs on: without a cover the press counts and makes it 1,
    // and with a cover put over the finger the lift must leave it at 1.
    for (bool cover : {false, true}) {
        RefPtr<XActionDefault> action = heartbeat();
        press(place);
        action->startWaiting(world->getCurToolbar(), cover);
        lift(place);
        action->removeWaitingNode();
        EXPECT_EQ(fired, 1) << cover;
    }
}

TEST_F(ActionTest, DataCanAlwaysBeRead) {
    XCAsObject* known = XCAsObject::create();
    known->setProperty("times", 3);
    const RefPtr<XActionDefault> action = heartbeat();
    // Before any answer getData() gives an empty object, not null, so a missing number reads as 0.
    EXPECT_EQ(action->getData()->getPropertyInt("times"), 0);
    // One action serves all three answers in turn. The 3 of the first must not shine through in
    // the second, which has no data, nor in the failure.
    for (auto [event, times] : {std::pair(answer(200, {}, known), 3), {answer(200), 0}, {answer(500, "no gold"), 0}}) {
        out(action);
        action->handleDataBack(event);
        EXPECT_EQ(action->getData()->getPropertyInt("times"), times);
    }
}

TEST_F(ActionTest, FileOfTheServerIsReadAsJson) {
    const std::pair<std::string, bool> cases[] = {{R"({"a": 3})", true}, {"no json", false}, {"", false}};
    for (const auto& [text, isReadable] : cases) {
        std::string encoded;
        // The file travels as Base64 text in the "file" field. getFileAsObject() is null before
        // the answer, and stays null if the decoded text is not JSON.
        XLBase64::encode(text, encoded);
        XCAsObject* data = XCAsObject::create();
        data->setProperty("file", encoded);
        XClientFileAction* action = XClientFileAction::create("charge.json");
        EXPECT_EQ(action->getFileAsObject(), nullptr);
        action->handleDataBack(answer(200, {}, data));
        EXPECT_EQ(action->getFileAsObject() != nullptr, isReadable) << text;
    }
}

TEST_F(ActionTest, GainsAreThoseOfTheAnswerAlone) {
    XCUserProfile* player = XCUserProfile::create();
    player->setIsOwner(true);
    player->setExploits(1000);
    player->setGold(50);
    XUserProfileManager::sharedManager()->setUserProfile(player);
    XActionDefault* training = heartbeat();
    training->setPopUpAtts(nullptr);
    const RefPtr<XActionDefault> action = out(training);
    // The gain is counted from the value just before the answer is applied, not from the one at
    // sending: 1200 - 1500 = -300, where 1200 - 1000 would give 200. Gold that can't be read as a
    // number leaves the 50 as it is, a gain of 0.
    player->setExploits(1500);  // from elsewhere
    action->handleDataBack(answer(200, {}, XCAsObject::createWithJsonStr(R"({"user": {"exploits": 1200, "gold": "?"}})")));
    EXPECT_EQ(action->getGain("exploits"), -300);
    EXPECT_EQ(action->getGain("gold"), 0) << "he still has it";
    EXPECT_EQ(action->getGain("coin"), 0);
    const auto* label = as<XWq3PopUpLabel>(world->getCurToolbar()->getChildren().at(0));
    ASSERT_TRUE(label);
    EXPECT_EQ(label->getText(), "战功-300");
    // The manager is shared by all tests, so the player is taken out again.
    XUserProfileManager::sharedManager()->setUserProfile(nullptr);
}

TEST_F(ActionTest, AnswerComesToAnotherScene) {
    PracticeServer server;
    ASSERT_TRUE(server.start());
    // The address is known only once the server has started, and it is set before the engine is
    // initialized.
    XCConfig::setConfig("gateway", server.url());
    XCZazaCloud::sharedInstance()->initEngine();
    XActionDefault* action = XActionDefault::create("HeartbeatAction");
    action->setDelegateFast(sender.get(), &Sender::worked, &Sender::failed);
    action->setPopUpLabel("元宝+100", world->getCurScene(), XL_HCENTER_VCENTER);
    action->execute(true);
    EXPECT_EQ(shown<XNodeWaiting>().size(), 1u);
    world->replaceScene(XSceneType::World);
    // The answer comes in real time through a socket, so each step sleeps a millisecond. The loop
    // ends with the first word in the log and gives up after 3000 rounds, which lets the checks
    // below fail instead of hanging.
    for (int i = 0; i < 3000 && sender->log.empty(); ++i) {
        step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(sender->log, "worked ");
    EXPECT_EQ(shown<XNodeWaiting>().size(), 0u);
    // The reward is shown where the player is now.
    EXPECT_EQ(world->getCurToolbar()->getChildrenCount(), 1);
}

}  // namespace
