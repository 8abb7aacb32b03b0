/*
 * Tests the building panel on a small profile of two buildings. SetUp plays them in, open() makes
 * the panel for one of them, and Figure takes the place of the scene's building controller and
 * notes what the panel asks of it. A press on the level-up button ends in a request to wait, a
 * request to pay, the cooling-time window with its price, or nothing at all. The definitions are
 * global, so TearDown empties them again.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/ui/building/XUIBuildingContollerFactory.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/util/XLTimeUtil.h"

namespace {

struct Figure : XControllerBuilding {
    // Writes the request down instead of carrying it out. The trailing space keeps requests apart,
    // so a doubled one would read "waits waits " and fail the comparison.
    void doLevelUp(bool isClearTime) override { asked += isClearTime ? "pays " : "waits "; }
    std::string asked;
};

struct BuildingPanelTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        XGlobalDefinition::readText(R"({"buildingDefinition": {"buildingLocalRemins": 1, "buildingLocalTreasury": 9}})", true);
        play("{}");
        // Times are in milliseconds: 5400000 is 5400 seconds, shown as 01:30:00.
        answer("{'items': {'added': [{'className': 'PBuilding', 'uid': 'a', 'location': 9, 'level': 20, 'levelUpCoin': 10000,"
               " 'levelUpTime': 5400000}, {'className': 'PBuilding', 'uid': 'b', 'location': 6, 'level': 1}]}}");
    }
    void TearDown() override {
        XGlobalDefinition::readText("{}", true);
        PlayerTest::TearDown();
    }
    RefPtr<XUIBuildingController> open(int building) {
        // The index follows the order of the added items, so 0 is the building at location 9 and 1
        // the one at location 6.
        auto* owned = profile()->getPBuildings()->getSource()->at<XCPBuilding>(building);
        RefPtr<XUIBuildingController> panel = XUIBuildingContollerFactory::create()->createController(owned);
        panel->setPBuilding(owned);
        panel->setCtrlBuilding(figure);
        panel->showByDefaultAnim();
        return panel;
    }
    XUICoolingTimeController* openCoolDown() const {
        for (Node* child : world->getCurToolbar()->getChildren()) {
            auto* view = as<XLUIView>(child);
            if (auto* panel = view ? as<XUICoolingTimeController>(view->getContoller()) : nullptr) return panel;
        }
        return nullptr;
    }
    RefPtr<Figure> figure = make<Figure>();
};

TEST_F(BuildingPanelTest, ShowsTheBuilding) {
    const RefPtr<XUIBuildingController> treasury = open(0), house = open(1);
    EXPECT_EQ(treasury->getLevelLabel()->getString(), "20");
    EXPECT_EQ(treasury->getLabelCoin()->getString(), "10000");
    EXPECT_EQ(treasury->getLabelTime()->getString(), "01:30:00");
    EXPECT_NE(treasury->getGraphBuilding()->getTexture(), house->getGraphBuilding()->getTexture());
    EXPECT_EQ(house->getLevelLabel()->getString(), "1");
    EXPECT_TRUE(house->getButtonLevelUp()->isVisible());

    // Opened from a window of the city, which knows the place alone.
    const RefPtr<XUIBuildingController> shortcut = XUIBuildingController::create();
    shortcut->setLocation(9);
    shortcut->showByDefaultAnim();
    EXPECT_EQ(shortcut->getLevelLabel()->getString(), "20");
    EXPECT_FALSE(shortcut->getButtonLevelUp()->isVisible());

    step(20);
    tap({5, 5});
    step(20);
    EXPECT_EQ(shortcut->getParent(), nullptr);
}

TEST_F(BuildingPanelTest, RaisingALevelNeedsAFreeQueue) {
    // Each queue is known by its price, one gold for each minute begun.
    XGlobalDefinition::readText(R"({"publicDefinition": {"timeProGold": 60}})", true);
    const auto ends = [](int first) {
        const long long now = XLTimeUtil::currentTimeInMS();
        // Each kind gets two ends, half a minute either side of its number: for 10 these are 9.5
        // and 10.5 minutes ahead, priced 10 and 11. A price of 10 therefore means that the earlier
        // one was chosen.
        return Array::createWith(box(now + first * 60000 - 30000), box(now + first * 60000 + 30000));
    };
    // Price 0 stands for no cooling-time window. A free queue goes before paying even where paying
    // needs no confirmation, as the first row shows; the row without any queue asks for nothing
    // and opens nothing.
    const struct {
        const char* queues;
        bool paysUnasked;
        const char* request;
        int price;
    } cases[] = {
        {"{'buildingFreeQueuesLocked': [true, false], 'buildingVipQueuesLocked': [true]}", true, "waits ", 0},
        {"{'buildingFreeQueuesLocked': [true, true], 'buildingPayedQueuesLocked': [false]}", false, "waits ", 0},
        {"{'buildingFreeQueuesLocked': [true, true], 'buildingPayedQueuesLocked': [true]}", false, "", 10},
        {"{'buildingFreeQueuesLocked': [], 'buildingPayedQueuesLocked': [true, true]}", false, "", 20},
        {"{'buildingVipQueuesLocked': ['x', true]}", false, "", 30},
        {"{}", false, "", 0},
        {"{'buildingFreeQueuesLocked': [true]}", true, "pays ", 0},
    };
    for (const auto& each : cases) {
        // Holds the old profile while play brings in another, so that its buildings can be moved
        // over.
        const RefPtr<XCUserProfile> city = profile();
        play(each.queues);
        profile()->setPBuildings(city->getPBuildings());
        manager->getCustomProfile()->setClearCoolingTimeIgnorConfirm(each.paysUnasked);
        profile()->setBuildingFreeQueues(ends(10));
        profile()->setBuildingPayedQueues(ends(20));
        profile()->setBuildingVipQueues(ends(30));
        figure->asked = "";
        const RefPtr<XUIBuildingController> panel = open(0);
        panel->buttonLevelUpClicked(nullptr);
        step(20);
        EXPECT_EQ(figure->asked, each.request) << each.queues;
        XUICoolingTimeController* coolDown = openCoolDown();
        EXPECT_EQ(coolDown ? std::stoi(coolDown->getLabelGold()->getString()) : 0, each.price) << each.queues;
        // Left in the toolbar, it would be found again in the next case.
        if (coolDown) coolDown->removeFromParent();
        EXPECT_EQ(panel->getParent() != nullptr, *each.request == 0) << "it closes with the request";
    }
}

}  // namespace
