#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace eng {

// Pixels in memory: RGBA with premultiplied colours, top row first. Other threads read files with it too.
struct Image {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    bool empty() const { return width <= 0 || height <= 0; }
    // Any format that SDL_image reads. Empty, with a message, when it is none.
    static Image decode(std::span<const uint8_t> data, const std::string& name = {});
    static Image load(const std::string& path);
    // Without pixels, from the ends of a whole PNG file; empty for any other.
    static Image measure(const std::string& path);
    bool savePng(const std::string& path) const;
};

}  // namespace eng
