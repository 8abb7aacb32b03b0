/*
 * Registers the kind of hero, the player's hero and its copy.
 */
#include "game/model/hero/HeroRecords.h"

XL_REGISTER(XCIHero)
XL_REGISTER(XCPHero)
XL_REGISTER(XCPHeroBak)
