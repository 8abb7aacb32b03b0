/*
 * Changes an input at random in a way that suits the target's form. Bytes are changed singly or
 * cut off; texts are changed by pieces, namely numbers, attribute values and tags; JSON is parsed,
 * changed value by value and written out again. Strings within JSON go through the text damage,
 * which in turn may fall back on bytes. Replacements come from the tables of telling values or
 * from the target's seeds, of which there has to be at least one. All choices draw on the caller's
 * dice, so the same dice and input give the same damage.
 */
#include "tests/fuzz/kit/Damage.h"

#include "xlib/util/XLJson.h"

#include <json/writer.h>

#include <algorithm>

namespace {

// It bounds the copies made by the deepest nesting, and not inputs in general.
constexpr size_t longestInput = 1 << 18;

constexpr char tellingBytes[] = {0, 1, '\x7f', '\x80', '\xff'};
constexpr std::string_view tellingNumbers[] = {
    "0",   "-1",    "1",      "2",          "9",           "10",         "19",   "20",    "255",   "256",
    "0.5", "65536", "100000", "2147483647", "-2147483648", "4294967296", "1e38", "-1e38", "1e-38", "9223372036854775807"};
constexpr std::string_view tellingTexts[] = {
    "",     " ",  "<", ">",  "</", "/>", "&",  "&#0;", "&#10;", "&#xD800;", "&#x10FFFF;", "&amp;",        "<![CDATA[",
    "<!--", "=",  "`", ",",  "-",  "_",  ".",  "~",    "%",     "%s%n",     "../",        "nan",          "inf",
    "[[",   "{}", "'", "\"", "\\", "\n", "\r", "\t",   "汉",    "😀",        "\xe6\xb1",   "\xed\xa0\x80", "\xef\xbf\xbe"};

class Damager {
public:
    Damager(const Fuzz& target, std::mt19937& dice) : _seeds(target.seeds), _dice(dice) {}

    // The count must not be zero, so callers rule out empty choices or add one for the place at
    // the end.
    size_t below(size_t count) { return _dice() % count; }

    void damageBytes(std::string& bytes) {
        if (bytes.empty()) return;
        const size_t at = below(bytes.size());
        switch (below(5)) {
            case 0: bytes[at] = static_cast<char>(_dice()); break;
            case 1:
            case 2: bytes[at] = pick(tellingBytes); break;
            // Cuts off everything from here on, which at 0 leaves an empty input.
            case 3: bytes.resize(at); break;
            case 4: bytes.insert(at, 1, pick(tellingBytes)); break;
        }
    }

    void damageText(std::string& text) {
        const size_t at = below(text.size() + 1);
        switch (below(10)) {
            case 0: return damageBytes(text);
            case 1: text.insert(at, pick(tellingTexts)); break;
            case 2:
            case 3: replace(text, numberAt(text, at), pick(tellingNumbers)); break;
            case 4: replace(text, valueAt(text, at), below(2) ? pick(tellingTexts) : pick(tellingNumbers)); break;
            case 5: replace(text, valueAt(text, at), foreign(valueAt)); break;
            case 6: replace(text, tagAt(text, at), {}); break;
            case 7: replace(text, tagAt(text, at), foreign(tagAt)); break;
            // The empty piece at the tag's start makes this an insertion: the foreign tag goes in
            // before the tag, which stays.
            case 8: replace(text, tagAt(text, at).substr(0, 0), foreign(tagAt)); break;
            case 9: nest(text, tagAt(text, at)); break;
        }
    }

    // False when it is no JSON.
    bool damageJson(std::string& text, size_t times) {
        // Without indentation and with UTF-8 left unescaped, writing adds no blanks and keeps
        // Chinese text as it is.
        static const auto writer = [] {
            Json::StreamWriterBuilder builder;
            builder["indentation"] = "";
            builder["emitUTF8"] = true;
            return builder;
        }();
        Json::Value root;
        // The text is still untouched here, so the caller can go on to damage it as text.
        if (!parseJson(text, root)) return false;
        while (times-- > 0) damageValue(*pick(placesIn(root)));
        text = Json::writeString(writer, root);
        return true;
    }

private:
    template <class List>
    std::ranges::range_value_t<List> pick(const List& choices) {
        return choices[below(std::size(choices))];
    }

    // --- Texts. A piece is the next of its kind, or empty at the end of the text.
    using Piece = std::string_view;
    static Piece numberAt(Piece text, size_t at) {
        // The place may lie inside a number, and then only its tail is meant: in "x=12.5;" place 3
        // gives "2.5", and putting "-1" there makes "x=1-1;".
        text.remove_prefix(std::min(text.find_first_of("0123456789", at), text.size()));
        return text.substr(0, text.find_first_not_of("0123456789."));
    }
    static Piece valueAt(Piece text, size_t at) {
        text.remove_prefix(std::min(text.find('=', at), text.size()));
        // Skips the equals sign and the quote after it, so a="5" gives 5.
        text.remove_prefix(std::min<size_t>(2, text.size()));
        return text.substr(0, text.find_first_of("\"'"));
    }
    static Piece tagAt(Piece text, size_t at) {
        text.remove_prefix(std::min(text.find('<', at), text.size()));
        // A tag that is never closed runs to the end of the text, as substr() cuts the length
        // down.
        return text.substr(0, std::min(text.find('>'), text.size()) + 1);
    }
    static void replace(std::string& text, Piece old, Piece by) {
        // The old piece must be a view into this very text, even when it is empty, because its
        // address tells the position. An empty piece at the end makes the new one an addition.
        text.replace(static_cast<size_t>(old.data() - text.data()), old.size(), by);
    }
    Piece foreign(Piece (*pieceAt)(Piece, size_t)) {
        // The piece is a view into the seed itself, so it stays valid while the input is being
        // changed.
        const std::string& other = _seeds[below(_seeds.size())];
        return pieceAt(other, below(other.size() + 1));
    }
    // Puts an element into copies of itself: mostly a few, at times enough to exhaust a stack.
    void nest(std::string& text, Piece tag) {
        // Leaves alone closing tags and pieces too short to hold a name, among them the empty one
        // at the end of a text.
        if (tag.size() < 3 || tag[1] == '/') return;
        const std::string start(tag), end = "</" + start.substr(1, start.find_first_of(" />") - 1) + ">";
        // Both positions are taken before any insertion, which may move the text and leave the
        // view dangling.
        const size_t at = static_cast<size_t>(tag.data() - text.data()), endAt = text.find(end, at);
        // Usually one to three copies. One time in 5000 it is as many as fit the limit: "<b>" and
        // "</b>" take 7 bytes together, which makes 37449.
        const size_t times = below(5000) == 0 ? longestInput / (start.size() + end.size()) : 1 + below(3);
        // The ends go in first, since they lie further back and so leave the start's position
        // right. Two copies turn "<b>x</b>" into "<b><b><b>x</b></b></b>".
        if (endAt != text.npos) text.insert(endAt, repeated(end, times));
        text.insert(at, repeated(start, times));
    }
    static std::string repeated(const std::string& piece, size_t times) {
        std::string all;
        while (times-- > 0) all += piece;
        return all;
    }

    // --- JSON
    static std::vector<Json::Value*> placesIn(Json::Value& root) {
        // The list grows while it is walked, hence the index. The root is in it, so there is
        // always something to pick. The pointers may dangle once a value is changed, so each
        // damage gathers them anew.
        std::vector<Json::Value*> places{&root};
        for (size_t i = 0; i < places.size(); ++i) {
            if (!places[i]->isObject() && !places[i]->isArray()) continue;
            for (Json::Value& member : *places[i]) places.push_back(&member);
        }
        return places;
    }
    Json::Value foreignValue() {
        Json::Value other;
        parseJson(_seeds[below(_seeds.size())], other);
        return *pick(placesIn(other));
    }
    Json::Value tellingValue() {
        static constexpr Piece others[] = {"null", "true", "false", "[]", "{}", "[null]", "[[]]", "\"\"", "\"1\""};
        Json::Value value;
        parseJson(below(2) ? pick(tellingNumbers) : pick(others), value);
        return value;
    }

    void damageValue(Json::Value& value) {
        // Two ways in eight replace the value whatever its type; the others go by the type.
        // Numbers, nulls and empty arrays get to the last two branches, where ways 2 to 4 give a
        // whole number from -2 to 21 and ways 5 to 7 a telling one.
        const size_t way = below(8);
        if (way == 0) value = foreignValue();
        else if (way == 1) value = tellingValue();
        else if (value.isObject()) damageMembers(value);
        else if (value.isArray() && !value.empty()) damageElements(value);
        else if (value.isString()) value = damaged(value.asString());
        else if (value.isBool()) value = !value.asBool();
        else if (way < 5) value = static_cast<int>(below(24)) - 2;
        else parseJson(pick(tellingNumbers), value);
    }
    std::string damaged(std::string text) {
        // One time in three a foreign value is drawn, and it is used if it happens to be a string.
        // Otherwise the text itself is damaged.
        if (const Json::Value other = below(3) ? Json::Value() : foreignValue(); other.isString()) return other.asString();
        damageText(text);
        return text;
    }
    void damageMembers(Json::Value& object) {
        if (const Json::Value other = below(2) ? Json::Value() : foreignValue(); other.isObject() && !other.empty()) {
            const std::string name = pick(other.getMemberNames());
            // A member that already has this name is overwritten, so its value may turn into one
            // of another type.
            object[name] = other[name];
        } else if (!object.empty()) {
            const std::string name = pick(object.getMemberNames());
            Json::Value member;
            object.removeMember(name, &member);
            // Half the time the member is gone for good; otherwise it comes back under a damaged
            // name.
            if (below(2)) object[damaged(name)] = member;
        }
    }
    void damageElements(Json::Value& array) {
        // The caller has made sure that the array is not empty.
        const auto index = static_cast<Json::ArrayIndex>(below(array.size()));
        if (below(2)) array.removeIndex(index, nullptr);
        else array.append(Json::Value(array[index]));
    }

    const std::vector<std::string>& _seeds;
    std::mt19937& _dice;
};

}  // namespace

void damage(std::string& input, const Fuzz& target, std::mt19937& dice) {
    Damager damager(target, dice);
    // One to seven changes for bytes, one to four for the other forms.
    size_t times = 1 + damager.below(target.form == Fuzz::Form::Bytes ? 7 : 4);
    // One JSON input in ten is damaged as text instead, which can break the syntax itself.
    if (target.form == Fuzz::Form::Json && damager.below(10) > 0 && damager.damageJson(input, times)) return;
    while (times-- > 0) {
        if (target.form == Fuzz::Form::Bytes) damager.damageBytes(input);
        else damager.damageText(input);
    }
}
