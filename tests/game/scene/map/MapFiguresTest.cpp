/*
 * Checks what single map figures show for given data, without playing through the game. A figure
 * is put into a bare world scene, then fed through the profile, the mine manager or its own
 * controller, and its labels or flags are read back. The rows of a table run one after another on
 * the same figures, so they also prove that old content is replaced and not added to.
 */
#include "game/model/user/XCustomProfile.h"
#include "game/request/mine/XMineManager.h"
#include "game/scene/campaign/XControllerTroop.h"
#include "game/scene/mine/XControllerMineSelector.h"
#include "game/scene/worldmap/XControllerWorldSelector.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/scene/XLSceneKd7.h"

namespace {

// Figures of maps that have no scene of their own yet.
struct MapFigures : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        world->sceneClass = "XLSceneKd7";
        change(XSceneType::World);
        manager->setCustomProfile(XCustomProfile::create());
    }
    // The figure has its parameters and the controller its figure before ready() runs, and the
    // figure is in the scene by then. Keep this order, as ready() may use them.
    template <class T>
    T* put(const char* animation, std::vector<int> parameters = {}) {
        T* controller = T::create();
        XLSpritePro* figure = XLSpritePro::createWithAnimName(animation, controller);
        figure->setParameters(std::move(parameters));
        controller->setNode(figure);
        world->getCurScene()->addCtrlChild(controller);
        controller->ready();
        return controller;
    }
    // The texts on and below a node.
    static std::string textsOf(Node* root) {
        std::string texts;
        // A hidden node cuts off its whole branch, so a label that is visible itself but hangs
        // under a hidden parent counts as not shown.
        if (!root->isVisible()) return texts;
        if (const auto* label = as<XLLabelTTF>(root)) texts = label->getString() + " ";
        for (const auto& child : root->getChildren()) texts += textsOf(child);
        return texts;
    }
};

TEST_F(MapFigures, TroopsAppearOneAheadOfThePlayer) {
    OwnSpecifications specifications;
    specifications.store(R"(<ItemSpec id="Troop-1" class="game.ITroop" nextTroop="Troop-2"/>
                            <ItemSpec id="Troop-2" class="game.ITroop" nextTroop="Troop-3"/>
                            <ItemSpec id="Troop-3" class="game.ITroop" nextTroop="Troop-4"/>
                            <ItemSpec id="Troop-4" class="game.ITroop" nextTroop=""/>)");
    std::vector<XControllerTroop*> troops;
    // No specification above belongs to 99, so that troop stays hidden in each row.
    for (int number : {1, 2, 3, 4, 99}) troops.push_back(put<XControllerTroop>("soldier", {number}));
    // What the flags show: the troop to attack, or that it is beaten.
    for (const auto& [beaten, flags] :
         {std::pair("", "0----"), {"Troop-1", "10---"}, {"Troop-3", "1110-"}, {"Troop-4", "1111-"}, {"lost", "-----"}}) {
        profile()->setTroopChallenge(beaten);
        std::string shown;
        for (XControllerTroop* troop : troops) {
            troop->refresh();
            // The flag is found as the last child of the troop's node, so a child added after it
            // would break this test.
            const auto* flag = as<XLSprite>(troop->getNode()->getChildren().back().get());
            // One character for each troop in the order of creation: the flag's action, or a dash
            // for a hidden troop. With Troop-1 beaten, troop 1 gives 1, troop 2 gives 0 and the
            // rest are hidden, hence 10---.
            shown += troop->getNode()->isVisible() ? std::to_string(flag->getCurAction()) : "-";
        }
        EXPECT_EQ(shown, flags) << beaten;
    }
}

TEST_F(MapFigures, MineShowsItsOwnerOnce) {
    XMineManager* mines = XMineManager::sharedManager();
    auto* mine = put<XControllerMineSelector>("pit");
    // Must match the 序号 in the answer below, which is how the mine finds its row.
    mine->setindex(7);
    for (const auto& [owner, initial] : {std::pair("曹操", "曹 "), {"刘备", "刘 "}, {"", ""}}) {
        mines->handleS(
            event(std::string("{'矿map': [{'区号': 0, '序号': 7, '矿级别': 1, '拥有者国家': 1, '拥有者': '") + owner + "'}]}")
                ->getData());
        mine->refreshNode();
        // If a refresh added a label and kept the old one, the second row would read "曹 刘 " here.
        // The empty owner must clear the label.
        EXPECT_EQ(textsOf(mine->getNode()), initial);
    }
}

TEST_F(MapFigures, CityShowsWhoHoldsIt) {
    auto* city = put<XControllerWorldSelector>("palace", {4});
    EXPECT_TRUE(city->isJtCity());
    EXPECT_EQ(city->getCityID(), "City-1");
    // What the server doesn't mention stays as it was.
    for (const auto& [data, initial] : {std::pair("{'占领军团': '魏武', '军团国家': 1}", "魏 "),
                                        {"{'是否显示': true}", "魏 "},
                                        {"{'占领军团': ''}", ""},
                                        {"{}", ""}}) {
        city->addFlagFormObj(object(data));
        // Reads the whole scene, so another visible label anywhere in it would fail the test. The
        // second row lacks the legion and keeps 魏, the third has an empty one and clears it, and
        // the fourth leaves it cleared.
        EXPECT_EQ(textsOf(world->getCurScene()), initial) << data;
    }
}

}  // namespace
