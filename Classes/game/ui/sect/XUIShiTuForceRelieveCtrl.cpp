/*
 * Gives a player whose partner has refused the choice between leaving at a price and staying.
 * Leaving needs a yes in a confirm box before the request goes out, and its answer leads to
 * tellOfLeaving. Staying is sent too, but without a callback, and the panel hides at once.
 */
#include "game/ui/sect/XUIShiTuForceRelieveCtrl.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/sect/Parting.h"
#include "game/ui/sect/SectParts.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIShiTuForceRelieveCtrl)

void XUIShiTuForceRelieveCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    getLabelWhich()->setString(XLLocal::localized(getProfile()->getIsTeacher() ? "您的徒弟不同意，" : "您的师父不同意，"));
    // The gold is the same as in a peaceful parting; the fame comes from a separate figure of the
    // definition.
    getLabelAdd1()->setString(XLLocal::localized_f("注:一旦退出,双方各扣除%d元宝保证金和%d点名望;",
                                                   sectDefinition()->getOutGold(), sectDefinition()->getForceOutForChuShiPro()));
    getLabelAdd2()->setString(coolDownText());
}

void XUIShiTuForceRelieveCtrl::buttonForceRelieveClicked(Ref*) {
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝强制退出师门？", sectDefinition()->getOutGold()),
                  {this, &XUIShiTuForceRelieveCtrl::Confirm}, -1);
}

void XUIShiTuForceRelieveCtrl::Confirm(bool yes, int) {
    // A no sends nothing and leaves the panel open.
    if (yes) createRelieve(&XCRShiTuRelieve::setIsForceRelieve)->send(this, &XUIShiTuForceRelieveCtrl::getData);
}

void XUIShiTuForceRelieveCtrl::getData(XActionDefault*) { tellOfLeaving(this); }

void XUIShiTuForceRelieveCtrl::buttonThinkClicked(Ref*) {
    createRelieve(&XCRShiTuRelieve::setIsThink)->send();
    hideByDefaultAnim();
}

void XUIShiTuForceRelieveCtrl::bottonCloseCliked(Ref*) { hideByDefaultAnim(); }
