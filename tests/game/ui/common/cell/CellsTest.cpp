/*
 * Builds small picture cells, hero heads and VIP badges from models and checks them by reading
 * back the resulting node tree. The fixture registers a few specifications and a global definition
 * first, because the models are created from ids that refer to them. The tests then compare
 * collected label texts, texture rectangles, child counts and bounding boxes. The later tests
 * reuse one node for several states, so that leftovers of the previous state would show up as
 * extra children or stale pictures.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/shop/XCShopEquip.h"
#include "game/model/view/XPEquip.h"
#include "game/model/view/XPFormation.h"
#include "game/model/view/XPTask.h"
#include "game/ui/common/cell/XWq3CellFormation.h"
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/cell/XWq3CellTask.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/picture/VipBadge.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

struct CellsTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        specifications.store(R"(
            <ItemSpec id="sword" class="game.IEquip" cnname="剑" icon="sword.png"/>
            <ItemSpec id="guan" class="game.IHero" name="关羽" cnname="关羽" icon="guan.png"/>
            <ItemSpec id="wedge" class="game.IFormation" cnname="锥形" icon="wedge.png"/>
            <ItemSpec id="raise" class="game.ITask" name="升级官府" cnname="升级"/>)");
        // Makes 2 the finished status, on which the task test relies when it expects picture 339
        // for status 2 and 342 for status 1. The definition is global, so TearDown replaces it
        // with an empty one to keep it from other tests.
        XGlobalDefinition::readText(R"({"taskDefinition": {"mainTaskStatusFinish": 2}})", true);
    }
    void TearDown() override {
        XGlobalDefinition::readText("{}", true);
        PlayerTest::TearDown();
    }
    // Walks the tree depth first in child order and puts a space after each label, so two labels
    // give "关羽 上阵中 ". Hidden labels count too, and the children of a label are not visited.
    static std::string texts(const Node* node) {
        std::string all;
        for (Node* child : node->getChildren()) {
            if (auto* label = as<XLLabelTTF>(child)) all += label->getString() + " ";
            else all += texts(child);
        }
        return all;
    }
    // Looks at direct children only and recognises a picture by its texture rectangle, compared
    // with that of a freshly made common picture.
    static bool shows(const Node* node, int picture) {
        const Rect rect = commonPicture(picture)->getTextureRect();
        return std::ranges::any_of(node->getChildren(), [&](Node* child) {
            auto* graph = as<XLGraph>(child);
            return graph && graph->getTextureRect() == rect;
        });
    }

    OwnSpecifications specifications;
};

TEST_F(CellsTest, ItemsShowWhatCountsForTheirKind) {
    play("{'pearl': 12}");
    // The bare String row expects the 12 pearls played in above. Ids without a specification, such
    // as "unheard", still give a cell, but its name ends after "物品_". Level 0 is shown as "1级",
    // one higher than stored.
    const struct {
        Ref* model;
        const char *name, *texts;
        bool isBest = false;
    } cases[] = {
        {XPEquip::create(own<XCPEquip>("sword", "{'heroName': '关羽', 'mainRandom': 1}")), "物品_剑", "关羽 "},
        {XPEquip::create(own<XCPEquip>("sword")), "物品_剑", "", true},
        {XPItem::create(spec("sword")), "物品_剑", "", true},
        {own<XCShopEquip>("", "{'cnname': '斧', 'icon': 'axe.png'}"), "物品_斧", "", true},
        {XPInlayItem::create(own<XCPInlayItem>("unheard", "{'number': 7, 'level': 0}")), "物品_", "7 1级 "},
        {XPBox::create(own<XCPBox>("b", "{'number': 3}")), "物品_", "3 "},
        {String::create(), "物品_pearl", "12 "},
        {object("{'名字': '破军', '颜色图片': '紫', '天赋图片': 949, '品阶': 3, 'type': 4}"), "物品_破军", "3级 ", true},
        {object("{'名字': '破军', '颜色图片': '红', '天赋图片': 949, '品阶': 3, 'type': 1}"), "物品_破军", "3级 "},
    };
    for (const auto& each : cases) {
        XWq3CellItem* cell = XWq3CellItem::create(each.model);
        ASSERT_TRUE(cell && cell->getButton() && cell->getSelectedNode()) << each.name;
        EXPECT_EQ(cell->getButton()->getCustomName(), each.name);
        EXPECT_EQ(texts(cell), each.texts) << each.name;
        // The flag is compared as a number: true asks for exactly one child on the normal picture,
        // false for none.
        EXPECT_EQ(cell->getButton()->getNormalImage()->getChildrenCount(), each.isBest) << each.name << each.texts;
        EXPECT_TRUE(cell->getIconGraph());
        // What can be pressed does not reach into the neighbouring cells.
        const Size pressed = cell->getButton()->getContentSize() * cell->getButton()->getScaleX();
        // The content size is unscaled, hence the factor above. The 0.01 leaves room for float
        // rounding.
        EXPECT_LE(pressed.width, cell->getContentSize().width + 0.01f) << each.name;
    }
    XLMenuItem* talent = XWq3CellItem::create(object("{'颜色图片': '紫', '天赋图片': 949}"))->getButton();
    talent->selected();
    EXPECT_TRUE(talent->getNormalImage()->isVisible()) << "its ring stays under the finger";
    talent->setEnabled(false);
    EXPECT_TRUE(talent->getNormalImage()->isVisible());
    // A model of a kind the cell does not know gives no cell, while a talent with picture -1 gives
    // a cell without a button, so callers have to check both results.
    EXPECT_EQ(XWq3CellItem::create(Array::create()), nullptr);
    EXPECT_EQ(XWq3CellItem::create(object("{'天赋图片': -1}"))->getButton(), nullptr);
}

TEST_F(CellsTest, HeroesFormationsAndTasksShowTheirState) {
    XWq3CellHero* hero = XWq3CellHero::create(XPHero::create(own<XCPHero>("guan", "{'status': 4}")));
    EXPECT_EQ(texts(hero), "关羽 上阵中 ");
    EXPECT_EQ(hero->getContentSize(), Size(58, 58));
    EXPECT_EQ(texts(XWq3CellHero::create(XPHero::create(spec("guan")))), "关羽 ");
    // The cell takes the view model XPHero; the bare record is refused with null.
    EXPECT_EQ(XWq3CellHero::create(own<XCPHero>("guan")), nullptr);
    const int children = hero->getChildrenCount();
    hero->setCheckVisible(true);
    hero->setCheckVisible(false);
    // Showing the check mark adds one node and hiding it keeps that node, so the count is one
    // higher after both calls. The assertion also makes sure that the last child, read next, is
    // the mark.
    ASSERT_EQ(hero->getChildrenCount(), children + 1);
    EXPECT_FALSE(hero->getChildren().back()->isVisible());

    EXPECT_EQ(texts(XWq3CellFormation::create(XPFormation::create(own<XCPFormation>("wedge", "{'isEnable': true}")))), "启用 ");
    EXPECT_EQ(texts(XWq3CellFormation::create(XPFormation::create(spec("wedge")))), "");

    for (int status : {1, 2}) {
        XWq3CellTask* task =
            XWq3CellTask::create(XPTask::create(own<XCPTask>("raise", "{'status': " + std::to_string(status) + "}")));
        EXPECT_EQ(texts(task), "升级官府 ");
        EXPECT_TRUE(shows(task, status == 2 ? 339 : 342)) << status;
    }
}

TEST_F(CellsTest, LongTextsStayInTheirPlaces) {
    specifications.store(R"(
        <ItemSpec id="long" class="game.IHero" name="南蛮王孟获" icon="guan.png"/>
        <ItemSpec id="far" class="game.ITask" name="把官府和所有民居都升到二十级以上"/>)");
    XCAsObject* talent = XCAsObject::create();
    talent->setProperty("品阶", 10);
    Node *hero = XWq3CellHero::create(XPHero::create(spec("long"))), *head = createHeroHead(XPHero::create(spec("long")), true);
    Node *task = XWq3CellTask::create(XPTask::create(own<XCPTask>("far"))), *grade = XWq3CellItem::create(talent);
    // The second value is the right limit for labels: the cell's own width for hero and head, the
    // left edge of the last child for the task, and the middle of the cell for the grade.
    const std::pair<Node*, float> cases[] = {{hero, hero->getContentSize().width},
                                             {head, head->getContentSize().width},
                                             {task, task->getChildren().back()->getBoundingBox().getMinX()},
                                             {grade, grade->getContentSize().width / 2}};
    for (auto [cell, right] : cases) {
        // Without any text the loop below would check nothing and pass.
        ASSERT_NE(texts(cell), "");
        for (Node* child : cell->getChildren()) {
            if (!as<XLLabelTTF>(child)) continue;
            // Bounding boxes are in the coordinates of the parent, so 0 is the left edge of the
            // cell.
            EXPECT_GE(child->getBoundingBox().getMinX(), 0) << texts(cell);
            EXPECT_LE(child->getBoundingBox().getMaxX(), right) << texts(cell);
        }
    }
}

TEST_F(CellsTest, HeadOfAHeroChangesWithHim) {
    XLGraph* head = createHeroHead(XPHero::create(spec("guan")), true);
    EXPECT_EQ(texts(head), "关羽 ");
    const int children = head->getChildrenCount();
    showHeroHead(head, nullptr);
    EXPECT_FALSE(head->isVisible());
    showHeroHead(head, XPHero::create(spec("guan")));
    EXPECT_TRUE(head->isVisible());
    // Showing a hero again must reuse the existing parts; an unchanged count proves that no second
    // name was stacked on the first.
    EXPECT_EQ(head->getChildrenCount(), children);
}

// One panel shows one player after another.
TEST_F(CellsTest, VipBadgeLeavesNothingOfTheLastPlayer) {
    Node* panel = Node::create();
    // The placeholders take their x from their tag, so the number's place is at x 101, and the 104
    // expected for a trial is 3 to the right of it.
    for (int tag : {100, 101}) {
        Node* place = Node::create();
        place->setPosition(static_cast<float>(tag), 5);
        panel->addChild(place, 0, tag);
    }
    // Holding references keeps both placeholders alive while the badge code swaps them out, so the
    // pointer comparisons below stay valid.
    const RefPtr<Node> badge = panel->getChildByTag(100), number = panel->getChildByTag(101);
    // The rows run in order on the same panel: type 0 comes twice to catch doubled nodes, and -1
    // and 16 follow players with a badge. A badge of 0 means that the original placeholder must be
    // back under tag 100.
    const struct {
        int vipType, badge;
        const char* number;
        float x;
    } cases[] = {{0, 851, "trial", 104}, {0, 851, "trial", 104}, {7, 851, "7", 101}, {12, 851, "12", 101}, {13, 850, "", 101},
                 {15, 848, "", 101},     {-1, 0, "", 101},       {9, 851, "9", 101}, {16, 0, "", 101}};
    for (const auto& each : cases) {
        showVipBadge(panel, each.vipType);
        ASSERT_EQ(panel->getChildrenCount(), 2);
        Node* second = panel->getChildByTag(101);
        auto* digits = as<CharMapLabel>(second);
        // Digits are read from the label. Otherwise the original placeholder counts as "", and a
        // node that is neither counts as "trial".
        EXPECT_EQ(digits ? digits->getString() : second == number ? "" : "trial", each.number) << each.vipType;
        EXPECT_EQ(second->getPosition().x, each.x) << each.vipType;
        if (each.badge) EXPECT_TRUE(shows(panel, each.badge)) << each.vipType;
        else EXPECT_EQ(panel->getChildByTag(100), badge) << each.vipType;
    }
}

}  // namespace
