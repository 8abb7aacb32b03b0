/*
 * Reads the uid of the player's membership record, guarding against a player who has none, and
 * labels a player's war state. Text and colour are looked up by the same number, so they match.
 */
#include "game/ui/legion/LegionData.h"

#include "game/model/legion/LegionRecords.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/widget/XLLabelTTF.h"

std::string membershipUid() {
    const XCPAlliance* membership = XJTManager::getMyAlliance();
    return membership ? membership->getUid() : "";
}

void showFightingState(XLLabelTTF* label, const XCAsObject* player) {
    const int state = player->getPropertyInt("征战状态");
    label->setString(XUILogicManager::getStateName(state));
    label->setColor(XUILogicManager::getColor(state));
}
