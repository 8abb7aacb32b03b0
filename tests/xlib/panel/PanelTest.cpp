/*
 * Shows and hides windows over a scene and checks the order of their callbacks and who gets a
 * touch while they come, stay and go. The fixture puts a counting listener at the bottom and a
 * toolbar above it, and shown panels become the toolbar's children. The panels write letters into
 * one shared log, which is cleared before each test. Showing loads the view at once but animates
 * over the following frames, so the number of steps between calls is part of what is tested.
 * Touches are given in screen points.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/widget/XLSlider.h"
#include "xlib/widget/XLTextFieldTTF.h"

namespace {

// Shared by the panels and the listener of the tests. Small letters mark a start and capitals an
// end: w and d for loading, s and S for showing, h and H for hiding.
std::string log;

class TestPanel : public XLUIViewController {
    XL_PANEL(TestPanel, XLUIViewController, "panel")
    XL_NODE(XLMenuItem, CloseButton)
    void viewWillLoad() override { log += "w"; }
    void viewDidLoad() override {
        // By this call the button must be bound and the panel must have a parent; a "?" in the log
        // means that one of the two was missing.
        log += getCloseButton() && getParent() ? "d" : "?";
        if (hidesAtOnce) hide();
    }
    void animShowStart() override { log += "s"; }
    void animShowFinish() override { log += "S"; }
    void animHideStart() override { log += "h"; }
    void animHideFinish() override { log += "H"; }
    void touched(Ref*) { ++touches; }
    bool hidesAtOnce = false;
    int touches = 0;
};
// Uses the same layout, so whatever differs from TestPanel comes from the dimmed argument.
class DimmedPanel : public TestPanel {
    XL_PANEL(DimmedPanel, TestPanel, "panel", dimmed)
};
XL_REGISTER(TestPanel)
XL_REGISTER(DimmedPanel)

struct PanelTest : LayoutTest {
    void SetUp() override {
        LayoutTest::SetUp();
        setLayouts(R"({'panel.xui': {'nodes': [
            {'@type': 'CCLayer', 'width': 400, 'height': 200, 'backgroundColor': '00FF00', 'opacity': 100},
            {'@type': 'CCLabel', 'ownerVarName': 'labelTitle', 'fontSize': 20},
            {'@type': 'CCNode', 'x': 360, 'width': 40, 'height': 40, 'ownerVarName': 'closeButton', 'buttonFuncName': 'buttonClosedClicked'}]}})");
        // The count goes up before it is returned, so the result is not zero and the listener
        // claims the touch. Its node is added before the toolbar and lies below it.
        below = TouchListener::create(true);
        below->began = [this](Touch*) { return ++heardBelow; };
        auto* ground = Node::create();
        scene->addChild(ground);
        Touches::get().addListener(below, ground);
        toolbar = XLToolbar::create();
        scene->addChild(toolbar);
        // Has to be done before a panel is shown, since that is where panels find the toolbar that
        // takes them.
        XLRefrence::sharedRefrence()->setCurToolbar(toolbar);
        log.clear();
    }
    int panelCount() const { return toolbar->getCtrlChildren()->count(); }
    // Returns with the window at rest. The reference lets a test look at the panel after it has
    // left the toolbar.
    RefPtr<TestPanel> open() {
        RefPtr<TestPanel> panel = TestPanel::create();
        panel->show();
        step(13);
        return panel;
    }

    RefPtr<TouchListener> below;
    RefPtr<XLToolbar> toolbar;
    int heardBelow = 0;
};

// The layout of 400 x 200 stands in the middle, from (200, 140) to (600, 340). Its close button
// takes the right top 40 x 40, from (560, 300), so (580, 320) is the middle of that.
constexpr Vec2 onPanel{400, 240}, closeButton{580, 320}, besidePanel{100, 100};

// In a menu of its own, as in a layout.
XLMenuItem* addButton(Node* parent, Vec2 place, const std::string& group = {}) {
    auto* button = XLMenuItem::createWithNormalSprite(ColorLayer::create(Color4B(), {40, 40}));
    button->setPosition(place);
    button->setButtonGroupName(group);
    XLMenu* menu = XLMenu::create();
    menu->addChild(button);
    parent->addChild(menu);
    return button;
}

// Each puts something under the middle of the screen that tells the panel when it is touched.
const std::pair<const char*, void (*)(TestPanel*, Node*)> controls[] = {
    {"button", [](TestPanel* panel, Node* page) { addButton(page, onPanel)->setTarget(panel, &TestPanel::touched); }},
    {"row",
     [](TestPanel* panel, Node* page) {
         // Goes straight into the list without a menu, so its touches come by way of the scroll
         // view.
         auto* row = XLMenuItem::createWithNormalSprite(ColorLayer::create(Color4B(), {40, 40}));
         row->setPosition(onPanel);
         row->setTarget(panel, &TestPanel::touched);
         XLScrollView* list = XLScrollView::createIn(page);
         list->setContentSize(_screenSize);
         list->addChild(row);
     }},
    {"slider",
     [](TestPanel* panel, Node* page) {
         XLSlider* slider = XLSlider::create();
         slider->setPosition(onPanel);
         slider->setDelegate(panel, &TestPanel::touched);
         page->addChild(slider);
     }},
    {"cover",
     [](TestPanel* panel, Node* page) {
         XLCoverNode* cover = XLCoverNode::create();
         cover->setIsBeganNotify(false);
         cover->setTarget(panel, &TestPanel::touched);
         page->addChild(cover);
     }},
};

// The page starts at the view's origin, so once the panel is at rest its points are screen points,
// and onPanel serves as a position on it.
Node* addPage(TestPanel* panel) {
    Node* page = Node::create();
    page->setContentSize(_screenSize);
    panel->getUIView()->addChild(page);
    return page;
}

TEST_F(PanelTest, SlidesInAndOut) {
    auto* panel = TestPanel::create();
    // The label does not exist before the view is loaded, so the title has to be kept until then.
    panel->setTitle("title");
    panel->showByDefaultAnim();
    EXPECT_EQ(log, "wd");
    EXPECT_EQ(panel->getLabelTitle()->getString(), "title");
    step(2, 0.05f);
    // It comes from above: its height is still over 0 after a tenth of a second, and it has
    // arrived after three tenths.
    EXPECT_GT(panel->getUIView()->getPositionY(), 0);
    step(4, 0.05f);
    EXPECT_EQ(log, "wdsS");
    EXPECT_EQ(pixel({210, 150}), (Color4B{0, 255, 0}));

    // An open panel blocks the whole screen, not just its own box.
    tap(onPanel);
    tap(besidePanel);
    EXPECT_EQ(heardBelow, 0);
    tap(closeButton);
    // The second tap falls on a panel that is already hiding. It must neither start another "h"
    // nor reach what is below.
    tap(closeButton);
    step(6, 0.05f);
    EXPECT_EQ(log, "wdsShH");
    EXPECT_EQ(panelCount(), 0);
    tap(onPanel);
    EXPECT_EQ(heardBelow, 1);
}

TEST_F(PanelTest, TapBesideItClosesItOnce) {
    RefPtr<TestPanel> panel = TestPanel::create();
    panel->setBoundaryTouchRemoveSelf(true);
    panel->setAutoFadeBackground(true);
    panel->show();
    step(15);
    EXPECT_EQ(pixel(besidePanel), (Color4B{0, 0, 0}));
    // Closing needs both ends of the tap outside. Neither a finger that slides off the panel nor
    // one that slides onto it counts.
    press(onPanel);
    lift(besidePanel);
    press(besidePanel);
    lift(onPanel);
    EXPECT_EQ(log, "wdsS");
    panel->setAnimType(XLUIViewController::animLeft);
    tap(besidePanel);
    EXPECT_EQ(heardBelow, 0);
    tap(besidePanel);  // while it leaves, the second tap of a double tap
    EXPECT_EQ(heardBelow, 0);
    // A tap at another place is no second half of a double tap, so it gets through to the listener
    // below.
    tap(onPanel);
    EXPECT_EQ(heardBelow, 1);
    step(10);
    EXPECT_EQ(log, "wdsShH");
    EXPECT_EQ(panelCount(), 0);
}

TEST_F(PanelTest, DimmedPanelDarkensTheSceneAndStaysOpen) {
    auto* white = ColorLayer::create(Color4B());
    scene->addChild(white, -1);
    auto* panel = DimmedPanel::create();
    panel->setBoundaryTouchRemoveSelf(true);
    panel->show();
    step(2);
    // White is left at 102 of 255, which is 40 percent.
    EXPECT_EQ(pixel(besidePanel), (Color4B{102, 102, 102}));
    tap(besidePanel);
    step(10);
    // Here the tap beside the panel does not close it, although setBoundaryTouchRemoveSelf asks
    // for that.
    EXPECT_EQ(panelCount(), 1);
}

TEST_F(PanelTest, HidingWithoutNeedDoesNothing) {
    RefPtr<TestPanel> panel = TestPanel::create();
    // The panel has not been shown yet, so there is nothing to hide and nothing may be logged.
    panel->hide();
    // hide is now called from viewDidLoad, in the middle of showing. The panel must not be seen
    // even for a frame, and the log has no "s" or "S", just the pair for hiding.
    panel->hidesAtOnce = true;
    panel->showByDefaultAnim();
    step();
    EXPECT_FALSE(panel->getUIView()->isVisible());
    step(10);
    EXPECT_EQ(log, "wdhH");
    EXPECT_EQ(panelCount(), 0);
    panel->hide();
    step(10);
    EXPECT_EQ(log, "wdhH");
}

TEST_F(PanelTest, ContainerLoadsAPanelThatIsAddedToIt) {
    auto* panel = TestPanel::create();
    toolbar->addCtrlChild(panel);
    EXPECT_EQ(panelCount(), 1);
    // Adding the panel by hand loads its view as well; show is not needed for that.
    EXPECT_NE(panel->getXuiNode(), nullptr);
}

TEST_F(PanelTest, HideDelegateHearsBothMoments) {
    struct Listener : Ref {
        void start(Ref*) { log += "1"; }
        void finish(Ref* panel) { log += as<TestPanel>(panel) ? "2" : "?"; }
    };
    auto listener = RefPtr<Listener>::adopt(new Listener);
    for (bool alive : {true, false}) {
        log.clear();
        auto* panel = TestPanel::create();
        panel->setDelegateAnimHide(listener.get(), &Listener::start, &Listener::finish);
        // A null listener is passed over and does not displace the one set before it.
        panel->setDelegateAnimHide<Listener>(nullptr, nullptr, nullptr);
        panel->show();
        step(2);
        panel->hide();
        // The panel does not keep its listener alive. hide calls nobody at once, so a listener
        // released right after it hears neither of the two moments.
        if (!alive) listener = nullptr;
        step(2);
        EXPECT_EQ(log, alive ? "wdsSh1H2" : "wdsShH");
    }
}

TEST_F(PanelTest, ADoubleTapOpensOneWindowAndFiresNothingInIt) {
    int opened = 0, fired = 0;
    addButton(toolbar, onPanel)->setHandler([&](MenuItem*) {
        auto* panel = TestPanel::create();
        panel->setBoundaryTouchRemoveSelf(true);
        panel->showByDefaultAnim();
        // The layout's (200, 100) is the middle of the screen, so this button comes to lie exactly
        // where the tap that opened the window was made.
        addButton(panel->getXuiNode(), {200, 100})->setHandler([&](MenuItem*) { ++fired; });
        ++opened;
    });
    // From a second tap in the same frame to one that comes late on the window's way in.
    for (const int framesBetween : {0, 1, 3, 9}) {
        tap(onPanel);
        step(framesBetween);
        tap(onPanel);
        if (framesBetween < 4) tap(besidePanel);  // counts once the window has arrived
        step(15);
        // exchange reads the count and sets it back to 0 for the next round.
        EXPECT_EQ(std::exchange(opened, 0), 1) << framesBetween;
        EXPECT_EQ(std::exchange(fired, 0), 0) << framesBetween;
        ASSERT_EQ(panelCount(), 1) << framesBetween;

        // The way out is tested likewise: the second tap must not disturb the closing, and the
        // next round would show a window that was left over.
        tap(besidePanel);
        step(framesBetween);
        tap(besidePanel);
        step(15);
        ASSERT_EQ(panelCount(), 0) << framesBetween;
    }
}

TEST_F(PanelTest, ItsGroupsOfButtonsGoWithIt) {
    RefPtr<TestPanel> panel = open();
    const WeakPtr<XLButtonGroup> group = addButton(panel->getXuiNode(), {200, 100}, "tabs")->getButtonGroup();
    ASSERT_TRUE(group);
    panel->hide();
    panel.reset();
    step(15);
    // The group is looked at after another window has opened, so the test does not promise that it
    // is gone any sooner.
    open();
    EXPECT_FALSE(group);
}

TEST_F(PanelTest, ClosedOnItsWayInItTurnsBack) {
    RefPtr<TestPanel> panel = TestPanel::create();
    panel->showByDefaultAnim();
    step(4);
    float height = panel->getUIView()->getPositionY();
    panel->hideByDefaultAnim();
    step();
    // A second call while it is leaving must not start the movement over.
    panel->hideByDefaultAnim();
    // Runs until the panel has left the toolbar. Each pass compares the new height with the last
    // one and stores it, so a single step downwards fails. The log has no "S", because the way in
    // was never finished.
    for (; panelCount() > 0; step())
        EXPECT_GE(panel->getUIView()->getPositionY(), std::exchange(height, panel->getUIView()->getPositionY()));
    EXPECT_EQ(log, "wdshH");
}

TEST_F(PanelTest, AFingerThatComesDownBeforeItsFirstFrameFiresNothingBelow) {
    int fired = 0;
    addButton(toolbar, onPanel, "")->setHandler([&](MenuItem*) { ++fired; });
    tap(onPanel);
    // No step comes between show and press: the window has not had a frame yet but must already
    // shield the button, which was proved to work by the tap before.
    TestPanel::create()->show();
    press(onPanel);
    step(2);
    lift(onPanel);
    EXPECT_EQ(fired, 1);
}

TEST_F(PanelTest, NothingOnAHidingPanelTakesATap) {
    for (const auto& [name, addControl] : controls) {
        RefPtr<TestPanel> panel = open();
        addControl(panel, addPage(panel));
        tap(onPanel);
        // Shows that the control does work on an open panel; without that the zeros below would
        // prove nothing.
        EXPECT_GT(panel->touches, 0) << name;

        // A second finger goes down before the hiding and comes up during it. The count is cleared
        // after the press, so just what the lift does is measured.
        press(onPanel, 1);
        panel->touches = 0;
        panel->hideByDefaultAnim();
        lift(onPanel, 1);
        EXPECT_EQ(panel->touches, 0) << name << ", held since before";
        tap(onPanel);
        EXPECT_EQ(panel->touches, 0) << name;
        step(10);
    }
    EXPECT_EQ(heardBelow, 0);

    RefPtr<TestPanel> panel = open();
    auto* field = XLTextFieldTTF::create("name", Size{100, 30}, AlignX::Left);
    field->setPosition(onPanel);
    addPage(panel)->addChild(field);
    panel->hideByDefaultAnim();
    tap(onPanel);
    // The field must not take the keyboard from a tap on a leaving panel.
    EXPECT_FALSE(field->isAttached());
}

TEST_F(PanelTest, LeavingTheStageUnderAFingerIsNoLift) {
    for (const auto& [name, addControl] : controls) {
        RefPtr<TestPanel> panel = open();
        Node* page = addPage(panel);
        addControl(panel, page);
        press(onPanel);
        panel->touches = 0;
        // The control goes away while the finger is down, so the lift that follows must not be
        // counted as a click on it.
        page->removeFromParent();
        lift(onPanel);
        EXPECT_EQ(panel->touches, 0) << name;
    }

    RefPtr<TestPanel> panel = open();
    panel->getUIView()->setTouchEndRemoveSelf(true);
    press(besidePanel);
    stage.pushScene(Scene::create());
    step();
    // The finger comes up while another scene is on stage, so the panel does not learn of it. Back
    // on stage it must not take the touch for finished.
    lift(besidePanel);
    stage.popScene();
    step(10);
    EXPECT_NE(panel->getParent(), nullptr) << "closed by a tap that never ended";

    // A finger that the device has lost does count.
    press(besidePanel);
    Touches::get().touchCancelled(0);
    step(10);
    EXPECT_EQ(panel->getParent(), nullptr);
}

TEST_F(PanelTest, AGroupOfButtonsEndsAtItsWindow) {
    constexpr Vec2 left{300, 240}, right{500, 240};
    // The three buttons on the left lie on top of each other and share a group name, but belong to
    // the scene, the lower window and the upper one.
    XLMenuItem* ofScene = addButton(toolbar, left, "tabs");
    ofScene->selected();
    RefPtr<TestPanel> lower = open(), upper = open();
    XLMenuItem* ofLower = addButton(lower->getUIView(), left, "tabs");
    ofLower->selected();
    XLMenuItem* first = addButton(upper->getUIView(), left, "tabs");
    XLMenuItem* onPage = addButton(addPage(upper), right, "tabs");
    tap(left);
    // Selecting the button on the page clears the one beside the page: within a window the group
    // reaches through its nodes, however deep they stand.
    tap(right);
    EXPECT_TRUE(ofScene->isSelected() && ofLower->isSelected() && onPage->isSelected());
    EXPECT_FALSE(first->isSelected());

    // A window is filled before its scene is on stage.
    stage.pushScene(Scene::create());
    step();
    // With another scene on stage the group must still be found from the window that the button is
    // in.
    first->selected();
    EXPECT_TRUE(ofScene->isSelected() && ofLower->isSelected() && first->isSelected());
    EXPECT_FALSE(onPage->isSelected());
}

TEST_F(PanelTest, ToolbarKeepsTheOrderThatANodeBringsAlong) {
    Node* bar = Node::create();
    bar->setZOrder(5);
    toolbar->addChild(bar, true);
    // The flag must not be taken for an order, which would make it 1.
    EXPECT_EQ(bar->getZOrder(), 5);
    auto* panel = TestPanel::create();
    // The view is loaded by hand so that its node can be given an order before the toolbar takes
    // the panel.
    panel->loadView();
    panel->getNode()->setZOrder(7);
    toolbar->addCtrlChild(panel);
    EXPECT_EQ(panel->getNode()->getZOrder(), 7);
}

}  // namespace
