#pragma once

#include "game/model/user/XCUserProfile.h"

// The technologies of a legion. The place in this table is the type that the server knows, and the tag of the button.
struct LegionTechnology {
    const char* name;
    int (XCUserProfile::*donated)() const;  // the silver that the player has given for it
};

inline constexpr LegionTechnology legionTechnologies[] = {
    {"军团等级", &XCUserProfile::getAllianceGreadDonateCoin}, {"税收", &XCUserProfile::getAllianceTaxesdDonateCoin},
    {"屯田", &XCUserProfile::getAllianceWaterConDonateCoin},  {"战功", &XCUserProfile::getAllianceExploitsDonateCoin},
    {"威望", &XCUserProfile::getAlliancePrestigeDonateCoin},
};

// Null for an unknown type.
constexpr const LegionTechnology* legionTechnology(int type) {
    return type >= 0 && type < std::ssize(legionTechnologies) ? &legionTechnologies[type] : nullptr;
}
