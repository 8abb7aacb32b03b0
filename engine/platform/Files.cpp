/*
 * Finds files by name in a list of folders, reads them whole, and replaces them in one step.
 * Reading goes through fullPath(), which gives an empty path for a name that it refuses or does
 * not find, and readWhole() turns that into nothing. The search folders and the writable folder
 * all pass through asFolder(), so a name can simply be appended to them.
 */
#include "engine/platform/Files.h"

#include <SDL.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace eng {
namespace fs = std::filesystem;

namespace {

// With "/" at the end and without "..", so that what is found in a folder can be asked for again by its full path.
std::string asFolder(const std::string& path) {
    std::error_code error;
    // The empty last part adds a "/" only where none stands: in /app, "data/../res" becomes
    // "/app/res/", and so does "res/".
    return (fs::absolute(path, error).lexically_normal() / "").string();
}

// Asked for every picture that a screen shows; a path object would take longer than the look at the disk.
bool isFile(const std::string& path) {
    struct stat status;
    return ::stat(path.c_str(), &status) == 0 && S_ISREG(status.st_mode);
}

// The added slashes let one search find ".." at the start, in the middle and at the end, while
// "a..b" passes.
bool leadsUpwards(const std::string& name) { return ("/" + name + "/").find("/../") != std::string::npos; }

template <class Content>
std::optional<Content> readWhole(const std::string& path) {
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (path.empty() || !file) return std::nullopt;
    // Opened at its end, the file tells its size by tellg(). An empty file gives empty content,
    // which is not the same as nothing.
    Content content(static_cast<size_t>(file.tellg()), 0);
    file.seekg(0);
    if (!file.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()))) {
        return std::nullopt;
    }
    return content;
}

bool writeAll(int file, std::string_view data) {
    while (!data.empty()) {
        // A call may take just a part of the data, or be interrupted by a signal before it takes
        // any; the loop goes on with the rest.
        ssize_t written = ::write(file, data.data(), data.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) data.remove_prefix(static_cast<size_t>(written));
    }
    // Renaming before the content has reached the disk would leave an empty file after a power cut.
    return ::fsync(file) == 0;
}

}  // namespace

Files& Files::get() {
    static auto* files = new Files;
    return *files;
}

void Files::addSearchFolder(const std::string& folder) { _folders.push_back(asFolder(folder)); }

void Files::setSearchFolders(const std::vector<std::string>& folders) {
    _folders.clear();
    for (const auto& folder : folders) addSearchFolder(folder);
}

std::string Files::fullPath(const std::string& name) const {
    if (name.empty() || leadsUpwards(name)) return {};
    if (name.front() == '/') return isFile(name) ? name : std::string();
    for (const auto& folder : _folders) {
        if (std::string path = folder + name; isFile(path)) return path;
    }
    return {};
}

std::optional<std::string> Files::readText(const std::string& name) const { return readWhole<std::string>(fullPath(name)); }

std::optional<std::vector<uint8_t>> Files::readData(const std::string& name) const {
    return readWhole<std::vector<uint8_t>>(fullPath(name));
}

bool Files::write(const std::string& path, std::string_view data) const {
    std::string beside = path + ".XXXXXX";
    // The new file lies in the same folder because rename() works only within one file system.
    // mkstemp() puts the real name into beside.
    int file = ::mkstemp(beside.data());
    if (file < 0) return false;
    bool complete = writeAll(file, data);
    // close() stands first so that the file is closed after a failed write too.
    complete = ::close(file) == 0 && complete;
    if (complete && std::rename(beside.c_str(), path.c_str()) == 0) return true;
    ::unlink(beside.c_str());
    return false;
}

const std::string& Files::writablePath() const {
    if (_writable.empty()) {
        char* path = SDL_GetPrefPath("velmora", "wq3");
        if (!path) SDL_Log("There is no data folder (%s); files go to the current one.", SDL_GetError());
        _writable = asFolder(path ? path : ".");
        SDL_free(path);
    }
    return _writable;
}

void Files::setWritablePath(const std::string& path) {
    std::string folder = asFolder(path);
    std::error_code error;
    fs::create_directories(folder, error);
    // create_directories() also returns false for a folder that is already there, so the outcome
    // is checked instead.
    if (fs::is_directory(folder, error)) {
        _writable = folder;
    } else {
        SDL_Log("The folder %s cannot be made.", folder.c_str());
    }
}

}  // namespace eng
