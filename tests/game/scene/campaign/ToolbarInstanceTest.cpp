/*
 * Checks that a map's toolbar takes its title from the instance with the scene's map number, shows
 * an arrow only towards a neighbour that this instance names, and enables the right one once the
 * instance has been won.
 */
#include "game/model/user/XCustomProfile.h"
#include "game/scene/campaign/XToolbarInstance.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/scene/XLSceneKd7.h"

namespace {

struct ToolbarInstanceTest : PlayerTest {
    OwnSpecifications specifications;
};

}  // namespace

TEST_F(ToolbarInstanceTest, LeadsToTheMapsBesideThisOne) {
    specifications.store(R"(<ItemSpec id="Instance-1" class="game.IInstance" name="黄巾" map="1" nextInstance="Instance-2"/>
             <ItemSpec id="Instance-2" class="game.IInstance" name="虎牢" map="2" lastInstance="Instance-1"
                       nextInstance="Instance-3"/>
             <ItemSpec id="Instance-3" class="game.IInstance" name="官渡" map="3" lastInstance="Instance-2"/>)");
    manager->setCustomProfile(XCustomProfile::create());
    // The right arrow opens when fought names the shown instance itself: Instance-1 opens it on
    // map 1, but on map 2 it is visible and still disabled.
    const struct {
        int map;
        std::string fought, title;
        bool left, right, open;
    } cases[] = {
        {1, "", "黄巾", false, true, false},
        {1, "Instance-1", "黄巾", false, true, true},
        {2, "Instance-1", "虎牢", true, true, false},
        {3, "Instance-3", "官渡", true, false, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.title + each.fought);
        play("{'instanceChallenge': '" + each.fought + "'}");
        XLSceneKd7* map = XLSceneKd7::create();
        map->setLevel(each.map);
        XToolbarInstance* toolbar = XToolbarInstance::create();
        // The scene has to be set before ready, which fills the title and the arrows from its
        // level.
        toolbar->setScene1(map);
        toolbar->ready();
        EXPECT_EQ(toolbar->getLabelTitle()->getString(), each.title);
        EXPECT_EQ(toolbar->getButtonLeft()->isVisible(), each.left);
        EXPECT_EQ(toolbar->getButtonRight()->isVisible(), each.right);
        // A hidden arrow's enabled state does not matter and is not checked.
        if (each.right) {
            EXPECT_EQ(toolbar->getButtonRight()->isEnabled(), each.open);
        }
    }
}
