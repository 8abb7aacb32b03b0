#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <cstdlib>
#include <memory>

using namespace eng;

// A block of bytes that can be shared.
class XLData : public Ref {
public:
    static XLData* createWithBytes(const void* bytes, int length) {
        return makeWith<XLData>(&XLData::initWithBytes, bytes, length);
    }
    // Takes over a block from malloc.
    static XLData* createWithBytesNoCopy(void* bytes, int length) {
        return makeWith<XLData>(&XLData::initWithBytesNoCopy, bytes, length);
    }

    virtual uint8_t* getBytes() const { return _bytes.get(); }
    virtual int getLength() const { return _length; }
    virtual bool initWithBytes(const void* bytes, int length);
    virtual bool initWithBytesNoCopy(void* bytes, int length);

private:
    struct Free {
        void operator()(uint8_t* bytes) const { std::free(bytes); }
    };
    std::unique_ptr<uint8_t, Free> _bytes;
    int _length = 0;
};
