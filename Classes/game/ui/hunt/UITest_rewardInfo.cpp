/*
 * Shows the stored winnings once, wipes them, and leads back to the mini-games. The button first
 * asks the server whether another hunt is allowed, and the answer also names the archer for the
 * main window.
 */
#include "game/ui/hunt/UITest_rewardInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/ui/hunt/HuntTotals.h"
#include "game/ui/hunt/UITest_GameOptions.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(UITest_rewardInfo)

void UITest_rewardInfo::viewDidLoad() {
    const HuntTotals totals = HuntTotals::stored();
    getJunling()->setString(XLLocal::localized_f("获得军令:%d", totals.tokens));
    getLiangcao()->setString(XLLocal::localized_f("获得粮草:%d", totals.grain));
    getJingyan()->setString(XLLocal::localized_f("获得经验:%d", totals.experience));
    getZhangong()->setString(XLLocal::localized_f("获得战功:%d", totals.exploits));
    // The line for a gem is written only if one was won and the game knows its name.
    if (const std::string gem = totals.gemName(); !gem.empty())
        getBaoshi()->setString(XLLocal::localized_f("获得宝石:%s", gem.c_str()));
    // Must follow the reading above, since it sets the stored totals to nothing.
    HuntTotals::clear();
    storeArcher("");
}

void UITest_rewardInfo::okClicked(Ref*) {
    auto* action = XActionDefault::create<XCRHuntingGameCheck>();
    action->request()->setHuntingType(0);
    action->setOnlyOnStage(this);
    // Unlike the plain send elsewhere, the handler here also has to deal with a failed answer.
    action->sendForOutcome(this, &UITest_rewardInfo::serviceFinished);
}

// Nothing else leads away from the reward, so he goes also when he may not hunt again. The reason would stay behind.
void UITest_rewardInfo::serviceFinished(XActionDefault* answer) {
    XWorld::sharedWorld()->replaceScene(XSceneType::MiniGame);
    if (!answer->isSuccessed()) return XLPostMessage(answer->getErrorMsg());
    // The window opens after the change of scene, so it belongs to the new one. The id may be
    // empty, which the window accepts.
    UITest_GameOptions::create(HuntCheck(answer).archerId)->showByDefaultAnim();
}
