/*
 * Plays through the panels in which a player picks a country, changes it or hires a hero. Story
 * commands 11 and 9 open the first and the last; the country change is shown directly. A panel is
 * taken from the first place among the toolbar's controllers, its handlers are called or its
 * buttons tapped, and the outcome is read from the requests the server has recorded and from the
 * state of panel, trigger and world.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/HeroRecords.h"
#include "game/scene/story/XUISelectCountryCtrl.h"
#include "game/scene/story/XUISelectHeroCtrl.h"
#include "game/scene/story/XUIUpdateCountryCtrl.h"
#include "game/world/popup/XNodeConfirm.h"
#include "tests/game/scene/story/StoryFixture.h"

namespace {

struct ChoicesTest : StoryTest {
    template <class Panel>
    Panel* shown() const {
        // A controller of another type in the first place, or none at all, gives null. The tests
        // use this to tell which panel is open and when it has gone.
        return toolbar()->getCtrlChildren()->at<Panel>(0);
    }
    Node* button(XLUIViewController* panel, int tag) { return panel->getXuiNode()->tgetXLMenuItem(tag, true); }
};

TEST_F(ChoicesTest, StoryWaitsUntilTheServerKnowsTheCountry) {
    XGlobalDefinition::readText(R"({"countryDefinition": {"countryRandom": 4}})", true);
    server.setFault("RegisterCountryAction", {.text = "busy"});
    // Without a choice country 0 is sent, button 2 sends 2, and button 3 sends the 4 that
    // countryRandom was given above.
    for (auto [chosen, country] : {std::pair(-1, 0), std::pair(2, 2), std::pair(3, 4)}) {
        auto trigger = command(11, {});
        auto* panel = shown<XUISelectCountryCtrl>();
        if (chosen >= 0) panel->btnSelCountryClick(button(panel, chosen));
        const size_t before = server.sent("RegisterCountryAction").size();
        panel->btnConfirmClick(nullptr);
        stepUntil([&] { return server.sent("RegisterCountryAction").size() > before; });
        // The count is 0 just in the first round, which meets the fault: the story has to stay
        // paused, and a second confirmation has to get through.
        if (!before) {  // refused
            step(20);
            EXPECT_TRUE(trigger->getIsPause());
            panel->btnConfirmClick(nullptr);
        }
        stepUntil([&] { return !trigger->getIsPause(); });
        EXPECT_EQ(server.sent("RegisterCountryAction").back()["countryId"].asInt(), country);
        stepUntil([&] { return !shown<XUISelectCountryCtrl>(); });
    }
}

TEST_F(ChoicesTest, CountryIsChangedForAPriceAndANewLogin) {
    server.setAnswer("UpdateCountryAction", R"({"data": {"isupdateCountry": true, "money": "100元宝", "country": 1}})");
    XUIUpdateCountryCtrl::create()->show();
    auto* panel = shown<XUIUpdateCountryCtrl>();
    EXPECT_FALSE(panel->getBtnEnterUpdateCountry()->isEnabled());
    stepUntil([&] { return panel->getBtnEnterUpdateCountry()->isEnabled(); });
    for (int country = 0; country < 3; ++country) EXPECT_EQ(button(panel, country)->isVisibleOnStage(), country != 1);

    panel->btnSelCountryClick(button(panel, 2));
    panel->btnConfirmClick(nullptr);
    stepUntil([&] { return find<XNodeConfirm>(storyWorld->getCurNotify()); });
    const Json::Value change = server.sent("UpdateCountryAction").back();
    // Both numbers are checked at once: country 2 and type 1 make 2 * 10 + 1 = 21.
    EXPECT_EQ(change["countryId"].asInt() * 10 + change["type"].asInt(), 21);
    find<XNodeConfirm>(storyWorld->getCurNotify())->buttonYesClicked(nullptr);
    EXPECT_EQ(storyWorld->getCurType(), XSceneType::Cover);
    EXPECT_NE(storyWorld->getPreSceneData()->objectForKey("openServer"), nullptr);
}

TEST_F(ChoicesTest, NoCountryIsOfferedWithoutAnAnswerThatNamesTheOwn) {
    server.setAnswer("UpdateCountryAction", R"({"data": {"isupdateCountry": true, "money": "", "country": 3}})");
    XUIUpdateCountryCtrl::create()->show();
    auto* panel = shown<XUIUpdateCountryCtrl>();
    stepUntil([&] { return !button(panel, 0)->isVisibleOnStage(); });
    EXPECT_FALSE(panel->getBtnEnterUpdateCountry()->isEnabled());
}

// Without specifications there is nobody to choose, and nothing is sent.
TEST_F(ChoicesTest, HeroPanelNeedsHeroes) {
    command(9, {});
    auto* panel = shown<XUISelectHeroCtrl>();
    panel->setHeroArr(Array::create());
    panel->btnSelClick(button(panel, 6));
    panel->btnConfireClick(nullptr);
    step(10);
    EXPECT_TRUE(server.sent("RegisterAddHeroAction").empty());
}

TEST_F(ChoicesTest, WhoTapsOnThroughTheSpeechesChoosesNothing) {
    // The taps end at x = 740 and y = 140, 19 by 7 of them, and so stay below the confirm button
    // that the next test taps at y = 185.
    constexpr float speechWidth = 780, speechTop = 152;
    for (int choice : {11, 9}) {
        command(choice, {});
        // With a hero in the list, a missing request cannot come merely from having nobody to
        // hire. For command 11 the lookup gives null and this is skipped.
        if (auto* heroes = shown<XUISelectHeroCtrl>()) heroes->getHeroArr()->addObject(XCIHero::create());
        step(10);
        for (float y = 20; y < speechTop; y += 20) {
            for (float x = 20; x < speechWidth; x += 40) tap({x, y});
        }
        step(10);
        EXPECT_TRUE(server.sent("RegisterCountryAction").empty());
        EXPECT_TRUE(server.sent("RegisterAddHeroAction").empty());
        shown<XLUIViewController>()->hide();
        step(2);
    }
}

TEST_F(ChoicesTest, ASecondTapHiresNoSecondHero) {
    constexpr Vec2 confirmButton{700, 185};
    command(9, {});
    // The counted reference keeps the panel alive after it has left its parent, which is asked for
    // below.
    const RefPtr<XUISelectHeroCtrl> panel = shown<XUISelectHeroCtrl>();
    for (int i = 0; i < 7; ++i) panel->getHeroArr()->addObject(XCIHero::create());
    server.setAnswer("RegisterAddHeroAction", "{}");
    step(10);
    tap(confirmButton);
    stepUntil([&] { return panel->isHiding(); });
    // The view may have moved while hiding, so its position is added to hit the button where it is
    // now.
    tap(panel->getUIView()->getPosition() + confirmButton);
    EXPECT_EQ(storyWorld->getCurNotify()->getChildrenCount(), 0) << "it waits for another answer";
    stepUntil([&] { return !panel->getParent(); });
    EXPECT_EQ(server.sent("RegisterAddHeroAction").size(), 1U);
}

}  // namespace
