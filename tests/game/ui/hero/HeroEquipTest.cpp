/*
 * Tests the equipment page of the hero window, from the choice of a piece or slot to what the
 * server keeps. SetUp opens the page with one hero chosen, and the tests tap pieces, slots and
 * buttons from there. They check the icons on the slots, the figures beside a chosen piece, the
 * messages and the uids stored for the hero. The expected numbers rest on the practice player's
 * own heroes and pieces, so a change there shows up here.
 */
#include "game/ui/common/item/XNodeHeroEquipInfo.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/hero/XNodeHeroEquip.h"
#include "practice/gem/Gems.h"
#include "tests/game/CityFixture.h"

namespace {

// 关羽 is of level 30, and wears 丈八蛇矛 but no shield.
struct HeroEquip : CityTest {
    // The city must stand before the page can be opened, so the base comes first.
    void SetUp() override {
        CityTest::SetUp();
        open();
    }
    // An empty name opens the page without choosing anyone, for a player who has no heroes. The
    // search is kept to the list of heroes, as a name may stand elsewhere in the window too.
    void open(const std::string& hero = "关羽") {
        openFeature(XUIControllerCreator::HeroEquip);
        if (!hero.empty()) tap(Target(hero).in("herosContainer"));
    }
    void tapSlot(int tag) { tap(find<XNodeHeroEquip>()->getXuiNode()->tgetXLMenuItem(tag, true)); }
    // Each place ends in a bar, also an empty one: "|equip-203||" means that the first and third
    // places are empty.
    std::string worn(const std::string& hero = "hero-1") {
        std::string uids;
        for (const Json::Value& uid : server.get("items." + hero + ".equips")) uids += uid.asString() + "|";
        return uids;
    }
    // The pictures of 58 points that lie on the slots.
    size_t countIcons() {
        // The exact size tells the pieces from the node's other sprites, so a piece drawn at
        // another size would not be counted.
        return std::ranges::count_if(find<XNodeHeroEquip>()->getXuiNode()->getChildren(), [](Node* child) {
            return as<Sprite>(child) && child->isVisible() && child->getContentSize() == Size(58, 58);
        });
    }
    // One string for each panel, its labels 1 to 8 joined by bars. The tests rely on the order of
    // the panels: the tapped piece first, then the worn one it is compared with.
    std::vector<std::string> infos() {
        std::vector<std::string> said;
        for (auto* info : findAll<XNodeHeroEquipInfo>()) {
            said.emplace_back();
            for (int tag = 1; tag <= 8; ++tag) said.back() += info->getXuiNode()->tgetXLLabelTTF(tag)->getString() + "|";
        }
        return said;
    }
};

TEST_F(HeroEquip, PieceIsComparedPutOnAndTakenOff) {
    const int attack = server.get("items.hero-1.normalatk").asInt();
    EXPECT_EQ(countIcons(), 5u);
    EXPECT_FALSE(sees("物品_丈八蛇矛"));
    picture("hero equipment");
    set("items.equip-106.inlayItems", practice::list({"", practice::gemId(1, 0), "", "", ""}));
    tap("物品_青龙偃月刀");
    picture("hero equipment compared");
    EXPECT_THAT(infos(), ElementsAre("青龙偃月刀+8|20|普通攻击|115|216|8|9|10|", "丈八蛇矛+5|10|普通攻击|75|150|6|7|8|"));
    const XLNode* holes = findAll<XNodeHeroEquipInfo>().front()->getXuiNode();
    EXPECT_EQ(holes->getChildByTag(20)->getChildren().size(), 0u);
    // The gem was set as the second of five inlaid items, so the second hole is filled and the
    // first is bare.
    EXPECT_EQ(holes->getChildByTag(21)->getChildren().size(), 1u);

    tap("buttonLoadedClicked");
    EXPECT_EQ(risen(), "“关羽”装上“青龙偃月刀”");
    EXPECT_THAT(infos(), IsEmpty());
    EXPECT_TRUE(sees("物品_丈八蛇矛"));
    EXPECT_FALSE(sees("物品_青龙偃月刀"));
    // The new weapon gives 115 and the old one 75, hence 40 more. Adding the new one without
    // taking off the old would give 115 more.
    EXPECT_EQ(server.get("items.hero-1.normalatk").asInt(), attack + 40);
    // Putting on has cleared the choice, so a second tap finds no piece to put on.
    tap("buttonLoadedClicked");
    EXPECT_EQ(told(), "请选择一个装备");

    tap("buttonUnloadedClicked");
    EXPECT_EQ(told(), "请选择一个装备位置");
    tapSlot(1);
    EXPECT_THAT(infos(), ElementsAre(HasSubstr("青龙偃月刀")));
    tap("buttonUnloadedClicked");
    EXPECT_EQ(risen(), "“关羽”卸下“青龙偃月刀”");
    EXPECT_EQ(countIcons(), 4u);
    tap("buttonUnloadedClicked");
    EXPECT_EQ(told(), "这个位置没有装备");

    tapSlot(4);  // the treasure, whose part has another number
    tap("buttonUnloadedClicked");
    // Slot 4 was emptied, yet the fourth place still holds equip-405: the tags of the slots and
    // the places in the stored list do not run alike.
    EXPECT_EQ(worn(), "|equip-203||equip-405|equip-504|||");
    tap(Target("张飞").in("herosContainer"));
    EXPECT_EQ(countIcons(), 2u);
}

TEST_F(HeroEquip, LevelThatHeLacksIsRedAndRefused) {
    // Looks for the panel anew at each call, since a tap on a piece brings up new ones.
    const auto limitColor = [&] { return findAll<XNodeHeroEquipInfo>().front()->getXuiNode()->tgetXLLabelTTF(2)->getColor(); };
    set("items.hero-1.level", 39);
    // The hero is at 39, one level short of the 40 at which the same piece is accepted below.
    tap("物品_方天画戟");
    EXPECT_EQ(limitColor(), (Color3B{255, 0, 0}));
    tap("buttonLoadedClicked");
    EXPECT_EQ(told(), "武将等级不足，无法穿戴");
    EXPECT_EQ(risen(), "");
    set("items.hero-1.level", 40);
    tap("物品_方天画戟");
    EXPECT_EQ(limitColor(), Color3B{});
}

TEST_F(HeroEquip, FiguresLieWholeOnTheScreenAndBesideWhatTheyDescribe) {
    for (Node* cell : rows("equipsContainer")) {
        tap(cell);
        EXPECT_THAT(infos(), Not(IsEmpty()));
        for (const Node* info : findAll<XNodeHeroEquipInfo>()) {
            const Rect box = info->getBoundingBox();
            // Two opposite corners are enough, as both the box and the screen are upright
            // rectangles.
            EXPECT_TRUE(_screenRect.containsPoint(box.origin) && _screenRect.containsPoint({box.getMaxX(), box.getMaxY()}));
            // The panel must not hide the piece that was tapped.
            EXPECT_FALSE(box.containsPoint(screen::middleOf(cell)));
        }
    }
}

TEST_F(HeroEquip, FiguresShownOnTopStandOverTheMiddleUntilTheNextTouch) {
    tap("物品_青龙偃月刀");
    auto* info = make<XNodeHeroEquipInfo>(findAll<XNodeHeroEquipInfo>().front()->getPEquip());
    info->showToTop({300, 20, 60, 60});
    // The middle of the given box, 300 + 60 / 2. The lower edge in the next check is 20 + 60 for
    // the top of the box and 7 more as a gap.
    EXPECT_NEAR(info->getBoundingBox().getMidX(), 330, 0.01);
    EXPECT_NEAR(info->getBoundingBox().getMinY(), 87, 0.01);
    // Two panels from the comparison and the one made here.
    EXPECT_THAT(infos(), testing::SizeIs(3));
    tapSlot(4);
    EXPECT_THAT(infos(), testing::Each(Not(HasSubstr("青龙偃月刀"))));
}

TEST_F(HeroEquip, OneKeyTakesTheBestThatHeMayWear) {
    tap("buttonLoadedOneKeyClicked");
    EXPECT_EQ(risen(), "“关羽”装备成功");
    EXPECT_EQ(worn(), "equip-106|equip-206|equip-305|equip-406|equip-504|equip-606|equip-705|");
    // A new login draws the icons from what the server stored, not from what the window
    // remembered.
    logIn();
    open();
    EXPECT_EQ(countIcons(), 7u);

    const size_t spare = rows("equipsContainer").size();
    // Chooses a piece first, so that there are figures which the next button has to clear.
    tap("物品_方天画戟");
    tap("buttonUnloadedOneKeyClicked");
    EXPECT_EQ(risen(), "“关羽”已卸下所有装备");
    EXPECT_THAT(infos(), IsEmpty()) << "the piece that stays selected has not been tapped again";
    EXPECT_EQ(countIcons(), 0u);
    EXPECT_EQ(rows("equipsContainer").size(), spare + 7);
}

TEST_F(HeroEquip, DismissedHeroLeavesWhatHeWore) {
    server.act(uid, "HeroEmployOrFiredAction", practice::object({{"heroUid", "hero-2"}, {"employOrFired", 2}}));
    EXPECT_EQ(worn("hero-2"), "|||||||");
    // The tie is cut on both sides, in the hero's list and in the piece. The next check sees that
    // another hero's piece keeps its wearer.
    EXPECT_EQ(server.get("items.equip-103.heroName"), "");
    EXPECT_EQ(server.get("items.equip-105.heroName"), "关羽");
}

TEST_F(HeroEquip, WithoutHeroesEveryButtonAsksForOne) {
    // SetUp has opened the page with a hero already; it must be built again from the emptied
    // player.
    closeWindow();
    edit([](practice::Player& player) {
        for (const char* kind : {"PHero", "PEquip"}) {
            for (const practice::Record& each : player.items(kind)) player.removeItem(each);
        }
    });
    open("");
    EXPECT_TRUE(sees("暂无装备"));
    // Even with a slot chosen the missing hero is named first, before any missing piece or place.
    tapSlot(1);
    for (const char* button :
         {"buttonLoadedClicked", "buttonUnloadedClicked", "buttonLoadedOneKeyClicked", "buttonUnloadedOneKeyClicked"}) {
        tap(button);
        EXPECT_EQ(told(), "请选择一个武将") << button;
    }
}

}  // namespace
