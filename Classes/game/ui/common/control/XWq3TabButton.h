#pragma once

#include "xlib/widget/XLMenuItem.h"

// A tab. All but the selected one are darkened.
class XWq3TabButton : public XLMenuItem {
    XL_CLASS(XWq3TabButton, XLMenuItem)
    using XLMenuItem::init;
    bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) override;

    // Guides find a tab by its tag, whatever is written on it.
    const std::string& getCustomName() const override;

private:
    mutable std::string _name;
};
