/*
 * Walks through the helper window by its own buttons and checks where each row's way leads. A test
 * brings the player or the next server answer into a chosen state, opens a tab, finds a row by its
 * go key and taps it. It then compares the foremost window, the scene or the message told with
 * what is expected, and often whether the helper itself is still there. The ways lead on from one
 * another inside a test, so each has to end where the daily button can be tapped again or where
 * the helper is still open.
 */
#include "game/model/helper/HelperRecords.h"
#include "game/ui/common/navigation/GoKeys.h"
#include "game/ui/helper/DailyPages.h"
#include "game/ui/helper/XUINewPlayerHelperController.h"
#include "game/world/XWorld.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/game/CityFixture.h"

namespace {

struct HelperTest : CityTest {
    void openTab(const char* tab) {
        tap("buttonDailyClick");
        tap(tab);
    }
    // Looks only at the cells that exist now, so the right tab and topic must be open before. If
    // no cell has the key, the text that names it stands in for the button, which tells in the
    // output which row was missed.
    Target go(const std::string& key) const {
        for (HelperGoCell* cell : findAll<HelperGoCell>()) {
            if (cell->getGoStr() == key) return Target("btnGo").in(cell);
        }
        return "no row of " + key;
    }
    bool isOpen() const { return window<XUINewPlayerHelperController>(); }
    // "XUIHeroController 1" on a tab other than the first.
    std::string foremost() const {
        // Both a missing window and one without tabs give null here. Tag 0 adds nothing, so a
        // window on its first tab reads just like one that has no tabs.
        const auto* tabs = window() ? as<XUITabPanelController>(window()) : nullptr;
        const std::string tab = tabs && tabs->getCurTag() ? " " + std::to_string(tabs->getCurTag()) : "";
        // Empty when no window is open, which the tests use to prove that nothing came up.
        return window() ? window()->getClassName() + tab : "";
    }
};

TEST_F(HelperTest, RowsLeadWhereTheySay) {
    static constexpr struct {
        // An empty topic means that the row lies on the tab itself and no topic is tapped. The
        // window is written as foremost() gives it, with the tab's tag behind it unless that is 0.
        const char *tab, *topic, *key, *window;
    } ways[] = {
        {"每日必做", "", "RemainsTaxesAction", "XUIRemainsController"},
        {"每日必做", "", "CollectFreeSoldierAction", "XUISoldierController"},
        {"每日必做", "", "CropDealAction", "XUITradeContoller"},
        {"每日必做", "", "TriggerEventAction", "XUIFarmHouseContoller"},
        {"每日必做", "", "GoodsProductionAction", "XUIWorkshopController"},
        {"每日必做", "", "TowerBattleAction", "XUIBaizhanController"},
        {"每日必做", "", "GainCropAction", "XUIBuildingFarmController"},
        {"每日必做", "", "granary", "XUIBuildingGranaryContoller"},
        {"每日奖励", "", "EverydayOnlinePrizeAction", "XUIRewardOnlineNewCtrl"},
        {"每日奖励", "", "LoginSignAction", "XUIRewardLoginCtrl"},
        {"每日奖励", "", "activity", "XUIRewardActiveCtrlNew"},
        {"每日奖励", "", "AddTitleAction", "XUIRemainsController 1"},
        {"每日奖励", "", "FireSlaveAction", "XUIRemainsController 2"},
        {"每日奖励", "", "VipShowAction", "XUIShortVipController"},
        {"每日奖励", "", "AllianceInfoAction", "XUIJTCtrl"},
        {"我要变强", "培养武将", "HeroAdvancedAction", "XUIHeroController"},
        {"我要变强", "培养武将", "HeroFastTrainAction", "XUIHeroController 1"},
        {"我要变强", "打造装备", "HeroAddEquipAction", "XUIHeroController 2"},
        {"我要变强", "培养武将", "HeroRecruitAction", "XUIHeroController 3"},
        {"我要变强", "排兵布阵", "FormationLevelUpAction", "XUIHeroController 4"},
        {"我要变强", "打造装备", "EquipEnhancedUpAction", "XUIStrengthenContoller"},
        {"我要变强", "打造装备", "EquipRefiningAction", "XUIStrengthenContoller 1"},
        {"我要变强", "镶嵌宝石", "GemCompositeAction", "XUIStrengthenContoller 2"},
        {"我要变强", "镶嵌宝石", "EquipInlayAction", "XUIStrengthenContoller 3"},
        {"我要变强", "镶嵌宝石", "GoodsExchangeAction", "XUIWorkshopController"},
        {"我要变强", "打造装备", "searchEquip", "XUIPackageController"},
        {"我要变强", "镶嵌宝石", "shop", "XUIShopMallController"},
        {"我要变强", "培养武将", "charge", "XUINewNewAppStoreRechargeController"},
        {"我要变强", "排兵布阵", "TopAction", "XUITopController"},
        {"我要变强", "壮大主城", "ShortVipAddAction", "XUIVipBackgroundController"},
    };
    for (const auto& way : ways) {
        SCOPED_TRACE(way.key);
        openTab(way.tab);
        if (*way.topic) tap(way.topic);
        tap(go(way.key));
        // Asked apart from the foremost window, since a helper that merely lay beneath the new one
        // would not show there.
        EXPECT_FALSE(isOpen());
        EXPECT_EQ(foremost(), way.window);
        // Back to the city, where the next turn finds the daily button.
        closeWindow();
    }
    // These ways change the scene and leave no window to close, so the next helper is opened from
    // the scene that the former way led to.
    for (const auto& [key, scene] :
         {std::pair{"InstanceBattleAction", XSceneType::Instance}, {"PlayerForeignBattleAction", XSceneType::World}}) {
        openTab("每日必做");
        tap(go(key));
        EXPECT_EQ(sceneType(), scene);
    }
    openTab("我要变强");
    tap("壮大主城");
    tap(go("zhucheng"));
    // The loop above ended in the world, so being home is a real change and not the state at the
    // start.
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(HelperTest, RowsLeadToTheFarmAndTheOwnMines) {
    openTab("每日奖励");
    tap(go("InitPersonalMineAction"));
    EXPECT_EQ(sceneType(), XSceneType::PersonalMine);
    // Leaves the mine by its own button before the helper is opened again for the second way.
    tap("returnClicked");
    openTab("每日必做");
    tap(go("PlantInitAction"));
    EXPECT_EQ(sceneType(), XSceneType::Plant);
}

TEST_F(HelperTest, TheWayToAMapClosesTheHelperAlsoWhenItIsRefused) {
    set("user.level", 40);
    // The first of a pair is the row's key, the second the action that is refused. They differ for
    // the alliance war, whose row sends another action than its key says.
    for (const auto& [key, action] :
         {std::pair{"AllianceWarUIRequestAction", "AllianceWarEnterSceneAction"}, {"MineMapAction", "MineMapAction"}}) {
        openTab("每日必做");
        refuseNext(action, "稍后再试");
        tap(go(key));
        EXPECT_EQ(told(), "稍后再试");
        EXPECT_FALSE(isOpen()) << key;
    }
    // The refusal held for one request only, so the same row now gets through.
    openTab("每日必做");
    tap(go("MineMapAction"));
    EXPECT_EQ(sceneType(), XSceneType::Mine);
}

// The first four keys are followed from a window that does not know them, and nothing may happen.
// TowerBattleAction is followed twice, in vain from Activity and with success from MainTask, so
// the origin decides and not the key alone.
TEST_F(HelperTest, EachWindowKnowsItsOwnKeys) {
    followGoKey("updatecountry", GoFrom::Helper);
    followGoKey("TowerBattleAction", GoFrom::Activity);
    followGoKey("TopAction", GoFrom::MainTask);
    followGoKey("charge", GoFrom::Vitality);
    settle();
    // Joined to one string, so that neither a window nor a message can slip by.
    EXPECT_EQ(foremost() + told(), "");
    followGoKey("TowerBattleAction", GoFrom::MainTask);
    settle();
    EXPECT_EQ(foremost(), "XUIBaizhanController");
}

TEST_F(HelperTest, CardsShowTheirEntryAndTheirLock) {
    set("user.level", 19);
    openTab("每日必做");
    picture("helper daily");
    EXPECT_THAT(text("lableDes"), HasSubstr("征收赋税"));
    tap("战功与装备");
    // The node is kept over the next tap. That holds only while choosing another entry refills the
    // same page instead of building a new one.
    const XLNode* page = find<HelperDailyPage>()->getXuiNode();
    EXPECT_EQ(page->getChildByTag(11)->getChildren().size(), 2u);
    tap("免费兵力");
    // The two pictures of the former entry have to be gone, not just covered.
    EXPECT_THAT(page->getChildByTag(11)->getChildren(), IsEmpty());
    EXPECT_EQ(page->getChildByTag(10)->getChildren().size(), 1u);
    EXPECT_TRUE(isEnabled(go("AllianceWarUIRequestAction")));
    for (const HelperDailyCell* card : findAll<HelperDailyCell>()) {
        for (const Node* reward : card->getXuiNode()->getChildByTag(10)->getChildren()) {
            // The content size taken as a point is the reward's upper right corner in its own
            // space. It goes through world space into the card's space, so that positions and
            // scales in between are counted, and must end left of the card's edge.
            const Vec2 corner = reward->convertToWorldSpace(Vec2(reward->getContentSize()));
            EXPECT_LT(card->convertToNodeSpace(corner).x, card->getContentSize().width) << text(card->getXuiNode());
        }
    }
    // Level 19 is one short of the 20 that this row asks for, while the alliance war above is open
    // already: the lock belongs to the row, not to the tab.
    EXPECT_FALSE(isEnabled(go("PlantInitAction")));
    EXPECT_EQ(text(go("PlantInitAction")), "20级开启");
}

TEST_F(HelperTest, ThePearlsOpenOverTheHelperEachInItsCurrency) {
    openTab("每日必做");
    for (const auto& [key, title] : {std::pair{"pearlGold", "元宝消耗"}, {"pearlXuanbi", "玄币消耗"}}) {
        tap(go(key));
        EXPECT_THAT(text("XUINewPlayerPearlDaily"), HasSubstr(title));
        // Closes the pearl window alone. The helper stays beneath, unlike with most ways, so the
        // next turn taps its row without opening a tab.
        closeWindow();
        EXPECT_TRUE(isOpen());
    }
}

TEST_F(HelperTest, AMemberIsLedToHisOwnCard) {
    set("user.xuanBi", 100000);
    // Done on the server directly, so that he is a member before the helper opens. The same key
    // leads others to XUIShortVipController, as the table of ways shows.
    server.act(uid, "ShortVipAddAction", practice::object({{"type", 7}}));
    openTab("每日奖励");
    tap(go("VipShowAction"));
    EXPECT_EQ(foremost(), "XUIMyShortVipController");
    EXPECT_FALSE(isOpen());
}

TEST_F(HelperTest, ARewardThatCannotBeTakenHasNoWay) {
    set("user.level", 0);
    openTab("每日奖励");
    EXPECT_TRUE(isEnabled(go("EverydayOnlinePrizeAction")));
    EXPECT_FALSE(isEnabled(go("LoginSignAction")));
    // The helper is closed and opened anew, so that its rows are built from the records changed
    // below.
    closeWindow();
    set("user.level", 30);
    set("user.everyDayOnlinePrizeFinish", true);
    set("user.isCanDrawLoginSignPrize", practice::list({1, false}));
    openTab("每日奖励");
    picture("helper rewards");
    EXPECT_FALSE(isEnabled(go("EverydayOnlinePrizeAction")) || isEnabled(go("LoginSignAction")));
    set("user.isCanDrawLoginSignPrize", practice::list({false, true}));
    // No tab is opened between the change and this line, so the row has to follow the record while
    // the helper stands open.
    EXPECT_TRUE(isEnabled(go("LoginSignAction"))) << "the next day has begun";
}

TEST_F(HelperTest, ATopicFillsBothLists) {
    set("user.level", 19);
    openTab("我要变强");
    EXPECT_TRUE(sees("武将突飞") && sees("征战得战功"));
    tap("排兵布阵");
    picture("helper stronger");
    tap("观摩高手");
    // The entries of the first topic must make room for those of the new one.
    EXPECT_FALSE(sees("武将突飞"));
    EXPECT_EQ(rows("rightTopContainer").size(), 3u);
    EXPECT_EQ(text(go("InitPersonalMineAction")), "20级开启");

    // This is the object that the shared manager hands out, so the change reaches the window at
    // the next tap on the topic.
    auto* topic = as<XCIStronger1>(XCItemSpecManager::sharedManager()->getItemForID("Stronger1-2"));
    // Four parts between the commas, one of them empty and one reading "none", yet a single row
    // comes of them: parts that give no entry are passed over.
    topic->setObtainNum2(",Stronger3-1,none,Stronger2-1");
    topic->setObtainNum3("");
    tap("打造装备");
    EXPECT_EQ(rows("rightTopContainer").size(), 1u);
    EXPECT_TRUE(sees("矿场得宝石")) << "a topic without ids keeps the former entries";
    // The changed topic would otherwise stay in the shared manager for later tests. A failed
    // EXPECT does not end the test, so this line is reached even then.
    XCItemSpecManager::purgeSharedTextureCache();
}

TEST_F(HelperTest, OnlyTheHuntClosesTheHelperOnARefusal) {
    openTab("每日奖励");
    for (const auto& [key, action] : {std::pair{"activity", "SyncActivityAction"}, {"VipShowAction", "ShortVipAddAction"}}) {
        refuseNext(action, "稍后再试");
        tap(go(key));
        EXPECT_EQ(told(), "稍后再试");
        // Staying open is also what lets the second turn tap its row without openTab.
        EXPECT_TRUE(isOpen());
    }
    tap("每日必做");
    refuseNext("HuntingGameCheckAction");
    tap(go("HuntingGameCheckAction"));
    EXPECT_FALSE(window());
    // The refused hunt closed the helper, so it has to be opened again before the second try.
    openTab("每日必做");
    tap(go("HuntingGameCheckAction"));
    EXPECT_EQ(foremost(), "UITest_GameOptions");
    EXPECT_FALSE(isOpen());
}

// The answer is held back while the helper that asked for it is hidden and another one opened.
// When it arrives, it may neither close the new helper nor put a window over it; the foremost
// window shows both.
TEST_F(HelperTest, ALateAnswerLeavesANewHelperAlone) {
    openTab("每日奖励");
    hold("SyncActivityAction");
    tap(go("activity"));
    window()->hideByDefaultAnim();
    open(XUINewPlayerHelperController::create());
    release("SyncActivityAction");
    settle();
    EXPECT_EQ(foremost(), "XUINewPlayerHelperController");
}

}  // namespace
