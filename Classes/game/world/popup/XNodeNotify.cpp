/*
 * Draws a message on a dark strip as wide as the screen, near its lower edge. setMessage builds
 * label and strip anew each time and finds the former ones by their tags, so it can be called
 * repeatedly.
 */
#include "game/world/popup/XNodeNotify.h"

#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr int labelTag = 1, backgroundTag = 2;

static float toolbarScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

bool XNodeNotify::init() {
    if (!XLNode::init()) return false;
    setAnchorPoint(XL_HCENTER_VCENTER);
    setPosition(_screenHalfPos.x, 100 * toolbarScale());
    return true;
}

void XNodeNotify::setMessage(const std::string& text) {
    removeChildByTag(labelTag);
    removeChildByTag(backgroundTag);
    // As wide as the screen, so that a long message from the server is wrapped.
    auto* label = XLLabelTTF::create(text, Size{_screenSize.width, 0}, 16 * toolbarScale(), AlignX::Center, AlignY::Top);
    label->setColor(Color3B());
    // The height follows the wrapped text: one of 20 gives a strip of 34.
    const Size size{_screenSize.width, label->getContentSize().height + 14};
    XLLayerColor* background = XLLayerColor::create(static_cast<int>(0xCC000000), size);
    background->clearLayerProperties();
    // Has to come before the label is placed, since its position is the centre of this node.
    setContentSize(size);
    label->setPosition(getPointCenter());
    addChild(label, 1, labelTag);
    addChild(background, 0, backgroundTag);
}
