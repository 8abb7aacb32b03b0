/*
 * Builds picture buttons and keeps at most one of a named group lit. A button finds its group in
 * onEnter, when its parents are known, and leaves it in onExit. Lighting it through selected()
 * first clears the group, or searches the node tree for buttons of the same name while it is off
 * stage. Pressed and disabled pictures that are missing are derived from the normal sprite, and
 * setNormalTexture keeps such copies in step with it.
 */
#include "xlib/widget/XLMenuItem.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/panel/XLUIView.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XLMenuItem)

static constexpr Color3B pressedTint{166, 166, 166};

// Shows the same part of the same texture with the same flips. Returns null when the sprite cannot
// be created, and init then passes null on for that picture.
template <class Copy>
static Copy* copyOf(const Sprite* sprite) {
    Copy* copy = Copy::createWithTexture(sprite->getTexture(), sprite->getTextureRect());
    if (!copy) return nullptr;
    copy->setFlippedX(sprite->isFlippedX());
    copy->setFlippedY(sprite->isFlippedY());
    return copy;
}

bool XLMenuItem::init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
    // Only a Sprite has a texture to copy; for another kind of node the missing pictures stay
    // null.
    if (auto* sprite = as<Sprite>(normal)) {
        if (!selected && (selected = copyOf<XLGraph>(sprite))) selected->setColor(pressedTint);
        if (!disabled) disabled = copyOf<XLGrayGraph>(sprite);
    }
    return ImageItem::init(normal, selected, disabled, target, member);
}

XLMenuItem* XLMenuItem::createWithBundleType(XLBundleDir dir, const std::string& normal, const std::string& selected) {
    const XLBundle* bundle = XLBundle::sharedBundleForDir(dir);
    // An empty name gives null, so that init makes the darkened copy.
    Node* pressed = selected.empty() ? nullptr : bundle->createSprite(selected);
    return createWithNormalSprite(bundle->createSprite(normal), pressed);
}

Rect XLMenuItem::rect() const {
    Rect touch = getTouchRect();
    return touch.size.width > 0 && touch.size.height > 0 ? touch : ImageItem::rect();
}

void XLMenuItem::activate() {
    XSoundEngine::playEffect("yx_anniu.mp3");
    // A finger that rests on another button would fire what this one has put there: another page, a larger amount.
    Touches::get().interruptAll();
    ImageItem::activate();
}

// The window that the node is in, or else the top of its tree.
static Node* scopeOf(Node* node) {
    while (node->getParent() && !as<XLUIView>(node)) node = node->getParent();
    return node;
}

// Goes through the whole subtree but does not enter a window nested in it, whose buttons form
// groups of their own. The starting node may itself be a window.
static void releaseGroup(Node* node, const std::string& name) {
    auto* button = as<XLMenuItem>(node);
    if (button && button->isSelected() && button->getButtonGroupName() == name) button->unselected();
    for (Node* child : node->getChildren()) {
        if (!as<XLUIView>(child)) releaseGroup(child, name);
    }
}

void XLMenuItem::selected() {
    // A window may be filled before its scene is on stage, when no button has joined its group yet.
    if (!isOnStage() && !getButtonGroupName().empty()) releaseGroup(scopeOf(this), getButtonGroupName());
    // The group is cleared before this button is lit; the other way round, the clearing could put
    // out this button too.
    if (getButtonGroup()) getButtonGroup()->clearSelection();
    ImageItem::selected();
}

void XLMenuItem::reverseSelectedState() {
    if (isSelected()) unselected();
    else selected();
}

void XLMenuItem::setNormalImage(Node* image) {
    ImageItem::setNormalImage(image);
    centreCaption();
}

// Without a normal sprite or a texture nothing changes. The other pictures come first, because a
// copy is recognised by having the same texture and rectangle as the normal one, which must
// therefore still be the old ones. A picture of its own fails that test and stays as it is.
void XLMenuItem::setNormalTexture(Texture* texture, const Rect& rect) {
    auto* normal = as<Sprite>(getNormalImage());
    if (!normal || !texture) return;
    for (Node* image : {getSelectedImage(), getDisabledImage()}) {
        auto* sprite = as<Sprite>(image);
        if (!sprite || sprite == normal || sprite->getTexture() != normal->getTexture() ||
            sprite->getTextureRect() != normal->getTextureRect())
            continue;
        sprite->setTexture(texture);
        sprite->setTextureRect(rect);
    }
    normal->setTexture(texture);
    normal->setTextureRect(rect);
    setContentSize(normal->getContentSize());
    centreCaption();
}

void XLMenuItem::setNormalTexture(Sprite* sprite) {
    if (sprite) setNormalTexture(sprite->getTexture(), sprite->getTextureRect());
}

void XLMenuItem::setOpacity(uint8_t opacity) {
    for (Node* image : {getNormalImage(), getSelectedImage(), getDisabledImage()})
        if (image) image->setOpacity(opacity);
}

uint8_t XLMenuItem::getOpacity() const { return getNormalImage() ? getNormalImage()->getOpacity() : 0; }

void XLMenuItem::onEnter() {
    ImageItem::onEnter();
    // A group that was set by hand is kept. The search for the window needs the parents, which is
    // why it waits until now.
    if (!getButtonGroupName().empty() && !getButtonGroup())
        setButtonGroup(XLButtonGroupCache::sharedCache()->getButtonGroupForName(getButtonGroupName(), scopeOf(this)));
    if (getButtonGroup()) getButtonGroup()->add(this);
}

void XLMenuItem::onExit() {
    ImageItem::onExit();
    if (getButtonGroup()) getButtonGroup()->remove(this);
}
