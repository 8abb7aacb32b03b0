/*
 * Holds what an item does when it fires and where it can be pressed, and lets the picture follow
 * its state. Menus and scroll views find an item with canBePressedAt(), select it and call
 * activate(). An item with pictures keeps them as children and shows one at a time, chosen anew
 * after each change of state or picture.
 */
#include "engine/menu/Menu.h"

namespace eng {

MenuItem::MenuItem() {
    setAnchorPoint({0.5f, 0.5f});
    // What is seen of an item are its children: a faded menu fades them.
    setColorPassedOn(true);
    setOpacityPassedOn(true);
}

bool MenuItem::init(Ref* target, ObjectSelector member) {
    setHandler(target, member);
    return Node::init();
}

void MenuItem::setHandler(Ref* target, ObjectSelector member) {
    // Dropped, since activate() would prefer it to target and member.
    _function = nullptr;
    _target = target;
    _member = member;
}

void MenuItem::setHandler(std::function<void(MenuItem*)> function) {
    _target.reset();
    _function = function ? std::make_shared<std::function<void(MenuItem*)>>(std::move(function)) : nullptr;
}

void MenuItem::activate() {
    if (!_enabled) return;
    // The handler may take down the whole panel, this item and its target included.
    const RefPtr<MenuItem> self = this;
    const RefPtr<Ref> target = _target.get();
    // This second owner keeps the function alive while it runs, even if it sets another handler on
    // the item.
    const auto function = _function;
    if (function) {
        (*function)(this);
    } else if (target && _member) {
        (target.get()->*_member)(this);
    }
}

bool MenuItem::canBePressedAt(Vec2 worldPoint) const {
    // The item's own rectangle may be larger or smaller than its pictures; the ancestors are then
    // asked whether they cut the point off.
    if (!isVisible() || !_enabled || !isHit(*this, rect(), worldPoint)) return false;
    for (const Node* node = getParent(); node; node = node->getParent()) {
        if (!node->isPointInView(worldPoint)) return false;
    }
    return true;
}

// ---------------------------------------------------------------- with pictures

bool ImageItem::init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
    if (!MenuItem::init(target, member)) return false;
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
    return true;
}

void ImageItem::setNormalImage(Node* image) {
    replace(_normal, image);
    // Without a normal image the item keeps the size it had.
    if (image) setContentSize(image->getContentSize());
}

void ImageItem::setSelectedImage(Node* image) { replace(_pressed, image); }

void ImageItem::setDisabledImage(Node* image) { replace(_disabled, image); }

void ImageItem::selected() {
    MenuItem::selected();
    showState();
}

void ImageItem::unselected() {
    MenuItem::unselected();
    showState();
}

void ImageItem::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    showState();
}

void ImageItem::replace(RefPtr<Node>& place, Node* image) {
    if (place == image) return;
    // Asked before the place is overwritten: a node already used in another place is a child by
    // now and must not be added twice.
    const bool isNew = image && !isImage(image);
    const RefPtr<Node> old = place;
    place = image;
    // Asked after the overwriting, so the old node stays a child if another place still uses it.
    if (old && !isImage(old)) removeChild(old);
    if (isNew) {
        image->setAnchorPoint({0, 0});
        image->setPosition(Vec2{});
        addChild(image);
        // A caption or a badge that is there already stays in front.
        const auto children = getChildren();
        // Runs over a copy, since setting an order may rearrange the children.
        for (Node* child : children) {
            if (!isImage(child) && child->getZOrder() == image->getZOrder()) child->setZOrder(child->getZOrder());
        }
    }
    showState();
}

void ImageItem::showState() {
    Node* shown = _normal;
    if (!isEnabled()) {
        if (_disabled) shown = _disabled;
    } else if (isSelected() && _pressed) {
        shown = _pressed;
    }
    // Compares nodes, not places: one that serves as both normal and pressed image stays visible
    // in either state.
    for (Node* image : {_normal.get(), _pressed.get(), _disabled.get()}) {
        if (image) image->setVisible(image == shown);
    }
}

}  // namespace eng
