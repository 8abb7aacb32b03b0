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

// With a place for the time that is left; empty when the offer does not run.
static std::string offerText() {
    const auto* settings = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    return restOfNewPlayerOffer() > 0 ? settings->getInitNewUserDoubleString() : "";
}

static std::string offerLine(const std::string& offer) {
    if (offer.empty()) return "";
    const auto seconds = static_cast<int>(restOfNewPlayerOffer() / 1000);
    const std::string time = localizedTime(seconds >= 86400 ? "%d天%02d:%02d:%02d" : "%02d:%02d:%02d", seconds);
    // The server's text is no format of ours.
    return std::string("<font color=\"red\">") + XLStringUtil::replace(XLLocal::localized(offer), "%s", time) +
           "</font><br/><br/>";
}

void XUIDayActivity::viewDidLoad() {
    XLUIViewController::viewDidLoad();
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XUIDayActivity::showText, {center->newSettings});
    showText();
}

// While the server's words are the same, only the time goes on, where the player is reading.
void XUIDayActivity::showText() {
    const std::string offer = offerText();
    const std::string encoded = XGlobalDefinition::sharedInstance()->getPublicDefinition()->getDescribe_everyDayActivity();
    const std::string words = offer + encoded;
    const bool isNew = std::exchange(_words, words) != words;
    const Vec2 place = _view ? _view->getContentOffset() : Vec2();
    std::string activity;
    XLBase64::decode(encoded, activity);
    _view = showScrollingText(getContainer(), offerLine(offer) + activity, 18);
    if (!isNew && _view) _view->setContentOffset(place);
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
