/*
 * Plays the gem composing page and the gem inlay page in a practice city and checks what the
 * player gets to see: gems on their places, labels, messages and the stacks left in his profile.
 * The shared fixture finds a row by the uid of its record and a place by its tag; the fixture of
 * each page adds how it is opened and where its labels are. State is mostly prepared with set or
 * edit before the page opens. Gems need time to fly, so a test lets some pass before it looks
 * where they are.
 */
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/forge/XNodeGemComposite.h"
#include "game/ui/forge/XNodeInlay.h"
#include "practice/gem/Gems.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char* occupied = "无法镶嵌，同类型宝石只能镶嵌一个";

struct GemPageTest : CityTest {
    // Goes by the uid, so tests do not depend on the order of the rows. Null means that no row has
    // this uid, which tests use to show that a stack or an equipment is gone.
    Node* cellOf(const std::string& recordUid) const {
        for (Node* cell : rows()) {
            if (as<XPItem>(static_cast<XLTableViewCell*>(cell)->getItem())->getPItem()->getUid() == recordUid) return cell;
        }
        return nullptr;
    }
    // The uid must belong to a row, since cellOf would otherwise hand null to the tap. The 0.6
    // seconds let the gems arrive, so shownGems can be asked right afterwards.
    void choose(const std::string& recordUid) {
        tap(cellOf(recordUid));
        pass(0.6f);
    }
    // Both pages are reached through their common base, so the same call gives a material place on
    // one and a socket on the other. Null past the last tag.
    Node* place(int tag) const { return find<XNodeStrengthenBase>()->getXuiNode()->getChildByTag(tag); }
    // The tags of the places on which a gem is to be seen at its full size; 0 for one that is anywhere else.
    std::vector<int> shownGems() const {
        std::vector<int> tags;
        for (GemSprite* gem : findAll<GemSprite>()) {
            int found = 0;
            // Ends at the first tag without a node, so the tags must run from 1 without a gap.
            // That way the number of places need not be known.
            for (int tag = 1; place(tag); ++tag) {
                const Vec2 way = screen::middleOf(place(tag)) - screen::middleOf(gem);
                // A gem still flying, fading or scaled fails one of these conditions and is listed
                // as 0, so a stray sprite breaks an ElementsAre as well as a missing one does.
                if (std::hypot(way.x, way.y) < 1 && gem->getOpacity() == 255 && gem->getScale() == 1) found = tag;
            }
            tags.push_back(found);
        }
        return tags;
    }
    static std::vector<std::string> textsOf(const Array* labels) {
        std::vector<std::string> all;
        for (Ref* label : *labels) all.push_back(as<XLLabelTTF>(label)->getString());
        return all;
    }
    // Grades count from 0 while the uids count from 1: gem-stun-1 is type 8, grade 0. The number
    // is read from the client's profile, and 0 means that there is no such stack.
    static int owned(int type, int grade) {
        for (Ref* each : *profile()->getPInlayItems()->getSource()) {
            if (auto* stack = as<XCPItem>(each); stack->getItemId() == practice::gemId(type, grade)) return stack->getNumber();
        }
        return 0;
    }
};

// ---------------------------------------------------------------- composing

struct GemCompositionTest : GemPageTest {
    void open() { openFeature(XUIControllerCreator::GemComposite); }
    // The outer two are filled while material is chosen, the middle one when a merge has
    // succeeded.
    std::vector<std::string> labels() const { return textsOf(find<XNodeGemComposite>()->getLabelsGem()); }
};

TEST_F(GemCompositionTest, GemsFlyReturnAndMerge) {
    open();
    tap("buttonComposite");
    EXPECT_EQ(told(), "请选择宝石");
    choose("gem-attack-4");
    EXPECT_EQ(told(), "宝石数量不足3个");
    EXPECT_THAT(shownGems(), IsEmpty());

    choose("gem-attack-1");
    // The place of the result is still empty; tapping it must not disturb the three chosen gems.
    tap(place(4));
    pass(2);
    EXPECT_THAT(shownGems(), ElementsAre(1, 2, 3));
    EXPECT_THAT(labels(), ElementsAre("攻击+20", "", "攻击+20"));
    picture("gems chosen");
    // One tap on any of the material sends all three back and clears the labels, not just the gem
    // that was touched.
    tap(place(2));
    pass(0.6f);
    EXPECT_THAT(shownGems(), IsEmpty());
    EXPECT_THAT(labels(), ElementsAre("", "", ""));

    choose("gem-defence-1");
    // A refusal must leave the gems where they are: the next tap on the button merges them without
    // a new choice.
    refuseNext("GemCompositeAction", "炉火未旺");
    tap("buttonComposite");
    EXPECT_EQ(told(), "炉火未旺");
    pass(3);
    tapHastily("buttonComposite");
    waitUntil([this] { return sees("XWq3UIEffect"); });
    step(3);
    picture("gems merging");
    pass(1);
    EXPECT_EQ(risen(), "合成成功");
    EXPECT_THAT(shownGems(), ElementsAre(4));
    EXPECT_THAT(labels(), ElementsAre("", "防御+45", ""));
    // The one merge used up the whole stack, so its row is gone and a single gem of the next grade
    // has been added.
    EXPECT_FALSE(cellOf("gem-defence-1"));
    EXPECT_EQ(owned(1, 1), 1);
    pass(2);
    picture("gems merged");
}

TEST_F(GemCompositionTest, AllAreComposedAtOnceUntilNoneIsLeft) {
    // One more attack gem of the lowest grade. No row of gem-attack-1 may be left in the end, so
    // that stack has to come out even in threes.
    edit([](practice::Player& player) { practice::giveGem(player, practice::gemId(0, 0)); });
    open();
    choose("gem-troops-2");
    tap("buttonAutoClicked");
    EXPECT_THAT(shownGems(), IsEmpty());
    EXPECT_EQ(owned(0, 2), 1);
    EXPECT_EQ(owned(2, 1), 2);
    EXPECT_FALSE(cellOf("gem-attack-1"));
    // Composing everything also drops the choice made before, so the single merge asks for a gem
    // again.
    tap("buttonComposite");
    EXPECT_EQ(told(), "请选择宝石");
    tap("buttonAutoClicked");
    EXPECT_EQ(told(), "没有可以合成的宝石");
}

TEST_F(GemCompositionTest, MoreMaterialThanPlacesIsCountedButNotShown) {
    set("definitions.gemDefinition.gemMaterialNum", 5);
    // With five needed for a merge there are still three places for material: the stack must hold
    // five, but only three gems are shown.
    open();
    choose("gem-defence-3");
    EXPECT_EQ(told(), "宝石数量不足5个");
    choose("gem-troops-2");
    EXPECT_THAT(shownGems(), ElementsAre(1, 2, 3));
}

TEST_F(GemCompositionTest, AGemChosenDuringTheMergeKeepsItsPlacesAndLabels) {
    open();
    choose("gem-attack-1");
    tapHastily("buttonComposite");
    waitUntil([this] { return sees("XWq3UIEffect"); });
    // Chosen while the effect of the first merge is running. The end of that merge may clear only
    // its own gems and labels, not those of the new choice.
    tapHastily(cellOf("gem-troops-2"));
    pass(1.5f);
    EXPECT_EQ(risen(), "合成成功");
    EXPECT_THAT(shownGems(), ElementsAre(1, 2, 3));
    EXPECT_THAT(labels(), ElementsAre("带兵+150", "", "带兵+150"));

    tapHastily("buttonComposite");
    waitUntil([this] { return sees("XWq3UIEffect"); });
    // The page goes away in the middle of a merge; the time that passes afterwards lets whatever
    // is still pending run without it.
    closeWindow();
    pass(1.5f);
}

// ---------------------------------------------------------------- inlaying

struct GemInlayTest : GemPageTest {
    void open() { openFeature(XUIControllerCreator::Inlay); }
    XNodeInlay* page() const { return find<XNodeInlay>(); }
    std::vector<std::string> labels() const { return textsOf(page()->getLabelsInlayItemDes()); }
    void inlay(const std::string& gem) {
        choose(gem);
        tap("buttonInlayClicked");
    }
    // Uses edit only to read the hero's attack on the practice side, so the gem is seen to count
    // there and not just in the page's labels.
    int wearersAttack() {
        int attack = 0;
        edit([&](practice::Player& player) { attack = int(player.findItem("PHero", "name", "关羽").number("normalatk")); });
        return attack;
    }
};

TEST_F(GemInlayTest, EachSocketTakesOneGemWhichCountsForTheWearer) {
    const int attack = wearersAttack();
    open();
    choose("equip-105");
    tap("buttonInlayClicked");
    EXPECT_EQ(told(), "请选择一个镶嵌宝石");
    for (const char* gem : {"gem-attack-10", "gem-defence-3", "gem-troops-2", "gem-disorder-2", "gem-healing-3"}) {
        inlay(gem);
        picture(std::string("inlay of ") + gem);
        EXPECT_EQ(risen(), "镶嵌成功") << gem;
    }
    // All five sockets are taken by now, so a further gem is refused as soon as it is chosen,
    // before the button is tapped.
    choose("gem-sleep-1");
    EXPECT_EQ(told(), occupied);
    EXPECT_EQ(wearersAttack(), attack + 1100);
    EXPECT_FALSE(cellOf("gem-attack-10"));

    // After a new login the page has nothing left from before, so the five gems it shows must come
    // from what was stored.
    logIn();
    open();
    choose("equip-105");
    EXPECT_THAT(shownGems(), ElementsAre(1, 2, 3, 4, 5));
    EXPECT_THAT(labels(), ElementsAre("攻击+1100", "防御+90", "带兵+150", "抵挡混乱+20%", "恢复兵力+9%"));
    EXPECT_THAT(texts(findAll<GemSprite>().front()), ElementsAre("10级"));
    picture("gems inlaid");
}

TEST_F(GemInlayTest, TheLastTwoSocketsAreEmptiedForGold) {
    set("items.equip-106.inlayItems", practice::list({"", "", "", practice::gemId(4, 2), practice::gemId(12, 0)}));
    open();
    choose("equip-106");
    const int gold = profile()->getGold();
    // The first question is declined, so this gem stays and costs nothing. Only the two accepted
    // ones are paid: 20 + 50 = 70.
    tap(place(5));
    EXPECT_THAT(answer(false), HasSubstr("花费50元宝"));
    tap(place(4));
    EXPECT_THAT(answer(true), HasSubstr("花费20元宝"));
    EXPECT_EQ(risen(), "拆除成功");
    EXPECT_THAT(shownGems(), ElementsAre(5));
    tap(place(5));
    answer(true);
    EXPECT_EQ(profile()->getGold(), gold - 70);
    EXPECT_EQ(owned(4, 2), 1);
    EXPECT_EQ(owned(12, 0), 1);
}

TEST_F(GemInlayTest, TheOthersLoseAGradeUnlessACardIsUsed) {
    set("items.equip-106.inlayItems", practice::list({practice::gemId(0, 6), practice::gemId(1, 6), "InlayItem-unknown"}));
    edit([](practice::Player& player) {
        player.addItem("PShopGood", practice::object({{"uid", "card"}, {"itemId", "ShopGood-2"}, {"number", 1}}));
    });
    open();
    choose("gem-attack-1");
    EXPECT_EQ(told(), "请选择一个装备");
    // The first row holds something other than a gem, which is told apart from having chosen no
    // equipment.
    tapRow(0);
    EXPECT_EQ(told(), "该物品不是宝石，无法镶嵌");
    choose("equip-106");
    // The third id in the list is not one that gemId makes, yet it takes up its socket, so the
    // troops gem is refused.
    choose("gem-troops-2");
    EXPECT_EQ(told(), occupied);

    // With the card the first gem comes back at its grade 6; without it the second drops from 6 to
    // 5. The card is used up by the first round.
    for (const bool useCard : {true, false}) {
        tap(place(useCard ? 1 : 2));
        tap(useCard ? "btnSpecialClick" : "btnCommonClick");
        EXPECT_EQ(told(), "");
    }
    EXPECT_EQ(owned(0, 6), 1);
    EXPECT_EQ(owned(1, 5), 1);
    EXPECT_FALSE(cellOf("card"));
}

TEST_F(GemInlayTest, AGemThatFadedOnItsWayBackLeavesTheSocketUsable) {
    set("items.equip-107.inlayItems", practice::list({practice::gemId(0, 1)}));
    open();
    choose("equip-106");
    choose("gem-attack-1");
    tap(place(2));
    EXPECT_THAT(shownGems(), ElementsAre(1));
    screen::reach(row(0));
    // The case depends on this: the row to which the gem would return must be out of view.
    ASSERT_FALSE(static_cast<XLTableViewCell*>(cellOf("gem-attack-1"))->isInView());
    tap(place(1));
    pass(0.6f);
    EXPECT_THAT(shownGems(), IsEmpty());
    // The first socket is filled again, now by the gem of another equipment, which must appear
    // there at full opacity.
    choose("equip-107");
    EXPECT_THAT(shownGems(), ElementsAre(1));
}

TEST_F(GemInlayTest, AChosenGemStaysWhenThePlayersStateChanges) {
    open();
    choose("equip-106");
    choose("gem-attack-1");
    set("user.coin", 1);
    set("items.equip-105.level", 9);
    // Removing another equipment changes the list itself, after a change of coins and one of a
    // level. None of the three may reset the chosen equipment or gem.
    edit([](practice::Player& player) { player.removeItem(player.item("PEquip", "equip-107")); });
    EXPECT_FALSE(cellOf("equip-107"));
    EXPECT_THAT(shownGems(), ElementsAre(1));
    tap("buttonInlayClicked");
    EXPECT_EQ(risen(), "镶嵌成功");
}

TEST_F(GemInlayTest, WithoutEquipmentAndGemsBothPagesAreEmpty) {
    edit([](practice::Player& player) {
        for (const char* kind : {"PEquip", "PInlayItem", "PShopGood"}) {
            for (const auto& each : player.items(kind)) player.removeItem(each);
        }
    });
    open();
    EXPECT_TRUE(sees("暂无装备"));
    // Neither an empty place nor the button may need a chosen item; both are tapped with nothing
    // in the list.
    tap(place(4));
    tap("buttonInlayClicked");
    EXPECT_EQ(told(), "请选择一个装备");
    tap("宝石合成");
    EXPECT_TRUE(sees("暂无装备"));
}

TEST_F(GemInlayTest, ARefusalKeepsTheChoiceAndALateAnswerFindsNoPage) {
    open();
    choose("equip-106");
    refuseNext("EquipInlayAction", "工匠不在");
    inlay("gem-stun-1");
    EXPECT_EQ(told(), "工匠不在");
    EXPECT_THAT(shownGems(), ElementsAre(5));

    // The gem is still chosen after the refusal, so the button alone sends the request again. Its
    // answer is held back until the page is hidden, and then no success message may rise.
    hold("EquipInlayAction");
    tap("buttonInlayClicked");
    window()->hide();
    pass(1);
    release("EquipInlayAction");
    EXPECT_EQ(risen(), "");
    EXPECT_EQ(owned(8, 0), 3);
}

}  // namespace
