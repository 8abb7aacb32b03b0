// The known player is thrown out in the middle of something, and the new one logs in on the same client.
#include "game/model/prize/XNewHandUtil.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/world/XWorld.h"
#include "practice/battle/Fight.h"
#include "practice/chat/Chat.h"
#include "practice/farm/Farm.h"
#include "tests/game/FormerPlayer.h"
#include "tests/game/ui/siege/SiegeFixture.h"

namespace {

// One place where the former player is interrupted, with a request still open.
struct Visit {
    const char* name;
    // The scene he must be in when the request is held. It also decides what prepare sets up.
    int scene;
    // Empty where prepare, or the login in it, already leads to the place, as for Story and
    // Gathering.
    std::vector<const char*> way;  // from the city
    const char* unanswered;        // what the last tap, or a poll after it, sends
};

void PrintTo(const Visit& visit, std::ostream* out) { *out << visit.name; }

const Visit visits[] = {
    {"Story", XSceneType::First, {}, "HeartbeatAction"},
    {"Office", XSceneType::Home, {"建筑物_官府", "按钮_升级"}, "BuildingLevelUpAction"},
    {"Heroes", XSceneType::Home, {"界面按钮_武将", "招募", "武将_马超", "buttonRecruitClicked"}, "HeroEmployOrFiredAction"},
    {"Formation", XSceneType::Home, {"buttonFormationClicked", "buttonUp"}, "HeroDeployFormationAction"},
    {"Forge", XSceneType::Home, {"buttonStrengthenClicked", "buttonEquipEnhanceUpAction"}, "EquipEnhancedUpAction"},
    {"Bag", XSceneType::Home, {"buttonBackpackClicked", "银币商店", "购买"}, "EquipBuyAction"},
    {"Tasks", XSceneType::Home, {"buttonTaskClicked", "buttonReceive"}, "MainTaskDrawAction"},
    {"Mall", XSceneType::Home, {"buttonShopClicked", "buttonTradeClicked"}, "ShopGoodsBuyAction"},
    {"Groups", XSceneType::Home, {"buttonPayClicked", "buttonFirstGroupClicked"}, "HeartbeatAction"},
    {"Mail", XSceneType::Home, {"界面按钮_邮件", "收件箱", "[系统]"}, "ReadMailAction"},
    {"Chat", XSceneType::Home, {"界面按钮_聊天"}, "ChatRequestAction"},
    {"Ranking", XSceneType::Home, {"buttonTopClicked"}, "TopAction"},
    {"Legion", XSceneType::Home, {"buttonJTClick", "我的军团", "军团科技"}, "AllianceTechListAction"},
    {"Sect", XSceneType::Home, {"XControllerOldMan"}, "HeartbeatAction"},
    {"Roulette", XSceneType::Home, {"buttonRouletteClick", "buttonComfirmClicked"}, "LuoPanBoxAction"},
    {"Campaign", XSceneType::Instance, {"buttonInstance", "副本部队_纪灵", "buttonRaiders"}, "InstanceRaidersAction"},
    {"Battle", XSceneType::Battle, {"buttonInstance", "副本部队_纪灵", "buttonAttackClicked"}, "InstanceBattleAction"},
    {"Replay",
     XSceneType::Battle,
     {"界面按钮_邮件", "收件箱", "[战报]", "查看战报", "btnShowBattleClick"},
     "ReplayFightingProcessAction"},
    {"ReplayOverTheCity", XSceneType::Battle, {"界面按钮_聊天", "观看战报"}, "ReplayFightingProcessAction"},
    {"World", XSceneType::World, {"buttonWorldClick", "征服本国", "仇人列表"}, "SearchPVPBadTargetAction"},
    {"Gathering", XSceneType::JT, {}, "AllianceTogetherAction"},
    {"War", XSceneType::JT_War, {"buttonJTClick", "btnWarClick", "btnPKWar"}, "HeartbeatAction"},
    {"Outskirts", XSceneType::MiniGame, {"XControllerMiniGame", "XControllerMine"}, "MineMapAction"},
    {"PublicMines", XSceneType::Mine, {"XControllerMiniGame", "XControllerMine", "btnRight"}, "HeartbeatAction"},
    {"Hunt",
     XSceneType::Hunting,
     {"XControllerMiniGame", "XControllerHuntingGame", "startHuntingClicked", "returnCityClicked", "yesClicked"},
     "AddRewardAction"},
    {"OwnMines", XSceneType::PersonalMine, {"XControllerPersonalMine"}, "InitPersonalMineAction"},
    {"OthersMines",
     XSceneType::PersonalMineStolen,
     {"XControllerPersonalMine", "stealMineClicked", "goToMineClicked"},
     "InitStolenPersonalMineAction"},
    {"Farm", XSceneType::Plant, {"农场", "buttonPlantClicked"}, "PlantInitAction"},
    {"OthersFarm",
     XSceneType::PlantStolen,
     {"农场", "buttonPlantClicked", "stolenClicked", "goToPlantClicked"},
     "PlantIninStolenAction"},
};

class NextLoginTest : public SiegeTest, public testing::WithParamInterface<Visit> {
protected:
    // What some of the places ask of him.
    void prepare(int scene) {
        if (scene == XSceneType::First) {
            set("user.troopIndex", 0);
            set("user.kd7vars", practice::list());
            // The changed progress takes effect with a login, which then leads into the story
            // instead of the city.
            logIn();
        }
        if (scene == XSceneType::Battle) {
            // Puts a link to a fight of the player against himself into a notice. Three visits
            // share this scene and get the notice, but just the one that goes through the chat
            // taps it.
            edit([](practice::Player& player) {
                postNotice(player,
                           practice::battleLink(keepFight(computeFight(sideOf(player), sideOf(player), 1)), "[观看战报]"));
            });
        }
        if (scene == XSceneType::JT) enterGathering(0);
        if (scene == XSceneType::JT_War) {
            join("桃园盟", practice::Office::Leader);
            server.act(uid, "AllianceWarMatchAction", {});
            // The match was made on the server, so the client has to hear of it before the first
            // tap.
            awaitPoll();
        }
        if (scene == XSceneType::Hunting) set("items.hero-4.status", 3);
        if (scene == XSceneType::PlantStolen)
            edit([](practice::Player& player) {
                practice::sow(practice::plotOf(player, 0), practice::seedSpec("ISeed-2"), practice::now());
            });
    }
};

// Leads the former player to a place, leaves one request open, logs the new player in and only
// then lets the answer come. Nothing of the former may be shown, stay alive or remain in a
// manager.
TEST_P(NextLoginTest, FindsNothingOfTheFormerPlayer) {
    const Visit& visit = GetParam();
    FormerPlayer former;
    // Registered and past the start of the campaign, the new player comes straight to the city,
    // where the test waits for him.
    server.set("hidden.isRegistered", true, practice::newPlayer);
    server.set("user.troopIndex", 1, practice::newPlayer);
    prepare(visit.scene);
    // These two values are set by hand, so that on every visit leftOvers has something that the
    // change of players must clear.
    XNewHandUtil::sharedXNewHandUtil()->updateNewHandNum(XNewHandUtil::Claimed);
    XJTManager_War::sharedManager()->setStatusNum(1);
    // The hold is placed just before the last tap, so that earlier requests of the same kind are
    // still answered. With two buttons, left goes from 2 to 1 at the first and to 0 at the second.
    // Watching before each tap also catches windows that the tap closes.
    for (size_t left = visit.way.size(); const char* button : visit.way) {
        former.watch();
        if (--left == 0) hold(visit.unanswered);
        tap(button);
    }
    // With no buttons the loop has not run, so the hold is placed here and a poll has to bring the
    // request.
    if (visit.way.empty()) hold(visit.unanswered);
    // The limit is long because some of these requests come from a poll and not from the tap.
    waitUntil([&] { return server.heldCount() > 0; }, 130);
    ASSERT_EQ(sceneType(), visit.scene);
    former.watch();

    XWorld::sharedWorld()->replaceScene(XSceneType::Cover);
    settle();
    for (const char* button : {"点击更换", "二区", "确定", "开始游戏"}) tap(button);
    waitUntil([&] { return sceneType() == XSceneType::Home; }, 5);
    // Takes away the messages of the time before the release, so that those found at the end can
    // be put down to the late answer.
    told();
    risen();
    release(visit.unanswered);
    pass(1);
    ASSERT_FALSE(isLost());

    EXPECT_EQ(sceneType(), XSceneType::Home);
    // The late answer belongs to the former player, so the identity, the coins and the heroes must
    // still be those of the new one.
    EXPECT_EQ(profile()->getUid(), practice::newPlayer);
    EXPECT_EQ(profile()->getCoin(), server.get("user.coin", practice::newPlayer).asInt());
    EXPECT_EQ(profile()->getPHeros()->getSource()->count(), 1);
    EXPECT_FALSE(window() || isWaiting() || sees("练习主公"));
    EXPECT_EQ(told() + risen() + question(), "");
    // Asked after the release, since an open request may hold on to objects until its answer has
    // come.
    EXPECT_THAT(former.survivors(), IsEmpty());
    EXPECT_THAT(FormerPlayer::leftOvers(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(From, NextLoginTest, testing::ValuesIn(visits), testing::PrintToStringParamName());

TEST_F(CityTest, AnswerThatComesWhileTheCoverFadesInShowsNothing) {
    // The answer is both refused and held: it would have an error to show, and it comes at a
    // moment the test chooses.
    refuseNext("HeartbeatAction");
    hold("HeartbeatAction");
    XActionDefault::create("HeartbeatAction")->send();
    waitUntil([&] { return server.heldCount() > 0; });
    XWorld::sharedWorld()->replaceScene(XSceneType::Cover);
    // Nothing lets time pass after the change of scene, so the answer is released while the cover
    // is still coming up.
    release("HeartbeatAction");
    EXPECT_EQ(told(), "");
}

}  // namespace
