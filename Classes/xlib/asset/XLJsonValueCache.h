#pragma once

#include "engine/base/Ref.h"

#include <json/value.h>

#include <string_view>

using namespace eng;

// All layouts of the game, which stand in one file that is read once.
class XLJsonValueCache : public Ref {
public:
    static XLJsonValueCache* sharedCache() { return shared<XLJsonValueCache>(); }
    bool init();
    // Null for a layout that does not exist.
    const Json::Value& getJsonValueForName(std::string_view name) const;

private:
    Json::Value _layouts;
};
