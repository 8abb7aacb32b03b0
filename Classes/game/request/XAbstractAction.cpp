#include "game/request/XAbstractAction.h"

#include "game/model/user/XUserProfileManager.h"
#include "service/object/XCReflection.h"
#include "xlib/reflect/XLReflection.h"

bool XAbstractAction::init() {
    setRequestObject(createRequestObject());
    return XCAction::init();
}

XCAsObject* XAbstractAction::createRequestObject() {
    std::string_view name = getClassName();
    constexpr std::string_view ending = "Action";
    if (name.starts_with('X')) name.remove_prefix(1);
    if (name.ends_with(ending)) name.remove_suffix(ending.size());
    return XLReflection::create<XCAsObject>("XCR" + std::string(name));
}

bool XAbstractAction::readyExecute() {
    if (!getRequestObject()) return true;
    fillingRequestObject(getRequestObject());
    XCAsObject* params = XCAsObject::create();
    XCReflection::clonePropertiesFromObject(getRequestObject(), params);
    setParams(params);
    return true;
}

void XAbstractAction::handleSuccessed(XCZazaCloudEvent* event) {
    XUserProfileManager::sharedManager()->handleActionResult(event);
}
