/*
 * Fills two detail panels from a goods row. The resource panel compares the usual terms with those
 * of an activity and takes either showUsual or showRaised; both get their labels line by line from
 * beginLine and put the gift on the line after the last resource. The bundle panel hands its
 * contents to a table, which calls back to have a cell filled for each.
 */
#include "game/ui/shop/goods/BundlePanels.h"

#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeShopMallResourceInfo)
XL_REGISTER(XNodeShopMallPackageInfo)
XL_REGISTER(XNodeShopMallPackageInfoCell)

static void showMallCurrency(XLGraph* place, const std::string& key) {
    if (currencyOf(key).isOfMall) XLNodeUtil::replacePlaceholder(place, createPricePicture(key));
}

// ---------------------------------------------------------------- resources

static constexpr int mostResources = 3;

// None when there are more than the panel has lines for.
static int countResources(const GoodsRow& row) {
    // A result of 0 drops the gift as well, since both show methods stop on it.
    const auto count = std::ssize(row.names());
    return count > mostResources ? 0 : static_cast<int>(count);
}

static int giftUnitsOf(const GoodsRow& row, float tenths) {
    // Clamping as a double, before the cast, keeps an amount too large for int from overflowing;
    // it ends at the greatest int, and a negative one at 0.
    return static_cast<int>(std::clamp<double>(discounted(row.giftUnits, tenths), 0, std::numeric_limits<int>::max()));
}

static std::string giftWordOf(const GoodsRow& row) { return resourceWord(row.data->getPropertyStdStr("activityGiftType")); }

static void showResourceIcon(XLGraph* place, const std::string& key) {
    // A key that has no word leaves the layout's placeholder as it is.
    if (!resourceWord(key).empty()) XLNodeUtil::replacePlaceholder(place, createPricePicture(key));
}

static void showRaise(XLLabelTTF* label, long long raise, const std::string& word) {
    label->setString("+" + countText(std::to_string(raise)) + word + "↑");
    label->setColor(Color3B{255, 255, 0});
}

bool XNodeShopMallResourceInfo::init(XCAsObject* data) {
    if (!XNodeItemInfo::init()) return false;
    // Lines start hidden, and beginLine brings back those that are used, so a row with one
    // resource and no gift shows none of them.
    setAllVisible({getLine2(), getLine3(), getLine4()}, false);

    const GoodsRow row(data);
    const bool isAmongOffers = XUIShopTitleCtrl::showsWeeklyOffers();
    // The row's own discount goes first, then tomorrow's, but that one just while the weekly
    // offers are shown. 0 stands for no discount.
    const float tenths = row.discount.value_or(isAmongOffers ? row.tomorrowDiscount.value_or(0) : 0);
    if (row.isActivity || (row.isTomorrowActivity && isAmongOffers)) {
        // The same data is read a second time with the activity's terms, while row keeps the usual
        // ones to compare with. The price and currency shown are the activity's.
        const GoodsRow raised(data, GoodsRow::OfActivity);
        showRaised(row, giftUnitsOf(row, tenths), raised);
        getLabelMoney()->setString(roundedText(discounted(raised.payment, row.discount.value_or(0))));
        showMallCurrency(getIconPrice(), raised.currency);
        return true;
    }
    showMallCurrency(getIconPrice(), row.currency);
    if (row.isTomorrowActivity) return true;  // only the weekly offers tell of tomorrow
    showUsual(row, giftUnitsOf(row, tenths));
    // If the sole discount is tomorrow's and the weekly offers are not shown, the label gets 0 in
    // place of the payment.
    const bool isPriceUntold = !row.discount && row.tomorrowDiscount && !isAmongOffers;
    getLabelMoney()->setString(roundedText(isPriceUntold ? 0 : discounted(row.payment, tenths)));
    return true;
}

XNodeShopMallResourceInfo::Line XNodeShopMallResourceInfo::beginLine(int index) {
    // Valid indexes are 0 to 3. The first line has no caption or separator, as it holds a resource
    // whenever it is used; the last has no icon, as it can hold nothing but the gift.
    const Line lines[mostResources + 1] = {
        {nullptr, getLabelNum1(), getLabelNum11(), getLabelNum111(), getIconResource1(), nullptr},
        {getLabelResource2(), getLabelNum2(), getLabelNum22(), getLabelNum222(), getIconResource2(), getLine2()},
        {getLabelResource3(), getLabelNum3(), getLabelNum33(), getLabelNum333(), getIconResource3(), getLine3()},
        {getLabelResource4(), getLabelNum4(), getLabelNum44(), getLabelNum444(), nullptr, getLine4()}};
    if (lines[index].separator) lines[index].separator->setVisible(true);
    return lines[index];
}

void XNodeShopMallResourceInfo::showUsual(const GoodsRow& row, int giftUnits) {
    const int count = countResources(row);
    for (int i = 0; i < count; ++i) {
        const Line line = beginLine(i);
        showResourceIcon(line.icon, textAt(row.name, '@', i));
        // An amount of 0 or less leaves the label as the layout has it.
        if (intAt(row.amount, '@', i) > 0) line.amount->setString(countText(textAt(row.amount, '@', i)));
    }
    if (count == 0 || giftUnits == 0) return;
    const Line gift = beginLine(count);
    gift.caption->setString(XLLocal::localized("赠送:"));
    // After three resources the gift's number goes through countText like theirs; after fewer it
    // is written out in full.
    gift.amount->setString((count == mostResources ? countText(giftUnits) : std::to_string(giftUnits)) + giftWordOf(row));
}

void XNodeShopMallResourceInfo::showRaised(const GoodsRow& usual, int usualGiftUnits, const GoodsRow& raised) {
    // The number of lines follows the usual terms, even though the icons and new amounts come from
    // the raised ones.
    const int count = countResources(usual);
    for (int i = 0; i < count; ++i) {
        const Line line = beginLine(i);
        showResourceIcon(line.icon, textAt(raised.name, '@', i));
        const int before = intAt(usual.amount, '@', i), now = intAt(raised.amount, '@', i);
        // From 100 to 150, the usual label gets 100 and the raise label "+50↑", each number by way
        // of countText. An amount that is equal or lower goes alone into the amount label. The 1LL
        // makes the subtraction long long, so it cannot overflow int.
        if (now > before) {
            line.usual->setString(countText(before));
            showRaise(line.raise, 1LL * now - before, "");
        } else {
            line.amount->setString(textAt(raised.amount, '@', i));
        }
    }
    const int giftUnits = giftUnitsOf(raised, raised.discount.value_or(0));
    if (count == 0 || giftUnits == 0) return;
    const Line gift = beginLine(count);
    gift.caption->setString(XLLocal::localized("赠送:"));
    // With 10 units usually and 15 now, the line shows 10 and a raise of 5; with 10 or fewer now,
    // just the new number. Both are clamped to 0 or more, so their difference fits an int.
    if (giftUnits <= usualGiftUnits) return gift.amount->setString(std::to_string(giftUnits) + giftWordOf(raised));
    gift.usual->setNumber(usualGiftUnits);
    showRaise(gift.raise, giftUnits - usualGiftUnits, giftWordOf(raised));
}

// ---------------------------------------------------------------- bundles

bool XNodeShopMallPackageInfo::init(XCAsObject* data) {
    if (!XNodeItemInfo::init()) return false;
    const GoodsRow row(data);
    // The node that replacePlaceholder returns is stored, so getIcon refers to the one now in
    // place.
    setIcon(XLNodeUtil::replacePlaceholder(getIcon(), createGoodsPicture("Package")));
    getLabelName()->setString(row.name);
    getLabelMoney()->setString(roundedText(discounted(row.payment, row.discount.value_or(0))));
    showMallCurrency(getIconPrice(), row.currency);

    XLTableView* contents = XLTableView::createIn(getItemsContainer(), this, "暂无商城信息");
    contents->setPadding(2);
    contents->setItems(row.data->getPropertyArray("套餐物品"), true);
    return true;
}

void XNodeShopMallPackageInfo::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeShopMallPackageInfoCell>(cell);
}

void XNodeShopMallPackageInfoCell::loadData(const XCAsObject* content) {
    static constexpr std::pair<std::string_view, const char*> resources[] = {
        {"Gold", "gold"}, {"Coin", "coin"}, {"Crop", "crop"}, {"Token", "token"}, {"Exploits", "exploits"}};
    // Null content is read as an empty string. Such a prize, or any without a name whose kind is
    // not in the table, leaves the cell untouched.
    const Prize prize(content ? content->getPropertyStdStr("商品") : "");
    const auto* resource = std::ranges::find(resources, prize.kind, [](const auto& each) { return each.first; });
    const bool isResource = resource != std::end(resources);
    if (!isResource && prize.name.empty()) return;

    XLGraph* picture = prize.createPicture();
    // Scaled before the swap, while getIcon still gives the placeholder whose size sets the
    // measure.
    if (picture) picture->scaleToSize(getIcon()->getContentSize(), true);
    setIcon(XLNodeUtil::replacePlaceholder(getIcon(), picture));
    // Resources take their word from the table's key, so they need no name of their own.
    getLabelName()->setString(isResource ? resourceWord(resource->second) : prize.name);
    if (prize.kind != "Hero") getLabelType()->setString(XLLocal::text_f("*%d", prize.count));
}
