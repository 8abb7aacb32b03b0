/*
 * Extends the player's fixture by a running practice server and the cloud engine, which is started
 * after the gateway is set.
 */
#pragma once

#include "practice/PracticeServer.h"
#include "service/remote/XCConfig.h"
#include "tests/game/model/user/PlayerFixture.h"

#include <chrono>
#include <thread>

// A player whose actions reach a server.
struct ServedPlayerTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        ASSERT_TRUE(server.start());
        XCConfig::setConfig("gateway", server.url());
        XCZazaCloud::sharedInstance()->initEngine();
    }
    template <class Condition>
    void stepUntil(Condition condition) {
        // Gives up after 3000 frames; the pause lets the server work, and the last check reports a
        // condition that was never met.
        for (int i = 0; i < 3000 && !condition(); ++i) {
            step(1, 0.1f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }

    PracticeServer server;
};
