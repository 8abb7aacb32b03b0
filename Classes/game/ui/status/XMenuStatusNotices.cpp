// What waits for the player, and the last lines of the chat.
#include "game/model/chat/ChatRecords.h"
#include "game/model/mail/MailRecords.h"
#include "game/ui/common/goods/RedDots.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/status/XMenuStatus.h"
#include "service/item/XCItemSpecManager.h"

void XMenuStatus::mailsObserverNotif() {
    if (!getMailNode()) return;
    if (isFlashMail()) getMailNode()->startLightAtion();
    else getMailNode()->stopLightAtion();
}

// Shows the main task only if the map allows it, the profile is there and its task id is a known
// item. Both pictures go together, and the button inside the task's picture goes with them.
void XMenuStatus::handleExclamation() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const bool hasTask = !_hidesMainTask && profile && XCItemSpecManager::sharedManager()->getItemForID(profile->getMainTaskId());
    show(getGrahExclamation(), hasTask);
    show(getBtnMainTask(), hasTask);
    if (!hasTask || !getGrahExclamation()) return;
    // Beats while a prize can be drawn. pulse() ignores repeated calls, so a change in the profile
    // does not disturb the rhythm.
    if (profile->getCanDrawMainTaskPrize()) pulse(getGrahExclamation(), 1.1f);
    else getGrahExclamation()->stopAllActions();
}

void XMenuStatus::handleCharge() {
    if (!getGrahCharge()) return;
    getGrahCharge()->setPositionY(getGrahCharge()->getScaleY() - 2);
    pulse(getGrahCharge(), 1.05f);
}

void XMenuStatus::shopObserverNotif() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Items left to look at light the dot even before there is a profile.
    show(getShopRed(), RedDots::isAnyLeft() || (profile && profile->getShowShopRed()));
}

void XMenuStatus::rechargeObserverNotif() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    show(getRechargeRed(), profile && profile->getShowRechargeRed());
}
