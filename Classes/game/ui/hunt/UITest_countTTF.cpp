/*
 * Builds a small display from a layout and widens its ground to fit the texts.
 */
#include "game/ui/hunt/UITest_countTTF.h"

#include "xlib/layout/XLXUIReader.h"

XL_REGISTER(UITest_countTTF)

bool UITest_countTTF::init() {
    XLNode* layout = XLNode::init() ? XLXUIReader::sharedReader()->createNodeFromName("ui_test_countTTF", this) : nullptr;
    if (!layout) return false;
    layout->setAnchorPoint(XL_LEFT_BOTTOM);
    layout->setPosition(-50, 0);
    addChild(layout);
    return true;
}

bool UITest_countTTF::init(const std::string& caption) {
    if (!init()) return false;
    getMessage()->setString(caption);
    // Comes after the caption, because the ground is measured from both labels.
    show(0);
    return true;
}

// The ground grows with a long caption or figure.
void UITest_countTTF::show(const std::string& value) {
    constexpr float margin = 2;
    getCount()->setString(value);
    const Size& least = getGround()->getParent()->getContentSize();
    // The caption ends at its position and the figure starts at its own. With a caption at 40, 60
    // wide, left is -22; a figure at 45, 30 wide, ends at 77, so in a parent 100 wide the ground
    // spans 122.
    const float left = std::min(getMessage()->getPositionX() - getMessage()->getContentSize().width - margin, 0.0f);
    const float right = std::max(getCount()->getPositionX() + getCount()->getContentSize().width + margin, least.width);
    getGround()->setAnchorPoint(XL_LEFT_BOTTOM);
    getGround()->setPosition(left, 0);
    getGround()->setContentSize({right - left, least.height});
}
