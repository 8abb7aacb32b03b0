#pragma once

#include "xlib/util/XLDataInputStream.h"

#include <sys/mman.h>
#include <unistd.h>

#include <filesystem>

// A damaged file as the readers see it. It lies in memory.
class FuzzFile {
public:
    FuzzFile() = default;
    // One that can also be found under a name.
    explicit FuzzFile(const std::filesystem::path& link) {
        std::filesystem::create_directories(link.parent_path());
        std::filesystem::create_symlink(path(), link);
    }
    FuzzFile(const FuzzFile&) = delete;
    ~FuzzFile() { ::close(_file); }

    void fill(std::string_view content) const {
        if (::pwrite(_file, content.data(), content.size(), 0) != std::ssize(content)) std::abort();
        if (::ftruncate(_file, std::ssize(content)) != 0) std::abort();
    }
    XLDataInputStream* streamOf(std::string_view content) const {
        fill(content);
        return XLDataInputStream::createWithFile(path());
    }

private:
    std::string path() const { return "/proc/self/fd/" + std::to_string(_file); }

    int _file = ::memfd_create("fuzz", 0);
};
