#pragma once

#include "engine/engine.h"

// A field for names, passwords and messages. A tap on it opens the keyboard; a bar blinks behind the text until that is
// closed. In a field for several lines the letters shrink when the text needs the room. What has none even so is shown from its
// end while the player types there, and otherwise from its beginning, to be scrolled by a finger.
class XLTextFieldTTF : public TextField {
public:
    static constexpr float defaultFontSize = 25;

    static XLTextFieldTTF* create(const std::string& placeholder, const Size& size, AlignX alignment,
                                  float fontSize = defaultFontSize) {
        return make<XLTextFieldTTF>(placeholder, size, alignment, fontSize);
    }
    using TextField::init;
    bool init(const std::string& placeholder, const Size& size, AlignX alignment, float fontSize);

    void setPlaceHolder(const std::string& text) { setPlaceholder(text); }

    bool attach() override;
    bool detach() override;
    void setString(const std::string& text) override;
    void onExit() override;

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch*) { detach(); }

private:
    bool isTouched(Touch* touch) const { return isHit(*this, Rect({}, getContentSize()), touch->getLocation()); }
    void initCursorSprite(float height);
    void refreshCursor();
    bool hasSeveralLines() const;
    void showPart();

    float _largestFontSize = defaultFontSize;
    RefPtr<Node> _cursor;  // none in high fields
    float _cursorHeight = 0;
    int _firstLine = 0, _lineAtTouch = 0;  // of the part that is shown while nobody types
};
