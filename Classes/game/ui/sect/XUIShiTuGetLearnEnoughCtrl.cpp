/*
 * Claims the gold of a graduation at a click. Nothing is checked before sending: the answer says
 * whether there is something to collect, and the panel hides in either case.
 */
#include "game/ui/sect/XUIShiTuGetLearnEnoughCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuGetLearnEnoughCtrl)

void XUIShiTuGetLearnEnoughCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    getLabels()->setVisible(true);
    getButtonGet()->setString(XLLocal::localized("领取"));
}

void XUIShiTuGetLearnEnoughCtrl::buttonGetClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuTool>();
    // The fame countdown sends the same request type without this flag, which is what marks a
    // claim.
    action->request()->setIsGetReword(true);
    action->send(this, &XUIShiTuGetLearnEnoughCtrl::loadData);
}

void XUIShiTuGetLearnEnoughCtrl::loadData(XActionDefault* answer) {
    const XCAsObject* reward = answer->getData();
    if (reward->getPropertyBool("是否可以领取"))
        XWq3PopUpLabel::showReward(XLLocal::localized_f("领取出师奖励%d元宝成功", reward->getPropertyInt("可以领取元宝数")));
    hideByDefaultAnim();
}

void XUIShiTuGetLearnEnoughCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
