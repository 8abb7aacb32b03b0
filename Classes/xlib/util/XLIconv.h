#pragma once

#include "engine/base/Containers.h"

using namespace eng;

class XLIconv {
public:
    // UTF-16 in the byte order of this machine, length in bytes. The text ends at a zero unit and at a broken pair.
    static String* java_to_utf8_cc(const void* data, size_t length);
};
