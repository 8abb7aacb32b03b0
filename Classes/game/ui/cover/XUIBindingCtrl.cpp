/*
 * Lets a guest give his account a name and a password. The button compares the two passwords and
 * then sends a bind request to the login gateway. Both replies go through takeAnswer before they
 * touch anything, and success loads the cover scene anew.
 */
#include "game/ui/cover/XUIBindingCtrl.h"

#include "game/login/LoginServices.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/cover/XUILoginCtrl.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIBindingCtrl)

void XUIBindingCtrl::viewDidLoad() {
    // The layout names the fields.
    const std::string blank(12, ' ');
    _name = XUILogicManager::getTextFieldFast(getUserContainer(), blank);
    _password = createPasswordField(getPswContainer(), blank);
    _confirmation = createPasswordField(getPswConfirmContainer(), blank);
}

void XUIBindingCtrl::postMessage(const std::string& text) { XLPostMessage(text, true); }

void XUIBindingCtrl::btnBindAccountClick(Ref*) {
    // A mismatch ends here, before any request is made, so the fields keep what was typed.
    if (_password->getString() != _confirmation->getString()) return postMessage(XLLocal::text("两次密码不一致"));
    XMACBindService* service = XMACBindService::create();
    service->setRegName(_name->getString());
    service->setRegPassword(_password->getString());
    ask(XGatewayType::Login, service, "", &XUIBindingCtrl::bindSuccessed, &XUIBindingCtrl::bindFailed);
}

void XUIBindingCtrl::bindSuccessed(XCZazaCloudEvent*) {
    if (!takeAnswer()) return;
    hideByDefaultAnim();
    getRefrence()->getWorld()->replaceScene(XSceneType::Cover);
}

void XUIBindingCtrl::bindFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
}

// Hides first, then brings up a new login panel. With skipLoginOnClose set, or inside the main
// game, nothing takes its place.
void XUIBindingCtrl::buttonClosedClicked(Ref*) {
    hideByDefaultAnim();
    if (!skipLoginOnClose && !isInMainGame()) XUILoginCtrl::create()->showByDefaultAnim();
}
