// The lines about the group purchase that both top-up malls have.
#pragma once

#include "game/ui/common/group/GroupTier.h"

struct GroupSummary {
    XLLabelTTF *labelGroupBuyRecharge, *labelCreate, *labelNull, *labelGroupNum;
    XLLabelTTF* labelMyGroup1;
    GroupTier::Labels myGroupTier;  // labelMyGroup2 to labelMyGroup5

    // While the server is asked. The number of groups and the player's recharge stay.
    void hide() const;
    // The player's recharge, his group or the call to create one, and the groups of others.
    void show(const XCAsObject& answer) const;

    // The end of a help text: a line for each tier.
    static std::string getRewardsHelp();
};
