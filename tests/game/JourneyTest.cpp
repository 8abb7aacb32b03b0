// A new player's first hour. He has only his fingers: nothing here changes the server or calls into the game.
#include "game/model/mail/MailRecords.h"
#include "game/model/user/XCUserProfile.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/scene/story/XNodeLimitButton.h"
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"

namespace {

// The methods are chapters of one story, and each starts where the one before it stopped, so they
// cannot be reordered freely. From the first battle on, a chapter ends in the city with its
// windows closed, because the next one begins with a button there.
class JourneyTest : public ClientTest {
protected:
    // Taps through speeches and pictures.
    void readOnUntil(const std::function<bool()>& condition, Here here = Here::current()) {
        // The condition is asked before each tap, so that no tap falls on the very thing that was
        // waited for. A hundred taps bound the loop; the wait after it has no time left and is
        // there to report that the condition never came true.
        for (int taps = 0; taps < 100 && !isLost() && !comes(condition, 1); ++taps) tap(Vec2{60, 300});
        waitUntil(condition, 0, here);
        settle();
    }
    // Hands on the caller's place, so that a failure is put down to the line that named the text
    // and not to this overload.
    void readOnUntil(const char* name, Here here = Here::current()) {
        readOnUntil([&] { return sees(name); }, here);
    }
    void followTheArrow() {
        waitUntil([&] { return find<XNodeLimitButton>(); }, 5);
        picture("journey 07 arrow " + std::to_string(++_arrows));
        // After a wait in vain there may be no arrow to ask for its position, hence the check
        // before the pointer is used.
        if (!isLost()) tap(find<XNodeLimitButton>()->convertToWorldSpace({}));
    }
    // All four currencies in one tuple, so that a single comparison before and after the login
    // covers them.
    static auto purse() {
        return std::tuple(profile()->getCoin(), profile()->getGold(), profile()->getXuanBi(), profile()->getToken());
    }

    void openAccount() {
        goToCover();
        tap("点击更换");
        tap("二区");
        picture("journey 00 servers");
        tap("确定");
        picture("journey 01 cover");
        tap("btnShowOldClick");
        tap("注册账号");
        type("userContainer", "liubei");
        type("pswContainer", "taoyuan3");
        type("pswConfirmContainer", "taoyuan3");
        picture("journey 02 account");
        tap("buttonComfirmClicked");
        EXPECT_THAT(answer(true), HasSubstr("注册成功"));
        tap("buttonLoginClicked");
    }

    void createLord() {
        type(window(), "玄德公");
        picture("journey 03 lord");
        tap("开始征程");
        waitUntil([&] { return sceneType() == XSceneType::First; });
    }

    void hearTheStory() {
        readOnUntil("XUISelectCountryCtrl");
        picture("journey 04 country");
        tap("btnConfirmClick");
        readOnUntil("XUISelectHeroCtrl");
        picture("journey 05 first hero");
        tap("btnConfireClick");
        // The taps stop as soon as a question is up, so it is answered here and not tapped away by
        // chance.
        readOnUntil([&] { return !question().empty(); });
        answer(false);
        readOnUntil("主公，这里就是");
        picture("journey 06 city");
        readOnUntil("XNodeLimitButton");
        // Two arrows follow one another. Each call waits for its own and numbers its picture, so
        // they are kept as arrow 1 and arrow 2.
        followTheArrow();
        followTheArrow();
        readOnUntil("黄巾还在城外");
        readOnUntil([&] { return !window(); });
        picture("journey 08 alone");
        EXPECT_EQ(profile()->getLevel(), 2);
    }

    void winFirstBattle() {
        tap("buttonInstance");
        picture("journey 09 campaign");
        readOnUntil([&] { return !window(); });
        tap("副本部队_黄巾散兵");
        picture("journey 10 troop");
        tap("buttonAttackClicked");
        picture("journey 11 battle");
        // This battle is watched to its end, hence the long limit. The later ones in
        // winTheFirstMap go straight to the result.
        waitFor("XUIBattleResult", 200);
        pass(2);
        picture("journey 12 result");
        tap("btnCloseClick");
        pass(1.5f);
        picture("journey 13 gains");
        // The next troop on the map is the sign that the battle was won.
        EXPECT_TRUE(sees("副本部队_黄巾流寇"));
        tap("buttonCityClicked");
    }

    void hireAndPlaceHero() {
        tap("界面按钮_武将");
        picture("journey 14 heroes");
        tap(Target("buttonTabButtonClicked").at(3));
        picture("journey 15 recruits");
        tap(Target("武将_" + _recruit).in("recruitContainer"));
        tap("buttonRecruitClicked");
        closeWindow();
        tap("buttonFormationClicked");
        picture("journey 16 formation");
        tap("阵法_格子_2");
        tap("白将");
        tap("buttonUp");
        picture("journey 17 placed");
        // The message names the hero, so it also proves that the recruit is the one who was
        // placed.
        EXPECT_EQ(risen(), "“" + _recruit + "”已上阵");
        closeWindow();
    }

    void enhanceEquipment() {
        tap("buttonStrengthenClicked");
        tap("物品_玉如意");
        tap("buttonEquipEnhanceUpAction");
        pass(2);
        picture("journey 18 forge");
        EXPECT_EQ(risen(), "强化成功");
        closeWindow();
    }

    // The coins are read before the window opens, and the gain has to be exact: with a prize of
    // 5000, a purse of 1000 must become 1000 + 5000 = 6000.
    void collectTask(int prize) {
        const int coin = profile()->getCoin();
        tap("btnTaskClick");
        picture("journey 19 task");
        tap("领取奖励");
        EXPECT_EQ(profile()->getCoin(), coin + prize);
        closeWindow();
    }

    // Needs enhanceEquipment to have run before, as one of the prizes is for that and is collected
    // without a visit to the forge. After each errand just the top window is closed: the next tap
    // expects the list of tasks without opening it again.
    void followMainTasks() {
        tap("btnTaskClick");
        tap("前往");
        tap(Target("征收").in("contentContainer"));
        closeWindow();
        tap("领取奖励");
        tap("前往");
        tap("buttonFreeSoldierLevyClicked");
        closeWindow();
        tap("领取奖励");
        tap("领取奖励");  // he has enhanced a piece already
        tap("前往");
        tap("buttonFastTrainOneKeyClicked");
        closeWindow();
        tap("领取奖励");
        picture("journey 20 tasks");
        EXPECT_EQ(text("labelTarget"), "讨伐张角");
        closeWindow();
    }

    void extendCity() {
        constexpr int barracks = 3, secondFarmhouse = 5;
        EXPECT_FALSE(building(secondFarmhouse)->getNode()->isVisible());
        // Two attempts but one rise: the second has to leave the barracks at level 2, where the
        // office holds them. The ten minutes after each attempt keep the time of the first rise
        // from being what stops the second.
        for (int attempt = 0; attempt < 2; ++attempt) {
            tap("建筑物_兵营");
            tap("buttonLevelUp");
            moveClock(600);
        }
        EXPECT_EQ(building(barracks)->getPBuilding()->getLevel(), 2) << "it cannot outgrow the office";
        tap("建筑物_官府");
        tap("buttonLevelUp");
        picture("journey 21 city");
        // Hidden at the start of this chapter, the farmhouse has to appear once the office has
        // risen.
        EXPECT_TRUE(building(secondFarmhouse)->getNode()->isVisible());
    }

    void growStronger() {
        // The clock moves before each draw, by 3 * 1200 seconds or one hour in all.
        for (int rewards = 0; rewards < 3; ++rewards) {
            moveClock(1200);
            tap("buttonOnlineRewardClick");
            tap("takeBtn");
        }
        tap("界面按钮_武将");
        tap(Target("buttonTabButtonClicked").at(1));
        tap("buttonFastTrainOneKeyClicked");
        tap(Target("buttonTabButtonClicked").at(2));
        tap("buttonLoadedOneKeyClicked");
        picture("journey 22 stronger");
        closeWindow();
    }

    void winTheFirstMap() {
        tap("buttonInstance");
        // In the order of the map: the first of them came into sight with the victory in
        // winFirstBattle, and each needs the one before it to be beaten.
        for (const char* troop : {"黄巾流寇", "黄巾力士", "廖化", "黄巾弓手", "黄巾术士", "张角"}) {
            moveClock(60);
            tap(std::string("副本部队_") + troop);
            tap("buttonAttackClicked");
            tap("btnShowBattleResultClick");
            waitFor("XUIBattleResult");
            picture(std::string("journey 23 ") + troop);
            tap("btnCloseClick");
            pass(1.5f);
        }
        // One victory in winFirstBattle and six here make 7.
        EXPECT_EQ(profile()->getTroopIndex(), 7);
        tap("buttonCityClicked");
    }

    void buySilver() {
        const int coin = profile()->getCoin(), gold = profile()->getGold();
        tap("buttonShopClicked");
        picture("journey 24 mall");
        tap(Target("资源").in("buttonContainer"));
        tap(Target("5万银币").in("showContainer"));
        answer(true);
        EXPECT_EQ(profile()->getCoin(), coin + 50000);
        EXPECT_EQ(profile()->getGold(), gold - 50);
        closeWindow();
    }

    void topUp() {
        tap("buttonPayClicked");
        picture("journey 25 top-up");
        tap("￥68");
        answer(true);
        waitFor("680/300玄币", 5);
        picture("journey 25 paid");
        // The label counts the 680 that were paid for, while the purse receives 2 * 680 = 1360.
        EXPECT_EQ(profile()->getXuanBi(), 2 * 680) << "doubled in his first week";
        closeWindow();
    }

    void readMail() {
        tap("界面按钮_邮件");
        tap("收件箱");
        tapRow(0);
        picture("journey 26 mail");
        EXPECT_TRUE(sees("发件人:系统"));
        closeWindow();
    }

    void logInAgain() {
        for (const char* button : {"buttonConfigClick", "btnChangeServerClick", "进入游戏"}) tap(button);
        waitUntil([&] { return sceneType() == XSceneType::Home; }, 5);
        pass(3);
        picture("journey 28 again");
    }

    const std::string _recruit = "李典";
    int _arrows = 0;
};

TEST_F(JourneyTest, WhatANewPlayerAchievesIsThereAfterTheNextLogin) {
    uid = practice::newPlayer;
    openAccount();
    createLord();
    hearTheStory();
    winFirstBattle();
    collectTask(5000);
    hireAndPlaceHero();
    enhanceEquipment();
    followMainTasks();
    extendCity();
    growStronger();
    winTheFirstMap();
    collectTask(15000);
    buySilver();
    topUp();
    readMail();
    picture("journey 27 end");
    // If the journey went astray, the purse says nothing about what was earned, so the test ends
    // here instead of comparing it.
    ASSERT_FALSE(isLost());
    const auto earned = purse();

    logInAgain();
    ASSERT_FALSE(isLost());
    EXPECT_FALSE(window()) << "the story begins anew";
    EXPECT_TRUE(sees("玄德公"));
    EXPECT_EQ(profile()->getLevel(), 3);
    EXPECT_EQ(purse(), earned);
    const auto* mail = profile()->getPReceiveMails()->getSource()->at<XCPReceiveMail>(0);
    EXPECT_TRUE(mail && mail->getHasRead());
    // Each way starts in the city and leads to one window whose text must contain the given words.
    // A single closeWindow brings him back for the next entry.
    const struct {
        std::vector<const char*> way;
        const char* reads;
    } kept[] = {{{"buttonFormationClicked", "白将"}, "上阵中"},
                {{"buttonStrengthenClicked", "物品_玉如意"}, "玉如意+1"},
                {{"btnTaskClick"}, "击败纪灵"},
                {{"buttonPayClicked"}, "680/300玄币"}};
    for (const auto& [way, reads] : kept) {
        for (const char* button : way) tap(button);
        EXPECT_THAT(text(window()), HasSubstr(reads));
        closeWindow();
    }
    // This troop lies beyond the first map, so the progress of the campaign has been kept as well.
    tap("buttonInstance");
    EXPECT_TRUE(sees("副本部队_西凉哨骑"));
}

}  // namespace
