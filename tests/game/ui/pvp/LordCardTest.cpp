/*
 * Reads the card of a lord in its three forms: the player's own, one spied out and the public one
 * of a rival. Labels are found by their numeric tags, so the tests depend on the tag layout of the
 * windows. A spied card is built straight from the JSON text of an answer, which lets a test feed
 * it broken data as well as that of the practice server. A second suite checks when the notice of
 * mails is visible, by rewriting the player's mails and building a fresh node for each case.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/lord/XNodeKingBottomSpy.h"
#include "game/ui/mail/XUINodeMailBattle.h"
#include "game/ui/pvp/XUIKingTopSpyCtrl.h"
#include "game/ui/settings/XUIPlayerInfoController.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

using practice::object;
using practice::Player;

struct LordCardTest : CityTest {
    XLNode* card() const { return window()->getXuiNode(); }
    std::string field(int tag) const { return card()->tgetXLLabelTTF(tag)->getString(); }
    void spy(const std::string& answer) { open(XUIKingTopSpyCtrl::create(XCAsObject::createWithJsonStr(answer))); }
    Node* inFormation(int tag) const { return find<XNodeKingBottomSpy>()->getChildren().front()->getChildByTag(tag); }
    // A station number is used twice: for the seat within the formation and for the part of that
    // seat which takes the tap.
    void tapSeat(int station) { tap(inFormation(station)->getChildByTag(station)); }
    // "0110000": which parts are worn.
    std::string worn() const {
        // Tags 10 to 16 are the seven places for equipment, and each adds its number of children.
        // One piece in the third place gives "0010000".
        std::string parts;
        for (int tag = 10; tag <= 16; ++tag) parts += std::to_string(inFormation(tag)->getChildren().size());
        return parts;
    }
};

TEST_F(LordCardTest, TheOwnCardKeepsANewDescription) {
    tap("btnHeadClick");
    picture("own card");
    EXPECT_EQ(field(0) + field(2) + field(30) + field(31), "练习主公(30级)校尉22.50+1↑");
    EXPECT_EQ(node<XLLabelTTF>("“逍遥津守将”前来征讨")->getColor(), (Color3B{255, 0, 0}));
    EXPECT_EQ(node<XLLabelTTF>("您征讨“锦帆游侠”")->getColor(), (Color3B{0, 255, 0}));
    set("user.level", 31);
    // The card is still open here, so it has to follow the profile without being opened again.
    EXPECT_EQ(field(0), "练习主公(31级)");
    type(card()->getChildByTag(20), "天下英雄，唯使君与操耳");
    closeWindow();
    // Logging in anew shows that the description was kept by the server and not just by the
    // window.
    logIn();
    tap("btnHeadClick");
    EXPECT_TRUE(sees("天下英雄，唯使君与操耳"));
}

TEST_F(LordCardTest, ALongDescriptionIsReadFromItsBeginning) {
    std::string description = "起兵于涿郡，";
    for (int i = 0; i < 10; ++i) description += "转战千里，";
    set("user.description", description + "终成大业。");
    tap("btnHeadClick");
    picture("own card with a long description");
    const Label* field = find<XLTextFieldTTF>();
    ASSERT_TRUE(field);
    // The qualified call bypasses virtual dispatch and takes the string of the Label base, in
    // which the text must start at its beginning.
    EXPECT_TRUE(field->Label::getString().starts_with("起兵")) << field->Label::getString();
}

// Two moments at which the card may vanish: with its records still under way, and with the text
// field attached to the keyboard. Neither may leave a question or a notice behind.
TEST_F(LordCardTest, ItMayGoWhileItWaitsForRecordsOrHoldsTheKeyboard) {
    hold("UpdatePVPRecordAction");
    tap("btnHeadClick");
    closeWindow();
    release("UpdatePVPRecordAction");
    tap("btnHeadClick");
    find<XLTextFieldTTF>()->attach();
    goToCover();
    EXPECT_EQ(question() + told(), "");
}

TEST_F(LordCardTest, TheOwnBadgeIsThatOfALivingVipOrOfATrial) {
    const struct {
        int level, shown;
        bool isAlive, isTrial, hasBadge;
    } cases[] = {{12, 112, true, false, true},
                 {15, 16, true, false, false},
                 {3, 3, false, true, false},
                 {0, 0, false, true, true},
                 {0, 0, true, false, false}};
    // The badge is the graph with tag 100. A living level 12 shown as 112 has it, 15 shown as 16
    // has not. A trial brings it at level 0 but not at level 3, and level 0 without a trial stays
    // bare.
    for (const auto& each : cases) {
        profile()->setVipLevel(each.level);
        profile()->setVipShowLevel(each.shown);
        profile()->setIsVipAlive(each.isAlive);
        profile()->setIsNewHandExtend(each.isTrial);
        tap("btnHeadClick");
        EXPECT_EQ(card()->tgetXLGraph(100) != nullptr, each.hasBadge) << each.level << " " << each.shown;
        closeWindow();
    }
}

TEST_F(LordCardTest, SpiesShowEachHeroWithWhatHeWears) {
    spy(practice::toJsonText(server.act(uid, "SpyTargetAction", object({{"targetPVPUid", "rival-30"}}))["data"]));
    EXPECT_EQ(field(0) + text("labelFormName") + text("labelHeroName") + worn(), "天下归心无敌手(60级)锋矢阵司马懿0000000");
    tapSeat(2);
    picture("spy card");
    EXPECT_EQ(text("labelHeroName") + text("labelHeroLV") + worn(), "吕布56级1111111");
    // Nothing changes on a tap at station 9, so the hero chosen before stays on the card.
    tapSeat(9);
    EXPECT_EQ(text("labelHeroName"), "吕布");
    tapSeat(5);
    EXPECT_EQ(text("labelHeroName") + worn(), "曹操1000000");
    // A spied card must not ask for the player's own battle records.
    EXPECT_THAT(sent("UpdatePVPRecordAction"), IsEmpty());
}

TEST_F(LordCardTest, WhatHasNoPlaceIsLeftOutAndNobodyIsNotThePlayer) {
    // The number 4 is no hero and station 12 has no seat, so both are dropped. Of two heroes at
    // station 3 the later one stays. Equipment indexes -9 and 7 lie outside the seven places;
    // index 2 fills the third, hence "0010000".
    spy(R"({"userInfo": {"formation": "unknown", "heros": [4, {"station": 12, "icon": "jiang_lvbu.png"}, {"station": 3, "name": "前"},
        {"station": 3, "name": "后", "equips": [{"equipIndex": -9}, {"equipIndex": 7}, {"equipIndex": 2, "equipIcon": "zb_301.png"}]}]}})");
    tapSeat(3);
    EXPECT_EQ(text("labelFormName") + text("labelHeroName") + worn(), "阵法后0010000");
    EXPECT_EQ(inFormation(1)->getChildren().size(), 1u);
    closeWindow();

    // An empty answer gives the card's defaults, level 0 and "无", and not the values of the player
    // himself.
    spy("{}");
    EXPECT_EQ(field(0) + field(2) + field(5) + field(30), "无(0级)无这个家伙很懒，什么也没留下0");
}

TEST_F(LordCardTest, ARivalsPublicCardMakesHimAnEnemy) {
    open(XUIPlayerInfoController::create("rival-16"));
    EXPECT_THAT(texts(), testing::IsSupersetOf({"常山一杆枪", "28级", "桃园盟", "21.00", "+2↑"}));
    picture("public card");
    tap("buttonAddBadClicked");
    EXPECT_EQ(server.get("hidden.enemies.0"), "rival-16");
}

// ---------------------------------------------------------------- the notice of mails

using MailNoticeTest = CityTest;

TEST_F(MailNoticeTest, ShowsForAttacksForANewPlayersMailAndForRewards) {
    const struct {
        const char *className, *mail;
        int offerDays;
        bool areRewardsOpen, shows;
    } cases[] = {
        {"PReceiveMail", R"({"typeId": 2, "isAtked": true})", 0, false, true},
        {"PReceiveMail", R"({"typeId": 2, "isAtked": true, "hasRead": true})", 0, false, false},
        {"PReceiveMail", R"({"typeId": 2})", 30, false, false},
        {"PReceiveMail", R"({"typeId": 0})", 30, false, true},  // more milliseconds than an int holds
        {"PReceiveMail", R"({"typeId": 0})", 1, false, false},
        {"PRewardMail", R"({"haveAtta": true, "hasRead": true})", 0, true, true},
        {"PRewardMail", R"({"haveAtta": true})", 0, false, false},
        {"PRewardMail", "{}", 0, true, false},
    };
    set("definitions.userProfileDefinition.initNewUserDoubleGoladOpen", true);
    for (const auto& each : cases) {
        set("definitions.userProfileDefinition.initNewUserDoubleXuanbiOrGoldDay", each.offerDays);
        set("definitions.mailDefinition.openMailRewards", each.areRewardsOpen);
        // Mails of both kinds are cleared first, so that one left from the previous case cannot
        // decide the next.
        edit([&](Player& player) {
            for (const char* kind : {"PReceiveMail", "PRewardMail"}) {
                for (const practice::Record& mail : player.items(kind)) player.removeItem(mail);
            }
            player.addItem(each.className, practice::fromJsonText(each.mail));
            player["lastActiveTime"] = practice::now();
            // The role is two days old: an offer of 30 days still runs and one of 1 day is over.
            // Thirty days are 2,592,000,000 milliseconds, while an int ends at 2,147,483,647.
            player["newPlayerRoleStartTime"] = practice::now() - 2 * practice::day;
        });
        EXPECT_EQ(XUINodeMailBattle::create()->isVisible(), each.shows) << each.mail << each.offerDays;
    }
}

}  // namespace
