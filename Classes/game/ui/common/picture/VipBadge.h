#pragma once

#include "engine/engine.h"

// Shows a player's VIP state in place of two nodes of a panel, which the tags name: a badge, and a number or the mark of those
// who try VIP for free (state 0). From level 13 on there is one picture only. For any other state the layout's nodes stay.
void showVipBadge(Node* panel, int vipType, int badgeTag = 100, int numberTag = 101);
// The same for one who is a VIP for certain: 0 is a number like the others.
void showVipLevel(Node* panel, int level, int badgeTag = 100, int numberTag = 101);
