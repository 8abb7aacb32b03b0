#pragma once

#include "game/ui/window/XUIPanelContoller.h"

// The base of the dialogs in which the old man speaks. His portrait goes where the layout has `image old-man [1]`.
class XUIOldManDialog : public XUIPanelContoller {
    XL_CLASS(XUIOldManDialog, XUIPanelContoller)
    void viewDidLoad() override;
};
