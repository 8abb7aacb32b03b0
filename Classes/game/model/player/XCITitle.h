#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

// A noble title. The number in its id is its rank.
class XCITitle : public XCItemSpec {
    XL_RECORD(XCITitle, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(long long, Prestige)  // that the player needs for it
    XL_FIELD(Array*, HeroId)       // texts, the hero who comes with it for Wei, Shu and Wu
    XL_FIELD(long long, Salary)
    XL_FIELD(Array*, Relatedattr)
    XL_FIELD(Array*, ItemId)     // texts "id_count", what comes with it
    XL_FIELD(Array*, UserItems)  // texts, the crop, tokens, exploits and gold that come with it
};
