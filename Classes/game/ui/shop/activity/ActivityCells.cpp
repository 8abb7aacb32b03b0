/*
 * Fills the cells of activity goods: first the goods, then the price, then what comes as a gift.
 * The base cell's loadData fixes that order and calls virtual steps, which the limited cell
 * overrides to draw talents, stamps and a slanted discount label. The discount factor of the row
 * scales the price and the gift alike.
 */
#include "game/ui/shop/activity/ActivityCells.h"

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLMenuItem.h"

#include <cmath>

XL_REGISTER(XNodeShopActivityItemCell)
XL_REGISTER(XNodeShopActivityRestrictionsCell)

double priceFactorOf(const GoodsRow& row) {
    // Zero or a negative number means no discount and becomes 1, so callers can multiply without a
    // test. Values above 1 pass through.
    const double factor = withoutFloatError(asFloat(row.data->getProperty("打折数")));
    return factor > 0 ? factor : 1;
}

void XNodeShopActivityItemCell::loadData(XCAsObject* data) {
    setDataObj(data);
    const GoodsRow row(data);
    if (hasSeveralResources()) showResources(row);
    else showOneThing(row);
    showPrice(row);
    if (row.data->getPropertyBool("是否已经购买")) showGray();

    if (!showsGift(row)) return;
    if (!row.giftDescription.empty() || row.currency == premiumCurrency) addGiftMark();
    const std::string word = mallCurrencyWord(row.giftType);
    // The gift shrinks with the price and is rounded down: 15 units at a factor of 0.5 give 7.5,
    // shown as 7. The mark and the amount are independent, as each has its own condition.
    if (!word.empty()) showGift(priceText(std::trunc(withoutFloatError(row.giftUnits * priceFactorOf(row)))) + word);
}

// showGoods does the common part and the kinds below adjust it. A resource shows its amount and
// word in place of the name, but keeps the name if no word is known for it. A hero the player
// already has can't be bought again.
void XNodeShopActivityItemCell::showOneThing(const GoodsRow& row) {
    showGoods(row);
    if (row.kind() == "Resource") {
        getLabelDescripe()->setVisible(false);
        if (const std::string word = resourceWord(row.name); !word.empty())
            getLabelName()->setString(countText(row.amount) + word);
    } else if (row.kind() == "Hero" && ownsHero(goodsSpec<XCIHero>(row.goods))) {
        showGray();
        getButton()->setEnabled(false);
        markAsOwned();
    }
}

void XNodeShopActivityItemCell::markAsOwned() {
    addSlanted(XLLocal::localized("已拥有"), 30, getPointCenter(), 0, {166, 166, 166});
}

void XNodeShopActivityItemCell::showPrice(const GoodsRow& row) {
    constexpr int goldPicture = 120;
    if (row.currency == "gold") {
        // The replacement is a new node, so it must be stored back. Otherwise the calls that
        // follow would reach the placeholder.
        setMoneyIcon1(XLNodeUtil::replacePlaceholder(getMoneyIcon1(), commonPicture(goldPicture)));
        setMoneyIcon2(XLNodeUtil::replacePlaceholder(getMoneyIcon2(), commonPicture(goldPicture)));
        getMoneyIcon1()->setVisible(false);
    } else if (currencyOf(row.currency).isOfMall) {
        showCurrency(row.currency);
    }
    // A payment of 100 at 0.8 shows 100 before, 80 now and the caption "8.0折". At 1 or more there
    // is neither a caption nor a struck-out price.
    const double factor = priceFactorOf(row);
    getLabelBefore()->setString(roundedText(row.payment));
    getLabelNow()->setString(priceText(row.payment * factor));
    if (factor >= 1) return;
    showDiscount(XLLocal::localized_f("%.1lf折", factor * 10));
    strikeOldPrice();
}

// ---------------------------------------------------------------- limited goods

void XNodeShopActivityRestrictionsCell::loadData(XCAsObject* data) {
    constexpr int groundTag = 100;
    Node* ground = getNodeAdd()->getParent()->getChildByTag(groundTag);
    ground->setScaleX(1.4f);
    ground->setScaleY(1.81f);
    getNodeAdd()->setZOrder(2);  // above the grey cover
    // Hidden at the start because its visibility doubles as a flag: stamp shows it again, and the
    // test at the end relies on that to know whether a stamp is there.
    getNodeAdd()->setVisible(false);

    const GoodsRow row(data);
    const int limit = row.data->getPropertyInt("limitNum"), sold = row.data->getPropertyInt("buyNum");
    getLabelNum()->setString(XLLocal::localized_f("全服限购%d次(%d/%d)", limit, sold, limit));
    // Set before the base fills the cell, so "已拥有" from markAsOwned replaces it when both apply.
    if (sold == limit) stamp("已售罄");
    getLabelBegin()->setString(row.data->getPropertyStdStr("begin"));
    getLabelEnd()->setString(row.data->getPropertyStdStr("end"));
    XNodeShopActivityItemCell::loadData(data);
    // The base multiplies by any factor. One above 1 would raise the price, say 100 to 120 at 1.2,
    // so the plain payment is put back here.
    if (priceFactorOf(row) > 1) getLabelNow()->setString(priceText(row.payment));

    if (row.data->getPropertyBool("isShow")) return;
    showGray();
    getButton()->setEnabled(false);
    // A stamp that is already there says more than this one and is left alone.
    if (!getNodeAdd()->isVisible()) stamp("未开启");
}

// Talents are handled here, without the base's showGoods. All other kinds go to the base, which
// still reaches this class's markAsOwned for an owned hero.
void XNodeShopActivityRestrictionsCell::showOneThing(const GoodsRow& row) {
    if (row.kind() != "Talent") return XNodeShopActivityItemCell::showOneThing(row);
    getLabelName()->setString(row.name);
    getLabelDescripe()->setString(row.description);
    XLGraph* picture = createTalentPicture(row.data->getPropertyInt("天赋图片"), row.data->getPropertyStdStr("颜色图片"),
                                           row.data->getPropertyInt("type"));
    if (picture) picture->scaleToSize(getGoodsIcon()->getContentSize(), true);
    showPicture(picture);
}

void XNodeShopActivityRestrictionsCell::showDiscount(const std::string& caption) {
    getLabelDiscount()->setString(caption);
    getLabelDiscount()->setRotation(315);
    getLabelDiscount()->setVisible(true);
    getLabelDiscount()->setZOrder(1);
}

// Stricter than the base: a row with 100 gift units but a "打折数" of 0 shows no gift here.
bool XNodeShopActivityRestrictionsCell::showsGift(const GoodsRow& row) const {
    return row.giftUnits != 0 && asFloat(row.data->getProperty("打折数")) != 0;
}

// There is one stamp at most. The previous one is removed by its tag, so the last call wins, and
// the holder becomes visible with it.
void XNodeShopActivityRestrictionsCell::stamp(const char* text) {
    constexpr int stampTag = 1000;
    Node* holder = getNodeAdd();
    holder->removeChildByTag(stampTag);
    XLLabelTTF* label = XLLabelTTF::create(XLLocal::localized(text), 20);
    label->setShadowVisible(true);
    label->setColor(Color3B{227, 183, 70});
    label->setAnchorPoint(XL_HCENTER_VCENTER);
    label->setRotation(315);
    label->setPosition(XLNodeUtil::getPoint(holder, {0.35f, 0.66f}));
    holder->addChild(label, 1, stampTag);
    holder->setVisible(true);
}
