/*
 * Gathers the figures of a piece of equipment from an owned piece, its definition or a shop's
 * offer, and writes them into a layout. The constructors settle the differences between the
 * sources, so showIn treats all alike. showEquipIcon works apart from them and fills a sprite with
 * the picture.
 */
#include "game/ui/common/item/EquipFigures.h"

#include "game/model/shop/XCShopEquip.h"
#include "game/model/view/QualityColor.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/item/XNodeItemInfo.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/util/XLRead.h"

EquipFigures::EquipFigures(XPEquip& equip)
    : name(equip.getName()), mainName(equip.getMainPropertyName()), color(equip.getColor()), main(equip.getMainPropertyValue()) {
    const XCIEquip* spec = equip.getIEquip();
    // The limit comes from the definition even for an owned piece, whose other figures are its
    // own.
    if (spec) limit = spec->getLimit();
    if (const XCPEquip* owned = equip.getPEquip()) {
        soldiers = owned->getSoldierMax();
        beatback = owned->getBeatback();
        crit = owned->getCrit();
        decrease = owned->getDecrease();
        price = owned->getSellingPrice();
    } else if (spec) {
        soldiers = spec->getSoldier();
        // The definition has these three in a form that intAt reads, and the entry at index 0
        // counts.
        beatback = intAt(spec->getBeatback(), 0);
        crit = intAt(spec->getCrit(), 0);
        decrease = intAt(spec->getDecrease(), 0);
        price = spec->getCoin();
    }
}

EquipFigures::EquipFigures(const XCShopEquip& offer)
    : name(offer.getName()),
      mainName(XPEquip::mainPropertyNameOf(offer.getPartId())),
      color(qualityColor(offer.getColor())),
      limit(offer.getLimit()),
      main(offer.getMainBase()),
      soldiers(offer.getSoldier()),
      beatback(offer.getBeatback()),
      crit(offer.getCrit()),
      decrease(offer.getDecrease()),
      price(offer.getVqMoney()) {}

void EquipFigures::showIn(XLNode* layout) const {
    // The tags run from 1 for main to 7 for mainName and must match the layout; a new name in
    // between would shift those after it.
    enum { mainTag = 1, soldiersTag, beatbackTag, critTag, decreaseTag, priceTag, mainNameTag };
    layout->tsetString(XNodeItemInfo::nameTag, name, color);
    layout->tsetNumber(XNodeItemInfo::levelTag, limit);
    layout->tsetString(mainNameTag, mainName);
    layout->tsetNumber(mainTag, main);
    layout->tsetNumber(soldiersTag, soldiers);
    layout->tsetNumber(beatbackTag, beatback);
    layout->tsetNumber(critTag, crit);
    layout->tsetNumber(decreaseTag, decrease);
    layout->tsetNumber(priceTag, price);
}

void showEquipIcon(Sprite* picture, XPEquip* equip) {
    picture->setVisible(equip);
    // Removes the badge of the piece shown before, also when there is no new one.
    picture->removeAllChildren();
    if (!equip) return;
    copyPicture(picture, XIconCreator::getDefault()->getGraph(equip->getIconName()));
    // Only an owned piece can get the badge, and only with a main random of exactly 0.
    if (equip->getPEquip() && equip->getPEquip()->getMainRandom() == 0) addBestBadge(picture);
}
