/*
 * Decides whether a feature may be entered and tells the player when it may not, so callers need
 * no message of their own. The mines' entry adds the scene change.
 */
#include "game/ui/common/registry/FeatureGate.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

// The switch comes before the level, so a feature that is off never names a level. A missing
// profile counts as too low.
bool isFeatureOpen(bool isOn, int openLevel, const char* tooEarly) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!isOn) {
        XWindows::tellMissing();
    } else if (!profile || profile->getLevel() < openLevel) {
        XLPostMessage(XLLocal::localized_f(tooEarly, openLevel));
    } else {
        return true;
    }
    return false;
}

static const XCGUserProfileDefinition* settings() { return XGlobalDefinition::sharedInstance()->getUserProfileDefinition(); }

void enterOwnMines() { enterOwnMines(settings()->getPersonalMineOpenLevel()); }

void enterOwnMines(int openLevel) {
    if (isFeatureOpen(settings()->getPersonalMineSwitch(), openLevel, "%d级才开启个人矿功能哦 努力升级吧~~"))
        XWorld::sharedWorld()->replaceScene(XSceneType::PersonalMine);
}
