#pragma once

#include "engine/base/Geometry.h"

#include <utility>

using namespace eng;

// From a to b. The whole number is cut toward zero, so b itself hardly ever comes up.
int xlRandomInt(int a, int b);
float xlRandomFloat(float a, float b);

// The value within its bounds; unchanged when they are the wrong way round.
inline int MINMAX(int value, int min, int max) { return min > max ? value : std::clamp(value, min, max); }
inline float MINMAX(float value, float min, float max) { return min > max ? value : std::clamp(value, min, max); }
// The same for bounds in any order.
inline int MINMAX_SWAP(int value, int a, int b) { return MINMAX(value, std::min(a, b), std::max(a, b)); }
inline float MINMAX_SWAP(float value, float a, float b) { return MINMAX(value, std::min(a, b), std::max(a, b)); }

// A rectangle of size 0 counts like any other.
inline Rect XLRectUnion(const Rect& r1, const Rect& r2) { return r1.unionWith(r2); }
// Borders may touch.
bool XLRectContainsRect(const Rect& outer, const Rect& inner);
// Width or height is negative when the two lie apart.
Rect XLRectIntersection(const Rect& r1, const Rect& r2);
