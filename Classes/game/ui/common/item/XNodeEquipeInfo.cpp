/*
 * Fills one panel from three kinds of source. Each init reduces its source to figures, an icon and
 * a picture of the main property, and initWith puts these into the layout. The forge buttons open
 * their screens without passing the piece on.
 */
#include "game/ui/common/item/XNodeEquipeInfo.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/picture/CellParts.h"

XL_REGISTER(XNodeEquipeInfo)

bool XNodeEquipeInfo::init(XPEquip* equip) {
    if (!equip) return false;
    XLGraph* icon = equip->getIconGrah();
    // An owned piece earns the badge only with a main random of 0. A piece without an owned record
    // gets none here, while specifications and offers get it in their own init.
    if (equip->getPEquip() && equip->getPEquip()->getMainRandom() == 0) addBestBadge(icon);
    return initWith(EquipFigures(*equip), icon, equip->getMainPropertyIcon());
}

// Wraps the specification in an XPEquip, so that its figures and pictures come through the same
// getters as those of an owned piece.
bool XNodeEquipeInfo::init(XCIEquip* spec) {
    XPEquip* equip = XPEquip::create(spec);
    if (!equip) return false;
    XLGraph* icon = equip->getIconGrah();
    addBestBadge(icon);
    return initWith(EquipFigures(*equip), icon, equip->getMainPropertyIcon());
}

bool XNodeEquipeInfo::init(XCShopEquip* offer) {
    if (!offer) return false;
    XLGraph* icon = XIconCreator::getDefault()->getGraph(offer->getIcon());
    addItemFrame(icon);
    addBestBadge(icon);
    return initWith(EquipFigures(*offer), icon, XPEquip::getMainSprIcon(offer->getPartId()));
}

bool XNodeEquipeInfo::initWith(const EquipFigures& figures, Node* icon, const Sprite* mainPicture) {
    // Has to come first, since the steps below reach into the layout's nodes.
    if (!XNodeItemInfo::init()) return false;
    showIcon(icon);
    copyPicture(getMainPropSprite(), mainPicture);
    figures.showIn(getXuiNode());
    changePriceGraph();
    return true;
}

// Reads the tab only when called: a panel that stays open while the tab changes keeps its old
// currency until this runs again.
void XNodeEquipeInfo::changePriceGraph() {
    const bool costsGold = PackageTab::getPackageType() == PackageTab::GoldShop;
    getPriceGoldGraph()->setVisible(costsGold);
    getPriceCoinGraph()->setVisible(!costsGold);
}

void XNodeEquipeInfo::strengthen(Ref*) { XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Strengthen, nullptr); }

void XNodeEquipeInfo::jinglian(Ref*) { XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Refining, nullptr); }
