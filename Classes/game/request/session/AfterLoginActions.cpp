#include "game/request/session/AfterLoginActions.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "service/event/XCMessagingEvent.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLTimeUtil.h"

bool XSyncGlobalAction::readSettings(const XCZazaCloudEvent* event) const {
    if (!event->isSuccess() || isProfileDropped()) return true;
    const std::string settings = event->getData() ? event->getData()->getPropertyStdStr("global") : "";
    const bool isReadable = XGlobalDefinition::readText(settings, startsAnew());
    if (!startsAnew()) XUserProfileNotifCenter::sharedCenter()->postEvent(XUserProfileNotifCenter::newSettings);
    return isReadable || !startsAnew();
}

void XSyncGlobalAction::handleDataBack(XCZazaCloudEvent* event) {
    if (!readSettings(event)) {
        event = XCMessagingEvent::createWithAsObj(nullptr);
        event->setMessage(XLLocal::localized("服务器错误 (response is not json str)"));
    }
    XActionDefault::handleDataBack(event);
}

void XSyncGlobalAction::handleMissed(XCZazaCloudEvent* event) {
    readSettings(event);
    XActionDefault::handleMissed(event);
}

void XSyncTimeAction::handleSuccessed(XCZazaCloudEvent* event) {
    const XCAsObject* data = event->getData();
    if (!data || !data->hasProperty("serverTime")) return;
    const double serverSeconds = static_cast<double>(data->getPropertyLongLong("serverTime")) / 1000;
    auto* manager = XUserProfileManager::sharedManager();
    manager->setTimeDifference(serverSeconds - XLTimeUtil::currentTimeInSec());
    manager->setServerRawOffset(static_cast<float>(data->getPropertyLongLong("timeZone")) / 1000);
    if (_isDelayed) create()->execute();  // the answer may be as old as the first attempt
}

// It tells the time of its first attempt, long ago.
void XSyncTimeAction::handleMissed(XCZazaCloudEvent*) {
    if (!isProfileDropped()) create()->execute();
}

void XLoginAfterDataAction::handleSuccessed(XCZazaCloudEvent* event) {
    XAbstractAction::handleSuccessed(event);
    XCItemSpecManager::purgeSharedTextureCache();
}
