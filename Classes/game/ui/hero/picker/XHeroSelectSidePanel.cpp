/*
 * Registers the class of the side panel and defines nothing else.
 */
#include "game/ui/hero/picker/XHeroSelectSidePanel.h"

XL_REGISTER(XHeroSelectSidePanel)
