/*
 * Fills the cells of the top-up lists from a product and its place in the list. The two simple
 * cells share refreshWithProduct and differ only in their layout and in mainLineOf. The mall's
 * cell shows a product if it gets one, and otherwise, at two fixed places, an entry to something
 * else. Its layout holds the nodes for all these cases at once, so each path hides what it doesn't
 * need and shifts the rest.
 */
#include "game/ui/recharge/ProductUnits.h"

#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"

#include <span>

XL_REGISTER(XNodeAppStoreRechargeUnit)
XL_REGISTER(XNodeAndroidRechargeUnit)
XL_REGISTER(XNodeNewAppStoreRechargeUnit)

namespace {

constexpr int listPictures[] = {412, 411, 410, 415, 407, 414};
constexpr int mallPictures[] = {0, 413, 414, 407, 415, 410, 411, 412};

// Places beyond the table have its last picture.
void showPicture(XLGraph* graph, std::span<const int> pictures, int index) {
    // In listPictures place 2 gives 410, while 9 and -1 both give the last one, 414. The signed
    // size lets the negative index be compared without a conversion.
    copyPicture(graph, commonPicture(index >= 0 && index < std::ssize(pictures) ? pictures[index] : pictures.back()));
}

void moveBy(Node* node, Vec2 way) { node->setPosition(node->getPosition() + way); }

}  // namespace

void XNodeAppStoreRechargeUnit::refreshWithProduct(Ref* item, int index) {
    const auto* product = as<XPurchaseProduct>(item);
    getLabelGold()->setString(product ? mainLineOf(*product) : "product = null");
    getLabelGift()->setString(product ? product->getDescriptionGift() : "product = null");
    // Without a product the labels say so and the picture stays as it was.
    if (product) showPicture(getGraph(), listPictures, index);
}

std::string XNodeAppStoreRechargeUnit::mainLineOf(const XPurchaseProduct& product) const {
    return product.getDescriptionFixedPayment();
}

std::string XNodeAndroidRechargeUnit::mainLineOf(const XPurchaseProduct& product) const { return product.getDescription(); }

// ---------------------------------------------------------------- in the malls

static constexpr Vec2 ontoTheBonusLine{0, -10};

bool XNodeNewAppStoreRechargeUnit::init() {
    if (!XLXUIRow::init()) return false;
    getIconRed()->setVisible(false);
    getLableDouble()->setRotation(45);
    return true;
}

void XNodeNewAppStoreRechargeUnit::refreshWithProduct(Ref* item, int index, int badgeKind) {
    const auto* product = as<XPurchaseProduct>(item);
    // Lets 1, 2 and 3 through and hides the label for any other kind, as it does when there is no
    // product.
    getLableDouble()->setVisible(product && badgeKind >= DoubleXuanbi && badgeKind <= Both);
    // Both counts as double here, since only GoldGift by itself gets the other text.
    getLableDouble()->setString(XLLocal::localized(badgeKind == GoldGift ? "送元宝" : "双倍"));
    // A missing product at any place but the two entries leaves the rest of the cell as the layout
    // has it.
    if (product) showProduct(*product, index);
    else if (index == vipEntry || index == cardEntry) showEntry(index);
}

void XNodeNewAppStoreRechargeUnit::showProduct(const XPurchaseProduct& product, int index) {
    constexpr long long bonusPerYuan = 10;
    // These lines and the short label belong to the entries and would otherwise lie over the
    // product.
    showVipLines(false);
    getLabelShortVip()->setVisible(false);
    showPicture(getGraph(), mallPictures, index);
    getLabelBefore()->setString(std::to_string(product.getGold()));
    getLabelAdd()->setString(XLLocal::localized("玄币"));
    getLabelMoney()->setString(XLLocal::localized_f("￥%d", product.getPayment()));
    // A payment of 30 shows 300. The factor is a long long, so the multiplication is done in that
    // type and not in int.
    getLabelSend()->setString(std::to_string(bonusPerYuan * product.getPayment()));

    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // The bonus belongs to the first top-up, so it stays visible until that is complete, and also
    // while no profile is there. Afterwards its lines go, and the picture moves down by 10 and
    // grows by a tenth into the room they leave.
    if (!profile || !profile->getIsCompleteFirstCharge()) return;
    hideBonus();
    moveBy(getGraph(), ontoTheBonusLine);
    getGraph()->setScale(1.1f);
}

void XNodeNewAppStoreRechargeUnit::showEntry(int index) {
    const bool isVip = index == vipEntry;
    hideBonus();
    setAllVisible({getLabelBefore(), getLabelMoney()}, false);
    showVipLines(isVip);
    // Exactly one of two sets is seen: the five VIP lines for the VIP entry, or the picture with
    // the short label for the cards.
    setAllVisible({getGraph(), getLabelShortVip()}, !isVip);
    moveBy(getGraph(), ontoTheBonusLine);
    getLabelAdd()->setString(XLLocal::localized(isVip ? "专属VIP稀有标志" : "每日元宝、军令奖励"));
    moveBy(getLabelAdd(), {-17, 0});
}

void XNodeNewAppStoreRechargeUnit::hideBonus() {
    setAllVisible({getLabelSend(), getLabelSend1(), getLabelSend2(), getIconGold()}, false);
}

void XNodeNewAppStoreRechargeUnit::showVipLines(bool isShown) {
    setAllVisible({getLabelVip(), getLabelVip1(), getLabelVip2(), getLabelVip3(), getLabelVip4()}, isShown);
}
