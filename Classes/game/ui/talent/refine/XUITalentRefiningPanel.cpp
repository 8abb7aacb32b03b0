#include "game/ui/talent/refine/XUITalentRefiningPanel.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/talent/XCGTalentDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/talent/TalentRequests.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUITalentRefiningPanel)

static XLGraph* showItem(XLGraph* placeholder, XLGraph* picture) {
    if (picture) picture->setScale(0.41f);
    return XLNodeUtil::replacePlaceholder(placeholder, picture);
}

void XUITalentRefiningPanel::viewDidLoad() {
    constexpr int refiningPicture = 957, lockPicture = 964;
    getButtonInherit()->setEnabled(false);
    setIconClear(showItem(getIconClear(), commonPicture(refiningPicture)));
    setIconClearLock(showItem(getIconClearLock(), commonPicture(lockPicture)));
}

void XUITalentRefiningPanel::showCosts(int times, const TalentLocks& locks) {
    const XCGTalentDefinition* rules = XGlobalDefinition::sharedInstance()->getTalentDefinition();
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return;
    getLabelClearNum()->setString(XLLocal::localized_f("%d/%d", rules->getNeedClearNum() * times, profile->getTalentClearNum()));
    getLabelLockNum()->setString(
        XLLocal::localized_f("%d/%d", rules->getNeedClearLockNum() * locks.count() * times, profile->getTalentClearLockNum()));
    getLabelCoin()->setString(XLLocal::localized_f("%d", rules->getNeedClearCoin() * times));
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
