/*
 * Registers the mine entrance, whose behaviour is inline in its header.
 */
#include "game/scene/home/XControllerPersonalMine.h"

XL_REGISTER(XControllerPersonalMine)
