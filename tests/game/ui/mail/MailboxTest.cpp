/*
 * Plays the mailbox through taps and typed text, then compares the drawn rows, the messages told
 * and the requests that reached the practice server. A test first shapes the stored mails, then
 * opens a tab and acts on its rows. Refused or held answers are arranged before the tap that asks
 * for them, since they apply to a request still to come. The fixture's helpers keep no state and
 * look up the nodes on each call, so they reflect the window as it is drawn at that moment.
 */
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/mail/XMailCellItem.h"
#include "game/ui/mail/XMailScrollView.h"
#include "game/ui/mail/XUIMailController.h"
#include "game/ui/mail/XUINodeMailBattle.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "practice/battle/Fight.h"
#include "practice/mail/Mail.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLTextFieldTTF.h"

namespace {

using practice::object;
using practice::Player;
using testing::StartsWith;

// The helpers for rows and letter body need an open mail window, while isGlowing reads the button
// of the status menu and works without one.
struct MailboxTest : CityTest {
    void openOn(const char* tab) {
        tap("界面按钮_邮件");
        tap(tab);
    }
    // A row reads as its kind or partner in brackets followed by the beginning of the letter, in
    // the order drawn from top to bottom.
    std::vector<std::string> listed() const {
        std::vector<std::string> all;
        for (Node* each : rows()) all.push_back(text(each));
        return all;
    }
    // A status node that was taken out of its row keeps its texture rectangle, so the parent is
    // checked first. Rectangles are compared because the row's sprite and the common picture are
    // two different objects.
    bool showsPicture(int index, int picture) const {
        const XLGraph* status = as<XMailCellItem>(as<XLTableViewCell>(row(index))->getContent())->getMailStatusNode();
        return status->getParent() && status->getTextureRect() == commonPicture(picture)->getTextureRect();
    }
    // Relies on the scroll view being the first child of XMailScrollView, so a letter must be
    // shown when this is called.
    XLScrollView* body() const { return as<XLScrollView>(find<XMailScrollView>()->getChildren().front().get()); }
    // Of a text that is set character by character.
    int charactersShown() const { return body()->getContainer()->getChildren().front()->getChildrenCount(); }
    // Needs an open composer. The text replaces what the field held, so a refused letter can be
    // followed directly by the next attempt.
    void write(const std::string& text) {
        type("mailContentContainer", text);
        tap("btnSendMailClick");
    }
    // The glow consists of children of the button's normal image, and one visible child is enough.
    static bool isGlowing() {
        return std::ranges::any_of(XMenuStatus::getSMail()->getNormalImage()->getChildren(),
                                   [](const Node* light) { return light->isVisible(); });
    }
};

TEST_F(MailboxTest, ButtonGlowsUntilTheLastMailIsRead) {
    tap("界面按钮_邮件");
    EXPECT_EQ(text("noticeTitle"), "公告");
    picture("mail notice");
    tap("收件箱");
    picture("mail received unselected");
    EXPECT_THAT(listed(), ElementsAre("[系统]主公，城中一切安好。", "[玩家]久闻主公大名！ 改日愿与主",
                                      StartsWith("[战报]陈留义士率军来犯")));
    EXPECT_FALSE(sees("btnDeletOne"));

    // The refused read must leave row 0 with picture 519. The second tap is answered and changes
    // it to 518, and the button still glows because other mail is unread.
    refuseNext("ReadMailAction", "稍后再试");
    tapRow(0);
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_TRUE(showsPicture(0, 519));
    tapRow(0);
    EXPECT_TRUE(showsPicture(0, 518)) << "it is the selected one";
    EXPECT_TRUE(isGlowing());
    tapRow(1);
    picture("mail received");
    EXPECT_TRUE(showsPicture(1, 518));
    EXPECT_THAT(text("mailSenderLabel"), StartsWith("发件人:常山一杆枪("));
    tapRow(2);
    tapRow(1);
    // Refused requests count too. Two of the five row taps went to row 0, so the last three taps
    // sent a single request between them: a letter that is already read is not reported again.
    EXPECT_EQ(sent("ReadMailAction").size(), 3u);
    closeWindow();
    EXPECT_FALSE(isGlowing());
}

TEST_F(MailboxTest, MailIsFilteredAndDeleted) {
    openOn("收件箱");
    tapRow(1);
    // A tap on a filter button hides one kind: the first hides system mails, the second battle
    // reports. The player's letter is what remains.
    tap(Target("btnFilterClick").at(0));
    tap(Target("btnFilterClick").at(1));
    picture("mail filtered");
    EXPECT_THAT(listed(), ElementsAre(StartsWith("[玩家]")));
    refuseNext("MailRemoveAction", "删不掉");
    tap("btnDeletOne");
    EXPECT_EQ(told(), "删不掉");
    tap("btnDeletOne");
    EXPECT_EQ(told(), "删除邮件成功");
    for (const char* gone : {"btnDeletOne", "fastReplyButton", "mailSenderLabel"}) EXPECT_FALSE(sees(gone)) << gone;
    EXPECT_THAT(listed(), IsEmpty()) << "the filters stay";
    // Leaving the tab and coming back drops both filters, so the system mail and the report return
    // while the deleted letter stays away.
    tap("发件箱");
    tap("收件箱");
    EXPECT_THAT(listed(), ElementsAre(StartsWith("[系统]"), StartsWith("[战报]")));

    // The server takes away the mail that is being read.
    tapRow(1);
    // typeId 2 is the battle report, which is row 1 here. Its buttons stay on the screen after the
    // server has dropped it, so the deletion has to end in a message instead of a removed row.
    edit([](Player& player) { player.removeItem(player.findItem("PReceiveMail", "typeId", 2)); });
    tap("checkOutButton");
    tap("btnCloseClick");
    tap("btnDeletOne");
    EXPECT_EQ(told(), "没有可以删除的信件");
    tap("全部删除");
    EXPECT_EQ(told(), "删除邮件成功");
    EXPECT_TRUE(sees("暂无信件"));
    // A new login loads the mails from the server again, which shows that the deletion was stored
    // and not just hidden in the window.
    logIn();
    openOn("收件箱");
    EXPECT_THAT(listed(), IsEmpty());
}

// Deleting everything is bound to the letters the list has shown. What a filter hides, or what
// arrived since the list was drawn, has to survive.
TEST_F(MailboxTest, AllThatIsListedIsDeletedAndNoMore) {
    openOn("收件箱");
    const Target reports = Target("btnFilterClick").at(1);
    tap(reports);
    // These three arrive after the list was drawn. The first deletion therefore leaves the new
    // system mail, the second takes it, and the two reports reappear once their filter is off. The
    // mail whose typeId becomes 4 was not among the listed ones.
    edit([](Player& player) {
        postSystemMail(player, "", "新");
        postBattleReport(player, "", "新");
        postSystemMail(player, "", "别类")["typeId"] = 4;
    });
    tap("全部删除");
    EXPECT_EQ(told(), "删除邮件成功");
    EXPECT_THAT(listed(), ElementsAre("[系统]新"));
    tap("全部删除");
    EXPECT_THAT(listed(), IsEmpty());
    tap(reports);
    EXPECT_THAT(listed(), ElementsAre("[战报]新", StartsWith("[战报]陈留义士")));
    tap("全部删除");
    EXPECT_THAT(listed(), IsEmpty()) << "no filter hides the last letter, but it has not been listed";
}

TEST_F(MailboxTest, ADeletionSelectsTheNextLetterButNoneOfTheReceived) {
    for (const char* text : {"一", "二", "三"}) {
        // The letters go straight to the server, which takes the content in base64. Moving the
        // clock between them gives them different send times and so a definite order.
        server.act(uid, "SendMailAction", object({{"receiverNick", "常山一杆枪"}, {"content", practice::toBase64(text)}}));
        moveClock(1);
    }
    openOn("发件箱");
    // With the newest on top the rows are 三, 二, 一. Deleting 二 at row 1 moves the selection to the
    // row below it, 一.
    tapRow(1);
    tap("btnDeletOne");
    EXPECT_EQ(text("XMailScrollView"), "一");
    tap("收件箱");
    tapRow(0);
    // Four mails are now stored, but three rows stay drawn. The deletion draws the list anew: 4 -
    // 1 = 3 rows, the late one among them, and with nothing selected the delete button is gone.
    edit([](Player& player) { postSystemMail(player, "", "别类")["typeId"] = 4; });
    EXPECT_EQ(rows().size(), 3u) << "it is drawn once";
    tap("btnDeletOne");
    EXPECT_EQ(rows().size(), 3u) << "without a filter every kind is listed";
    EXPECT_FALSE(sees("btnDeletOne"));
}

TEST_F(MailboxTest, ARowLeadsBackFromALetterThatWasBegun) {
    const std::string letter = practice::toBase64("在吗");
    // The sent and the service tab need a letter to return to, so one is posted for either. The
    // inbox has its own from the start.
    server.act(uid, "SendMailAction", object({{"receiverNick", "常山一杆枪"}, {"content", letter}}));
    server.act(uid, "SendGMailAction", object({{"content", letter}}));
    catchUp();
    tap("界面按钮_邮件");
    for (const auto& [tab, write] : {std::pair{"收件箱", "写信"}, {"发件箱", "写信"}, {"客服", "联系客服"}}) {
        tap(tab);
        tapRow(0);
        tap(write);
        type("mailContentContainer", "半封信");
        // A second tap on the writing button must keep the draft. A tap on the row then closes the
        // composer and shows the letter again.
        tap(write);
        EXPECT_EQ(text("mailContentContainer"), "半封信") << tab;
        tapRow(0);
        EXPECT_FALSE(sees("btnSendMailClick")) << tab;
        EXPECT_TRUE(sees("XMailScrollView")) << tab;
    }
}

TEST_F(MailboxTest, LetterIsAnsweredAndTheAnswerComes) {
    openOn("收件箱");
    tapRow(1);
    // The place is taken before the first tap, because the button may be gone when the second one
    // lands. That second tap hits whatever the composer has put there and must not send a letter.
    const Vec2 reply = screen::middleOf(node("回复"));
    tapHastily("回复");
    StageTest::tap(reply);  // a double tap
    settle();
    EXPECT_THAT(sent("SendMailAction"), IsEmpty());
    EXPECT_EQ(text("receiverLabel"), "常山一杆枪");
    // Three refusals in turn: an empty letter, a text that breaks the rules and a receiver who
    // does not exist. The draft has to outlast the last one, so correcting the name is enough to
    // send it.
    write("");
    EXPECT_EQ(told(), "请输入信件内容");
    write("a***");
    EXPECT_EQ(told(), "输入内容不符合规范");
    type("receiverLabel", "无名氏");
    write("1<2 & 3");
    EXPECT_EQ(told(), "该玩家不存在");
    EXPECT_EQ(text("mailContentContainer"), "1<2 & 3");
    type("receiverLabel", "常山一杆枪");
    picture("mail composer");
    tap("btnSendMailClick");
    EXPECT_EQ(told(), "发送成功");
    EXPECT_FALSE(Keyboard::get().getField());
    EXPECT_TRUE(sees("fastReplyButton"));

    tap("发件箱");
    picture("mail sent");
    EXPECT_THAT(listed(), ElementsAre("[常山一杆枪]1<2 & 3"));
    set("user.name", "新名字");
    // Changing tabs builds the list after the player's name has changed. The sent letter must
    // still be recognised as his own.
    tap("收件箱");
    tap("发件箱");
    EXPECT_THAT(listed(), ElementsAre("[常山一杆枪]1<2 & 3")) << "it is still his";
    // 1<2 & 3 has seven characters counting both spaces, one node for each, so < and & were
    // neither read as markup nor shown as escapes.
    EXPECT_EQ(charactersShown(), 7);
    tap("btnDeletOne");
    EXPECT_EQ(sent("MailRemoveAction").back()["mailboxType"], 1);
    EXPECT_FALSE(sees("btnDeletOne"));
    // The answer is due later, so the clock moves on and the client fetches the news before the
    // inbox is opened.
    moveClock(60);
    catchUp();
    tap("收件箱");
    EXPECT_THAT(listed().front(), StartsWith("[玩家]来信收悉"));
}

TEST_F(MailboxTest, CustomerServiceAnswers) {
    openOn("客服");
    for (const char* question : {"第一问", "第二问"}) {
        tap("联系客服");
        write(question);
        pass(1);
    }
    EXPECT_THAT(listed(), ElementsAre("[客服]第一问", "[客服]第二问"));
    EXPECT_TRUE(showsPicture(0, 522));
    EXPECT_EQ(charactersShown(), 3);
    moveClock(60);
    catchUp();
    tap("联系客服");
    write("第三问");
    picture("mail service");
    EXPECT_TRUE(showsPicture(0, 521));
    // The question alone has 3 characters. Once the answer has come, the body must hold more than
    // 3 + 29 + 5 = 37, and the picture of row 0 changes from 522 to 521.
    EXPECT_GT(charactersShown(), 3 + 29 + 5);
    tap("全部删除");
    EXPECT_THAT(listed(), IsEmpty());
}

TEST_F(MailboxTest, CardAndInformationLeadToALetter) {
    // First way to a letter: the sender's name in the chat opens his card, and the card opens the
    // composer. The chat field had the keyboard and must have given it up by then.
    tap("界面按钮_聊天");
    tap("btnChatTypeClickBig");
    edit([](Player& player) {
        player.addItem("PChat", object({{"senderUid", "rival-03"}, {"senderName", "吴郡渔翁"}, {"vipType", -1}}));
    });
    pass(1.2f);
    tap("chatFieldContainer");
    tap(Target("吴郡渔翁").in("XChatScrollView"));
    tap("btnMailClick");
    EXPECT_FALSE(Keyboard::get().getField()) << "his letter would be typed into the chat below";
    EXPECT_EQ(text("receiverLabel"), "吴郡渔翁");
    closeWindow();
    // Second way, through the player information. After sending, the sent letters are listed, with
    // the receiver's name in the brackets.
    tap("btnShowPlayerInfoClick");
    tap("buttonLetterClicked");
    write("有鱼卖吗");
    EXPECT_THAT(listed(), ElementsAre("[吴郡渔翁]有鱼卖吗"));
    EXPECT_THAT(text("mailConstStr"), StartsWith("收件人:吴郡渔翁("));
}

// The notice outside the window leads to the reward first. When the rewards are taken it leads to
// the attack report, and once that has been seen it disappears.
TEST_F(MailboxTest, NoticeLeadsToTheRewardAndThenToTheAttack) {
    edit([](Player& player) {
        postRewardMail(player, "", "坏<了", {{"token", 1}})["sendTime"] = 1;
        const Player& raider = practice::playerOf("rival-05");
        postAttackReport(player, raider, false, keepFight(computeFight(sideOf(raider), sideOf(player), 1)));
    });
    const int gold = profile()->getGold();
    tap(screen::middleOf(find<XUINodeMailBattle>()->getIcon()) + Vec2{15, -15});
    picture("mail reward");
    EXPECT_FALSE(sees("btnDeletOne"));
    // Three taps land on the same place: the first takes the reward, the second follows before
    // anything has settled, and the third comes when the delete button may have appeared there.
    // One reward request and no deletion may result.
    const Vec2 take = screen::middleOf(node("领取"));
    tapHastily("领取");
    StageTest::tap(take);  // a double tap
    settle();
    tap(take);  // and an impatient one
    EXPECT_EQ(sent("MailRewardsAction").size(), 1u);
    EXPECT_THAT(sent("MailRemoveAction"), IsEmpty()) << "an impatient tap has deleted the mail";
    EXPECT_THAT(risen(), HasSubstr("元宝 +100"));
    EXPECT_EQ(profile()->getGold(), gold + 100);
    EXPECT_TRUE(showsPicture(0, 518));
    EXPECT_TRUE(sees("btnDeletOne"));
    // Repeating the very same request must be refused by the server as well, so the reward is not
    // paid twice.
    EXPECT_NE(server.act(uid, "MailRewardsAction", sent("MailRewardsAction").back())["code"], 200);
    // The mail with the untaken reward survives the deletion of the rest.
    tap("全部删除");
    EXPECT_THAT(listed(), ElementsAre(StartsWith("坏<了")));
    tapRow(0);
    EXPECT_GT(charactersShown(), 3);
    tap("领取");
    closeWindow();

    tap("showMailBtnClick");
    EXPECT_THAT(text("XMailScrollView"), StartsWith("颍川书生率军来犯"));
    EXPECT_TRUE(showsPicture(0, 568));
    closeWindow();
    EXPECT_FALSE(sees("XUINodeMailBattle"));
}

TEST_F(MailboxTest, ReportIsReplayedAndCounteredOnce) {
    // Logging in again leads out of the battle scene in which the step before has ended, back to
    // where the mail button can be tapped.
    const auto openReport = [&] {
        logIn();
        openOn("收件箱");
        tap("[战报]");
        tap("查看战报");
    };
    openReport();
    picture("mail report");
    tap("btnShowPlayerInfoClick");
    EXPECT_THAT(text("XUIPlayerInfoController"), HasSubstr("陈留义士"));
    closeWindow();
    tap("btnShowBattleClick");
    EXPECT_EQ(sceneType(), XSceneType::Battle);
    EXPECT_EQ(sent("ReplayFightingProcessAction").size(), 1u);

    openReport();
    tap("btnCounterClick");
    answer(true);
    EXPECT_EQ(sceneType(), XSceneType::Battle);
    EXPECT_EQ(sent("PlayerForeignBattleAction").at(0)["targetPVPUid"], "rival-02");
    openReport();
    EXPECT_FALSE(canTap("btnCounterClick"));
}

// The countryID of a report decides which action replays it: 100, 201 and 202 each ask for a
// different one. The isStored checks confirm that the answer has reached the manager that belongs
// to it.
TEST_F(MailboxTest, ReportsOfLegionsAskForTheirBattle) {
    const auto war = XJTManager_War::sharedManager;  // each login has a new one
    const struct {
        int country;
        const char* action;
        std::function<bool()> isStored;
    } cases[] = {
        {100, "AllianceBattleReplayAction", [] { return XJTManager::sharedManager()->getBattleProcess(); }},
        {201, "AllianceWarEnterSceneAction", [=] { return war()->getZoneID() == 1 && war()->getRecording() == 0; }},
        {202, "AllianceWarLogAction", [=] { return war()->getZoneID() == 1 && war()->getRecording() == 1; }},
    };
    for (const auto& each : cases) {
        server.setAnswer(each.action, [](const Json::Value&) { return object({{"位置", 1}, {"页数", 2}, {"记录", 1}}); });
        // The report is changed before the login that follows, so the client loads it with the new
        // countryID and reportId.
        server.edit([&](Player& player) {
            const practice::Record report = player.findItem("PReceiveMail", "typeId", 2);
            report["countryID"] = each.country;
            report["reportId"] = "battle-7";
        });
        logIn();
        openOn("收件箱");
        tap("[战报]");
        tap("clickMail");
        EXPECT_EQ(sent(each.action).size(), 1u) << each.action;
        EXPECT_TRUE(each.isStored()) << each.action;
    }
    EXPECT_EQ(sent("AllianceBattleReplayAction").at(0)["replayBattleUid"], "battle-7");
}

TEST_F(MailboxTest, HostileMailStaysText) {
    // Markup, format specifiers and the first two bytes of a three-byte character. The broken
    // character must come out as a single ? in front of the first 长, and the rest must appear as
    // written.
    const std::string forged = "<font color='#FF0000'>%s%n</font>\n\xE4\xB8";
    std::string endless;
    for (int i = 0; i < 3000; ++i) endless += "长";
    server.set("user.name", "<b>\"%s", "rival-02");
    // One added to sendTime makes this the newest letter, which puts it at row 0.
    edit([&](Player& player) { postLetter(player, practice::playerOf("rival-02"), forged + endless).add("sendTime", 1); });
    openOn("收件箱");
    tapRow(0);
    picture("mail hostile");
    // The preview ends after 13 characters: <font color=' is exactly that long.
    EXPECT_EQ(listed().front(), "[玩家]<font color='");
    EXPECT_THAT(text("mailSenderLabel"), StartsWith("发件人:<b>\"%s("));
    EXPECT_THAT(text("XMailScrollView"), StartsWith("<font color='#FF0000'>%s%n</font>\n?长"));
    EXPECT_GT(body()->getInnerSize().height, 3000);
    const float top = body()->getContentOffset().y;
    drag(body(), {0, 100});
    EXPECT_GT(body()->getContentOffset().y, top);
}

TEST_F(MailboxTest, AnswersAfterTheMailboxHasGoneHarmNothing) {
    // The deletion stands last because it empties the inbox, from which the first case needs a
    // row.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"ReadMailAction", [&] { tap("收件箱"), tapRow(0); }},
        {"MailRewardsAction", [&] { tap("奖励"), tap("领取"); }},
        {"SendGMailAction", [&] { tap("客服"), tap("联系客服"), write("在吗"); }},
        {"MailRemoveAction", [&] { tap("收件箱"), tap("全部删除"); }},
    };
    for (const auto& [action, play] : cases) {
        tap("界面按钮_邮件");
        // The answer is held until the scene with the mailbox has been replaced. When it is
        // released, its handler finds no window, and no waiting sign may remain.
        hold(action);
        play();
        XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Home);
        settle();
        release(action);
        EXPECT_EQ(sent(action).size(), 1u) << action;
        EXPECT_FALSE(isWaiting()) << action;
    }
}

}  // namespace
