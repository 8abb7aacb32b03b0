/*
 * Fills the details of a gem from the gold shop and of a card that the player has. Both panels
 * refuse null before the base init, and then write into the tagged nodes of their layout. The card
 * also keeps the id of its specification, by which its button later chooses the window to open.
 */
#include "game/ui/common/goods/PackagePanels.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/navigation/XUIControllerCreator.h"
#include "game/world/XWindows.h"

XL_REGISTER(XNodeShopEquipInlayInfo)
XL_REGISTER(XNodeShopGoodInfo)

static constexpr int descriptionTag = 99;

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
    // Without a specification the card shows just its icon and name, and _itemId stays empty, so
    // the button does nothing.
    if (const auto* spec = as<XCIShopGood>(good->getIItem())) {
        _itemId = spec->getId();
        // A grade of 0 is shown as 1.
        setTagNode(levelTag, spec->getGrade() + 1);
        setTagNode(descriptionTag, spec->getDescription());
    }
    return true;
}

void XNodeShopGoodInfo::shiyong(Ref*) {
    if (_itemId == "ShopGood-1") {
        XWindows::open("XUIChangeNameCtrl");
    } else if (_itemId == "ShopGood-2" || _itemId == "ShopGood-3") {
        XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Inlay, nullptr);
        // The package controller may be null, and then there is nothing to hide.
        if (XLUIViewController* package = XGroupManager::sharedManager()->getPackageController()) package->hideByDefaultAnim();
    }
}
