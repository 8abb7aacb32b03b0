/*
 * Checks the models that stand between the player's records or specifications and the screens:
 * which class is chosen, which texts, colours and pictures it gives, and how lists are filtered
 * and sorted. Specifications and settings are written in place, so each expected value can be
 * traced to an attribute here. Many cases leave something out, since a model has to show a
 * substitute and not fail when a specification, setting or picture is missing.
 */
#include "game/model/building/BuildingRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/model/view/XPEvent.h"
#include "game/model/view/XPFormation.h"
#include "game/model/view/XPHero.h"
#include "game/model/view/XPTask.h"
#include "game/model/view/XSpriteCreator.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/widget/XLLabelTTF.h"

namespace {

struct ViewModels : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        // The gaps matter below: zhou names a skill without a specification, and broken has no
        // condition.
        specifications.store(R"(
            <ItemSpec id="sword" class="game.IEquip" name="剑" icon="sword.png" color="紫" partId="2" limit="10" gold="3" mainBase="40"/>
            <ItemSpec id="axe" class="game.IEquip" name="斧" color="红" partId="1" limit="90"/>
            <ItemSpec id="ruby" class="game.IInlayItem" name="红宝石" icon="ruby.png" color="绿" gold="5"/>
            <ItemSpec id="ShopGood-2" class="game.IShopGood" name="卡"/>
            <ItemSpec id="guan" class="game.IHero" name="关羽" color="紫" skill="blade" command="10.6" force="10.6" intel="10.6"/>
            <ItemSpec id="zhou" class="game.IHero" name="周仓" color="黄" skill="unheard"/>
            <ItemSpec id="blade" class="game.ISkill" name="青龙"/>
            <ItemSpec id="IFormation-2" class="game.IFormation" name="锥形"/>
            <ItemSpec id="IFormation-10" class="game.IFormation" name="雁形"/>
            <ItemSpec id="Building-1" class="game.IBuilding" name="官府"/>
            <ItemSpec id="raise" class="game.ITask" name="升级" typeId="1" completeCond="['Building-1','5']"/>
            <ItemSpec id="beat" class="game.ITask" name="战斗" typeId="3" completeCond="['','guan']"/>
            <ItemSpec id="broken" class="game.ITask" name="?" typeId="1"/>
            <ItemSpec id="feast" class="game.IEvent" name="宴会" icon="feast.png"/>)");
        // Part 2 leads to the field force and from there to the name 武力; part 1 has no main
        // property. Of the colours, only 紫 can be read as a hexadecimal number.
        read(R"({"equipDefinition": {"equipTypeArmor": 9, "equipTypeBook": 1, "equipTypeWeapon": 2,
            "equipColors": {"紫": "B43CDC", "红": "no colour", "黄": ""},
            "mainProperty": {"2": "force"}, "mainPropertyName": {"2": "武力"}}})");
    }
    void TearDown() override {
        // The settings are shared, so these must not stay for later tests.
        read("{}");
        PlayerTest::TearDown();
    }
    static void read(const std::string& settings) { XGlobalDefinition::readText(settings, true); }
    static XCItemsCollection* collection(std::initializer_list<XCOwnedItem*> items) {
        XCItemsCollection* collection = XCItemsCollection::create();
        for (XCOwnedItem* item : items) collection->addItem(item);
        return collection;
    }
    static std::string names(const Array* models) {
        std::string names;
        for (Ref* model : *models) names += as<XModelInterface>(model)->getName() + " ";
        return names;
    }
    // Makes models of the records, sorts them as the game does and gives their names in order. A
    // model without a name still leaves its space.
    static std::string sorted(std::initializer_list<Ref*> records) {
        Array* models = Array::create();
        for (Ref* record : records) models->addObject(XModelInterface::createWithModel(record));
        XLArrayUtil::sort(models, XPItem::sortEveryThingModelFunction);
        return names(models);
    }

    OwnSpecifications specifications;
};

// The same thing can give different models: an owned ruby is a gem, its specification a plain
// item. A task's specification, a building and null give none, and a hero's model passed in again
// still comes out as a hero.
TEST_F(ViewModels, AreChosenByWhatTheyShow) {
    auto kind = [](Ref* model) {
        Ref* made = XModelInterface::createWithModel(model);
        // The narrower classes are asked first, because a cast to XPItem would also succeed for a
        // class derived from it.
        return !made                   ? "none"
               : as<XPEquip>(made)     ? "equip"
               : as<XPBox>(made)       ? "box"
               : as<XPInlayItem>(made) ? "gem"
               : as<XPShopGood>(made)  ? "good"
               : as<XPItem>(made)      ? "item"
               : as<XPHero>(made)      ? "hero"
               : as<XPFormation>(made) ? "formation"
               : as<XPTask>(made)      ? "task"
               : as<XPEvent>(made)     ? "event"
                                       : "?";
    };
    const std::pair<Ref*, const char*> cases[] = {
        {own<XCPEquip>("sword"), "equip"},
        {spec("sword"), "equip"},
        {own<XCPBox>("b"), "box"},
        {own<XCPInlayItem>("ruby"), "gem"},
        {spec("ruby"), "item"},
        {own<XCPShopGood>("ShopGood-2"), "good"},
        {own<XCPItem>("?"), "item"},
        {own<XCPHero>("guan"), "hero"},
        {spec("guan"), "hero"},
        {own<XCPFormation>("IFormation-2"), "formation"},
        {spec("feast"), "event"},
        {own<XCPTask>("raise"), "task"},
        {spec("raise"), "none"},
        {own<XCPBuilding>("x"), "none"},
        {XPHero::create(spec("guan")), "hero"},
        {nullptr, "none"},
    };
    for (const auto& [model, expected] : cases) EXPECT_STREQ(kind(model), expected);
}

// Of seven records the building has no model, which leaves six. The package list drops three more.
// The last list keeps just ShopGood-2, named 卡, and the sword: a further model without a name
// would add a space to the text.
TEST_F(ViewModels, ListsFollowTheCollections) {
    XCItemsCollection* cards = collection({own<XCPShopGood>("ShopGood"), own<XCPShopGood>("ShopGood@4"),
                                           own<XCPShopGood>("ShopGood-2"), own<XCPShopGood>("ShopGoods"), own<XCPShopGood>("")});
    XCItemsCollection* others = collection({own<XCPBuilding>("x"), own<XCPEquip>("sword")});
    EXPECT_EQ(XPItem::createWithItems(cards, others)->count(), 6);
    EXPECT_EQ(XPItem::createWithPackageItems(cards, others)->count(), 3);
    EXPECT_EQ(names(XPItem::createGaiMingKaItems(cards, others)), "卡 剑 ");
    // Without a collection there is no list, not even an empty one.
    EXPECT_EQ(XModelInterface::createWithModels(nullptr), nullptr);
}

// Owned equipment takes the value from its record, in the field that its part leads to: part 2,
// force, 55. A mere specification gives its mainBase, 40. The level is added to the name only
// above zero, so 剑+3 but 剑.
TEST_F(ViewModels, EquipmentShowsItsMainProperty) {
    XPEquip* mine = XPEquip::create(own<XCPEquip>("sword", "{'enhancedLevel': 3, 'force': 55}"));
    EXPECT_EQ(mine->getName(), "剑+3");
    EXPECT_EQ(mine->getColor(), (Color3B{0xB4, 0x3C, 0xDC}));
    EXPECT_EQ(mine->getMainPropertyName(), "武力");
    EXPECT_EQ(mine->getMainPropertyValue(), 55);
    EXPECT_TRUE(mine->canInlay());
    EXPECT_EQ(XPEquip::create(own<XCPEquip>("sword"))->getName(), "剑");
    EXPECT_EQ(XPEquip::create(spec("sword"))->getMainPropertyValue(), 40);
    EXPECT_EQ(XPEquip::create(spec("axe"))->getColor(), Color3B());  // the server's colour is no number

    auto picture = [](int number) {
        // Pictures are compared by their rectangle in the texture, which tells the numbers apart.
        return XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(number)->getTextureRect();
    };
    EXPECT_EQ(mine->getMainPropertyIcon()->getTextureRect(), picture(387));
    EXPECT_EQ(XPEquip::create(spec("axe"))->getMainPropertyIcon()->getTextureRect(), picture(394));
}

// Each hole gives one node, a graph (g) for a known gem and a label (-) otherwise. Empty texts,
// the number 7 and an unknown id all leave the hole empty without shifting the gems behind them.
TEST_F(ViewModels, GemsStandInTheirHoles) {
    auto kinds = [](const std::string& gems) {
        std::string kinds;
        for (Ref* node : *XPEquip::create(own<XCPEquip>("sword", "{'inlayItems': " + gems + "}"))->getEquipGems())
            kinds += as<XLGraph>(node) ? 'g' : as<XLLabelTTF>(node) ? '-' : '?';
        return kinds;
    };
    EXPECT_EQ(kinds("['', 7, 'ruby', 'unheard', 'ruby']"), "-g-g------");
    // Twelve entries for ten holes: the ruby in the tenth is shown, the two after it are dropped.
    EXPECT_EQ(kinds("['','','','','','','','','','ruby','ruby','ruby']"), "---------g");
    EXPECT_EQ(kinds("null"), "----------");
}

// A hero's equips are uids, looked up among what the player has. Place 0 is empty, 1 finds the
// sword, the uid at 2 belongs to nothing, and 3 lies past the end of the list; the last three
// cases differ only in that 1 is worn.
TEST_F(ViewModels, HeroesWearWhatThePlayerOwns) {
    XCPEquip* sword = own<XCPEquip>("sword", "{'uid': 's'}");
    profile()->getPEquips()->addItem(sword);
    XCPHero* record = own<XCPHero>("guan", "{'equips': ['', 's', 'sold']}");
    XPHero* hero = XPHero::create(record);
    const bool worn[] = {false, true, false, false};
    for (int place = 0; place < 4; ++place) EXPECT_EQ(hero->getPEquip(place) != nullptr, worn[place]) << place;
    EXPECT_EQ(hero->getPEquip(1)->getPModel(), sword);

    EXPECT_EQ(hero->getSkillName(), "青龙");
    // With no specification for the skill, its id is shown.
    EXPECT_EQ(XPHero::create(spec("zhou"))->getSkillName(), "unheard");
    // Two models of one record are equal. A specification is no such record: not even two models
    // of the same one are equal.
    EXPECT_TRUE(hero->isEqual(XPHero::create(record)));
    EXPECT_FALSE(hero->isEqual(XPHero::create(spec("guan"))));
    EXPECT_FALSE(XPHero::create(spec("guan"))->isEqual(XPHero::create(spec("guan"))));
}

// The definition file may be older than the player's things.
TEST_F(ViewModels, WithoutSpecificationLittleIsShown) {
    XPEquip* equip = XPEquip::create(own<XCPEquip>("unheard", "{'enhancedLevel': 3}"));
    // Joined, so that one check shows all three to be empty.
    EXPECT_EQ(equip->getName() + equip->getIconName() + equip->getMainPropertyName(), "");
    EXPECT_EQ(equip->getGold() + equip->getMainPropertyValue(), 0);
    EXPECT_EQ(equip->getColor(), Color3B());
    EXPECT_FALSE(equip->canInlay());
    // Pictures are different from texts: there is a substitute, so that callers can add it to a
    // screen without asking.
    EXPECT_NE(equip->getMainPropertyIcon(), nullptr);
    EXPECT_EQ(equip->getIconGrah()->getContentSize(), (Size{50, 50}));
    XPHero* hero = XPHero::create(own<XCPHero>("unheard"));
    // Here not even the id of a skill is known, unlike with zhou, whose skill id is shown.
    EXPECT_EQ(hero->getSkillName(), "无");
    EXPECT_EQ(hero->getColor(), Color3B());
    EXPECT_NE(hero->getBorderGraph80(), nullptr);
    // The node is there but has no labels.
    EXPECT_TRUE(XPTask::create(own<XCPTask>("unheard"))->getTargetNode()->getChildren().empty());
}

// A task's sentence is made of several labels; text() puts * before the green ones and | before
// the others. For raise, the condition gives the building and the level 5, and the player's own
// building gives the 2 in (2/5). For beat, the second entry gives the hero's name.
TEST_F(ViewModels, TasksTellWhatToDo) {
    profile()->getPBuildings()->addItem(own<XCPBuilding>("Building-1", "{'level': 2}"));
    auto text = [](const char* task) {
        std::string text;
        for (Node* label : XPTask::create(own<XCPTask>(task))->getTargetNode()->getChildren())
            text += (as<XLLabelTTF>(label)->getColor() == Color3B{0, 255, 0} ? "*" : "|") + as<XLLabelTTF>(label)->getString();
        return text;
    };
    EXPECT_EQ(text("raise"), "|升级*“官府”|到|5|级。* (2/5)");
    EXPECT_EQ(text("beat"), "|击败*“关羽”|。");
    // Without a condition the sentence stays and its gaps are blank.
    EXPECT_EQ(text("broken"), "|升级*“”|到||级。* (0/)");
}

// An icon that can't be found becomes a square of 50 with its frame in the middle, at 25, 25. A
// figure that can't be found becomes a label; a name without its ending, an unknown name, a bare
// ending and an empty name all count as such.
TEST_F(ViewModels, MissingPicturesAreNamed) {
    XLGraph* icon = XPItem::create(spec("ruby"))->getIconGrah();
    EXPECT_EQ(icon->getContentSize(), (Size{50, 50}));
    ASSERT_EQ(icon->getChildren().size(), 1u);  // its frame
    EXPECT_EQ(icon->getChildren()[0]->getPosition(), (Vec2{25, 25}));

    auto* figure = as<XLSprite>(XSpriteCreator::getDefault()->getSprite("archer.xam", 1));
    ASSERT_NE(figure, nullptr);
    EXPECT_EQ(figure->getCurAction(), 1);
    for (const char* name : {"archer", "nobody.xam", ".xam", ""})
        EXPECT_NE(as<XLLabelTTF>(XSpriteCreator::getDefault()->getSprite(name, 0)), nullptr) << name;
}

// Pins down the order of the criteria. Equipment goes by quality, limit, enhancement, being unworn
// and then the lower part; heroes by quality, upgrades, level and gifts; items by quality, gold
// and coin. For example, the sword with limit 10 precedes the spear with limit 5, although the
// spear is enhanced to 9.
TEST_F(ViewModels, TheBestComesFirst) {
    specifications.store(R"(
        <ItemSpec id="sword" class="game.IEquip" name="剑" color="紫" partId="2" limit="10"/>
        <ItemSpec id="helmet" class="game.IEquip" color="紫" partId="3" limit="10"/>
        <ItemSpec id="spear" class="game.IEquip" color="紫" partId="2" limit="5"/>
        <ItemSpec id="axe" class="game.IEquip" name="斧" color="红" partId="1" limit="90"/>
        <ItemSpec id="guan" class="game.IHero" name="关羽" color="紫" force="90"/>
        <ItemSpec id="zhang" class="game.IHero" color="紫" force="80"/>
        <ItemSpec id="zhou" class="game.IHero" color="黄" force="99"/>
        <ItemSpec id="ruby" class="game.IInlayItem" name="红宝石" color="绿" gold="5" coin="9"/>
        <ItemSpec id="jade" class="game.IInlayItem" color="绿" gold="5" coin="1"/>
        <ItemSpec id="pearl" class="game.IInlayItem" color="绿" gold="1" coin="99"/>
        <ItemSpec id="stone" class="game.IInlayItem" color="白" gold="99"/>
        <ItemSpec id="IFormation-2" class="game.IFormation" name="锥形"/>
        <ItemSpec id="IFormation-10" class="game.IFormation" name="雁形"/>)");
    // In each pair the first is better by what is named, and worse by what counts next.
    const struct {
        const char* by;
        Ref *better, *worse;
    } pairs[] = {
        {"quality of equipment", own<XCPEquip>("sword"), own<XCPEquip>("axe")},
        {"level of the kind", own<XCPEquip>("sword"), own<XCPEquip>("spear", "{'enhancedLevel': 9}")},
        {"enhancement", own<XCPEquip>("sword", "{'enhancedLevel': 1, 'heroName': '关羽'}"), own<XCPEquip>("sword")},
        {"nobody wears it", own<XCPEquip>("helmet"), own<XCPEquip>("sword", "{'heroName': '关羽'}")},
        {"part", own<XCPEquip>("sword"), own<XCPEquip>("helmet")},
        {"quality of a hero", own<XCPHero>("guan"), own<XCPHero>("zhou", "{'upgradeTimes': 1}")},
        {"upgrades", own<XCPHero>("guan", "{'upgradeTimes': 1}"), own<XCPHero>("guan", "{'level': 99}")},
        {"level", own<XCPHero>("zhang", "{'level': 2}"), own<XCPHero>("guan", "{'level': 1}")},
        {"gifts", own<XCPHero>("guan"), own<XCPHero>("zhang")},
        {"quality of an item", own<XCPInlayItem>("pearl"), own<XCPInlayItem>("stone")},
        {"price in gold", own<XCPInlayItem>("jade"), own<XCPInlayItem>("pearl")},
        {"price in coin", own<XCPInlayItem>("ruby"), own<XCPInlayItem>("jade")},
    };
    for (const auto& [by, better, worse] : pairs) {
        Ref *first = XModelInterface::createWithModel(better), *second = XModelInterface::createWithModel(worse);
        // Asked both ways, because sorting needs a strict order: if both were true, the result
        // would be undefined.
        EXPECT_TRUE(XPItem::sortEveryThingModelFunction(first, second)) << by;
        EXPECT_FALSE(XPItem::sortEveryThingModelFunction(second, first)) << by;
    }
    // The numbers in the ids are compared as numbers; as texts, -10 would come before -2. The
    // input is in the wrong order, so the sort has to move something.
    EXPECT_EQ(sorted({own<XCPFormation>("IFormation-10"), own<XCPFormation>("IFormation-2")}), "锥形 雁形 ");
    // Equipment comes before gems, whatever their quality.
    EXPECT_EQ(sorted({own<XCPInlayItem>("ruby"), own<XCPEquip>("axe")}), "斧 红宝石 ");
    // Nothing to compare by.
    EXPECT_EQ(sorted({spec("axe"), spec("sword"), own<XCPHero>("guan"), own<XCPEquip>("axe")}), "斧 剑 关羽 斧 ");

    // A higher rank is a better quality; an empty or unknown one gets -1 and so falls below 白.
    const std::pair<const char*, int> ranks[] = {{"白", 0}, {"红", 4}, {"橙", 6}, {"", -1}, {"金", -1}};
    for (const auto& [quality, rank] : ranks) EXPECT_EQ(XPItem::findIndex(quality), rank) << quality;
}

}  // namespace
