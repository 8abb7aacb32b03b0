/*
 * Prepares the chosen look of an option button, with a frame picture whose number comes from the
 * virtual getModuleID.
 */
#include "game/ui/common/control/XWq3OptionButton.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/node/XLNodeUtil.h"

XL_REGISTER(XWq3OptionButton104)
XL_REGISTER(XWq3OptionButton103)
XL_REGISTER(XWq3OptionButton527)

bool XWq3OptionButton104::init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
    const bool isPicture = as<Sprite>(normal);
    // With a sprite as the normal picture, the selected node passed in is not used.
    if (!XLMenuItem::init(normal, isPicture ? nullptr : selected, disabled, target, member)) return false;
    Node* chosen = isPicture ? getSelectedImage() : nullptr;
    if (!chosen) return true;
    chosen->setColor({});
    // Without the frame picture the button still works.
    if (XLGraph* frame = commonPicture(getModuleID())) {
        frame->setPosition(XLNodeUtil::getPointCenter(chosen));
        chosen->addChild(frame, 1);
    }
    return true;
}
