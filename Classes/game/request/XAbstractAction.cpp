/*
 * Gives an action its request record and ties it to the profile that it is sent for. The record is
 * made in init, filled and copied into the parameters in readyExecute, and the answer is then
 * handled normally or as a late one, depending on whether that profile still stands.
 */
#include "game/request/XAbstractAction.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/world/XWorld.h"
#include "service/object/XCReflection.h"
#include "xlib/reflect/XLReflection.h"

bool XAbstractAction::init() {
    setRequestObject(createRequestObject());
    return XCAction::init();
}

XCAsObject* XAbstractAction::createRequestObject() {
    std::string_view name = getClassName();
    constexpr std::string_view ending = "Action";
    // "XHuntingGameCheckAction" and "HuntingGameCheckAction" both lead to "XCRHuntingGameCheck".
    if (name.starts_with('X')) name.remove_prefix(1);
    if (name.ends_with(ending)) name.remove_suffix(ending.size());
    return XLReflection::create<XCAsObject>("XCR" + std::string(name));
}

bool XAbstractAction::readyExecute() {
    // The optional tells an action not yet sent from one sent without a profile, which holds a
    // null. The RefPtr keeps the old profile alive, so a new one cannot turn up at the same
    // address.
    _sentFor.emplace(XUserProfileManager::sharedManager()->getUserProfile());
    if (!getRequestObject()) return true;
    fillingRequestObject(getRequestObject());
    XCAsObject* params = XCAsObject::create();
    XCReflection::clonePropertiesFromObject(getRequestObject(), params);
    setParams(params);
    return true;
}

// The profile stands until the cover has faded in, but the player has left the game as soon as that begins.
static bool isLeavingGame() {
    const XLWorld* world = XLRefrence::sharedRefrence()->getWorld();
    return world && world->getCurType() == XSceneType::Cover && XUserProfileManager::sharedManager()->getUserScheduler();
}

bool XAbstractAction::isProfileDropped() const {
    return _sentFor && (isLeavingGame() || _sentFor->get() != XUserProfileManager::sharedManager()->getUserProfile());
}

void XAbstractAction::handleDataBack(XCZazaCloudEvent* event) {
    if (!isProfileDropped()) return XCAction::handleDataBack(event);
    // The normal handling is skipped here, so handleSuccessed does not touch the profile.
    handleLate(event);
    if (getOutlivesProfile()) tellDelegate(event);
}

void XAbstractAction::handleSuccessed(XCZazaCloudEvent* event) {
    XUserProfileManager::sharedManager()->handleActionResult(event);
}
