/*
 * Runs the real tutorial scene instead of the empty story map. One test taps blindly through it
 * until the player stands in his city and then compares the client's state with what the server
 * was sent. The other turns on debug mode through a configuration of its own and answers the
 * question whether scripts should run.
 */
#include "game/world/popup/XNodeConfirm.h"
#include "tests/game/scene/story/StoryFixture.h"
#include "tests/service/OwnFolder.h"
#include "xlib/config/XGameConfig.h"

namespace {

// What a new player does who only wants to get on: the places of the buttons that come up.
TEST_F(StoryTest, TutorialLeadsANewPlayerToHisCity) {
    storyWorld->sceneClass = "XSceneFirst";
    enterStory();
    // The limit is 2000 rounds of 0.25 seconds, 500 seconds of story. The short sleep in each
    // round gives the server real time to answer.
    for (int i = 0; i < 2000 && storyWorld->getCurType() != XSceneType::Home; ++i) {
        step(1, 0.25f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const Vec2 skip{760, 20}, chooseCountry{400, 182}, chooseHero{700, 185}, answerNo{510, 150}, anywhere{60, 300};
        // The same five places are tapped in every round, whatever is on the screen, so the
        // tutorial has to bear taps that hit nothing.
        for (Vec2 place : {skip, chooseCountry, chooseHero, answerNo, anywhere}) tap(place);
    }
    ASSERT_EQ(storyWorld->getCurType(), XSceneType::Home);

    const int chapter = 2, lastChapter = 4;
    EXPECT_EQ(runner->getKd7Var(chapter), lastChapter);
    ASSERT_FALSE(server.sent("UploadKd7VarsAction").empty());
    // The value must have reached the server too, as the last upload before the city is the one
    // that lasts.
    EXPECT_EQ(server.sent("UploadKd7VarsAction").back()["vars"][chapter].asInt(), lastChapter);
    auto* hero = as<XCPHero>(profile()->getPHeros()->getItemByUID(profile()->getGuidePHeroUid()));
    ASSERT_NE(hero, nullptr);
    EXPECT_FALSE(hero->getItemId().empty());
}

// Scripts of later scenes follow the answer.
TEST_F(StoryTest, DevelopersMaySkipTheTutorial) {
    OwnFolder folder;
    folder.write("assets/config.json", R"({"debug": true})");
    // The own folder comes first, so its config.json hides the usual one, while other files are
    // still found among the assets.
    Files::get().setSearchFolders({folder.path, WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
    storyWorld->sceneClass = "XSceneFirst";
    // "No" comes first: it turns scripts off by default, and entering the story again must still
    // bring the question. The round with "yes" leaves them on.
    for (bool yes : {false, true}) {
        enterStory();
        EXPECT_FALSE(map()->getScript()->isRun());
        auto* question = find<XNodeConfirm>(storyWorld->getCurNotify());
        ASSERT_NE(question, nullptr);
        yes ? question->buttonYesClicked(nullptr) : question->buttonNoClicked(nullptr);
        EXPECT_EQ(storyWorld->getCurType(), yes ? XSceneType::First : XSceneType::Home);
        EXPECT_EQ(XLKd7Script::getDefaultRun(), yes);
    }
    EXPECT_TRUE(map()->getScript()->isRun());
    // Search folders and configuration are shared by the whole process, so both are put back for
    // the tests that follow.
    Files::get().setSearchFolders({WQ3_ASSET_ROOT});
    XGameConfig::sharedConfig()->init();
}

}  // namespace
