#include "xlib/util/XLMD5.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>

static constexpr int shifts[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
static constexpr uint32_t sines[64] = {
    0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501, 0x698098d8, 0x8b44f7af,
    0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821, 0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa,
    0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8, 0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8,
    0x676f02d9, 0x8d2a4c8a, 0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
    0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665, 0xf4292244, 0x432aff97,
    0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1, 0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1,
    0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391};

static uint32_t readWord(const uint8_t* bytes) {
    return bytes[0] | bytes[1] << 8 | bytes[2] << 16 | static_cast<uint32_t>(bytes[3]) << 24;
}

void XLMD5::transform(const uint8_t* block) {
    auto [a, b, c, d] = _state;
    for (int i = 0; i < 64; ++i) {
        uint32_t mixed;
        int word;
        switch (i / 16) {
            case 0: mixed = (b & c) | (~b & d), word = i; break;
            case 1: mixed = (b & d) | (c & ~d), word = 5 * i + 1; break;
            case 2: mixed = b ^ c ^ d, word = 3 * i + 5; break;
            default: mixed = c ^ (b | ~d), word = 7 * i; break;
        }
        uint32_t sum = a + mixed + readWord(block + word % 16 * 4) + sines[i];
        a = d, d = c, c = b;
        b += std::rotl(sum, shifts[i / 16][i % 4]);
    }
    _state = {_state[0] + a, _state[1] + b, _state[2] + c, _state[3] + d};
}

void XLMD5::update(const void* data, size_t length) {
    auto* bytes = static_cast<const uint8_t*>(data);
    while (length > 0) {
        size_t used = _length % 64;
        size_t taken = std::min(length, 64 - used);
        if (taken == 64) {
            transform(bytes);
        } else {
            std::memcpy(&_buffer[used], bytes, taken);
            if (used + taken == 64) transform(_buffer.data());
        }
        _length += taken;
        bytes += taken;
        length -= taken;
    }
}

XLMD5& XLMD5::finalize() {
    if (_finalized) return *this;
    uint64_t bits = _length * 8;
    uint8_t count[8];
    for (int i = 0; i < 8; ++i) count[i] = static_cast<uint8_t>(bits >> 8 * i);

    static constexpr uint8_t fill[64] = {0x80};
    size_t used = _length % 64;
    update(fill, used < 56 ? 56 - used : 120 - used);
    update(count, sizeof count);
    _buffer = {};  // it may have held a password
    _finalized = true;
    return *this;
}

std::string XLMD5::hexdigest() const {
    if (!_finalized) return {};
    std::string text;
    for (uint32_t word : _state) {
        for (int i = 0; i < 4; ++i, word >>= 8) {
            text += "0123456789abcdef"[word >> 4 & 15];
            text += "0123456789abcdef"[word & 15];
        }
    }
    return text;
}
