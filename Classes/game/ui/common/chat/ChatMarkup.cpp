/*
 * Reads mark-up from front to back and tells an eng::XmlHandler of texts, starts and ends as they
 * come. Reader alternates between the text before the next "<" and the tag behind it, both taken
 * from the same remaining view. Where something can't be read it simply stops, without an error,
 * and the handler keeps what it has heard so far.
 */
#include "game/ui/common/chat/ChatMarkup.h"

#include <utf8.h>

#include <cctype>
#include <charconv>
#include <iterator>

static constexpr std::string_view blanks = " \t\r\n";

// utf8::append throws on surrogates and on codes above 0x10FFFF, so they have to be refused before
// it; 0 is refused as well.
static bool isCharacter(unsigned code) { return code > 0 && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF); }

// What stands between "&" and ";". Empty when it means nothing.
static std::string entity(std::string_view name) {
    static constexpr std::pair<std::string_view, const char*> known[] = {
        {"lt", "<"}, {"gt", ">"}, {"amp", "&"}, {"quot", "\""}, {"apos", "'"}};
    for (auto [each, text] : known) {
        if (name == each) return text;
    }
    if (!name.starts_with('#')) return {};
    const bool isHex = name.starts_with("#x");
    const char* end = name.data() + name.size();
    unsigned code = 0;
    const auto read = std::from_chars(name.data() + (isHex ? 2 : 1), end, code, isHex ? 16 : 10);
    std::string character;
    // The digits must reach to the end: "#65" and "#x41" both give "A", while "#65a", "#" and a
    // number too large for unsigned give nothing.
    if (read.ec == std::errc() && read.ptr == end && isCharacter(code)) utf8::append(code, std::back_inserter(character));
    return character;
}

static std::string withoutEntities(std::string_view text) {
    static constexpr size_t longest = std::string_view("&#x10FFFF;").size();
    std::string result;
    while (!text.empty()) {
        // The ";" is sought only within the ten characters of the longest reference, so a lone "&"
        // neither searches the whole text nor joins with a distant ";".
        const size_t end = text[0] == '&' ? text.substr(0, longest).find(';') : text.npos;
        const std::string character = end == text.npos ? std::string() : entity(text.substr(1, end - 1));
        // What means nothing stays as it is, one character at a time. A result is not read again:
        // "&amp;lt;" becomes "&lt;" and not "<".
        result.append(character.empty() ? std::string(1, text[0]) : character);
        text.remove_prefix(character.empty() ? 1 : end + 1);
    }
    return result;
}

namespace {

// Keeps a view and a reference, so the mark-up and the handler must outlive it.
class Reader {
public:
    Reader(std::string_view markup, eng::XmlHandler& handler) : _rest(markup), _handler(handler) {}

    void read() {
        do {
            const std::string_view text = take(std::min(_rest.find('<'), _rest.size()));
            // Blanks are judged before entities are replaced: "<b> </b>" reports no text, but
            // "<b>&#32;</b>" reports a space. Other text outside any element ends the reading.
            const bool isBlank = text.find_first_not_of(blanks) == text.npos;
            if (!isBlank && _depth == 0) return;
            if (!isBlank) _handler.text(withoutEntities(text));
        } while (readTag());
    }

private:
    // The length must not exceed the rest, since remove_prefix is undefined beyond it. Callers
    // therefore limit a find that may give npos.
    std::string_view take(size_t length) {
        const std::string_view taken = _rest.substr(0, length);
        _rest.remove_prefix(length);
        return taken;
    }
    bool skip(std::string_view text) {
        if (!_rest.starts_with(text)) return false;
        take(text.size());
        return true;
    }
    void skipBlanks() { take(std::min(_rest.find_first_not_of(blanks), _rest.size())); }
    // Empty where no name begins.
    std::string takeName() {
        // isalpha is undefined for negative values, hence the unsigned char. Bytes from 0x80 on
        // let a name begin with a letter such as a Chinese one in UTF-8.
        const auto first = static_cast<unsigned char>(_rest.empty() ? 0 : _rest[0]);
        const bool isName = std::isalpha(first) || first == '_' || first >= 0x80;
        return std::string(take(isName ? std::min(_rest.find_first_of(" \t\r\n/<>='\""), _rest.size()) : 0));
    }

    // False at the end of the text too.
    bool readTag() {
        if (!skip("<")) return false;
        if (skip("/")) return readEndTag();
        const std::string name = takeName();
        eng::XmlAttributes attributes;
        // Each round either finishes the tag or reads one attribute. Without a name, as in "<!--"
        // or "< b>", the loop is skipped and the reading ends.
        for (skipBlanks(); !name.empty(); skipBlanks()) {
            const bool isClosed = skip("/>");
            if (isClosed || skip(">")) {
                _handler.startElement(name, attributes);
                // A tag closed in itself reports its end at once and leaves the depth unchanged.
                if (isClosed) _handler.endElement(name);
                else ++_depth;
                return true;
            }
            if (!readAttribute(attributes)) return false;
        }
        return false;
    }
    bool readEndTag() {
        const std::string name = takeName();
        skipBlanks();
        // An end tag with nothing open stops the reading. Its name is not compared with that of
        // the start tag; only the depth is counted.
        if (name.empty() || _depth == 0 || !skip(">")) return false;
        --_depth;
        _handler.endElement(name);
        return true;
    }
    bool readAttribute(eng::XmlAttributes& attributes) {
        std::string name = takeName();
        skipBlanks();
        if (name.empty() || !skip("=")) return false;
        skipBlanks();
        // At the end of the text this is empty and fails the test below, where _rest[0] would be
        // out of range.
        const std::string_view quote = _rest.substr(0, 1);
        if (quote != "\"" && quote != "'") return false;
        take(1);
        // Only the same kind of quote ends the value, so the other kind, "<" and ">" may stand in
        // it.
        const size_t end = _rest.find(quote);
        if (end == _rest.npos) return false;
        attributes.add(std::move(name), withoutEntities(take(end)));
        take(1);
        return true;
    }

    std::string_view _rest;
    eng::XmlHandler& _handler;
    // How many elements are open. Those still open when the reading stops get no endElement.
    int _depth = 0;
};

}  // namespace

void readChatMarkup(std::string_view markup, eng::XmlHandler& handler) { Reader(markup, handler).read(); }
