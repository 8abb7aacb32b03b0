/*
 * Fills one cell of a goods list from a row of server data. createFor picks the layout and hands
 * the row's data to loadData, which settles the terms first, then draws the goods, the gift, the
 * prices and the discounts. That order matters, because showDiscounts writes over the price and
 * gift texts set before it. Which terms, discounts and dots apply depends on the mall and the
 * category bar registered with XGroupManager, so the same row can look different under another
 * tab.
 */
#include "game/ui/shop/goods/XNodeShopItemCell.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"
#include "xlib/asset/XLBundle.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeShopItemCell)

bool isExchanged(const std::string& id) {
    // The profile keeps the used ids in one text parted by '@'. Whole parts are compared, so "12"
    // is not found in "112@7". Without a profile, or with an empty id, the exchange counts as
    // unused.
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile && !id.empty() && std::ranges::count(XLStringUtil::split(profile->getPearlExchange(), '@'), id) > 0;
}

// A negative number of units passes too: such a row gets the gift mark in loadData, but no gift
// text, which needs a number above 0.
static bool hasGift(const GoodsRow& row) { return !row.giftDescription.empty() && row.giftUnits != 0; }

// A gift type without a currency word yields an empty text rather than a bare number.
static std::string giftText(const GoodsRow& row, const std::string& amount) {
    const std::string word = mallCurrencyWord(row.giftType);
    return word.empty() ? "" : amount + word;
}

XNodeShopItemCell* XNodeShopItemCell::createFor(const GoodsRow& row, const std::vector<std::string>& parts) {
    XNodeShopItemCell* cell = create(layoutKindFor(parts));
    if (cell) cell->loadData(row.data);
    return cell;
}

void XNodeShopItemCell::loadData(XCAsObject* data) {
    setDataObj(data);
    const GoodsRow plain(data);
    const bool isAmongOffers = XUIShopTitleCtrl::showsWeeklyOffers();
    // Terms that start tomorrow are shown a day early, but only in the first category, and the
    // cell is then greyed below.
    const bool isPreview = !plain.isActivity && plain.isTomorrowActivity && isAmongOffers;
    const GoodsRow row = plain.withActivityTermsIf(plain.isActivity || isPreview);

    if (hasSeveralResources()) showResources(row);
    else showOneThing(row);
    if (hasGift(row)) addGiftMark();
    if (hasGift(row) && row.giftUnits > 0) showGift(giftText(row, countText(row.giftUnits)));
    showCurrency(row.currency);
    // Both labels start with the full price. Only showDiscount strikes the old one and lowers the
    // new one.
    getLabelBefore()->setString(priceText(row.payment));
    getLabelNow()->setString(priceText(row.payment));
    showDiscounts(row);
    // What counts is that a discount for tomorrow is present, not how large it is.
    if (isPreview || row.tomorrowDiscount || !row.canBuy) showGray();

    // Without a category bar, as on the activities tab, no cell gets a dot.
    const bool mayHaveDot = XGroupManager::sharedManager()->getShopTitleCtrl() && !(isAmongOffers && row.isForTomorrow());
    if (mayHaveDot && RedDots::marksGoods(row.id())) addRedDot(this, getIconRed());
}

// ---------------------------------------------------------------- the goods

void XNodeShopItemCell::showOneThing(const GoodsRow& row) {
    showGoods(row);
    const std::string kind = row.kind();
    if (kind == "Resource") {
        showResource(row);
    } else if (kind == "Talent") {
        if (XLStringUtil::str2int(countText(row.amount)) > 1) packTalents(row);
    } else if (kind == "Hero") {
        if (ownsHero(goodsSpec<XCIHero>(row.goods))) showGray();
    } else if (kind == "Package") {
        if (row.data->getPropertyBool("isPackageTorrow") || !row.data->getPropertyBool("canPackageBuy")) showGray();
    } else if (kind == "pearl") {
        getGoodsNum()->setString(isExchanged(row.id()) ? "0/1" : "1/1");
        if (isExchanged(row.id())) showGray();
    }
}

void XNodeShopItemCell::showResource(const GoodsRow& row) {
    getLabelName()->setString(row.description);
    // The row is read anew from its data to get the amount without the activity's terms. If the
    // activity gives 800 and the plain row 500, the raise is 300, and the label shows the plain
    // amount, a plus and the raise in yellow.
    const std::string plainAmount = GoodsRow(row.data).amount;
    const long long raise = row.isActivity ? 1LL * intAt(row.amount, '@', 0) - intAt(plainAmount, '@', 0) : 0;
    if (raise > 0) getLabelDescripe()->setColor(Color3B{255, 255, 0});

    // Some rows name their resource by its word.
    for (const char* key : {"gold", "coin", "crop", "token", "exploits"}) {
        // A row that matches none of the keys keeps the picture and text it already has.
        if (row.name != key && row.name != currencyOf(key).word) continue;
        showPicture(createResourcePicture(key));
        getLabelDescripe()->setString(
            raise > 0 ? XLLocal::localized_f("%s+%s↑", countText(plainAmount).c_str(), countText(std::to_string(raise)).c_str())
                      : countText(row.amount) + resourceWord(key));
    }
}

void XNodeShopItemCell::packTalents(const GoodsRow& row) {
    XLGraph* talent = createTalentPicture(row);
    XLGraph* pack = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("libao.png");
    if (!talent || !pack) return;
    const bool isGreat = row.data->getPropertyInt("type") == greatTalentType;
    pack->scaleToSize(getGoodsIcon()->getBoundingBox().size * 1.2f, true);
    // The talent becomes a child of the pack, so it is measured by the pack's own content size.
    // The scale given to the pack above then applies to both.
    talent->scaleToSize(pack->getContentSize() * (isGreat ? 0.45f : 0.5f), true);
    talent->setAnchorPoint(XL_HCENTER_BOTTOM);
    talent->setPosition(XLNodeUtil::getPoint(pack, {0.38f, isGreat ? 0.22f : 0.2f}));
    pack->addChild(talent);
    showPicture(pack);
}

// ---------------------------------------------------------------- discounts

// What an entry of the mall's list of discounts grants to this row; 0 for nothing.
static float listedDiscount(const GoodsRow& entry, const GoodsRow& row) {
    // The entry's goods field holds the id of the row it is meant for. An entry for tomorrow
    // counts only in the first category, and only if the row has a discount for tomorrow itself.
    if (entry.goods.empty() || entry.goods != row.id()) return 0;
    if (!entry.tomorrowDiscount) return entry.discount.value_or(0);
    return row.tomorrowDiscount && XUIShopTitleCtrl::showsWeeklyOffers() ? *entry.tomorrowDiscount : 0;
}

// Of several the last one holds.
void XNodeShopItemCell::showDiscounts(const GoodsRow& row) {
    // A discount of 10 is treated like a missing one: showDiscount gets 0 and returns before it
    // strikes the price.
    const float own = row.discount == 10.0f ? 0 : row.discount.value_or(0);
    const XGroupManager* open = XGroupManager::sharedManager();
    if (const auto* mall = open->getShopMallController(); mall && mall->curTab == XUIShopMallController::activitiesTab)
        showDiscount(row, row.discountCaption, own, false);
    if (const auto* bar = open->getShopTitleCtrl()) {
        for (const GoodsRow& entry : bar->getDiscountGoods())
            showDiscount(row, entry.discountCaption, listedDiscount(entry, row), true);
    }
    if (row.isPackage) showDiscount(row, row.discountCaption, own, true);
}

void XNodeShopItemCell::showDiscount(const GoodsRow& row, const std::string& caption, float tenths, bool lowersGift) {
    // Written as a negation so that a value that is not a number is turned away along with 0 and
    // negatives.
    if (!(tenths > 0)) return;
    showDiscountCaption(caption);
    strikeOldPrice();
    // The price is worked out from row.payment each time, not from the label, so several discounts
    // do not add up.
    getLabelNow()->setString(priceText(discounted(row.payment, tenths)));
    if (lowersGift && hasGift(row) && row.giftUnits > 0) showGift(giftText(row, roundedText(discounted(row.giftUnits, tenths))));
}
