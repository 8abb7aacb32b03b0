/*
 * Registers the skill record that the replay of battles draws on.
 */
#include "game/model/hero/XCISkill.h"

XL_REGISTER(XCISkill)
