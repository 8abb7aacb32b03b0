#include "tests/game/scene/story/StoryFixture.h"

namespace {

// What a new player does who only wants to get on: the places of the buttons that come up.
TEST_F(StoryTest, TutorialLeadsANewPlayerToHisCity) {
    storyWorld->sceneClass = "XSceneFirst";
    enterStory();
    for (int i = 0; i < 2000 && storyWorld->getCurType() != XSceneType::Home; ++i) {
        step(1, 0.25f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const Vec2 skip{760, 20}, chooseCountry{400, 82}, chooseHero{400, 50}, answerNo{510, 150}, anywhere{60, 300};
        for (Vec2 place : {skip, chooseCountry, chooseHero, answerNo, anywhere}) tap(place);
    }
    ASSERT_EQ(storyWorld->getCurType(), XSceneType::Home);

    const int chapter = 2, lastChapter = 4;
    EXPECT_EQ(runner->getKd7Var(chapter), lastChapter);
    ASSERT_FALSE(sent("UploadKd7VarsAction").empty());
    EXPECT_EQ(sent("UploadKd7VarsAction").back()["vars"][chapter].asInt(), lastChapter);
    auto* hero = as<XCPHero>(profile()->getPHeros()->getItemByUID(profile()->getGuidePHeroUid()));
    ASSERT_NE(hero, nullptr);
    EXPECT_FALSE(hero->getItemId().empty());
}

}  // namespace
