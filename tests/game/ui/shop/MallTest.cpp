/*
 * Plays through the mall: choosing tabs and shelves, looking at goods, buying them, and following
 * what happens to currency, red dots and stock. Most tests enter through the menu, look at a cell
 * and read its panel, then trade and compare the order sent with the player's profile. Others hold
 * back or refuse answers to see that a late or failed one leaves the shown goods alone. The last
 * ones build cells and panels from handwritten rows and compare their whole text.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/goods/PricedPanels.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/package/PackageCards.h"
#include "game/ui/shop/goods/BundlePanels.h"
#include "game/ui/shop/goods/Purchase.h"
#include "game/ui/shop/goods/XNodeShopItemCell.h"
#include "game/ui/shop/mall/GoodsLists.h"
#include "game/ui/shop/mall/TabCells.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"
#include "practice/shop/Goods.h"
#include "tests/game/CityFixture.h"

namespace {

const std::string listing = "ShopGoodsListAction", buying = "ShopGoodsBuyAction";

// Takes the members without the braces and with single quotes, which spares the rows below their
// escapes.
XCAsObject* parsed(const std::string& members) {
    std::string json = "{" + members + "}";
    std::ranges::replace(json, '\'', '"');
    return XCAsObject::createWithJsonStr(json);
}

class MallTest : public CityTest {
protected:
    void enter(const char* tab = nullptr) {
        tap("buttonShopClicked");
        if (tab) choose(tab);
    }
    // The same word can be the name of a tab, a shelf and a piece of goods, so each of these looks
    // inside its own container.
    void choose(const char* tab) { tap(Target(tab).in("buttonContainer")); }
    void chooseShelf(const char* name) { tap(Target(name).in("topContainer")); }
    Target goods(const char* name) { return Target(name).in("showContainer"); }
    // Gives what the panel says.
    std::string look(int index) {
        tap(findAll<XNodeShopItemCell>().at(index));
        // The card slides in; read at once, the text could still be that of the card before.
        pass(0.3f);
        return details();
    }
    std::string details() { return screen::text(shownCard(find<XUIShopShowTwoCtrl>()->getClipZone())); }
    void expectTrade(const char* caption, bool isEnabled, Here here = Here::current()) {
        const XLMenuItem* button = find<XUIShopShowTwoCtrl>()->getTradeButton();
        // Caption and state are compared as a pair, so a failure shows both, and the line tells
        // which of the many callers it was.
        EXPECT_EQ(std::pair(button->getString(), button->isEnabled()), std::pair(std::string(caption), isEnabled)) << here.line();
    }
    // Lists the names in the order of the bar, shelves included where their cells are of this
    // class too.
    std::vector<std::string> dottedTabs() {
        std::vector<std::string> names;
        for (const auto* tab : findAll<XNodeShopTabCell>()) {
            if (tab->getIconRed()->isVisible()) names.push_back(tab->getLabelName()->getString());
        }
        return names;
    }
    template <class Tab>
    std::vector<std::string> coloured() {
        std::vector<std::string> names;
        for (const auto* tab : findAll<Tab>()) {
            // A button without a shader program of its own is drawn in its colours; the other tabs
            // have one that takes them away.
            if (!tab->getButtonTab()->getProgram()) names.push_back(tab->getLabelName()->getString());
        }
        return names;
    }
    long dottedGoods() {
        return std::ranges::count_if(findAll<XNodeShopItemCell>(), [](Node* cell) { return cell->getChildByTag(redDotTag); });
    }
};

TEST_F(MallTest, SilverIsBoughtAfterTheQuestion) {
    const int coin = profile()->getCoin(), gold = profile()->getGold();
    enter("资源");
    EXPECT_EQ(question(), "");
    picture("mall resources");

    tap(goods("5万银币"));
    // A no leaves the goods unsold, and the same cell can be tapped again.
    EXPECT_EQ(answer(false), "是否花费50元宝购买资源:5万银币？");
    EXPECT_THAT(sent(buying), IsEmpty());
    tap(goods("5万银币"));
    answer(true);
    EXPECT_EQ(risen(), "购买商品成功!");
    EXPECT_EQ(profile()->getCoin(), coin + 50000);

    tap(goods("50万银币"));
    EXPECT_EQ(answer(true), "是否花费400元宝购买资源:50万银币？");
    // 50 for the first purchase and 400 for the second.
    EXPECT_EQ(profile()->getGold(), gold - 450);
    const Json::Value order = sent(buying).back();
    EXPECT_TRUE(order["hasDiscount"].asBool());
    EXPECT_EQ(order["type"], 2);
    // Tab and shelf, both counted from 0: resources are tab 2, and this is their first shelf.
    EXPECT_EQ(order["goodsUrl"], "2@0");

    tap(goods("1000元宝"));
    answer(true);
    EXPECT_EQ(risen(), "购买商品成功!\n1颗珍珠已发送到您的邮箱");
    // The goods called 1000元宝 bring in 1100, on top of what the silver has left.
    EXPECT_EQ(profile()->getGold(), gold - 450 + 1100);
    EXPECT_EQ(profile()->getXuanBi(), 700);
    closeWindow();
    // The menu shows the coins in units of 万: 100 at the start, and 5 and 50 bought.
    EXPECT_TRUE(sees("155万")) << "in the status menu";
}

TEST_F(MallTest, LackOfPremiumCurrencyLeadsToTheTopUpAndAnyOtherIsRefused) {
    set("user.gold", 1);
    enter("资源");
    tap(goods("5万银币"));
    answer(true);
    // Gold that does not suffice ends in a message, without the offer to top up.
    EXPECT_EQ(told(), "元宝不足");

    tap(goods("1万元宝"));
    answer(true);
    // Lack of the premium currency raises a question instead. After a no the mall is still there
    // for another try.
    EXPECT_EQ(answer(false), "您的玄币不足，是否现在充值购买");
    tap(goods("1万元宝"));
    answer(true);
    // The first yes was for the purchase, this one is for the top-up, which closes the mall and
    // opens the recharge window.
    answer(true);
    EXPECT_FALSE(window<XUIShopMallController>());
    EXPECT_TRUE(sees("XUINewNewAppStoreRechargeController"));
    EXPECT_EQ(risen(), "");
    EXPECT_EQ(profile()->getGold(), 1);
}

TEST_F(MallTest, RedDotsGoAsTheirGoodsAreTapped) {
    enter();
    EXPECT_THAT(dottedTabs(), ElementsAre("本周优惠", "资源", "武将", "装备"));
    EXPECT_EQ(dottedGoods(), 2);
    // Looking at the goods is enough to remove their dot; nothing is bought here.
    look(1);
    EXPECT_EQ(dottedGoods(), 1);
    look(2);

    // The server has told of them once.
    closeWindow();
    EXPECT_TRUE(sees("shopRed"));
    enter("装备");
    EXPECT_THAT(dottedTabs(), ElementsAre("本周优惠", "资源", "武将", "装备", "坐骑"));
    chooseShelf("坐骑");
    look(1);
    EXPECT_THAT(dottedTabs(), ElementsAre("本周优惠", "资源", "武将"));
    choose("资源");
    tap(goods("5万银币"));
    // The dot goes with the tap, even when the purchase is then declined.
    answer(false);
    choose("武将");
    look(1);
    EXPECT_THAT(dottedTabs(), IsEmpty());
    // Both stored lists have to be empty as well, or the dots would be back at the next visit.
    EXPECT_EQ(Settings::get().getText("shop_redbutton") + Settings::get().getText("shop_redgood"), "");
    closeWindow();
    EXPECT_FALSE(sees("shopRed"));
}

TEST_F(MallTest, BundlesAndHeroesAreSoldOnce) {
    enter();
    EXPECT_THAT(details(), HasSubstr("猛将礼包 典韦 七星剑 *1 3级红宝石 *3 突袭 *1"));
    tap("buttonTradeClicked");
    EXPECT_EQ(risen(), "购买商品成功!\n珍珠+1");
    EXPECT_TRUE(sent(buying).back()["isPackage"].asBool());
    EXPECT_EQ(profile()->getXuanBi(), 620);
    EXPECT_EQ(profile()->getPShopGoods()->getSource()->count(), 2) << "beside the card that he began with";
    expectTrade("已购买", false);
    choose("武将");
    // Going to another tab and back makes the mall ask for the list again, so the panel is built
    // from new data.
    choose("本周优惠");
    EXPECT_THAT(look(0), HasSubstr("猛将礼包 典韦 七星剑")) << "what was delivered, though the hero is his by now";

    choose("武将");
    pass(0.3f);
    picture("mall hero");
    EXPECT_THAT(details(), HasSubstr("价格 600"));
    tap("buttonTradeClicked");
    expectTrade("已拥有", false);
    EXPECT_THAT(details(), Not(HasSubstr("600")));
    picture("mall hero owned");

    look(2);
    // A hero who is not for sale keeps the button enabled, but it explains how to get him and
    // sends no order. The two orders counted below are the bundle and the first hero.
    expectTrade("获取途径", true);
    tap("buttonTradeClicked");
    EXPECT_TRUE(sees("2、在活动中用珍珠兑换"));
    EXPECT_EQ(sent(buying).size(), 2u);
    picture("mall ways");
}

TEST_F(MallTest, NobodyTakesThePlaceOfAHeroWhoWasBought) {
    set("user.xuanBi", 5000);
    enter("武将");
    look(1);
    tap("buttonTradeClicked");
    expectTrade("已拥有", false);
    // From here on the list holds just another hero who is for sale. Since a purchase fetches the
    // list again, he would move into the place of the one being bought.
    server.setAnswer(listing, [](const Json::Value&) {
        return practice::fromJsonText(R"({"商城信息": {"极品武将信息": [
            {"goods": "Hero-30", "currency": "￥", "payment": 80, "canbuy": 1}]}})");
    });
    look(0);
    tap("buttonTradeClicked");
    // The panel stays with the hero just bought, so a second tap on the button cannot buy Hero-30.
    EXPECT_FALSE(isEnabled("buttonTradeClicked"));
}

TEST_F(MallTest, EachKindOfOfferShowsItsPanelAndCanBeBoughtOnItsDay) {
    const struct {
        const char *says, *price;
        // False for goods that are announced for the next day: their button reads 明日购买 and is
        // disabled.
        bool isForToday = true;
    } offers[] = {{"粮草 *20000", "120"},
                  {"宝石等级 7 攻击+560", "400"},
                  {"20万 +10万↑ 赠送: 2000粮草", "160"},
                  {"改名卡 道具等级 1", "50"},
                  {"获得50紫水晶", "80"},
                  {"获得20橙水晶", "60"},
                  {"风信子 品质 紫 3个", "675"},
                  {"300 20 6万 赠送: 1万粮草", "50"},
                  {"古锭刀 装备等级 30", "420", false},
                  {"8万 +2万↑", "100", false},
                  {"的卢 *1", "200", false}};
    set("user.xuanBi", 1000);
    enter();
    int index = 0;
    for (const auto& offer : offers) {
        SCOPED_TRACE(offer.says);
        // The index starts at 1, because place 0 holds the bundle.
        EXPECT_THAT(look(++index), testing::AllOf(HasSubstr(offer.says), HasSubstr(std::string("价格 ") + offer.price)));
        picture("mall offer " + std::to_string(index));
        expectTrade(offer.isForToday ? "购   买" : "明日购买", offer.isForToday);
        if (!offer.isForToday) continue;
        tap("buttonTradeClicked");
        EXPECT_THAT(risen(), HasSubstr("购买商品成功!"));
        // The order carries the price that the panel showed.
        EXPECT_EQ(sent(buying).back()["money"].asInt(), std::stoi(offer.price));
        pass(2);
    }
    // Eleven cards have slid in, and each has to remove the one before it.
    EXPECT_EQ(find<XUIShopShowTwoCtrl>()->getClipZone()->getChildren().size(), 1u);
}

TEST_F(MallTest, WhatIsAnnouncedIsSoldTheNextDayAndAnnouncedAgain) {
    set("user.xuanBi", 200);
    set("user.gold", 1000);
    // Past midnight the three offers announced at places 9 to 11 are the ones for today.
    passMidnight();
    enter();
    for (const int index : {9, 10, 11}) {
        look(index);
        picture("mall sale " + std::to_string(index));
        expectTrade("购   买", true);
        tap("buttonTradeClicked");
        EXPECT_THAT(risen(), HasSubstr("购买商品成功!"));
        pass(2);
    }
    expectTrade("已购买", false);
    EXPECT_EQ(profile()->getXuanBi(), 0);
    // The sword costs 420 and the silver 100, both in gold, while the third offer uses up the 200
    // of the premium currency.
    EXPECT_EQ(profile()->getGold(), 1000 - 420 - 100 + 200);
    closeWindow();
    // One more midnight, and the same places are back to being announced, although the player
    // bought them the day before.
    passMidnight();
    enter();
    for (const int index : {9, 10, 11}) {
        look(index);
        expectTrade("明日购买", false);
    }
}

TEST_F(MallTest, WhatIsBoughtIsWhatWasShown) {
    // He already has the hero of the bundle, so the panel must name the 1000 gold that replaces
    // him, and the purchase must deliver just that.
    edit([](practice::Player& player) { practice::giveGoods(player, {"Hero-17"}); });
    const int gold = profile()->getGold();
    enter();
    EXPECT_THAT(details(), HasSubstr("猛将礼包 元宝 *1000 七星剑")) << "in the place of the hero whom he has";
    picture("mall bundle");
    tap("buttonTradeClicked");
    EXPECT_EQ(profile()->getGold(), gold + 1000);
    // The piece just delivered is the last in the list.
    const Array* pieces = profile()->getPEquips()->getSource();
    EXPECT_EQ(as<XCPEquip>(pieces->objectAtIndex(pieces->count() - 1))->getMainRandom(), 0) << "it bore the badge of the best";
}

TEST_F(MallTest, TooManyTalentsBringAWarning) {
    // Nearly fills the bag, so that one more talent brings the warning beside the usual success
    // message.
    edit([](practice::Player& player) { practice::giveGoods(player, {"Talent-101", 100}); });
    enter("天赋");
    tap("buttonTradeClicked");
    EXPECT_THAT(risen(), HasSubstr("购买商品成功!"));
    EXPECT_EQ(told(), "天赋背包快满了，请及时整理");
}

TEST_F(MallTest, GoodsWithoutAPanelAreNotSoldUnderThatOfOthers) {
    server.setAnswer(listing, [](const Json::Value&) {
        return practice::fromJsonText(R"({"商城信息": {"本周优惠信息": [
            {"goods": "Tool-1", "currency": "gold", "payment": 80, "discount": 0, "canbuy": 1},
            {"goods": "Token-1", "currency": "gold", "payment": 900, "canbuy": 1}]}})");
    });
    enter();
    // A discount of 0 means none, so the full 80 is shown and not 0.
    EXPECT_THAT(details(), HasSubstr("价格 80"));
    // Not through look, which would read a card: goods without a panel leave the zone empty, and
    // the card of the first goods must be gone.
    tap(findAll<XNodeShopItemCell>().at(1));
    pass(0.3f);
    EXPECT_EQ(text("clipZone"), "");
    EXPECT_THAT(look(0), HasSubstr("价格 80"));
}

TEST_F(MallTest, EverySubCategoryHasItsOwnGoods) {
    std::set<std::string> firstGoods;
    size_t shelves = 0;
    const auto browse = [&](const char* tab) {
        choose(tab);
        // The cells are looked up anew each time, since choosing a shelf can redraw the bar and
        // leave earlier pointers dangling.
        for (size_t i = 0; i < findAll<XNodeShopTitleCell>().size(); ++i, ++shelves) {
            tap(findAll<XNodeShopTitleCell>()[i]);
            ASSERT_TRUE(find<XNodeShopItemCell>()) << tab << i;
            firstGoods.insert(GoodsRow(findAll<XNodeShopItemCell>().front()->getDataObj()).goods);
        }
        picture(std::string("mall ") + tab);
    };
    enter();
    for (const char* tab : {"武将", "宝石", "装备", "天赋"}) browse(tab);
    EXPECT_EQ(shelves, 25u);
    // A set drops duplicates, so equal counts mean that no two of the 25 shelves begin with the
    // same goods.
    EXPECT_EQ(firstGoods.size(), shelves);

    Json::Value names = server.get("definitions.shopDefinition.shopItemProject");
    // Replaces the shelf names of tab 4. The one now called 乱 has to lead to goods that say 抵挡混乱.
    names[4] = "攻&防&兵&乱&晕&睡&怒";
    set("definitions.shopDefinition.shopItemProject", names);
    choose("宝石");
    chooseShelf("乱");
    EXPECT_THAT(details(), HasSubstr("抵挡混乱"));
}

TEST_F(MallTest, OnlyTheCurrentTabHasItsColours) {
    enter();
    // With the answer out, nothing draws the bar anew.
    for (const auto& [index, name] : {std::pair{4, "宝石"}, {4, "宝石"}, {2, "资源"}}) {
        // Tab 4 is chosen twice, because choosing the current tab again must not take its colours
        // away.
        hold(listing);
        window<XUIShopMallController>()->selectTab(index);
        EXPECT_THAT(coloured<XNodeShopMallCell>(), ElementsAre(name));
        release(listing);
    }
}

TEST_F(MallTest, AmongTheActivitiesEveryRowHasItsOwnDiscountAndNoDot) {
    enter("活动");
    // The discount counts in tenths: 50 at 8 is 40, and both prices are shown.
    const GoodsRow row(parsed("'goods': 'Hero-23', 'payment': 50, 'discount': '8', 'describe': 'c'"));
    // The goods are marked elsewhere, so the lack of a dot below is due to the activities tab and
    // not to an unmarked row.
    ASSERT_TRUE(RedDots::marksGoods(row.id()));
    XNodeShopItemCell* cell = XNodeShopItemCell::createFor(row, {});
    EXPECT_EQ(screen::text(cell), "50 40 c —");
    EXPECT_FALSE(cell->getChildByTag(redDotTag));
}

TEST_F(MallTest, RefusedAndLateAnswersHarmNothing) {
    set("user.xuanBi", 1000);
    enter("装备");
    refuseNext(listing, "稍后再试");
    chooseShelf("兵书");
    EXPECT_EQ(told(), "稍后再试");
    // After the refusal, goods, coloured shelf and the place sent with an order all have to remain
    // those of the first shelf, 5@0.
    EXPECT_THAT(details(), HasSubstr("太平要术"));
    EXPECT_THAT(coloured<XNodeShopTitleCell>(), ElementsAre("极品装备"));
    tap("buttonTradeClicked");
    EXPECT_EQ(sent(buying).back()["goodsUrl"], "5@0");

    refuseNext(listing);
    choose("武将");
    // The refused tab must not count as chosen, so a second tap asks again.
    choose("武将");
    EXPECT_THAT(details(), HasSubstr("价格"));

    // Had the answer for a tab that has gone been shown, its first goods would count as seen.
    RedDots::store("6_0", "Talent-104|6_0");
    hold(listing);
    window<XUIShopMallController>()->selectTab(6);
    // Two answers are now held. Just the one for the tab chosen last may be shown.
    window<XUIShopMallController>()->selectTab(4);
    release(listing);
    EXPECT_TRUE(RedDots::marksGoods("Talent-104"));
    EXPECT_THAT(details(), HasSubstr("1级红宝石"));

    choose("武将");
    hold(buying);
    tap("buttonTradeClicked");
    window<XUIShopMallController>()->hideByDefaultAnim();
    settle();
    // Called for its effect alone: requests sent up to here must not count in the last check.
    sent();
    release(buying);
    EXPECT_THAT(risen(), HasSubstr("购买商品成功!"));
    // A purchase normally fetches the list again, but a mall that has closed has no use for it.
    // The success is announced all the same.
    EXPECT_THAT(sent(), Not(Contains(listing)));
}

TEST_F(MallTest, QuestionNamesPriceAndGoods) {
    // Covers the wording of the question: 37.8 is rounded to 38, a currency without a known name
    // leaves the price bare, three kinds of goods are named at most, %s stays as it is, and what
    // follows & in an id is ignored.
    const struct {
        const char* row;
        double price;
        const char* question;
    } cases[] = {
        {"'goods': 'Resource-1', 'goodsName': 'crop', 'goodsNum': '12345', 'currency': 'coin'", 20000,
         "是否花费20000银币购买资源:12345粮草？"},
        {"'goods': 'Resource-1', 'goodsName': '铁', 'goodsNum': '0', 'currency': 'token'", 37.8, "是否花费38购买资源:0万铁？"},
        {"'goods': 'Resource-1', 'goodsName': 'coin@crop@token@gold', 'goodsNum': '50000@20000@100@1', 'currency': '￥'", 6,
         "是否花费6玄币购买资源:5万银币、2万粮草、100军令？"},
        {"'goods': 'Hero-1', 'goodsName': '%s', 'goodsNum': '1', 'currency': 'gold'", 1, "是否花费1元宝购买武将:%s？"},
        {"'goods': 'ShopGood-3&x', 'goodsName': '卡', 'goodsNum': '2', 'currency': 'gold'", 9,
         "宝石免降级卡(高级)：对10级以上攻防兵石不降级拆除\n是否花费9元宝购买:2卡？"},
    };
    for (const auto& each : cases) EXPECT_EQ(mallQuestion(GoodsRow(parsed(each.row)), each.price), each.question);
}

TEST_F(MallTest, CellsTellAmountsGiftsAndDiscounts) {
    const std::string gold = "'canbuy': 1, 'goods': 'Resource-1', 'goodsName': '元宝', 'description': 'd', ";
    const std::string bundle =
        "'canbuy': 1, 'goods': 'Package-1', 'isPackage': true, 'canPackageBuy': true, 'payment': 1000, 'describe': 'c', ";
    // Whole multiples of 10000 are written with 万, other amounts in full, so 25000 stays as it is.
    // Discounts count in tenths: 1000 at 8.5 gives 850, and 125000 at 7.2 gives 90000, or 9万. Both
    // 0 and 10 mean no discount. The gift of a bundle shrinks along with it, from 300 to 150 at 5.
    const struct {
        std::string row;
        const char* says;
        // True for cells covered in gray, among them a row without canbuy and a pearl already
        // listed in pearlExchange, which reads 0/1.
        bool isGray = false;
    } cases[] = {
        {gold + "'goodsNum': '0', 'payment': 10000", "d 0万元宝 1万"},
        {gold + "'goodsNum': '25000', 'giftNum': 5, 'giftType': 'coin'", "d 25000元宝 0"},
        {gold + "'goodsNum': '1', 'giftNum': -5, 'descriptionGift': 'g'", "d 1元宝 0 赠送"},
        {gold + "'goodsNum': '10000', 'isActivity': true, 'activityGoods': 'Resource-2', 'activityGoodsName': 'coin', "
                "'activityGoodsNum': '15000', 'activityPayment': 7",
         "1万+5000↑ 7"},
        {bundle + "'discount': '8.5'", "1000 850 c —"},
        {bundle + "'discount': 10", "1000"},
        {"'canbuy': 1, 'isPackage': true, 'payment': 125000, 'discount': '7.2'", "125000 9万 —"},
        {bundle + "'discount': 0", "1000"},
        {bundle + "'discount': 5, 'descriptionGift': 'g', 'giftNum': 300, 'giftType': 'coin'", "1000 500 赠送 c — 150银币"},
        {"'canbuy': 1, 'goodsName': 'gold@token', 'goodsNum': '100000@50'", "资源组合 10万 50 0"},
        {"'canbuy': 1, 'goods': 'Hero-8'", "0", true},
        {"'canbuy': 1, 'goods': 'Hero-30'", "0"},
        {"'canbuy': 1, 'goods': 'pearl-1'", "1/1 0"},
        {"'canbuy': 1, 'goods': 'pearl-2&x'", "0/1 0", true},
        {"'goods': 'Equip-none'", "0", true},
    };
    set("user.pearlExchange", "pearl-2@");
    for (const auto& each : cases) {
        const GoodsRow row(parsed(each.row));
        XNodeShopItemCell* cell = XNodeShopItemCell::createFor(row, row.names());
        EXPECT_EQ(screen::text(cell), each.says) << each.row;
        EXPECT_EQ(cell->getGray()->isVisible(), each.isGray) << each.row;
    }
}

TEST_F(MallTest, ResourcePanelReckonsPriceAndGift) {
    // Base row: 33 at 7.5 is 24.75 and shows as 25, while a gift of 7 becomes 5.25 and shows as 5.
    const std::string one = "'goodsName': 'gold', 'goodsNum': '1000', 'activityGiftType': 'coin', ";
    // During an activity its own amount and price count. 21000 against 1000 reads as 1000 +2万↑,
    // and a gift of 8 against 5 as +3. An amount below the usual one, 800, is shown without a
    // rise.
    const std::string raised = one + "'isActivity': true, 'activityGoodsName': 'gold', 'activityPayment': 9, 'giftNum': 5, ";
    const std::pair<std::string, const char*> cases[] = {
        {one + "'payment': 33, 'discount': 7.5, 'giftNum': 7", "1000 赠送: 5银币 价格 25"},
        {one + "'payment': 33, 'discount': 0, 'giftNum': 30000", "1000 赠送: 30000银币 价格 33"},
        {one + "'payment': 33, 'tomorrowDiscount': 5", "1000 价格 0"},
        {one + "'payment': 33, 'isTomorrowActivity': true", "价格"},
        {raised + "'activityGoodsNum': '800'", "800 价格 9"},
        {raised + "'activityGoodsNum': '21000', 'activityGiftNum': 8", "1000 +2万↑ 赠送: 5 +3银币↑ 价格 9"},
        {"'goodsName': 'gold@coin@crop@token', 'goodsNum': '1@2@3@4', 'giftNum': 1", "价格 0"},
    };
    for (const auto& [row, says] : cases)
        EXPECT_EQ(screen::text(XNodeShopMallResourceInfo::create(parsed(row))), std::string("资源补给 获得: ") + says);
}

TEST_F(MallTest, PanelsShowWhatIsOwnedOfferedOrUnknown) {
    edit([](practice::Player& player) { practice::giveGoods(player, {"ShopGood-1"}); });
    XCShopEquip* offer = XCShopEquip::create();
    offer->setName("货");
    offer->setColor("说明");
    offer->setMainBase(77);
    offer->setGold(12);
    EXPECT_THAT(screen::text(XNodeShopEquipInlayInfo::create(offer)), HasSubstr("货 宝石等级 77 说明 价格 12"));
    // An unknown id still gives a panel, with the price rounded from 37.8 to 38.
    EXPECT_THAT(screen::text(XNodeShopEquipeInfo::create(goodsSpec<XCIEquip>("none"), 37.8, 1)), HasSubstr("价格 38"));
    EXPECT_THAT(screen::text(XNodeShopEquipeInfo::create(offer)), testing::ContainsRegex("货 .* 77 .*价格 38"));
    XPEquip* owned = XPEquip::create(profile()->getPEquips()->getSource()->objectAtIndex(0));
    EXPECT_THAT(screen::text(XNodeShopEquipeInfo::create(owned)), HasSubstr(owned->getName()));

    auto* gem = goodsSpec<XCIInlayItem>("InlayItem-10001");
    // With pearls as the currency the panel shows the text it is given; with gold it shows the
    // effect of the gem instead.
    EXPECT_THAT(screen::text(XNodeShopInlayInfo::create(gem, 1.0, PearlCurrency, "另说")), HasSubstr("另说"));
    EXPECT_THAT(screen::text(XNodeShopInlayInfo::create(gem, 1.0, GoldCurrency, "另说")), HasSubstr("攻击+20"));

    enter();
    XPShopGood* card = XPShopGood::create(profile()->getPShopGoods()->getSource()->objectAtIndex(0));
    // Put into the open mall, because the button of the card has to be on the screen to be tapped.
    // AtOnce skips the slide.
    slideCardIn(find<XUIShopShowTwoCtrl>()->getClipZone(), XNodeShopGoodInfo::create(card), CardEntry::AtOnce);
    pass(0.3f);
    tap("shiyong");
    // The first card in the bag is the one for a new name, so using it opens the rename window.
    EXPECT_STREQ(window()->getClassName(), "XUIChangeNameCtrl");
}

}  // namespace
