/*
 * Shows a tab's picture at 60 per cent brightness in its normal state, and names the tab by its
 * tag.
 */
#include "game/ui/common/control/XWq3TabButton.h"

XL_REGISTER(XWq3TabButton)

static constexpr Color3B darkened{153, 153, 153};

bool XWq3TabButton::init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
    const bool isPicture = as<Sprite>(normal);
    // For a picture the caller's selected node is dropped, so the selected image coloured below is
    // whatever the base class then holds.
    if (!XLMenuItem::init(normal, isPicture ? nullptr : selected, disabled, target, member)) return false;
    if (!isPicture) return true;
    normal->setColor(darkened);
    if (getSelectedImage()) getSelectedImage()->setColor({});
    return true;
}

const std::string& XWq3TabButton::getCustomName() const { return _name = "标签按钮_" + std::to_string(getTag()); }
