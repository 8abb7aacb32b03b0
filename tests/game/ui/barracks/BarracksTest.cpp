/*
 * Plays the levy window and the automatic supplement window of the barracks. The tests set up the
 * player's numbers, tap through a window, and then compare its labels with the profile and with
 * the requests sent. The supplement uses one action for buying, for switching and for asking how
 * much time is left, so tests that count or refuse this action must allow for the question sent on
 * opening.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "tests/game/CityFixture.h"

namespace {

class BarracksTest : public CityTest {
protected:
    void openLevy() { openFeature(XUIControllerCreator::Soldiers); }
    void openSupplement() { openByName("XUIAutoSoldiersSupplement"); }
    void buyOffer(int index) { tap(Target("购买").in(row(index))); }
    // Joins the state text and the tick, so that one comparison covers both switches.
    std::string switches() const { return text("isOpenLabel") + (sees("buttonSelect") ? " ticked" : ""); }
};

TEST_F(BarracksTest, FreeLevyIsToldWhenItsEffectIsOver) {
    set("user.collectFreeSoldierTimes", 4);
    openLevy();
    tap("buttonFreeSoldierLevy");
    // Stops in the middle of the effect, where the message must not have risen yet.
    pass(0.4f);
    picture("levy effect");
    EXPECT_EQ(risen(), "");
    pass(1);
    EXPECT_EQ(risen(), "募得士兵1500");
    // The player starts with 18000 soldiers, and the free levy adds 1500.
    EXPECT_EQ(text("labelSoldierNumber"), "19500/30000");
    EXPECT_EQ(text("labelFreeSoldierTimes"), "5/5");

    tap("buttonFreeSoldierLevy");
    EXPECT_EQ(told(), "今日义兵已经招募完了");
}

TEST_F(BarracksTest, PaidLevyTellsWhatWasSent) {
    set("user.crop", 20);
    openLevy();
    // With the slider still untouched, the tap must send nothing.
    tap("buttonSoldierLevyClicked");
    EXPECT_THAT(sent("CollectPaySoldierAction"), IsEmpty());
    // One crop levies five soldiers, so 20 crop allow 100, and 70 of them cost 14. The 6 crop left
    // over allow the 30 of the second levy.
    slideTo(70);
    EXPECT_EQ(text("labelSoldierLevyNumber") + " " + text("labelCropNumber"), "70/100 14");
    picture("levy");
    tap("buttonSoldierLevyClicked");
    tap("buttonSoldierMaxClicked");
    pass(1.5f);
    EXPECT_EQ(risen(), "募得士兵70");
    EXPECT_EQ(text("labelSoldierLevyNumber"), "30/30");

    tap("buttonSoldierLevyClicked");
    closeWindow();  // in mid-effect
    pass(1.5f);
    EXPECT_EQ(risen(), "");
    // Closing the window drops the message but not the levy: 70 and 30 soldiers used up all 20
    // crop.
    EXPECT_EQ(profile()->getCrop(), 0);
    EXPECT_EQ(profile()->getSoldier(), 18100);
}

TEST_F(BarracksTest, SupplementIsBoughtCountsDownAndFillsTheBarracks) {
    const int gold = profile()->getGold();
    openSupplement();
    EXPECT_EQ(text("leftTimeLabel"), "0天  00 : 00 : 00");
    EXPECT_EQ(switches(), "自动补兵未开启");
    EXPECT_FALSE(isEnabled("buttonOpen"));

    buyOffer(1);
    buyOffer(0);
    EXPECT_EQ(profile()->getGold(), gold - 120);
    EXPECT_EQ(profile()->getSoldier(), profile()->getSoldierMax());
    moveClock(3600);
    pass(2);
    // The two offers add up to 8 days. An hour and two seconds later, 7 days and 22:59:58 remain.
    EXPECT_THAT(text("leftTimeLabel"), testing::StartsWith("7天  22 : 59"));

    // While the answer is held, a change to the profile arrives; it must not put the switch back
    // to its old state.
    hold("AutoSoldiersSupplementAction");
    tap("buttonUnSelect");
    set("user.token", 5);
    EXPECT_EQ(switches(), "自动补兵已开启 ticked") << "the switch stays where he has moved it";
    release("AutoSoldiersSupplementAction");
    EXPECT_EQ(switches(), "自动补兵已开启 ticked");
    picture("supplement");
    server.set("user.crop", 0);
    set("user.soldier", 0);
    // Crop and soldiers were both set to 0, yet the barracks must be full again as long as the
    // supplement runs with its tick.
    EXPECT_EQ(profile()->getSoldier(), profile()->getSoldierMax());

    tap("buttonOpen");
    EXPECT_EQ(switches(), "自动补兵已关闭");
    EXPECT_FALSE(profile()->getIsCoinBuyCrop());
    tap("buttonOpen");
    // Switching off also cleared the tick, and switching on again does not bring it back.
    EXPECT_EQ(switches(), "自动补兵已开启");
    tap("btnCloseClicked");

    // Nine days outlast the eight that were bought.
    moveClock(9 * 24 * 3600);
    openSupplement();
    EXPECT_EQ(switches(), "自动补兵未开启");
}

TEST_F(BarracksTest, RefusalsNeitherMoveASwitchNorHideWhatWasPaid) {
    openSupplement();
    const auto purchases = [this] { return sent("AutoSoldiersSupplementAction").size(); };
    const size_t before = purchases();
    tapHastily(Target("购买").in(row(0)));
    // The purchase has to be on its way before the refusal is set up, or the refusal would hit the
    // purchase instead of the question that follows it.
    waitUntil([&] { return purchases() > before; });
    refuseNext("AutoSoldiersSupplementAction");  // for the time that is left
    settle();
    EXPECT_EQ(told(), "refused");
    // Four bytes hold the digit and the three UTF-8 bytes of 天. The bought day must show although
    // the later question was refused.
    EXPECT_EQ(text("leftTimeLabel").substr(0, 4) + switches(), "1天自动补兵已开启");
    tap("buttonUnSelect");
    for (const char* button : {"buttonSelect", "buttonOpen"}) {
        refuseNext("AutoSoldiersSupplementAction");
        tap(button);
        EXPECT_EQ(switches(), "自动补兵已开启 ticked") << button;
    }
    tap("buttonSelect");
    EXPECT_FALSE(profile()->getIsCoinBuyCrop());
}

TEST_F(BarracksTest, OffersFollowTheServer) {
    openSupplement();
    server.set("definitions.soldierDefinition.autoSoldiersSupplement", "50@1");
    server.set("definitions.soldierDefinition.descript", "补兵1天：50元宝");
    // The new definitions are set on the server, and this request brings them to the window while
    // it is open.
    XSyncGlobalUpdateAction::create()->send();
    settle();
    ASSERT_EQ(rows().size(), 1u);
    EXPECT_THAT(text(row(0)), HasSubstr("50元宝")) << "which is what he pays";
}

TEST_F(BarracksTest, OfferWithoutPriceOrDaysIsNotSent) {
    set("definitions.soldierDefinition.autoSoldiersSupplement", "20|@7");
    openSupplement();
    // Offer 0 has a price but no days, offer 1 has days but no price, and offer 2 has no entry at
    // all.
    for (const int offer : {0, 1, 2}) buyOffer(offer);
    EXPECT_EQ(sent("AutoSoldiersSupplementAction").size(), 1u);  // for the time that is left
}

}  // namespace
