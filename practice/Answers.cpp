/*
 * Makes the replies of a practice server out of JSON templates. A request picks a template, pays
 * what it spends, adds what it grants and keeps what it stores; the placeholders of the reply are
 * filled last, so that it shows the balances after the deal. All these steps work on _state, which
 * is read once from state.json and afterwards lives in memory only.
 */
#include "practice/Answers.h"

#include <json/json.h>
#include <openssl/evp.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <sstream>

namespace {

const std::filesystem::path Folder = PRACTICE_ANSWERS;

// A broken text becomes a reply with code 500, and answer() leaves a code that is there as it is.
Json::Value parseAnswer(const std::string& name, const std::string& content) {
    Json::Value value;
    std::string errors;
    if (!Answers::parse(content, value, &errors)) {
        std::cerr << "practice server: " << name << " is no JSON object\n" << errors;
        value = Json::Value(Json::objectValue);
        value["code"] = 500;
        value["message"] = "the practice answer " + name + " is broken";
    }
    return value;
}

// The member of a member: "params.count".
Json::Value find(const Json::Value& from, const std::string& path) {
    // "params.count" reads "params" here and goes on with "count" in that member. A missing name,
    // or a step into something that is no object, gives null.
    const size_t dot = path.find('.');
    if (!from.isObject()) {
        return {};
    }
    const Json::Value& member = from[path.substr(0, dot)];
    return dot == std::string::npos ? member : find(member, path.substr(dot + 1));
}

// Where the "}" of a "${" stands; placeholders may hold others.
size_t findEnd(const std::string& text, size_t start) {
    // In "${a.${b}}" the depth is 1 at index 0, 2 at index 4, 1 again at index 7 and 0 at index 8,
    // which is returned. The start must stand on a "${", or the count begins wrong.
    int depth = 0;
    for (size_t i = start; i < text.size(); ++i) {
        depth += text.compare(i, 2, "${") == 0 ? 1 : text[i] == '}' ? -1 : 0;
        if (depth == 0) {
            return i;
        }
    }
    return std::string::npos;
}

// "${gold}" alone becomes the value itself, with its kind; inside a text it becomes text.
Json::Value fillText(const std::string& text, const Json::Value& known) {
    std::string filled;
    size_t done = 0;
    for (size_t start; (start = text.find("${", done)) != std::string::npos;) {
        const size_t end = findEnd(text, start);
        if (end == std::string::npos) {
            break;
        }
        // Inner placeholders come first: with 7 as data.id, "items.${data.id}" turns into the path
        // "items.7". A path that fills to something other than text finds nothing.
        const Json::Value path = fillText(text.substr(start + 2, end - start - 2), known);
        const Json::Value value = path.isString() ? find(known, path.asString()) : Json::Value();
        if (start == 0 && end + 1 == text.size()) {
            return value;
        }
        // Null becomes empty text, and so do objects and arrays, for which asString would throw.
        // What is put in is not searched for placeholders again.
        filled += text.substr(done, start - done) + (value.isConvertibleTo(Json::stringValue) ? value.asString() : "");
        done = end + 1;
    }
    return filled + text.substr(done);
}

std::string base64(const std::string& content) {
    // The macro gives an upper bound with room for a closing zero; the returned length leaves that
    // out. 5 bytes become 8 characters.
    std::string text(EVP_ENCODE_LENGTH(content.size()), 0);
    auto* to = reinterpret_cast<unsigned char*>(text.data());
    text.resize(EVP_EncodeBlock(to, reinterpret_cast<const unsigned char*>(content.data()), content.size()));
    return text;
}

Json::Value fill(Json::Value value, const Json::Value& known) {
    if (value.isString()) {
        return fillText(value.asString(), known);
    }
    // The whole object is replaced by text, so "$json" inside "$base64" gives encoded JSON. Other
    // members beside it are dropped.
    if (value.isObject() && value.isMember("$json")) {
        return Answers::write(fill(value["$json"], known));
    }
    if (value.isObject() && value.isMember("$base64")) {
        return base64(fill(value["$base64"], known).asString());
    }
    if (value.isObject() || value.isArray()) {
        // Only values are filled. Names of members stay as written, which is why add() fills its
        // paths itself.
        for (Json::Value& member : value) {
            member = fill(member, known);
        }
    }
    return value;
}

std::string md5(const std::string& content) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(content.data(), content.size(), digest, &length, EVP_md5(), nullptr);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        constexpr const char* Digits = "0123456789abcdef";
        text += {Digits[digest[i] >> 4], Digits[digest[i] & 15]};
    }
    return text;
}

Json::Int64 now() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}  // namespace

Answers::Answers() {
    std::string content;
    _state = read("state.json", content) ? parseAnswer("state.json", content) : Json::Value(Json::objectValue);
}

bool Answers::parse(const std::string& text, Json::Value& value, std::string* errors) {
    std::istringstream stream(text);
    return Json::parseFromStream(Json::CharReaderBuilder(), stream, &value, errors) && value.isObject();
}

std::string Answers::write(const Json::Value& value) {
    Json::StreamWriterBuilder writer;
    writer["indentation"] = "";
    writer["emitUTF8"] = true;
    return Json::writeString(writer, value);
}

void Answers::setUrl(const std::string& url) { _state["url"] = url; }

// Goes before the files in both answer() and file(). For answer() the name has no ".json"; for
// file() it is the full file name.
void Answers::replace(const std::string& name, const std::string& content) { _replaced[name] = content; }

bool Answers::read(const std::string& name, std::string& content) const {
    std::ifstream file(Folder / name, std::ios::binary);
    content.assign(std::istreambuf_iterator<char>(file), {});
    return file.is_open();
}

Json::Value Answers::answer(const std::string& gateway, const std::string& name, const Json::Value& info,
                            const Json::Value& data) {
    // The name comes from outside and becomes part of a path.
    const bool sound = name.find_first_of("/\\") == std::string::npos;
    std::string content;
    Json::Value answer(Json::objectValue);
    // A replaced text wins, then the file in the folder of the gateway, then the common one:
    // "new/status.json" before "status.json".
    if (auto own = _replaced.find(name); own != _replaced.end()) {
        answer = parseAnswer(name, own->second);
    } else if (sound && ((!gateway.empty() && read(gateway + "/" + name + ".json", content)) || read(name + ".json", content))) {
        answer = parseAnswer(name + ".json", content);
    } else if (_missing.insert(name).second) {
        // Told once for each name. The empty answer then goes through the steps below like a
        // written one.
        std::cerr << "practice server: no answer is written yet for " << name << "\n";
    }

    // These must be set before the first fill, as templates may name them, such as "${data.id}".
    _state["now"] = now();
    _state["info"] = info;
    _state["data"] = data;
    if (!spend(fill(answer["spend"], _state)) || !add(answer["add"])) {
        answer = Json::Value(Json::objectValue);
        answer["code"] = 500;
        answer["message"] = "资源不足";
        return answer;
    }
    // Filled as a whole before anything is stored: kept values see the new balances, but not each
    // other.
    const Json::Value keep = fill(answer["keep"], _state);
    for (const std::string& key : keep.isObject() ? keep.getMemberNames() : Json::Value::Members()) {
        _state[key] = keep[key];
    }
    answer.removeMember("keep");
    answer.removeMember("add");
    answer.removeMember("spend");
    answer = fill(answer, _state);
    if (!answer.isMember("code")) {
        answer["code"] = 200;
    }
    if (!answer.isMember("data")) {
        answer["data"] = Json::Value(Json::objectValue);
    }
    if (name == "status") {
        addFileStamps(answer["data"]);
    }
    return answer;
}

// All or nothing.
bool Answers::spend(const Json::Value& prices) {
    if (!prices.isObject()) {
        return true;
    }
    for (const std::string& key : prices.getMemberNames()) {
        // The first pass only compares. With 100 gold and 3 gems, a price of 60 gold and 5 gems
        // returns false and the gold stays 100. An amount that is missing counts as 0.
        if (_state[key].asInt64() < prices[key].asInt64()) {
            return false;
        }
    }
    for (const std::string& key : prices.getMemberNames()) {
        _state[key] = _state[key].asInt64() - prices[key].asInt64();
    }
    return true;
}

// By path: what the player has, and by how much its numbers grow.
bool Answers::add(const Json::Value& increases) {
    for (const std::string& key : increases.isObject() ? increases.getMemberNames() : Json::Value::Members()) {
        const std::string path = fillText(key, _state).asString();
        // The make() below would create a missing object, so growth of something the player does
        // not have is turned away first.
        if (!find(_state, path).isObject()) {
            return false;
        }
        Json::Value& thing = Json::Path(path).make(_state);
        for (const std::string& number : increases[key].getMemberNames()) {
            thing[number] = thing[number].asInt64() + increases[key][number].asInt64();
        }
    }
    return true;
}

std::string Answers::file(const std::string& name) const {
    std::string content;
    if (auto own = _replaced.find(name); own != _replaced.end()) {
        return own->second;
    }
    read(name, content);
    return content;
}

// The client downloads a file again when the status names another sum for it.
void Answers::addFileStamps(Json::Value& data) const {
    constexpr const char* Api = "item.itemSpec";
    constexpr const char* Function = "xml";
    const std::string content = file(std::string(Api) + "." + Function);
    if (!content.empty() && !data.isMember(Api)) {
        const std::string sum = md5(content);
        data[Api][Function]["md5"] = sum;
        // Not a time: it is cut from the sum, so that it follows the content of the file.
        data[Api][Function]["timestamp"] = sum.substr(0, 8);
    }
}
