/*
 * Places the icon and shows the action buttons only for the bag, by the tab that is current once
 * the panel has finished entering.
 */
#include "game/ui/common/item/XNodeItemInfo.h"

#include "game/ui/common/item/PackageTab.h"

void XNodeItemInfo::setBtnVisble(bool visible) {
    if (!getXuiNode()) return;
    // Several buttons may share the tag, so the loop does not stop at the first.
    for (Node* child : getXuiNode()->getChildren()) {
        if (child->getTag() == actionTag) child->setVisible(visible);
    }
}

void XNodeItemInfo::showIcon(Node* icon) {
    XLNodeUtil::replacePlaceholder(getXuiNode()->getChildByTag(iconTag), icon, 0, iconTag);
}

void XNodeItemInfo::onEnterFinished() {
    XLXUINode::onEnterFinished();
    setBtnVisble(PackageTab::getPackageType() == PackageTab::Bag);
}
