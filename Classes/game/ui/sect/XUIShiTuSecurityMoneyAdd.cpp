/*
 * Shows the deposit that the sect needs, sends the payment and tells of its success when the
 * answer comes. The price text is written in profileChanged alone, which viewDidLoad calls once
 * for the first display.
 */
#include "game/ui/sect/XUIShiTuSecurityMoneyAdd.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/sect/SectParts.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuSecurityMoneyAdd)

void XUIShiTuSecurityMoneyAdd::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    profileChanged();
}

void XUIShiTuSecurityMoneyAdd::profileChanged() {
    getLabelAdd()->setString(XLLocal::localized_f("注：师门保证金需%d元宝哦", sectDefinition()->getNeedGold()));
}

void XUIShiTuSecurityMoneyAdd::bottonOkCliked(Ref*) {
    // The request is given no amount here, so the price on the label is for the player to read
    // only.
    XActionDefault::create<XCRShiTuAddSecurityMoney>()->send(this, &XUIShiTuSecurityMoneyAdd::getData);
}

void XUIShiTuSecurityMoneyAdd::getData(XActionDefault*) {
    XWq3PopUpLabel::showReward(XLLocal::localized("师门保证金缴纳成功!"));
    hideByDefaultAnim();
}

void XUIShiTuSecurityMoneyAdd::bottonCloseCliked(Ref*) { hideByDefaultAnim(); }
