#include "engine/platform/Settings.h"
#include "game/login/XServerManager.h"
#include "game/ui/settings/XUIChangeVIPShowCtrl.h"
#include "game/ui/settings/XUIConfigCtrl.h"
#include "game/ui/settings/ZolUpdateName.h"
#include "tests/game/ui/settings/SettingsFixture.h"
#include "tests/service/OwnFolder.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

struct ConfigPanelTest : SettingsTest {
    XUIConfigCtrl* open() { return SettingsTest::open(XUIConfigCtrl::create()); }
    void press(XUIConfigCtrl* panel, int tag) {
        const Node* button = panel->getXuiNode()->tgetXLMenuItem(tag, true);
        tap(button->convertToWorldSpace(Vec2(button->getContentSize()) / 2));
    }
};

TEST_F(ConfigPanelTest, RenamingIsOfferedFromTimeToTime) {
    const struct {
        const char* player;
        bool isOffered;
    } cases[] = {
        {"{}", true},
        {"{'lastUpdateNameTime': 5000000000, 'nextUpdateNameTime': 5000000000}", false},
        {"{'lastUpdateNameTime': 5000000000, 'nextUpdateNameTime': 5000000001}", true},
        {"{'lastUpdateNameTime': 5000000000}", false},
    };
    for (const auto& each : cases) {
        play(each.player);
        const XUIConfigCtrl* panel = open();
        EXPECT_EQ(panel->getButtonUpdateUserName()->isVisible(), each.isOffered) << each.player;
        EXPECT_EQ(panel->getXuiNode()->getChildByTag(0)->isVisible(), !each.isOffered) << each.player;
    }
}

TEST_F(ConfigPanelTest, ServerIsNamedWhereThePlayerCanChoose) {
    XServerManager* servers = XServerManager::sharedManager();
    XServer* server = make<XServer>();
    server->setServerName("100%s");
    for (XServer* chosen : {server, static_cast<XServer*>(nullptr)}) {
        for (bool canChoose : {true, false}) {
            servers->setServer(chosen);
            servers->isShowListView = canChoose;
            EXPECT_EQ(open()->getXuiNode()->tgetXLLabelTTF(1)->getString(), chosen && canChoose ? "服务器:100%s" : "");
        }
    }
    servers->setServer(nullptr);
    servers->isShowListView = true;
}

TEST_F(ConfigPanelTest, SwitchesAreKept) {
    XSoundEngine::setEnableBGM(true);
    XSoundEngine::setEnableEffect(false);
    XUIConfigCtrl* panel = open();
    press(panel, 10);
    press(panel, 11);
    EXPECT_FALSE(XSoundEngine::getCanPlayBGM());
    EXPECT_TRUE(XSoundEngine::getCanPlayEFF());
    EXPECT_FALSE(Settings::get().getBool(XGameConfig::UD_KEY_SOUNDBGM, true));
    panel = open();
    EXPECT_FALSE(panel->getXuiNode()->tgetXLMenuItem(10, true)->isSelected());
    EXPECT_TRUE(panel->getXuiNode()->tgetXLMenuItem(11, true)->isSelected());
    press(panel, 10);
    EXPECT_TRUE(XSoundEngine::getCanPlayBGM());
}

TEST_F(ConfigPanelTest, ChannelsHaveTheirOwnAccounts) {
    OwnFolder folder;
    const std::pair<const char*, const char*> cases[] = {
        {"DuoKu", "账户管理"}, {"Android91", "平台中心"}, {"WanDouJia", "注销"}, {"practice", nullptr}};
    for (auto [channel, caption] : cases) {
        folder.write("assets/config.json", std::string(R"({"channel": ")") + channel + "\"}");
        Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
        XGameConfig::sharedConfig()->init();
        XUIConfigCtrl* panel = open();
        EXPECT_EQ(panel->getButtonChannel()->isVisible(), caption != nullptr) << channel;
        EXPECT_EQ(panel->getButtonChannel()->getString(), caption ? caption : "");
        for (Ref* button : *panel->getChannelButtonArray()) EXPECT_FALSE(as<Node>(button)->isVisible());
        panel->buttonChannelNeedClicked(nullptr);
        panel->channelButtonArrayClicked(nullptr);
    }
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
}

TEST_F(ConfigPanelTest, AnonymityIsSwitchedOverByTheServer) {
    settings("{'shortVipDefinition': {'hideNameOpen': true}}");
    server.setAnswer("HideGainNameAction", R"({"data": {"user": {"hideName": true}}})");
    XUIConfigCtrl* panel = open();
    EXPECT_TRUE(panel->getBtnAnonymous()->isVisible());
    EXPECT_FALSE(panel->getButtonChangeVIP()->isVisible());

    panel->btnAnonymousClicked(nullptr);
    answerQuestion(false);
    panel->btnAnonymousClicked(nullptr);
    answerQuestion(true);
    stepUntil([&] { return profile()->getHideName(); });
    ASSERT_EQ(sent("HideGainNameAction").size(), 1u);
    panel->btnAnonymousClicked(nullptr);
    answerQuestion(true);
    stepUntil([&] { return sent("HideGainNameAction").size() == 2; });
    EXPECT_TRUE(sent("HideGainNameAction")[1]["showOrHide"].asBool());
}

TEST_F(ConfigPanelTest, VipLevelIsChosenFromLevelTwoOn) {
    play("{'vipLevel': 1}");
    XUIConfigCtrl* panel = open();
    panel->buttonChangeVIPClicked(nullptr);
    EXPECT_EQ(told(), "达到VIP2才可以使用该功能！");
    play("{'vipLevel': 2}");
    panel->buttonChangeVIPClicked(nullptr);
    step(15);
    EXPECT_TRUE(opened<XUIChangeVIPShowCtrl>());
    EXPECT_FALSE(opened<XUIConfigCtrl>());
}

// ---------------------------------------------------------------- which VIP level others see

TEST_F(ConfigPanelTest, ChosenVipLevelIsSentByItsPlace) {
    server.setAnswer("VipChangeShowAction", R"({"data": {"选择第几个": 2, "vip选项": [
        {"vip等级": "VIP3", "是否可以选择": true}, {"vip等级": "VIP2", "是否可以选择": false}, {"vip等级": "VIP1", "是否可以选择": true}]}})");
    auto* panel = SettingsTest::open(XUIChangeVIPShowCtrl::create());
    auto* table = as<XLTableView>(panel->getItemsContainer()->getChildren().front());
    ASSERT_TRUE(table);
    stepUntil([&] { return table->getSelectedCell(); });
    EXPECT_EQ(table->getSelectedCell()->getIndex().index, 2u);
    // One that is closed stays so.
    table->selectedItem(table->getItems()->objectAtIndex(1), true, false);
    EXPECT_EQ(table->getSelectedCell()->getIndex().index, 2u);

    panel->buttonCofirmClicked(nullptr);
    answerQuestion(true);
    stepUntil([&] { return world->getCurType() == XSceneType::Cover; });
    ASSERT_EQ(sent("VipChangeShowAction").size(), 2u);
    EXPECT_FALSE(sent("VipChangeShowAction")[0]["isChange"].asBool());
    EXPECT_TRUE(sent("VipChangeShowAction")[1]["isChange"].asBool());
    EXPECT_EQ(sent("VipChangeShowAction")[1]["vipNum"].asInt(), 2);
}

// ---------------------------------------------------------------- a new name

TEST_F(ConfigPanelTest, RefusedNameChangesNothing) {
    play("{'name': '曹操'}");
    RefPtr<ZolUpdateName> panel = SettingsTest::open(ZolUpdateName::create());
    panel->buttonComfirmClicked(nullptr);
    EXPECT_EQ(told(), "角色名不能为空");

    server.setFault("UpdateUserNameAction", {.text = "taken"});
    fieldIn(panel->getUserContainer())->setString(" 曹操");
    panel->buttonComfirmClicked(nullptr);
    stepUntil([&] { return !shown<XNodeNotify>().empty(); });
    EXPECT_EQ(told(), "taken");
    EXPECT_EQ(profile()->getName(), "曹操");
    EXPECT_TRUE(panel->getParent());

    panel->buttonComfirmClicked(nullptr);
    fieldIn(panel->getUserContainer())->setString("typed while the answer is out");
    stepUntil([&] { return !panel->getParent(); });
    EXPECT_EQ(profile()->getName(), " 曹操");
    EXPECT_EQ(told(), "修改成功");
    EXPECT_EQ(sent("UpdateUserNameAction").back()["oldName"].asString(), "曹操");
    EXPECT_EQ(sent("UpdateUserNameAction").back()["updateName"].asString(), " 曹操");
}

TEST_F(ConfigPanelTest, NameOfACardIsTypedTwice) {
    RefPtr<XUIChangeNameCtrl> panel = SettingsTest::open(XUIChangeNameCtrl::create());
    fieldIn(panel->getUserContainer())->setString("孟德");
    panel->buttonComfirmClicked(nullptr);
    EXPECT_EQ(told(), "两次输入的角色名不同，请重新输入");
    fieldIn(panel->getUserAgainContainer())->setString("孟德");
    panel->buttonComfirmClicked(nullptr);
    fieldIn(panel->getUserContainer())->setString("typed while the answer is out");
    stepUntil([&] { return !shown<XNodeConfirm>().empty(); });
    EXPECT_EQ(profile()->getName(), "孟德");
    answerQuestion(true);
    stepUntil([&] { return !panel->getParent(); });
    EXPECT_EQ(sent("ChangeNameAction").size(), 1u);
}

}  // namespace
