#pragma once
#include <json/value.h>

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <utility>

namespace practice {

// Amounts, and times in milliseconds.
using Number = std::int64_t;

// A JSON object to be read: a specification, a request. What is missing reads as 0, false or empty.
class Data {
public:
    Data() = default;  // none, which is false
    explicit Data(Json::Value value) : _value(std::make_shared<Json::Value>(std::move(value))) {}
    explicit operator bool() const { return _value != nullptr; }

    Number number(const std::string& key) const;
    double real(const std::string& key) const;
    bool flag(const std::string& key) const;
    std::string text(const std::string& key) const;
    bool has(const std::string& key) const { return !json()[key].isNull(); }
    const Json::Value& json() const { return _value ? *_value : Json::Value::nullSingleton(); }

protected:
    std::shared_ptr<Json::Value> _value;
};

// A JSON object of the state: a profile, an owned record. Copies are handles of the same object, good for one action.
class Record : public Data {
public:
    using Data::Data;

    // hero["level"] = 2; user["vipReward"][0] = true;
    Json::Value& operator[](const std::string& key) const { return edit()[key]; }
    Json::Value& edit() const;
    // Gives the sum.
    Number add(const std::string& key, Number amount) const;
    std::string uid() const { return text("uid"); }
    bool operator==(const Record& other) const { return _value == other._value; }
};

// object({{"name", "关羽"}, {"levels", list({1, 5})}})
Json::Value object(std::initializer_list<std::pair<const char*, Json::Value>> members = {});
Json::Value list(std::initializer_list<Json::Value> elements = {});

std::string toJsonText(const Json::Value& value);
// Null for a text that is no JSON.
Json::Value fromJsonText(const std::string& text, std::string* errors = nullptr);
std::string toBase64(const std::string& text);
std::string fromBase64(const std::string& text);
// As a player counts them.
Number countCharacters(const std::string& utf8);

}  // namespace practice
