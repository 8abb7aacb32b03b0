#pragma once

#include "xlib/util/XLDataInputStream.h"

#include <sys/mman.h>
#include <unistd.h>

// A damaged file as the readers see it. It lies in memory, and its objects end with it.
class FuzzFile {
public:
    FuzzFile(const uint8_t* data, size_t size) : _file(::memfd_create("fuzz", 0)) {
        if (::write(_file, data, size) != static_cast<ssize_t>(size)) std::abort();
    }
    ~FuzzFile() {
        ::close(_file);
        drainPool();
    }
    XLDataInputStream* stream() const { return XLDataInputStream::createWithFile("/proc/self/fd/" + std::to_string(_file)); }

private:
    int _file;
};
