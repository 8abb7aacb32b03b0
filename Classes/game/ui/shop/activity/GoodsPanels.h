// The panels of the activities that sell goods.
#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/shop/goods/XNodeGoodsDetailList.h"

// The base of those in which a tap on goods asks whether to buy them.
class XNodeActivityGoodsList : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(XNodeActivityGoodsList, XLXUINode)
    using XLXUINode::init;
    bool init() override;

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    // An answer without goods leaves those that are there.
    void showGoodsOf(const XCAsObject* answer);
    virtual double priceOf(const GoodsRow& row) const { return discounted(row.payment, row.discount.value_or(0)); }
    // The words of the question.
    virtual std::string currencyWordOf(const GoodsRow& row) const { return mallCurrencyWord(row.currency); }
    virtual std::string kindWordOf(const GoodsRow& row) const;
    virtual std::string resourceWordOf(const GoodsRow& row) const { return resourceWord(row.name); }
    virtual std::string bundleTextOf(const GoodsRow& row) const;
    virtual void buy(const GoodsRow& row);
    virtual void bought(XCAsObject*) {}

    std::string _activity;
    WeakPtr<XLTableView> _table;

private:
    void Confirm(bool yes);

    GoodsRow _asked{nullptr};
};

// Exchanges of silver, grain and pearls, with how many the player has left.
class XNodeShopActivityItemRightCtrl : public XNodeActivityGoodsList {
    XL_LAYOUT(XNodeShopActivityItemRightCtrl, XNodeActivityGoodsList, "shop_mall_shop_activity_Item")
    using XNodeActivityGoodsList::init;
    virtual bool init(XCAsObject* answer);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLLabelTTF, LabelLeftTimes1)
    XL_NODE(XLLabelTTF, LabelLeftTimes2)

private:
    std::string currencyWordOf(const GoodsRow& row) const override;
    std::string resourceWordOf(const GoodsRow& row) const override;
    void bought(XCAsObject* answer) override;
    void showTimesLeft(const XCAsObject* answer);
};

// Goods of which all players together can buy only so many.
class XNodeShopActivityRestrictionsCtrl : public XNodeActivityGoodsList {
    XL_LAYOUT(XNodeShopActivityRestrictionsCtrl, XNodeActivityGoodsList, "shop_mall_shop_activity_Item")
    using XNodeActivityGoodsList::init;
    virtual bool init(XCAsObject* answer);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLLabelTTF, LabelLeftTimes1)  // both stay empty
    XL_NODE(XLLabelTTF, LabelLeftTimes2)

private:
    std::string bundleTextOf(const GoodsRow& row) const override;
    void bought(XCAsObject* answer) override;
};

// Offers that the server replaces when their time is up, or when the player pays for it.
class XNodeShopActivityLuckyShopCtrl : public XNodeActivityGoodsList {
    XL_LAYOUT(XNodeShopActivityLuckyShopCtrl, XNodeActivityGoodsList, "shop_mall_shop_activity_lucky_shop")
    bool init() override;
    virtual void refreshUI() { load(false); }
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLGraph, MoneyIcon)
    XL_NODE(XLGraph, BackIcoin)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLMenuItem, ButtonChange)
    XL_HANDLER(buttonChangeClicked)
    XL_HANDLER(buttonHelpClicked)

private:
    double priceOf(const GoodsRow& row) const override;
    std::string currencyWordOf(const GoodsRow& row) const override;
    std::string kindWordOf(const GoodsRow& row) const override;
    void buy(const GoodsRow& row) override;
    void load(bool paysForNewGoods);
    void handle(const XCAsObject* answer);
    void showTime();
    void updateCD(float);

    XTickedCountdown _countdown;
    long long _day = 0;  // of the answer that is shown
};

// Uncommon goods, with their details beside them.
class XNodeShopActivityItemRightTwoCtrl : public XNodeGoodsDetailList {
    XL_LAYOUT(XNodeShopActivityItemRightTwoCtrl, XNodeGoodsDetailList, "shop_mall_activity_show_two")
    using XNodeGoodsDetailList::init;
    bool init(Array* goods) override;
    void buttonTradeClicked(Ref* sender) override;
    void request() override;

private:
    void select(const GoodsRow& row, XLTableViewCell* cell) override;
    struct Offer {
        GoodsRow goods{nullptr};
        double price = 0;
        // Empty unless it is an exchange of pearls and a gem.
        std::string neededMaterial() const;
    };

    std::string _activity;
    Offer _offer;
};
