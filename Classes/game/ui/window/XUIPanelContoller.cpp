/*
 * Follows the profile first, then leaves building the panel to the base init.
 */
#include "game/ui/window/XUIPanelContoller.h"

XL_REGISTER(XUIPanelContoller)

bool XUIPanelContoller::init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) {
    followProfile();
    return XLUIViewController::init(xuiName, xuiDir, dimmed);
}
