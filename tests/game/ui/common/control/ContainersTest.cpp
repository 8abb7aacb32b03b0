/*
 * Checks a scrolling text that is replaced in its place and a slider that reports its value to a
 * target. Both stand in containers at (100, 100), from which the expected screen positions follow.
 */
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "tests/game/GameFixture.h"
#include "xlib/list/XLScrollView.h"

namespace {

struct ContainersTest : GameTest {
    Node* container(const Size& size) {
        Node* node = Node::create();
        node->setContentSize(size);
        node->setPosition(100, 100);
        world->getCurScene()->addChild(node);
        return node;
    }
};

TEST_F(ContainersTest, EachScrollingTextBeginsAtTheTop) {
    Node* place = container({200, 100});
    // The long text comes first, so a scroll position left over from it would displace the short
    // one.
    for (const char* text : {"一<br/>二<br/>三<br/>四<br/>五<br/>六", "一"}) {
        showScrollingText(place, text, 16);
        const Node* lines = as<XLScrollView>(place->getChildren().front().get())->getContainer()->getChildren().at(0);
        step(10);
        // The container is 100 high and starts at y 100, so the top left corner of the text
        // belongs at (100, 200).
        EXPECT_EQ(lines->convertToWorldSpace({0, lines->getContentSize().height}), (Vec2{100, 200})) << text;
        EXPECT_EQ(place->getChildrenCount(), 1);
    }
}

TEST_F(ContainersTest, SliderStandsInTheMiddleAndReports) {
    struct Buyer : Ref {
        void moved(Ref* slider) { count = as<XLSlider>(slider)->getValue(); }
        int count = -1;
    };
    auto buyer = RefPtr<Buyer>::adopt(new Buyer);
    XWq3SimpleSlider::createIn(container({400, 60}), buyer.get(), &Buyer::moved)->setMinMaxValue(0, 10, 0);
    step();
    // The middle of the 400 by 60 container is (100 + 200, 100 + 30); halfway between 0 and 10 the
    // slider reports 5.
    tap({300, 130});
    EXPECT_EQ(buyer->count, 5);
}

}  // namespace
