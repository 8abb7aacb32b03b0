#pragma once

#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLLabelTTF.h"

// Shows whose account it is. Players of a channel have none here.
class XToolbarCover : public XLToolbar {
    XL_CLASS(XToolbarCover, XLToolbar)
    bool init() override;
    virtual void refresh();

    XL_NODE(XLLabelTTF, AccountBtn)
    XL_HANDLER(btnLoginClick)

private:
    Vec2 _accountPlace;
};
