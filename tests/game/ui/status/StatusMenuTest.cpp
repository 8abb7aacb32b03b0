/*
 * Runs the status menus without a server: play and hear feed in the player's data, steps move the
 * screen on, and tapOn touches a node at its place in the world. The fixture holds one menu at a
 * time, and each open() puts a new one on the current toolbar, which lets a test see what carries
 * over from one menu to the next. Clock and settings are global, so they are reset after each
 * test.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/mail/MailRecords.h"
#include "game/ui/common/goods/RedDots.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeNotify.h"
#include "game/world/popup/XWq3TipNode2.h"
#include "service/action/XCActionManager.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/http/XLHttpRequestQueue.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/util/XLTimeUtil.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenu.h"

namespace {

struct StatusMenuTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        // The ids that the tests use as titleId and mainTaskId, so that title and main task can be
        // looked up.
        specifications.store(R"(<ItemSpec id="general" class="game.ITitle" cnname="将军" name="将军"/>
                                <ItemSpec id="first" class="game.IMainTask" cnname="建城" name="建城"/>)");
    }
    void TearDown() override {
        XLTimeUtil::setClock({});
        XGlobalDefinition::readText("{}", true);
        PlayerTest::TearDown();
    }
    XMenuStatus* open() {
        // The old menu leaves before the new one comes, so nodes taken from it must be fetched
        // again after open().
        if (menu) menu->removeFromParent();
        menu = XMenuStatus::create();
        world->getCurToolbar()->addChild(menu.get());
        step(2);
        return menu.get();
    }
    // What the server changes reaches the screens a little later.
    void hear(const std::string& data) {
        answer(data);
        step(5);
    }
    // Touches the centre of the node, converted to world coordinates, and then gives the tap ten
    // steps to take effect.
    void tapOn(const Node* node) {
        tap(node->convertToWorldSpace(Vec2(node->getContentSize()) / 2));
        step(10);
    }
    // Those that can be seen and lead somewhere else.
    static void collectButtons(Node* node, std::vector<XLMenuItem*>& buttons) {
        // A hidden node ends its whole branch, so a button that is visible itself but sits in a
        // hidden menu is not collected.
        if (!node->isVisible()) return;
        if (auto* button = as<XLMenuItem>(node); button && !button->getToggleButton()) buttons.push_back(button);
        for (Node* child : node->getChildren()) collectButtons(child, buttons);
    }

    OwnSpecifications specifications;  // and settings of its own, in which the menus remember how they were left
    // Keeps the menu alive even when it has left the scene, until the next open() or an explicit
    // reset.
    RefPtr<XMenuStatus> menu;
};

TEST_F(StatusMenuTest, EveryButtonLeadsSomewhere) {
    play("{'mainTaskId': 'first', 'isChinese': true}");
    XGlobalDefinition::readText(R"({"userProfileDefinition": {"isOpenCertificate": true}})", true);
    // A tap may leave the scene, so each round returns home, builds a new menu and collects the
    // buttons again. The walk visits nodes in the same order, so the number picks the next button;
    // the loop ends when it reaches the count. The minimum of 20 keeps an almost empty list from
    // passing.
    for (size_t number = 0;; ++number) {
        change(XSceneType::Home);
        std::vector<XLMenuItem*> buttons;
        open()->getMenuRightTop()->setVisible(false);  // its buttons need a server
        collectButtons(menu, buttons);
        ASSERT_GE(buttons.size(), 20u);
        if (number == buttons.size()) break;
        SCOPED_TRACE(buttons[number]->getCustomName());
        ASSERT_TRUE(shown<XNodeConfirm>().empty());
        tapOn(buttons[number]);
        const bool isPanelOpen = !world->getCurToolbar()->getCtrlChildren()->empty();
        EXPECT_TRUE(isPanelOpen || !shown<XNodeNotify>().empty() || world->getCurType() != XSceneType::Home);
        // There is no server, so some lead to the cover as soon as their calls have failed.
        while (XCActionManager::sharedManager()->hasMessages() || XLHttpRequestQueue::sharedQueue()->isNetworkInUse()) step();
        // A confirmation left open would fail the assertion at the start of the next round.
        for (XNodeConfirm* farewell : shown<XNodeConfirm>()) farewell->removeFromParent();
    }
}

TEST_F(StatusMenuTest, MenusStayAsThePlayerLeftThem) {
    open();
    const Node* row = menu->getMenuRightBottom()->getChildByTag(2);
    const Node* column = menu->getMenuRightBottom()->getChildByTag(3);
    EXPECT_TRUE(row->isVisible() && column->isVisible());
    tapOn(menu->getButtonSwitchRightBottom());
    EXPECT_FALSE(row->isVisible() || column->isVisible());
    tapOn(menu->getButtonSwitchLeftTop());

    // The next scene has a menu of its own.
    open();
    // Fetched anew, since the row from before belongs to the replaced menu. Both closed menus
    // start closed, while the untouched one at the bottom left starts open.
    row = menu->getMenuRightBottom()->getChildByTag(2);
    EXPECT_FALSE(row->isVisible() || menu->getMenuLeftTop()->getChildByTag(1)->isVisible());
    EXPECT_TRUE(menu->getMenuLeftBottom()->getChildByTag(1)->isVisible());
    EXPECT_TRUE(menu->getButtonSwitchRightBottom()->isSelected());
    tapOn(menu->getButtonSwitchRightBottom());
    EXPECT_TRUE(row->isVisible());
    // A row that began hidden must still come out at its own place and not at the one it was
    // hidden in.
    EXPECT_EQ(row->getPosition(), Vec2());
}

TEST_F(StatusMenuTest, TellsHowLongNewPlayersGetDouble) {
    static constexpr long long day = 86400000;
    // The clock stands still, so no time is lost between setting the player and reading the label.
    XLTimeUtil::setClock([] { return day; });
    const struct {
        long long rest;
        bool gold, crystals;
        std::string text;  // none when there is no offer
    } offers[] = {
        {3725000, true, true, "01:02:05"}, {90000000, true, false, "1天01:00:00"},
        {999, false, true, "00:00:00"},    {0, true, true, ""},
        {3725000, false, false, ""},
    };
    // The player starts at one day and the offer lasts three, so it ends at four days; being
    // active at that end minus the rest leaves exactly the rest. 3725000 ms are 1 hour, 2 minutes
    // and 5 seconds, and 90000000 ms are 25 hours, shown as a day and an hour. With 999 ms left
    // the offer still stands at 00:00:00, with 0 it is gone, and with both currencies off there is
    // none.
    for (const auto& offer : offers) {
        SCOPED_TRACE(offer.rest);
        XGlobalDefinition::readText(XLStringUtil::format(R"({"userProfileDefinition": {"initNewUserDoubleXuanbiOrGoldDay": 3,
            "initNewUserDoubleGoladOpen": %s, "initNewUserDoubleXuanbiOpen": %s}})",
                                                         offer.gold ? "true" : "false", offer.crystals ? "true" : "false"),
                                    true);
        play(XLStringUtil::format("{'newPlayerRoleStartTime': %lld, 'lastActiveTime': %lld}", day, 4 * day - offer.rest));
        open();
        const bool isOpen = !offer.text.empty();
        EXPECT_EQ(menu->getLabelDl()->isVisible(), isOpen);
        EXPECT_EQ(menu->getBtnNewRecharge1()->isVisible(), isOpen && offer.gold);
        EXPECT_EQ(menu->getBtnNewRecharge2()->isVisible(), isOpen && offer.crystals);
        if (isOpen) {
            EXPECT_EQ(menu->getLabelDl()->getString(), offer.text);
        }
    }
}

// Also of what changes while a fight covers the map.
TEST_F(StatusMenuTest, FollowsThePlayersState) {
    play("{'vipLevel': 0, 'showShopRed': true}");
    open();
    EXPECT_TRUE(menu->getShopRed()->isVisible());
    EXPECT_FALSE(menu->getRechargeRed()->isVisible() || menu->getBtnMainTask()->isVisible());
    EXPECT_FALSE(isFlashMail());

    // The fight covers the map while the data changes, so the menu has to show the new state after
    // it returns. The forty steps on each side let the change of scene finish.
    world->pushScene(XSceneType::Battle);
    step(40);
    hear(R"({'user': {'showShopRed': false, 'showRechargeRed': true, 'titleId': 'general', 'mainTaskId': 'first',
                      'canDrawMainTaskPrize': true},
             'items': {'added': [{'className': 'PReceiveMail', 'uid': 'm', 'hasRead': false}]}})");
    world->popScene();
    step(40);
    EXPECT_FALSE(menu->getShopRed()->isVisible());
    EXPECT_TRUE(menu->getRechargeRed()->isVisible() && menu->getBtnMainTask()->isVisible());
    EXPECT_EQ(menu->getLabelTitle()->getString(), "将军");
    EXPECT_TRUE(isFlashMail());
    // The beat is the one action that runs on the mark, so counting actions shows whether it beats
    // and whether a second beat was laid on top.
    EXPECT_EQ(menu->getGrahExclamation()->getRunningActionCount(), 1);

    // More prizes make it beat no faster, and without one it rests.
    hear("{'user': {'canDrawMainTaskPrize': true}}");
    EXPECT_EQ(menu->getGrahExclamation()->getRunningActionCount(), 1);
    hear("{'user': {'canDrawMainTaskPrize': false}}");
    EXPECT_EQ(menu->getGrahExclamation()->getRunningActionCount(), 0);
    EXPECT_TRUE(menu->getGrahExclamation()->isVisible());

    // Once hidden by hand, the main task must stay away even when a new prize is reported.
    menu->hideMainTask();
    hear("{'user': {'canDrawMainTaskPrize': true}}");
    EXPECT_FALSE(menu->getGrahExclamation()->isVisible() || menu->getBtnMainTask()->isVisible());
}

TEST_F(StatusMenuTest, NewGoodsLightTheMallForTheirPlayerOnly) {
    const auto isLitFor = [this](const char* profile) {
        play(profile);
        return open()->getShopRed()->isVisible();
    };
    play("{'uid': 'liu'}");
    // Stored while liu is the player. guan must not see the light, and switching to him must not
    // erase it for liu.
    RedDots::store("3_0@", "Hero-8|3_0@");
    EXPECT_FALSE(isLitFor("{'uid': 'guan'}"));
    EXPECT_TRUE(isLitFor("{'uid': 'liu'}"));
}

TEST_F(StatusMenuTest, PlayersPanelShowsHisHeadAndAVipLevelOfZero) {
    play("{'vipLevel': 3, 'vipShowLevel': 100}");
    // The data has levels 3 and 100, yet the panel reads 0, and it is grey because nothing says
    // that the VIP time is alive.
    const XLMenuItem* head = open()->getKingHeadIcon();
    EXPECT_EQ(head->getNormalImage()->getPosition(), (Vec2{-4, -4}));
    EXPECT_EQ(head->getSelectedImage()->getPosition(), (Vec2{-4, -4}));
    const Node* panel = head->getParent()->getParent();
    const auto* number = panel->childByTag<CharMapLabel>(101);
    ASSERT_TRUE(number);
    EXPECT_EQ(number->getString(), "0");

    // The picture counts as grey when it has a shader program of its own.
    const auto isGrey = [&] { return panel->childByTag<XLGraph>(100)->getProgram() != nullptr; };
    EXPECT_TRUE(isGrey()) << "it has run out";
    hear("{'user': {'isVipAlive': true}}");
    EXPECT_FALSE(isGrey()) << "he has topped up";
}

TEST_F(StatusMenuTest, TheBadgeOfATrialFollowsIt) {
    play("{'isNewHandVip': true}");
    const Node* panel = open()->getKingHeadIcon()->getParent()->getParent();
    // Tag 101 is also used by the level's number, a CharMapLabel, so the type asked for is what
    // tells the badge from it.
    const auto isOnTrial = [&] { return panel->childByTag<XLGraph>(101) != nullptr; };
    EXPECT_TRUE(isOnTrial());
    hear("{'user': {'isNewHandVip': false}}");
    EXPECT_FALSE(isOnTrial());
    // isNewHandVip is still false here, so the extension alone is enough to bring the badge back.
    hear("{'user': {'isNewHandExtend': true}}");
    EXPECT_TRUE(isOnTrial());
}

TEST_F(StatusMenuTest, ShowsTheNewestChatsForAWhile) {
    play("{}");
    open();
    auto say = [&](std::initializer_list<int> times) {
        std::string chats;
        for (int time : times)
            chats += XLStringUtil::format("%s{'className': 'PChat', 'uid': 'c%d', 'sendTime': %d, 'content': '5L2g5aW9'}",
                                          chats.empty() ? "" : ", ", time, time);
        answer("{'items': {'added': [" + chats + "]}}");
        step(35, 0.1f);
    };
    // By the time that they were sent, the newest first; none while nothing can be seen.
    auto times = [&] {
        std::vector<long long> shown;
        const Node* lines = menu->getChatSmallNode()->getChildren().front().get();
        for (Node* line : lines->getChildren()) shown.push_back(as<XCPChat>(line->getUserObject())->getSendTime());
        // Checked at each reading: the box is visible exactly when it holds a line.
        EXPECT_EQ(menu->getChatSmallNode()->isVisible(), !shown.empty());
        return shown;
    };
    using Times = std::vector<long long>;
    EXPECT_EQ(times(), Times{});
    say({1});
    EXPECT_EQ(times(), Times{1});
    say({2});
    EXPECT_EQ(times(), (Times{2, 1}));
    say({3});
    EXPECT_EQ(times(), (Times{3, 2}));
    // Five at once and out of order: the two latest by time remain, whatever their place in the
    // answer.
    say({6, 4, 8, 5, 7});
    EXPECT_EQ(times(), (Times{8, 7}));
    // After 21 seconds without news the lines are gone, and the next chat stands alone instead of
    // bringing old ones back.
    step(210, 0.1f);
    EXPECT_EQ(times(), Times{});
    say({9});
    EXPECT_EQ(times(), Times{9});
}

TEST_F(StatusMenuTest, IsForgottenWithItsScene) {
    open();
    EXPECT_EQ(XUILogicManager::sharedManger()->getMenuStatus(), menu.get());
    EXPECT_EQ(XMenuStatus::getSMail(), menu->getMailNode());
    menu->removeFromParent();
    // The fixture's reference would keep the menu alive, so it is dropped too before the global
    // pointers are expected to be empty.
    menu = nullptr;
    step();
    EXPECT_EQ(XUILogicManager::sharedManger()->getMenuStatus(), nullptr);
    EXPECT_EQ(XMenuStatus::getSMail(), nullptr);
}

TEST_F(StatusMenuTest, ButtonsOfLayoutsCanShowATip) {
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(XLGraph::create());
    XLMenu* buttons = XLMenu::create();
    buttons->addChild(button);
    world->getCurToolbar()->addChild(buttons);
    center->bindUserProfileAttToNode("tip.当前等级", button);
    // Runs the button's action directly, without a touch. The tip is expected on the toolbar, not
    // under the button.
    button->activate();
    const auto& children = world->getCurToolbar()->getChildren();
    EXPECT_TRUE(std::ranges::any_of(children, [](Node* child) { return as<XWq3TipNode2>(child); }));
}

}  // namespace
