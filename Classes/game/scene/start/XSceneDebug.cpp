/*
 * Keeps the panel it has opened, so entering again opens no second one.
 */
#include "game/scene/start/XSceneDebug.h"

#include "game/world/XWindows.h"

XL_REGISTER(XSceneDebug)
XL_REGISTER(XToolbarDebug)

void XToolbarDebug::onEnterFinished() {
    XLToolbar::onEnterFinished();
    if (!_panel) _panel = XWindows::open("XUIDebugController");
}
