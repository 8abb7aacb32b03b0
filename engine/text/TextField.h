#pragma once

#include "engine/text/Label.h"

namespace eng {

class TextField;

// Hears what happens to a text field. Each function may refuse by returning true.
class TextFieldDelegate {
public:
    virtual ~TextFieldDelegate() = default;
    virtual bool onTextFieldAttach(TextField*) { return false; }
    virtual bool onTextFieldDetach(TextField*) { return false; }
    virtual bool onTextFieldInsert(TextField*, const std::string& /*text*/) { return false; }
    virtual bool onTextFieldDelete(TextField*, const std::string& /*text*/) { return false; }
};

// A label into which the player types, once it is attached to the keyboard. Only one field is at a time; leaving the stage
// detaches it.
class TextField : public Label {
public:
    TextField();
    ~TextField() override;
    static TextField* create(const std::string& placeholder, const std::string& font, float size);
    virtual bool initWithPlaceholder(const std::string& placeholder, const std::string& font, float size,
                                     const Size& dimensions = {}, AlignX alignX = AlignX::Left, AlignY alignY = AlignY::Top);

    // Whether the field has the keyboard afterwards, or has given it back. The delegate may refuse.
    virtual bool attach();
    virtual bool detach();
    bool isAttached() const;

    // The typed text; the label shows it, or bullets, or the placeholder while it is empty.
    void setString(const std::string& text) override;
    std::string getString() const override { return _typed; }
    int getCharacterCount() const;
    void setPlaceholder(const std::string& placeholder);
    const std::string& getPlaceholder() const { return _placeholder; }
    void setTextColor(Color3B color);
    // That of the typed text, too.
    void setColor(Color3B color) override { setTextColor(color); }
    void setMasked(bool masked);
    bool isMasked() const { return _masked; }

    // Not retained.
    void setDelegate(TextFieldDelegate* delegate) { _delegate = delegate; }
    TextFieldDelegate* getDelegate() const { return _delegate; }

    // What the keyboard does. A line feed in the text detaches the field.
    virtual void insertText(const std::string& text);
    virtual void deleteBackward();

    void onExit() override;

private:
    void show();
    void letGo();

    std::string _typed, _placeholder;
    Color3B _textColor;
    bool _masked = false, _holdsKeyboard = false, _detaching = false;
    TextFieldDelegate* _delegate = nullptr;
};

// The field that has the keyboard. Typed text comes here, from the window or from tests.
class Keyboard {
public:
    static Keyboard& get();
    TextField* getField() const { return _field; }
    void type(const std::string& text);
    void backspace();

private:
    friend class TextField;
    WeakPtr<TextField> _field;
};

}  // namespace eng
