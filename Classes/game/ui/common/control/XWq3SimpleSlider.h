#pragma once

#include "xlib/widget/XLSlider.h"

// Chooses how many: pieces to buy, soldiers to levy.
class XWq3SimpleSlider : public XLSlider {
public:
    static XWq3SimpleSlider* create() { return make<XWq3SimpleSlider>(); }
    bool init() override;
};
