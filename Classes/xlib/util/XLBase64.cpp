/*
 * Turns bytes into Base64 digits and back, 3 bytes to 4 digits. All reading goes through
 * _base64Decode, which writes into a buffer of its caller; the functions around it size that
 * buffer and deliver a string, a block for free() or an XLData.
 */
#include "xlib/util/XLBase64.h"

#include "xlib/util/XLData.h"
#include "xlib/util/XLStringUtil.h"

#include <array>
#include <cstdlib>

static constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The value of each digit by its character code, -1 for all other characters. Indexes are cast to
// uint8_t, since a char above 127 may be negative.
static constexpr auto digitValues = [] {
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (size_t i = 0; i < digits.size(); ++i) values[static_cast<uint8_t>(digits[i])] = static_cast<int8_t>(i);
    return values;
}();

void base64_encode(const uint8_t* bytes, size_t length, std::string& out) {
    out.reserve(out.size() + (length + 2) / 3 * 4);
    for (size_t i = 0; i < length; i += 3) {
        // Missing bytes count as 0 bits. The single byte 0x4D gives the digits 19 and 16, then two
        // signs of padding: "TQ==".
        uint32_t group = bytes[i] << 16;
        if (i + 1 < length) group |= bytes[i + 1] << 8;
        if (i + 2 < length) group |= bytes[i + 2];
        out += digits[group >> 18];
        out += digits[group >> 12 & 63];
        out += i + 1 < length ? digits[group >> 6 & 63] : '=';
        out += i + 2 < length ? digits[group & 63] : '=';
    }
}

int _base64Decode(const char* text, size_t length, uint8_t* outBuffer, size_t& outLength) {
    outLength = 0;
    uint32_t group = 0;
    int count = 0;
    for (size_t i = 0; i < length; ++i) {
        if (text[i] == '=') {
            // One digit holds 6 bits, too few for a byte.
            if (count == 1) return 1;
            for (int byte = 0; byte < count - 1; ++byte) {
                // Drops the padding bits: two digits leave one byte, shifted by 4, and three leave
                // two, shifted by 10 and 2. For "TQ==" the group is 1232, and 1232 >> 4 is 0x4D
                // again.
                outBuffer[outLength++] = static_cast<uint8_t>(group >> (6 * count - 8 * (byte + 1)));
            }
            return 0;
        }
        int value = digitValues[static_cast<uint8_t>(text[i])];
        if (value < 0) continue;
        group = group << 6 | static_cast<uint32_t>(value);
        if (++count < 4) continue;
        for (int shift : {16, 8, 0}) outBuffer[outLength++] = static_cast<uint8_t>(group >> shift);
        group = 0;
        count = 0;
    }
    return 0;
}

size_t base64Decode(const char* text, size_t length, uint8_t*& out) {
    size_t outLength = 0;
    // The extra byte keeps the size above 0 and leaves a zero behind the decoded bytes.
    out = static_cast<uint8_t*>(std::calloc(length * 3 / 4 + 1, 1));
    if (out && _base64Decode(text, length, out, outLength) == 0) return outLength;
    std::free(out);
    out = nullptr;
    return 0;
}

bool XLBase64::decode(std::string_view text, std::string& out) {
    // Decodes into a string of its own, so the text may be a view of out.
    std::string bytes(text.size() * 3 / 4 + 1, 0);
    size_t length = 0;
    bool sound = _base64Decode(text.data(), text.size(), reinterpret_cast<uint8_t*>(bytes.data()), length) == 0;
    bytes.resize(sound ? length : 0);
    out = std::move(bytes);
    return !out.empty();
}

bool XLBase64::decodeAndFixUTF8(std::string_view text, std::string& out) {
    decode(text, out);
    XLStringUtil::fix_utf8_string(out);
    return !out.empty();
}

XLData* XLBase64::decodeToData(std::string_view text) {
    uint8_t* bytes = nullptr;
    size_t length = base64Decode(text.data(), text.size(), bytes);
    // The block is passed on without a copy and must not be freed here.
    if (length > 0) return XLData::createWithBytesNoCopy(bytes, static_cast<int>(length));
    // A text without digits is no error and still yields a block, with length 0.
    std::free(bytes);
    return nullptr;
}

bool XLBase64::encodeFromData(const void* data, size_t length, std::string& out) {
    std::string text;  // out may be what is encoded
    if (data) base64_encode(static_cast<const uint8_t*>(data), length, text);
    out = std::move(text);
    return !out.empty();
}
