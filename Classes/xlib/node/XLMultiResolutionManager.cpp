/*
 * Supplies the default scale and installs it in the manager.
 */
#include "xlib/node/XLMultiResolutionManager.h"

#include "xlib/util/XLScreen.h"

float XLMultiResolutionDefault::scaleWithScreenSize() const {
    Size design = getDesignSize();
    // A screen of 1200 x 960 gives min(1.5, 2) = 1.5.
    return std::min(_screenSize.width / design.width, _screenSize.height / design.height);
}

bool XLMultiResolutionManager::init() {
    _resolution = RefPtr<XLMultiResolutionProtocol>::adopt(new XLMultiResolutionDefault);
    return true;
}
