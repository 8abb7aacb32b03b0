/*
 * Reads and changes JSON objects held by shared pointers, and turns values into text and back. The
 * getters start from json(), which gives a null for an empty handle, so a missing object reads
 * like a missing key. Writes through a Record pass edit(), which tells Snapshot about the object
 * first.
 */
#include "practice/kit/Data.h"

#include "practice/kit/inner/State.h"

#include <json/reader.h>
#include <json/writer.h>
#include <openssl/evp.h>

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace practice {

// The cells of a specification are all texts.
Number Data::number(const std::string& key) const {
    // The reference is const, so a missing key gives a null and is not inserted. A text counts up
    // to its first character that is no digit: "30&880" gives 30.
    const Json::Value& value = json()[key];
    return value.isString() ? std::atoll(value.asCString()) : value.asInt64();
}

double Data::real(const std::string& key) const {
    const Json::Value& value = json()[key];
    return value.isString() ? std::atof(value.asCString()) : value.asDouble();
}

bool Data::flag(const std::string& key) const {
    const Json::Value& value = json()[key];
    // Only these three texts are false; "0.0" and "False" are true.
    return value.isString() ? value != "" && value != "0" && value != "false" : value.asBool();
}

std::string Data::text(const std::string& key) const { return json()[key].asString(); }

Json::Value& Record::edit() const {
    if (!_value) throw std::logic_error("a record is changed that was not found");
    // This has to come before the return, while the object still holds its old value, since the
    // caller may write through the reference at once.
    Snapshot::willChange(_value);
    return *_value;
}

Number Record::add(const std::string& key, Number amount) const {
    // A missing key starts at 0, and a text "5" plus 3 is stored as the number 8.
    const Number sum = number(key) + amount;
    (*this)[key] = sum;
    return sum;
}

Json::Value object(std::initializer_list<std::pair<const char*, Json::Value>> members) {
    Json::Value result(Json::objectValue);
    for (const auto& [key, value] : members) result[key] = value;
    return result;
}

Json::Value list(std::initializer_list<Json::Value> elements) {
    Json::Value result(Json::arrayValue);
    for (const Json::Value& element : elements) result.append(element);
    return result;
}

std::string toJsonText(const Json::Value& value) {
    Json::StreamWriterBuilder writer;
    writer["indentation"] = "";
    writer["emitUTF8"] = true;
    return Json::writeString(writer, value);
}

Json::Value fromJsonText(const std::string& text, std::string* errors) {
    Json::CharReaderBuilder builder;
    // Otherwise the later of two equal keys would silently win.
    builder["rejectDupKeys"] = true;
    const std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
    Json::Value value;
    return reader->parse(text.data(), text.data() + text.size(), &value, errors) ? value : Json::Value();
}

static unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
static const unsigned char* bytes(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::string toBase64(const std::string& text) {
    std::string encoded(EVP_ENCODE_LENGTH(text.size()), 0);
    // EVP_EncodeBlock also writes a closing zero byte; its result does not count it, so this cuts
    // it off with the spare room.
    encoded.resize(EVP_EncodeBlock(bytes(encoded), bytes(text), static_cast<int>(text.size())));
    return encoded;
}

std::string fromBase64(const std::string& text) {
    std::string decoded(text.size(), 0);
    const int padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    // The decoder counts padding as bytes: "QQ==" gives 3, less 2 leaves 1. A failure is -1 and
    // ends as an empty text.
    decoded.resize(std::max(0, EVP_DecodeBlock(bytes(decoded), bytes(text), static_cast<int>(text.size())) - padding));
    return decoded;
}

Number countCharacters(const std::string& utf8) {
    // Bytes of the form 10xxxxxx continue a character and are skipped, so the 6 bytes of "关羽"
    // count 2.
    return std::ranges::count_if(utf8, [](char byte) { return (byte & 0xC0) != 0x80; });
}

}  // namespace practice
