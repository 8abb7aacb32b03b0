/*
 * Lowers the pressed picture by two and keeps a glow as a tagged child of the normal picture.
 */
#include "game/ui/common/control/XWq3MainButton.h"

#include "game/ui/common/picture/Glow.h"

XL_REGISTER(XWq3MainButton)

static constexpr int lightTag = 0;

bool XWq3MainButton::init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
    if (!XLMenuItem::init(normal, selected, disabled, target, member)) return false;
    Node* pressed = getSelectedImage();
    // One node may serve both states; moving it would lower the button at rest too.
    if (pressed && pressed != getNormalImage()) pressed->setPosition(0, -2);
    return true;
}

Node* XWq3MainButton::findLight() const { return getNormalImage() ? getNormalImage()->getChildByTag(lightTag) : nullptr; }

void XWq3MainButton::pulse(float large, float small, float seconds) {
    showGlow(getNormalImage(), lightTag, true, {large, small, seconds});
}

void XWq3MainButton::stopLightAtion() {
    Node* light = findLight();
    if (!light) return;
    // The light stays as a hidden child.
    light->stopAllActions();
    light->setVisible(false);
}
