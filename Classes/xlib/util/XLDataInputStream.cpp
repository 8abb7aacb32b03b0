#include "xlib/util/XLDataInputStream.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLIconv.h"

#include <algorithm>
#include <cstring>

bool XLDataInputStream::initWithFile(const std::string& path) {
    _source = XLCCDataInputStream::createWithFile(path);
    return true;
}

bool XLDataInputStream::initWithBundle(const XLBundle* bundle, const std::string& name) {
    return initWithFile(bundle->fullPathWithName(name));
}

int XLDataInputStream::readUnsignedByte() {
    int byte = _source ? _source->read() : -1;
    if (byte < 0) _cutOff = true;
    return byte;
}

uint64_t XLDataInputStream::readNumber(int size) {
    uint8_t bytes[8];
    readFully(bytes, size);
    // Half a number is none.
    if (_cutOff) return 0;
    uint64_t number = 0;
    for (int i = 0; i < size; ++i) number = number << 8 | bytes[i];
    return number;
}

void XLDataInputStream::readFully(void* buffer, int length, int offset, int count) {
    count = std::min(count, length - offset);
    if (offset < 0 || count <= 0) return;
    int done = _source ? _source->read(buffer, length, offset, count) : 0;
    if (done == count) return;
    _cutOff = true;
    std::memset(static_cast<uint8_t*>(buffer) + offset + done, 0, static_cast<size_t>(count - done));
}

// Texts are written as UTF-16 units of one to three bytes each; characters beyond them are two units.
String* XLDataInputStream::readUTF() {
    size_t length = static_cast<size_t>(readUnsignedShort());
    if (length > static_cast<size_t>(available())) {
        skipBytes(static_cast<int>(length));
        length = 0;
    }
    _textBytes.resize(length);
    readFully(_textBytes.data(), static_cast<int>(length));

    _textUnits.clear();
    const uint8_t* bytes = _textBytes.data();
    for (size_t i = 0; i < length;) {
        uint8_t lead = bytes[i];
        size_t size = lead < 0x80 ? 1 : lead >> 5 == 6 ? 2 : lead >> 4 == 14 ? 3 : 0;
        if (size == 0 || i + size > length) {
            _textUnits += u'?';
            ++i;
            continue;
        }
        int unit = size == 1 ? lead : size == 2 ? lead & 0x1F : lead & 0x0F;
        for (size_t k = 1; k < size; ++k) unit = unit << 6 | (bytes[i + k] & 0x3F);
        _textUnits += static_cast<char16_t>(unit);
        i += size;
    }
    return XLIconv::java_to_utf8_cc(_textUnits.data(), _textUnits.size() * 2);
}

int XLDataInputStream::skipBytes(int count) {
    if (count <= 0) return 0;
    int skipped = _source ? std::min(count, _source->available()) : 0;
    if (skipped < count) _cutOff = true;
    if (skipped > 0) _source->skip(skipped);
    return skipped;
}

void XLDataInputStream::close() {
    if (_source) _source->close();
}
