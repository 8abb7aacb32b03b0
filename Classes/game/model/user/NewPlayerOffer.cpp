#include "game/model/user/NewPlayerOffer.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"

long long restOfNewPlayerOffer() {
    static constexpr long long dayMillis = 86400000;
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    const auto* definition = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    if (!profile || !(definition->getInitNewUserDoubleGoladOpen() || definition->getInitNewUserDoubleXuanbiOpen())) return 0;
    const long long end = profile->getNewPlayerRoleStartTime() + definition->getInitNewUserDoubleXuanbiOrGoldDay() * dayMillis;
    return std::max(end - profile->getLastActiveTime(), 0LL);
}
