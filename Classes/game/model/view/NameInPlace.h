#pragma once

#include "xlib/widget/XLLabelTTF.h"

// What stands where a picture is missing. An empty text could not be turned into a picture, so a blank takes its place.
inline XLLabelTTF* nameInPlace(const std::string& name) {
    return XLLabelTTF::create(name.empty() ? " " : name, Size{50, 50}, 11, AlignX::Center, AlignY::Center);
}
