/*
 * Gives the refining windows their shared pictures, cost labels and requests. On loading, two icon
 * placeholders are swapped for common pictures. A window then passes its number of refinings and
 * its locks to showCosts, and gets from createRequest an action that is filled in but not yet
 * sent.
 */
#include "game/ui/talent/refine/XUITalentRefiningPanel.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/talent/XCGTalentDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/talent/TalentRequests.h"
#include "xlib/sprite/XLSpriteRes.h"

XL_REGISTER(XUITalentRefiningPanel)

static XLGraph* showItem(XLGraph* placeholder, XLGraph* picture) {
    if (picture) picture->setScale(0.41f);
    return XLNodeUtil::replacePlaceholder(placeholder, picture);
}

void XUITalentRefiningPanel::viewDidLoad() {
    constexpr int refiningPicture = 957, lockPicture = 964;
    getButtonInherit()->setEnabled(false);
    // The node from the layout only holds the place, so the icon has to be set to whatever node
    // showItem returns.
    setIconClear(showItem(getIconClear(), commonPicture(refiningPicture)));
    setIconClearLock(showItem(getIconClearLock(), commonPicture(lockPicture)));
}

void XUITalentRefiningPanel::showCosts(int times, const TalentLocks& locks) {
    const XCGTalentDefinition* rules = XGlobalDefinition::sharedInstance()->getTalentDefinition();
    // The 1LL makes the product 64 bits wide before it is multiplied, so a high price times a high
    // count does not overflow an int.
    const auto priceOf = [](int each, int count) { return std::to_string(1LL * each * count); };
    getLabelClearNum()->setString(priceOf(rules->getNeedClearNum(), times) + "/" +
                                  std::to_string(getProfile()->getTalentClearNum()));
    // Locks are paid for again at each refining: 2 locks over 5 refinings at a price of 3 show as
    // 30 before the slash, with the player's stock behind it.
    getLabelLockNum()->setString(priceOf(rules->getNeedClearLockNum(), locks.count() * times) + "/" +
                                 std::to_string(getProfile()->getTalentClearLockNum()));
    getLabelCoin()->setString(priceOf(rules->getNeedClearCoin(), times));
}

XActionDefault* XUITalentRefiningPanel::createRequest(Step step, const std::string& talentUid, const TalentLocks& locks,
                                                      int selectedRow) {
    auto* action = XActionDefault::create<XCRTalentClear>();
    action->request()->setType(static_cast<int>(step));
    action->request()->setPTalentId(talentUid);
    action->request()->setLockId(locks.text());
    action->request()->setSelectNum(selectedRow);
    action->setOnlyOnStage(this);
    return action;
}
