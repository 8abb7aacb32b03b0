// What the tests of screens rely on.
#include "tests/game/CityFixture.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/ui/common/time/XCountdown.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/widget/XLSlider.h"

#include <gtest/gtest-spi.h>

namespace {

// While the answer is held, the building keeps its old level on the client. The release raises it
// by one and the refused second request adds nothing, so the label after the login reads level +
// 1.
TEST_F(CityTest, WhatTheServerKeepsOutlastsALogin) {
    const int level = building(1)->getPBuilding()->getLevel();
    tap(building(1));
    picture("office");
    // Held before the tap that sends it, or the answer could be there before the state in between
    // is looked at.
    hold("BuildingLevelUpAction");
    tap("buttonLevelUp");
    pass(5);
    EXPECT_TRUE(isWaiting());
    EXPECT_EQ(building(1)->getPBuilding()->getLevel(), level);
    release("BuildingLevelUpAction");
    EXPECT_THAT(sent(), ElementsAre("BuildingLevelUpAction"));

    refuseNext("BuildingLevelUpAction", "not now");
    tap(building(1));
    tap("buttonLevelUpClicked");
    EXPECT_EQ(told(), "not now");
    logIn();
    EXPECT_EQ(text(building(1)), std::to_string(level + 1));
}

TEST_F(CityTest, ClientAndServerShareTheClock) {
    const XCountdown countdown(7200);
    moveClock(3600);
    // 7200 - 3600 = 3600; the 3 seconds leave room for time that passes by itself during the test.
    EXPECT_NEAR(countdown.getSeconds(), 3600, 3);
    passMidnight();
    EXPECT_NEAR(XUserProfileManager::getCurrentTimeSeconds(), static_cast<double>(server.now()) / 1000, 3);
    // A day has 86400 seconds, so midnight was less than 400 seconds ago.
    EXPECT_GT(server.secondsToMidnight(), 86000);
}

TEST_F(CityTest, TapOnWhatIsCoveredFails) {
    tap("buttonConfigClick");
    // Passes when the tap itself reports one failure with this text: the window from the first tap
    // covers the button.
    EXPECT_NONFATAL_FAILURE(tap("buttonHeroClicked"), "the touch goes to XUIConfigCtrl");
}

TEST_F(CityTest, OverlayThatStaysFailsTheTest) {
    XLPostWaiting();
    EXPECT_NONFATAL_FAILURE(checkTheEnd(), "An overlay or wheel stays");
}

struct LongList : XLTableViewDelegate {
    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override {
        auto* row = make<XLXUIRow>(std::string("logo_row"));
        row->addChild(XLCoreNodesSupport::sharedSupport()->createNodeWithCoreText(
            "第<font color='#FF0000'>" + std::to_string(cell->getIndex().index) + "</font><br/>行", 16, {100, 0}));
        cell->setContent(row);
    }
};

TEST_F(CityTest, FingersReachFarRowsAndExactValues) {
    LongList delegate;
    XLUIViewController* panel = XLUIViewController::create();
    panel->showByDefaultAnim();
    XLTableView* table = XLTableView::create({780, 200});
    XLSlider* slider = XLSlider::create();
    for (Node* node : std::initializer_list<Node*>{table, slider}) panel->getNode()->addChild(node);
    slider->setPosition(400, 400);
    slider->setMinMax(10, 5000);
    Array* items = Array::create();
    // The rows draw just their index, so the items matter by number: 30 of them give the indices 0
    // to 29.
    for (int i = 0; i < 30; ++i) items->addObject(String::create(""));
    table->setDelegate(&delegate);
    table->setItems(items, false);
    settle();

    // The last row, then one near the top, so the list has to move both ways.
    for (const int index : {29, 3}) {
        tapRow(index);
        EXPECT_EQ(table->getSelectedCell(), row(index));
    }
    EXPECT_THAT(texts(row(12)), Contains("第12行"));
    for (const int value : {10, 1234, 5000}) {
        slideTo(value);
        EXPECT_EQ(slider->getValue(), value);
    }
    XWq3PopUpLabel::create("银币<font color='#FF0000'>+5</font>")->startHideAnimation(nullptr, {});
    pass(5);
    EXPECT_EQ(risen(), "银币+5");
    // The table was given the address of a delegate on the stack, so the panel goes while that
    // still exists.
    panel->removeFromParent();
}

TEST_F(NewCityTest, NewLordHasOnlyTheHeroWhoWaitsToBeHired) { EXPECT_EQ(profile()->getPHeros()->getSource()->count(), 1); }

}  // namespace
