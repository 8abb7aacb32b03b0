#pragma once

#include "xlib/widget/XLSlider.h"

// Chooses how many: pieces to buy, soldiers to levy.
class XWq3SimpleSlider : public XLSlider {
public:
    static XWq3SimpleSlider* create() { return make<XWq3SimpleSlider>(); }
    // In the middle of a node of a layout; the member hears of every move. Null without a container.
    template <class T>
    static XWq3SimpleSlider* createIn(Node* container, T* target, void (T::*member)(Ref*)) {
        if (!container) return nullptr;
        XWq3SimpleSlider* slider = create();
        slider->setAnchorPoint(XL_HCENTER_VCENTER);
        slider->setPosition(XLNodeUtil::getPointCenter(container));
        slider->setDelegate(target, member);
        container->addChild(slider);
        return slider;
    }
    bool init() override;
};
