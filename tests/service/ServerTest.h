/*
 * Gives each test a practice server and points the client's gateway at it. Answers reach the
 * client through the frames of the game, so a test has to step the stage until what it waits for
 * has happened.
 */
#pragma once

#include "engine/scene/Stage.h"
#include "practice/PracticeServer.h"
#include "service/remote/XCConfig.h"
#include "service/remote/XCRemoting.h"
#include "xlib/http/XLHttpRequestQueue.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

using testing::ElementsAre;

// Notes what it hears.
struct Listener : Ref {
    std::vector<std::string> log;
    void heard(XCZazaCloudEvent* event) {
        // An empty message leaves a space at the end, which the expected texts must contain.
        log.push_back(event->getType() + " " + std::to_string(event->getStatusCode()) + " " + event->getMessage());
    }
};

// Talks to a server of its own, through the frames of the game.
class ServerTest : public testing::Test {
protected:
    ServerTest() {
        EXPECT_TRUE(server.start());
        XCConfig::setConfig("gateway", server.url());
    }
    ~ServerTest() override {
        // Requests are ended while the server, a member, still exists.
        XLHttpRequestQueue::sharedQueue()->stopAll();
        drainPool();
    }

    template <class Condition>
    void stepUntil(Condition condition) {
        // Bounded at 5000 frames, at least five seconds, so that a missing answer fails the test
        // instead of hanging it.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            Stage::get().step(0.1f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }

    PracticeServer server;
    RefPtr<Listener> listener = RefPtr<Listener>::adopt(new Listener);
};
