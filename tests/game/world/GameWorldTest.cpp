/*
 * Checks that the music goes with the scene on top, and that the client starts with a scene and
 * notices when the player comes back from a link.
 */
#include "engine/platform/Sound.h"
#include "game/model/prize/XNewHandUtil.h"
#include "game/scene/start/XApplication.h"
#include "tests/game/GameFixture.h"
#include "xlib/sound/XSoundEngine.h"

namespace {

TEST_F(GameTest, MusicFollowsTheScene) {
    XSoundEngine::setEnableBGM(true);
    world->pushScene(XSceneType::Battle);
    EXPECT_TRUE(Sound::get().isMusicPlaying());
    // Debug takes the place of Battle, so the pop below uncovers the scene that lay under both,
    // and its music has to start again.
    world->replaceScene(XSceneType::Debug);
    EXPECT_FALSE(Sound::get().isMusicPlaying());
    world->popScene();
    EXPECT_TRUE(Sound::get().isMusicPlaying());
    XSoundEngine::stopBGM();
    XSoundEngine::setEnableBGM(false);
}

TEST_F(GameTest, ClientStartsWithAScene) {
    XApplication::sharedApplication()->launch();
    step();
    EXPECT_TRUE(XWorld::sharedWorld()->getCurScene()->isOnStage());

    // The player follows the channel's link and comes back.
    XNewHandUtil* link = XNewHandUtil::sharedXNewHandUtil();
    link->updateNewHandNum(XNewHandUtil::LinkOpened);
    stage.enterBackground();
    stage.enterForeground();
    EXPECT_EQ(link->getNewHandNum(), XNewHandUtil::BackInGame);
    // The object is shared, so its state is put back for the tests that follow.
    link->updateNewHandNum(XNewHandUtil::Nothing);
}

}  // namespace
