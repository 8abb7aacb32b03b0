#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <string>
#include <vector>

using namespace eng;

// Where bytes come from.
class XLInputStream : public Ref {
public:
    virtual bool init() { return true; }
    // The next byte, -1 at the end.
    virtual int read() = 0;
    // How many bytes were read: fewer than asked for at the end of the data or of the buffer.
    virtual int read(void* buffer, int length) = 0;
    virtual int read(void* buffer, int length, int offset, int count) = 0;
    // The new position, which never passes the end.
    virtual int64_t skip(int64_t count) = 0;
    virtual int available() = 0;
    virtual void close() = 0;
};

// A whole file, held in memory until it is closed.
class XLCCDataInputStream : public XLInputStream {
public:
    // Null when the file cannot be read.
    static XLCCDataInputStream* createWithFile(const std::string& path) {
        return makeWith<XLCCDataInputStream>(&XLCCDataInputStream::initWithFile, path);
    }
    virtual bool initWithFile(const std::string& path);

    int read() override;
    int read(void* buffer, int length) override { return read(buffer, length, 0, length); }
    int read(void* buffer, int length, int offset, int count) override;
    int64_t skip(int64_t count) override;
    int available() override { return static_cast<int>(_data.size() - _position); }
    void close() override;

private:
    std::vector<uint8_t> _data;
    size_t _position = 0;
};
