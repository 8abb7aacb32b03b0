#pragma once

#include "xlib/widget/XLMenuItem.h"

// Buttons for a choice among several. The chosen one has a frame from the common resource on its picture.
class XWq3OptionButton104 : public XLMenuItem {
    XL_CLASS(XWq3OptionButton104, XLMenuItem)
    using XLMenuItem::init;
    bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) override;
    virtual int getModuleID() const { return 104; }
};

class XWq3OptionButton103 : public XWq3OptionButton104 {
    XL_CLASS(XWq3OptionButton103, XWq3OptionButton104)
    int getModuleID() const override { return 103; }
};

class XWq3OptionButton527 : public XWq3OptionButton104 {
    XL_CLASS(XWq3OptionButton527, XWq3OptionButton104)
    int getModuleID() const override { return 527; }
};
