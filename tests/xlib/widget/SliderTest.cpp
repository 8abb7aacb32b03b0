/*
 * Drives a 150 by 30 slider with simulated fingers and checks its value, its thumb and what its
 * listener hears. The fixture puts the slider's lower left corner on origin, so at(x) touches it x
 * units from its left edge. Hearer appends the value at each report to one string, which shows
 * order and repeats too.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/widget/XLSlider.h"

namespace {

struct SliderTest : StageTest {
    struct Hearer : Ref {
        std::string heard;
        void changed(Ref* sender) { heard += std::to_string(as<XLSlider>(sender)->getValue()) + " "; }
    };

    void SetUp() override {
        StageTest::SetUp();
        slider = XLSlider::create();
        slider->setPosition(origin + Vec2(slider->getContentSize()) / 2);
        slider->setDelegate(hearer.get(), &Hearer::changed);
        scene->addChild(slider);
    }
    Vec2 at(float x) const { return origin + Vec2{x, 15}; }
    Node* thumb() const { return slider->getChildren().back(); }

    const Vec2 origin{100, 100};
    RefPtr<Hearer> hearer = RefPtr<Hearer>::adopt(new Hearer);
    XLSlider* slider = nullptr;
};

TEST_F(SliderTest, FingerChoosesAValue) {
    EXPECT_EQ(slider->getContentSize(), (Size{150, 30}));
    EXPECT_EQ(thumb()->getPositionX(), 75);
    press(at(30));
    drag(at(-10));
    drag(at(149));
    drag(at(300));
    lift(at(300));
    // Over 150 units, 30 gives 20 and 149 gives 99.3, cut to 99; places past the ends are held to
    // 0 and 100, and the lift reports once more.
    EXPECT_EQ(hearer->heard, "20 0 99 100 100 ");

    slider->setMinMax(0, 3);
    tap(at(99));
    EXPECT_EQ(slider->getValue(), 1);
    // 99 / 150 * 3 is 1.98, cut to 1, yet the thumb stays under the finger instead of jumping to
    // 50.
    EXPECT_EQ(thumb()->getPositionX(), 99);
    // A float would round this maximum to 2000000000, so the far end must yield it exactly.
    slider->setMinMaxValue(0, 2000000001, 0);
    tap(at(150));
    EXPECT_EQ(slider->getValue(), 2000000001);
}

TEST_F(SliderTest, LimitsHoldTheValueAndMoveTheThumb) {
    struct {
        int min, max, value, kept;
        float thumb;
    } cases[] = {{1, 50, 50, 50, 150}, {0, 30, 50, 30, 150}, {5, 4, 0, 30, 150}, {10, 20, 0, 10, 0}, {7, 7, 7, 7, 0}};
    for (const auto& [min, max, value, kept, place] : cases) {
        slider->setMinMaxValue(min, max, value);
        EXPECT_EQ(slider->getValue(), kept) << max;
        EXPECT_EQ(thumb()->getPositionX(), place) << max;
    }
    // There is nothing to choose.
    tap(at(75));
    EXPECT_EQ(hearer->heard, "");
    slider->setMinMax(1, 4);
    // The value restarts at the middle, 2.5 cut to 2; holding the old 7 to the new range would
    // give 4.
    EXPECT_EQ(slider->getValue(), 2);
}

TEST_F(SliderTest, SecondFingerDoesNotTakeTheThumb) {
    const Color3B color = thumb()->getColor();
    press(at(30));
    press(at(60), 1);
    EXPECT_EQ(slider->getValue(), 20);
    EXPECT_NE(thumb()->getColor(), color);
    lift(at(60), 1);
    lift(at(30));
    EXPECT_EQ(thumb()->getColor(), color);
}

// What takes the finger away ends the drag where it was: the place of the touch is no choice of the player's any more.
TEST_F(SliderTest, AnInterruptedDragLetsGoOfTheThumb) {
    const Color3B color = thumb()->getColor();
    press(at(30));
    Touches::get().interruptAll();
    EXPECT_EQ(hearer->heard, "20 ");
    EXPECT_EQ(thumb()->getColor(), color);
    tap(at(60));
    EXPECT_EQ(slider->getValue(), 40);
}

TEST_F(SliderTest, ListenerMayDie) {
    // A null listener leaves the former one in place, which hears both the press and the lift of
    // the tap.
    slider->setDelegate(static_cast<Hearer*>(nullptr), &Hearer::changed);
    tap(at(75));
    EXPECT_EQ(hearer->heard, "50 50 ");
    hearer.reset();
    tap(at(30));
    EXPECT_EQ(slider->getValue(), 20);
}

}  // namespace
