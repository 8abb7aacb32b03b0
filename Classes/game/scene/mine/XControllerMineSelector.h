#pragma once

#include "game/scene/map/XController.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLLabelTTF.h"

// A mine of the public mine map: how rich it is, whose it is, and whether it yields double.
class XControllerMineSelector : public XController {
    XL_CLASS(XControllerMineSelector, XController)
    using XController::init;
    bool init() override;
    void ready() override;
    void notifyClicked() override;

    XL_VALUE(int, index)  // within its zone
    // After other mines, or another zone.
    void refreshNode();

private:
    void showOwner(XCAsObject* mine);
    void showDouble(bool isDouble);
    void showIndex();

    XLSpritePro* _doubleMark = nullptr;
    XLLabelTTF* _debugLabel = nullptr;
};
