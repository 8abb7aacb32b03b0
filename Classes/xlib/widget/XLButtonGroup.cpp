/*
 * Holds buttons in the order of joining and asks the buttons themselves which one is selected, so
 * no second record of the selection has to be kept in step. The cache finds or makes a group by a
 * key of name and scope address.
 */
#include "xlib/widget/XLButtonGroup.h"

#include "xlib/widget/XLMenuItem.h"

bool XLButtonGroup::init(const std::string& name) {
    _buttons = Array::create();
    _name = name;
    return true;
}

void XLButtonGroup::add(XLMenuItem* button) {
    if (!_buttons->containsObject(button)) _buttons->addObject(button);
}

void XLButtonGroup::remove(XLMenuItem* button) { _buttons->removeObject(button); }

XLMenuItem* XLButtonGroup::getSelection() const {
    for (int i = 0; i < _buttons->count(); ++i) {
        auto* button = _buttons->at<XLMenuItem>(i);
        if (button->isSelected()) return button;
    }
    return nullptr;
}

void XLButtonGroup::clearSelection() {
    if (XLMenuItem* selection = getSelection()) selection->unselected();
}

bool XLButtonGroup::isSelected(XLMenuItem* button) const { return _buttons->containsObject(button) && button->isSelected(); }

// A later scope at the same address finds the group empty, since buttons leave it with the stage.
XLButtonGroup* XLButtonGroupCache::getButtonGroupForName(const std::string& name, const Node* scope) {
    // Without a scope the address counts as 0, so such names share one group everywhere.
    return as<XLButtonGroup>(objectForKey(name + '@' + std::to_string(reinterpret_cast<uintptr_t>(scope))));
}

Ref* XLButtonGroupCache::createObjectForKey(const std::string& key) {
    // Cuts at the last '@', the one added above, so a name may hold others.
    return XLButtonGroup::create(key.substr(0, key.rfind('@')));
}
