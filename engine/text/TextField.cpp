/*
 * Keeps the typed text of a field apart from what its label shows, and passes the keyboard from
 * one field to another. Input goes from Keyboard to the field that holds it, then to the delegate,
 * which may refuse, and at last through setString() to show(). _holdsKeyboard and the pointer in
 * Keyboard change together, in attach() and letGo().
 */
#include "engine/text/TextField.h"

#include "engine/scene/Stage.h"

#include <SDL.h>

namespace eng {

constexpr Color3B placeholderColor{127, 127, 127};

// In UTF-8 the bytes after the first of a character have the form 10xxxxxx.
static bool continuesCharacter(char byte) { return (byte & 0xc0) == 0x80; }

// For "aé", the bytes 61 c3 a9, it steps back from a9 to c3 and returns 1. Empty text gives 0.
static size_t lastCharacterStart(const std::string& text) {
    size_t start = text.empty() ? 0 : text.size() - 1;
    while (start > 0 && continuesCharacter(text[start])) --start;
    return start;
}

TextField::TextField() = default;
TextField::~TextField() {
    if (_holdsKeyboard) SDL_StopTextInput();
}

TextField* TextField::create(const std::string& placeholder, const std::string& font, float size) {
    return makeWith<TextField>(&TextField::initWithPlaceholder, placeholder, font, size, Size{}, AlignX::Left, AlignY::Top);
}

bool TextField::initWithPlaceholder(const std::string& placeholder, const std::string& font, float size, const Size& dimensions,
                                    AlignX alignX, AlignY alignY) {
    _placeholder = placeholder;
    if (!initWithFont(placeholder, font, size, dimensions, alignX, alignY)) return false;
    show();
    return true;
}

// --- Keyboard
// A delegate may remove the field or let it go. The subclass whose function called this one still works with it then,
// so it lives to the end of the frame.

bool TextField::isAttached() const { return _holdsKeyboard; }

bool TextField::attach() {
    if (_holdsKeyboard) return true;
    keepForFrame(this);
    if (_delegate && _delegate->onTextFieldAttach(this)) return false;
    Keyboard& keyboard = Keyboard::get();
    // The other field must give up the keyboard first. If its delegate refuses, nothing has
    // changed here yet and it keeps the keyboard.
    if (TextField* other = keyboard.getField(); other && other != this && !other->detach()) return false;
    keyboard._field = this;
    _holdsKeyboard = true;
    // A phone moves the window, so that its keyboard does not hide the field.
    const Rect place = nodeToWorld().apply(Rect({}, getContentSize()));
    // SDL counts y downwards from the top of the window: on a stage 600 high, a field whose upper
    // edge is at 200 begins at 400.
    const SDL_Rect window{static_cast<int>(place.getMinX()), static_cast<int>(Stage::get().getSize().height - place.getMaxY()),
                          static_cast<int>(place.size.width), static_cast<int>(place.size.height)};
    SDL_SetTextInputRect(&window);
    SDL_StartTextInput();
    return true;
}

bool TextField::detach() {
    if (!_holdsKeyboard) return true;
    keepForFrame(this);
    // The delegate is asked once, also when it takes the field off the stage in its answer.
    if (_delegate && !_detaching) {
        _detaching = true;
        bool refused = _delegate->onTextFieldDetach(this);
        _detaching = false;
        // The delegate may have refused and yet taken the field off the stage, in which case
        // onExit() has already let go and the answer is true.
        if (refused) return !_holdsKeyboard;
    }
    letGo();
    return true;
}

void TextField::letGo() {
    // Only a field that holds the keyboard may clear the pointer; a second call must not take it
    // from another field.
    if (!std::exchange(_holdsKeyboard, false)) return;
    Keyboard::get()._field.reset();
    SDL_StopTextInput();
}

void TextField::onExit() {
    detach();
    letGo();  // off stage the delegate cannot refuse
    Label::onExit();
}

// Of "ab\ncd" the delegate is offered "ab" and then the line feed; "cd" is lost. If it refuses the
// line feed, the field stays attached.
void TextField::insertText(const std::string& text) {
    keepForFrame(this);
    size_t end = std::min(text.find('\n'), text.size());
    std::string typed = text.substr(0, end);
    if (!typed.empty() && !(_delegate && _delegate->onTextFieldInsert(this, typed))) setString(_typed + typed);
    if (end < text.size() && !(_delegate && _delegate->onTextFieldInsert(this, "\n"))) detach();
}

void TextField::deleteBackward() {
    if (_typed.empty()) return;
    keepForFrame(this);
    if (_delegate && _delegate->onTextFieldDelete(this, _typed.substr(lastCharacterStart(_typed)))) return;
    // The start is looked up again because the delegate may have changed the text in its answer.
    setString(_typed.substr(0, lastCharacterStart(_typed)));
}

// --- Text

void TextField::setString(const std::string& text) {
    // The delegate is not asked here, but in insertText() and deleteBackward() before they call
    // this.
    if (text == _typed) return;
    _typed = text;
    show();
}

int TextField::getCharacterCount() const {
    auto beginsCharacter = [](char byte) { return !continuesCharacter(byte); };
    return static_cast<int>(std::count_if(_typed.begin(), _typed.end(), beginsCharacter));
}

void TextField::setPlaceholder(const std::string& placeholder) {
    _placeholder = placeholder;
    show();
}

void TextField::setTextColor(Color3B color) {
    _textColor = color;
    show();
}

void TextField::setMasked(bool masked) {
    _masked = masked;
    show();
}

// Every change of text, colour or masking ends here. The calls must name Label: the field's own
// setColor() would come back here without end, and its setString() would store the placeholder or
// the bullets as typed text. The placeholder itself is not masked.
void TextField::show() {
    Label::setColor(_typed.empty() ? placeholderColor : _textColor);
    std::string shown = _typed.empty() ? _placeholder : _typed;
    if (_masked && !_typed.empty()) {
        shown.clear();
        for (int i = getCharacterCount(); i > 0; --i) shown += "•";
    }
    Label::setString(shown);
}

// --- Keyboard

Keyboard& Keyboard::get() {
    static auto* keyboard = new Keyboard;
    return *keyboard;
}

void Keyboard::type(const std::string& text) {
    // Without an attached field the text is lost.
    if (TextField* field = getField()) field->insertText(text);
}

void Keyboard::backspace() {
    if (TextField* field = getField()) field->deleteBackward();
}

}  // namespace eng
