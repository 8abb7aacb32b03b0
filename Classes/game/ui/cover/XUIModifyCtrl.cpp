/*
 * Changes a password with the fields of XUIRegCtrl, but with its own request and replies. The
 * base's comparison of the lower two fields does not apply, since here they hold the old password
 * and the new one.
 */
#include "game/ui/cover/XUIModifyCtrl.h"

#include "game/login/LoginServices.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIModifyCtrl)

void XUIModifyCtrl::viewDidLoad() { createFields("帐号", "旧密码", "新密码"); }

void XUIModifyCtrl::buttonComfirmClicked(Ref*) {
    XAccountPasswordModifyService* service = XAccountPasswordModifyService::create();
    service->setUsername(typed(0));
    service->setPassword(typed(1));
    service->setNewpassword(typed(2));
    ask(XGatewayType::Login, service, "", &XUIModifyCtrl::serviceRegFinished, &XUIModifyCtrl::serviceRegFailed);
}

void XUIModifyCtrl::serviceRegFinished(XCZazaCloudEvent*) {
    if (!takeAnswer()) return;
    postMessage(XLLocal::localized("修改成功"));
    hideByDefaultAnim();
}

void XUIModifyCtrl::serviceRegFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
}
