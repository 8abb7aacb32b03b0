/*
 * Holds the figure of the boss with what the server last told about him, and works out from the
 * weekly settings whether he can be fought. The figure starts disabled and hidden; setDataObj
 * stores the record and starts the countdown of his stay, and a tap hands both to the panel.
 * canShowBoss needs no figure: it picks the weekday's switch, troop and windows and compares them
 * with the server's time of day.
 */
#include "game/scene/home/XControllerBoss.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/boss/XUIBossController.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XControllerBoss)

bool XControllerBoss::init() {
    if (!XController::init(nullptr)) return false;
    setEnabled(false);
    return true;
}

void XControllerBoss::ready() {
    XController::ready();
    getNode()->setVisible(false);
}

void XControllerBoss::setDataObj(XCAsObject* data) {
    _data = data;
    // Without a record the countdown is made with 0 seconds, so the time of the boss before isn't
    // kept.
    _stay = XCountdown(data ? data->getPropertyInt("leftTime") : 0);
}

void XControllerBoss::clicked() { XUIBossController::create(getDataObj(), _stay)->showByDefaultAnim(); }

// ---------------------------------------------------------------- when he comes

// "20:30" in minutes; -1 for anything else.
static int minutesOf(const std::string& time) {
    const std::vector<std::string> parts = XLStringUtil::split(time, ':');
    if (parts.size() < 2 || parts[0].empty() || parts[1].empty()) return -1;
    // "20:30" gives 20 * 60 + 30 = 1230.
    return XLStringUtil::str2int(parts[0]) * 60 + XLStringUtil::str2int(parts[1]);
}

// The end of the window "12:00@12:30&20:00@20:30" that is open at this minute, -1 when none is.
static int endOfOpenWindow(const std::string& windows, int minute) {
    for (const std::string& window : XLStringUtil::split(windows, '&')) {
        const std::vector<std::string> times = XLStringUtil::split(window, '@');
        if (times.size() < 2) continue;
        const int start = minutesOf(times[0]), end = minutesOf(times[1]);
        // Both ends belong to the window: 12:00@12:30 is 720 to 750, and minute 750 still counts.
        // A window whose end is smaller than its start, as one across midnight, matches no minute.
        if (start >= 0 && start <= minute && minute <= end) return end;
    }
    return -1;
}

bool XControllerBoss::canShowBoss(long long* endTime, std::string* troopId) {
    const XCGActivityDefinition* settings = XGlobalDefinition::sharedInstance()->getActivityDefinition();
    const Array *isOpen = settings->getWorldBossIsOpen(), *troops = settings->getWorldBossTroop(),
                *windows = settings->getNewWorldBossStartEnd();
    if (!isOpen || !troops || !windows) return false;

    // The hours are the server's, wherever the player is.
    constexpr long long daySeconds = 86400, firstWeekday = 4;  // the clock began on a Thursday
    const long long today = XUserProfileManager::getDay();
    const auto offset = static_cast<long long>(XUserProfileManager::sharedManager()->getServerRawOffset());
    // The offset is in seconds. With 28800, eight hours ahead, the server's day begins 28800
    // seconds before the UTC day of the same number.
    const long long midnight = today * daySeconds - offset;
    const auto now = static_cast<long long>(XUserProfileManager::getCurrentTimeSeconds());
    // Sunday is 0: day 0 gives 4, a Thursday, and day 3 gives 7 % 7 = 0. The three lists of the
    // settings are read in this order.
    const int weekday = static_cast<int>((today + firstWeekday) % 7);

    const auto* open = isOpen->at<NumberBox<bool>>(weekday);
    const std::string troop = textAt(troops, weekday);
    // Whole minutes since the server's midnight: 45000 seconds are minute 750, or 12:30.
    const int end = endOfOpenWindow(textAt(windows, weekday), static_cast<int>((now - midnight) / 60));
    if (!open || !open->getValue() || troop.empty() || end < 0) return false;
    // Both results are optional, and they are written only when the answer is true.
    if (endTime) *endTime = midnight + end * 60;
    if (troopId) *troopId = troop;
    return true;
}
