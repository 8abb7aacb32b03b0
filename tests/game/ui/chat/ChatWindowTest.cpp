/*
 * Drives the chat from both ends: the tests type and tap in the window, while the lines of other
 * speakers are posted on the practice server and reach the client as time passes. Requests can be
 * held and released, which lets an answer arrive after the field, the channel, the window or the
 * scene has changed. What is shown is read back from the nodes of the column, each carrying its
 * record. Beside the window the tests cover the strip in the city, the ticker that carries notices
 * across the screen, and the columns of other screens.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileNotif.h"
#include "game/ui/chat/XNodeChatTop.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/chat/XUIChatCheckPlayerCtrl.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/XWorld.h"
#include "practice/battle/Fight.h"
#include "practice/chat/Chat.h"
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"
#include "xlib/widget/XLTextFieldTTF.h"

namespace {

using practice::Channel;
using practice::Player;

struct ChatWindowTest : ClientTest {
    // The others have spoken before he comes, and are quiet from then on.
    void SetUp() override {
        ClientTest::SetUp();
        server.set("shared.chat.isQuiet", false);
        logIn();
        server.set("shared.chat.isQuiet", true);
    }
    void openChat() { tap("界面按钮_聊天"); }
    void joinLegion() {
        edit([](Player& player) { practice::legionNamed("桃园盟").enlist(player); });
    }
    void hear(const std::string& text, const std::string& speaker = "rival-20") {
        // Posts on the server only. The client learns of it at a later update, so tests that look
        // at an open column let 1.2 seconds pass first.
        edit([&](Player& player) { postChat(player, Channel::World, practice::playerOf(speaker), text); });
    }
    void choose(int type) {
        tap("btnChatPopClick");
        // The entries of the popup are tagged from 10, so type 1 is the entry with tag 11. The
        // popup has to be closed beforehand, as the tap above would otherwise shut it.
        tap(tagged(10 + type));
    }
    void say(const std::string& field, const std::string& text) {
        type(field, text);
        tap("btnSendClick");
        // Long enough for the answer to return and the line to reach the column, unless the
        // request is held.
        pass(1.2f);
    }
    static XCPChat* recordOf(const Node* line) { return as<XCPChat>(line->getUserObject()); }
    // The visible ones, from the top.
    static std::vector<Node*> linesOf(const XChatLayer* column) {
        std::vector<Node*> lines;
        for (Node* line : column->getChildren()) {
            if (line->isVisible()) lines.push_back(line);
        }
        // Children need not lie in the order they are seen. y grows upwards, so the greatest comes
        // first and back() is the lowest line, which the tests take as the newest.
        std::ranges::sort(lines, std::greater(), &Node::getPositionY);
        return lines;
    }
    std::vector<Node*> lines() const { return linesOf(find<XChatScrollView>()->getChatLayer()); }
    std::vector<std::string> said() const {
        std::vector<std::string> all;
        for (const Node* line : lines()) all.push_back(practice::fromBase64(recordOf(line)->getContent()));
        return all;
    }
    static XCPChat* record(int type, const std::string& markup, long long time) {
        XCPChat* chat = XCPChat::create();
        chat->setTypeId(type);
        chat->setContent(practice::toBase64(markup));
        chat->setSendTime(time);
        return chat;
    }
    static Target link(const char* caption) { return Target(caption).in("XChatScrollView"); }
};

TEST_F(ChatWindowTest, LinesComeBackOnEveryChannelAndTabsFilterThem) {
    joinLegion();
    openChat();
    picture("chat");
    const char* texts[] = {"天下好", "国家好", "军团好", "悄悄话"};
    for (int type = 0; type < 4; ++type) {
        choose(type);
        // The loop's int hides the member function type, hence this->.
        if (type == ChatType::Private) this->type("pChatContainerName", "织席少年");
        say(type == ChatType::Private ? "pChatContainerContent" : "chatFieldContainer", texts[type]);
        EXPECT_EQ(said().back(), texts[type]);
        EXPECT_EQ(recordOf(lines().back())->getTypeId(), type);
    }
    EXPECT_EQ(text("pChatContainerContent"), "请输入您想说的话...");
    EXPECT_EQ(text("btnChatPopClick"), "私聊");
    // Taken before the first tap, since the second has to fall on the same place whatever lies
    // there by then. The popup must stay open after both.
    const Vec2 opener = screen::middleOf(node("btnChatPopClick"));
    tapHastily("btnChatPopClick");
    StageTest::tap(opener);  // a double tap
    settle();
    EXPECT_TRUE(sees(tagged(10)));
    picture("chat channels");
    tap("btnChatPopClick");

    const size_t all = lines().size();
    for (int type = 0; type <= ChatType::System; ++type) {
        // The tabs of the types begin at 1, so type 3 is the button at 4.
        tap(Target("btnChatTypeClickBig").at(type + 1));
        ASSERT_THAT(lines(), Not(IsEmpty()));
        for (const Node* line : lines()) EXPECT_EQ(recordOf(line)->getTypeId(), type);
    }
    // The system tab is still chosen from the loop, so a line for the world must stay hidden
    // there, yet be counted once all are shown again.
    hear("系统页上看不到");
    pass(1.2f);
    EXPECT_THAT(said(), Not(Contains("系统页上看不到")));
    tap("全部");
    EXPECT_EQ(lines().size(), all + 1);
}

TEST_F(ChatWindowTest, RefusalsKeepWhatWasTyped) {
    set("user.country", 3);
    openChat();
    tap("btnChatPopClick");
    picture("chat closed channels");
    for (int tag : {2, 11, 12}) EXPECT_FALSE(canTap(tagged(tag))) << tag;
    tap("btnChatPopClick");

    std::string tooLong;
    // 41 characters, the first length above the limit of 40.
    for (int i = 0; i < 41; ++i) tooLong += "长";
    say("chatFieldContainer", tooLong);
    picture("chat long input");
    EXPECT_EQ(told(), "聊天内容不能超过40个字");
    EXPECT_EQ(text("chatFieldContainer"), tooLong);
    say("chatFieldContainer", "a***b");
    EXPECT_EQ(told(), "输入内容不符合规范");

    tap("chatFieldContainer");
    ASSERT_TRUE(Keyboard::get().getField());
    window<XUIChatController>()->showPriChat("无名氏");
    EXPECT_FALSE(Keyboard::get().getField());
    say("pChatContainerContent", "在吗");
    EXPECT_EQ(told(), "该玩家不存在");
    EXPECT_EQ(text("pChatContainerContent"), "在吗");

    joinLegion();
    set("definitions.allianceDefinition.isOpenAllianceTalk", false);
    choose(ChatType::Legion);
    say("chatFieldContainer", "在吗");
    EXPECT_EQ(told(), "功能暂未开启，请时刻关注哦");
    // Four lines were tried and two requests went out, so the client itself stops the other two.
    EXPECT_EQ(sent("ChatSendAction").size(), 2u);
}

TEST_F(ChatWindowTest, LateAnswersSpareTheNextLineAndTheNextWindow) {
    openChat();
    hold("ChatSendAction");
    say("chatFieldContainer", "第一句");
    // Typed while the first line is still on its way. The answer to that line must leave alone
    // words that it did not carry.
    type("chatFieldContainer", "第二句");
    release("ChatSendAction");
    EXPECT_EQ(text("chatFieldContainer"), "第二句");

    hold("ChatSendAction");
    tap("btnSendClick");
    // Now the answer finds another channel chosen. It has to empty the public field its line came
    // from and spare the private one.
    choose(ChatType::Private);
    type("pChatContainerContent", "悄悄话");
    release("ChatSendAction");
    EXPECT_EQ(text("pChatContainerContent"), "悄悄话");
    choose(ChatType::World);
    EXPECT_EQ(text("chatFieldContainer"), "请输入您想说的话...");

    type("chatFieldContainer", "第三句");
    const Vec2 button = screen::middleOf(node("btnSendClick"));
    // One finger goes down on the button, another changes the channel, then the first lifts. The
    // press belongs to the old channel and must send nothing, so the count stays at 2.
    press(button, 1);
    choose(ChatType::Country);
    lift(button, 1);
    settle();
    EXPECT_EQ(sent("ChatSendAction").size(), 2u) << "it was meant for the world";

    hold("ChatSendAction");
    tap("btnSendClick");
    // The window that asked is gone when the answer comes. The new one must remain the registered
    // window and still receive the line.
    closeWindow();
    openChat();
    release("ChatSendAction");
    pass(1.2f);
    EXPECT_EQ(XUIChatController::getSChat(), window());
    EXPECT_EQ(said().back(), "第三句");
}

TEST_F(ChatWindowTest, TheSameWordsGoToSeveralListeners) {
    openChat();
    choose(ChatType::Private);
    hold("ChatSendAction");
    type("pChatContainerContent", "在吗");
    // Four requests are under way at once with the same words, two of them to the same friend, and
    // none may be dropped as a repeat. Three lines arrive; the last name is unknown, so its
    // refusal leaves the words in the field.
    for (const char* friendName : {"织席少年", "织席少年", "常山一杆枪", "无名氏"}) {
        type("pChatContainerName", friendName);
        tap("btnSendClick");
        pass(0.5f);
    }
    release("ChatSendAction");
    pass(1.2f);
    EXPECT_EQ(sent("ChatSendAction").size(), 4u);
    EXPECT_EQ(std::ranges::count(said(), "在吗"), 3);
    EXPECT_EQ(told(), "该玩家不存在");
    EXPECT_EQ(text("pChatContainerContent"), "在吗") << "the last one has not got it";
}

TEST_F(ChatWindowTest, ALineLeavesItsFieldAlsoUnderAReplay) {
    std::string fight;
    edit([&](Player& player) { fight = keepFight(computeFight(sideOf(player), sideOf(player), 1)); });
    openChat();
    hold("ChatSendAction");
    say("chatFieldContainer", "第一句");
    XBattleEntry::enterBattleFromAnyWhereToViewBattle(fight);
    waitUntil([&] { return sceneType() == XSceneType::Battle; });
    release("ChatSendAction");
    XLRefrence::sharedRefrence()->getWorld()->popScene();
    settle();
    EXPECT_EQ(text("chatFieldContainer"), "请输入您想说的话...");
    say("chatFieldContainer", "第一句");
    // The count proves that the repeated words went out: once answered, the first line no longer
    // stands in their way.
    EXPECT_EQ(sent("ChatSendAction").size(), 2u);
}

TEST_F(ChatWindowTest, ColumnFollowsTheCollection) {
    edit([](Player& player) {
        // The column keeps 30 lines: of 0 to 34 the first five fall out and 5 is on top. The farm
        // notice comes last, yet 34 stays at the bottom, so it is not shown here.
        for (int i = 0; i < 35; ++i) postChat(player, Channel::World, player, std::to_string(i));
        postNotice(player, "农场", Channel::Farm);
    });
    openChat();
    ASSERT_EQ(said().size(), 30u);
    EXPECT_EQ(said().front(), "5");
    EXPECT_EQ(said().back(), "34");
    EXPECT_EQ(find<XChatScrollView>()->getContentOffset().y, 0);

    // Told of what is shown already, of the removal of what is still there, and of what has gone since.
    auto* notif = XUserProfileItemsNotif::create();
    auto* gone = XCPChat::create();
    gone->setUid("gone");
    for (auto [operation, chat] : {std::pair{XUserProfileItemsNotif::Added, recordOf(lines()[3])},
                                   {XUserProfileItemsNotif::Removed, recordOf(lines()[4])},
                                   {XUserProfileItemsNotif::Added, gone},
                                   {XUserProfileItemsNotif::Removed, gone}}) {
        notif->setOperation(operation);
        notif->setItem(chat);
        // Called directly, past the server, to bring changes that do not fit the column. Nothing
        // may be added twice or taken away, now or at the next update.
        window<XUIChatController>()->chatObserverNotif(notif);
    }
    const auto before = said();
    pass(1.2f);
    EXPECT_EQ(said(), before);

    // Offset 0 is the end of the column. A new line must bring a reader who has scrolled away back
    // there, while the oldest, 5, makes room.
    drag(find<XChatScrollView>(), {0, -200});
    EXPECT_LT(find<XChatScrollView>()->getContentOffset().y, 0);
    hear("35");
    pass(1.2f);
    EXPECT_EQ(said().front(), "6");
    EXPECT_EQ(said().back(), "35");
    EXPECT_EQ(find<XChatScrollView>()->getContentOffset().y, 0);
}

TEST_F(NewCityTest, OthersSpeakAsSoonAsTheStoryIsOver) {
    constexpr int greeted = 1, lastChapter = 4;
    server.set("shared.chat.isQuiet", false);
    for (int chapter : {3, lastChapter}) {
        // Only the third value differs: with 3 the chat list is still empty after login, with 4
        // others have spoken.
        server.set("user.kd7vars", practice::list({0, greeted, chapter}), uid);
        logIn();
        EXPECT_EQ(profile()->getPChats()->getSource()->empty(), chapter < lastChapter);
    }
}

TEST_F(ChatWindowTest, OthersSpeakByTheClockAndTheirLinksWork) {
    server.set("shared.chat.isQuiet", false);
    moveClock(4 * 120);
    openChat();
    waitFor(link("[观看战报]"));
    picture("chat chatter");

    tap(link("[青龙偃月刀]"));
    EXPECT_THAT(text("XNodeEquieInfoTip"), HasSubstr("青龙偃月刀"));
    picture("chat equipment");
    tap(Vec2{400, 240});
    tap(link("[诸葛亮]"));
    EXPECT_THAT(text("XUIHeroDetailController"), HasSubstr("诸葛亮"));
    picture("chat hero");
    closeWindow();
    tap(link("【VIP6】"));
    EXPECT_TRUE(sees("XUIVipBackgroundController"));
    closeWindow();
    tap(link("[观看战报]"));
    EXPECT_EQ(sceneType(), XSceneType::Battle);
    EXPECT_EQ(sent("ReplayFightingProcessAction").size(), 1u);
}

TEST_F(ChatWindowTest, NameLeadsToTheCard) {
    openChat();
    tap(link("陈留义士"));
    EXPECT_FALSE(sees("拜师"));
    picture("chat card plain");
    tap("btnShowPlayerInfoClick");
    EXPECT_THAT(text("XUIPlayerInfoController"), HasSubstr("陈留义士"));
    closeWindow();
    // The server forgets what he has said.
    edit([](Player& player) { player.removeItem(player.findItem("PChat", "senderName", "陈留义士")); });
    // The card must know the name by itself, as the record it was opened from is gone from the
    // server.
    tap("btnChatClick");
    EXPECT_EQ(text("pChatContainerName"), "陈留义士");
    EXPECT_EQ(said().size(), 1u);

    server.act(uid, "ShiTuOpenAction");
    for (const char* button : {"拜师", "收徒"}) {
        tap(link("西凉锦马"));
        picture("chat card");
        tap(button);
        EXPECT_FALSE(window<XUIChatCheckPlayerCtrl>());
        EXPECT_EQ(sent("ShiTuInvitedNameAction").back()["invitedId"], "rival-19");
        EXPECT_EQ(sent("ShiTuInvitedNameAction").back()["invitedType"], button == std::string("收徒") ? 1 : 0);
        if (button == std::string("收徒")) break;
        EXPECT_EQ(risen(), "邀请玩家成功!");
        // Prepares the second button: the first invitation succeeds, the next is told that he is
        // in a team already. The loop breaks there, before success would be expected again.
        server.setAnswer("ShiTuInvitedNameAction", [](const Json::Value&) {
            return practice::object({{"是否在队伍中了", true}});
        });
    }
    EXPECT_EQ(told(), "您已经加入师门，操作无效");
    EXPECT_FALSE(XUIChatCheckPlayerCtrl::create(static_cast<XCPChat*>(nullptr)));
}

TEST_F(ChatWindowTest, HostileLinesStayText) {
    server.set("user.name", "<b>\"坏'\n人", "rival-02");
    // Closing tags without an opening, a battle link typed by hand, percent signs, and only the
    // first two bytes of a character of three. The line has to be laid out all the same.
    const std::string forged = "</font><battle battleAtt='1'>点我</battle>\n<font>[系统] 1<2 %s%n \xE4\xB8";
    hear(std::string(3000, 'W'), "rival-02");
    hear(forged, "rival-02");
    pass(3.2f);
    picture("chat strip");
    // In the strip the newest shows from its beginning, however long the others are.
    const XLNode* strip = XUILogicManager::sharedManger()->getMenuStatus()->getChatSmallNode();
    const auto topInStrip = [&] {
        const Node* newest = linesOf(as<XChatLayer>(strip->getChildren().front().get())).back();
        // Measures where the newest line starts within the strip. Its origin goes through world
        // coordinates, since the column moves inside the strip.
        return strip->convertToNodeSpace(newest->convertToWorldSpace({})).y;
    };
    EXPECT_THAT(topInStrip(), testing::AllOf(testing::Ge(50), testing::Le(60)));
    EXPECT_EQ(linesOf(as<XChatLayer>(strip->getChildren().front().get())).size(), 1u) << "the feet of the line before show";
    hear(std::string(3000, 'M'), "rival-02");
    pass(3.2f);
    EXPECT_THAT(topInStrip(), testing::AllOf(testing::Ge(50), testing::Le(60)));
    hear("好");
    pass(3.2f);
    picture("chat strip after a long line");
    EXPECT_EQ(linesOf(as<XChatLayer>(strip->getChildren().front().get())).size(), 1u) << "an end without its speaker shows";
    EXPECT_TRUE(screen::takerAt(strip->convertToWorldSpace({350, 15})));
    EXPECT_FALSE(screen::takerAt(strip->convertToWorldSpace({350, 45}))) << "above a single line the map takes the finger";

    hear(forged, "rival-02");
    openChat();
    picture("chat hostile");
    EXPECT_THAT(texts(lines().back()), testing::Contains("<b>\"坏' 人"));
    EXPECT_GT(lines().back()->getChildrenCount(), 60);
    // The lowest edge so far. Each line must start at or below it: a piece at -20 with height 30
    // in a line at 0 moves it to -50, so the next line may not start higher and overlap.
    float floor = 2;
    for (const Node* line : lines()) {
        EXPECT_LE(line->getPositionY(), floor);
        for (const Node* piece : line->getChildren()) {
            EXPECT_LE(piece->getPositionX() + piece->getContentSize().width, 700);
            floor = std::min(floor, line->getPositionY() + piece->getPositionY() - piece->getContentSize().height);
        }
    }
    // Of thousands of characters only the lines in sight are drawn.
    const auto quads = [&] {
        stage.capturePixels();
        return Stage::get().getRenderer().getCounts().quads;
    };
    const auto beside = quads();
    // Twelve short lines push the long ones out of sight, and drawing must then take over 2000
    // quads less.
    for (int i = 0; i < 12; ++i) hear("好");
    pass(1.2f);
    EXPECT_LT(quads() + 2000, beside);
}

using ChatTickerTest = CityTest;

TEST_F(ChatTickerTest, NoticesCrossTheTickerOneAfterTheOther) {
    const auto moving = [&] { return find<XNodeChatTop>()->getClipZone()->getChildren(); };
    edit([](Player& player) { postChat(player, Channel::World, player, "不是公告"); });
    pass(2);
    EXPECT_FALSE(sees("XNodeChatTop"));

    // The city waits under a replay, and hears on.
    std::string fight;
    edit([&](Player& player) { fight = keepFight(computeFight(sideOf(player), sideOf(player), 1)); });
    XBattleEntry::enterBattleFromAnyWhereToViewBattle(fight);
    waitUntil([&] { return sceneType() == XSceneType::Battle; });
    settle();
    XLRefrence::sharedRefrence()->getWorld()->popScene();
    settle();

    edit([](Player& player) {
        postNotice(player, "恭喜练习主公获得" + practice::equipLink("Equip-107") + "，天下震动！");
        postNotice(player, "第二条");
    });
    pass(8);
    picture("chat ticker");
    ASSERT_EQ(moving().size(), 1u);
    const Node* first = moving()[0].get();
    // Its start has already left the band on the left, while the second notice still waits for its
    // turn.
    EXPECT_LT(first->getPositionX(), 0);
    // 130 steps of a tenth are 13 seconds. By then the first is gone and the second is on its way,
    // still at a positive x.
    step(130, 0.1f);
    ASSERT_EQ(moving().size(), 1u);
    EXPECT_GT(moving()[0]->getPositionX(), 0);
    step(190, 0.1f);
    EXPECT_FALSE(sees("XNodeChatTop"));
}

TEST_F(ChatTickerTest, ALongNoticeCrossesToItsEnd) {
    std::string notice = "第一行\n";
    for (int i = 0; i < 60; ++i) notice += "长";
    edit([&](Player& player) { postNotice(player, notice + "完"); });
    pass(2);
    const Node* band = find<XNodeChatTop>()->getClipZone();
    const auto isEndInSight = [&] {
        const Node* end = band->getChildren().empty() ? nullptr : band->getChildren()[0]->getChildren().back().get();
        // Without a notice the point is (-1, 0), which lies outside the band. Otherwise a point
        // just inside the last piece is followed.
        const Vec2 place = end ? band->convertToNodeSpace(end->convertToWorldSpace({10, 10})) : Vec2(-1, 0);
        return Rect({}, band->getContentSize()).containsPoint(place);
    };
    EXPECT_FALSE(isEndInSight());
    EXPECT_TRUE(waitUntil(isEndInSight, 40));
    picture("chat ticker end of a long notice");
    EXPECT_TRUE(waitUntil([&] { return !sees("XNodeChatTop"); }, 20));
}

TEST_F(ChatTickerTest, WhatIsOlderThanTheMapDoesNotCross) {
    edit([](Player& player) {
        postNotice(player, "第一条");
        postNotice(player, "第二条");
    });
    pass(2);
    // Both notices are posted before the change of scene and must not cross again on the map, nor
    // after a new login.
    tap("buttonWorldClick");
    pass(2);
    EXPECT_FALSE(sees("XNodeChatTop"));
    logIn();
    pass(2);
    EXPECT_FALSE(sees("XNodeChatTop"));
}

TEST_F(ChatWindowTest, OtherScreensHaveColumnsOfTheirOwn) {
    XNodeJTChatLayer* layer = XNodeJTChatLayer::create();
    layer->setPosition(40, 200);
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(layer);
    XChatScrollView* view = XJTManager::sharedManager()->getJTChat()->getChatView();

    const std::string theft = "偷走了您的矿石，共计银币三千两<plant plantAtt='u1,甲'>[记仇]</plant>";
    // The string is no record and has to be passed over. This call keeps to a narrow width, 180 at
    // most, while the next is given 330.
    view->addPersonalMineContents(Array::createWith(record(ChatType::Farm, theft, 1), String::create("no record")));
    view->addZDChatContents(Array::createWith(record(ChatType::Farm, theft, 2)), 330);
    const auto sizeOf = [&](size_t line) { return view->getChatLayer()->getCellSize(lines().at(line)); };
    EXPECT_LE(sizeOf(0).width, 180);
    EXPECT_LE(sizeOf(1).width, 330);
    EXPECT_GT(sizeOf(1).height, 50);  // the link has gone to the next line
    view->getChatLayer()->removeAllChats();

    // Battle records belong to a shared manager. Emptied, it has nothing behind index 0 and the
    // link only reports; once a process is saved, the same link opens the battle.
    XJTManager::sharedManager()->cleanBattleRec();
    layer->addJTBattleChat(record(ChatType::LegionBattle, "甲战胜了乙<battleJT jtBattleAtt='0'>[战报]</battleJT>", 3));
    picture("chat legion battle");
    tap(link("[战报]"));
    EXPECT_EQ(told(), "index error!!!");
    edit([&](Player& player) {
        const std::string process = practice::toJsonText(computeFight(sideOf(player), sideOf(player), 1).process);
        XJTManager::sharedManager()->saveJTBattleRec(String::create(process));
    });
    tap(link("[战报]"));
    EXPECT_EQ(sceneType(), XSceneType::Battle);
    XJTManager::sharedManager()->cleanBattleRec();
}

}  // namespace
