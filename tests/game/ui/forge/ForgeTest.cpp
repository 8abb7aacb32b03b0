/*
 * Drives the forge by taps, on its enhancing page and its refining page, and compares labels with
 * the items and money the server keeps. Forge opens the window with a piece chosen; Refining
 * builds on it and starts on the other page. Throws are set before the tap that uses them. Answers
 * are often held while the player changes the page, the piece or the way, since a late answer must
 * reach the piece it was sent for without disturbing what is shown now.
 */
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/forge/XNodeRefining.h"
#include "game/ui/forge/XNodeStrengthen.h"
#include "game/ui/forge/XUIStrengthenContoller.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *enhancing = "EquipEnhancedUpAction", *refining = "EquipRefiningAction";
constexpr const char *up = "buttonEquipEnhanceUpAction", *tenUp = "buttonEquipEnhanceUpTenTimesAction";
constexpr const char *down = "buttonEquipEnhanceDownAction", *allDown = "buttonEquipEnhanceDownWithOneKeyAction";

// The glaive is purple, +8 and spare; the spear is red, +5 and worn by hero-1.
constexpr const char *glaive = "物品_青龙偃月刀", *spear = "物品_丈八蛇矛";

struct Forge : CityTest {
    void open(const char* piece = glaive) {
        tap("buttonStrengthenClicked");
        tap(piece);
    }
    // Reads the server's value, so a test can tell a real change from one that is merely shown.
    long long kept(const std::string& path) { return server.get(path).asInt64(); }
    // The point is taken once, before the first tap, so the second hits whatever stands there by
    // then. The loop variable hides the method tap, hence the qualified call. Six steps pass
    // between the taps and twelve after them.
    void doubleTap(const Target& button) {
        const Vec2 point = screen::middleOf(node(button));
        for (int tap : {1, 2}) {
            StageTest::tap(point);
            step(6 * tap);
        }
        settle();
    }

    // The visible texts with these tags, each followed by a bar.
    std::string labels(XLXUINode* part, std::initializer_list<int> tags) {
        std::string all;
        for (const int tag : tags) {
            // A missing part, a missing tag and a hidden label add nothing, so the joined text
            // also shows which labels are visible.
            Node* label = part ? part->getXuiNode()->getChildByTag(tag) : nullptr;
            if (label && label->isVisible()) all += screen::text(label) + "|";
        }
        return all;
    }
    std::string piece(std::initializer_list<int> tags = {1}) { return labels(find<XNodeStrengthenItem>(), tags); }
    std::string terms() { return labels(find<XNodeStrengthen>(), {8, 9, 11, 12}); }
    float bar() { return find<ProgressTimer>()->getPercentage(); }
};

TEST_F(Forge, EnhancementSucceedsFailsAndIsForced) {
    tap("buttonStrengthenClicked");
    EXPECT_EQ(XGroupManager::sharedManager()->getStrengthenContoller(), window<XUIStrengthenContoller>());
    EXPECT_EQ(piece(), "方天画戟|");
    tap(glaive);
    EXPECT_EQ(piece({1, 2, 33, 3, 4, 5, 6, 7}), "青龙偃月刀+8|20级|普通攻击：|+115|216|+9|+8|+10|");
    // Chance, price and a third figure, which is half the price of the level already reached: at
    // +9 it is 2250, half of the 4500 paid to get there.
    EXPECT_EQ(terms(), "85%|4500|2000|");

    const long long coin = kept("user.coin"), gold = kept("user.gold");
    // A throw of 0 succeeds and one of 100 fails. The failure keeps the level but costs its price
    // too: 4500 + 5000 = 9500.
    server.fixThrows({0, 100});
    tap(up);
    picture("forge enhancing");
    EXPECT_EQ(risen(), "强化成功");
    EXPECT_EQ(piece({1, 3}), "青龙偃月刀+9|+121|");
    EXPECT_EQ(terms(), "80%|5000|2250|");
    tap(up);
    EXPECT_EQ(risen(), "强化失败");
    EXPECT_EQ(piece(), "青龙偃月刀+9|");
    EXPECT_EQ(kept("user.coin"), coin - 9500);
    // The bar moves to its new value, so it is read after a short wait.
    pass(0.4f);
    EXPECT_NEAR(bar(), 90, 0.01);

    set("user.coin", 4999);
    tap(up);
    EXPECT_EQ(told(), "银币不足，无法强化");
    // With 4999 coins the common way has just been refused for a price of 5000. The forced way
    // goes through and takes 10 gold, and the double tap must pay that once.
    tap("buttonForceClicked");
    pass(0.4f);
    EXPECT_EQ(terms(), "100%|5000|2250|");
    EXPECT_EQ(bar(), 100);
    picture("forge forced");
    doubleTap(up);
    EXPECT_EQ(piece(), "青龙偃月刀+10|");
    EXPECT_EQ(kept("user.gold"), gold - 10);

    set("user.gold", 9);
    // One gold less than the forced way costs. The page asks about buying gold and sends nothing,
    // so three requests remain in all.
    tap(up);
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    tap("buttonForceClicked");
    EXPECT_EQ(terms(), "90%|5500|2500|");
    EXPECT_EQ(sent(enhancing).size(), 3u);

    // After a new login the level comes from the server again.
    logIn();
    open();
    EXPECT_EQ(piece(), "青龙偃月刀+10|");
}

TEST_F(Forge, AnErrorThatHidesAnEnhancementDoesNotHideTheNextPrice) {
    open();
    server.fixThrows({0});
    // The server enhances the piece but the answer is lost behind an error. The page must still
    // move on to the price at +9, or the next tap would cost more than it shows.
    hideNext(enhancing);
    tap(up);
    EXPECT_EQ(terms(), "80%|5000|2250|");
}

TEST_F(Forge, TenEnhancementsLockAndDemotionGoesOn) {
    const long long attack = kept("items.hero-1.normalatk");
    open(spear);
    const Vec2 enhance = screen::middleOf(node(up));
    // One finger holds the enhance button while a tap switches the forced way on. Lifting the
    // first finger must then send nothing, because the price changed under it.
    press(enhance, 1);
    tap("buttonForceClicked");
    lift(enhance, 1);
    settle();
    EXPECT_THAT(sent(enhancing), IsEmpty()) << "the finger was not meant to pay gold";
    tap(tenUp);
    EXPECT_EQ(piece(), "丈八蛇矛+15|");
    // Ten levels come from a single request, and at 5 attack a level the hero who wears the spear
    // gains 50.
    EXPECT_EQ(kept("items.hero-1.normalatk"), attack + 50);
    // After the ten both buttons lead to the cooling window. Cancelling it sends nothing, so one
    // request remains.
    for (const char* button : {up, tenUp}) {
        tap(button);
        ASSERT_TRUE(window<XUICoolingTimeController>());
        tap("取消");
    }
    EXPECT_EQ(sent(enhancing).size(), 1u);

    const long long coin = kept("user.coin");
    // Demotion has to work while enhancing is still locked.
    tap(down);
    EXPECT_EQ(risen(), "降级成功");
    EXPECT_EQ(piece(), "丈八蛇矛+14|");
    EXPECT_EQ(kept("user.coin"), coin + 2250);
    tap(allDown);
    // The pattern must match the whole text; ".?" leaves room for one character, such as a line
    // break, between the two sentences.
    EXPECT_THAT(answer(false), testing::MatchesRegex("降级仅返还50%银币.?确定降级？"));
    EXPECT_EQ(piece(), "丈八蛇矛+14|");
    tap(allDown);
    answer(true);
    EXPECT_EQ(piece(), "丈八蛇矛|");
    // Counted from before the first demotion. The sums fit 150 coins times the level: 2250 for
    // +15, and 150 * 120 = 18000 for all fifteen.
    EXPECT_EQ(kept("user.coin"), coin + 18000);
    // The spear began at +5, so at +0 the hero has 25 less than at the start.
    EXPECT_EQ(kept("items.hero-1.normalatk"), attack - 25);
    tap(down);
    EXPECT_EQ(told(), "这件装备还没有强化过");
}

TEST_F(Forge, BadgeAndSignFollowThePiece) {
    open(spear);
    // The icon's node outlives the change of piece, so a badge left over from the worn spear would
    // still be among its children.
    const Node* icon = find<XNodeStrengthenItem>()->getEquipNode();
    EXPECT_EQ(icon->getChildren().size(), 1u);
    tap("物品_鎏金虎符");
    EXPECT_EQ(icon->getChildren().size(), 0u);
    EXPECT_EQ(piece({33, 3, 4}), "带兵：|249|249|");
}

TEST_F(Forge, LowLevelFindsTheGuidedPiecesInTheirPlaces) {
    // Opens the window anew each time, since the order of the list is what is compared, and closes
    // it for the next call.
    const auto listed = [&] {
        tap("buttonStrengthenClicked");
        std::string names;
        for (Node* cell : rows()) names += as<XPItem>(as<XLTableViewCell>(cell)->getItem())->getName() + " ";
        closeWindow();
        return names;
    };
    const auto ownOnly = [&](std::initializer_list<const char*> kinds) {
        edit([&](practice::Player& player) {
            for (const practice::Record& piece : player.items("PEquip")) player.removeItem(piece);
            for (const char* kind : kinds) player.addItem("PEquip", practice::object({{"itemId", kind}}));
        });
    };
    ownOnly({"Equip-401", "Equip-101", "Equip-102", "Equip-701"});
    set("user.level", 15);
    // At level 15 the guided order holds and from 16 the usual one. With just two of the four
    // pieces the usual order holds at 15 too: the sword comes before the armour.
    EXPECT_EQ(listed(), "玉如意 布甲 青云剑 开天斧 ");
    set("user.level", 16);
    EXPECT_EQ(listed(), "开天斧 青云剑 布甲 玉如意 ");
    set("user.level", 15);
    ownOnly({"Equip-101", "Equip-401"});
    EXPECT_EQ(listed(), "青云剑 布甲 ");

    tap("buttonStrengthenClicked");
    // Refining needs level 20, so the tab answers with a message and the enhancing page stays.
    tap("装备精炼");
    EXPECT_THAT(told(), HasSubstr("20级"));
    EXPECT_TRUE(find<XNodeStrengthen>());
}

struct FirstForge : NewCityTest {};

TEST_F(FirstForge, NewLordEnhancesThePieceThatTheGuidePointsAt) {
    set("user.level", 10);
    openFeature(XUIControllerCreator::Strengthen);
    // Without these four rows the order below would mean nothing, so the test stops here if they
    // are missing.
    ASSERT_EQ(rows("itemsContainer").size(), 4u);
    std::string names;
    for (Node* cell : rows("itemsContainer")) names += as<XPItem>(as<XLTableViewCell>(cell)->getItem())->getName() + " ";
    EXPECT_EQ(names, "玉如意 布甲 青云剑 开天斧 ");
    // No piece is tapped first: the page opens with the first row chosen, and that is the one
    // enhanced.
    tap(up);
    EXPECT_EQ(risen(), "强化成功");
    EXPECT_TRUE(sees("玉如意+1"));
}

TEST_F(Forge, WithoutEquipmentEveryButtonAsksForAPiece) {
    edit([](practice::Player& player) {
        for (const practice::Record& piece : player.items("PEquip")) player.removeItem(piece);
    });
    tap("buttonStrengthenClicked");
    EXPECT_TRUE(sees("暂无装备"));
    EXPECT_EQ(piece({1, 2, 7}), "请选择装备|-|-|");
    EXPECT_EQ(terms(), "-%|-|-|");
    picture("forge empty");
    // Empties the record of requests, so the check at the end sees just the taps below.
    sent();
    // The order matters: the fifth entry turns to the refining page, where the last two buttons
    // are. Turning the page needs no piece and brings no message, so it is left out of the check.
    for (const char* button : {up, tenUp, down, allDown, "装备精炼", "buttonReining", "buttonSelectedEquip"}) {
        tap(button);
        if (button != std::string("装备精炼")) {
            EXPECT_EQ(told(), "请选择一个装备") << button;
        }
    }
    EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Forge, LeadsToTheHeroesEquipment) {
    open();
    tap("buttonAutoClicked");
    EXPECT_FALSE(window<XUIStrengthenContoller>());
    EXPECT_TRUE(sees("XNodeHeroEquip"));
}

TEST_F(Forge, AnswerAfterItsPageHasGoneOnlyReachesThePiece) {
    open();
    server.fixThrows({0});
    hold(enhancing);
    tap(up);
    tap("装备精炼");
    tap(glaive);
    // The answer finds another page. The piece gets its +9 in the list, but no success text may
    // rise there.
    release(enhancing);
    EXPECT_EQ(risen(), "");
    EXPECT_EQ(piece(), "青龙偃月刀+9|");

    hold(refining);
    tap("buttonReining");
    closeWindow();
    release(refining);
    EXPECT_EQ(risen(), "");

    open();
    tap(down);
    // Nothing is expected after this; the effect just has to run out without touching the closed
    // page.
    closeWindow();  // in the middle of the effect
    pass(1);
}

// ---------------------------------------------------------------- refining

struct Refining : Forge {
    void SetUp() override {
        Forge::SetUp();
        openFeature(XUIControllerCreator::Refining);
        tap(glaive);
    }
    // The ways count from 1 and the buttons from 0, so way 3 is the button at 2.
    void choose(int way) { tap(Target("buttonReiningTypeClicked").at(way - 1)); }
    void chooseMaterial(const char* material) {
        tap("buttonSelectedEquip");
        tap(material);
        tap("确定");
    }
    bool showsMaterial() { return node("buttonSelectedEquip")->getChildByTag(10); }
    // Plain value and comparison have a tag each, and one of the two shows at a time, so three
    // texts come out with or without a waiting result.
    std::string figures() { return piece({5, 50, 6, 60, 7, 70}); }
    // While a result waits, the two answers stand in the place of the refine button.
    bool isPending() { return sees("buttonYes") && sees("buttonNo") && !sees("buttonReining"); }
};

TEST_F(Refining, ResultIsCancelledOrKept) {
    set("user.coin", 10000);
    // Throws map to changes: 100 adds 3, -100 takes 3 and 0 leaves the value, so 9, 8 and 10
    // become 12, 5 and 10.
    server.fixThrows({100, -100, 0});
    tap("buttonReining");
    EXPECT_EQ(risen(), "精炼完成");
    EXPECT_EQ(figures(), "+9 ↑ +12|+8 ↓ +5|+10 → +10|");
    EXPECT_TRUE(isPending());
    pass(3);
    picture("forge refined");

    // A refused cancel must keep the choice open, so that the second tap can still drop the
    // result.
    refuseNext("EquipRefiningCancelAction");
    tap("buttonNo");
    EXPECT_TRUE(isPending());
    tap("buttonNo");
    EXPECT_EQ(figures(), "+9|+8|+10|");
    EXPECT_FALSE(isPending());
    // Sending the same cancel to the server once more brings a message, which shows that no result
    // waits there any longer.
    EXPECT_NE(server.act(uid, "EquipRefiningCancelAction", sent("EquipRefiningCancelAction").back())["message"], Json::Value());

    server.fixThrows({100, 100, 100});
    tap("buttonReining");  // with just the price
    // Starts the record anew. As it is still empty at the end, neither keeping the result nor
    // refining with 4999 coins asks the server.
    sent();
    tap("buttonYes");
    EXPECT_EQ(figures(), "+12|+11|+13|");
    set("user.coin", 4999);
    tap("buttonReining");
    EXPECT_EQ(told(), "银币不足");
    EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Refining, GoldenWaysCostTheirPriceAndAnotherPieceKeepsTheResult) {
    for (const auto& [way, price, best] : {std::tuple{3, 10, 4}, {4, 40, 6}}) {
        // Read again in each round, since the result of the round before stays on the glaive.
        const long long crit = kept("items.equip-106.crit");
        tap(glaive);
        choose(way);
        set("user.gold", price - 1);
        tap("buttonReining");
        EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
        set("user.gold", price);
        server.fixThrows({100, 100, 100});
        tap("buttonReining");
        // Turning to another piece while the result waits counts as keeping it: the price is paid
        // and the server's crit is up by 4 for way 3 and by 6 for way 4.
        tap(spear);
        EXPECT_FALSE(isPending());
        EXPECT_EQ(figures(), "+7|+6|+8|");
        EXPECT_EQ(kept("user.gold"), 0);
        EXPECT_EQ(kept("items.equip-106.crit"), crit + best);
    }
}

TEST_F(Refining, SelectorOffersTheOthersAndRemembersTheChoice) {
    choose(1);
    tap("buttonReining");
    EXPECT_EQ(told(), "请选择一个熔炼装备");
    const size_t listed = rows().size();
    tap("buttonSelectedEquip");
    picture("forge selector");
    // One row less than the page's list, as a piece can't be its own material.
    EXPECT_EQ(rows().size(), listed - 1);
    EXPECT_FALSE(sees(Target(glaive).in(window<XUIItemsSelectorContorller>())));
    tap("取消");
    EXPECT_FALSE(showsMaterial());

    chooseMaterial(spear);
    // Confirming without a tap works, because the selector opens with the earlier choice marked.
    tap("buttonSelectedEquip");
    tap("确定");
    picture("forge material");
    tap("buttonReining");
    EXPECT_EQ(told(), "请先卸下这件装备");
    // The request did go out with the spear, and the server refused it as it is worn. The material
    // stays in its slot and no result waits.
    EXPECT_EQ(sent(refining).back()["equipMaterialPEquipUid"], "equip-105");
    EXPECT_TRUE(showsMaterial());
    EXPECT_FALSE(isPending());
    // Choosing another piece to refine empties the slot, or the piece could end up as its own
    // material.
    tap("物品_赤兔");
    EXPECT_FALSE(showsMaterial());
}

TEST_F(Refining, AnswerBelongsToWhatWasSent) {
    choose(1);
    chooseMaterial("物品_赤兔");
    server.fixThrows({100, 100, 100});
    hold(refining);
    tap("buttonReining");
    // Piece and way change while the answer is held, and the second tap on refining sends nothing
    // because the first is still under way.
    tap(spear);
    choose(2);
    tap("buttonReining");
    release(refining);

    EXPECT_EQ(sent(refining).size(), 1u);
    EXPECT_EQ(risen(), "");
    EXPECT_FALSE(sees("物品_赤兔"));
    EXPECT_FALSE(showsMaterial());
    EXPECT_EQ(piece(), "丈八蛇矛+5|");
    EXPECT_FALSE(isPending());
    tap(glaive);
    // The result went to the glaive, not to the spear now shown. Way 1 adds 5 for a throw of 100:
    // 9, 8 and 10 become 14, 13 and 15.
    EXPECT_EQ(figures(), "+14|+13|+15|");
}

TEST_F(Refining, ADoubleTapIsNotMeantForWhatTakesTheButtonsPlace) {
    // The middle of the hidden "no" button, which will appear over the right half of the refine
    // button. Both taps go to this point.
    const Vec2 rightHalf = screen::middleOf(find<XNodeRefining>()->getButtonNo());
    StageTest::tap(rightHalf);
    waitUntil([this] { return isPending(); });
    StageTest::tap(rightHalf);
    settle();
    EXPECT_THAT(sent("EquipRefiningCancelAction"), IsEmpty());
    ASSERT_TRUE(isPending());

    // After a second the new buttons take taps. The double tap keeps the result, and its second
    // half falls where the refine button returns, which must not refine again.
    pass(1);
    doubleTap("buttonYes");
    EXPECT_FALSE(isPending());
    EXPECT_EQ(sent(refining).size(), 1u);
}

TEST_F(Refining, PricesFollowTheServer) {
    // Changes the server alone, so the page can learn the price only through the update that
    // follows.
    server.set("definitions.equipDefinition.refiningNormalNeed", 6543);
    XSyncGlobalUpdateAction::create()->execute();
    settle();
    EXPECT_TRUE(sees("6543"));
    tap("装备强化");
    server.set("definitions.equipDefinition.enforceGoldNum", 78);
    XSyncGlobalUpdateAction::create()->execute();
    settle();
    EXPECT_TRUE(sees("78"));
}

TEST_F(Refining, ALateEnhancementKeepsTheResultThatWaits) {
    tap("装备强化");
    tap(spear);
    tap("buttonForceClicked");
    // Only the spear's enhancement is held, so the glaive's refining is answered first and its
    // result waits when the late answer comes.
    hold(enhancing);
    tap(up);
    tap(glaive);
    tap("装备精炼");
    tap(glaive);
    server.fixThrows({100, 100, 100});
    tap("buttonReining");
    release(enhancing);
    EXPECT_EQ(risen(), "精炼完成") << "the enhancement was for another piece";
    EXPECT_TRUE(isPending());
    EXPECT_EQ(figures(), "+9 ↑ +12|+8 ↑ +11|+10 ↑ +13|");
}

TEST_F(Refining, MeltedPieceLeavesThePageToWhichThePlayerHasTurned) {
    choose(1);
    chooseMaterial("物品_赤兔");
    hold(refining);
    tap("buttonReining");
    tap("装备强化");
    // The material is the piece shown on the enhancing page when the answer melts it. The page
    // must drop it from the list and from the display.
    tap("物品_赤兔");
    release(refining);
    EXPECT_FALSE(sees("物品_赤兔"));
    EXPECT_THAT(piece(), Not(HasSubstr("赤兔")));
}

TEST_F(Refining, SecondFingerRefinesNothingUnderTheSelector) {
    const Vec2 slot = screen::middleOf(node("buttonSelectedEquip")), refine = screen::middleOf(node("buttonReining"));
    // Both fingers are down before either is lifted. Lifting the first opens the selector, and the
    // second must not refine beneath it.
    press(slot, 0);
    press(refine, 1);
    lift(slot, 0);
    lift(refine, 1);
    settle();
    EXPECT_TRUE(window<XUIItemsSelectorContorller>());
    EXPECT_THAT(sent(refining), IsEmpty());
}

TEST_F(Refining, EmptySelectorHasNothingToConfirm) {
    edit([](practice::Player& player) {
        for (const practice::Record& piece : player.items("PEquip")) {
            if (piece.uid() != "equip-106") player.removeItem(piece);
        }
    });
    tap("装备强化");
    tap("装备精炼");
    tap("buttonSelectedEquip");
    // The glaive is the only piece left and is not offered itself, so confirming has nothing to
    // take and must leave the selector open.
    tap("确定");
    EXPECT_EQ(told(), "未选择装备");
    EXPECT_TRUE(window<XUIItemsSelectorContorller>());
}

}  // namespace
