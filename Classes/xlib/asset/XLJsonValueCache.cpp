#include "xlib/asset/XLJsonValueCache.h"

#include "engine/platform/Files.h"
#include "xlib/util/XLJson.h"

bool XLJsonValueCache::init() {
    parseJson(Files::get().readText("assets/xui.json").value_or(""), _layouts);
    return true;
}

const Json::Value& XLJsonValueCache::getJsonValueForName(std::string_view name) const { return jsonAt(_layouts, name); }
