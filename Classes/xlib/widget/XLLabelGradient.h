#pragma once

#include "xlib/widget/XLGraph.h"

// A title in two colours, as one picture in the pixels of the screen. The colours are set before the text.
class XLLabelGradient : public XLGraph {
public:
    static XLLabelGradient* create() { return make<XLLabelGradient>(); }

    // Colours are 0xAARRGGBB. The border is drawn only by drawBorder.
    virtual void setColorGradient(int borderColor, int borderSize, int top, int bottom);
    XL_VALUE(int, BorderColor)
    XL_VALUE(int, BorderSize)
    XL_VALUE(int, GradientColorTop)
    XL_VALUE(int, GradientColorBottom)
    // A later text that would be larger than this is fitted into it.
    void setRoom(const Size& room) { _room = room; }

    // Shows the characters and line breaks of a rich text, but none of its colours. A text without any shows nothing.
    virtual void setCoreText(const std::string& text, float fontSize);
    virtual void setCoreText(const std::string& text);
    // The same, wrapped and centred in a box.
    virtual void setCoreTexts(const std::string& text, float fontSize, const Size& dimensions);
    const std::string& getCoreText() const { return _coreText; }
    // Around the present text, which would be lost on a lively ground.
    void drawBorder();

    // The outline of a sprite as a picture of its own, as large as on a toolbar. The sprite itself stays as it is.
    static RenderTarget* createStroke(Sprite* sprite, float strokeSize, Color3B color, uint8_t opacity, bool additive);

private:
    std::string _coreText;
    std::optional<Size> _room;
};
