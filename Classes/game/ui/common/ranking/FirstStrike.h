#pragma once

#include "xlib/node/XLNode.h"

// Writes a lord's first strike on his card: label 30 gets his own share of it, and label 31 what VIP adds, if anything.
void showFirstStrike(XLNode* card, float total, int vipBonus);
