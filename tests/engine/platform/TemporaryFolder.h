/*
 * Makes a folder of its own under the system's temporary folder and removes it, with all it holds,
 * when the object dies.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

// A folder that a test writes into, gone with the test. Its path ends in "/".
struct TemporaryFolder {
    TemporaryFolder() {
        // mkdtemp writes the real letters over the six X, so it needs a buffer that it may change.
        std::string pattern = (std::filesystem::temp_directory_path() / "wq3-XXXXXX").string();
        path = std::string(mkdtemp(pattern.data())) + "/";
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    void write(const std::string& name, std::string_view content) const {
        // Makes the folders that the name asks for: "second/sub/only" needs "second/sub".
        std::filesystem::create_directories((path + name).substr(0, (path + name).rfind('/')));
        std::ofstream(path + name, std::ios::binary) << content;
    }
    std::string read(const std::string& name) const {
        std::ifstream file(path + name, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    // Counts the top level only; a folder is one entry, whatever it holds.
    size_t entries() const { return static_cast<size_t>(std::distance(std::filesystem::directory_iterator(path), {})); }

    std::string path;
};
