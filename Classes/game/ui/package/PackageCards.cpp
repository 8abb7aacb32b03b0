/*
 * Fills the cards that describe a gem on offer, a player's card, a talent, pearls or a piece of
 * equipment for sale. The inits that take a record refuse null before setting up the base, then
 * write into the layout's tagged nodes. The buttons of cards, talents and pearls lead to the
 * window where the thing is used, and most of these ways also hide the package.
 */
#include "game/ui/package/PackageCards.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/item/EquipFigures.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"
#include "game/ui/package/PackageEntries.h"
#include "game/world/XWindows.h"

XL_REGISTER(XNodeShopEquipInlayInfo)
XL_REGISTER(XNodeShopGoodInfo)
XL_REGISTER(XNodePackageTalentInfo)
XL_REGISTER(XNodeShopUserInfo)
XL_REGISTER(XUIPackageEquipSellInfoController)

static constexpr int descriptionTag = 99, pearlPicture = 1170;

static void hidePackage() {
    // Without a package controller there is nothing to hide, and the call does nothing.
    if (XLUIViewController* package = XGroupManager::sharedManager()->getPackageController()) package->hideByDefaultAnim();
}

// ---------------------------------------------------------------- gems on offer, and cards

bool XNodeShopEquipInlayInfo::init(XCShopEquip* offer) {
    constexpr int noteTag = 1, priceTag = 2;
    if (!offer || !XNodeItemInfo::init()) return false;
    XLGraph* icon = XIconCreator::getDefault()->getGraph(offer->getIcon());
    addItemFrame(icon);
    showIcon(icon);
    setTagNode(nameTag, offer->getName());
    setTagNode(levelTag, offer->getMainBase());
    setTagNode(descriptionTag, offer->getColor());  // where the offer of a gem has its description
    setTagNode(noteTag, "");
    setTagNode(priceTag, offer->getGold());
    getChangePropSprite()->setVisible(true);
    return true;
}

bool XNodeShopGoodInfo::init(XPShopGood* good) {
    if (!good || !XNodeItemInfo::init()) return false;
    setupIcon(good);
    setTagNode(nameTag, good->getName());
    // If the record has no card spec, the item id stays empty and the button does nothing.
    if (const auto* spec = as<XCIShopGood>(good->getIItem())) {
        _itemId = spec->getId();
        // Grades count from 0 in the spec but from 1 on the card, so grade 0 is shown as 1.
        setTagNode(levelTag, spec->getGrade() + 1);
        setTagNode(descriptionTag, spec->getDescription());
    }
    return true;
}

// The first card opens its window over the package, which stays; the second and third lead to the
// inlay window and hide it. Any other id is ignored.
void XNodeShopGoodInfo::shiyong(Ref*) {
    if (_itemId == "ShopGood-1") {
        XWindows::open("XUIChangeNameCtrl");
    } else if (_itemId == "ShopGood-2" || _itemId == "ShopGood-3") {
        XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Inlay, nullptr);
        hidePackage();
    }
}

// ---------------------------------------------------------------- talents

bool XNodePackageTalentInfo::init(XCAsObject* talent) {
    if (!talent || !XNodeItemInfo::init()) return false;
    const int type = talent->getPropertyInt("type");
    // A talent without a picture still gets its card, only without the icon.
    if (XLGraph* picture = createTalentPicture(talent->getPropertyInt("天赋图片"), talent->getPropertyStdStr("颜色图片"), type)) {
        picture->setScale(type == greatTalentType ? 0.6f : 0.7f);
        showIcon(picture);
    }
    setTagNode(nameTag, talent->getPropertyStdStr("名字"));
    setTagNode(levelTag, talent->getPropertyInt("品阶"));
    setTagNode(descriptionTag, talent->getPropertyStdStr("描述"));

    XLTableView* attributes = XLTableView::createIn(getItemsContainer(), this, "暂无副属性");
    attributes->getLabelEmpty()->setFontSize(30);
    attributes->setPadding(2);
    // The card is the table's delegate, so tableViewSetupCell builds a row for each of these
    // attributes.
    attributes->setItems(talent->getPropertyArray("副属性"), false);
    return true;
}

void XNodePackageTalentInfo::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* row = XNodeTalentLeftStrengCell::create();
    row->loadData(as<XCAsObject>(cell->getItem()));
    // The offset is added to the position the icon already has, which lifts it by 3.
    row->getIcon()->setPosition(row->getIcon()->getPosition() + Vec2{0, 3});
    // The rows are only for reading, so they cannot be selected.
    cell->setCanSelected(false);
    cell->setContent(row);
}

void XNodePackageTalentInfo::shiyong(Ref*) {
    // The package is hidden only if the picker has opened; on null it stays in view.
    if (XWindows::open("XUIHeroSelectCtrl")) hidePackage();
}

// ---------------------------------------------------------------- pearls

bool XNodeShopUserInfo::init(const std::string& key) {
    // Calls the init of XLXUINode directly with this class's layout name, where the other cards go
    // through XNodeItemInfo.
    if (!XLXUINode::init(getLayoutName())) return false;
    _isPearl = key == pearlEntry;
    // Another key still makes a valid card, but nothing is written into it and its button stays
    // without effect.
    if (!_isPearl) return true;
    showIcon(commonPicture(pearlPicture));
    setTagNode(nameTag, "珍珠");
    setTagNode(descriptionTag, "一种特殊资源，可以在商城购买特殊商品");
    return true;
}

void XNodeShopUserInfo::shiyong(Ref*) {
    // The order matters: the mall is tried only for pearls, and the package is hidden only if the
    // mall could be shown.
    if (_isPearl && XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::ShopMall, nullptr)) hidePackage();
}

// ---------------------------------------------------------------- equipment for sale

bool XUIPackageEquipSellInfoController::init(XPEquip* equip) {
    if (!equip || !XNodeItemInfo::init()) return false;
    XLGraph* icon = equip->getIconGrah();
    // A main random of 0 earns the badge for the best. Equipment without a PEquip gets none.
    if (equip->getPEquip() && equip->getPEquip()->getMainRandom() == 0) addBestBadge(icon);
    showIcon(icon);
    copyPicture(getMainPropSprite(), equip->getMainPropertyIcon());
    EquipFigures(*equip).showIn(getXuiNode());
    // Exactly one price picture is visible: gold in the gold shop's tab, coins in every other.
    const bool isInGold = PackageTab::getPackageType() == PackageTab::GoldShop;
    getPriceGoldGraph()->setVisible(isInGold);
    getPriceCoinGraph()->setVisible(!isInGold);
    return true;
}
