/*
 * Turns picture files into premultiplied RGBA pixels and back into PNG. Decoding tries libpng
 * first and falls back on SDL_image when that gives nothing; both give plain colours, and decode()
 * multiplies them by alpha once at the end. Saving undoes this on a copy. Failure shows as an
 * empty Image or as false, so callers have to test the result.
 */
#include "engine/render/Image.h"

#include "engine/platform/Files.h"
#include "engine/render/ColorProduct.h"

#include <SDL_image.h>
#include <png.h>

#include <cstring>
#include <fstream>

namespace eng {

// Four bytes make a pixel, alpha last. A colour of 200 at alpha 128 becomes (200 * 128 + 127) /
// 255 = 100. Run it once for an image: a second pass would darken what is translucent.
static void premultiply(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        const uint8_t alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (size_t c = i; c < i + 3; ++c) pixels[c] = product(pixels[c], alpha);
    }
}

// The way back loses a little: 100 at alpha 128 gives (100 * 255 + 64) / 128 = 199, where 200 went
// in. Alpha 0 is left out since it would divide by zero, and 255 caps a colour that is greater
// than its alpha.
static void divideByAlpha(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        unsigned alpha = pixels[i + 3];
        if (alpha == 255 || alpha == 0) continue;
        for (size_t c = i; c < i + 3; ++c) {
            pixels[c] = static_cast<uint8_t>(std::min(255u, (pixels[c] * 255 + alpha / 2) / alpha));
        }
    }
}

// A damaged header may claim more than there is memory for.
static constexpr uint32_t largestSide = 8192;

// Straight into the image, since fresh memory costs more time than all the rest. Empty when it is damaged or of another format.
static Image decodePng(std::span<const uint8_t> data) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (data.empty() || !png_image_begin_read_from_memory(&png, data.data(), data.size())) return {};
    // The other way then only fails.
    if (png.width > largestSide || png.height > largestSide) return png_image_free(&png), Image{};
    png.format = PNG_FORMAT_RGBA;
    Image image{static_cast<int>(png.width), static_cast<int>(png.height), std::vector<uint8_t>(PNG_IMAGE_SIZE(png))};
    // This call also frees what libpng holds, whether it succeeds or not, so png_image_free is not
    // needed here. The 0 stands for rows without gaps.
    if (!png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) return {};
    return image;
}

static Image decodeOther(std::span<const uint8_t> data, const std::string& name) {
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    SDL_RWops* source = data.empty() ? nullptr : SDL_RWFromConstMem(data.data(), static_cast<int>(data.size()));
    // The 1 hands the source over to SDL_image, which closes it even on failure.
    Surface read(source ? IMG_Load_RW(source, 1) : nullptr, SDL_FreeSurface);
    Surface rgba(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!rgba) {
        SDL_Log("Cannot read the picture %s: %s", name.c_str(), source ? SDL_GetError() : "it is empty");
        return {};
    }
    Image image{rgba->w, rgba->h, {}};
    size_t row = static_cast<size_t>(rgba->w) * 4;
    image.pixels.resize(row * static_cast<size_t>(rgba->h));
    for (int y = 0; y < rgba->h; ++y) {
        // Rows of a surface may end in padding, so that pitch exceeds width * 4; hence the copy
        // row by row.
        std::memcpy(&image.pixels[row * static_cast<size_t>(y)],
                    static_cast<uint8_t*>(rgba->pixels) + static_cast<ptrdiff_t>(y) * rgba->pitch, row);
    }
    return image;
}

Image Image::decode(std::span<const uint8_t> data, const std::string& name) {
    Image image = decodePng(data);
    if (image.empty()) image = decodeOther(data, name);
    premultiply(image.pixels);
    return image;
}

Image Image::load(const std::string& path) {
    auto data = Files::get().readData(path);
    if (data) return decode(*data, path);
    SDL_Log("The picture %s is missing", path.c_str());
    return {};
}

// What a download has cut off has no end.
Image Image::measure(const std::string& path) {
    constexpr std::string_view start("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16), end("IEND\xae\x42\x60\x82");
    std::ifstream file(path, std::ios::binary);
    char first[24], last[8];
    if (!file.read(first, sizeof first) || !file.seekg(-8, std::ios::end) || !file.read(last, sizeof last)) return {};
    if (std::string_view(first, start.size()) != start || std::string_view(last, sizeof last) != end) return {};
    const auto number = [&first](size_t at) {
        uint32_t value = 0;
        for (size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<uint8_t>(first[i]);
        // Bytes 0, 0, 2, 128 give 2 * 256 + 128 = 640. A side above the limit becomes 0, which
        // makes the image empty().
        return value <= largestSide ? static_cast<int>(value) : 0;
    };
    return {number(16), number(20), {}};
}

bool Image::savePng(const std::string& path) const {
    if (empty()) return false;
    std::vector<uint8_t> plain = pixels;
    divideByAlpha(plain);
    // The surface borrows the memory of plain instead of copying it, so plain has to outlive it.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
    bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    if (!saved) SDL_Log("Cannot write the picture %s: %s", path.c_str(), SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

}  // namespace eng
