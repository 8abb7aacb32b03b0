#include "game/ui/bonus/XUIDayActivity.h"

#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/NewPlayerOffer.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/time/XCountdown.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIDayActivity)

namespace {

// What the server has written.
struct Texts {
    std::string offer;     // with a place for the time that is left; empty when it does not run
    std::string activity;  // in Base64
    bool operator==(const Texts&) const = default;

    static Texts current() {
        const auto* settings = XGlobalDefinition::sharedInstance();
        return {restOfNewPlayerOffer() > 0 ? settings->getUserProfileDefinition()->getInitNewUserDoubleString() : "",
                settings->getPublicDefinition()->getDescribe_everyDayActivity()};
    }
};

std::string offerLine(const std::string& offer) {
    if (offer.empty()) return "";
    const auto seconds = static_cast<int>(restOfNewPlayerOffer() / 1000);
    const std::string time = localizedTime(seconds >= 86400 ? "%d天%02d:%02d:%02d" : "%02d:%02d:%02d", seconds);
    // The server's text is no format of ours.
    return std::string("<font color=\"red\">") + XLStringUtil::replace(XLLocal::localized(offer), "%s", time) +
           "</font><br/><br/>";
}

}  // namespace

void XUIDayActivity::viewDidLoad() {
    XLUIViewController::viewDidLoad();
    XUserProfileNotifCenter::sharedCenter()->addValueObserver(this, &Texts::current, &XUIDayActivity::showText);
    showText();
}

void XUIDayActivity::showText() {
    const Texts texts = Texts::current();
    std::string activity;
    XLBase64::decode(texts.activity, activity);
    showScrollingText(getContainer(), offerLine(texts.offer) + activity, 18);
}

void XUIDayActivity::btnDayActivityCloseClick(Ref*) {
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
