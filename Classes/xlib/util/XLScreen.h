#pragma once

#include "engine/base/Geometry.h"

using namespace eng;

// Anchor points.
inline constexpr Vec2 XL_LEFT_TOP{0, 1};
inline constexpr Vec2 XL_LEFT_BOTTOM{0, 0};
inline constexpr Vec2 XL_LEFT_VCENTER{0, 0.5f};
inline constexpr Vec2 XL_RIGHT_TOP{1, 1};
inline constexpr Vec2 XL_RIGHT_BOTTOM{1, 0};
inline constexpr Vec2 XL_RIGHT_VCENTER{1, 0.5f};
inline constexpr Vec2 XL_HCENTER_TOP{0.5f, 1};
inline constexpr Vec2 XL_HCENTER_BOTTOM{0.5f, 0};
inline constexpr Vec2 XL_HCENTER_VCENTER{0.5f, 0.5f};

// The screen in points. All of it is zero until xlScreenCalc() has run, and does not change afterwards.
inline Vec2 _screenPos;  // the top right corner
inline Vec2 _screenHalfPos;
inline Size _screenSize;
inline Size _screenHalfSize;
inline Rect _screenRect;
inline Vec2 _screenLeftTopPos;
inline Vec2 _screenRightTopPos;
inline Vec2 _screenRightBottomPos;
// The centre, moved out by one whole screen: where panels slide in from.
inline Vec2 _screenOutLeftHalfPos;
inline Vec2 _screenOutRightHalfPos;
inline Vec2 _screenOutTopHalfPos;
inline Vec2 _screenOutBottomHalfPos;

// Once, when the world is created.
void xlibInit();
void xlScreenCalc();
