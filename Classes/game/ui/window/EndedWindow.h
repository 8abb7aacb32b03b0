#pragma once

#include "xlib/panel/XLUIViewController.h"

// Closes a window whose reason has ended, as that of a legion which the player has left, with all that was opened from it. An
// open window covers the way to everything below, so this is what lies over it: other windows, and the question that waits.
void closeWithAllAbove(XLUIViewController* window);
