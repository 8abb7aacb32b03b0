/*
 * Copies a troop's icon onto a sprite and fills the two labels about its drop, looking the item up
 * by the id in the troop's record.
 */
#include "game/ui/common/battle/TroopCaptions.h"

#include "game/model/item/XCIItem.h"
#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

void showTroopHead(Sprite* head, XCITroop* troop) {
    copyPicture(head, XLGraph::createWithTexture(XIconCreator::getDefault()->getTexture(troop)));
}

void showTroopDrop(XLLabelTTF* name, XLLabelTTF* chance, const XCITroop* troop, const std::string& chanceWord) {
    const std::string& id = troop->getDropItem();
    auto* drop = as<XCIItem>(XCItemSpecManager::sharedManager()->getItemForID(id));
    chance->setVisible(drop);
    if (!drop) {
        // An earlier call may have left the colour of its item on the label.
        name->setColor(0xFFFFFF);
        // An empty id means that nothing drops. An id without a matching item is printed, so that
        // the gap in the definitions can be traced.
        return name->setString(id.empty() ? XLLocal::localized("无") : XLLocal::localized_f("物品未找到(%s)", id.c_str()));
    }
    chance->setString(XLLocal::localized_f("（%s）", XLLocal::localized(chanceWord).c_str()));
    if (auto* equipment = as<XPEquip>(XModelInterface::createWithModel(drop))) name->setColor(equipment->getColor());
    name->setString(drop->getName());
}
