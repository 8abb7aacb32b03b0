#include "xlib/util/XLInputStream.h"

#include "engine/platform/Files.h"

#include <algorithm>
#include <cstring>

bool XLCCDataInputStream::initWithFile(const std::string& path) {
    auto data = Files::get().readData(path);
    if (!data) return false;
    _data = std::move(*data);
    _position = 0;
    return true;
}

int XLCCDataInputStream::read() { return _position < _data.size() ? _data[_position++] : -1; }

int XLCCDataInputStream::read(void* buffer, int length, int offset, int count) {
    count = std::min({count, length - offset, available()});
    if (offset < 0 || count <= 0) return 0;
    std::memcpy(static_cast<uint8_t*>(buffer) + offset, _data.data() + _position, static_cast<size_t>(count));
    _position += static_cast<size_t>(count);
    return count;
}

int64_t XLCCDataInputStream::skip(int64_t count) {
    _position += static_cast<size_t>(std::clamp<int64_t>(count, 0, available()));
    return static_cast<int64_t>(_position);
}

void XLCCDataInputStream::close() {
    _data = {};
    _position = 0;
}
