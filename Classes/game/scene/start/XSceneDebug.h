#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/scene/XLToolbar.h"

class XLUIViewController;

// For developers; nothing in the game leads here.
class XSceneDebug : public XLScene {
    XL_CLASS(XSceneDebug, XLScene)
};

// Opens the debug panel, once.
class XToolbarDebug : public XLToolbar {
    XL_CLASS(XToolbarDebug, XLToolbar)
    void onEnterFinished() override;

private:
    RefPtr<XLUIViewController> _panel;
};
