#pragma once

#include <map>
#include <string>

namespace eng {

// Stored settings. A written value can be read at once, and reaches the disk with flush(), when the game goes to the
// background, and when it ends. The files lie in the writable path, which has to be set before the first use.
class Settings {
public:
    static Settings& get();
    // For secrets: a file of its own that only its owner may read.
    static Settings& secrets();

    std::string getText(const std::string& key, const std::string& missing = {}) const;
    int getInt(const std::string& key, int missing = 0) const;
    bool getBool(const std::string& key, bool missing = false) const;
    float getFloat(const std::string& key, float missing = 0) const;
    void setText(const std::string& key, const std::string& value);
    void setInt(const std::string& key, int value);
    void setBool(const std::string& key, bool value);
    void setFloat(const std::string& key, float value);
    bool has(const std::string& key) const;
    void remove(const std::string& key);

    // False when the file cannot be written; the values stay in memory, and the next flush tries again.
    bool flush();
    // Forgets what is in memory and reads the file again.
    void reload();

private:
    explicit Settings(std::string fileName) : _fileName(std::move(fileName)) {}
    std::map<std::string, std::string>& values() const;
    void load() const;
    std::string path() const;

    std::string _fileName;
    mutable bool _loaded = false;
    mutable bool _changed = false;
    mutable std::map<std::string, std::string> _values;
};

}  // namespace eng
