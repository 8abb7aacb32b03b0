/*
 * Draws a text once, through a label in two colours, into a render target and then shows that
 * target's texture as its own picture. Colours and room are read only while the text is drawn, so
 * later changes wait for the next text. Targets are measured in pixels, which are points times the
 * toolbar scale, while the node's own size stays in points. The border is made from the finished
 * picture, so drawBorder comes after the text.
 */
#include "xlib/widget/XLLabelGradient.h"

#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/util/XLColor.h"
#include "xlib/widget/XLLabelTTF.h"

#include <numbers>

static float pixelsPerPoint() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

static RenderTarget* createTarget(Size pixels) {
    return RenderTarget::create(static_cast<int>(std::ceil(pixels.width)), static_cast<int>(std::ceil(pixels.height)));
}

void XLLabelGradient::setColorGradient(int borderColor, int borderSize, int top, int bottom) {
    setBorderColor(borderColor);
    setBorderSize(borderSize);
    setGradientColorTop(top);
    setGradientColorBottom(bottom);
}

void XLLabelGradient::setCoreText(const std::string& text) { setCoreText(text, XLLabelTTF::defaultSize); }

void XLLabelGradient::setCoreText(const std::string& text, float fontSize) { setCoreTexts(text, fontSize, {}); }

void XLLabelGradient::setCoreTexts(const std::string& text, float fontSize, const Size& dimensions) {
    _coreText = text;
    std::string plain;
    for (Ref* node : *XLCoreNodesSupport::sharedSupport()->createNodes(text, fontSize)) {
        auto* character = as<XLLabelTTF>(node);
        // A node that is no label counts as a line break.
        plain += character ? character->getString() : "\n";
    }
    XLLabelTTF* label = XLLabelTTF::create(plain, dimensions, fontSize, AlignX::Center, AlignY::Top);
    // The room matters only when the text exceeds it in width or height. The smaller width is
    // taken, so a text 80 wide in a room of 100 is fitted into 80.
    if (const Size whole = label->getContentSize(); _room && (whole.width > _room->width || whole.height > _room->height)) {
        label->fitInto({std::min(whole.width, _room->width), _room->height});
        // The height served the fit alone; it is dropped before the size of the picture is read.
        label->setDimensions({label->getDimensions().width, 0});
    }
    label->setGradientColor(colorFromARGB(getGradientColorTop()), colorFromARGB(getGradientColorBottom()));

    // At a scale of 2, a text of 100 by 20 points needs 200 by 40 pixels, and the label is placed
    // at 100, 20, the middle of the target.
    const Size size = label->getContentSize(), pixels = size * pixelsPerPoint();
    label->setScale(pixelsPerPoint());
    label->setPosition(Vec2(pixels) / 2);
    RenderTarget* target = createTarget(pixels);
    target->draw(label);
    setTexture(target->getTexture());
    setTextureRect(Rect({}, pixels));
    setFlippedY(true);
    // Back to points, after the rectangle was given in pixels.
    setContentSize(size);
}

void XLLabelGradient::drawBorder() {
    const Color4B color = colorFromARGB(getBorderColor());
    const RenderTarget* stroke =
        createStroke(this, static_cast<float>(getBorderSize()), {color.r, color.g, color.b}, color.a, false);
    // The stroke reaches out on both sides: a border of 2 makes 104 by 24 out of 100 by 20.
    const float rim = 2 * static_cast<float>(getBorderSize());
    const Size size{getContentSize().width + rim, getContentSize().height + rim};
    Sprite* border = Sprite::create(stroke->getTexture(), Rect({}, size * pixelsPerPoint()));
    border->setFlippedY(true);
    border->setContentSize(size);
    border->setPosition(Vec2(getContentSize()) / 2);
    // Behind the text, so that the border shows only where the letters leave it free.
    addChild(border, -1);
    setOpacityPassedOn(true);
}

// Draws the sprite 24 times in one colour, moved by the stroke size in a circle, 15 degrees apart;
// together the copies form the outline. Whatever is changed on the sprite for this is noted first
// and put back at the end.
RenderTarget* XLLabelGradient::createStroke(Sprite* sprite, float strokeSize, Color3B color, uint8_t opacity, bool additive) {
    const Size picture = sprite->getTexture() ? sprite->getContentSize() : Size();
    const float scale = pixelsPerPoint();
    RenderTarget* target = createTarget(Size{picture.width + 2 * strokeSize, picture.height + 2 * strokeSize} * scale);
    const Color3B oldColor = sprite->getColor();
    const uint8_t oldOpacity = sprite->getOpacity();
    const bool wasVisible = sprite->isVisible();
    const Blend oldBlend = sprite->getBlend();
    const Vec2 oldPosition = sprite->getPosition(), oldScale{sprite->getScaleX(), sprite->getScaleY()};

    sprite->setColor(color);
    sprite->setOpacity(opacity);
    sprite->setVisible(true);
    sprite->setScale(scale);
    if (additive) sprite->setBlend(Blend::additive());
    const Vec2 anchor = sprite->getAnchorPoint();
    // Where the anchor point belongs once the rim is added: for 100 by 20, an anchor in the middle
    // and a stroke of 2 it is 52, 12.
    const Vec2 centre{picture.width * anchor.x + strokeSize, picture.height * anchor.y + strokeSize};
    constexpr int copies = 24;
    target->begin();
    for (int i = 0; i < copies; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / copies;
        sprite->setPosition((centre + Vec2{std::sin(angle), std::cos(angle)} * strokeSize) * scale);
        target->draw(sprite);
    }
    target->end();

    sprite->setColor(oldColor);
    sprite->setOpacity(oldOpacity);
    sprite->setVisible(wasVisible);
    sprite->setBlend(oldBlend);
    sprite->setPosition(oldPosition);
    // Both factors were noted, since the sprite may have been stretched unevenly.
    sprite->setScale(oldScale.x, oldScale.y);
    return target;
}
