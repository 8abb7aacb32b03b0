#include "xlib/util/XLJson.h"

#include <json/reader.h>
#include <json/writer.h>

#include <algorithm>
#include <climits>
#include <cstdlib>
#include <memory>

bool parseJson(std::string_view text, Json::Value& value) {
    static const Json::CharReaderBuilder builder = [] {
        Json::CharReaderBuilder settings;
        settings["collectComments"] = false;
        return settings;
    }();
    try {
        std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
        if (reader->parse(text.data(), text.data() + text.size(), &value, nullptr)) return true;
    } catch (const std::exception&) {
        // Nested too deeply.
    }
    value = Json::Value();
    return false;
}

const Json::Value& jsonAt(const Json::Value& value, std::string_view name) {
    const Json::Value* member = value.isObject() ? value.find(name.data(), name.data() + name.size()) : nullptr;
    return member ? *member : Json::Value::nullSingleton();
}

const Json::Value& jsonAt(const Json::Value& value, int index) {
    if (!value.isArray() || index < 0) return Json::Value::nullSingleton();
    return value[index];
}

int asInt(const Json::Value& value, int fallback) {
    return static_cast<int>(std::clamp<long long>(asLong(value, fallback), INT_MIN, INT_MAX));
}

long long asLong(const Json::Value& value, long long fallback) {
    switch (value.type()) {
        case Json::intValue: return value.asInt64();
        case Json::uintValue: return static_cast<long long>(std::min<Json::UInt64>(value.asUInt64(), LLONG_MAX));
        case Json::booleanValue: return value.asBool();
        case Json::realValue: return static_cast<long long>(std::clamp(value.asDouble(), -9.2e18, 9.2e18));
        case Json::stringValue: {
            const char* text = value.asCString();
            char* end = nullptr;
            long long number = std::strtoll(text, &end, 10);
            return end == text ? fallback : number;
        }
        default: return fallback;
    }
}

float asFloat(const Json::Value& value, float fallback) {
    if (value.isString()) {
        const char* text = value.asCString();
        char* end = nullptr;
        float number = std::strtof(text, &end);
        return end == text ? fallback : number;
    }
    return value.isNumeric() || value.isBool() ? value.asFloat() : fallback;
}

bool asBool(const Json::Value& value, bool fallback) {
    if (value.isString()) {
        std::string text = value.asString();
        return !text.empty() && text != "0" && text != "false";
    }
    return value.isNumeric() || value.isBool() ? value.asBool() : fallback;
}

std::string asText(const Json::Value& value, const std::string& fallback) {
    if (value.type() == Json::realValue) return Json::valueToString(value.asDouble(), 16);
    return value.isNull() || value.isObject() || value.isArray() ? fallback : value.asString();
}
