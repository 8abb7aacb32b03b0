/*
 * Checks what the script runner does for the commands that are not overlays of the story:
 * variables, queries of the player's state, backgrounds, a question, closing panels, changing the
 * scene and uploading the variables. The tests start a command and watch its trigger, which stays
 * paused as long as the story has to wait. Those on uploading also count the requests, since a
 * refused upload is repeated without the player's help.
 */
#include "game/model/user/XCustomProfile.h"
#include "game/request/XActionDefault.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeWaiting.h"
#include "tests/game/scene/story/StoryFixture.h"
#include "xlib/panel/XLUIViewController.h"

namespace {

enum Command { ReplaceScene = 10, CloseAllUI = 12, UploadVars = 13, SetBackground = 16, ClearBackground = 17, ShowConfirm = 20 };

TEST_F(StoryTest, VariablesBelongToThePlayer) {
    EXPECT_EQ(runner->getVarValue(149), 0);
    EXPECT_EQ(profile()->getKd7vars()->count(), 150);
    // Indexes outside the list are ignored when written and read as 0.
    for (int outside : {-1, 150}) {
        runner->setVarValue(outside, 7);
        EXPECT_EQ(runner->getVarValue(outside), 0);
    }
    // The limit is the length of the list and not a fixed 150: with one more entry, index 150 can
    // be read. Together the values make 5 * 10 + 3 = 53.
    profile()->getKd7vars()->addObject(box(3));
    runner->setVarValue(149, 5);
    EXPECT_EQ(runner->getVarValue(149) * 10 + runner->getVarValue(150), 53);
}

TEST_F(StoryTest, ScriptsAskForThePlayersState) {
    play("{'country': 2, 'level': 3, 'troopIndex': 4, 'heroFirstTransfer': 5, 'heroSecondTransfer': 6, 'heroFirstAdvanced': 7}");
    manager->setCustomProfile(XCustomProfile::create());
    manager->getCustomProfile()->setHasWatchNotice(8);
    // The functions 0 to 6 follow the order in which the values are set above, so function 0 gives
    // the country 2 and function 6 the notice value 8.
    for (int id = 0; id < 7; ++id) EXPECT_EQ(runner->getFunctionValue(id), id + 2);
    EXPECT_TRUE(map()->getScript()->isRun());
    // A function that does not exist yields 0 and also stops the script.
    EXPECT_EQ(runner->getFunctionValue(7), 0);
    EXPECT_FALSE(map()->getScript()->isRun());
}

TEST_F(StoryTest, BackgroundIsAColourOrAPicture) {
    // Text that is no hexadecimal number gives white and a lone # gives black. Of eight digits the
    // last six count, so #800000FF is plain blue.
    const std::pair<const char*, Color4B> colours[] = {
        {"#00FF00", {0, 255, 0}}, {"#zz", {255, 255, 255}}, {"#", {0, 0, 0}}, {"#800000FF", {0, 0, 255}}};
    for (auto [name, colour] : colours) {
        EXPECT_FALSE(command(SetBackground, {name, 0})->getIsPause()) << name;
        step();
        EXPECT_EQ(pixel({790, 470}), colour) << name;
    }
    command(ClearBackground, {});
    const int others = toolbar()->getChildrenCount();
    // A picture that cannot be shown adds no node and must not hold the story. The real one below
    // does hold it, until it has had its frames to appear.
    for (const char* name : {"ui_cg3.gif", "missing.png", ""}) {
        EXPECT_FALSE(command(SetBackground, {name, 1})->getIsPause());
        EXPECT_EQ(toolbar()->getChildrenCount(), others) << name;
    }
    auto trigger = command(SetBackground, {"ui_cg3.png", 1});
    EXPECT_TRUE(trigger->getIsPause());
    step(32);
    EXPECT_FALSE(trigger->getIsPause());
}

TEST_F(StoryTest, AnswerIsKeptInAVariable) {
    for (bool yes : {true, false}) {
        // The variable starts at 5, so that a "no" is seen to write 0 and not merely to leave the
        // variable alone.
        runner->setKd7Var(9, 5);
        auto trigger = command(ShowConfirm, {"去不去？", var(9)});
        EXPECT_TRUE(trigger->getIsPause());
        auto* dialog = find<XNodeConfirm>(storyWorld->getCurNotify());
        yes ? dialog->buttonYesClicked(nullptr) : dialog->buttonNoClicked(nullptr);
        EXPECT_EQ(runner->getKd7Var(9), yes);
        EXPECT_FALSE(trigger->getIsPause());
        step(20);
    }
}

TEST_F(StoryTest, GoesOnWhenAllPanelsAreClosed) {
    for (int i = 0; i < 2; ++i) XLUIViewController::create()->showByDefaultAnim();
    // This controller is not a panel and has to survive the command; it is the one that is counted
    // at the end.
    toolbar()->addCtrlChild([] {
        XLController* menu = XLController::create();
        menu->setNode(XLNode::create());
        return menu;
    }());
    step(10);
    auto trigger = command(CloseAllUI, {});
    // After one frame the panels are still on their way out, so the story has to wait for them.
    step();
    EXPECT_TRUE(trigger->getIsPause());
    step(20);
    EXPECT_FALSE(trigger->getIsPause());
    EXPECT_EQ(toolbar()->getCtrlChildren()->count(), 1);
}

TEST_F(StoryTest, StaysWhereTheNextSceneIsMissing) {
    // The world uses this name for the story scene alone. Type 3 therefore cannot be built and
    // everything stays as it was, while type 4 gets a plain scene and the change goes ahead.
    storyWorld->sceneClass = "SceneThatIsNotBuilt";
    const XLScene* here = map();
    auto trigger = command(ReplaceScene, {3, 0, 0, 0});
    EXPECT_EQ(map(), here);
    EXPECT_FALSE(trigger->getIsPause());
    EXPECT_TRUE(map()->getScript()->isRun());

    EXPECT_TRUE(command(ReplaceScene, {4, 0, 0, 0})->getIsPause());
    EXPECT_FALSE(map()->getScript()->isRun());
}

struct UploadTest : StoryTest {
    void refuse(const std::string& message, int times) {
        server.setFault("UploadKd7VarsAction", {.times = times, .text = message});
    }
    size_t uploads() const { return server.sent("UploadKd7VarsAction").size(); }
    // Real time has to pass as well as frame time, because the answers do not come from the frame
    // loop.
    void wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.1f) {
            step(1, 0.1f);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    }
};

TEST_F(UploadTest, IsRepeatedQuietlyUntilTheServerKnows) {
    refuse("busy", 2);
    auto trigger = command(UploadVars, {});
    EXPECT_NE(find<XNodeWaiting>(storyWorld->getCurNotify()), nullptr);
    stepUntil([&] { return uploads() == 1 && !find<XNodeWaiting>(storyWorld->getCurNotify()); });
    wait(2);
    EXPECT_EQ(uploads(), 1u);
    // The repeats must not bring the waiting node back. Two refusals and one success make 3
    // uploads; the limit of 4 ends the loop if the trigger is never released.
    while (trigger->getIsPause() && uploads() < 4) {
        step(1, 0.1f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_EQ(find<XNodeWaiting>(storyWorld->getCurNotify()), nullptr);
    }
    EXPECT_EQ(uploads(), 3u);
}

TEST_F(UploadTest, EndsWhenThePlayerHasToLogInAgain) {
    // This message sends the player back to the cover instead of causing a repeat. Nine faults are
    // set, so a repeat would be refused as well and would show in the count.
    refuse("doing maintance", 9);
    command(UploadVars, {});
    stepUntil([] { return XActionDefault::isReturningToCover(); });
    wait(4);
    EXPECT_EQ(uploads(), 1u);
}

TEST_F(UploadTest, EndsWithItsScene) {
    refuse("busy", 9);
    command(UploadVars, {});
    // The scene is replaced before the refusal can be handled, so whatever would repeat the upload
    // has to end with the old scene.
    storyWorld->replaceScene(XSceneType::Home);
    stepUntil([&] { return uploads() == 1; });
    wait(5);
    EXPECT_EQ(uploads(), 1u);
}

}  // namespace
