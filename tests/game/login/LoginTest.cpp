/*
 * Follows a player from the account or device login, through what the client remembers, to the
 * first scene of the game. Services run against the practice server, whose recorded requests show
 * what was sent, while LoginMemory and Settings show what was kept. EnterTest adds what
 * XUserLoginLogic relies on: a server list, a client profile and a chosen server. Its tests then
 * let that login succeed, fail at single steps, or be overtaken by a newer one whose answers must
 * win.
 */
#include "game/login/LoginMemory.h"
#include "game/login/LoginServices.h"
#include "game/login/XUserLoginLogic.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "service/event/XCEventTypes.h"
#include "service/remote/XCUtils.h"
#include "tests/game/login/LoginFixture.h"
#include "xlib/util/XLJson.h"

namespace {

// The form in which a password is sent. LoginMemory gives back the text as it was typed.
std::string digest(const std::string& text) { return XCUtils::generaterPassword(text); }

// ---------------------------------------------------------------- the account

TEST_F(LoginTest, AccountIsRememberedAndItsPasswordIsNotInTheSettings) {
    XAccountLoginService* service = XAccountLoginService::create();
    service->setUsername("lord");
    service->setPassword("typed-password");
    EXPECT_EQ(run(service), "worked ");
    const Json::Value sent = server.requests(XC_LOGIN_SERVICE).at(0)["data"];
    EXPECT_EQ(sent["username"], "lord");
    EXPECT_EQ(sent["password"], digest("typed-password"));

    // The restart comes before the reads, so that they test what was stored and not what the
    // running client still held.
    folder.restart();
    EXPECT_EQ(LoginMemory::getUsername(), "lord");
    EXPECT_EQ(LoginMemory::getPassword(), "typed-password");
    EXPECT_EQ(Settings::get().getText(XGameConfig::UD_KEY_PASSWORD), "");
    EXPECT_EQ(XCConfig::getConfigStr("platformUserId"), "practice");

    // The login of a channel leaves none of it.
    RefPtr<XChannelAccountLoginService> channel = XChannelAccountLoginService::create("service.baoruanLoginSDK.baoruanLoginSDK");
    channel->getData()->setProperty("uid", "u");
    server.setAnswer(channel->getCommand(), R"({"data": {"uid": "u1"}})");
    EXPECT_EQ(run(channel.get()), "worked ");
    EXPECT_EQ(server.requests(channel->getCommand()).at(0)["data"]["uid"], "u");
    // Joined, the two are empty only if both are.
    EXPECT_EQ(LoginMemory::getUsername() + LoginMemory::getPassword(), "");
}

TEST_F(LoginTest, AnswerWithoutAnAccountIsAFailure) {
    // No data, null data, and data with a platformUid but no uid. Both login services must turn
    // each of them into the same failure.
    for (const char* answer : {"{}", R"({"data": null})", R"({"data": {"platformUid": "p"}})"}) {
        server.setAnswer(XC_LOGIN_SERVICE, answer);
        server.setAnswer(XC_MACADDRESSLOGIN_SERVICE, answer);
        XAccountLoginService* service = XAccountLoginService::create();
        service->setUsername("lord");
        EXPECT_EQ(run(service), "failed:服务器错误 (login data = NULL) ");
        EXPECT_EQ(run(XGameMacLoginService::create()), "failed:服务器错误 (login data = NULL) ");
    }
    EXPECT_EQ(XUserProfileManager::sharedManager()->getClientProfile(), nullptr);
    EXPECT_EQ(LoginMemory::getUsername(), "");
}

TEST_F(LoginTest, DeviceGoesByTheKeyThatTheServerGaveIt) {
    // The first login has no key yet and sends the device's digest. Its answer brings
    // "practice-device", which the second login has to send instead.
    for (const std::string& expected : {LoginMemory::getDeviceDigest(), std::string("practice-device")}) {
        EXPECT_EQ(run(XGameMacLoginService::create()), "worked ");
        EXPECT_EQ(server.requests(XC_MACADDRESSLOGIN_SERVICE).back()["data"]["account"]["macAddress"], expected);
    }
    EXPECT_FALSE(Settings::get().has(XGameConfig::UD_KEY_MACADDRESS));

    // This answer brings no key, and the one already stored must survive it.
    server.setAnswer(XC_MACADDRESSLOGIN_SERVICE, R"({"data": {"uid": "u1"}})");
    EXPECT_EQ(run(XGameMacLoginService::create()), "worked ");
    EXPECT_EQ(LoginMemory::getDeviceKey(), "practice-device");
}

// Earlier versions had one for both regions, and the earliest kept it in the plain settings.
TEST_F(LoginTest, OldDeviceKeyStaysInItsRegion) {
    // The old key is planted once in the plain settings and once among the secrets, and the move
    // has to find it in either.
    for (Settings* store : {&Settings::get(), &Settings::secrets()}) {
        // The first round leaves a key for each region, which would hide whether the second round
        // moved anything.
        Settings::secrets().remove("zorv_m_domestic");
        Settings::secrets().remove("zorv_m_international");
        store->setText(XGameConfig::UD_KEY_MACADDRESS, "old-key");
        store->flush();
        // The move runs while the domestic region is set, so the old key becomes the domestic one.
        LoginMemory::setRegion(LoginMemory::Domestic);
        folder.restart();
        LoginMemory::moveOldDeviceKey();

        LoginMemory::setRegion(LoginMemory::International);
        EXPECT_EQ(run(XGameMacLoginService::create()), "worked ");
        const Json::Value sent = server.requests(XC_MACADDRESSLOGIN_SERVICE).back()["data"]["account"];
        // The other region must not inherit the old key, so its first login starts from the digest
        // like a new device.
        EXPECT_EQ(sent["macAddress"], LoginMemory::getDeviceDigest());
        folder.restart();
        EXPECT_EQ(LoginMemory::getDeviceKey(), "practice-device");
        LoginMemory::setRegion(LoginMemory::Domestic);
        EXPECT_EQ(LoginMemory::getDeviceKey(), "old-key");
        // Looks into the file itself, since a key that was moved must not remain readable there.
        EXPECT_THAT(*Files::get().readText(folder.path + "settings.json"), testing::Not(testing::HasSubstr("old-key")));
    }
}

TEST_F(LoginTest, BoundNameBelongsToTheRegion) {
    LoginMemory::setRegion(LoginMemory::Domestic);
    EXPECT_EQ(run(XGetNameBindingService::create()), "worked ");
    EXPECT_EQ(XUILogicManager::getAccountName(), "练习账号");
    EXPECT_TRUE(XUILogicManager::getBind());
    EXPECT_EQ(Settings::get().getText("zorv_bindUser_lnt"), "练习账号");
    EXPECT_EQ(Settings::get().getText("zorv_bindUser"), "");

    // An answer with an empty name shows the player as a guest, but the name remembered earlier is
    // kept.
    server.setAnswer(XC_GETBINDMAC_SERVICE, R"({"data": {"regName": "", "account": true}})");
    EXPECT_EQ(run(XGetNameBindingService::create()), "worked ");
    EXPECT_EQ(XUILogicManager::getAccountName(), "游客");
    EXPECT_TRUE(XUILogicManager::getAccount());
    EXPECT_FALSE(XUILogicManager::getBind());
    EXPECT_EQ(LoginMemory::getBoundName(), "练习账号");
}

// ---------------------------------------------------------------- into the game

struct EnterTest : LoginTest {
    // The order matters: choose(0) picks from the fetched list, and the device login provides the
    // client profile that setRoles fills.
    void SetUp() override {
        LoginTest::SetUp();
        EXPECT_EQ(fetchServers(), "worked ");
        EXPECT_EQ(run(XGameMacLoginService::create()), "worked ");
        choose(0);
    }
    void TearDown() override {
        // The base class stops the requests first, so no answer can fill the cache again after it
        // is purged.
        LoginTest::TearDown();
        XGlobalDefinition::purgeSharedCache();
    }
    void choose(int index) { servers->setServer(servers->getServerList()->at<XServer>(index)); }
    std::string enter() {
        XUserLoginLogic* login = XUserLoginLogic::create();
        login->setDelegate(listener.get(), &Listener::worked, &Listener::failed);
        login->excute();
        const std::string heard = outcome();
        // Steps on after the outcome to catch a second report, which would leave the log filled.
        step(40);
        EXPECT_EQ(listener->log, "");
        return heard;
    }
    std::string userName() { return server.requests(XC_LOGIN_SERVICE).back()["data"]["username"].asString(); }
    // Needs a client profile, so a device or account login must have succeeded before.
    static void setRoles(const std::string& roles) {
        XUserProfileManager::sharedManager()->getClientProfile()->parseFromObject(
            XCAsObject::createWithJsonStr("{\"roles\": " + roles + "}"));
    }
};

TEST_F(EnterTest, KnownPlayerComesHomeAndANewOneToTheTutorial) {
    EXPECT_EQ(enter(), "worked ");
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
    EXPECT_EQ(XUserProfileManager::sharedManager()->getUserProfile()->getLevel(), 30);
    EXPECT_EQ(XCConfig::getConfigStr("sessionId"), "practice-game-session");
    EXPECT_EQ(userName(), "practice_1");

    // Nobody has played on the second server yet.
    choose(1);
    XGameRegisterService* role = XGameRegisterService::create();
    role->setName("新主公");
    role->setIcon(3);
    // Registering goes to the game server, so the steps of run() are repeated here with the other
    // gateway.
    gateways->setGateway(XGatewayType::Game);
    role->setDelegate(listener.get(), &Listener::worked, &Listener::failed);
    role->execute();
    EXPECT_EQ(outcome(), "worked ");
    const Json::Value sent = server.requests(XC_REGISTER_SERVICE).at(0)["data"];
    EXPECT_EQ(sent["account"]["username"], "practice_2");
    EXPECT_EQ(sent["icon"], "3");

    EXPECT_EQ(enter(), "worked ");
    EXPECT_EQ(userName(), "practice_2");
    // The login must use the very password that the role was registered with, or the new player
    // could not get in.
    EXPECT_EQ(server.requests(XC_LOGIN_SERVICE).back()["data"]["password"], sent["account"]["password"]);
    EXPECT_EQ(world->getCurType(), XSceneType::First);
    EXPECT_EQ(XUserProfileManager::sharedManager()->getUserProfile()->getName(), "新主公");
    // The latest server comes first: the second was entered after the first.
    EXPECT_THAT(LoginMemory::getLastServers(), ElementsAre("二区(新服)", "一区(练习)"));
}

TEST_F(EnterTest, RoleDependsOnHowManyThereAre) {
    Settings::get().setText("userLoginListId", "picked");
    struct Case {
        const char *roles, *userName;
    };
    // Server 1 is chosen, and a role counts for it by its fourth entry. With no role, or one
    // without a fifth entry, the name is the default practice_1. In the third case only "A"
    // belongs to server 1, so its fifth entry "a" is used, and the bare 5 is skipped. In the
    // fourth both roles belong to it, so the stored "picked" decides.
    for (const Case& each : {Case{"[]", "practice_1"},
                             {R"([["1", "A", "1", "1"]])", "practice_1"},
                             {R"([["1", "A", "1", "1", "a"], ["2", "B", "1", "2", "b"], 5])", "a"},
                             {R"([["1", "A", "1", "1", "a"], ["2", "B", "1", "1", "b"]])", "picked"}}) {
        setRoles(each.roles);
        EXPECT_EQ(enter(), "worked ");
        EXPECT_EQ(userName(), each.userName) << each.roles;
    }
}

TEST_F(EnterTest, EveryFailureEndsOnTheCover) {
    // Starts on the cover, so that a login which changed the scene before it failed would be
    // noticed.
    world->replaceScene(XSceneType::Cover);
    for (const char* step : {"status", XC_LOGIN_SERVICE, "SyncGlobalAction", "SyncTimeAction", "LoginAfterDataAction"}) {
        server.setFault(step, {.text = "no"});
        EXPECT_THAT(enter(), testing::StartsWith("failed:no")) << step;
        EXPECT_EQ(world->getCurType(), XSceneType::Cover) << step;
    }
    // The connection is cut up to nine times, so repeating the request would not help. The line
    // with zero times takes back whatever is left.
    server.setFault("SyncGlobalAction", {.kind = PracticeServer::Fault::Kind::CutOff, .times = 9});
    EXPECT_THAT(enter(), testing::StartsWith("failed:服务器连接失败"));
    server.setFault("SyncGlobalAction", {.times = 0});

    // Without a chosen server the login cannot begin and reports maintenance.
    servers->setServer(nullptr);
    EXPECT_EQ(enter(), "failed:服务器维护中，无法登陆。 ");
    EXPECT_EQ(world->getCurType(), XSceneType::Cover);
}

TEST_F(EnterTest, FailureWithoutAWordGetsOne) {
    // With no text from the server the message is built from the code, here 507.
    server.setFault("SyncTimeAction", {.code = 507, .text = ""});
    EXPECT_EQ(enter(), "failed:服务器507错误 ");
    // The code says success, but data is a list where the login needs an object, so this too has
    // to end as a failure.
    server.setFault(XC_ACTION_SERVICE, {.kind = PracticeServer::Fault::Kind::Garble, .text = R"({"code": 200, "data": []})"});
    EXPECT_THAT(enter(), testing::StartsWith("failed:服务器错误"));
}

// Its late answers come when the next login has reached the same step, on another server.
TEST_F(EnterTest, LoginThatWasLeftChangesNothing) {
    PracticeServer other;
    ASSERT_TRUE(other.start());
    // Differs from the level 30 of the first server, so the level tells whose answers were taken.
    other.set("user.level", 7);
    auto early = RefPtr<Listener>::adopt(new Listener);
    const auto start = [](Listener* heard) {
        XUserLoginLogic* login = XUserLoginLogic::create();
        login->setDelegate(heard, &Listener::worked, &Listener::failed);
        login->excute();
    };
    for (const char* step :
         {XC_ITEMSDB_SERVICE, "status", XC_LOGIN_SERVICE, "SyncGlobalAction", "SyncTimeAction", "LoginAfterDataAction"}) {
        SCOPED_TRACE(step);
        for (PracticeServer* each : {&server, &other}) {
            each->hold(step);
            // Changes the address of the chosen server between the two logins, so each one talks
            // to its own practice server.
            servers->getServer()->setGameServerURL(each->url() + "/game");
            start(each == &server ? early : listener);
            // Waits until the request is really held, so that both logins stand at the same step
            // before any answer goes out.
            stepUntil([&] { return each->heldCount() == 1; });
        }
        // The older answer is let go first, while the newer login still waits for its own. Once a
        // single request is left, the old one has been dealt with, and only then does the newer
        // login go on.
        server.release(step);
        stepUntil([] { return XLHttpRequestQueue::sharedQueue()->countRequests() == 1; });
        other.release(step);
        EXPECT_EQ(outcome(), "worked ");
        EXPECT_EQ(XUserProfileManager::sharedManager()->getUserProfile()->getLevel(), 7);
        EXPECT_EQ(early->log, "");
    }
}

TEST_F(LoginTest, AccountThatWasLeftIsNotWhoPlays) {
    server.hold(XC_MACADDRESSLOGIN_SERVICE);
    gateways->setGateway(XGatewayType::Login);
    XGameMacLoginService::create()->execute();
    stepUntil([&] { return server.heldCount() == 1; });
    // Gives up the device login while its answer is still held, so that answer can only arrive
    // after the account login has finished.
    CoverService::abandonAll();
    server.setAnswer(XC_LOGIN_SERVICE, R"({"data": {"uid": "second"}})");
    EXPECT_EQ(run(XAccountLoginService::create()), "worked ");
    server.release(XC_MACADDRESSLOGIN_SERVICE);
    // Waits until the network is idle; checking earlier could miss the late answer.
    stepUntil([] { return !XLHttpRequestQueue::sharedQueue()->isNetworkInUse(); });
    EXPECT_EQ(XUserProfileManager::sharedManager()->getClientProfile()->getUid(), "second");
}

TEST_F(EnterTest, EmptyAnswerStoresNothing) {
    server.setAnswer(XC_LOGIN_SERVICE, R"({"data": null})");
    EXPECT_EQ(enter(), "failed:服务器错误 (login data = NULL) ");
    // The server is remembered only after a login that worked.
    EXPECT_TRUE(LoginMemory::getLastServers().empty());
}

TEST_F(LoginTest, TwoServersAreRemembered) {
    // The list goes S1, S2@S1, then stays as it is for the repeated S2. S3 comes to the front and
    // pushes out S1, which leaves S3@S2.
    for (const char* name : {"S1", "S2", "S2", "S3"}) LoginMemory::addServer(name);
    EXPECT_EQ(Settings::get().getText(XGameConfig::UD_KEY_LASTSERVER), "S3@S2");
}

}  // namespace
