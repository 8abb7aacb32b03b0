/*
 * Plays whole hunts on a stage: sends an archer, drags and releases the bow, waits for arrows and
 * animals, and leaves by the buttons or by the clock. What the hunt shows on its counters is
 * compared with what the settlement request brings to the profile and the server. Faults put on
 * that request check that prey is neither lost nor credited twice. Most tests first call
 * useTameAnimals, since the definitions have to be in place before the ground is entered. The last
 * tests repeat the shooting on a wider stage, where ground and screen coordinates differ.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/scene/hunt/Scene_test.h"
#include "game/scene/hunt/XToolBarTouCai_test.h"
#include "game/ui/hunt/UITest_countTTF.h"
#include "game/ui/hunt/UITest_rewardInfo.h"
#include "tests/game/ui/hunt/HuntFixture.h"

namespace {

TEST(AnimalKindTest, TheTigerBeginsAtHisMarkAndTheOthersAboveTheirs) {
    using enum AnimalKind::Index;
    // The first mark counts as reached at its own number, so 80 is a tiger. The other two must be
    // passed: 50 is still a deer and 51 a pig, 20 is still a rabbit and 21 a deer.
    for (const auto& [draw, kind] : {std::pair{80, Tiger}, {79, Pig}, {51, Pig}, {50, Deer}, {21, Deer}, {20, Rabbit}})
        EXPECT_EQ(AnimalKind::forDraw(draw, "80@50@20"), kind) << draw;
}

// Drives a hunt as a player would. The short accessors go through ground(), which is null outside
// a hunt, so they may be used only while one is on; arrow() and gainText() are null when there is
// nothing to show.
struct HuntTest : HuntFixture {
    // One at a time, which stands still. All but the mythical one are tigers.
    void useTameAnimals(int hitPoints = 1) {
        // The numbers after the picture's name are what one tiger brings: 100 grain, 40
        // experience, 1 token, 7 points and 5 exploits. The expected sums in the tests are
        // multiples of these.
        define("huntingAnimals",
               "tiger:" + std::to_string(hitPoints) + ":hunting_tiger:100:40:1:7:5,,,,mythical:1:hunting_qilin:0:0:0:30:0");
        // With the first mark at 0, any draw from 0 upwards reaches it, and so gives a tiger.
        define("huntingPercent", "0@0@0");
        define("huntingAnimalMaxNum", 1);
        define("animalSpeed", 0);
        set("user.huntingBossOutTimes", 0);
    }
    // The mode is the name of the button that starts the hunt; without one it is the free hunt.
    void enter(const char* mode = "startHuntingClicked") {
        sendArcher();
        openOptions();
        tap(mode);
    }

    static Scene_test* ground() { return as<Scene_test>(XWorld::sharedWorld()->getCurScene()); }
    static Node* bow() { return ground()->getChildByTag(Scene_test::bowTag); }
    static Node* arrow() { return ground()->getChildByTag(Scene_test::arrowTag); }
    static Node* gainText() { return ground()->getToolbar()->getChildByTag(XToolBarTouCai_test::gainTag); }
    static Vec2 onScreen(Vec2 point) { return ground()->convertToWorldSpace(point); }
    std::string counter(const std::string& caption) const {
        for (UITest_countTTF* each : findAll<UITest_countTTF>()) {
            if (each->getMessage()->getString() == caption) return each->getCount()->getString();
        }
        // A text that no counter shows, so that a missing counter cannot be mistaken for an empty
        // or finished one.
        return "<none>";
    }

    Node* awaitAnimal() {
        // The front of the list may be read only once there is an animal in it, as after a kill
        // the next one takes a while to come.
        waitUntil([] { return !ground()->getAnimals().empty(); });
        return ground()->getAnimals().front().getanim();
    }
    // Takes the bow by the end that lies farther from there.
    void letFly(float x) {
        // With the grip 20 to the side away from the target, the finger moves by 20 at least, even
        // if the bow is already there: for a bow at 400 and a target of 400 it goes from 380 to
        // 400. Without that it would be a tap, which does not shoot.
        const Vec2 from = bow()->getPosition() + Vec2(x < bow()->getPositionX() ? 20 : -20, 0), to{x, from.y};
        press(onScreen(from));
        StageTest::drag(onScreen(to));
        step();
        lift(onScreen(to));
    }
    void shoot(float x) {
        letFly(x);
        // Waits until the arrow is gone, because a second one cannot be shot while the first is in
        // the air.
        waitUntil([] { return !arrow(); });
    }
    void kill() {
        const Vec2 animal = onScreen(awaitAnimal()->getPosition());
        // The aim is kept 25 away from the edges of the screen, so the clamp is done in screen
        // coordinates and the result turned back into those of the ground. With more than one hit
        // point the animal is only wounded.
        shoot(ground()->convertToNodeSpace({std::clamp(animal.x, 25.0f, stageSize().width - 25), 0}).x);
    }
    // The animal on the ground, which does so where he does not see it.
    void awaitTurn() {
        const auto* animal = as<XLSpritePro>(awaitAnimal());
        const float facing = animal->getScaleX();
        // A turn is seen by the change of the horizontal scale, which mirrors the picture.
        waitUntil([&] { return animal->getScaleX() != facing; });
        // It has taken a step or two since.
        const float half = animal->getContentRect().size.width / 2, x = animal->getPositionX(), steps = 45;
        // Half the width on either side of the middle gives the animal's edges on the screen.
        // After a turn on the left its right edge must be near 0; after one on the right its left
        // edge must be near the stage's width.
        const float left = onScreen({x - half, 0}).x, right = onScreen({x + half, 0}).x, end = stageSize().width;
        EXPECT_TRUE(std::abs(right) < steps || std::abs(left - end) < steps) << left << " to " << right;
    }
    // Asks to go back and says yes; tests call it again when the settlement has failed and the
    // hunter is still on the ground.
    void leave() {
        tap("returnCityClicked");
        tap("yesClicked");
    }
};

TEST_F(HuntTest, AFreeHuntEndsWithTheLastArrow) {
    useTameAnimals();
    define("huntingBowNum", 3);
    const int grain = profile()->getCrop(), tokens = profile()->getToken(), exploits = profile()->getExploits();
    const int experience = server.get("items.hero-4.exp").asInt();
    enter();
    ASSERT_TRUE(ground());
    kill();
    EXPECT_EQ(text(gainText()), "+40经验+1军令+100粮草+5战功");
    pass(2.2f);
    EXPECT_FALSE(gainText());
    // Aims well away from the animal: at 700 if it stands left of 400, otherwise at 100. The miss
    // costs an arrow and brings nothing.
    shoot(awaitAnimal()->getPositionX() < 400 ? 700 : 100);
    EXPECT_EQ(counter("剩余弓箭数") + " " + counter("获得粮草") + " " + counter("当前积分"), "1 100 7");
    // Nothing is sent while an arrow is left; the gains so far are on the counters alone.
    EXPECT_THAT(sent(settling), IsEmpty());
    kill();
    waitFor("okClicked");
    // Two tigers out of three arrows make 200 grain, and the second text is empty as there was no
    // gem.
    EXPECT_EQ(text("liangcao") + text("baoshi"), "获得粮草:200");
    EXPECT_EQ(profile()->getCrop(), grain + 200);
    EXPECT_EQ(profile()->getToken(), tokens + 2);
    EXPECT_EQ(profile()->getExploits(), exploits + 10);
    // The player begins with 260 points, and two tigers add 7 each.
    EXPECT_EQ(profile()->getHuntingIntegral(), 260 + 14);
    EXPECT_EQ(server.get("items.hero-4.exp").asInt(), experience + 80);

    // A weak pointer does not keep the scene alive, so it must be empty at the end if nothing else
    // holds the old ground.
    const WeakPtr<Scene_test> left = ground();
    tap("okClicked");
    EXPECT_EQ(sceneType(), XSceneType::MiniGame);
    EXPECT_EQ(text("labelNomal"), "免费2次");
    EXPECT_FALSE(left);
}

TEST_F(HuntTest, ADoubledHuntEndsByTheClockAndIsSettledOnce) {
    useTameAnimals();
    const int gold = profile()->getGold(), grain = profile()->getCrop();
    enter("oneKeyHuntingClicked");
    picture("hunt question");
    EXPECT_EQ(text("gameResult"), "是否花费20元宝和2军令使用“双倍打猎”功能");
    tap("yesClicked");
    kill();
    // The question whether to leave is opened and left unanswered, so that the clock runs out
    // above it.
    tap("returnCityClicked");
    picture("hunt return question");
    // With the answer held back, the counter can be seen at 00:00 before the reward covers the
    // ground.
    hold(settling);
    // Steps of one second, at most 180 of them, so a clock that stands still fails the test
    // instead of hanging it.
    for (int seconds = 0; seconds < 180 && counter("剩余时间:") != "00:00"; ++seconds) step(1, 1);
    EXPECT_EQ(counter("剩余时间:"), "00:00");
    release(settling);
    EXPECT_TRUE(window<UITest_rewardInfo>());

    // The question still lies below the reward.
    ground()->finish();
    pass(2);
    // The hunt was ended a second time by hand, after the clock had done it, and still there is
    // one settlement.
    EXPECT_EQ(sent(settling).size(), 1u);
    // One tiger of 100, doubled.
    EXPECT_EQ(profile()->getCrop(), grain + 200);
    EXPECT_EQ(profile()->getGold(), gold - 20);
}

TEST_F(HuntTest, ATripledHuntIsLeftAndItsSettlementTriedAgain) {
    useTameAnimals();
    define("huntingBowNum", 2);
    const int gold = profile()->getGold(), grain = profile()->getCrop();
    enter("doubleHuntingClicked");
    tap("yesClicked");
    // The button's name speaks of double, but this hunt counts three times.
    EXPECT_EQ(counter("当前倍数:"), "3");
    kill();
    tap("returnCityClicked");
    // After a no the hunt must go on, with the kill still counted.
    tap("noClicked");

    // The last arrow is in the air when the hunt ends.
    letFly(std::clamp(awaitAnimal()->getPositionX(), 25.0f, 775.0f));
    // The case needs an arrow that is still flying; had it landed already, the hunt would have
    // ended in the ordinary way.
    ASSERT_TRUE(arrow());
    refuseNext(settling);
    ground()->finish();
    pass(2);
    EXPECT_EQ(told(), "refused");
    EXPECT_EQ(sent(settling).size(), 1u);
    // A refused settlement shows no reward; the hunter stays and may try again by leaving.
    EXPECT_FALSE(window());

    leave();
    // One tiger of 100 counted three times: the arrow that was in the air brings nothing. The
    // price of 50 is taken once although the settlement was sent twice.
    EXPECT_EQ(profile()->getCrop(), grain + 300);
    EXPECT_EQ(profile()->getGold(), gold - 50);
}

TEST_F(HuntTest, NoRefusalKeepsHimOnTheGround) {
    useTameAnimals();
    enter();
    kill();
    // The first refusal leaves him on the ground with his prey; after the second he gets away,
    // here within 3 seconds.
    refuseNext(settling, "军令不足");
    leave();
    ASSERT_TRUE(ground());
    refuseNext(settling, "军令不足");
    leave();
    ASSERT_TRUE(waitUntil([&] { return sceneType() == XSceneType::MiniGame; }, 3));

    tap("XControllerHuntingGame");
    tap("startHuntingClicked");
    kill();
    leave();
    // This time the settlement succeeds and the check that follows the reward is refused. He must
    // still come back to the games, with the reason told and no window left.
    refuseNext(checking, "打猎还未开放");
    tap("okClicked");
    EXPECT_EQ(told(), "打猎还未开放");
    EXPECT_EQ(sceneType(), XSceneType::MiniGame);
    EXPECT_FALSE(window());
}

TEST_F(HuntTest, ServerErrorsDoNotCostThePreyAndAHuntIsCreditedOnce) {
    useTameAnimals();
    const int grain = profile()->getCrop(), tokens = profile()->getToken();
    enter();
    kill();
    // In the first round the error comes before the server has acted, in the other two after it.
    // The client cannot tell these apart, so it has to be able to send the same hunt again without
    // harm.
    for (const bool hasActed : {false, true, true}) {
        server.setFault(settling, {.kind = PracticeServer::Fault::Kind::HttpStatus, .code = 502, .afterwards = hasActed});
        leave();
        pass(3);
        ASSERT_TRUE(ground());
    }
    leave();
    EXPECT_EQ(text("liangcao"), "获得粮草:100");
    catchUp();
    // Four settlements were sent for one tiger, and 100 grain and one token have come of them.
    EXPECT_EQ(profile()->getCrop(), grain + 100);
    EXPECT_EQ(profile()->getToken(), tokens + 1);
}

TEST_F(HuntTest, AShortLossOfTheNetworkDoesNotCostThePrey) {
    useTameAnimals();
    enter();
    kill();
    // Three attempts in a row are cut off. He leaves just once and is asked nothing, so the client
    // itself must try again until one gets through.
    server.setFault(settling, {.kind = PracticeServer::Fault::Kind::CutOff, .times = 3});
    leave();
    EXPECT_EQ(question(), "");
    EXPECT_EQ(text("liangcao"), "获得粮草:100");
}

TEST_F(HuntTest, OnlyADragOfTheBowShootsAndOneArrowAtATime) {
    enter();
    // This drag starts away from the bow and must cost no arrow.
    dragBetween({100, 300}, {200, 300});
    EXPECT_EQ(counter("剩余弓箭数"), "30");
    tap(onScreen(bow()->getPosition()));
    EXPECT_EQ(told(), "请左右移动弓箭进行射击");
    EXPECT_EQ(counter("剩余弓箭数"), "30");
    // That tap has left it drawn.
    dragBetween({100, 300}, {200, 300});
    EXPECT_EQ(counter("剩余弓箭数"), "29");

    // Gives the arrow time to leave the ground before the next shot.
    pass(7);
    letFly(300);
    // Comes while the arrow before it is still flying: the bow follows the finger, but 29 falls by
    // one and not by two.
    letFly(-500);
    EXPECT_EQ(counter("剩余弓箭数"), "28");
    // The target of -500 lies far outside, and the bow stops at the left edge of the screen.
    EXPECT_NEAR(onScreen(bow()->getPosition()).x, 0, 0.1f);
    letFly(500);
    step(4);
    picture("hunt");
    EXPECT_LE(ground()->getAnimals().size(), 6u);

    as<XToolBarTouCai_test>(ground()->getToolbar())->checkCount();
    settle();
    EXPECT_EQ(counter("剩余次数"), "3");
    picture("hunts left");
}

TEST_F(HuntTest, ASecondFingerNeitherMovesTheBowNorLetsItGo) {
    enter();
    const Vec2 rest = bow()->getPosition(), aim = rest + Vec2(100, 0);
    press(onScreen(rest));
    StageTest::drag(onScreen(aim));
    // The second finger goes down, moves and lifts while the first still holds the bow. If its
    // events were taken for those of the first, the bow would jump or the arrow fly.
    press(onScreen({100, 200}), 1);
    StageTest::drag(onScreen({aim.x - 5, 200}), 1);
    lift(onScreen({aim.x - 5, 200}), 1);
    EXPECT_LT(bow()->getPosition().distance(aim), 0.01f);
    EXPECT_FALSE(arrow());
    lift(onScreen(aim));
    ASSERT_TRUE(arrow());
    // The arrow starts at the height of the bow, so the first other height seen is that after one
    // step of its flight.
    waitUntil([&] { return arrow()->getPositionY() != aim.y; });
    EXPECT_EQ(arrow()->getPositionY(), aim.y + 40) << "the pace of a yellow archer's arrow";

    // Nor does a thumb that rests on the screen keep him from shooting.
    waitUntil([] { return !arrow(); });
    // Here the order is the other way round: the resting finger is down before the one that takes
    // the bow.
    press(onScreen({700, 200}), 1);
    letFly(300);
    EXPECT_EQ(counter("剩余弓箭数"), "28");
    lift(onScreen({700, 200}), 1);
}

TEST_F(HuntTest, AWoundedAnimalRunsAndTurnsOutOfSight) {
    useTameAnimals(2);
    enter();
    // The tiger has two hit points, so this shot wounds it: it stays on the list and brings no
    // grain yet.
    kill();
    ASSERT_EQ(ground()->getAnimals().size(), 1u);
    EXPECT_EQ(counter("获得粮草"), "0");
    // The speed is defined as 0, so it is the wound that makes the animal run.
    awaitTurn();
    EXPECT_EQ(awaitAnimal()->getPositionY(), 288);
}

TEST_F(HuntTest, TheFastestArrowCannotPassThroughAnyAnimal) {
    for (int kind = AnimalKind::Tiger; kind <= AnimalKind::Mythical; ++kind) {
        const Animal animal(static_cast<AnimalKind::Index>(kind));
        // Both points must lie on the animal, which makes it at least 55 high; a step no longer
        // than that cannot begin below it and end above it.
        EXPECT_TRUE(animal.covers({0, 0}) && animal.covers({0, 55})) << animal.getKind().name;
    }
}

TEST_F(HuntTest, TheMythicalAnimalComesOnceAndDropsAGemIfThereIsAny) {
    useTameAnimals();
    // Enough arrows for two kills, so that the hunt does not end before leave() is called.
    define("huntingBowNum", 8);
    sendArcher();
    openOptions();
    for (const std::string gem : {"InlayItem-10002", ""}) {
        define("dropInlay", gem);
        set("user.huntingBossOutTimes", 1);
        tap("startHuntingClicked");
        kill();
        // The gem is named in the gain exactly when one is defined; the mythical animal itself
        // gives no experience.
        EXPECT_EQ(text(gainText()).starts_with("+0经验+获得"), !gem.empty()) << text(gainText());
        kill();
        // The second kill is a tiger, and its 100 is all the grain there is: the mythical animal
        // came once and brought none.
        EXPECT_EQ(counter("获得粮草"), "100");
        if (!gem.empty()) picture("hunt kill");
        leave();
        if (!gem.empty()) picture("hunt reward");
        // The request carries the gem's id, or an empty one if there is no gem, and the reward
        // shows a gem's text to match.
        EXPECT_EQ(sent(settling).back()["inlayId"], gem);
        EXPECT_EQ(text("baoshi").empty(), gem.empty());
        tap("okClicked");
    }
}

TEST_F(HuntTest, AHuntThatIsLeftForAnotherSceneDoesNotEndInTheFade) {
    enter();
    for (int seconds = 0; seconds < 180 && counter("剩余时间:") != "00:03"; ++seconds) step(1, 1);
    // Large steps bring the clock near its end, and smaller ones then find the last second, which
    // a step of a whole second could leap over.
    waitUntil([&] { return counter("剩余时间:") == "00:01"; });
    pass(0.7f);
    XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    // What was left of that second runs out here, while the scenes change. The old ground must not
    // settle the hunt any more.
    pass(1);
    settle();
    EXPECT_THAT(sent(settling), IsEmpty());
}

// The ground is half as large again, and stands in the middle.
struct WideHuntTest : HuntTest {
    // The helpers kill() and awaitTurn() ask this function for the width, so their edges move
    // along with the wider stage.
    Size stageSize() const override { return {1560, 720}; }
};

TEST_F(WideHuntTest, ArrowsHitWhatTheyAreSeenToHitAndTheGainShowsNearIt) {
    useTameAnimals();
    enter();
    for (const Vec2 margin : {Vec2(5, 300), Vec2(1555, 300)}) EXPECT_GT(pixel(margin).g, 60) << "there is grass up to the edges";
    for (const float x : {760.0f, 40.0f}) {
        Node* tiger = awaitAnimal();
        // Moved by hand close to one side and then to the other, since the distance between ground
        // and screen coordinates shows best there.
        tiger->setPositionX(x);
        const float half = as<XLSpritePro>(tiger)->getContentRect().size.width / 2, inwards = x < 400 ? 1 : -1;
        // First 5 beyond the animal's edge, on the side towards the middle, then 5 within it: the
        // hit must begin where the picture does.
        shoot(x + inwards * (half + 5));
        EXPECT_FALSE(gainText());
        shoot(x + inwards * (half - 5));
        ASSERT_TRUE(gainText());
        picture("wide hunt " + std::to_string(static_cast<int>(x)));
        const Rect text = gainText()->getBoundingBox();
        EXPECT_GE(text.getMinX(), 0);
        EXPECT_LT(std::abs(text.getMidX() - onScreen({x, 0}).x), 300);
        EXPECT_GT(text.getMidY(), onScreen({0, 200}).y);
        // Lets the text of this gain vanish, or the next round would take it for a hit by the shot
        // that should miss.
        pass(2.2f);
    }
}

TEST_F(WideHuntTest, AnimalsAndBowGoToTheEdgesOfTheScreen) {
    useTameAnimals(2);
    // Comes after useTameAnimals, which has set the speed to 0.
    define("animalSpeed", 10);
    enter();
    awaitTurn();
    // Having turned at one edge, the animal runs to the other, so two turns try both.
    awaitTurn();
    const Vec2 rest = onScreen(bow()->getPosition());
    // The finger goes to the outermost points of the screen, and the bow must follow it there to
    // within 2.
    for (const float x : {0.0f, stageSize().width}) {
        dragBetween(onScreen(bow()->getPosition()), {x, rest.y});
        EXPECT_NEAR(onScreen(bow()->getPosition()).x, x, 2);
    }
}

}  // namespace
