#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// Files by name. A relative name is looked up in the search folders, in order; an absolute one is taken as it stands.
class Files {
public:
    static Files& get();

    void addSearchFolder(const std::string& folder);
    void setSearchFolders(const std::vector<std::string>& folders);
    // Where the file lies; empty when there is none. A folder is no file, and no name leads upwards with "..".
    std::string fullPath(const std::string& name) const;
    bool exists(const std::string& name) const { return !fullPath(name).empty(); }

    // The whole file; nothing when it is missing or cannot be read.
    std::optional<std::string> readText(const std::string& name) const;
    std::optional<std::vector<uint8_t>> readData(const std::string& name) const;
    // Writes beside the file and renames, so that it is never half written. False when that fails. Only the player can
    // read what is written.
    bool write(const std::string& path, std::string_view data) const;

    // Where the game keeps its own files. It ends in "/" and exists.
    const std::string& writablePath() const;
    // Makes the folder where it is missing. When that fails the old one stays.
    void setWritablePath(const std::string& path);

private:
    std::vector<std::string> _folders;
    mutable std::string _writable;
};

}  // namespace eng
