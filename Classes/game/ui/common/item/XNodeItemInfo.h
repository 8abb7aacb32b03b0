#pragma once

#include "game/model/view/XPItem.h"
#include "xlib/layout/XLXUINode.h"

// The base of the panels that slide in beside a list of items. Each names its layout with XL_LAYOUT, calls this init, and fills
// the labels by their tags.
class XNodeItemInfo : public XLXUINode {
public:
    // What all of their layouts have. The buttons that act on the item are there only in the player's own bag.
    static constexpr int nameTag = 10, levelTag = 11, iconTag = 33, actionTag = -2;

    // A tag that the layout does not have is ignored.
    void setTagNode(int tag, const std::string& text) { getXuiNode()->tsetString(tag, text); }
    void setTagNode(int tag, int number) { setTagNode(tag, std::to_string(number)); }
    void setBtnVisble(bool visible);
    // In the place that the layout has for it.
    virtual void setupIcon(XPItem* item) { showIcon(item->getIconGrah()); }
    void showIcon(Node* icon);

    void onEnterFinished() override;
};
