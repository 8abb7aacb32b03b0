/*
 * Shows the account's name at the top left of the title, and a tap asks the current cover for the
 * old login form. init() loads the layout only for a normal login, so refresh() does nothing
 * without the button.
 */
#include "game/scene/cover/XToolbarCover.h"

#include "game/scene/cover/XSceneCover.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XToolbarCover)

bool XToolbarCover::init() {
    if (!XLToolbar::init()) return false;
    if (!XUILogicManager::getNormalLogin()) return true;
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName("cover_left_top", this);
    layout->setAnchorPoint(XL_LEFT_TOP);
    layout->setPosition(2, _screenPos.y - 2);
    addChild(layout, true);
    _accountPlace = getAccountBtn()->getPosition();
    return true;
}

void XToolbarCover::refresh() {
    static constexpr float captionWidth = 110;
    if (!getAccountBtn() || !XUILogicManager::getNormalLogin()) return;
    getAccountBtn()->setFontSize(26);
    // Counted from the place saved in init(), or each refresh would move the name another 110 to
    // the right.
    getAccountBtn()->setPosition(_accountPlace + Vec2(captionWidth, 0));
    getAccountBtn()->setString(XUILogicManager::getAccountName());
}

void XToolbarCover::btnLoginClick(Ref*) {
    if (auto* scene = as<XSceneCover>(XLRefrence::sharedRefrence()->getCurScene())) scene->showOldForm();
}
