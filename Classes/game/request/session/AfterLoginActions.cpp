/*
 * Takes in the answers that set up a session: settings, server clock and the player's data.
 * Settings are read before the base class sees the answer, so that an unusable text can still turn
 * it into a failure.
 */
#include "game/request/session/AfterLoginActions.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "service/event/XCMessagingEvent.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

void XSyncGlobalAction::handleDataBack(XCZazaCloudEvent* event) {
    const std::string settings = event->getData() ? event->getData()->getPropertyStdStr("global") : "";
    // A failed answer counts as readable, which keeps its own error message. The order also keeps
    // readText from running for a failed answer or a dropped profile.
    const bool isReadable = !event->isSuccess() || isProfileDropped() || XGlobalDefinition::readText(settings, startsAnew());
    if (!isReadable && startsAnew()) {
        event = XCMessagingEvent::createWithAsObj(nullptr);
        event->setMessage(XLLocal::localized("服务器错误 (response is not json str)"));
    } else if (event->isSuccess() && !isProfileDropped() && !startsAnew()) {
        XUserProfileNotifCenter::sharedCenter()->postEvent(XUserProfileNotifCenter::newSettings);
    }
    XActionDefault::handleDataBack(event);
}

void XSyncTimeAction::handleSuccessed(XCZazaCloudEvent* event) {
    constexpr long long slowMillis = 2000;
    const XCAsObject* data = event->getData();
    const long long taken = XLTimeUtil::currentTimeInMS() - _begin;
    // A second answer only replaces the first if it was quicker: after 5000 ms, one of 6000 is
    // ignored and one of 1200 is used.
    if (!data || !data->hasProperty("serverTime") || (_slowAnswer && taken >= _slowAnswer)) return;
    const double serverSeconds = static_cast<double>(data->getPropertyLongLong("serverTime")) / 1000;
    auto* manager = XUserProfileManager::sharedManager();
    manager->setTimeDifference(serverSeconds - XLTimeUtil::currentTimeInSec());
    // Both values come in milliseconds and are kept in seconds: a timeZone of 28800000 becomes
    // 28800, eight hours.
    manager->setServerRawOffset(static_cast<float>(data->getPropertyLongLong("timeZone")) / 1000);
    // A repeated request ends here, so there are at most two.
    if (_slowAnswer || taken <= slowMillis) return;
    XSyncTimeAction* again = create();
    again->_slowAnswer = taken;
    again->execute();
}

void XLoginAfterDataAction::handleSuccessed(XCZazaCloudEvent* event) {
    XAbstractAction::handleSuccessed(event);
    XCItemSpecManager::purgeSharedTextureCache();
}
