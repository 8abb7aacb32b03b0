/*
 * Decides when a button fires. An Ordinary menu lights the touched item and leaves firing to the
 * base class when the finger is lifted; Radio and Group menus, and toggle buttons, fire inside
 * onTouchBegan. The later touch callbacks ask firesAtOnce(), which looks at the tracked item, so
 * that such a button is not handled twice.
 */
#include "xlib/widget/XLMenu.h"

#include "xlib/node/XLNodeUtil.h"
#include "xlib/widget/XLMenuItem.h"

static bool isToggle(MenuItem* item) {
    auto* button = as<XLMenuItem>(item);
    return button && button->isToggleButton();
}

void XLMenu::addChild(Node* child, int zOrder, int tag) {
    Menu::addChild(child, zOrder, tag);
    auto* button = as<XLMenuItem>(child);
    if (button && (button->getButtonGroup() || !button->getButtonGroupName().empty())) setType(XLMenuType::Group);
}

void XLMenu::addChildren(const Array* nodes) {
    for (Ref* object : *nodes)
        if (auto* node = as<Node>(object)) addChild(node);
}

void XLMenu::clearLayerProperties() { XLNodeUtil::clearLayerProperties(this); }

bool XLMenu::onTouchBegan(Touch* touch) {
    if (isTracking() || !isEnabled() || !isVisibleOnStage()) return false;
    const RefPtr<MenuItem> item = itemForTouch(touch);
    if (!item) return false;
    setTracking(true);
    // Must come before firesAtOnce(), which reads the tracked item.
    setTrackedItem(item);
    if (!firesAtOnce()) {
        item->selected();
        return true;
    }
    if (getType() == XLMenuType::Ordinary) {
        // The cast cannot give null: an Ordinary menu gets here only when isToggle() has found an
        // XLMenuItem.
        as<XLMenuItem>(item)->reverseSelectedState();
    } else {
        // The touch is claimed, but a button that is already lit does not fire again.
        if (item->isSelected()) return true;
        if (getType() == XLMenuType::Radio) releaseOthers();
        item->selected();
    }
    item->activate();
    return true;
}

bool XLMenu::firesAtOnce() const { return getType() != XLMenuType::Ordinary || isToggle(trackedItem()); }

void XLMenu::releaseOthers() {
    for (Node* child : getChildren()) {
        auto* item = as<MenuItem>(child);
        if (item && item->isVisible() && item->isEnabled() && item->isSelected()) item->unselected();
    }
}

void XLMenu::onTouchMoved(Touch* touch) {
    const RefPtr<MenuItem> before = trackedItem();
    MenuItem* item = itemForTouch(touch);
    if (firesAtOnce() || item == before) return;
    if (before) before->unselected();
    setTrackedItem(item);
    if (item && !isToggle(item)) item->selected();
}

void XLMenu::onTouchEnded(Touch* touch) {
    // The item has fired already, so it is taken away before the base class can act on it.
    if (firesAtOnce()) setTrackedItem(nullptr);
    Menu::onTouchEnded(touch);
}

void XLMenu::onTouchCancelled(Touch* touch) {
    if (firesAtOnce()) setTrackedItem(nullptr);
    Menu::onTouchCancelled(touch);
}
