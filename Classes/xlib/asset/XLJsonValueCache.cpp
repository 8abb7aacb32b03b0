/*
 * Splits one large JSON file into the objects of its outermost level and parses each only when it
 * is first asked for. init scans the text once, counting braces and stepping over texts and
 * comments, whose braces must not count.
 */
#include "xlib/asset/XLJsonValueCache.h"

#include "engine/platform/Files.h"
#include "xlib/util/XLJson.h"

// Behind the last character of the text that begins here.
static size_t endOfText(std::string_view json, size_t begin) {
    // A backslash skips two characters, so an escaped quote does not end the text.
    size_t end = begin + 1;
    while (end < json.size() && json[end] != '"') end += json[end] == '\\' ? 2 : 1;
    return std::min(end + 1, json.size());
}

static size_t endOfComment(std::string_view json, size_t begin) {
    const std::string_view ending = json.substr(begin, 2) == "/*" ? "*/" : "\n";
    const size_t end = json.find(ending, begin + 2);
    return end == json.npos ? json.size() : end + ending.size();
}

// Only finds where the members of the outermost object stand.
bool XLJsonValueCache::init() {
    _layouts.clear();
    _places.clear();
    _text = Files::get().readText("assets/xui.json").value_or("");
    const std::string_view json = _text;
    std::string_view name;
    int depth = 0;
    for (size_t i = 0, begin = 0; i < json.size(); ++i) {
        if (json[i] == '"') {
            const size_t end = endOfText(json, i);
            // Text values pass through here too, but the last text before an opening brace is the
            // member's name.
            if (depth == 1) name = json.substr(i + 1, end - i - 2);
            i = end - 1;
        } else if (json[i] == '/') {
            i = endOfComment(json, i) - 1;
        } else if (json[i] == '{') {
            if (++depth == 2) begin = i;
        } else if (json[i] == '}') {
            // In {"a":{"b":{}}} only "a" is stored, with {"b":{}} as its text.
            if (--depth == 1) _places[name] = json.substr(begin, i + 1 - begin);
        }
    }
    return true;
}

const Json::Value& XLJsonValueCache::getJsonValueForName(std::string_view name) {
    const auto place = _places.find(name);
    if (place == _places.end()) return Json::Value::nullSingleton();
    // Later requests find the entry and skip the parsing.
    const auto [layout, isNew] = _layouts.try_emplace(place->first);
    if (isNew) parseJson(place->second, layout->second);
    return layout->second;
}
