#include "game/model/user/NewPlayerOffer.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"

long long restOfNewPlayerOffer() {
    static constexpr long long dayMillis = 86400000;
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    const auto* definition = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    if (!profile || !(definition->getInitNewUserDoubleGoladOpen() || definition->getInitNewUserDoubleXuanbiOpen())) return 0;
    // A sum of what the server may have sent never overflows.
    const auto read = [](long long millis) { return std::clamp(millis, 0LL, 1LL << 60); };
    const long long end =
        read(profile->getNewPlayerRoleStartTime()) + definition->getInitNewUserDoubleXuanbiOrGoldDay() * dayMillis;
    // The server may have told the time of his last request an hour ago, and would no longer double a payment.
    const long long now =
        std::max(read(profile->getLastActiveTime()), std::llround(XUserProfileManager::getCurrentTimeSeconds() * 1000));
    return std::clamp(end - now, 0LL, 1000LL * std::numeric_limits<int>::max());
}
