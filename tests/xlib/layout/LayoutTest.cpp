/*
 * Builds node trees from small layouts written inline in the tests and compares places, sizes,
 * names, clicks and pixels with numbers worked out from that text. A test first calls setLayouts,
 * which writes the file and fills the value cache anew, and then builds by name, directly with
 * build or through an owner or row that names its layout. The shared reader outlives a test, so
 * what a test lends it has to be taken back. Layout y runs down from the top while node y runs up
 * from the bottom, and several expectations turn one into the other.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

// Receives what 'owner.xui' offers: the ownerVarName values 'title', 'ok' and 'places' match the
// members, and the buttonFuncName 'clicked' leads to the handler. Several nodes may go into the
// one array.
class LayoutOwner : public XLXUINode {
    XL_LAYOUT(LayoutOwner, XLXUINode, "owner")
    XL_NODE(XLLabelTTF, Title)
    XL_NODE(XLMenuItem, Ok)
    XL_FIELD(Array*, Places)
    XL_HANDLER(clicked)
    int clicks = 0;
    // A plain pointer that holds no reference, meant for comparing while the owner still has its
    // button.
    Ref* sender = nullptr;
};
XL_REGISTER(LayoutOwner)

void LayoutOwner::clicked(Ref* from) {
    ++clicks;
    sender = from;
}

// Names its layout through the override alone, so 'row.xui' has to be set before a row is made.
struct LayoutRow : XLXUIRow {
    const char* getLayoutName() const override { return "row"; }
};

// The ending '.xui' may be left off the name. An unknown name gives null, which a caller has to
// expect before using the result.
XLNode* build(const char* name, Ref* owner = nullptr) { return XLXUIReader::sharedReader()->createNodeFromName(name, owner); }

TEST_F(LayoutTest, EntriesStandWhereTheLayoutSays) {
    // The fixture turns the quotes inside the comments too, which leaves an unpaired " and an open
    // { in them. The file can be read only if comments are skipped before quotes and braces are
    // matched.
    setLayouts(R"({  // comments may have { and '
        /* 'old.xui': { */ 'inner.xui': {'nodes': [{'x': 5, 'y': 7, 'width': 20, 'height': 10}, {'x': 35, 'y': 57, 'anchorTypeX': 'Right', 'anchorTypeY': 'Bottom', 'width': 4, 'height': 4}]},
        'outer.xui': {'tag': 9, 'nodes': [
            {'x': -10, 'y': 20, 'width': 100, 'height': 50},
            {'x': 200, 'y': 100, 'anchorTypeX': 'HCenter', 'anchorTypeY': 'VCenter', 'width': 40, 'height': 20},
            {'x': 200, 'y': 100, 'anchorTypeX': 'Right', 'anchorTypeY': 'Bottom', 'width': 40, 'height': 20, 'buttonFuncName': 'f'},
            {'@type': 'CCXUI', 'fileName': 'inner', 'x': 60, 'y': 110, 'anchorTypeX': 'Right'},
            {'@type': 'CCXUI', 'fileName': 'missing', 'x': 1000, 'y': 1000}
        ]}})");
    XLNode* root = build("outer");
    ASSERT_NE(root, nullptr);
    EXPECT_EQ(root->getTag(), 9);
    // The inner layout spans 5 to 35 by 7 to 57, so it counts as 30 x 50 and reaches from (60,
    // 110) to (90, 160). The button's right edge at 220 and this bottom edge at 160 close the box.
    // The missing layout at (1000, 1000) must not widen it.
    EXPECT_EQ(root->getContentSize(), (Size{230, 140}));  // from (-10, 20) to (220, 160)
    std::vector<Rect> boxes;
    for (Node* child : root->getChildren()) {
        Rect box = child->getBoundingBox();
        // Turns a child's box back into layout terms: the left edge of the root is layout x -10,
        // and its bottom edge is layout y 160.
        boxes.push_back({box.origin.x - 10, 160 - box.getMaxY(), box.size.width, box.size.height});
    }
    // The anchor decides which point of the box x and y mean: (200, 100) as the centre of 40 x 20
    // gives (180, 90), as the right bottom corner (160, 80). The nested layout keeps (60, 110) as
    // its left top corner in spite of its 'Right'.
    EXPECT_EQ(boxes, (std::vector<Rect>{{-10, 20, 100, 50}, {180, 90, 40, 20}, {160, 80, 40, 20}, {60, 110, 30, 50}}));
    EXPECT_EQ(build("outer.xui")->getChildrenCount(), 4);
    EXPECT_EQ(build("nowhere"), nullptr);
}

TEST_F(LayoutTest, OwnerGetsItsNodesAndIsCalled) {
    // Two entries claim 'title', and the second one is a button, which does not fit a label
    // member. The first entry names a member that the owner lacks; it must do no harm and still
    // give the layout its size.
    setLayouts(R"({'owner.xui': {'resName': 'res_common.xrs', 'nodes': [
        {'width': 400, 'height': 200, 'ownerVarName': 'notKnownHere'},
        {'@type': 'CCLabel', 'text': 'a', 'fontSize': 20, 'ownerVarName': 'title'},
        {'@type': 'CCSprite', 'moduleID': 524, 'ownerVarName': 'title', 'buttonFuncName': 'clicked'},
        {'@type': 'CCSprite', 'moduleID': 524, 'x': 100, 'ownerVarName': 'ok', 'buttonFuncName': 'clicked', 'tag': 3},
        {'@type': 'CCNode', 'x': 50, 'y': 10, 'ownerVarName': 'places', 'tag': 1},
        {'@type': 'CCNode', 'x': 90, 'y': 150, 'width': 9, 'height': 9, 'ownerVarName': 'places', 'tag': 2, 'buttonFuncName': 'f'},
        {'@type': 'CCNode', 'x': 10, 'y': 150, 'ownerVarName': 'places', 'tag': 3}
    ]}})");
    LayoutOwner* owner = LayoutOwner::create();
    ASSERT_NE(owner, nullptr);
    EXPECT_EQ(owner->getContentSize(), (Size{400, 200}));
    ASSERT_NE(owner->getTitle(), nullptr);
    EXPECT_EQ(owner->getTitle()->getString(), "a");  // and not the button that claims the same name
    std::vector<int> tags;
    for (Ref* place : *owner->getPlaces()) tags.push_back(as<Node>(place)->getTag());
    // Layout y 150 is lower on the screen than y 10, so tags 3 and 2 come before 1, and x 10
    // before x 90 puts 3 ahead of 2. The order of the entries in the file, 1, 2, 3, plays no part.
    EXPECT_EQ(tags, (std::vector<int>{3, 2, 1}));  // the lowest row first, then from the left

    scene->addChild(owner);
    // The last of the places has tag 3 as well, so the search must yield the button and not that
    // plain node.
    EXPECT_EQ(owner->getXuiNode()->tgetXLMenuItem(3, true), owner->getOk());
    // The point is 40 right of the picture's edge at x 100 and 40 below the layout's top at 200.
    // The other button also calls clicked, so the sender is checked along with the count.
    tap({140, 160});
    EXPECT_EQ(owner->clicks, 1);
    EXPECT_EQ(owner->sender, owner->getOk());

    // The reference keeps the button alive after its owner has gone with the end of the frame.
    // Nothing is expected after the last call; it just has to return with nobody left to be
    // called.
    RefPtr<XLMenuItem> button = owner->getOk();
    keepForFrame(owner)->removeFromParent();
    step();
    XLXUIReader::sharedReader()->buttonClicked(button);  // whose owner is gone
}

TEST_F(LayoutTest, EveryKindCanBeAButton) {
    for (const char* kind : {"'@type': 'CCSprite', 'moduleID': 524",
                             "'@type': 'aCCSprite', 'moduleID': 524, 'touch_x': 10, 'touch_width': 5, 'touch_height': 80",
                             "'@type': 'CCLabel', 'text': 'long enough', 'fontSize': 30",
                             "'@type': 'CCLayer', 'width': 80, 'height': 80", "'@type': 'CCNode', 'width': 80, 'height': 80"}) {
        // The layout is written anew for each kind, under the same name, which works because
        // setLayouts also renews the cache.
        setLayouts(
            std::string(
                "{'owner.xui': {'resName': 'res_common', 'nodes': [{'buttonFuncName': 'clicked', 'anchorTypeY': 'Bottom', ") +
            kind + "}]}}");
        LayoutOwner* owner = LayoutOwner::create();
        scene->addChild(owner);
        owner->setPosition(100, 100);
        // With the owner at (100, 100) this is 12 points inside the corner. That also falls into
        // the narrow touch area of the second kind, which runs from 10 to 15. The tap at (95, 95)
        // is 5 points outside and must leave the count at 1.
        tap({112, 112});
        EXPECT_EQ(owner->clicks, 1) << kind;
        tap({95, 95});
        EXPECT_EQ(owner->clicks, 1) << kind;
        // An owner left on the scene would lie under the taps meant for the next kind.
        owner->removeFromParent();
    }
}

TEST_F(LayoutTest, ASkinCoversItsBoxAndKeepsItsCorners) {
    // The picture is 66 points square.
    for (const auto& [height, corner] : {std::pair(100, 22.0f), {22, 11.0f}}) {
        // A third of 66 gives corners of 22. At height 100 they fit, but at height 22 two of them
        // would need 44, so they shrink to 11.
        setLayouts("{'a.xui': {'resName': 'res_common', 'nodes': [{'@type': 'CCLayer', 'skinModuleID': '527', 'width': 300, "
                   "'height': " +
                   std::to_string(height) + "}]}}");
        const auto& parts = build("a")->getChildren().at(0)->getChildren().at(0)->getChildren();
        // The parts run from the left top corner to the right bottom one; node y counts from
        // below, hence height - corner for the first.
        EXPECT_EQ(parts.front()->getBoundingBox(), (Rect{0, static_cast<float>(height) - corner, corner, corner}));
        EXPECT_EQ(parts.back()->getBoundingBox(), (Rect{300 - corner, 0, corner, corner}));
        float area = 0;
        for (const auto& part : parts) area += part->getBoundingBox().size.width * part->getBoundingBox().size.height;
        // A gap or an overlap between the parts would change the sum, which must be 30000 for
        // height 100 and 6600 for height 22.
        EXPECT_NEAR(area, 300 * height, 0.1);
    }
}

TEST_F(LayoutTest, WhatCannotBeBuiltIsLeftOut) {
    setLayouts(R"({'owner.xui': {'resName': 'res_common', 'nodes': [
        {'@type': 'CCSprite', 'moduleID': 999999},
        {'@type': 'CCNode', 'customClass': 'ClassThatIsNotThere'},
        {'@type': 'CCNode', 'customClass': 'XLGraph'},
        {'@type': 'CCLabel', 'customClass': 'XLMenuItem', 'text': 'a'},
        {'@type': 'CCLabel', 'customClass': 'XLLabelNumber', 'text': 'a', 'fontSize': 20},
        {'@type': 'CCSprite', 'customClass': 'XLLabelTTF', 'moduleID': 524, 'buttonFuncName': 'f'},
        {'@type': 3, 'x': 'a', 'width': [1]},
        7]},
        'noNode.xui': {'customClass': 'XLGraph'}, 'noLayout.xui': 7})");
    XLNode* root = build("owner");
    // The first four entries are dropped: an unknown picture, an unknown class and two classes
    // that do not suit their type. That makes the number label the first child. Of the three
    // entries after it, two more are kept.
    ASSERT_EQ(root->getChildrenCount(), 3);
    EXPECT_NE(as<XLLabelNumber>(root->getChildren()[0]), nullptr);
    EXPECT_EQ(build("noNode"), nullptr);
    // The value of this layout is a number and not an object. The call has no expectation; it is
    // enough that it returns.
    build("noLayout");
}

TEST_F(LayoutTest, WhatWouldHaveNoEndIsLeftOut) {
    setLayouts(R"({
        'egg.xui': {'nodes': [{'@type': 'CCXUI', 'fileName': 'hen'}, {'@type': 'CCXUI', 'fileName': 'hen'}]},
        'hen.xui': {'nodes': [{'@type': 'CCXUI', 'fileName': 'egg'}, {'width': 5, 'height': 5}]},
        'sea.xui': {'resName': 'res_common', 'nodes': [
            {'@type': 'CCLayer', 'width': 100000, 'height': 100000, 'fillingModuleID': '1013'}]}})");
    // A layout is refused inside itself, not when it is used twice: both hens are built, and each
    // loses just the egg within it, which leaves the 5 x 5 node as its one child.
    const XLNode* egg = build("egg");
    ASSERT_EQ(egg->getChildrenCount(), 2);
    EXPECT_EQ(egg->getChildren()[1]->getChildrenCount(), 1);
    // Covering 100000 x 100000 with copies of a 16 x 12 picture would take over fifty million
    // nodes, so the layer stays without a filling.
    EXPECT_EQ(build("sea")->getChildren().at(0)->getChildrenCount(), 0);
}

TEST_F(LayoutTest, NodesAreNamedAndBoundToTheProfile) {
    struct Binder : XLXUIReaderBinderProtocol {
        void bindUserProfileAttToNode(const std::string& name, Node* node) override {
            // The star shows that for a button the menu item is handed over, and not the picture
            // in it.
            bound += name + (as<XLMenuItem>(node) ? "* " : " ");
        }
        std::string bound;
    } binder;
    setLayouts(R"({'owner.xui': {'resName': 'res_common', 'nodes': [
        {'@type': 'CCLabel', 'text': 'gold', 'fontSize': 20, 'attName': 'u.gold'},
        {'@type': 'CCSprite', 'moduleID': 524, 'text': 'tip', 'fontSize': 20, 'attName': 'tip.a', 'buttonFuncName': 'f'},
        {'@type': 'CCSprite', 'moduleID': 524, 'text': 'tip', 'fontSize': 20, 'customName': 'mine'},
        {'@type': 'CCLayer', 'text': 'no', 'attName': 'no'}]}})");
    XLXUIReader::sharedReader()->setBinder(&binder);
    XLNode* root = build("owner");
    // The binder lives on the stack and the reader is shared, so the pointer has to be taken back
    // before the test ends, and before an expectation could leave it early.
    XLXUIReader::sharedReader()->setBinder(nullptr);
    EXPECT_EQ(binder.bound, "u.gold tip.a* ");
    std::string names;
    for (Node* child : root->getChildren()) {
        // A button stands in a menu of its own, so the node that carries the name is one level
        // further down.
        if (as<XLMenu>(child)) child = child->getChildren()[0];
        names += as<XLCustomNameProtocol>(child)->getCustomName() + "|";
    }
    // The default name is a prefix and the text, even for a label that is no button; customName
    // takes its place entirely. The layer has a text but gets no name, which leaves the last |
    // alone.
    EXPECT_EQ(names, "按钮_gold|按钮_tip|mine||");
}

TEST_F(LayoutTest, LayersAreFilledBorderedAndFlattened) {
    // 1013 is a green picture of 16 x 12, shaded from the top down.
    setLayouts(R"({'owner.xui': {'resName': 'res_common', 'nodes': [
        {'@type': 'CCLayer', 'width': 100, 'height': 100, 'backgroundColor': '0000FF', 'opacity': 100, 'fillingModuleID': '1013', 'fillingType': 1},
        {'@type': 'CCLayer', 'x': 100, 'width': 100, 'height': 100, 'backgroundColor': 'FF0000', 'opacity': 50, 'hasBorder': true, 'borderColor': 'FFFFFF'},
        {'@type': 'CCLayer', 'x': 200, 'width': 100, 'height': 100, 'backgroundColor': 'FF0000'}]}})");
    // Red at half opacity over the black stage gives 255 / 2, cut to 127.
    const Color4B green{86, 180, 69}, blue{0, 0, 255}, black{0, 0, 0}, white{255, 255, 255}, dark{127, 0, 0};
    for (bool isFlat : {false, true}) {
        Node* shown = build("owner");
        if (isFlat) shown = XLXUIReader::sharedReader()->createGraphFromName("owner");
        ASSERT_NE(shown, nullptr);
        // Both forms have to stand with their left bottom corner at the origin for the same points
        // to serve.
        shown->setAnchorPoint({0, 0});
        scene->addChild(shown);
        step();
        // Six pictures of 16 end at 96, so green at x 98 shows that the filling reaches the edge
        // at 100. Blue at y 80 shows that it is one strip along the top, 12 high. The third layer
        // has a colour but no opacity, and stays unseen.
        for (auto [point, color] :
             {std::pair{Vec2{98, 95}, green}, {{50, 80}, blue}, {{150, 50}, dark}, {{150, 99}, white}, {{250, 50}, black}})
            EXPECT_EQ(pixel(point), color) << point.x << ", " << point.y;
        shown->removeFromParent();
    }
}

TEST_F(LayoutTest, RowIsOneButton) {
    setLayouts("{'row.xui': {'nodes': [{'width': 300, 'height': 60}]}}");
    auto* row = make<LayoutRow>();
    ASSERT_NE(row, nullptr);
    EXPECT_EQ(row->getContentSize(), (Size{300, 60}));
    ASSERT_NE(row->getButton(), nullptr);
    // The whole layout serves as the button's picture, which makes the row clickable up to its far
    // corner.
    EXPECT_EQ(row->getButton()->getNormalImage(), row->getXuiNode());
    EXPECT_TRUE(row->getButton()->rect().containsPoint({299, 59}));
    row->setSelectedNode(Sprite::create());
    // The second mark replaces the first, so the row ends with two children, the button and one
    // mark, and the mark stands in the middle of 300 x 60.
    row->setSelectedNode(Sprite::create());
    EXPECT_EQ(row->getSelectedNode()->getPosition(), (Vec2{150, 30}));
    EXPECT_EQ(row->getChildrenCount(), 2);
}

TEST_F(LayoutTest, PictureTakesThePlaceOfItsPlaceholder) {
    auto* root = Node::create();
    RefPtr<Node> placeholder = Node::create();
    placeholder->setPosition(30, 40);
    placeholder->setAnchorPoint({1, 0});
    root->addChild(placeholder);
    // Without a picture nothing is replaced, and the caller gets the placeholder back to go on
    // with.
    EXPECT_EQ(XLNodeUtil::replacePlaceholder(placeholder.get(), nullptr), placeholder);
    Node* picture = Sprite::create();
    EXPECT_EQ(XLNodeUtil::replacePlaceholder(placeholder.get(), picture, 1, 100), picture);
    EXPECT_EQ(root->getChildrenCount(), 1);
    EXPECT_EQ(root->getChildByTag(100), picture);
    EXPECT_EQ(picture->getPosition(), (Vec2{30, 40}));
    EXPECT_EQ(picture->getAnchorPoint(), (Vec2{1, 0}));
}

}  // namespace
