/*
 * Tests the bag window with its shops, its search and the sale of many pieces at once, by tapping
 * shelves and entries and reading the card of the selected one. The tabs share one window whose
 * list and card are filled again on a change, so many checks aim at a selection or a late answer
 * that belongs to the tab before. Sales and purchases are verified against the profile. Pauses
 * after taps let the card and the list finish their change before they are read.
 */
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"
#include "game/ui/package/PackageCards.h"
#include "game/ui/package/XUIPackageController.h"
#include "game/world/XWindows.h"
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/shop/Goods.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char* tooMuchSilver = "您的银币已经超过上限，请消耗部分银币后再进行出售！";

struct PackageTest : CityTest {
    void openBag() { openByName("XUIPackageController"); }
    void tapTab(int tab) { tap(Target("buttonPackageClicked").at(tab)); }
    void tapShelf(const char* name) { tap(Target(name).in("selectContainer")); }
    // Works for the bag and for the window of the one-key sale: the open bag is asked for its own
    // container, otherwise the container is found by name.
    std::vector<Node*> entries() const { return rows(window<XUIPackageController>() ? listOfBag() : Target("itemsContainer")); }
    Target listOfBag() const { return window<XUIPackageController>()->getItemsContainer(); }
    // A failed ASSERT leaves this helper but not the test that called it, so the steps after it
    // still run.
    void tapEntry(size_t index) {
        ASSERT_LT(index, entries().size());
        tap(entries()[index]);
        pass(0.3f);
    }
    // Waits for the card to change before reading it. Without a selected entry the text is empty.
    std::string card() {
        pass(0.3f);
        return text("clipZone");
    }
    std::string shownWindow() const { return window() ? window()->getClassName() : ""; }
    long long coin() const { return profile()->getCoin(); }
    bool owns(const std::string& piece) const { return profile()->getPEquips()->getItemByUID(piece); }
    // The pause covers the search effect, so that the find is on the card when the helper returns.
    void search() {
        tap("btnSearchClick");
        pass(1.5f);
    }
};

TEST_F(PackageTest, BagListsSpareEquipmentAndSellsWhatWasAskedAbout) {
    tap("buttonBackpackClicked");
    EXPECT_EQ(entries().size(), 3u) << "two more weapons are worn";
    EXPECT_THAT(card(), HasSubstr("方天画戟"));
    picture("bag");
    tapEntry(1);
    tap("tradeButton");
    answer(false);
    EXPECT_THAT(sent("ItemSellAction"), IsEmpty());

    refuseNext("ItemSellAction", "不收");
    tap("tradeButton");
    answer(true);
    EXPECT_EQ(told(), "不收");
    EXPECT_EQ(entries().size(), 3u);

    tap("tradeButton");
    EXPECT_THAT(question(), HasSubstr("青龙偃月刀"));
    picture("bag question");
    // The piece disappears while its question is open. Confirming must end in a message, and
    // neither of the two other pieces may be sold in its place.
    edit([](practice::Player& player) { player.removeItem(player.item("PEquip", "equip-106")); });
    pass(0.3f);
    answer(true);
    EXPECT_EQ(told(), "物品不存在");
    EXPECT_TRUE(owns("equip-104") && owns("equip-107"));

    tapShelf("宝物");
    tapShelf("坐骑");
    const long long before = coin();
    // The shelf holds two pieces, sold one after the other for 41000 together. The pause lets the
    // list close up, so that the second tap sells the piece that is left.
    for (int i = 0; i < 2; ++i) {
        tap("tradeButton");
        answer(true);
        pass(0.3f);
    }
    EXPECT_EQ(risen(), "出售成功");
    EXPECT_EQ(coin(), before + 41000);
    EXPECT_THAT(entries(), IsEmpty());
    EXPECT_FALSE(sees("tradeButton"));
    tapShelf("坐骑");
    tap("tradeButton");
    EXPECT_EQ(question(), "");
}

TEST_F(PackageTest, GemsCardsAndPearls) {
    set("user.pearl", 12);
    openBag();
    tap("buttonFirst2");
    tapShelf("绿宝石");
    EXPECT_FALSE(sees("btnOnekeySell"));
    EXPECT_THAT(card(), HasSubstr("2级绿宝石"));
    picture("bag gems");
    tap("tradeButton");
    answer(true);
    // An entry's text begins with its count: after the sale 4 of these gems remain.
    EXPECT_EQ(text(entries().at(0)).substr(0, 1), "4");

    tap("buttonFirst3");
    EXPECT_THAT(card(), HasSubstr("改名卡"));
    picture("bag card");
    EXPECT_FALSE(sees("tradeButton"));
    tap("shiyong");
    // The rename card wants the same name twice and then a confirmation before it is used up.
    type("userContainer", "孟德");
    type("userAgainContainer", "孟德");
    tap("buttonComfirmClicked");
    answer(true);
    // Pearls stand last among the goods. They cannot be sold, and using them opens the mall while
    // the bag closes.
    tap(entries().back());
    EXPECT_THAT(card(), HasSubstr("珍珠"));
    EXPECT_FALSE(sees("tradeButton"));
    picture("bag pearls");
    tap("shiyong");
    EXPECT_EQ(shownWindow(), "XUIShopMallController");
    EXPECT_FALSE(window<XUIPackageController>());
}

// The forge and the mall open above the bag.
TEST_F(PackageTest, GemsAndCardsThatChangeElsewhereAreListedAnew) {
    openBag();
    tap("buttonFirst2");
    tapShelf("绿宝石");
    const size_t gems = entries().size();
    // The change comes from outside the window. One entry more shows that the open list has been
    // drawn again.
    edit([](practice::Player& player) { practice::giveGem(player, practice::gemId(2, 7)); });
    pass(0.3f);
    EXPECT_EQ(entries().size(), gems + 1);

    tap("buttonFirst3");
    const size_t goods = entries().size();
    edit([](practice::Player& player) { practice::giveGoods(player, {"ShopGood-2"}); });
    pass(0.3f);
    EXPECT_EQ(entries().size(), goods + 1);
    tap("物品_宝石免降级卡(普通)");
    pass(0.3f);
    tap("shiyong");
    EXPECT_TRUE(sees("XNodeInlay"));
    EXPECT_FALSE(window<XUIPackageController>());
}

TEST_F(PackageTest, TalentsComeFromTheServer) {
    // Keeps the spare talents and those a hero wears, so that the counts on the shelves below are
    // known.
    edit([](practice::Player& player) {
        for (const practice::Record& talent : player.items("PTalent")) {
            if (!talent.uid().starts_with("spare-") && talent.text("pHeroId").empty()) player.removeItem(talent);
        }
    });
    openBag();
    // The refused request leaves the weapons in the list although the talent shelf is chosen. A
    // sale at this moment must not ask about a weapon.
    refuseNext("TalentPackageShowAction");
    tap("buttonFirst4");
    tap("tradeButton");
    EXPECT_EQ(question(), "") << "the list still holds weapons";

    tapShelf("武技");
    EXPECT_EQ(entries().size(), 2u);
    EXPECT_THAT(card(), HasSubstr("普通攻击+192"));
    const auto attributes = findAll<XNodeTalentLeftStrengCell>();
    ASSERT_EQ(attributes.size(), 3u);
    EXPECT_EQ(text(attributes[0]), "战攻 +39");
    // +39 fills the bar to 78 percent, which makes 50 the full value.
    EXPECT_FLOAT_EQ(attributes[0]->getTimerBar()->getPercentage(), 78);
    picture("bag talents");
    // The refusal hits the reload after the sale. The sold talent has to leave the list all the
    // same, so one of the two remains.
    refuseNext("TalentPackageShowAction");
    tap("tradeButton");
    answer(true);
    EXPECT_EQ(entries().size(), 1u);
    tap("tradeButton");
    EXPECT_NE(answer(false), "");
    tapShelf("韬略");
    EXPECT_THAT(card(), HasSubstr("暂无副属性"));

    tapShelf("统御");
    tap("tradeButton");
    EXPECT_THAT(answer(true), HasSubstr("雄兵"));
    EXPECT_THAT(entries(), IsEmpty());
    EXPECT_FALSE(sees("tradeButton"));

    // The tab changes while the talents are still on their way. Their late answer must not replace
    // the silver shop's list or card.
    hold("TalentPackageShowAction");
    tapShelf("韬略");
    window()->setTag(PackageTab::CoinShop);
    release("TalentPackageShowAction");
    EXPECT_THAT(card(), HasSubstr("青云剑"));

    tapTab(PackageTab::Bag);
    tap("buttonFirst4");
    pass(0.3f);
    tap("shiyong");
    EXPECT_EQ(shownWindow(), "XUIHeroSelectCtrl");
    EXPECT_FALSE(window<XUIPackageController>());
}

TEST_F(PackageTest, EachShopSellsWhatItsCardShows) {
    openBag();
    // An entry further down is selected in the bag first; the shop must still begin with a piece
    // of its own.
    tapEntry(2);
    tapTab(PackageTab::CoinShop);
    EXPECT_THAT(card(), HasSubstr("青云剑"));
    EXPECT_FALSE(sees("buttonFirst2"));
    picture("silver shop");
    const long long silver = coin(), gold = profile()->getGold();
    const int pieces = profile()->getPEquips()->count();
    tap("按钮_购买");
    EXPECT_EQ(risen(), "购买成功");
    EXPECT_EQ(coin(), silver - 400);

    tapTab(PackageTab::GoldShop);
    EXPECT_THAT(texts("selectContainer"), ElementsAre("武器", "铠甲", "宝物"));
    EXPECT_THAT(card(), HasSubstr("丈八蛇矛"));
    tap("tradeButton");
    EXPECT_EQ(profile()->getPEquips()->count(), pieces + 2);
    tapShelf("宝物");
    tapEntry(3);
    EXPECT_TRUE(find<XNodeShopEquipInlayInfo>());
    picture("gold shop");
    tap("tradeButton");
    // The weapon and the treasure bought in this tab cost 290 gold together.
    EXPECT_EQ(profile()->getGold(), gold - 200 - 90);
    set("user.gold", 0);
    tap("tradeButton");
    // Either a message or a question will do; what matters is that the purchase without gold does
    // not pass in silence.
    EXPECT_NE(told() + question(), "");
}

TEST_F(PackageTest, GoldShopWaitsForItsOffersButNotForEver) {
    hold("ShopListAction");
    openBag();
    tapTab(PackageTab::GoldShop);
    EXPECT_TRUE(isWaiting());
    // The handler is called directly while the offers are still outstanding. With nothing to buy
    // it must not send a request.
    window<XUIPackageController>()->buttonTradeClicked(nullptr);
    release("ShopListAction");
    EXPECT_FALSE(isWaiting());
    EXPECT_THAT(card(), HasSubstr("丈八蛇矛"));
    EXPECT_THAT(sent("EquipBuyAction"), IsEmpty());
    closeWindow();

    // A refused list must end the waiting too. The shop then stays empty until its tab is tapped
    // again, which asks for the offers once more.
    refuseNext("ShopListAction");
    XWindows::open("XUIPackageController")->setTag(PackageTab::GoldShop);
    settle();
    EXPECT_FALSE(isWaiting());
    EXPECT_THAT(entries(), IsEmpty());
    EXPECT_FALSE(sees("tradeButton"));
    tapTab(PackageTab::GoldShop);
    EXPECT_THAT(card(), HasSubstr("丈八蛇矛"));
    closeWindow();

    // Here the answer meets a window that is already closed. There is no expectation: the test
    // passes if nothing breaks.
    hold("ShopListAction");
    openBag();
    closeWindow();
    release("ShopListAction");
}

// The row names come from the part of packageType behind the @, split at each +, and 无 does not
// become a row. A packageShowType without an @ gives no names at all and a filter value of 0.
TEST_F(PackageTest, TheDefinitionNamesTheRowsAndWhatTheyList) {
    set("definitions.equipDefinition.packageType", "x@A+无+B");
    const struct {
        const char* setting;
        std::vector<std::string> names;
        std::vector<int> values;
    } cases[] = {{"all@all", {"A", "B"}, {0, 1, 2}},
                 {"all@2+0", {"A", "B"}, {0, 2, 0}},
                 {"all@0+0", {"A", "A"}, {0, 0}},
                 {"all", {}, {0}}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.setting);
        set("definitions.equipDefinition.packageShowType", each.setting);
        // A new PackageShelf is made for each check, after the definition has been changed.
        EXPECT_EQ(PackageShelf().rowNames(), each.names);
        for (int i = 0; i < std::ssize(each.values); ++i) EXPECT_EQ(PackageShelf{.row = i}.filterValue(), each.values[i]);
    }
}

TEST_F(PackageTest, WhatIsFoundCanBeSoldAndTheNextSearchMustWait) {
    openBag();
    tapTab(PackageTab::Search);
    EXPECT_FALSE(sees("tradeButton"));
    // The tap lands 60 above the middle of the label, because the picture has to choose the place
    // as well.
    tap(screen::middleOf(node("闹市集场")) + Vec2{0, 60});  // on the picture
    tap("斥候");
    EXPECT_EQ(text("searchCostLabel"), "3000");
    EXPECT_EQ(text("searchUseTimeLabel"), "20:00");
    const long long silver = coin();
    const int pieces = profile()->getPEquips()->count();
    server.fixThrows({0});
    tap("btnSearchClick");
    // Stops in the middle of the effect for the picture, then waits until it is over.
    pass(0.6f);
    picture("search effect");
    pass(1);
    EXPECT_EQ(coin(), silver - 3000);
    EXPECT_EQ(profile()->getPEquips()->count(), pieces + 1);
    picture("search");

    // Selling the find empties the card and hides the trade button, but does not shorten the wait:
    // the next tap opens the cooling window, and one search remains on record.
    tap("tradeButton");
    answer(true);
    EXPECT_EQ(profile()->getPEquips()->count(), pieces);
    EXPECT_EQ(card(), "");
    EXPECT_FALSE(sees("tradeButton"));
    tap("btnSearchClick");
    EXPECT_EQ(shownWindow(), "XUICoolingTimeController");
    EXPECT_EQ(sent("EquipSearchAction").size(), 1u);
}

TEST_F(PackageTest, BoxesAreSoldWhereTheyAreFoundAndOpenedInTheBag) {
    openBag();
    tapTab(PackageTab::Search);
    tap("方士");
    server.fixThrows({95});
    search();
    picture("box found");
    // A box on the search tab can be sold but not opened; opening is offered in the bag.
    EXPECT_TRUE(sees("tradeButton"));
    EXPECT_FALSE(sees("开启"));

    tapTab(PackageTab::Bag);
    tap("buttonFirst3");
    tap("物品_青铜宝箱");
    pass(0.3f);
    picture("bag box");
    refuseNext("OpenBoxAction", "稍后再试");
    tap("开启");
    EXPECT_EQ(told(), "稍后再试");
    // There are three bronze boxes at first. The refused opening uses none, the next two leave 2
    // and 1, and the third removes the entry. The last number in the text is the box that was
    // found, which is listed separately.
    for (const char* left : {"2", "1"}) {
        tap("开启");
        EXPECT_THAT(risen(), HasSubstr("获得“"));
        pass(0.3f);
        EXPECT_EQ(text("itemsContainer"), std::string("1 1 ") + left + " 1");
        EXPECT_THAT(card(), HasSubstr("青铜宝箱"));
    }
    tap("开启");
    pass(0.3f);
    picture("bag last box");
    EXPECT_EQ(text("itemsContainer"), "1 1 1");
    EXPECT_THAT(card(), HasSubstr("青铜宝箱")) << "the one that was found has taken its place";
}

TEST_F(PackageTest, TheMasterSearchesAtOnceForGoldOrTokens) {
    openBag();
    tapTab(PackageTab::Search);
    tap("方士");
    const Vec2 button = screen::middleOf(node("btnSearch"));
    // A finger rests on the search button while another one chooses a different place. Lifting it
    // must not start a search there.
    press(button, 1);
    tap("深山古塔");
    lift(button, 1);
    settle();
    EXPECT_THAT(sent("EquipSearchAction"), IsEmpty()) << "it has not been asked to go there";
    EXPECT_EQ(text("searchUseTimeLabel"), "00:00");
    EXPECT_EQ(text("searchCostLabel"), "30");
    EXPECT_TRUE(sees("iconGold") && !sees("iconCoin") && !sees("iconToken"));
    const int gold = profile()->getGold(), tokens = profile()->getToken();
    server.fixThrows({80});
    search();
    EXPECT_THAT(card(), HasSubstr("宝石等级"));
    EXPECT_EQ(profile()->getGold(), gold - 30);

    set("definitions.userProfileDefinition.isOpenTokenSearch", true);
    // Choosing 方士 again draws the price anew: 6 tokens in place of 30 gold, with the matching
    // icon.
    tap("方士");
    EXPECT_EQ(text("searchCostLabel"), "6");
    EXPECT_TRUE(sees("iconToken") && !sees("iconGold"));
    server.fixThrows({95});
    search();
    EXPECT_THAT(card(), HasSubstr("宝箱"));
    EXPECT_EQ(profile()->getToken(), tokens - 6);

    tap("btnSearchClick");
    // The window is hidden right after the search has begun, so the answer and the effect have to
    // cope without it.
    window<XUIPackageController>()->hide();
    pass(2);
}

TEST_F(PackageTest, LevelDecidesOnSearchAndHeroShop) {
    openBag();
    tap("btnEquipe");
    ASSERT_EQ(shownWindow(), "XUIHeroController");
    EXPECT_EQ(window<XUITabPanelController>()->getCurTag(), 2);
    closeWindow();
    tap("heroBtn");
    EXPECT_EQ(shownWindow(), "XUIBuyHeros");
    closeWindow();
    EXPECT_FALSE(window());

    set("user.level", 11);
    openBag();
    EXPECT_FALSE(sees("heroBtn"));
    tapTab(PackageTab::CoinShop);
    // Search needs level 12 and the player has 11. After the refusal the silver shop must still be
    // the current tab, and the button that was tapped must not stay lit.
    tapTab(PackageTab::Search);
    EXPECT_THAT(told(), HasSubstr("12级"));
    EXPECT_EQ(PackageTab::getPackageType(), PackageTab::CoinShop);
    EXPECT_TRUE(node<XLMenuItem>(Target("buttonPackageClicked").at(1))->isSelected());
    EXPECT_FALSE(node<XLMenuItem>(Target("buttonPackageClicked").at(3))->isSelected());
}

// The chosen tab is kept outside the window, so it is still known after closing. Going back to the
// cover resets it to the bag.
TEST_F(PackageTest, TheLastTabOutlivesTheWindowButNotTheSession) {
    XWindows::open("XUIPackageController")->setTag(PackageTab::GoldShop);
    settle();
    closeWindow();
    EXPECT_EQ(PackageTab::getPackageType(), PackageTab::GoldShop);
    goToCover();
    EXPECT_EQ(PackageTab::getPackageType(), PackageTab::Bag);
}

TEST_F(PackageTest, OneKeySellsTheMarkedPiecesUntilThePurseIsFull) {
    // Six equal pieces are given, one with a gem in it. The sale lists five, since the piece with
    // the gem is left out.
    edit([](practice::Player& player) {
        for (int i = 0; i < 5; ++i) practice::givePlainEquipment(player, "Equip-101");
        practice::givePlainEquipment(player, "Equip-101")["inlayItems"][0] = practice::gemId(0, 0);
    });
    openBag();
    tap("btnOnekeySell");
    EXPECT_EQ(entries().size(), 5u);
    EXPECT_THAT(card(), HasSubstr("青云剑"));
    tap("btnSell");
    EXPECT_EQ(told(), "您还未选中装备，无法出售！");
    // The second tap on entry 0 takes its mark away, which leaves entries 3 and 1. They bring 400
    // silver each, 800 in all.
    for (const int index : {3, 0, 1, 0}) tapEntry(index);
    EXPECT_EQ(text("labelHas"), "已选中2件装备");
    picture("one key");
    tap("btnSell");
    EXPECT_EQ(risen(), "成功出售2件装备,获得800银币");
    EXPECT_EQ(told(), "");

    tap("buttonSelectAll");
    EXPECT_TRUE(node<XLMenuItem>("buttonSelectAll")->isSelected());
    // Changing the quality drops the marks. This list is empty, so marking everything ends in a
    // message and the box must not stay ticked.
    tap("绿色");
    EXPECT_EQ(text("labelHas"), "已选中0件装备");
    tap("buttonSelectAll");
    EXPECT_EQ(told(), "装备列表为空，无法勾选");
    EXPECT_FALSE(node<XLMenuItem>("buttonSelectAll")->isSelected());

    tap("白色");
    tap("buttonSelectAll");
    set("definitions.equipDefinition.equipRemoveMaxCoin", Json::Int64(coin() + 1));
    // The purse is 1 below its limit and three pieces are marked. The first sale is still allowed
    // and carries the silver over the limit, so the sale stops there and two pieces remain.
    tap("btnSell");
    EXPECT_EQ(told(), tooMuchSilver);
    EXPECT_EQ(entries().size(), 2u);
    tapEntry(0);
    EXPECT_EQ(text("labelHas"), "已选中0件装备");
}

TEST_F(PackageTest, AFullListOfMarkedPiecesStaysUnderTheFinger) {
    edit([](practice::Player& player) {
        for (int i = 0; i < 60; ++i) practice::givePlainEquipment(player, "Equip-101");
    });
    openBag();
    tap("btnOnekeySell");
    drag("itemsContainer", {0, 150});
    const Vec2 place = screen::middleOf(node("itemsContainer")) + Vec2{30, -70};  // in one of the last rows that he sees
    // The same spot is tapped three times. The count goes 1, 0, 1 only if the list keeps its
    // scroll position when a mark is drawn.
    for (const char* count : {"已选中1件装备", "已选中0件装备", "已选中1件装备"}) {
        tap(place);
        EXPECT_EQ(text("labelHas"), count);
    }
    picture("one key scrolled");
    tap("buttonSelectAll");
    EXPECT_TRUE(canTap(entries().front())) << "the list begins at the top";
}

TEST_F(PackageTest, RemovalOfAGemLeadsToTheMallForItsCard) {
    set("items.equip-107.inlayItems", practice::list({practice::gemId(0, 8), practice::gemId(1, 9), "", "", ""}));
    // Opens the inlay page just when no window is open, so it can be called again while the page
    // is still there. The sockets carry tags from 1 upward, hence socket + 1.
    const auto askToRemove = [&](int socket) {
        if (!window()) {
            openFeature(XUIControllerCreator::Inlay);
            tap("物品_方天画戟");
            pass(0.6f);
        }
        tap(node<XLXUINode>("XNodeInlay")->getXuiNode()->getChildByTag(socket + 1));
        picture("gem removal");
        tap("btnSpecialClick");
    };
    // Declining leaves the player on the page with the gem in place. The other socket asks for the
    // ordinary card, and accepting leads to the mall, which is then the one open window.
    askToRemove(1);
    EXPECT_THAT(answer(false), HasSubstr("高级宝石免降级卡张数为0"));
    tap("btnClosedClick");
    askToRemove(0);
    EXPECT_THAT(answer(true), HasSubstr("普通宝石免降级卡张数为0"));
    EXPECT_EQ(screen::windows().size(), 1u);
    tap("宝石免降级卡(普通)");
    answer(true);
    closeWindow();

    // With the card bought there is no question any more. The gem is in the bag afterwards, and
    // the card has been used up.
    askToRemove(0);
    EXPECT_EQ(question(), "");
    edit([](practice::Player& player) {
        EXPECT_EQ(practice::countGems(player, practice::gemId(0, 8)), 1);
        EXPECT_FALSE(player.findItem("PShopGood", "itemId", "ShopGood-2"));
    });
}

TEST_F(PackageTest, SmallPanelsOpenByName) {
    openByName("XUIPackMoneyInfoCtrl");
    EXPECT_TRUE(sees(std::to_string(profile()->getGold())));
    picture("purse");
    closeWindow();
    openByName("XUIPackScrollController");
    EXPECT_TRUE(sees("scrollView"));
}

}  // namespace
