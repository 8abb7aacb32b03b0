#pragma once

#include "engine/base/Ref.h"

#include <json/value.h>

#include <map>
#include <string_view>

using namespace eng;

// All layouts of the game, which stand in one file that is read once. Each is parsed when it is first asked for, since together
// they would hold up the start.
class XLJsonValueCache : public Ref {
public:
    static XLJsonValueCache* sharedCache() { return shared<XLJsonValueCache>(); }
    bool init();
    // Null for a layout that does not exist.
    const Json::Value& getJsonValueForName(std::string_view name);

private:
    std::string _text;
    std::map<std::string_view, std::string_view> _places;  // in the text
    std::map<std::string_view, Json::Value> _layouts;      // those that were parsed
};
