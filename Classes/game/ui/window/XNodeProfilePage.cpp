/*
 * Starts to follow the profile before the layout's own init runs.
 */
#include "game/ui/window/XNodeProfilePage.h"

XL_REGISTER(XNodeProfilePage)

bool XNodeProfilePage::init() {
    followProfile();
    return XLXUINode::init();
}
