/*
 * Leads a new player through a gift in steps: open an address, come back, claim. The step is kept
 * in the shared XNewHandUtil, not in the panel, and setBtnShow derives from it which button is
 * visible. The panel registers setBtnShow there while it is open, so that a step changed elsewhere
 * can reach it.
 */
#include "game/ui/bonus/XUINewHand.h"

#include "game/login/XServerManager.h"
#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/NewPlayerGift.h"
#include "game/model/prize/XNewHandUtil.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"

XL_REGISTER(XUINewHand)

static XNewHandUtil* progress() { return XNewHandUtil::sharedXNewHandUtil(); }

void XUINewHand::viewDidLoad() {
    progress()->setPanel(this, &XUINewHand::setBtnShow);
    setBtnShow();
    std::string text;
    XLBase64::decode(XGlobalDefinition::sharedInstance()->getPublicDefinition()->getDescribe_everyNewHand(), text);
    showScrollingText(getContainer(), text, 18);
}

// Nothing and LinkOpened show the address button, BackInGame shows the claim button, and Claimed
// shows neither.
void XUINewHand::setBtnShow() {
    static constexpr int addressTag = 100, claimTag = 101;
    const int step = progress()->getNewHandNum();
    getXuiNode()->getChildByTag(addressTag)->setVisible(step == XNewHandUtil::Nothing || step == XNewHandUtil::LinkOpened);
    getXuiNode()->getChildByTag(claimTag)->setVisible(step == XNewHandUtil::BackInGame);
}

void XUINewHand::btnNewHandCloseClick(Ref*) {
    // The shared object outlives the panel, so it must let go of the panel before that one goes
    // away.
    progress()->clearPanel();
    hideByDefaultAnim();
}

void XUINewHand::btnNewHandClick(Ref*) {
    const std::string address = newPlayerGiftAddress();
    // With no address the step stays as it is.
    if (address.empty()) return;
    progress()->updateNewHandNum(XNewHandUtil::LinkOpened);
    XServerManager::openURLPL(address);
}

void XUINewHand::btnNewHandClick2(Ref*) {
    static constexpr int giftIsClaimed = 1;
    auto* action = XActionDefault::create<XCRNewHandAndEvery>();
    action->request()->setNumNewHandOrEveryActivity(giftIsClaimed);
    action->send(this, &XUINewHand::handleActiveS);
}

void XUINewHand::handleActiveS() {
    progress()->updateNewHandNum(XNewHandUtil::Claimed);
    setBtnShow();
    XWq3PopUpLabel::rise(XLLocal::localized("领取成功"), nullptr);
}
