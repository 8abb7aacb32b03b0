/*
 * Claims the reward of a hunt. AddReward sends the stored HuntTotals with the hunter and the
 * settings, and serviceFinished opens the reward panel or reports the failure. oneKey plays a
 * whole hunt by random draws first, stores its totals and then takes the same path.
 */
#include "game/ui/hunt/AddReward_Test.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hunt/AnimalKind.h"
#include "game/ui/hunt/HuntGround.h"
#include "game/ui/hunt/UITest_rewardInfo.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/world/XLWorld.h"

void AddReward_Test::AddReward(bool isOneKey, bool isDouble) {
    const HuntTotals totals = HuntTotals::stored();
    XPHero* hunter = firstHeroWithStatus(HeroStatus::hunting);
    const HuntGround* ground = HuntGround::current();

    auto* action = XActionDefault::create<XCRAddReward>();
    XCRAddReward* request = action->request();
    // With no hero out hunting an empty uid is sent, and without a ground the integral is 0.
    request->setPheroid(hunter ? hunter->getPHero()->getUid() : "");
    request->setLiangcao(totals.grain);
    request->setJingyan(totals.experience);
    request->setJunling(totals.tokens);
    request->setAddExploits(totals.exploits);
    request->setInlayId(totals.gemId);
    request->setIntegral(ground ? ground->getIntegralTotal() : 0);
    request->setMultiple(XUILogicManager::sharedManger()->getHuntingGameMutiple());
    request->setIsOneKey(isOneKey);
    request->setIsDouble(isDouble);
    request->setPayType(Settings::get().getInt(XGameConfig::UD_KEY_HUNTING_PAYTYPE));
    action->sendForOutcome(this, &AddReward_Test::serviceFinished);
}

void AddReward_Test::serviceFinished(XActionDefault* answer) {
    // whenFailed is optional; it is told whether the request was refused.
    if (!answer->isSuccessed()) return whenFailed ? whenFailed(answer->isRefused()) : void();
    if (const char* message = answer->getData()->getPropertyStr("message")) XLPostMessage(message);
    UITest_rewardInfo::create()->showByDefaultAnim();
}

void AddReward_Test::oneKey(bool isDouble) {
    HuntTotals totals;
    for (int arrows = 50; arrows > 0;) {
        const AnimalKind kind = AnimalKind::of(AnimalKind::forDraw(drawBelow(10), "9@6@4"));
        // Counting at least one arrow makes the loop end even for an animal with 0 hit points. The
        // last animal may cost more than is left: with 2 arrows, one of 3 hit points still counts
        // in full.
        arrows -= std::max(kind.hitPoints, 1);
        totals += kind.worth;
    }
    // AddReward reads the totals back from storage, so they must be multiplied and stored before
    // it is called.
    totals.times(isDouble ? 2 : 1).store();
    Settings::get().flush();
    AddReward(true, isDouble);
}
