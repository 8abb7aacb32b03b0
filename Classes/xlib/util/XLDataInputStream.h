#pragma once

#include "engine/base/Containers.h"
#include "xlib/util/XLInputStream.h"

using namespace eng;

class XLBundle;

// Reads the packed asset files: numbers with the highest byte first, and texts.
class XLDataInputStream : public Ref {
public:
    // Never null: a file that cannot be read gives a stream without data.
    static XLDataInputStream* createWithFile(const std::string& path) {
        return makeWith<XLDataInputStream>(&XLDataInputStream::initWithFile, path);
    }
    static XLDataInputStream* createWithBundle(const XLBundle* bundle, const std::string& name) {
        return makeWith<XLDataInputStream>(&XLDataInputStream::initWithBundle, bundle, name);
    }
    virtual bool initWithFile(const std::string& path);
    virtual bool initWithBundle(const XLBundle* bundle, const std::string& name);

    // Whether something was read that the file no longer holds. Past the end numbers are 0, texts empty and single
    // bytes -1; loops over a count from the file should stop here.
    bool isCutOff() const { return _cutOff; }
    // How many bytes are left.
    int available() const { return _source ? _source->available() : 0; }

    bool readBoolean() { return readUnsignedByte() > 0; }
    int readByte() { return static_cast<int8_t>(readUnsignedByte()); }
    int readUnsignedByte();
    int readChar() { return readUnsignedShort(); }
    int readUnsignedShort() { return static_cast<uint16_t>(readNumber(2)); }
    int readShort() { return static_cast<int16_t>(readNumber(2)); }
    int readInt() { return static_cast<int32_t>(readNumber(4)); }
    int64_t readLong() { return static_cast<int64_t>(readNumber(8)); }
    // Bytes that are missing become 0.
    void readFully(void* buffer, int count) { readFully(buffer, count, 0, count); }
    void readFully(void* buffer, int length, int offset, int count);
    String* readUTF();
    // How many bytes were skipped.
    int skipBytes(int count);
    void close();

private:
    uint64_t readNumber(int size);

    RefPtr<XLCCDataInputStream> _source;
    bool _cutOff = false;
    // Kept from one text to the next.
    std::vector<uint8_t> _textBytes;
    std::u16string _textUnits;
};
