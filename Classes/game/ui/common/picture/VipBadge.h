#pragma once

#include "engine/engine.h"

// How much its parts are scaled, and moved to the right.
struct VipBadgeLook {
    eng::Vec2 badge{1, 1};
    float ownBadge = 0.7f;
    eng::Vec2 oneDigit{0.7f, 0.7f}, twoDigits{0.6f, 0.7f};
    float twoDigitsShift = 0, trial = 0.6f, trialShift = 3;
};

// Shows a player's VIP state in place of two nodes of a panel, which the tags name: a badge, and a number or the mark of those
// who try VIP for free (state 0). From level 13 on there is one picture only. For any other state the layout's nodes stay.
void showVipBadge(Node* panel, int vipType, int badgeTag = 100, int numberTag = 101, const VipBadgeLook& look = {});
// The same for one who is a VIP for certain: 0 is a number like the others.
void showVipLevel(Node* panel, int level, int badgeTag = 100, int numberTag = 101, const VipBadgeLook& look = {});

// The levels from 13 to 15 have a picture of their own; it is null for the others.
bool isGreatVip(int level);
Node* createGreatVipPicture(int level);
Node* createVipNumber(int level, int height = 20);
