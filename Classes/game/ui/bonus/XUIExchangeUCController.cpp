/*
 * Sends the code that the player typed to the server and shows the gift that comes back. The input
 * field is made in viewDidLoad, and the click handler relies on it.
 */
#include "game/ui/bonus/XUIExchangeUCController.h"

#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIExchangeUCController)

void XUIExchangeUCController::viewDidLoad() {
    _codeField = XUILogicManager::getTextFieldFast(getInputContainer(), XLLocal::localized("输入兑换码"), 20);
    _codeField->setAlignment(AlignX::Center, AlignY::Center);
}

void XUIExchangeUCController::buttonExchangeClicked(Ref*) {
    const std::string code = _codeField->getString();
    if (code.empty()) return;
    auto* action = XActionDefault::create<XCRUseCode>();
    action->request()->setCode(code);
    action->send(this, &XUIExchangeUCController::exchangeActionSuccessed);
}

void XUIExchangeUCController::exchangeActionSuccessed(XActionDefault* action) {
    const std::string gift = action->getData()->getPropertyStdStr("describe");
    // Without a description there is nothing to show, and the panel stays open for another code.
    if (gift.empty()) return;
    XWq3PopUpLabel::showReward(gift);
    hideByDefaultAnim();
}
