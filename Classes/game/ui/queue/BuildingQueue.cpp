/*
 * Turns a place in the window into a kind of queue and an index within that kind, and tells from
 * the profile whether the queue is owned and locked. Owning is nothing but the length of the
 * profile's lock array for the kind, and the price of the next queue follows from the same count.
 * The press method opens the cool-down or asks about a purchase, and buyNext sends the purchase.
 */
#include "game/ui/queue/BuildingQueue.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

static const XCGBuildingDefinition* buildings() { return XGlobalDefinition::sharedInstance()->getBuildingDefinition(); }

// One for each queue of the kind that he owns; null when he has none.
static const Array* locksOf(int kind, const XCUserProfile& profile) {
    return profile.getPropertyArray(coolDownOfKind(kind)->lock);
}

static int countOwned(int kind, const XCUserProfile& profile) {
    const Array* locks = locksOf(kind, profile);
    return locks ? locks->count() : 0;
}

bool BuildingQueue::checkFreeQueues(const XCUserProfile* profile) {
    if (profile && countOwned(CoolDown::FreeQueue, *profile) > 0) return true;
    XLPostMessage("BuildingFreeQueuesLocked == NULL || frees count <= 0 ?!");
    return false;
}

BuildingQueue BuildingQueue::atPlace(int place, const XCUserProfile& profile) {
    // With 2 free queues and 3 for sale, places 0 and 1 are free, places 2 to 4 are paid queues 0
    // to 2, and place 5 is VIP queue 0.
    const int pastFree = place - countOwned(CoolDown::FreeQueue, profile);
    // A negative maximum counts as none. Left at -1, it would make the first VIP queue number 1
    // instead of 0.
    const int forSale = std::max(buildings()->getBuildingPayedQueuesMax(), 0);
    if (pastFree < 0) return {CoolDown::FreeQueue, place};
    if (pastFree < forSale) return {CoolDown::PaidQueue, pastFree};
    return {CoolDown::VipQueue, pastFree - forSale};
}

bool BuildingQueue::isOwned(const XCUserProfile& profile) const { return index >= 0 && index < countOwned(kind, profile); }

bool BuildingQueue::isLocked(const XCUserProfile& profile) const {
    const auto* lock = objectAt<NumberBox<bool>>(locksOf(kind, profile), index);
    // A queue without an entry is not locked.
    return lock && lock->getValue();
}

void BuildingQueue::showCoolDown() const { XUICoolingTimeController::create(kind, index)->showByDefaultAnim(); }

// ---------------------------------------------------------------- buying

static int priceOfNext(const XCUserProfile& profile) {
    // Each paid queue costs one step more than the last: at 10 gold a step, with 2 owned, the next
    // costs 30. The 1LL makes the product a long long, so one too big for an int is capped below.
    const long long price = buildings()->getBuildingQueuesGold() * (countOwned(CoolDown::PaidQueue, profile) + 1LL);
    return static_cast<int>(std::min<long long>(price, std::numeric_limits<int>::max()));
}

std::string BuildingQueue::questionToBuy(const XCUserProfile& profile) {
    return XLLocal::localized("开启“建筑队列”需要") + "\n" + XLLocal::localized_f("%d元宝", priceOfNext(profile)) + "\n" +
           XLLocal::localized("确定开启");
}

void BuildingQueue::buyNext(const XCUserProfile& profile) {
    // The price is worked out again from the profile as it is now, after the player's answer.
    if (XGamePayUtil::sharedUtil()->isGoldEnough(priceOfNext(profile), true))
        XActionDefault::create("BuyBuildingQueuesAction")->send();
}
