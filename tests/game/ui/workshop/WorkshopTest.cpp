/*
 * Plays through the workshop window: making, forcing, selling and exchanging goods, and switching
 * between its categories. The tests tap buttons found by row and compare the row's labels, the
 * rising messages and the player's profile with what the server should have done. Rows count from
 * 0 within the category shown, so the same index means other goods after a tab is tapped. Later
 * tests also close the window or tap it while an answer or an effect is still on its way.
 */
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/workshop/XModelExchangeUnit.h"
#include "game/ui/workshop/XModelProductUnit.h"
#include "game/ui/workshop/XUIWorkshopController.h"
#include "practice/gem/Gems.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *production = "GoodsProductionAction", *sale = "GoodsSellAction", *exchange = "GoodsExchangeAction";
constexpr const char *produce = "btnProductClick", *force = "btnForceProductClick", *sell = "btnSellOutClick";
constexpr int gemTag = 666;

struct WorkshopTest : CityTest {
    // Hides the open that takes a window, so tests of this fixture call it without an argument.
    void open() { openByName("XUIWorkshopController"); }
    Target inRow(int index, const Target& target) const { return target.in(row(index)); }
    std::string stock(int index) const { return text(inRow(index, "numLabel")); }
    // The class name is needed because this function hides the inherited one.
    bool isEnabled(int index, const char* button) const { return ClientTest::isEnabled(inRow(index, button)); }
    std::vector<std::string> names() const {
        std::vector<std::string> all;
        for (Node* each : rows()) all.push_back(text(tagged(4).in(each)));
        return all;
    }
    // The time passed afterwards lets the production effect end before the next tap.
    void make(int index, const char* button = produce) {
        tap(inRow(index, button));
        pass(1);
    }
};

TEST_F(WorkshopTest, GoodsAreMadeAndSold) {
    open();
    picture("workshop");
    EXPECT_THAT(names(), ElementsAre("瓷器", "铜器", "丝绸"));
    EXPECT_FALSE(isEnabled(2, sell));
    EXPECT_FALSE(isEnabled(2, force));

    make(2);
    EXPECT_EQ(risen(), "丝绸+20");
    // The upgrade raises one production from 20 to 30, so the two together put 50 in stock.
    tap("btnLvupProductClick");
    make(2);
    EXPECT_EQ(risen(), "丝绸+30");
    EXPECT_EQ(stock(2), "50");
    EXPECT_EQ(text("productTimesLabel"), "2/20");

    // Only the next sale is refused; the second tap below goes through and must still find all the
    // goods.
    refuseNext(sale, "商队未归");
    tap(inRow(2, sell));
    EXPECT_EQ(told(), "商队未归");
    // Read before the sale, while the label still shows the price of the full stock.
    const std::string income = text(inRow(2, "shellLabel"));
    const auto coin = profile()->getCoin();
    tap(inRow(2, sell));
    EXPECT_EQ(risen(), "获得" + income + "银币");
    EXPECT_EQ(profile()->getCoin(), coin + std::stoi(income));
    EXPECT_EQ(stock(2), "0");
    EXPECT_FALSE(isEnabled(2, sell));

    tap("btnShowProductInfoClick");
    EXPECT_TRUE(sees("十九种商品"));
    picture("workshop help");
}

TEST_F(WorkshopTest, ProductionsLockThenRunOutAndAreForced) {
    set("hidden.productions", 6);
    open();
    for (int i = 0; i < 4; ++i) make(1);
    EXPECT_EQ(risen(), "铜器+20\n累计生产次数达标\n2颗珍珠已发送到您的邮箱");
    set("user.productionGoodsTimes", 19);
    // The window of the cooling time comes up here; it must be confirmed before production goes
    // on.
    make(2);
    ASSERT_TRUE(window<XUICoolingTimeController>());
    tap("buttonConfirmClicked");
    make(1);
    EXPECT_EQ(told(), "库存已满，请先卖出或交换");

    // The refused production has used up nothing, so this one is the twentieth of 20, and the
    // ordinary button goes off in all rows.
    make(2);
    EXPECT_FALSE(isEnabled(0, produce));
    const int gold = profile()->getGold();
    make(0, force);
    EXPECT_EQ(risen(), "瓷器+20");
    // The first forced production costs 2, and the label then names the next price: 3, and 4 after
    // another one.
    EXPECT_EQ(profile()->getGold(), gold - 2);
    EXPECT_EQ(text("forceProductCostLabel"), "3");
    picture("workshop used up");
    hideNext(production);
    tap(inRow(0, force));
    EXPECT_EQ(text("forceProductCostLabel"), "4");

    passMidnight();
    settle();
    EXPECT_TRUE(isEnabled(0, produce));
    EXPECT_EQ(text("productTimesLabel"), "0/20");

    set("definitions.workShopDefinition.productionTimesMax", 18);
    set("user.productionGoodsTimes", 19);
    // The count of 19 is now above the limit of 18, so the button must go off beyond the limit
    // too, not just when both are equal.
    EXPECT_FALSE(isEnabled(0, produce));
}

TEST_F(WorkshopTest, OneKeyFillsTheCategoryThatIsShown) {
    open();
    tap("buttonMianYi");
    tap("btnOneKeyProductClick");
    // Saying no must send no request at all.
    answer(false);
    EXPECT_THAT(sent("GoodsSuperProductionAction"), IsEmpty());
    const int gold = profile()->getGold();
    tap("btnOneKeyProductClick");
    answer(true);
    // The price in the message is held against the gold that is really gone, so the test needs no
    // fixed price.
    EXPECT_THAT(risen(), HasSubstr("元宝-" + std::to_string(gold - profile()->getGold())));
    pass(1);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(stock(i), "100");
    EXPECT_EQ(text(inRow(1, "lveLabel")), "2");
    EXPECT_EQ(text("productTimesLabel"), "18/20");
    tap("属性商品");
    // Goods of the category that is not shown keep the 60 they begin with.
    EXPECT_EQ(stock(0), "60");
}

TEST_F(WorkshopTest, AnExchangeGivesTheGemThatTheRowShows) {
    open();
    tap("buttonChange");
    picture("workshop exchange");
    EXPECT_EQ(text("buttonChange"), "生  产");
    EXPECT_FALSE(isEnabled(1, "btnExchangeClick"));
    // A row with too little stock shows no gem and its button is off.
    EXPECT_FALSE(sees(inRow(1, tagged(gemTag))));
    EXPECT_EQ(text(inRow(0, tagged(gemTag))), "3级");
    tap(inRow(0, "btnExchangeClick"));
    EXPECT_EQ(risen(), "3级红宝石+1");
    // Of 60 goods the exchange took 40. The remaining 20 do not pay for another gem, so it
    // disappears from the row.
    EXPECT_EQ(stock(0), "20");
    EXPECT_FALSE(sees(inRow(0, tagged(gemTag))));

    // Just enough, and into a stack that he has.
    edit([](practice::Player& player) { practice::giveGem(player, practice::gemId(3, 1)); });
    tap("buttonMianYi");
    tap(inRow(0, "btnExchangeClick"));
    EXPECT_EQ(risen(), "2级醒神玉+1");
    // Leads back from exchange to production, where the category chosen meanwhile must still be
    // shown.
    tap("buttonChange");
    EXPECT_THAT(names(), ElementsAre("铁器", "书法", "绘画", "科技"));
    EXPECT_EQ(stock(0), "0");
}

TEST_F(WorkshopTest, TheServerChoosesTabsAndAuxiliaryGoods) {
    set("definitions.gemDefinition.openMianYiInlays", false);
    open();
    EXPECT_FALSE(sees("buttonMianYi"));
    tap("buttonFuZu");
    EXPECT_EQ(rows().size(), 12u);
    picture("workshop auxiliary");
    set("definitions.gemDefinition.auxiliaryInlays", "x-12@nothing@x-9@x-2@x-20@");
    // Not every entry between the @ signs gives a row: of all these only two goods remain, and
    // neither the malformed entry nor the empty end may do harm.
    tap("buttonChange");
    EXPECT_THAT(names(), ElementsAre("战鼓", "弓弩"));
}

TEST_F(WorkshopTest, ATaskOpensTheSecondCategoryAndATagMayComeEarly) {
    openFeature(XUIControllerCreator::GoodsExchange);
    EXPECT_THAT(names(), Contains("铁器"));
    EXPECT_FALSE(screen::buttonOf(node("属性商品"))->isSelected());
    // Changes the server alone; the client learns of it through the update action below, while the
    // window is open on the very category that vanishes.
    server.set("definitions.gemDefinition.openMianYiInlays", false);
    XSyncGlobalUpdateAction::create()->execute();
    settle();
    EXPECT_THAT(names(), Contains("瓷器"));
    closeWindow();
    // The same task now has no second category to open and must fall back to the first.
    openFeature(XUIControllerCreator::GoodsExchange);
    EXPECT_THAT(names(), Contains("瓷器"));
    closeWindow();

    XUIWorkshopController* workshop = XUIWorkshopController::create();
    // The tag is set before the window is shown, and the second category is still switched off, so
    // the first must appear.
    workshop->setTag(2);
    workshop->showByDefaultAnim();
    settle();
    EXPECT_THAT(names(), Contains("瓷器"));
}

TEST_F(WorkshopTest, GoodsThatAreNotAtTheirPlaceSendNothing) {
    open();
    XCIGoods* stray = XCIGoods::create();
    // No row of the window holds goods of this type, so the units have no place to act for.
    stray->setExchangeType("99");
    XModelProductUnit* making = XModelProductUnit::create(find<XNodeWorkshopProduct>());
    XModelExchangeUnit* trading = XModelExchangeUnit::create();
    making->loadData(stray);
    trading->loadData(stray);
    // Drops what was sent so far, so that the last check sees only what the three clicks cause.
    sent();
    making->btnForceProductClick(nullptr);
    making->btnSellOutClick(nullptr);
    trading->btnExchangeClick(nullptr);
    settle();
    EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(WorkshopTest, NothingAnswersWhileTheEffectPlays) {
    open();
    // The window must still be busy with the effect when the next taps come, so this tap may not
    // wait for its end.
    tapHastily(inRow(0, produce));
    waitUntil([this] { return sees("XWq3UIEffect"); });
    step(8);
    picture("workshop effect");
    tapBlindly(inRow(1, sell));
    tapBlindly("buttonChange");
    pass(1.5f);
    EXPECT_THAT(sent(sale), IsEmpty());
    // The label still offers the exchange, so the second tap had no effect either.
    EXPECT_EQ(text("buttonChange"), "交  换");
    // The production itself counts: 60 and 20 make 80.
    EXPECT_EQ(stock(0), "80");
}

TEST_F(WorkshopTest, TheWindowMayGoBeforeTheAnswerOrDuringTheEffect) {
    // In this order each action finds goods: 60 rise to 80, the exchange leaves 40, and the sale
    // takes the rest.
    for (const auto& [action, button] : {std::pair(production, produce), {exchange, "btnExchangeClick"}, {sale, sell}}) {
        open();
        // This compares pointers, which works because both sides come from the same constant.
        if (action == exchange) tap("buttonChange");
        hold(action);
        tap(inRow(0, button));
        // The answer is still held back, so it arrives when its window has gone and must raise no
        // message.
        window<XUIWorkshopController>()->hideByAnim(XLUIViewController::animNone);
        pass(1);
        release(action);
        pass(1);
        EXPECT_EQ(risen(), "") << action;
    }
    open();
    // The sale took place on the server although nobody was left to show it.
    EXPECT_EQ(stock(0), "0");
    tapHastily(inRow(0, produce));
    waitUntil([this] { return sees("XWq3UIEffect"); });
    window<XUIWorkshopController>()->hideByAnim(XLUIViewController::animNone);
    pass(1.5f);
    open();
    // There is something to sell only if the production counted although its effect was broken
    // off.
    tap(inRow(0, sell));
    EXPECT_THAT(risen(), HasSubstr("银币"));
}

}  // namespace
