#pragma once

#include <cstdint>

namespace eng {

// Of two parts of colours, 255 being the whole.
constexpr uint8_t product(uint8_t a, uint8_t b) { return static_cast<uint8_t>((a * b + 127) / 255); }

}  // namespace eng
