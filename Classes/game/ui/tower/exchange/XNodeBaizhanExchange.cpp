/*
 * Offers pieces of equipment picked from the specifications and not from a list of the server.
 * init gathers them in _equips, one row for each part, and refreshUI draws them. Unit i stands for
 * _equips[i], where null marks an empty place, so _equips must hold at least as many entries as
 * there are units.
 */
#include "game/ui/tower/exchange/XNodeBaizhanExchange.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/request/XActionDefault.h"
#include "game/request/tower/TowerRequests.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/tower/exchange/ExchangeDetails.h"
#include "service/item/XCItemSpecManager.h"

XL_REGISTER(XNodeBaizhanExchange)

static const XCGEquipDefinition* equipment() { return XGlobalDefinition::sharedInstance()->getEquipDefinition(); }

bool XNodeBaizhanExchange::init() {
    if (!initWith(Dress)) return false;
    initItems();
    refreshUI();
    return true;
}

void XNodeBaizhanExchange::initItems() {
    const XCGEquipDefinition* parts = equipment();
    // The order of the parts here is the order of the rows in the grid.
    for (int part :
         {parts->getEquipTypeBook(), parts->getEquipTypeMounts(), parts->getEquipTypeShield(), parts->getEquipTypeHelmet()})
        addPartID(part);
}

void XNodeBaizhanExchange::addPartID(int partId) {
    constexpr size_t perRow = 4;
    const size_t endOfRow = _equips.size() + perRow;
    const Array* specs = XCItemSpecManager::sharedManager()->getItemsForGroupID("IEquip");
    for (int i = 0; specs && i < specs->count(); ++i) {
        auto* spec = specs->at<XCIEquip>(i);
        if (spec && spec->getPartId() == partId && spec->getSaleType() == equipment()->getSaleTypeCrystalExchange())
            _equips.emplace_back(XPEquip::create(spec));
    }
    // Brings the row to exactly four places, so that the next part starts a new one. Two pieces
    // found are followed by two nulls; of five, the last is cut off.
    _equips.resize(endOfRow);
}

void XNodeBaizhanExchange::refreshUI() {
    for (int i = 0; i < getUnits()->count(); ++i) {
        auto* unit = getUnits()->at<XLMenuItem>(i);
        unit->setVisible(_equips[i]);
        if (!_equips[i]) continue;
        // Taken before the texture changes, because the new picture may bring its own size and has
        // to be scaled back to the slot.
        const Size slot = unit->getContentSize();
        unit->setNormalTexture(XIconCreator::getDefault()->getGraph(_equips[i]->getIconName()));
        addItemFrame(unit);
        XLNodeUtil::scaleToSize(unit, slot, true);
    }
}

void XNodeBaizhanExchange::choose(int index) {
    // An empty place clears the choice; XNodeEquipInfo2 then refuses the null piece, and
    // buttonExchangeClicked sends nothing.
    _chosen = _equips[index];
    showDetails(XNodeEquipInfo2::create(_chosen.get()), CardEntry::FromLeft);
}

void XNodeBaizhanExchange::buttonExchangeClicked(Ref*) {
    if (!_chosen) return;
    auto* action = XActionDefault::create<XCRCrystalEquipExchange>();
    action->request()->setEquipItemId(_chosen->getIEquip()->getId());
    announce(action, _chosen->getIEquip()->getName());
    action->send();
}

void XNodeBaizhanExchange::buttonDressEquip(Ref*) {
    XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::HeroEquip, this);
}
