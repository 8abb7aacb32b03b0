#pragma once
#include "practice/kit/Kit.h"

#include <filesystem>

namespace practice {

// What the features bring, put together: their files and what their sources have registered.
struct Content {
    // How an action, a command or a plain address is answered: by a function or by a file.
    struct Handler {
        const Hook* hook = nullptr;
        Json::Value fixed;
        std::optional<Keys> keys;  // actions only
    };

    // The folder holds one for each feature.
    explicit Content(const std::filesystem::path& folder);
    // That of the sources, read once.
    static const Content& standard();

    std::map<std::string, Handler> handlers;
    std::shared_ptr<Json::Value> definitions = std::make_shared<Json::Value>(Json::objectValue);
    std::map<std::string, Data> specs;
    std::map<std::string, std::vector<Data>> groups;
    std::string specsXml;
    Json::Value players{Json::objectValue};  // "everybody" or a uid → "user", "items" and "hidden"
    std::vector<std::string> problems;
};

// Reads JSON in which {"$base64": text} and {"$json": value} stand for texts in these forms. Null if it is no object.
Json::Value readDataText(const std::string& text, std::string* errors = nullptr);

// By a path with dots, in which a number is a place in a list.
const Json::Value& valueAt(const Json::Value& root, const std::string& path);
Json::Value& placeAt(Json::Value& root, const std::string& path);

// Empty when the request has only keys that are known, each of its kind.
std::string findWrongKey(const Keys& keys, const Json::Value& params);

}  // namespace practice
