#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

// What a hero's skill and that of a talent have in common. AnimType moves the effect: 1 from the hero to each opponent,
// 2 not at all, 3 shows it on each opponent, 4 along their row, 5 across the field, 6 down their column.
#define XL_SKILL_FIELDS                                                  \
    XL_FIELD(std::string, Icon) /* the picture of its name */            \
    XL_FIELD(int, AnimType)                                              \
    XL_FIELD(std::string, Anim)                                          \
    XL_FIELD(std::string, Sound) /* empty for none */                    \
    XL_FIELD(int, Type)                                                  \
    XL_FIELD(float, Ratio)                                               \
    XL_FIELD(int, AttackRange) /* -1 shows the effect on the hero too */ \
    XL_FIELD(int, BuffType)                                              \
    XL_FIELD(int, BuffRange)                                             \
    XL_FIELD(float, BuffRate)                                            \
    XL_FIELD(int, BuffDuration)                                          \
    XL_FIELD(float, BfValue)                                             \
    XL_FIELD(int, BiValue)                                               \
    XL_FIELD(int, Buff2Type)                                             \
    XL_FIELD(int, Buff2Range)                                            \
    XL_FIELD(float, Buff2Rate)                                           \
    XL_FIELD(int, Buff2Duration)                                         \
    XL_FIELD(float, B2fValue)                                            \
    XL_FIELD(int, B2Value)                                               \
    XL_FIELD(int, AnimTypeNew)                                           \
    XL_FIELD(std::string, AnimNew)                                       \
    XL_FIELD(int, ShockScreen)                                           \
    XL_FIELD(int, Imagetext)

// A skill that a hero uses in battle. Its picture, sound and effects show it in the replay.
class XCISkill : public XCItemSpec {
    XL_RECORD(XCISkill, XCItemSpec, specPackage)
    XL_SKILL_FIELDS
    XL_FIELD(int, BuffRange1)
    XL_FIELD(int, Buff2Range1)
    XL_FIELD(std::string, BuffRates)
    XL_FIELD(std::string, AnimCenter)  // an effect in the middle of the field, empty for none
    XL_FIELD(int, Multistage)          // from 1 on, the effect strikes as often as the attack does
    XL_FIELD(float, Inherit)
    XL_FIELD(std::string, Inheritance)
};
