#pragma once

#include <array>
#include <cstdint>
#include <ostream>
#include <string>
#include <string_view>

// The MD5 digest as 32 lower-case hexadecimal digits. The server wants passwords and file checks in this form.
class XLMD5 {
public:
    static std::string md5(std::string_view text) { return XLMD5(text).hexdigest(); }
    static std::string md5(const void* data, size_t length) { return XLMD5(data, length).hexdigest(); }

    XLMD5() = default;
    explicit XLMD5(std::string_view text) : XLMD5(text.data(), text.size()) {}
    XLMD5(const void* data, size_t length) {
        update(data, length);
        finalize();
    }

    void update(const void* data, size_t length);
    XLMD5& finalize();
    // Empty before finalize().
    std::string hexdigest() const;

private:
    void transform(const uint8_t* block);

    bool _finalized = false;
    uint64_t _length = 0;  // bytes so far; those beyond the last whole block wait in the buffer
    std::array<uint8_t, 64> _buffer{};
    std::array<uint32_t, 4> _state{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
};

inline std::ostream& operator<<(std::ostream& stream, const XLMD5& md5) { return stream << md5.hexdigest(); }
