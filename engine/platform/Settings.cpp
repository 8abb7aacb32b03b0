/*
 * Keeps settings as texts in a map and stores each map as one JSON file. Every access goes through
 * values(), which loads the file the first time; the setters change the map and set _changed, and
 * flush() writes the whole map when that is set. Numbers and booleans are converted to text on the
 * way in and back on the way out. The two stores differ only in their file name.
 */
#include "engine/platform/Settings.h"

#include "engine/base/Containers.h"
#include "engine/platform/Files.h"

#include <SDL.h>
#include <json/json.h>

#include <charconv>
#include <cstdio>
#include <filesystem>

namespace eng {
namespace {

using Values = std::map<std::string, std::string>;

// False for a damaged file; the values that stand before the damage are read all the same.
bool readValues(const std::string& text, Values& values) {
    Json::CharReaderBuilder builder;
    // A second value behind the first one counts as damage; it would be ignored otherwise.
    builder["failIfExtra"] = true;
    Json::Value root;
    bool complete = false;
    try {
        std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
        complete = reader->parse(text.data(), text.data() + text.size(), &root, nullptr);
    } catch (const Json::Exception&) {
        // Thrown for brackets nested without end.
    }
    if (!root.isObject()) return false;
    for (auto value = root.begin(); value != root.end(); ++value) {
        // The setters store texts only. Anything else is passed over and does not count as damage.
        if (value->isString()) values[value.name()] = value->asString();
    }
    return complete;
}

std::string writeValues(const Values& values) {
    // Made an object from the start, so that an empty map is written as "{}". A plain Json::Value
    // would become "null", which readValues() takes for damage.
    Json::Value root(Json::objectValue);
    for (const auto& [key, value] : values) root[key] = value;
    Json::StreamWriterBuilder builder;
    builder["emitUTF8"] = true;
    return Json::writeString(builder, root);
}

// When the game is killed while it writes, the unfinished file stays beside the other.
void removeUnfinished(const std::string& path) {
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(Files::get().writablePath(), error)) {
        const std::string name = entry.path();
        // Files::write() puts a dot and six letters after the name, as in "settings.json.a1B2c3".
        // The settings file itself lacks the dot and stays.
        if (name.rfind(path + ".", 0) == 0 && name != path + ".broken") std::filesystem::remove(name, error);
    }
}

}  // namespace

Settings& Settings::get() {
    static auto* settings = new Settings("settings.json");
    return *settings;
}

Settings& Settings::secrets() {
    static auto* settings = new Settings("secrets.json");
    return *settings;
}

std::string Settings::path() const { return Files::get().writablePath() + _fileName; }

Values& Settings::values() const {
    if (!_loaded) load();
    return _values;
}

void Settings::load() const {
    // Set for a missing or damaged file too, so the disk is not asked again at each access until
    // reload().
    _loaded = true;
    removeUnfinished(path());
    std::error_code error;
    if (!std::filesystem::exists(path(), error)) return;
    auto text = Files::get().readText(path());
    if (text && readValues(*text, _values)) return;

    // The next flush would replace the damaged file, and with it what may still be mended by hand.
    SDL_Log("%s is damaged: %zu values could be read. It is kept with \".broken\" after its name.", path().c_str(),
            _values.size());
    std::rename(path().c_str(), (path() + ".broken").c_str());
    // The file has just been moved away; this makes the next flush write the values that could be
    // read to a new one.
    _changed = true;
}

std::string Settings::getText(const std::string& key, const std::string& missing) const {
    auto value = values().find(key);
    return value == _values.end() ? missing : value->second;
}

// The value of missing is only for an absent key; a stored text goes to the conversion whatever it
// says.
int Settings::getInt(const std::string& key, int missing) const { return has(key) ? String(getText(key)).intValue() : missing; }

bool Settings::getBool(const std::string& key, bool missing) const {
    return has(key) ? String(getText(key)).boolValue() : missing;
}

float Settings::getFloat(const std::string& key, float missing) const {
    return has(key) ? String(getText(key)).floatValue() : missing;
}

void Settings::setText(const std::string& key, const std::string& value) {
    auto [entry, added] = values().try_emplace(key, value);
    // Setting the value that is already there leaves _changed alone, and so causes no write.
    if (!added && entry->second == value) return;
    entry->second = value;
    _changed = true;
}

void Settings::setInt(const std::string& key, int value) { setText(key, std::to_string(value)); }

void Settings::setBool(const std::string& key, bool value) { setText(key, value ? "true" : "false"); }

void Settings::setFloat(const std::string& key, float value) {
    char text[32];
    // to_chars() gives the shortest text that reads back as the same float, "0.1" for 0.1f,
    // whatever the locale. It writes no closing zero, so ptr marks the end.
    setText(key, std::string(text, std::to_chars(text, std::end(text), value).ptr));
}

bool Settings::has(const std::string& key) const { return values().count(key) > 0; }

void Settings::remove(const std::string& key) {
    if (values().erase(key) > 0) _changed = true;
}

bool Settings::flush() {
    if (!_changed) return true;
    // The map can be used directly here: _changed is set only once the file has been loaded.
    if (!Files::get().write(path(), writeValues(_values))) {
        SDL_Log("%s cannot be written.", path().c_str());
        return false;
    }
    _changed = false;
    return true;
}

void Settings::reload() {
    _values.clear();
    // Changes that were not flushed are dropped. If this stayed true, a flush before the next
    // access would write the empty map over the file.
    _changed = false;
    _loaded = false;
}

}  // namespace eng
