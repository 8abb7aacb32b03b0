/*
 * Enters the account record, whose fields the header declares, among the reflected classes.
 */
#include "game/model/user/XClientProfile.h"

XL_REGISTER(XClientProfile)
