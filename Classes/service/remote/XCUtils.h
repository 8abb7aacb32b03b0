#pragma once

#include <string>

class XCUtils {
public:
    // The form in which passwords and device identifiers go to the server.
    static std::string generaterPassword(const std::string& text);
};
