#pragma once

#include <map>
#include <string>

namespace eng {

// Stored settings. A written value can be read at once, and reaches the disk with flush(), when the game goes to the background,
// and when it ends.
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

    bool flush();
    // Forgets what is in memory and reads the file again.
    void reload();

private:
    Settings(std::string fileName, bool secret) : _fileName(std::move(fileName)), _secret(secret) {}
    std::map<std::string, std::string>& values() const;

    std::string _fileName;
    bool _secret;
    mutable bool _loaded = false;
    bool _changed = false;
    mutable std::map<std::string, std::string> _values;
};

}  // namespace eng
