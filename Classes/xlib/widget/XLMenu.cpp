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

MenuItem* XLMenu::itemForTouch(Touch* touch) const {
    for (Node* child : getChildren()) {
        auto* item = as<MenuItem>(child);
        if (item && item->isVisible() && item->isEnabled() &&
            item->rect().containsPoint(item->convertToNodeSpace(touch->getLocation())))
            return item;
    }
    return nullptr;
}

bool XLMenu::onTouchBegan(Touch* touch) {
    if (isTracking() || !isEnabled() || !isVisibleOnStage()) return false;
    RefPtr<MenuItem> item = itemForTouch(touch);
    setTrackedItem(item);
    if (!item) return false;
    setTracking(true);

    if (getType() == XLMenuType::Ordinary) {
        if (isToggle(item)) {
            as<XLMenuItem>(item)->reverseSelectedState();
            item->activate();
        } else {
            item->selected();
        }
        return true;
    }
    if (item->isSelected()) return true;
    if (getType() == XLMenuType::Radio) {
        for (Node* child : getChildren()) {
            auto* other = as<MenuItem>(child);
            if (other && other != item && other->isVisible() && other->isEnabled() && other->isSelected()) other->unselected();
        }
    }
    item->selected();
    item->activate();
    return true;
}

void XLMenu::onTouchMoved(Touch* touch) {
    if (getType() != XLMenuType::Ordinary || isToggle(trackedItem())) return;
    if (trackedItem()) trackedItem()->unselected();
    setTrackedItem(itemForTouch(touch));
    if (trackedItem() && !isToggle(trackedItem())) trackedItem()->selected();
}

void XLMenu::onTouchEnded(Touch*) {
    setTracking(false);
    RefPtr<MenuItem> item = trackedItem();
    // What has left the stage under the finger does not fire.
    if (getType() != XLMenuType::Ordinary || !item || isToggle(item) || !item->isOnStage()) return;
    item->unselected();
    item->activate();
}

void XLMenu::onTouchCancelled(Touch*) {
    setTracking(false);
    if (getType() == XLMenuType::Ordinary && trackedItem() && !isToggle(trackedItem())) trackedItem()->unselected();
}
