#pragma once

#include "engine/base/Geometry.h"

using namespace eng;

// Layouts and screens write colours as 0xAARRGGBB.
constexpr Color4B colorFromARGB(int argb) {
    auto bits = static_cast<unsigned>(argb);
    return {static_cast<uint8_t>(bits >> 16), static_cast<uint8_t>(bits >> 8), static_cast<uint8_t>(bits),
            static_cast<uint8_t>(bits >> 24)};
}

// The same without the alpha.
constexpr Color3B colorFromRGB(int rgb) {
    Color4B color = colorFromARGB(rgb);
    return {color.r, color.g, color.b};
}
