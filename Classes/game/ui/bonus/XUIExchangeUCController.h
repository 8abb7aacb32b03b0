/*
 * Declares the panel that takes a gift code, with the input field it keeps and the handler for the
 * server's answer.
 */
#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XLTextFieldTTF;

// The player redeems a gift code.
class XUIExchangeUCController : public XLUIViewController {
    XL_PANEL(XUIExchangeUCController, XLUIViewController, "channel_uc_exchange")
    XL_NODE(XLNode, InputContainer)
    XL_HANDLER(buttonExchangeClicked)

    void viewDidLoad() override;
    virtual void exchangeActionSuccessed(XActionDefault* action);

private:
    XLTextFieldTTF* _codeField = nullptr;
};
