/*
 * Keeps the state as JSON text and as a parsed object, both replaced together by inputString, so
 * that readers and countdowns refer to the same answer.
 */
#include "game/ui/common/registry/BoxAndRouletteManager.h"

#include "xlib/util/XLBase64.h"

void BoxAndRouletteManager::storeFrom(const XCAsObject* data) {
    const XCAsObject* state = data->getPropertyAsObj("RouletteAndBox");
    if (state) sharedBoxAndRouletteManager()->inputString(state->toJsonPertyString());
}

void BoxAndRouletteManager::inputString(const std::string& text) {
    _text = text;
    _state = KeptAnswer(XCAsObject::createWithJsonStr(text));
    isOutdated = false;
}

XCAsObject* BoxAndRouletteManager::state() {
    XCAsObject* state = sharedBoxAndRouletteManager()->_state.getData();
    // Before the first answer readers get an empty object, a new one at each call, so nothing
    // written to it is kept.
    return state ? state : XCAsObject::create();
}

XTickedCountdown BoxAndRouletteManager::countdown(double seconds) {
    return XTickedCountdown(sharedBoxAndRouletteManager()->_state.getCountdown(seconds));
}

std::string BoxAndRouletteManager::description(const std::string& key) {
    std::string text;
    XLBase64::decodeAndFixUTF8(state()->getPropertyStdStr(key), text);
    return text;
}
