/*
 * Checks how features are unlocked, how windows replace each other, how they are created by name
 * with loose arguments, and how a window with tabs changes its pages. The fixture brings its own
 * layout and its own unlocking levels, so the tests do not depend on the real ones. Opening a
 * feature runs through the shared creator, which looks at the player's level or campaign first and
 * then opens a window or changes the scene. Tabs is the window used throughout and also stands in
 * for the forge.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XNodeNotify.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/model/user/PlayerFixture.h"
#include "xlib/asset/XLJsonValueCache.h"

namespace {

using Creator = XUIControllerCreator;

// A layout with three tabs.
constexpr const char* tabsLayout = R"({"tabs.xui": {"resName": "res_common.xrs", "nodes": [
    {"@type": "CCNode", "width": 200, "height": 200, "ownerVarName": "contentContainer", "tag": -1},
    {"@type": "CCSprite", "moduleID": 524, "x": 0, "tag": 0, "buttonFuncName": "buttonTabButtonClicked", "buttonGroup": "t", "selected": true},
    {"@type": "CCSprite", "moduleID": 524, "x": 120, "tag": 1, "buttonFuncName": "buttonTabButtonClicked", "buttonGroup": "t"},
    {"@type": "CCSprite", "moduleID": 524, "x": 240, "tag": 2, "buttonFuncName": "buttonTabButtonClicked", "buttonGroup": "t"}]}})";

struct Tabs : XUITabPanelController {
    using XUITabPanelController::init;
    bool init() override {
        if (!XUITabPanelController::init("tabs", "", false)) return false;
        // Only tabs 0 and 1 have a class and a feature that may be locked. Tab 2 has neither and
        // gets its page from createNodeWithTag, as a label, so tests can tell it by its type.
        setNodeClasses({"XLNode", "XLNode"});
        setCtrlTypes({Creator::Strengthen, Creator::Refining});
        return true;
    }
    Node* createNodeWithTag(int tag) override { return tag == 2 ? XLLabelTTF::create("third") : nullptr; }

    // Looks for the visible child because pages that are kept remain in the container, hidden.
    Node* page() const {
        for (Node* each : getContentContainer()->getChildren())
            if (each->isVisible()) return each;
        return nullptr;
    }
    void choose(int tab) {
        XLMenuItem* button = getXuiNode()->tgetXLMenuItem(tab, true);
        // The button is lit before it is activated, so the window has to put the light back itself
        // when it refuses the tab.
        button->selected();
        button->activate();
    }
    bool isChosen(int tab) const { return getXuiNode()->tgetXLMenuItem(tab, true)->isSelected(); }
};

struct NavigationTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        own.write("assets/xui.json", tabsLayout);
        // The own folder comes first, so its xui.json is found before the real one. The cache is
        // started anew afterwards, or it could still hold the real layouts.
        Files::get().setSearchFolders({own.path, WQ3_ASSET_ROOT});
        XLJsonValueCache::sharedCache()->init();
        XGlobalDefinition::readText(R"({"publicDefinition": {"type_equip_refining": 20, "type_world": 10, "type_top": 8}})",
                                    true);
    }
    void TearDown() override {
        XGlobalDefinition::readText("{}", true);
        // The real assets come back before the cache is started again, and before the temporary
        // folder goes with the fixture.
        Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        XLJsonValueCache::sharedCache()->init();
        PlayerTest::TearDown();
    }
    Tabs* openTabs(int tab = 0) {
        auto* window = make<Tabs>();
        window->setCurTag(tab);
        window->showByDefaultAnim();
        return window;
    }

    TemporaryFolder own;
    Creator* creator = Creator::sharedCreator();
};

TEST_F(NavigationTest, LockedFeaturesTellWhyAndChangeNothing) {
    RefPtr<Tabs> sender = openTabs();
    const OwnSpecifications campaign;  // without the troops of another test
    campaign.store("");
    // Top and World depend on the level alone: 7 is below 8 and 9 below 10. Title depends on the
    // campaign instead: it is locked at troop 9 even with level 99 and open at troop 10 with level
    // 1.
    const struct {
        Creator::Type type;
        const char *player, *message;
    } cases[] = {
        {Creator::Top, "{'level': 7, 'troopIndex': 99}", "官府等级到达8级，激活此功能"},
        {Creator::World, "{'level': 9}", "官府等级到达10级，激活此功能"},
        {Creator::Title, "{'level': 99, 'troopIndex': 9}", "功能暂未激活"},
    };
    for (const auto& [type, player, message] : cases) {
        play(player);
        // With false the question is silent; only show() gives the reason, and it returns null.
        EXPECT_FALSE(creator->canOpen(type, false));
        EXPECT_EQ(told(), "");
        EXPECT_EQ(creator->show(type, sender), nullptr);
        EXPECT_EQ(told(), message);
    }
    play("{'level': 1, 'troopIndex': 10}");
    EXPECT_TRUE(creator->canOpen(Creator::Title, true));
    // A sender that was wrongly closed would have left by now, so it must still have its parent
    // after these steps.
    step(20);
    EXPECT_NE(sender->getParent(), nullptr);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
}

TEST_F(NavigationTest, AWindowTakesThePlaceOfItsSender) {
    XWindows::Entry forge("XUIStrengthenContoller", [](const XWindows::Values&) -> XLUIViewController* { return make<Tabs>(); });
    // Above the 20 that refining asks for and the 10 of the world, so nothing in this test is
    // locked.
    play("{'level': 30}");
    RefPtr<Tabs> first = openTabs();
    RefPtr<Tabs> second = as<Tabs>(creator->show(Creator::Refining, first));
    ASSERT_TRUE(second);
    // Refining is the second type in the list of the window, so the forge opens at tab 1.
    EXPECT_EQ(second->getCurTag(), 1);
    step(20);
    EXPECT_EQ(first->getParent(), nullptr);

    // A page stands for its window, any other node for nothing.
    EXPECT_TRUE(creator->show(Creator::Strengthen, second->getContentContainer()));
    step(20);
    EXPECT_NE(second->getParent(), nullptr);
    EXPECT_TRUE(creator->show(Creator::Strengthen, second->page()));
    step(20);
    EXPECT_EQ(second->getParent(), nullptr);

    // The world is a scene and no window, so here the scene type changes, and a null sender is
    // allowed.
    creator->show(Creator::World, nullptr);
    EXPECT_EQ(world->getCurType(), XSceneType::World);
}

TEST_F(NavigationTest, WindowsGetWhatTheirCreateTakes) {
    struct Greeting : XLUIViewController {
        static Greeting* create(int number, const std::string& text, Node* node) {
            auto* made = make<Greeting>();
            made->setTitle(std::to_string(number) + text + (node ? "+" : "-"));
            return made;
        }
    };
    // The arguments given to XWindows::create by name are matched to the parameters listed here.
    XWindows::Entry entry("Greeting", &XWindows::createAs<Greeting, int, std::string, Node*>);
    const auto title = [](XLUIViewController* window) { return window ? window->getTitle() : "none"; };
    EXPECT_EQ(title(XWindows::create("Greeting", 3, "times", make<Node>())), "3times+");
    // Arguments left out become an empty text and a null node, hence "3-". Any kind of number
    // serves as the int, while a text in its place gives 0 and no message.
    EXPECT_EQ(title(XWindows::create("Greeting", 3LL)), "3-");
    EXPECT_EQ(title(XWindows::create("Greeting", size_t{3})), "3-");
    EXPECT_EQ(title(XWindows::create("Greeting", 3.0)), "3-");
    EXPECT_EQ(title(XWindows::create("Greeting", "three")), "0-");
    EXPECT_EQ(told(), "");
    testing::internal::CaptureStderr();
    // Superfluous arguments do not prevent the window; they only leave a line with its name on
    // stderr.
    EXPECT_NE(XWindows::create("XUIConfigCtrl", 3), nullptr);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("XUIConfigCtrl"), std::string::npos) << "it takes nothing";
    // A name without an entry gives no window, and the player is told that the feature is not open
    // yet.
    EXPECT_EQ(title(XWindows::open("XUINobodyHasWrittenIt")), "none");
    EXPECT_EQ(told(), "功能暂未开放");
}

TEST_F(NavigationTest, TabsShowTheirPages) {
    play("{'level': 1}");
    Tabs* window = openTabs(2);
    EXPECT_TRUE(window->isChosen(2) && !window->isChosen(0));
    EXPECT_TRUE(as<XLLabelTTF>(window->page()));

    // Tab 1 needs level 20 and the player has 1, so the tap is refused: tab 2 is lit again and its
    // page stays.
    window->choose(1);
    EXPECT_EQ(told(), "官府等级到达20级，激活此功能");
    EXPECT_TRUE(window->isChosen(2) && !window->isChosen(1));
    EXPECT_TRUE(as<XLLabelTTF>(window->page()));

    // The same refusal with an outdated page lights no tab at all, so that the player can tap tab
    // 2 again.
    markOutdated(window->page());
    window->choose(1);
    EXPECT_FALSE(window->isChosen(2) || window->isChosen(1)) << "a lit tab takes no tap, and its page has to be asked for";

    window->choose(0);
    // The reference keeps the old page alive; otherwise the new one could be given the same
    // address and the comparison would fail by chance. By default the old page is removed, so the
    // container holds a single child.
    RefPtr<Node> first = window->page();
    window->choose(0);
    EXPECT_NE(window->page(), first.get());
    EXPECT_EQ(window->getContentContainer()->getChildren().size(), 1u);

    // From here on pages are hidden instead of removed, so returning to tab 0 has to bring back
    // the very same node.
    window->setRemoveOld(false);
    first = window->page();
    window->choose(2);
    EXPECT_TRUE(as<XLLabelTTF>(window->page()));
    window->choose(0);
    EXPECT_EQ(window->page(), first.get());
}

}  // namespace
