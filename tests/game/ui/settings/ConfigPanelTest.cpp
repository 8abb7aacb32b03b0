/*
 * Exercises the settings panel and the windows it leads to: renaming, sound switches, channel
 * accounts, binding, anonymity and the choice of the VIP level that is shown. Most tests put the
 * player's data or shared state in place first and then open the panel, because what it offers is
 * decided when it opens. The rename and VIP tests go on to compare what was sent with what the
 * profile or the server holds afterwards.
 */
#include "engine/platform/Settings.h"
#include "game/login/LoginMemory.h"
#include "game/login/XServerManager.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/settings/XUIChangeVIPShowCtrl.h"
#include "game/ui/settings/XUIConfigCtrl.h"
#include "game/ui/settings/ZolUpdateName.h"
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

struct ConfigPanelTest : CityTest {
    // Hides the open of the base class, so other windows in these tests have to be opened with
    // CityTest::open.
    XUIConfigCtrl* open() { return CityTest::open(XUIConfigCtrl::create()); }
};

TEST_F(ConfigPanelTest, RenamingIsOfferedFromTimeToTime) {
    // Renaming is offered when there was no rename yet (last is 0) or when next lies after last.
    // The times are beyond 32 bits, so cutting them short would show.
    const struct {
        Json::Int64 last, next;
        bool isOffered;
    } cases[] = {
        {0, 0, true},
        {5000000000, 5000000000, false},
        {5000000000, 5000000001, true},
        {5000000000, 0, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.next);
        set("user.lastUpdateNameTime", each.last);
        set("user.nextUpdateNameTime", each.next);
        const XUIConfigCtrl* panel = open();
        EXPECT_EQ(panel->getButtonUpdateUserName()->isVisible(), each.isOffered);
        // The node with tag 0 stands in for the button, and exactly one of the two is visible.
        EXPECT_EQ(panel->getXuiNode()->getChildByTag(0)->isVisible(), !each.isOffered);
    }
}

TEST_F(ConfigPanelTest, ServerIsNamedWhereThePlayerCanChoose) {
    XServerManager* servers = XServerManager::sharedManager();
    XServer* server = make<XServer>();
    // The percent sign has to reach the label as it is; used as a format string, the name would
    // come out garbled.
    server->setServerName("100%s");
    for (XServer* chosen : {server, static_cast<XServer*>(nullptr)}) {
        for (bool canChoose : {true, false}) {
            servers->setServer(chosen);
            servers->isShowListView = canChoose;
            EXPECT_EQ(open()->getXuiNode()->tgetXLLabelTTF(1)->getString(), chosen && canChoose ? "服务器:100%s" : "");
        }
    }
    // The manager is shared and outlives the test, so the plain state is put back for those that
    // follow.
    servers->setServer(nullptr);
    servers->isShowListView = true;
}

TEST_F(ConfigPanelTest, SwitchesAreKept) {
    // The switches start out opposite to each other, so a tap that moved the wrong one would be
    // noticed.
    XSoundEngine::setEnableBGM(true);
    XSoundEngine::setEnableEffect(false);
    XUIConfigCtrl* panel = open();
    tap("btnBGMClick");
    tap("btnSEMClick");
    EXPECT_FALSE(XSoundEngine::getCanPlayBGM());
    EXPECT_TRUE(XSoundEngine::getCanPlayEFF());
    // The default is true, so a false can only come from a stored value.
    EXPECT_FALSE(Settings::get().getBool(XGameConfig::UD_KEY_SOUNDBGM, true));
    // A new panel has to read the kept state: item 10 shows the music, now off, and item 11 the
    // effects, now on.
    panel = open();
    EXPECT_FALSE(panel->getXuiNode()->tgetXLMenuItem(10, true)->isSelected());
    EXPECT_TRUE(panel->getXuiNode()->tgetXLMenuItem(11, true)->isSelected());
    tap("btnBGMClick");
    EXPECT_TRUE(XSoundEngine::getCanPlayBGM());
}

TEST_F(ConfigPanelTest, ChannelsHaveTheirOwnAccounts) {
    const std::pair<const char*, const char*> cases[] = {
        {"DuoKu", "账户管理"}, {"Android91", "平台中心"}, {"WanDouJia", "注销"}, {"practice", nullptr}};
    for (auto [channel, caption] : cases) {
        configure("channel", channel);
        XUIConfigCtrl* panel = open();
        EXPECT_EQ(panel->getButtonChannel()->isVisible(), caption != nullptr) << channel;
        EXPECT_EQ(panel->getButtonChannel()->getString(), caption ? caption : "");
        for (Ref* button : *panel->getChannelButtonArray()) EXPECT_FALSE(as<Node>(button)->isVisible());
        // For a channel with nothing behind it, and with no sender, both handlers still have to
        // return quietly.
        panel->buttonChannelNeedClicked(nullptr);
        panel->channelButtonArrayClicked(nullptr);
    }
}

// Binding names the account of the device.
TEST_F(ConfigPanelTest, OnlyAGuestCanBindHisAccount) {
    for (const bool isByDevice : {true, false}) {
        for (const bool isByGame : {true, false}) {
            LoginMemory::setDeviceLogin(isByDevice);
            XUILogicManager::setNormalLogin(isByGame);
            open();
            // All four combinations are tried, and the offer appears just when both kinds of login
            // are set.
            EXPECT_EQ(sees("绑定账号"), isByDevice && isByGame) << isByDevice << isByGame;
            if (!isByDevice && isByGame) picture("settings of a named account");
            closeWindow();
        }
    }
}

TEST_F(ConfigPanelTest, AnonymityIsSwitchedOverByTheServer) {
    set("definitions.shortVipDefinition.vipShowChangeOpen", false);
    XUIConfigCtrl* panel = open();
    EXPECT_TRUE(panel->getBtnAnonymous()->isVisible());
    EXPECT_FALSE(panel->getButtonChangeVIP()->isVisible());

    tap("btnAnonymous");
    // A no sends nothing, which the count of one request after the following yes confirms.
    answer(false);
    tap("btnAnonymous");
    answer(true);
    waitUntil([&] { return profile()->getHideName(); });
    ASSERT_EQ(sent("HideGainNameAction").size(), 1u);
    tap("btnAnonymous");
    answer(true);
    waitUntil([&] { return sent("HideGainNameAction").size() == 2; });
    // The second request is made while the name is hidden, and then showOrHide is true.
    EXPECT_TRUE(sent("HideGainNameAction")[1]["showOrHide"].asBool());
}

TEST_F(ConfigPanelTest, VipLevelIsChosenFromLevelTwoOn) {
    set("user.vipLevel", 1);
    tap("buttonConfigClick");
    tap("buttonChangeVIP");
    EXPECT_EQ(told(), "达到VIP2才可以使用该功能！");
    set("user.vipLevel", 2);
    tap("buttonChangeVIP");
    EXPECT_TRUE(window<XUIChangeVIPShowCtrl>());
    EXPECT_FALSE(window<XUIConfigCtrl>());
    // Level 2 gives the rows 1, 2 and the next one, 3. At 15 there is no next one, so the rows
    // stay 15.
    EXPECT_EQ(rows().size(), 3u) << "with the next one";
    closeWindow();
    set("user.vipLevel", 15);
    CityTest::open(XUIChangeVIPShowCtrl::create());
    EXPECT_EQ(rows().size(), 15u) << "there is no higher one";
    // Rows run from the highest level down: row 0 is 15, so row 1 stores 14.
    tapRow(1);
    tap("buttonCofirm");
    answer(true);
    EXPECT_EQ(server.get("user.vipShowLevel"), 14);
}

// ---------------------------------------------------------------- which VIP level others see

TEST_F(ConfigPanelTest, WithoutAListNoVipLevelIsConfirmed) {
    // The refused request is the one for the list, so there is no row to confirm and the button
    // must not raise its question.
    refuseNext("VipChangeShowAction");
    CityTest::open(XUIChangeVIPShowCtrl::create())->buttonCofirmClicked(nullptr);
    EXPECT_EQ(question(), "");
    EXPECT_TRUE(sees("暂无设置"));
}

TEST_F(ConfigPanelTest, ChosenVipLevelIsSentByItsPlace) {
    server.setAnswer("VipChangeShowAction", R"({"data": {"选择第几个": 2, "vip选项": [
        {"vip等级": "VIP3", "是否可以选择": true}, {"vip等级": "VIP2", "是否可以选择": false}, {"vip等级": "VIP1", "是否可以选择": true}]}})");
    auto* panel = CityTest::open(XUIChangeVIPShowCtrl::create());
    auto* table = as<XLTableView>(panel->getItemsContainer()->getChildren().front());
    ASSERT_TRUE(table);
    waitUntil([&] { return table->getSelectedCell(); });
    // The place that the server names is selected at the start, counted from 0: place 2 is VIP1.
    EXPECT_EQ(table->getSelectedCell()->getIndex().index, 2u);
    // One that is closed stays so.
    table->selectedItem(table->getItems()->objectAtIndex(1), true, false);
    EXPECT_EQ(table->getSelectedCell()->getIndex().index, 2u);

    panel->buttonCofirmClicked(nullptr);
    answer(true);
    // A changed level takes the player back to the cover. Of the two requests the first merely
    // fetched the list, and the second carries the place 2, not the level 1.
    waitUntil([&] { return sceneType() == XSceneType::Cover; });
    ASSERT_EQ(sent("VipChangeShowAction").size(), 2u);
    EXPECT_FALSE(sent("VipChangeShowAction")[0]["isChange"].asBool());
    EXPECT_TRUE(sent("VipChangeShowAction")[1]["isChange"].asBool());
    EXPECT_EQ(sent("VipChangeShowAction")[1]["vipNum"].asInt(), 2);
}

// ---------------------------------------------------------------- a new name

TEST_F(ConfigPanelTest, ANameIsFreeOnceAndThenCostsACard) {
    const auto rename = [this](const char* action, const char* name) {
        return server.act(uid, action, practice::object({{"updateName", name}}))["code"].asInt();
    };
    // Partner and group each keep a copy of the player's name, which the checks below expect to
    // change along with it.
    server.act(uid, "PracticeSectPair", practice::object({{"partnerUid", "rival-04"}, {"isTeacher", true}}));
    server.act(uid, "GroupSetAction", practice::object({{"type", 0}}));
    tap("buttonConfigClick");
    tap("名称更换");
    type("userContainer", "曹孟德");
    // Noted before the first tap, since the button may be gone by the time the second one lands on
    // the same spot.
    const Vec2 button = screen::middleOf(node("buttonComfirmClicked"));
    tapHastily("buttonComfirmClicked");
    StageTest::tap(button);  // a double tap
    settle();
    EXPECT_EQ(told(), "修改成功");
    EXPECT_EQ(profile()->getName(), "曹孟德");
    EXPECT_EQ(server.get("user.lordName", "captive-1"), "曹孟德");
    EXPECT_EQ(server.get("user.teacherName", "rival-04"), "曹孟德");
    EXPECT_EQ(server.act(uid, "GroupInfoAction")["data"]["我的姓名"], "曹孟德");
    // A new login fetches everything again, so what the panel shows now comes from the server and
    // not from the client's memory.
    logIn();
    tap("buttonConfigClick");
    picture("settings after a new name");
    EXPECT_FALSE(sees("名称更换"));
    EXPECT_TRUE(sees("练习账号"));
    EXPECT_TRUE(sees("服务器:一区"));
    // The free rename is refused the second time, while ChangeNameAction works once by using up
    // the card.
    EXPECT_NE(rename("UpdateUserNameAction", "曹阿瞒"), 200);
    EXPECT_EQ(rename("ChangeNameAction", "曹阿瞒"), 200);
    EXPECT_NE(rename("ChangeNameAction", "曹丞相"), 200) << "the card is used up";
}

TEST_F(ConfigPanelTest, RefusedNameChangesNothing) {
    set("user.name", "曹操");
    RefPtr<ZolUpdateName> panel = CityTest::open(ZolUpdateName::create());
    panel->buttonComfirmClicked(nullptr);
    EXPECT_EQ(told(), "角色名不能为空");

    server.setFault("UpdateUserNameAction", {.text = "taken"});
    // The leading space is kept on purpose: it makes the name differ from the old one and must
    // arrive untrimmed.
    type(panel->getUserContainer(), " 曹操");
    panel->buttonComfirmClicked(nullptr);
    settle();
    EXPECT_EQ(told(), "taken");
    EXPECT_EQ(profile()->getName(), "曹操");
    // A refusal keeps the window open, so that another attempt can be made from it.
    EXPECT_TRUE(panel->getParent());

    tap(panel->getUserContainer());
    ASSERT_TRUE(Keyboard::get().getField());
    panel->buttonComfirmClicked(nullptr);
    // The field changes after the request has gone out. The profile must take the name that was
    // sent, not what stands in the field when the answer comes.
    Keyboard::get().type("typed while the answer is out");
    waitUntil([&] { return !panel->getParent(); });
    EXPECT_EQ(profile()->getName(), " 曹操");
    EXPECT_EQ(told(), "修改成功");
    EXPECT_EQ(sent("UpdateUserNameAction").back()["oldName"].asString(), "曹操");
    EXPECT_EQ(sent("UpdateUserNameAction").back()["updateName"].asString(), " 曹操");
}

TEST_F(ConfigPanelTest, NameOfACardIsTypedTwice) {
    RefPtr<XUIChangeNameCtrl> panel = CityTest::open(XUIChangeNameCtrl::create());
    type(panel->getUserContainer(), "孟德");
    panel->buttonComfirmClicked(nullptr);
    // The second field is still empty, so the two differ. Nothing is sent for this attempt, as the
    // single request counted at the end shows.
    EXPECT_EQ(told(), "两次输入的角色名不同，请重新输入");
    type(panel->getUserAgainContainer(), "孟德");
    tap(panel->getUserContainer());
    ASSERT_TRUE(Keyboard::get().getField());
    panel->buttonComfirmClicked(nullptr);
    Keyboard::get().type("typed while the answer is out");
    // The new name is in the profile before the question is answered; the yes just closes the
    // panel and sends no second rename.
    waitUntil([&] { return !question().empty(); });
    EXPECT_EQ(profile()->getName(), "孟德");
    answer(true);
    waitUntil([&] { return !panel->getParent(); });
    EXPECT_EQ(sent("ChangeNameAction").size(), 1u);
}

}  // namespace
