#pragma once
#include "practice/PracticeServer.h"
#include "practice/kit/Kit.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>

// The server as a client meets it. Its clock stands at noon until the test moves it.
struct PracticeServerTest : testing::Test {
    static constexpr const char* batchPath = "/game/rest/action/action/execute";
    static constexpr practice::Number noon = practice::startOfDay(1800000000000) + 12 * practice::hour;

    PracticeServerTest() {
        server.setClock([] { return noon; });
        EXPECT_TRUE(server.start());
    }

    httplib::Result post(const std::string& path, const std::string& body) {
        return httplib::Client(server.url()).Post(path, body, "application/json");
    }
    // Null without a whole answer.
    Json::Value ask(const std::string& path, const std::string& data, const std::string& id = "") {
        const auto result = post(path, R"({"id":")" + id + R"(","data":)" + data + "}");
        return result && result->status == 200 ? practice::fromJsonText(result->body) : Json::Value();
    }
    // The result of one action of the known player.
    Json::Value send(const std::string& action, const Json::Value& params = {}) {
        using namespace practice;
        return ask(batchPath, toJsonText(list({object({{"name", action}, {"params", params}})})))["data"][0];
    }

    PracticeServer server;
};
