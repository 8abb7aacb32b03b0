/*
 * Gives a test a practice server and a client configured to reach it. Answers arrive over the
 * network while the game runs, so a test starts a request and then calls outcome(), which steps
 * the game until the listener has heard something. Taking an outcome also empties the log, which
 * keeps one request's report out of the next one's.
 */
#pragma once

#include "game/login/XGatewayUtil.h"
#include "game/login/XServerManager.h"
#include "game/model/user/XClientProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "practice/PracticeServer.h"
#include "service/event/XCZazaCloudEvent.h"
#include "service/remote/XCConfig.h"
#include "tests/game/GameFixture.h"
#include "tests/service/OwnFolder.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/http/XLHttpRequestQueue.h"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

using testing::ElementsAre;

// A freshly installed client and the server that it logs in to.
struct LoginTest : GameTest {
    struct Listener : Ref {
        std::string log;
        // Each entry ends with a space, so a service that reports twice reads "worked worked " and
        // fails an exact comparison.
        void worked(XCZazaCloudEvent*) { log += "worked "; }
        void failed(XCZazaCloudEvent* event) { log += "failed:" + event->getMessage() + " "; }
    };

    void SetUp() override {
        GameTest::SetUp();
        // The server has to run before configure, because its address goes into the gateway list.
        ASSERT_TRUE(server.start());
        configure(R"("server": {"default": "a", "defaultLnternational": "a", "list": {"a": ")" + server.url() + R"("}})");
    }
    void TearDown() override {
        // Requests are stopped before the profile and the server are dropped, so no late answer
        // meets a client that is half taken down.
        XLHttpRequestQueue::sharedQueue()->stopAll();
        XUserProfileManager::sharedManager()->leaveMainGame();
        servers->setServer(nullptr);
        Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        XGameConfig::sharedConfig()->init();
        GameTest::TearDown();
    }
    // The members of config.json.
    void configure(const std::string& members) {
        folder.write("assets/config.json", "{\"version\": 10203, \"rolePassword\": \"secret\", " + members + "}");
        // The test's folder is searched before the assets, so its config.json wins and everything
        // else still comes from the assets.
        Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
        XGameConfig::sharedConfig()->init();
        gateways = XGatewayUtil::sharedUtil();
        gateways->init();
    }
    template <class Condition>
    void stepUntil(Condition condition) {
        for (int i = 0; i < 5000 && !condition(); ++i) {
            // The sleep gives the server real time to answer. 5000 turns of 1 ms allow at least
            // five seconds before the check below fails.
            step(1, 0.1f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }
    std::string outcome() {
        stepUntil([&] { return !listener->log.empty(); });
        return std::exchange(listener->log, "");
    }
    std::string fetchServers() {
        servers->requestServerList(listener.get(), &Listener::worked, &Listener::failed);
        return outcome();
    }
    template <class Service>
    std::string run(Service* service) {
        // Selects the login gateway itself, so a service meant for the game server cannot be run
        // through here.
        gateways->setGateway(XGatewayType::Login);
        service->setDelegate(listener.get(), &Listener::worked, &Listener::failed);
        service->execute();
        return outcome();
    }

    OwnFolder folder;
    PracticeServer server;
    // Null until configure has run, which SetUp sees to.
    XGatewayUtil* gateways = nullptr;
    XServerManager* servers = XServerManager::sharedManager();
    RefPtr<Listener> listener = RefPtr<Listener>::adopt(new Listener);
};
