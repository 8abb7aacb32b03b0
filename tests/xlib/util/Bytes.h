/*
 * Builds test input by appending numbers, highest byte first, and texts with their length in
 * front; calls can be chained.
 */
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

// Writes numbers as the packed files have them.
struct Bytes : std::string {
    // The size has already been lowered when the shift is worked out: number(0x1234, 2) appends
    // 0x12, then 0x34.
    Bytes& number(int value, int size) {
        while (size-- > 0) *this += static_cast<char>(value >> size * 8);
        return *this;
    }
    Bytes& b(std::initializer_list<int> values) { return all(values, 1); }
    Bytes& w(std::initializer_list<int> values) { return all(values, 2); }
    Bytes& i(std::initializer_list<int> values) { return all(values, 4); }
    Bytes& text(std::string_view value) {
        w({static_cast<int>(value.size())});
        append(value);
        return *this;
    }

private:
    Bytes& all(std::initializer_list<int> values, int size) {
        for (int value : values) number(value, size);
        return *this;
    }
};
