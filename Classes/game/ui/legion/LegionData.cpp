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

XCAsObject* entryOf(Ref* item) {
    auto* entry = as<XCAsObject>(item);
    return entry ? entry : XCAsObject::create();
}

Array* listIn(const XCAsObject* object, const char* key) {
    Array* list = object ? object->getPropertyArray(key) : nullptr;
    return list ? list : Array::create();
}

Array* listIn(const XActionDefault* answered, const char* objectKey, const char* listKey) {
    return listIn(objectIn(answered, objectKey), listKey);
}

void showIfPresent(XLLabelTTF* label, const XCAsObject* entry, const char* key) {
    if (const char* text = entry->getPropertyStr(key)) label->setString(text);
}

void showFightingState(XLLabelTTF* label, const XCAsObject* player) {
    const int state = player->getPropertyInt("征战状态");
    label->setString(XUILogicManager::getStateName(state));
    label->setColor(XUILogicManager::getColor(state));
}
