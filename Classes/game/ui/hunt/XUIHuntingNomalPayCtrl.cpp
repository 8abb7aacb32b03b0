/*
 * Offers a normal hunt for gold, tokens or silver. Each button compares the player's local balance
 * with the price in the hunt settings and hands the result to payWith, which stores the choice and
 * asks the server. The answer reaches serviceFinished, which refuses, opens the archer picker or
 * enters the hunt.
 */
#include "game/ui/hunt/XUIHuntingNomalPayCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIHuntingNomalPayCtrl)

void XUIHuntingNomalPayCtrl::viewDidLoad() {
    getLabelGold()->setString(XLLocal::localized_f("%d元宝/次", huntSettings().getNomalHuntingGold()));
    getLabelToken()->setString(XLLocal::localized_f("%d军令/次", huntSettings().getNomalHuntingToken()));
    // Shown in units of 10000 by integer division: a price of 50000 reads as 5.
    getLabelCoin()->setString(XLLocal::localized_f("%d万银币/次", huntSettings().getNomalHuntingCoin() / 10000));
}

void XUIHuntingNomalPayCtrl::buttonGoldClicked(Ref*) {
    payWith(Gold, XUILogicManager::getUserFast()->getGold() >= huntSettings().getNomalHuntingGold(), "元宝不足");
}

void XUIHuntingNomalPayCtrl::buttonTokenClicked(Ref*) {
    payWith(Tokens, XUILogicManager::getUserFast()->getToken() >= huntSettings().getNomalHuntingToken(), "军令不足");
}

void XUIHuntingNomalPayCtrl::buttonCoinClicked(Ref*) {
    payWith(Silver, XUILogicManager::getUserFast()->getCoin() >= huntSettings().getNomalHuntingCoin(), "银币不足");
}

void XUIHuntingNomalPayCtrl::payWith(PayType type, bool hasEnough, const char* shortage) {
    if (!hasEnough) return XLPostMessage(XLLocal::localized(shortage));
    // Stored before the server has answered, as 1, 2 or 3, so a refusal leaves the new choice in
    // the settings.
    Settings::get().setInt(XGameConfig::UD_KEY_HUNTING_PAYTYPE, type);
    auto* action = XActionDefault::create<XCRHuntingGameCheck>();
    action->request()->setHuntingType(0);
    action->setOnlyOnStage(this);
    action->send(this, &XUIHuntingNomalPayCtrl::serviceFinished);
}

void XUIHuntingNomalPayCtrl::serviceFinished(XActionDefault* answer) {
    const HuntCheck check(answer);
    if (!check.isAllowed()) {
        XWorld::sharedWorld()->replaceScene(XSceneType::MiniGame);
        return check.tellRefusal();
    }
    // Without an archer in the answer the hunt is not entered here; the picker opens instead.
    if (check.archerId.empty()) return openArcherPicker();
    storeArcher(check.archerId);
    enterHunt(1);
}
