/*
 * Shows a scrolling text made of the time left of the offer for new players, if it runs, and the
 * decoded description of the activity. The text is built once in viewDidLoad, so the time does not
 * count down while the panel is open. Both buttons end in the close handler, which hides the panel
 * and reports to the server.
 */
#include "game/ui/bonus/XUIDayActivity.h"

#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/NewPlayerOffer.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/time/XCountdown.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIDayActivity)

// How much time is left of the offer; empty when it does not run.
static std::string offerLine() {
    const long long rest = restOfNewPlayerOffer();
    if (rest <= 0) return "";
    // The rest is in milliseconds: 90061000 become 90061 seconds, which is at least the 86400 of
    // one day and so takes the format with days.
    const auto seconds = static_cast<int>(rest / 1000);
    const std::string time = localizedTime(seconds >= 86400 ? "%d天%02d:%02d:%02d" : "%02d:%02d:%02d", seconds);
    // The server's text is no format of ours.
    const std::string offer = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getInitNewUserDoubleString();
    return std::string("<font color=\"red\">") + XLStringUtil::replace(XLLocal::localized(offer), "%s", time) +
           "</font><br/><br/>";
}

void XUIDayActivity::viewDidLoad() {
    std::string activity;
    XLBase64::decode(XGlobalDefinition::sharedInstance()->getPublicDefinition()->getDescribe_everyDayActivity(), activity);
    showScrollingText(getContainer(), offerLine() + activity, 18);
}

void XUIDayActivity::btnDayActivityCloseClick(Ref*) {
    // XUINewHand sends 1 in the same request field, so the 2 keeps the two reports apart.
    static constexpr int activityWasRead = 2;
    hideByDefaultAnim();
    auto* action = XActionDefault::create<XCRNewHandAndEvery>();
    action->request()->setNumNewHandOrEveryActivity(activityWasRead);
    action->send();
}

void XUIDayActivity::btnDayActivityClick(Ref* sender) {
    XGamePayUtil::sharedUtil()->showPayPanel();
    btnDayActivityCloseClick(sender);
}
