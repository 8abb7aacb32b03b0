/*
 * Joins a playing test to a practice server and drives both sides by hand: the test passes game
 * time frame by frame, and the network queue is drained before the next frame begins. SetUp
 * replaces the clock by a counter that stands until something adds to it. What has arrived at the
 * server is read back as one string of action names.
 */
#pragma once

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/session/AfterLoginActions.h"
#include "practice/PracticeServer.h"
#include "service/action/XCActionManager.h"
#include "service/event/XCEventTypes.h"
#include "service/remote/XCConfig.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/http/XLHttpRequestQueue.h"
#include "xlib/util/XLTimeUtil.h"

#include <atomic>
#include <chrono>
#include <thread>

// The game talks to a server. Its time passes in frames of 0.1 s, and answers take none of it unless they move the clock.
struct MainGameTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        XLTimeUtil::setClock([this] { return milliseconds.load(); });
        ASSERT_TRUE(server.start());
        XCConfig::setConfig("gateway", server.url());
        XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
        // The settings are JSON inside a JSON string, hence the double escaping. Heartbeats come
        // every 10 s; the other intervals of 1000 are longer than a test lasts.
        server.setAnswer("SyncGlobalAction", R"({"data": {"global": "{\"clientDefinition\": {\"heartbeatActionRequestBlank\": 10,
            \"mailRequestBlank\": 1000, \"chatRequestBlank\": 1000, \"syncGlobalRequestBlank\": 1000}, \"heroDefinition\": {\"trainTimeSpace\": 1000}}"}})");
        run(XSyncGlobalAction::create());
    }
    void TearDown() override {
        XLHttpRequestQueue::sharedQueue()->stopAll();
        // The clock refers to this fixture, so it has to go first.
        XLTimeUtil::setClock({});
        XGlobalDefinition::purgeSharedCache();
        PlayerTest::TearDown();
    }
    void pass(float seconds) {
        XLHttpRequestQueue* queue = XLHttpRequestQueue::sharedQueue();
        for (int frame = 0; static_cast<float>(frame) < seconds * 10; ++frame) {
            step(1, 0.1f);
            // Waits in real time, at least 5 s a frame before it gives up; update(0) takes in
            // answers without adding game time.
            for (int i = 0; i < 5000 && queue->isNetworkInUse(); ++i) {
                queue->update(0);
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        }
    }
    void run(XCAction* action) {
        action->execute(true);
        pass(0.2f);
        // Drops the names, so that the next sent() begins after this action.
        sent();
    }
    // What has reached the server since the last time.
    std::string sent() {
        const auto batches = server.requests(XC_ACTION_SERVICE);
        std::string names;
        // known counts the batches already read. A heroUid is joined to its action, as in
        // "HeroTrainCancelActiona ".
        for (; known < batches.size(); ++known)
            for (const Json::Value& action : batches[known]["data"])
                names += action["name"].asString() + action["params"]["heroUid"].asString() + " ";
        return names;
    }
    std::atomic<long long> milliseconds = XLTimeUtil::currentTimeInMS();
    PracticeServer server;
    size_t known = 0;
};
