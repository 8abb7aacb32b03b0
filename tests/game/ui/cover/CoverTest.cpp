/*
 * Drives the client from its cover into the city against a practice server. The tests tap what the
 * player reads, make the server refuse, garble or hold back single commands, and then compare the
 * scene, the messages, the requests that arrived and what LoginMemory has kept. A held answer
 * stands for a slow one: the request is out, the player goes elsewhere, and the released answer
 * must not disturb what he sees by then. Handlers called directly with null return while the
 * answer is still out, which leaves time to change something first.
 */
#include "game/channel/AndroidChannels.h"
#include "game/login/LoginMemory.h"
#include "game/login/XGatewayUtil.h"
#include "game/login/XServerManager.h"
#include "game/model/user/XCUserProfile.h"
#include "game/scene/cover/XToolbarCover.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUIBindingCtrl.h"
#include "game/ui/cover/XUIKingSelectCtrlNew.h"
#include "game/ui/cover/XUILoginCtrl.h"
#include "game/ui/cover/XUIRegCtrl.h"
#include "game/ui/cover/XUIServerCtrl.h"
#include "game/ui/cover/ZolXUIUserList.h"
#include "game/world/XWorld.h"
#include "service/event/XCEventTypes.h"
#include "service/remote/XCConfig.h"
#include "tests/game/CityFixture.h"

namespace {

struct CoverTest : ClientTest {
    // In a notice or a dialog.
    void waitForMessage(const std::string& beginning, Here here = Here::current()) {
        waitUntil([&] { return question().starts_with(beginning) || told().starts_with(beginning); }, 10, here);
    }
    XWorld* game = XWorld::sharedWorld();
    XServerManager* servers = XServerManager::sharedManager();
};

// Sets the text without the keyboard. The field has to be the container's last child.
void retype(Node* container, const std::string& text) { as<TextField>(container->getChildren().back())->setString(text); }

constexpr const char* serverList = "service.pushServerList.pushServerList";

TEST_F(CoverTest, NewPlayerCreatesHisLord) {
    goToCover();
    tap("点击更换");
    tap("二区");
    tap("确定");
    waitFor("服务器：二区");
    tap("开始游戏");
    waitFor("请输入君主的名字");
    // The cover's own panel holds place 0, so the one opened on top of it is at 1.
    const auto* panel = as<XUIKingSelectCtrlNew>(game->getCurToolbar()->getCtrlChildren()->at<Ref>(1));
    tap("开始征程");
    EXPECT_THAT(told(), HasSubstr("角色名应为2到7个字"));
    tap(panel->getXuiNode()->getChildByTag(2));
    tap(panel->getRanNameBtn());
    auto* field = as<TextField>(panel->getNameFeildContainer()->getChildren().front());
    EXPECT_FALSE(field->getString().empty());
    type(field, "曹孟德");
    // Registration succeeds and the step after it is refused. The next tap must go on from there
    // without registering again, which is why two requests are counted below and not three.
    refuseNext("SyncGlobalAction");
    tap("开始征程");
    EXPECT_EQ(sceneType(), XSceneType::Cover);
    tap("开始征程");
    EXPECT_EQ(sceneType(), XSceneType::First);
    EXPECT_EQ(server.requests(XC_REGISTER_SERVICE).size(), 2u) << "the first was for a lord without a name";
    // The icon sent is the tag of the portrait tapped above.
    EXPECT_EQ(server.requests(XC_REGISTER_SERVICE).back()["data"]["icon"], "2");
    EXPECT_EQ(profile()->getName(), "曹孟德");
}

TEST_F(CoverTest, KnownPlayerIsInHisCityWithOneTap) {
    goToCover();
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
    EXPECT_EQ(profile()->getLevel(), 30);
}

// Whatever goes wrong on his way in, the player reads it and can try again.
TEST_F(CoverTest, EveryFailureLeadsBackToAWorkingCover) {
    using Fault = PracticeServer::Fault;
    goToCover();
    struct Case {
        const char* command;
        Fault fault;
        const char* message;
    };
    // The cases follow the login from its first command to its last. Texts of the server are shown
    // as they are, except for the two English ones about maintenance and a repeated login, which
    // the client replaces with its own. A broken connection or an unreadable answer gets a general
    // text.
    for (const Case& each :
         {Case{XC_MACADDRESSLOGIN_SERVICE, {.text = "账号已冻结"}, "账号已冻结"},
          {XC_MACADDRESSLOGIN_SERVICE, {.kind = Fault::Kind::HttpStatus, .code = 502}, "服务器错误 (http status = 502)"},
          {XC_MACADDRESSLOGIN_SERVICE, {.kind = Fault::Kind::CutOff, .times = 9}, "服务器连接失败"},
          {XC_LOGIN_SERVICE, {.kind = Fault::Kind::Garble, .text = "<html>"}, "服务器错误"},
          {"SyncGlobalAction", {.text = "doing maintance"}, "服务器维护中"},
          {"SyncGlobalAction", {.text = "user repeat login"}, "您的帐号已在异地登陆"},
          {"LoginAfterDataAction", {.text = "no"}, "no"}}) {
        SCOPED_TRACE(std::string(each.command) + " " + each.message);
        server.setFault(each.command, each.fault);
        tap("开始游戏");
        waitForMessage(each.message);
        // Zero times takes back what may be left of the fault, such as the rest of the nine
        // cut-offs, before the next round.
        server.setFault(each.command, {.times = 0});
        // Some messages are dialogs that block the cover until confirmed, others are notices
        // without a button.
        if (sees("确定")) tap("确定");
    }
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(CoverTest, NobodyEntersWithoutTheItemSpecifications) {
    const auto failsWith = [&](const char* message) {
        tap("开始游戏");
        waitForMessage(message);
        if (sees("确定")) tap("确定");
        EXPECT_EQ(sceneType(), XSceneType::Cover);
    };
    goToCover();
    // Well-formed XML without a single item. It must count as a failed download and not as an
    // empty set of specifications.
    server.setFault("item.itemSpec.xml", {.kind = PracticeServer::Fault::Kind::Garble, .text = "<?xml version='1.0'?><items/>"});
    failsWith("游戏数据下载出错");
    server.setFault("status", {.kind = PracticeServer::Fault::Kind::Garble, .text = R"({"code": 200, "data": {}})"});
    failsWith("游戏数据下载出错");
    const std::string database = folder.path + "item" + XCConfig::getConfigStr("itemmd5") + ".db";
    // A directory stands where the database file belongs. Having a child, it cannot be cleared
    // away by a plain remove either, so saving fails until remove_all below.
    std::filesystem::create_directories(database + "/in the way");
    failsWith("游戏数据无法保存");
    std::filesystem::remove_all(database);
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(CoverTest, CoverWaitsForTheServers) {
    // The list fails twice and is then answered, so three requests are expected below without a
    // tap by the player.
    server.setFault(serverList, {.kind = PracticeServer::Fault::Kind::HttpStatus, .times = 2});
    server.setFault(XC_GETBINDMAC_SERVICE, {.text = "no"});
    launch();
    waitForMessage("您的网络不稳定，请稍候...");
    auto* toolbar = as<XToolbarCover>(game->getCurToolbar());
    // Called directly while the list is still missing: a login must not open a panel before there
    // is a server to enter.
    toolbar->btnLoginClick(nullptr);
    EXPECT_EQ(toolbar->getCtrlChildren()->count(), 0);

    waitFor("开始游戏");
    EXPECT_EQ(server.requests(serverList).size(), 3U);
    EXPECT_EQ(toolbar->getCtrlChildren()->count(), 1);
    // The question for the bound account was refused. The cover then names the device by the first
    // four characters of its digest and says that the binding is unknown.
    EXPECT_TRUE(sees("帐号:" + LoginMemory::getDeviceDigest().substr(0, 4) + "(绑定信息未知)"));
}

// The list of the first cover comes when the second one stands.
TEST_F(CoverTest, AnswerToAnOldCoverIsIgnored) {
    hold(XC_GETBINDMAC_SERVICE);
    goToCover();
    goToCover();
    // Each cover has asked its own question. Both answers are released together, yet one panel may
    // appear and not two.
    ASSERT_EQ(server.heldCount(), 2);
    release(XC_GETBINDMAC_SERVICE);
    waitFor("开始游戏");
    EXPECT_EQ(game->getCurToolbar()->getCtrlChildren()->count(), 1);
}

// The shell leads back at any moment. The answer comes when the next cover fades in.
TEST_F(CoverTest, LoginThatWasLeftDoesNotGoOn) {
    goToCover();
    for (const char* command : {XC_MACADDRESSLOGIN_SERVICE, "status", XC_ITEMSDB_SERVICE, XC_LOGIN_SERVICE, "SyncGlobalAction",
                                "SyncTimeAction", "LoginAfterDataAction"}) {
        SCOPED_TRACE(command);
        hold(command);
        // An ordinary tap would wait for the game to settle, but here the answer is being held
        // back. The earlier commands run through unheld, so each round stops one step further into
        // the login.
        tapHastily("开始游戏");
        waitUntil([&] { return server.heldCount() == 1; });
        game->replaceScene(XSceneType::Cover);
        release(command);
        EXPECT_EQ(sceneType(), XSceneType::Cover);
        EXPECT_EQ(game->getCurToolbar()->getCtrlChildren()->count(), 1);
        // A login that was left must be silent as well: neither a notice nor a dialog about it may
        // reach the new cover.
        EXPECT_EQ(told() + question(), "");
    }
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

// ---------------------------------------------------------------- accounts

TEST_F(CoverTest, PlayerWithAnAccountPicksOneOfHisRoles) {
    goToCover();
    waitFor("开始游戏");
    tap(screen::at({200, 460}));  // his name in the corner
    waitFor("账号登录");
    tap("注册账号");
    type("用户名", "liubei");
    type("密码", "peach");
    type("密码确认", "pear");
    tap("注册");
    waitForMessage("两次密码不一致");
    tap("确定");
    // A filled field is addressed by the text it shows, an empty one by its placeholder. Only the
    // confirmation is corrected here.
    type("pear", "peach");
    tap("注册");
    waitForMessage("注册成功");
    tap("确定");

    server.setFault(XC_LOGIN_SERVICE, {.code = 503});
    tap("登录");
    waitForMessage("密码不正确或是账号已被占用！");
    tap("确定");
    tap("登录");
    waitFor("白袍小将");
    tap("返回");
    // The login has succeeded although no role was picked, so the cover must already name the
    // account once both panels are gone.
    window<XUILoginCtrl>()->removeFromParent();
    EXPECT_TRUE(sees("帐号:liubei"));
    picture("cover after a login");
    tap("进入游戏");
    waitFor("白袍小将");
    tap("白袍小将");
    EXPECT_EQ(sceneType(), XSceneType::Home);
    // The last login is made with the name that belongs to the chosen role and no longer with the
    // account's own.
    EXPECT_EQ(server.requests(XC_LOGIN_SERVICE).back()["data"]["username"], "practice_1b");

    // From now on the client knows him.
    game->replaceScene(XSceneType::Cover);
    waitFor("liubei");
    tap("进入游戏");
    waitFor("白袍小将");

    // An account that the server has forgotten leaves him that of his device.
    tap("返回");
    // 502 is the code with which a login reports an unknown account.
    server.setFault(XC_LOGIN_SERVICE, {.code = 502});
    tap("进入游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(CoverTest, GuestGivesHisAccountAName) {
    server.set("shared.device.account", "");
    goToCover();
    waitFor("游客");
    tap(screen::at({200, 460}));
    tap("注册账号");
    waitFor("绑定账号");
    const std::string blank(12, ' ');
    // The three fields have twelve blanks as placeholder. Once filled, a field no longer matches,
    // so the same call reaches name, password and confirmation in turn.
    for (const char* text : {"guanyu", "secret", "secret"}) type(blank, text);
    XUIBindingCtrl* panel = window<XUIBindingCtrl>();
    panel->btnBindAccountClick(nullptr);
    // The keyboard works on while the answer is out.
    for (Node* container : {panel->getUserContainer(), panel->getPswContainer()}) retype(container, "later");
    waitUntil([&] { return !LoginMemory::getUsername().empty(); });
    // What was sent is remembered, not what the fields hold when the answer comes.
    EXPECT_EQ(LoginMemory::getUsername() + LoginMemory::getPassword(), "guanyusecret");
    EXPECT_EQ(LoginMemory::getBoundName(), "guanyu");
    step(40);
    waitFor("开始游戏");
    waitFor("guanyu");
}

TEST_F(CoverTest, AccountIsTheOneThatWasSent) {
    goToCover();
    waitFor("开始游戏");
    tap(screen::at({200, 460}));
    tap("注册账号");
    auto* registration = window<XUIRegCtrl>();
    // Each refusal names the first field still empty, and the loop fills it afterwards. The order
    // of the pairs therefore has to be that of the checks.
    for (const auto& [container, refusal] :
         {std::pair{registration->getUserContainer(), "请输入用户名"}, {registration->getPswContainer(), "请输入密码"}}) {
        tap("注册");
        waitForMessage(refusal);
        tap("确定");
        retype(container, "liubei");
    }
    retype(registration->getPswConfirmContainer(), "liubei");
    registration->buttonComfirmClicked(nullptr);
    // Changed between request and answer. The login below starts with the account that was
    // registered, then the same is done to the login panel.
    retype(registration->getUserContainer(), "later");
    waitForMessage("注册成功");
    tap("确定");

    auto* login = window<XUILoginCtrl>();
    login->buttonLoginClicked(nullptr);
    retype(login->getUserContainer(), "later");
    waitUntil([&] { return !LoginMemory::isDeviceLogin(); });
    EXPECT_EQ(XUILogicManager::getAccountName(), "帐号:liubei");
}

TEST_F(CoverTest, LoginAndRegistrationHaveTheirOwnCodes) {
    const auto refuse = [&](const char* command, int code, const char* button, const char* message) {
        // The same number means different things to the two commands: 502 is a missing account for
        // a login, 501 a taken one for a registration. A code that a command does not know shows
        // the server's own text.
        server.setFault(command, {.code = code, .text = "no"});
        tap(button);
        waitForMessage(message);
        tap("确定");
    };
    goToCover();
    waitFor("开始游戏");
    tap(screen::at({200, 460}));
    refuse(XC_LOGIN_SERVICE, 501, "登录", "no");
    refuse(XC_LOGIN_SERVICE, 502, "登录", "帐号不存在");
    tap("注册账号");
    refuse(XC_REGISTER_SERVICE, 501, "注册", "帐号已存在");
    refuse(XC_REGISTER_SERVICE, 502, "注册", "no");
}

TEST_F(CoverTest, AnswerToAPanelThatHasGoneEndsItsWaiting) {
    goToCover();
    waitFor("开始游戏");
    const auto askAndLeave = [&](auto* panel, auto ask) {
        panel->showByDefaultAnim();
        (panel->*ask)(nullptr);
        // The panel leaves while its request is out. The waiting sign blocks more than this panel,
        // so the answer has to end it although nobody is left to receive it.
        panel->removeFromParent();
        EXPECT_TRUE(isWaiting());
        waitUntil([&] { return !isWaiting(); });
    };
    askAndLeave(XUILoginCtrl::create(), &XUILoginCtrl::buttonLoginClicked);
    askAndLeave(XUIServerCtrl::create(), &XUIServerCtrl::btnFlushClick);
}

TEST_F(CoverTest, ClosedBindingLeadsToTheLoginOnTheCoverOnly) {
    const auto closeBinding = [&] {
        XUIBindingCtrl* panel = XUIBindingCtrl::create();
        panel->showByDefaultAnim();
        panel->buttonClosedClicked(nullptr);
        step(10);
    };
    goToCover();
    waitFor("开始游戏");
    closeBinding();
    ASSERT_TRUE(sees("账号登录"));
    window<XUILoginCtrl>()->removeFromParent();
    tap("开始游戏");
    EXPECT_EQ(sceneType(), XSceneType::Home);
    step(40);
    // The same closing in the city must not bring up the login, which belongs to the cover.
    closeBinding();
    EXPECT_FALSE(sees("账号登录"));
}

// ---------------------------------------------------------------- servers

TEST_F(CoverTest, ClosedServerListLeavesTheServerAsItWas) {
    // The names are stored with the state in brackets, but compared without it. 二区 is added last,
    // and it is the one the cover names.
    for (const char* name : {"三区(维护)", "二区(新服)"}) LoginMemory::addServer(name);
    goToCover();
    waitFor("服务器：二区");
    tap("点击更换");
    waitFor("请选择服务器");
    EXPECT_EQ(servers->getServer()->getServerName(), "三区");  // the later one in the list of those he knows
    auto* panel = as<XUIServerCtrl>(game->getCurToolbar()->getCtrlChildren()->at<Ref>(1));
    const auto framed = [this] {
        std::string names;
        // Collects the names of framed cells throughout the stage, so a single name also proves
        // that the frame of the previous choice has gone.
        for (const XNodeServerCell* cell : findAll<XNodeServerCell>()) {
            if (cell->getSelectedNode()->isVisible()) names += cell->getServer()->getServerName();
        }
        return names;
    };
    EXPECT_EQ(framed(), "三区");
    picture("servers");
    auto placed = [&](int place) {
        // A cell carries its place plus 10 as tag. Places 0 and 1 hold one cell between them, 2
        // and 3 hold two.
        auto* cell = panel->getXuiNode()->childByTag<XNodeServerCell>(10 + place);
        return cell ? cell->getServer()->getServerName() : "";
    };
    EXPECT_EQ(placed(0) + placed(1) + "," + placed(2) + placed(3), "一区,二区三区");
    // The name may stand in more than one part of the screen, so the tap is confined to this
    // container.
    tap(Target("二区").in(panel->getTabelViewContainer()));
    EXPECT_EQ(framed(), "二区");
    tap("一区");
    EXPECT_EQ(servers->getServer()->getServerName(), "一区");
    EXPECT_EQ(framed(), "一区");

    const int region = LoginMemory::getRegion();
    // The list of the other region is refused, so the region has to stay what it was before the
    // tap.
    server.setFault(serverList, {.text = "closed"});
    tap("btnLnternationalClick");
    waitForMessage("closed");
    EXPECT_EQ(LoginMemory::getRegion(), region);
    panel->buttonClosedClicked(nullptr);
    // Closing without confirming drops the choice of 一区 and returns to the server that the cover
    // named.
    EXPECT_EQ(servers->getServer()->getServerName(), "二区");

    servers->setServer(servers->getServerList()->at<XServer>(2));
    step(20);
    tap("开始游戏");
    waitForMessage("服务器维护中，无法登陆。");
}

// The login server of the other region, with a guest's account of its own.
struct RegionTest : CoverTest {
    void SetUp() override {
        CoverTest::SetUp();
        ASSERT_TRUE(atHome.start());
        atHome.set("shared.device.account", "故乡的主公");
        Json::Value addresses = practice::object({{"default", "home"}, {"defaultLnternational", "abroad"}});
        addresses["list"] = practice::object({{"home", atHome.url()}, {"abroad", server.url()}});
        configure("server", addresses);
        // The addresses take effect when the gateway is initialised, so this has to follow
        // configure. The practice server of the base class plays the region abroad.
        XGatewayUtil::sharedUtil()->init();
    }
    void TearDown() override {
        CoverTest::TearDown();
        atHome.takeReports();
        atHome.stop();
    }
    PracticeServer atHome;
};

TEST_F(RegionTest, TheCoverNamesTheAccountOfTheRegion) {
    LoginMemory::setRegion(LoginMemory::Domestic);
    goToCover();
    EXPECT_TRUE(sees("故乡的主公"));
    tap("点击更换");
    // The region abroad is asked for its account, and its answer is held until the player has
    // returned. Arriving late, it must not replace the name of the region he is in.
    hold(XC_GETBINDMAC_SERVICE);
    tap("我在国际");
    EXPECT_FALSE(sees("故乡的主公"));
    tap("我在中国");
    EXPECT_TRUE(sees("故乡的主公"));
    release(XC_GETBINDMAC_SERVICE);
    EXPECT_TRUE(sees("故乡的主公")) << "the other region has answered late";

    tap("我在国际");
    tap("确定");
    EXPECT_TRUE(sees("练习账号"));
    picture("cover of another region");
    EXPECT_EQ(LoginMemory::getBoundName(), "练习账号");
    LoginMemory::setRegion(LoginMemory::Domestic);
    // Each region keeps a bound name of its own, so switching back brings up the old one without
    // asking.
    EXPECT_EQ(LoginMemory::getBoundName(), "故乡的主公");
}

TEST_F(RegionTest, AFailedLoginLeavesTheAccountItsName) {
    LoginMemory::setRegion(LoginMemory::Domestic);
    goToCover();
    tap("点击更换");
    hold(XC_GETBINDMAC_SERVICE);
    tap("我在国际");
    tap("确定");
    // The login overtakes the question for the account's name and then fails. The cover that
    // remains must still take in the answer released afterwards.
    refuseNext("LoginAfterDataAction");
    tap("开始游戏");
    EXPECT_EQ(told(), "refused");
    release(XC_GETBINDMAC_SERVICE);
    EXPECT_TRUE(sees("练习账号"));
}

TEST_F(RegionTest, ASilentRegionCanBeLeft) {
    for (const char* silent : {serverList, XC_GETBINDMAC_SERVICE}) {
        SCOPED_TRACE(silent);
        LoginMemory::setRegion(LoginMemory::International);
        hold(silent);
        goToCover();
        waitFor("我在中国", 10);
        picture("cover of a silent region");
        // Taken before the first tap, because the button may be gone when the second finger comes
        // down. That second tap must neither switch the region back nor open another panel.
        const Vec2 button = screen::middleOf(node("我在中国"));
        tapHastily("我在中国");
        StageTest::tap(button);  // a double tap
        settle();
        EXPECT_TRUE(sees("故乡的主公"));
        release(silent);
        EXPECT_TRUE(sees("故乡的主公"));
        EXPECT_FALSE(sees("我在国际"));
        EXPECT_EQ(game->getCurToolbar()->getCtrlChildren()->count(), 1);
        EXPECT_EQ(LoginMemory::getRegion(), LoginMemory::Domestic);
    }
}

TEST_F(CoverTest, OnlyTheStateIsShownWhereThereIsNoChoice) {
    // With isShowListView at 0 there is nothing to choose. An empty list reads as maintenance, and
    // a server with status 1 as running smoothly after a refresh.
    server.setAnswer(serverList, R"({"data": {"isShowListView": 0, "server": []}})");
    goToCover();
    waitFor("游戏状态：维护");
    server.setAnswer(serverList, R"({"data": {"isShowListView": 0, "server": [{"serverName": "S", "status": 1}]}})");
    tap("刷新状态");
    waitFor("游戏状态：畅通");
}

// ---------------------------------------------------------------- the rest

TEST_F(CoverTest, ChannelLogsItsPlayersIn) {
    useChannel("HiApk");
    const char* command = "service.platform.hiApkSDK";
    server.setAnswer(command, R"({"data": {"uid": "practice", "roles": [["1", "A", "1", "1", "a"]]}})");
    goToCover();
    tap("开始游戏");
    // The test plays the part of the channel's SDK and hands in its result. Code 0 is a cancelled
    // login and must send nothing, so the one request counted below belongs to the second attempt.
    XChannelHiApkUtil::sharedUtil()->showLoginFinished(R"({"code": 0, "msg": "cancelled"})");
    tap("开始游戏");
    XChannelHiApkUtil::sharedUtil()->showLoginFinished(R"({"code": 1, "sessionId": "s", "userId": "u"})");
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Home);
    ASSERT_EQ(server.requests(command).size(), 1U);
    const Json::Value sent = server.requests(command)[0]["data"];
    EXPECT_EQ(sent["Sessionid"].asString() + sent["Uin"].asString(), "su");
}

TEST_F(CoverTest, ChannelLoginEndsItsWaitingHoweverItEnds) {
    useChannel("DuoKu");
    const char* command = "service.duokuLoginSDK.duokuLoginSDK";
    server.setAnswer(command, R"({"code": 500, "message": "账号已冻结"})");
    // The waiting starts with the tap and not with the request, so a cancelled SDK login has to
    // end it too. A refusal by the server is the second way out, a panel removed meanwhile the
    // third.
    const auto logInToSdk = [&](const char* result) {
        tapHastily("开始游戏");
        EXPECT_TRUE(isWaiting());
        XChannelDuoKuUtil::sharedUtil()->showLoginFinished(result);
    };
    goToCover();
    logInToSdk(R"({"code": 0})");
    EXPECT_FALSE(isWaiting());
    logInToSdk(R"({"code": 1, "uid": "u", "sessionId": "s"})");
    waitForMessage("账号已冻结");
    EXPECT_FALSE(isWaiting());
    if (sees("确定")) tap("确定");

    logInToSdk(R"({"code": 1, "uid": "u", "sessionId": "s"})");
    window()->removeFromParent();
    waitUntil([&] { return !isWaiting(); }, 10);
}

TEST_F(CoverTest, TwoFingersStartOneLogin) {
    goToCover();
    waitFor("开始游戏");
    const Vec2 startButton = screen::at({400, 72});  // its glow is a button too
    // Both fingers are down before either is lifted, so the first login has not yet changed the
    // screen when the second finger arrives.
    press(startButton);
    press(startButton, 1);
    lift(startButton);
    lift(startButton, 1);
    settle();
    EXPECT_EQ(sceneType(), XSceneType::Home);
    EXPECT_EQ(server.requests(XC_MACADDRESSLOGIN_SERVICE).size(), 1U);
}

TEST_F(CoverTest, RoleListWithoutItsOpenerCloses) {
    goToCover();
    waitFor("开始游戏");
    XUILoginCtrl* opener = XUILoginCtrl::create();
    opener->showByDefaultAnim();
    // A strong reference, so that the list can still be asked for its parent after it has closed.
    const RefPtr<ZolXUIUserList> list = ZolXUIUserList::create("login_user_list");
    Array* role = Array::create();
    // The second text is the name shown in the list, the last one the identifier that a completed
    // choice would store.
    for (const char* text : {"1", "白袍小将", "1", "1", "role"}) role->addObject(String::create(text));
    list->roleArray = Array::create();
    list->roleArray->addObject(role);
    list->callerKind = ZolXUIUserList::FromLogin;
    list->loginCtrl = opener;
    list->showByDefaultAnim();
    // The opener leaves first. Picking a role must then close the list without a notice and
    // without storing the role, as the last check proves.
    opener->hideByDefaultAnim();
    tap("白袍小将");
    EXPECT_EQ(list->getParent(), nullptr);
    EXPECT_EQ(game->getCurNotify()->getChildrenCount(), 0);
    EXPECT_NE(Settings::get().getText("userLoginListId"), "role");
}

}  // namespace
