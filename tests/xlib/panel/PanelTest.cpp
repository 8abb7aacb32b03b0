#include "tests/xlib/layout/LayoutFixture.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

std::string log;

class TestPanel : public XLUIViewController {
    XL_PANEL(TestPanel, XLUIViewController, "panel")
    XL_NODE(XLMenuItem, CloseButton)
    void viewWillLoad() override { log += "w"; }
    void viewDidLoad() override {
        log += getCloseButton() && getParent() ? "d" : "?";
        if (hidesAtOnce) hide();
    }
    void animShowStart() override { log += "s"; }
    void animShowFinish() override { log += "S"; }
    void animHideStart() override { log += "h"; }
    void animHideFinish() override { log += "H"; }
    bool hidesAtOnce = false;
};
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
        below = TouchListener::create(true);
        below->began = [this](Touch*) { return ++heardBelow; };
        auto* ground = Node::create();
        scene->addChild(ground);
        Touches::get().addListener(below, ground);
        toolbar = XLToolbar::create();
        scene->addChild(toolbar);
        XLRefrence::sharedRefrence()->setCurToolbar(toolbar);
        log.clear();
    }
    int panelCount() const { return toolbar->getCtrlChildren()->count(); }

    RefPtr<TouchListener> below;
    RefPtr<XLToolbar> toolbar;
    int heardBelow = 0;
};

constexpr Vec2 onPanel{400, 240}, closeButton{580, 320}, besidePanel{100, 100};

TEST_F(PanelTest, SlidesInAndOut) {
    auto* panel = TestPanel::create();
    panel->setTitle("title");
    panel->showByDefaultAnim();
    EXPECT_EQ(log, "wd");
    EXPECT_EQ(panel->getLabelTitle()->getString(), "title");
    step(2, 0.05f);
    EXPECT_GT(panel->getUIView()->getPositionY(), 0);
    step(4, 0.05f);
    EXPECT_EQ(log, "wdsS");
    EXPECT_EQ(pixel({210, 150}), (Color4B{0, 255, 0}));

    tap(onPanel);
    tap(besidePanel);
    EXPECT_EQ(heardBelow, 0);
    tap(closeButton);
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
    press(onPanel);
    lift(besidePanel);
    press(besidePanel);
    lift(onPanel);
    EXPECT_EQ(log, "wdsS");
    panel->setAnimType(XLUIViewController::animLeft);
    tap(besidePanel);
    EXPECT_EQ(heardBelow, 0);
    tap(besidePanel);  // while it leaves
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
    EXPECT_EQ(pixel(besidePanel), (Color4B{102, 102, 102}));
    tap(besidePanel);
    step(10);
    EXPECT_EQ(panelCount(), 1);
}

TEST_F(PanelTest, HidingWithoutNeedDoesNothing) {
    RefPtr<TestPanel> panel = TestPanel::create();
    panel->hide();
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
        panel->setDelegateAnimHide<Listener>(nullptr, nullptr, nullptr);
        panel->show();
        step(2);
        panel->hide();
        if (!alive) listener = nullptr;
        step(2);
        EXPECT_EQ(log, alive ? "wdsSh1H2" : "wdsShH");
    }
}

}  // namespace
