#include "xlib/util/XLData.h"

#include <algorithm>
#include <cstring>

bool XLData::initWithBytes(const void* bytes, int length) {
    size_t size = static_cast<size_t>(std::max(length, 0));
    void* copy = std::calloc(size + 1, 1);
    if (copy && bytes) std::memcpy(copy, bytes, size);
    return initWithBytesNoCopy(copy, length);
}

bool XLData::initWithBytesNoCopy(void* bytes, int length) {
    _bytes.reset(static_cast<uint8_t*>(bytes));
    _length = bytes ? std::max(length, 0) : 0;
    return true;
}
