#include "game/ui/common/registry/BoxAndRouletteManager.h"

#include "xlib/util/XLBase64.h"

void BoxAndRouletteManager::storeFrom(const XCAsObject* data) {
    const XCAsObject* state = data ? data->getPropertyAsObj("RouletteAndBox") : nullptr;
    if (state) sharedBoxAndRouletteManager()->inputString(state->toJsonPertyString());
}

XCAsObject* BoxAndRouletteManager::state() {
    XCAsObject* state = XCAsObject::createWithJsonStr(sharedBoxAndRouletteManager()->getStringData());
    return state ? state : XCAsObject::create();
}

std::string BoxAndRouletteManager::description(const std::string& key) {
    std::string text;
    XLBase64::decodeAndFixUTF8(state()->getPropertyStdStr(key), text);
    return text;
}
