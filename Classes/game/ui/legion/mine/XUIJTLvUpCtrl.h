#pragma once

#include "game/ui/window/XUIPanelContoller.h"

class XLSlider;
class XLTextFieldTTF;

// Donates silver to one of the legion's technologies.
class XUIJTLvUpCtrl : public XUIPanelContoller, public TextFieldDelegate {
    XL_PANEL(XUIJTLvUpCtrl, XUIPanelContoller, "jt_contribute")
    using XUIPanelContoller::init;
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

protected:
    void profileChanged() override;

private:
    // How much he may still give, and this much chosen as far as it goes.
    void showRoom(int chosen);
    void sliderChange(Ref* slider);
    void handleS();

    int _techType = 0;
    WeakPtr<XLSlider> _slider;
    WeakPtr<XLTextFieldTTF> _amountField;
};
