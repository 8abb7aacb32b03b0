/*
 * Shows how many observations have been used and the time of the cooldown, and carries one
 * observation from the tap to its result. A tap leads either to the cooldown window or to a
 * request. The answer starts an effect, and the event, the pearls and the new count wait until the
 * effect calls back.
 */
#include "game/ui/farmhouse/XNodeHouseObserve.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/event/EventRecords.h"
#include "game/model/user/CoolDownIdle.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/event/MailedPearls.h"
#include "game/ui/common/event/XUIHeroEventController.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeHouseObserve)

static const XCGEventDefinition* events() { return XGlobalDefinition::sharedInstance()->getEventDefinition(); }

bool XNodeHouseObserve::init() {
    if (!XNodeProfilePage::init()) return false;
    refreshUI();
    const CoolDown* coolDown = coolDownOfKind(CoolDown::Observation);
    getLabelCDTime()->startTimer(coolDown->lock, coolDown->end);
    return true;
}

void XNodeHouseObserve::refreshUI() {
    getLabelTimes()->setString(CoolDownUses{getProfile()->getEventTimes(), events()->getEventTimeMax()}.getText());
}

void XNodeHouseObserve::buttonObserveClicked(Ref*) {
    // While the lock is set, the tap opens the cooldown window and sends nothing to the server.
    if (getProfile()->getEventPeopleLocked()) XUICoolingTimeController::create(CoolDown::Observation)->showByDefaultAnim();
    else buttonObserveClickedLate();
}

void XNodeHouseObserve::buttonObserveClickedLate() {
    auto* action = XActionDefault::create<XCRTriggerEvent>();
    action->request()->setEventType(events()->getEventTypePeople());
    action->send(this, &XNodeHouseObserve::actionSuccessed);
}

void XNodeHouseObserve::actionSuccessed(XActionDefault* action) {
    static constexpr Vec2 onTheButton{662, 96};
    const XCAsObject* data = action->getData();
    // Both values are read now and copied into the callback, which runs later and so need not rely
    // on the action still being there.
    const std::string eventId = asText(data->getProperty("eventID"));
    const int pearls = data->getPropertyInt("pearl");
    playEffect(
        {.animation = "ui_texiao_xuncha", .sound = "yx_ticha.mp3", .parent = this, .position = onTheButton, .covers = true}, this,
        [this, eventId, pearls] { actionSuccessedLate(eventId, pearls); });
}

void XNodeHouseObserve::actionSuccessedLate(const std::string& eventId, int pearls) {
    XUIHeroEventController::showEvent(eventId);
    tellOfMailedPearls(this, "累计体察民情次数达标", pearls);
    refreshUI();
}
