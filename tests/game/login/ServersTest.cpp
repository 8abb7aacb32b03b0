/*
 * Checks which gateway address the client tries next and what it takes from the server list's
 * answer. The gateway tests write a configuration with configure, then read addresses through
 * next, so the results depend on what LoginMemory holds at that moment: the remembered address and
 * the region. The list tests put answers or faults on the fixture's server, fetch, and look at the
 * servers, the dialog and the stored settings that follow.
 */
#include "engine/platform/JavaShell.h"
#include "game/login/LoginMemory.h"
#include "game/world/popup/XNodeConfirm.h"
#include "tests/game/login/LoginFixture.h"

namespace {

// ---------------------------------------------------------------- gateways

struct GatewayTest : LoginTest {
    // Joins the addresses of successive tries into one string, so the order can be compared at a
    // glance: a, b, a in three tries gives "aba". Asking moves on to the next address, so each
    // call changes what the following one returns.
    std::string next(int count) {
        std::string urls;
        while (count-- > 0) urls += gateways->_getStringUrl();
        return urls;
    }
};

TEST_F(GatewayTest, EachTryReachesTheNextAddress) {
    struct Case {
        const char *list, *remembered, *expected;
    };
    // A remembered address is tried first and joins the round even if the list lacks it: "c" with
    // "a|b" gives c, b, a, c, b. The third address d does not come up in five tries. If the
    // default "x" is not in the list, its first entry serves instead, and an empty list gives
    // nothing even though "c" is remembered.
    for (const Case& each : {Case{R"({"x": "a|b"})", "", "ababa"},
                             {R"({"x": "a"})", "", "aaaaa"},
                             {R"({"x": "a|b|d"})", "a", "ababa"},
                             {R"({"x": "a|b"})", "c", "cbacb"},
                             {R"({"f": "first", "g": "b"})", "", "firstfirstfirstfirstfirst"},
                             {"{}", "c", ""}}) {
        SCOPED_TRACE(each.list);
        LoginMemory::setGateway(each.remembered);
        configure(std::string(R"("server": {"default": "x", "list": )") + each.list + "}");
        EXPECT_EQ(next(5), each.expected);
    }
    // Without any address the old one stays.
    XCConfig::setConfig("gateway", "old");
    // The last case of the loop left an empty list configured, so neither type has an address to
    // put in place of "old".
    gateways->setGateway(XGatewayType::Login);
    gateways->setGateway(XGatewayType::Game);
    EXPECT_EQ(XCConfig::getConfigStr("gateway"), "old");
}

TEST_F(GatewayTest, FirstStartDecidesTheRegion) {
    const std::string list = R"(, "server": {"default": "x", "defaultLnternational": "y", "list": {"x": "home", "y": "abroad"}})";
    // Both the channel and the locale count: the first channel follows the locale, while the last
    // one leads abroad even with a Chinese locale.
    for (auto [channel, locale, expected] : {std::tuple("AnZhi", "isChinese", "home"),
                                             {"AnZhi", "isEnglish", "abroad"},
                                             {"GooglePlayQuenlorHn", "isChinese", "abroad"}}) {
        JavaShell::setRecorder([locale = std::string(locale)](const JavaShell::Call&) {
            return JavaShell::Result{true, locale};
        });
        // Without this the decision of the previous case would still hold and the new channel and
        // locale would not be looked at.
        LoginMemory::setRegion(LoginMemory::Undecided);
        configure("\"channel\": \"" + std::string(channel) + "\"" + list);
        EXPECT_EQ(next(1), expected);
        // From here the locale is no longer answered, so the second address can only agree if the
        // decision was kept.
        JavaShell::setRecorder(nullptr);
        EXPECT_EQ(next(1), expected);  // decided once and for all
    }
}

TEST_F(GatewayTest, OnlyTestersChoose) {
    const std::string list =
        R"("server": {"default": "x", "defaultLnternational": "x", "list": {"w": "1", "x": "2", "y": "3"}}, "debug": )";
    configure(list + "false");
    // Index 2 is "y" with address "3". Without debug the choice has no effect and the default "x"
    // still gives "2".
    gateways->setSelected(gateways->getGateways()->at<XGateway>(2));
    EXPECT_EQ(next(1), "2");
    configure(list + "true");
    gateways->setSelected(gateways->getGateways()->at<XGateway>(2));
    // The choice has to outlast a restart, so it must be stored and not just held in memory.
    folder.restart();
    configure(list + "true");
    EXPECT_EQ(next(1), "3");
}

// ---------------------------------------------------------------- the list

TEST_F(LoginTest, ServersComeFromTheLastAnswerOnly) {
    // This request is overtaken by the one in fetchServers, and its listener must hear neither
    // success nor failure.
    auto early = RefPtr<Listener>::adopt(new Listener);
    servers->requestServerList(early.get(), &Listener::worked, &Listener::failed);
    EXPECT_EQ(fetchServers(), "worked ");
    // The overtaken request has to finish too, or the empty log below would only mean that its
    // answer is still on the way.
    stepUntil([&] { return !XLHttpRequestQueue::sharedQueue()->isNetworkInUse(); });
    EXPECT_EQ(early->log, "");

    ASSERT_EQ(servers->getServerList()->count(), 3);
    ASSERT_EQ(servers->getRecommendServerList()->count(), 1);
    auto* first = servers->getServerList()->at<XServer>(0);
    // Compares pointers: the recommended server is the same object as the one in the full list, so
    // a change to one shows in both.
    EXPECT_EQ(servers->getRecommendServerList()->at<XServer>(0), first);
    EXPECT_EQ(first->getFullName(), "一区(练习)");
    EXPECT_EQ(first->getGameServerURL(), server.url() + "/game");
    EXPECT_EQ(first->getStatusStr(), "畅通");
    EXPECT_EQ(servers->getServerList()->at<XServer>(2)->getStatus(), XServer::maintenance);
    first->setStatus(7);
    EXPECT_EQ(first->getStatusStr(), "未知");

    server.setFault("service.pushServerList.pushServerList", {.text = "closed"});
    EXPECT_EQ(fetchServers(), "failed:closed (500) ");
    EXPECT_EQ(servers->getServerList()->count(), 3) << "the player still sees them";
}

TEST_F(LoginTest, ServerOffersANewerClient) {
    std::vector<std::string> opened;
    JavaShell::setRecorder([&](const JavaShell::Call& call) {
        if (call.method == "openURLJNI") opened.push_back(std::get<std::string>(call.arguments.at(0)));
        return JavaShell::Result{};
    });
    // A forced update is a message with one way out, an optional one a question that can be
    // declined. Both passes must show exactly one dialog.
    for (bool force : {true, false}) {
        server.setAnswer(
            "service.pushServerList.pushServerList",
            std::string(R"({"data": {"needUpdate": true, "updateAddress": "new", "connetGatWay": "http://c", "isShowListView": 0,
                                         "updateDialog": "please", "updateForce": )") +
                (force ? "true}}" : "false}}"));
        EXPECT_EQ(fetchServers(), "worked ");
        ASSERT_EQ(shown<XNodeConfirm>().size(), 1u);
        // "No" closes a question; a message has no such answer.
        if (force) shown<XNodeConfirm>()[0]->buttonYesClicked(nullptr);
        else shown<XNodeConfirm>()[0]->buttonNoClicked(nullptr);
        // Gives the answered dialog time to go, since the next pass counts the dialogs again.
        step(60);
    }
    // The recorder writes to the local list of opened addresses and must not outlive it.
    JavaShell::setRecorder(nullptr);
    // One entry from two passes: "Yes" in the forced pass opened the address, "No" in the other
    // did not.
    EXPECT_THAT(opened, ElementsAre("new"));
    EXPECT_FALSE(servers->isShowListView);
    EXPECT_EQ(LoginMemory::getGateway(), "http://c");

    // An answer that says nothing about the list view brings back true, although the previous one
    // had set it to false.
    server.setAnswer("service.pushServerList.pushServerList", "{}");
    LoginMemory::setGateway("");
    fetchServers();
    EXPECT_TRUE(servers->isShowListView);
}

}  // namespace
