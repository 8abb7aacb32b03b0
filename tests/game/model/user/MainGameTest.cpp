/*
 * Plays whole rounds between the game and a practice server. An answer has to pass through the
 * profile and its observers to the labels, and timers have to send requests at their intervals,
 * pause in the background and stop when the player leaves. The tests set answers or faults first,
 * let frames pass, and then compare what is shown or what was sent.
 */
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/game/model/user/MainGameFixture.h"
#include "xlib/asset/XLJsonValueCache.h"
#include "xlib/list/XLTableView.h"
#include "xlib/util/XLTimeUtil.h"
#include "xlib/widget/XLLabelTTF.h"

namespace {

// Stands for a screen with a list: a change of pHeros calls refresh, which hands the collection to
// the table, and the table asks back for the content of each cell.
struct HeroList : XLNode, XLTableViewDelegate {
    using XLNode::init;
    bool init() override {
        if (!XLNode::init()) return false;
        setContentSize({300, 300});
        table = XLTableView::createIn(this, this);
        XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &HeroList::refresh, {"pHeros"});
        return true;
    }
    void refresh() {
        ++refreshes;
        table->setItems(XUserProfileManager::sharedManager()->getUserProfile()->getPHeros()->getSource(), true);
    }
    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override {
        const auto* hero = as<XCPHero>(cell->getItem());
        cell->setContent(XLLabelTTF::create(hero->getName() + std::to_string(hero->getLevel())));
    }
    std::string shown() const {
        std::string text;
        // Reads the labels of the cells and not the records, so a cell that was not set up again
        // shows its old level. Each listed hero must have a cell, as the result is used unchecked.
        for (Ref* hero : *table->getItems())
            text += as<XLLabelTTF>(table->getCellFromItem(hero)->getContent())->getString() + " ";
        return text;
    }
    XLTableView* table = nullptr;
    int refreshes = 0;
};

// One player gets three answers in a row, each building on the one before. The second names only
// uid and level, and 关羽 keeps his name; the third says nothing of gold, which stays 4900.
TEST_F(MainGameTest, ScreensFollowWhatTheServerAnswers) {
    TemporaryFolder own;
    own.write("assets/xui.json",
              R"({"gold.xui": {"nodes": [{"@type": "CCLabel", "text": "0", "fontSize": 20, "attName": "u.gold"}]}})");
    // The test's folder is searched before the real assets, and init comes after that so that the
    // layouts are read from it.
    Files::get().setSearchFolders({own.path, WQ3_ASSET_ROOT});
    XLJsonValueCache::sharedCache()->init();
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName("gold");
    ASSERT_NE(layout, nullptr);
    world->getCurScene()->addChild(layout);
    auto* gold = as<XLLabelTTF>(layout->getChildren()[0]);
    auto* list = make<HeroList>();
    world->getCurScene()->addChild(list);

    const struct {
        const char *answer, *gold, *heroes;
    } cases[] = {
        {R"({"user": {"gold": 5000}, "items": {"added": [{"className": "PHero", "uid": "a", "name": "关羽", "level": 1},
                                                         {"className": "PHero", "uid": "b", "name": "张飞", "level": 1}]}})",
         "5000", "关羽1 张飞1 "},
        {R"({"user": {"gold": 4900}, "items": {"updated": [{"className": "PHero", "uid": "a", "level": 2}]}})", "4900",
         "关羽2 张飞1 "},
        {R"({"items": {"removed": [{"className": "PHero", "uid": "b"}]}})", "4900", "关羽2 "},
    };
    for (const auto& [data, money, heroes] : cases) {
        server.setAnswer("LoginAfterDataAction", std::string(R"({"data": )") + data + "}");
        // run() lets frames pass until the answer is in; the labels can be compared only after
        // that.
        run(XLoginAfterDataAction::create());
        EXPECT_EQ(gold->getString(), money);
        EXPECT_EQ(list->shown(), heroes);
    }
    // One refresh for each answer, although the first adds two heroes.
    EXPECT_EQ(list->refreshes, 3);

    // The search folders and the cache are shared with later tests, while the layout belongs to
    // this one.
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    XLJsonValueCache::sharedCache()->init();
}

// Follows one session through play, background, battle and leaving. With a heartbeat interval of
// 10 s, nothing is sent by 9.5 s, one heartbeat by 10.5 s and a second by 21 s.
TEST_F(MainGameTest, ClientAsksByItselfWhileThePlayerIsThere) {
    manager->enterMainGame();
    pass(9.5f);
    EXPECT_EQ(sent(), "");
    pass(1);
    EXPECT_EQ(sent(), "HeartbeatAction ");
    pass(10.5f);
    EXPECT_EQ(sent(), "HeartbeatAction ");

    stage.enterBackground();
    // Three intervals long, yet no request may leave in the background.
    pass(30);
    EXPECT_EQ(sent(), "");
    stage.enterForeground();
    // Two calls tell of one return, but mail and chat are each asked for a single time.
    world->applicationWillEnterForeground();
    pass(3.1f);
    EXPECT_EQ(sent(), "MailListAction ChatRequestAction ") << "once";
    change(XSceneType::Battle);
    // Drops whatever the change of scene has sent. In battle, a return to the foreground asks for
    // neither mail nor chat.
    sent();
    world->applicationWillEnterForeground();
    pass(1.6f);
    EXPECT_EQ(sent(), "");

    // A failure counts as an answer.
    server.setFault("HeartbeatAction", {.text = "no"});
    // Two intervals fit into 20.9 s. If a failed heartbeat still counted as being out, the second
    // would be missing.
    pass(20.9f);
    EXPECT_EQ(sent(), "HeartbeatAction HeartbeatAction ");
    // The player is not told of the failure.
    EXPECT_EQ(world->getCurNotify()->getChildrenCount(), 0);

    manager->leaveMainGame();
    pass(15);
    EXPECT_EQ(sent(), "");
}

// An answer that takes 1.9 s leaves the two heartbeats of 25 s as they are. At 2.1 s each is
// followed by one more, which makes four; the extra one is slow as well but brings no third. With
// code 500 a slow answer has no such effect.
TEST_F(MainGameTest, OneMoreHeartbeatFollowsASlowAnswer) {
    const struct {
        int duration, code;
        size_t heartbeats;  // in two intervals
    } answers[] = {{1900, 200, 2}, {2100, 200, 4}, {2100, 500, 2}};
    for (const auto& [duration, code, heartbeats] : answers) {
        // Moving the clock while the answer is made is what makes it slow; no real time is spent.
        // The code belongs to the first result in the batch.
        server.setLens([&](Json::Value& answer) {
            milliseconds += duration;
            answer["data"][0]["code"] = code;
        });
        manager->enterMainGame();
        // The server keeps the requests of earlier rounds, so only the difference counts.
        const size_t before = server.sent("HeartbeatAction").size();
        pass(25);
        EXPECT_EQ(server.sent("HeartbeatAction").size() - before, heartbeats) << duration << " ms, code " << code;
    }
    // The lens refers to variables of the loop and must not outlive them.
    server.setLens(nullptr);
}

// Gives the five polls different intervals, from 10 to 18 s, in place of those of the base
// fixture. The hero in training, with an hour to go, gives the training poll something to ask
// about.
struct PollsTest : MainGameTest {
    void SetUp() override {
        MainGameTest::SetUp();
        const char* intervals = R"({"heroDefinition": {"trainTimeSpace": 16}, "clientDefinition": {"mailRequestBlank": 12,
            "heartbeatActionRequestBlank": 10, "chatRequestBlank": 14, "syncGlobalRequestBlank": 18}})";
        ASSERT_TRUE(XGlobalDefinition::readText(intervals, true));
        const std::string end = std::to_string(XLTimeUtil::currentTimeInMS() + 3600000);
        answer("{'items': {'added': [{'className': 'PHero', 'uid': 'a', 'isTraining': true, 'trainFinishTime': " + end + "}]}}");
        manager->enterMainGame();
    }
};

// Each window of 2.4 s must hold exactly one poll. By the bare intervals, mail at 12 s and chat at
// 14 s would both fall between 11.9 and 14.3 s; the time for which the clock stands at each
// request moves them apart.
TEST_F(PollsTest, EachHasItsOwnInterval) {
    // The clock stands while a request waits for its batch and its answer.
    pass(9.5f);
    for (std::string poll : {"Heartbeat", "MailList", "ChatRequest", "HeroTrainExpHeartbeat", "SyncGlobalUpdate"}) {
        pass(2.4f);
        EXPECT_EQ(sent(), poll + "Action ");
    }
}

TEST_F(PollsTest, NoFurtherOneWhileOneIsOut) {
    // 10.1 s are just enough for the heartbeat. step() is used here because pass() would update
    // the queue itself and fetch the answer.
    step(101, 0.1f);
    XCActionManager::sharedManager()->send();
    // Nobody fetches the answer for half a minute.
    Scheduler::get().pauseTarget(XLHttpRequestQueue::sharedQueue());
    step(300, 0.1f);
    Scheduler::get().resumeTarget(XLHttpRequestQueue::sharedQueue());
    pass(0.1f);
    EXPECT_EQ(sent(), "HeartbeatAction ");
    // The 30 s of waiting did not count for mail either: 10.1 + 0.1 + 2.5 s have just passed its
    // 12 s.
    pass(2.5f);
    EXPECT_EQ(sent(), "MailListAction ");
}

// Four actions are sent for one player and answered after another has taken his place. Their data
// would raise the level to 30, set the mail interval to 7 and report a repeated login; none of
// this may reach the new player.
TEST_F(MainGameTest, LateAnswerIsNotTheNextPlayers) {
    server.setAnswer("HeartbeatAction", R"({"data": {"user": {"level": 30}}})");
    server.setAnswer("SyncGlobalUpdateAction", R"({"data": {"global": "{\"clientDefinition\": {\"mailRequestBlank\": 7}}"}})");
    server.setFault("MailListAction", {.text = "user repeat login"});
    std::string heard;
    const auto hear = [&](XActionDefault* action) { heard += action->getName() + (action->isSuccessed() ? "+" : "-"); };
    XActionDefault::create("HeartbeatAction")->sendForOutcome(manager, hear);
    XActionDefault::create("MailListAction")->sendForOutcome(manager, hear);
    XSyncGlobalUpdateAction::create()->sendForOutcome(manager, hear);
    XActionDefault* receipt = XActionDefault::create("HeartbeatAction");
    // This action is still told its outcome after the profile has changed. That gives the single
    // "HeartbeatAction+" below, but neither its data nor its label is applied.
    receipt->setOutlivesProfile(true);
    receipt->setPopUpLabel("元宝+100", nullptr, XL_HCENTER_VCENTER);
    receipt->sendForOutcome(manager, hear);
    // The batch is sent off before the player changes, so the answers belong to the old one.
    XCActionManager::sharedManager()->send();
    XLHttpRequestQueue::sharedQueue()->update(0);

    manager->leaveMainGame();
    play("{'level': 1}");
    pass(0.6f);
    EXPECT_EQ(heard, "HeartbeatAction+");
    EXPECT_EQ(profile()->getLevel(), 1);
    EXPECT_EQ(XGlobalDefinition::sharedInstance()->getClientDefinition()->getMailRequestBlank(), 1000);
    EXPECT_EQ(world->getCurNotify()->getChildrenCount() + world->getCurToolbar()->getChildrenCount(), 0);
}

// A check is due when something is locked and its end has passed; either alone is not enough. Two
// expired locks still make one request. In the queues, lock and end belong together by index:
// [false, true] with [past, future] asks nothing, [true, false] does, and a lock without an end is
// passed over.
TEST_F(MainGameTest, WhatHasRunOutIsSettled) {
    const long long now = XLTimeUtil::currentTimeInMS();
    const std::string past = std::to_string(now - 3600000), future = std::to_string(now + 3600000);
    const std::string check = "UserTimeQueuesCheckAction ";
    const std::pair<std::string, std::string> cases[] = {
        {"{'towerLocked': true, 'towerCD': " + future + "}", ""},
        {"{'towerLocked': false, 'towerCD': " + past + "}", ""},
        {"{'towerLocked': true, 'towerCD': " + past + ", 'luoyangLocked': true, 'luoyangCDTime': " + past + "}", check},
        {"{'buildingVipQueuesLocked': [false, true], 'buildingVipQueues': [" + past + ", " + future + "]}", ""},
        {"{'buildingVipQueuesLocked': [true, false], 'buildingVipQueues': [" + past + ", " + future + "]}", check},
        {"{'buildingVipQueuesLocked': [false, true], 'buildingVipQueues': [" + past + "]}", ""},
    };
    for (const auto& [attributes, requests] : cases) {
        play(attributes);
        manager->enterMainGame();
        pass(1.6f);
        EXPECT_EQ(sent(), requests) << attributes;
    }

    play("{}");
    for (const char* uid : {"a", "b", "c"}) {
        // a and c have finished training and b has not. Unlike the checks above, each finished
        // hero gets a request of his own.
        const std::string end = *uid == 'b' ? future : past;
        answer(std::string("{'items': {'added': [{'className': 'PHero', 'uid': '") + uid +
               "', 'isTraining': true, 'trainFinishTime': " + end + "}]}}");
    }
    manager->enterMainGame();
    pass(1.6f);
    EXPECT_EQ(sent(), "HeroTrainCancelActiona HeroTrainCancelActionc ");
}

}  // namespace
