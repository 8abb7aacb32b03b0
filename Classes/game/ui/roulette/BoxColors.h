// The seven kinds of treasure box. The server numbers them from 1.
#pragma once

#include "game/model/user/XCUserProfile.h"

struct BoxColor {
    const char* title;
    int rgb;
    int picture;
    // The profile's getter for the number owned, called as (profile->*count)().
    int (XCUserProfile::*count)() const;
};

// The position sets the number: the entry at index 2 is box 3. Reordering the rows would change
// which box a number means.
inline constexpr BoxColor boxColors[] = {
    {"开启白宝箱", 0xFFFFFF, 720, &XCUserProfile::getBoxBai},   {"开启绿宝箱", 0x66FF00, 721, &XCUserProfile::getBoxLv},
    {"开启蓝宝箱", 0x3333FF, 722, &XCUserProfile::getBoxLan},   {"开启黄宝箱", 0xFFFF00, 717, &XCUserProfile::getBoxHuang},
    {"开启红宝箱", 0xFF3300, 724, &XCUserProfile::getBoxHong},  {"开启紫宝箱", 0xCC00FF, 718, &XCUserProfile::getBoxZi},
    {"开启橙宝箱", 0xFF9900, 719, &XCUserProfile::getBoxCheng},
};
inline constexpr int boxColorCount = std::size(boxColors);

// Takes 1 to boxColorCount, without a check; number 1 gives the entry at index 0.
constexpr const BoxColor& boxColor(int number) { return boxColors[number - 1]; }
