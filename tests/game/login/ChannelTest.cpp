/*
 * Checks how a channel's login reports back, and which scene follows the logo. ChannelTest puts a
 * recorder in the place of the Java side: it notes each call and answers whether anyone received
 * it. The tests then play the SDK themselves by calling showLoginFinished or loginFinished. A
 * paused stage means that a login is still awaited, and the waiter's log shows what was reported
 * and how often. The last two tests use LoginTest directly and need no channel.
 */
#include "game/channel/AndroidChannels.h"
#include "game/channel/XChannelManager.h"
#include "game/channel/XChannelUCUtil.h"
#include "game/scene/start/XApplication.h"
#include "game/scene/start/XSceneLogo.h"
#include "game/world/popup/XNodeNotify.h"
#include "tests/game/login/LoginFixture.h"

namespace {

struct ChannelTest : LoginTest {
    struct Waiter : Ref {
        std::string log;
        void finished(Ref* util) {
            auto* channel = as<XChannelAbstractUtil>(util);
            // Adds one mark for each report, such as "DuoKu+" for a success and "DuoKu-" for a
            // failure, so a doubled report lengthens the log and fails the comparison.
            log += std::string(channel->getThisChannelName()) + (channel->isSuccessed() ? "+" : "-");
        }
    };
    void SetUp() override {
        LoginTest::SetUp();
        JavaShell::setRecorder([this](const JavaShell::Call& call) {
            calls.push_back(call.className + " " + call.method);
            // Reads the flag at the time of the call, so a test can still take the shell away
            // after SetUp.
            return JavaShell::Result{.called = isShellThere, .text = ""};
        });
    }
    void TearDown() override {
        // The recorder holds a pointer to this fixture and must be gone before the fixture is.
        JavaShell::setRecorder(nullptr);
        LoginTest::TearDown();
    }
    bool isShellThere = true;
    std::vector<std::string> calls;
    RefPtr<Waiter> waiter = RefPtr<Waiter>::adopt(new Waiter);
};

TEST_F(ChannelTest, ChannelChoosesTheCover) {
    struct Case {
        std::string channel, cover;
        bool otherTitle = false;
    };
    for (const Case& each : {Case{"HiApk", "XSceneCoverChannel"},
                             {"uc", "XSceneCoverChannel"},
                             {"AnZhi", "XSceneCover"},
                             {"YiDong", "XSceneCover", true},
                             {"practice", "XSceneCover"}}) {
        configure("\"channel\": \"" + each.channel + "\"");
        EXPECT_EQ(XChannelManager::sharedManager()->getCoverClassName(), each.cover) << each.channel;
        EXPECT_EQ(XChannelManager::sharedManager()->isQuenlorZivIve(), each.otherTitle) << each.channel;
    }
    // The launch carries the channel's cover over to the world. The world is shared, so the plain
    // cover is put back at the end.
    configure(R"("channel": "HiApk")");
    XApplication::sharedApplication()->launch();
    EXPECT_EQ(XWorld::sharedWorld()->getCoverClassName(), "XSceneCoverChannel");
    XWorld::sharedWorld()->setCoverClassName("XSceneCover");
}

TEST_F(ChannelTest, LoginOfTheSdkIsToldOnce) {
    XChannelAndroidUtil* duoKu = XChannelDuoKuUtil::sharedUtil();
    duoKu->showLogin(waiter.get(), &Waiter::finished);
    EXPECT_THAT(calls, ElementsAre("com/velmora/wq3/channel/DuoKuUtil showLoginJNI"));
    EXPECT_TRUE(stage.isPaused());
    duoKu->showLoginFinished(R"({"code": 1, "uid": "u"})");
    EXPECT_FALSE(stage.isPaused());
    EXPECT_EQ(as<String>(duoKu->getParam("uid"))->getText(), "u");
    // No login is waiting any more, so this second success must not add to the log.
    duoKu->showLoginFinished(R"({"code": 1})");
    EXPECT_EQ(waiter->log, "DuoKu+");

    // Three kinds of failure: a code other than 1, text that is not JSON, and a 1 that is a string
    // instead of a number.
    for (const char* failure : {R"({"code": 2, "msg": "cancelled"})", "no json", R"({"code": "1"})"}) {
        waiter->log.clear();
        duoKu->showLogin(waiter.get(), &Waiter::finished);
        duoKu->showLoginFinished(failure);
        EXPECT_EQ(waiter->log, "DuoKu-") << failure;
    }
    // Three failures in a row leave a single notice on show.
    EXPECT_EQ(shown<XNodeNotify>().size(), 1u);
}

TEST_F(ChannelTest, OneLoginOfUCAtATime) {
    XChannelUCUtil* uc = XChannelUCUtil::sharedUtil();
    // An answer that nobody asked for. It must neither be reported nor keep the login below from
    // starting.
    uc->loginFinished(1, "", "stray");
    uc->showLogin(waiter.get(), &Waiter::finished);
    // Asked again while the first login is still open, so it must not call the shell a second
    // time.
    uc->showLogin(waiter.get(), &Waiter::finished);
    EXPECT_EQ(calls.size(), 1u);
    uc->loginFinished(1, "", "session");
    // Comes after the login has ended, so neither the log nor the stored "session" may change.
    uc->loginFinished(0, "", "late");
    EXPECT_EQ(waiter->log, "uc+");
    EXPECT_EQ(uc->getSid(), "session");
    EXPECT_FALSE(stage.isPaused());
}

TEST_F(ChannelTest, NothingWaitsForAShellThatIsMissing) {
    isShellThere = false;
    XChannelUCUtil* uc = XChannelUCUtil::sharedUtil();
    const std::function<void()> ways[] = {
        [&] { XChannelDuoKuUtil::sharedUtil()->showLogin(waiter.get(), &Waiter::finished); },
        [&] { uc->showLogin(waiter.get(), &Waiter::finished); },
        [&] { uc->enterUserCenter(); },
        [] { XChannel91AndroidUtil::sharedUtil()->enterUserCenter(); },
    };
    // The second round shows that a failed call leaves nothing behind that blocks the next one,
    // which matters for UC because it allows only one login at a time.
    for (int round = 0; round < 2; ++round) {
        for (const auto& way : ways) {
            way();
            EXPECT_FALSE(stage.isPaused()) << calls.back();
        }
    }
    // Four ways in two rounds make eight calls. Only the two logins have a waiter, so the log gets
    // two marks in each round.
    EXPECT_EQ(calls.size(), 8u);
    EXPECT_EQ(waiter->log, "DuoKu-uc-DuoKu-uc-");
    EXPECT_TRUE(shown<XNodeNotify>().empty());
}

// ---------------------------------------------------------------- the logo

TEST_F(LoginTest, LogoLeadsToTheCover) {
    world->getCurScene()->addChild(XSceneLogo::create());
    step(40);
    EXPECT_EQ(world->getCurType(), XSceneType::Cover);
}

TEST_F(LoginTest, TesterChoosesTheGatewayFirst) {
    // With debug on and two gateways in the list, the logo leads to the choice instead of straight
    // to the cover.
    configure(R"("debug": true, "server": {"default": "y", "list": {"x": "http://x", "y": "http://y"}})");
    world->getCurScene()->addChild(XSceneLogo::create());
    step(40);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
    EXPECT_EQ(gateways->getSelected()->getName(), "y");
    Node *first = Target("x - http://x").find(), *second = Target("y - http://y").find();
    ASSERT_TRUE(first && second);
    // The point lies 4.5 units left of the label's own origin, where the frame around the present
    // choice is drawn, so the two labels differ in that pixel.
    const auto leftEdge = [this](Node* label) { return pixel(label->convertToWorldSpace({-4.5f, 15})); };
    EXPECT_NE(leftEdge(first), leftEdge(second)) << "the present choice is framed";
    tap(screen::middleOf(first));
    // The tap alone changes the choice; the button below only goes on to the cover.
    EXPECT_EQ(gateways->getSelected()->getName(), "x");
    tap(screen::middleOf(Target("进入游戏").find()));
    step(40);
    EXPECT_EQ(world->getCurType(), XSceneType::Cover);
}

}  // namespace
