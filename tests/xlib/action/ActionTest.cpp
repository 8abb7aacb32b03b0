/*
 * Turns snippets of XML into actions, or creates actions directly, and checks them in two ways.
 * Some tests look at the created objects: their number, durations and end values. The others run
 * actions on nodes of the scene, step the time and look at what became of the nodes. Malformed or
 * unusable elements are expected to vanish from the resulting array, so the counts and indexes
 * below refer to what is left.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/action/XLActionCreator.h"
#include "xlib/action/XLClipRectAction.h"
#include "xlib/action/XLFadeToChildren.h"
#include "xlib/action/XLMoveTo.h"
#include "xlib/action/XLSequence.h"
#include "xlib/sprite/XLSpritePro.h"

namespace {

struct ActionTest : StageTest {
    // Adds the root element, so that a test can pass several actions side by side.
    const Array* create(const std::string& content) {
        return XLActionCreator::sharedCreator()->createActionsWithXML("<actions>" + content + "</actions>");
    }
    template <class T = TimedAction>
    T* first(const std::string& content) {
        return create(content)->at<T>(0);
    }
};

TEST_F(ActionTest, WaysWithASpeedFollowEachOther) {
    // Two of the six are dropped, the one with half a position and the one whose speed is no
    // number. The move to 100,100 starts where its predecessors end, at 100,0: 100 units at speed
    // 50 take 2 seconds, whereas from 0,0 it would be about 2.8. A given time of 0 wins over the
    // speed.
    const Array* moves =
        create("<MoveTo pos='100,0' speed='50'/><MoveTo pos='7'/><Place pos='100,0'/><MoveTo pos='100,100' speed='50'/>"
               "<MoveTo pos='0,0' time='0' speed='50'/><MoveTo pos='9,9' speed='fast'/>");
    ASSERT_EQ(moves->count(), 4);
    EXPECT_FLOAT_EQ(moves->at<XLMoveTo>(0)->getDuration(), 2);
    EXPECT_FLOAT_EQ(moves->at<XLMoveTo>(2)->getDuration(), 2);
    EXPECT_EQ(moves->at<XLMoveTo>(2)->getEndPosition(), (Vec2{100, 100}));
    EXPECT_EQ(moves->at<XLMoveTo>(3)->getDuration(), 0);
}

TEST_F(ActionTest, OpacityIsANumberOrAPercentage) {
    // 50% of 255 is 127.5 and is cut to 127. Numbers outside 0 to 255 are clamped, and text
    // without a usable number gives 0.
    for (auto [text, opacity] :
         {std::pair{"50%", 127}, {"100%", 255}, {"128", 128}, {"300", 255}, {"-4", 0}, {"", 0}, {"nan", 0}})
        EXPECT_EQ(first<FadeTo>(std::string("<FadeTo time='1' opacity='") + text + "'/>")->getEndOpacity(), opacity) << text;
}

TEST_F(ActionTest, TimesCanBeDrawnFromARange) {
    // The duration is drawn at random, so one try would prove little.
    for (int i = 0; i < 20; ++i) {
        const float seconds = first("<Delay time='1.5-3'/>")->getDuration();
        EXPECT_GE(seconds, 1.5f);
        EXPECT_LE(seconds, 3);
    }
}

TEST_F(ActionTest, ContainersTakeWhatCanRunInThem) {
    auto* sequence = first<XLSequence>("<Sequence><Delay time='1'/><Spawn><Show/><FadeOut time='2'/></Spawn></Sequence>");
    ASSERT_TRUE(sequence);
    // The Delay takes 1 second and the Spawn as long as its longest child, 2 seconds.
    EXPECT_EQ(sequence->getDuration(), 3);
    EXPECT_TRUE(first<RepeatForever>("<RepeatForever><Delay time='1'/><Show/></RepeatForever>"));
    // Order matters in RepeatForever: Delay before Show is accepted above, Show before Delay is
    // not. An endless action cannot be part of a Sequence, which then ends up empty and is dropped
    // too. An unclosed element costs the whole file, including the good Delay in front of it.
    for (const char* nothing :
         {"<Sequence/>", "<Spawn><Dance/></Spawn>", "<RepeatForever><Show/><Delay time='1'/></RepeatForever>",
          "<Sequence><RepeatForever><Delay time='1'/></RepeatForever></Sequence>", "<Delay time='1'/><Sequence>"})
        EXPECT_EQ(create(nothing)->count(), 0) << nothing;
}

TEST_F(ActionTest, AbsurdFilesDoNoHarm) {
    Node* figure = Node::create();
    scene->addChild(figure);
    std::string starts, ends;
    // Nesting this deep would exhaust the stack of a reader that recursed without a limit.
    for (int i = 0; i < 20000; ++i) starts += "<Spawn>", ends += "</Spawn>";
    for (Ref* action : *create(starts + "<Hide/>" + ends + "<MoveTo pos='nan,1e39' time='0'/>"))
        figure->runAction(as<Action>(action));
    step(2);
    // The Hide inside the deep nesting has no effect, while the MoveTo after it still runs.
    EXPECT_TRUE(figure->isVisible());
    // Not-a-number becomes 0, and 1e39, too large for a float, ends at the bound of one million.
    EXPECT_EQ(figure->getPosition(), (Vec2{0, 1e6f}));

    // At speed 1e-37 a way of 9999 would take about 1e41 seconds, which overflows a float to
    // infinity.
    for (const char* endless : {"<FadeOut time='inf'/>", "<Delay time='-1e310'/>", "<MoveTo pos='9999,0' speed='1e-37'/>"})
        EXPECT_TRUE(std::isfinite(first(endless)->getDuration())) << endless;
}

TEST_F(ActionTest, WalkersLookWhereTheyGo) {
    struct Turn {
        Vec2 way;
        int facing;
    };
    // The signs of the two coordinates choose the facing, and zero counts as positive: {0, -9}
    // gives 0 like {9, -9}, {-9, 0} gives 1 like {-9, 9}, and {0, 0} gives 3.
    for (auto [way, facing] :
         {Turn{{9, 9}, 3}, {{9, -9}, 0}, {{-9, 9}, 1}, {{-9, -9}, 2}, {{0, -9}, 0}, {{0, 9}, 3}, {{-9, 0}, 1}, {{0, 0}, 3}}) {
        Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        XLSprite* walker = XLSprite::createWithAnimName("citizen");
        walker->setCurAction(4, true);
        scene->addChild(walker);
        walker->runAction(XLMoveToZOrder::create(1, way));
        step();
        // The walker keeps its current action while it moves and turns to the facing at the end.
        EXPECT_EQ(walker->getCurAction(), 4);
        step(2);
        EXPECT_EQ(walker->getCurAction(), facing) << way.x << ", " << way.y;
    }
}

TEST_F(ActionTest, ClipRectangleOpensStepByStep) {
    XLNode* node = XLNode::create();
    node->setClipRect({0, 0, 100, 100});
    scene->addChild(node);
    node->runAction(XLClipRectAction::create(1, {20, 0, 100, 300}));
    // The first of the six steps just starts the action, so half a second has passed: the height
    // is halfway from 100 to 300 and x halfway from 0 to 20.
    step(6, 0.1f);
    EXPECT_NEAR(node->getClipRect().size.height, 200, 0.1f);
    EXPECT_NEAR(node->getClipRect().origin.x, 10, 0.1f);
}

TEST_F(ActionTest, WholeTreeFadesFromItsFirstPicture) {
    Node *root = Node::create(), *inner = Node::create();
    Sprite *first = Sprite::create(), *second = Sprite::create();
    first->setOpacity(128);
    inner->setOpacity(77);
    root->addChild(inner);
    inner->addChild(first);
    first->addChild(second);
    scene->addChild(root);
    root->runAction(XLFadeToChildren::create(1, 28));
    step(6, 0.1f);
    // Halfway from 128, the opacity of the first sprite in the tree, to 28. The second sprite
    // takes over the same value, and the plain node between them keeps its own.
    EXPECT_NEAR(first->getOpacity(), 78, 1);
    EXPECT_EQ(second->getOpacity(), first->getOpacity());
    EXPECT_EQ(inner->getOpacity(), 77);
}

}  // namespace
