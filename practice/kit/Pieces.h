// Texts with separators, as the definitions have them: "30&880@90&2400". A piece that is missing is empty or 0.
#pragma once
#include "practice/kit/Data.h"

#include <cstdlib>
#include <sstream>
#include <vector>

namespace practice {

inline std::vector<std::string> split(const std::string& text, char separator) {
    std::istringstream stream(text);
    std::vector<std::string> pieces;
    for (std::string piece; std::getline(stream, piece, separator);) pieces.push_back(piece);
    return pieces;
}

inline std::string pieceAt(const std::string& text, char separator, size_t index) {
    const std::vector<std::string> pieces = split(text, separator);
    return index < pieces.size() ? pieces[index] : "";
}

inline Number numberAt(const std::string& text, char separator, size_t index) {
    return std::atoll(pieceAt(text, separator, index).c_str());
}

}  // namespace practice
