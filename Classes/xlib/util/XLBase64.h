#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class XLData;

// Base64 as the server writes it. Reading skips whatever is no digit and ends at the first "="; digits that no "="
// completes to a group of four are dropped.
class XLBase64 {
public:
    // Both empty out first, and answer whether it holds anything afterwards.
    static bool decode(std::string_view text, std::string& out);
    static bool encode(std::string_view bytes, std::string& out) { return encodeFromData(bytes.data(), bytes.size(), out); }
    static std::string encode(std::string_view bytes) {
        std::string text;
        encode(bytes, text);
        return text;
    }
    // For texts that players wrote.
    static bool decodeAndFixUTF8(std::string_view text, std::string& out);
    // Null when nothing was decoded.
    static XLData* decodeToData(std::string_view text);
    static bool encodeFromData(const void* data, size_t length, std::string& out);
};

// Appends to out.
void base64_encode(const uint8_t* bytes, size_t length, std::string& out);
// Hands over a block for free() and returns its length; null and 0 for a broken text.
size_t base64Decode(const char* text, size_t length, uint8_t*& out);
// Returns the number of errors. The buffer needs length * 3 / 4 bytes.
int _base64Decode(const char* text, size_t length, uint8_t* outBuffer, size_t& outLength);
