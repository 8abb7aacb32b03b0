#pragma once

#include "xlib/panel/XLUIViewController.h"

class XLSlider;
class XLTextFieldTTF;

// Donates silver to one of the legion's technologies.
class XUIJTLvUpCtrl : public XLUIViewController, public TextFieldDelegate {
    XL_PANEL(XUIJTLvUpCtrl, XLUIViewController, "jt_contribute")
    using XLUIViewController::init;
    virtual bool init(int techType);
    void viewDidLoad() override;

    XL_NODE(XLNode, ContainerNumber)
    XL_NODE(XLNode, SliderContainer)
    XL_NODE(XLLabelTTF, LabelContribute)

    XL_HANDLER(btnLvupClick)
    XL_HANDLER(btnMaxClick)
    XL_HANDLER(btnCloseClick)

    // The field only shows what the slider says.
    bool onTextFieldAttach(TextField*) override { return true; }

private:
    void sliderChange(Ref* slider);
    void handleS();

    int _techType = 0;
    WeakPtr<XLSlider> _slider;
    WeakPtr<XLTextFieldTTF> _amountField;
};
