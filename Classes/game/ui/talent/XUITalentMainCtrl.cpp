/*
 * Holds a left and a right half for one hero and swaps the panels inside them. Panels ask for a
 * change through refreshOpen, which finds the window in the shared registry and ignores the
 * request if it is absent or closing. refresh then replaces both halves, while showOnRight
 * replaces the right one alone and records its mode.
 */
#include "game/ui/talent/XUITalentMainCtrl.h"

#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XNodeTalentLeftMainCtrl.h"
#include "game/ui/talent/XNodeTalentRightPropertyCtrl.h"
#include "game/ui/talent/catalogue/XNodeTalentRightCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentLeftStrengCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUITalentMainCtrl)
XL_WINDOW(XUITalentMainCtrl, std::string)

bool XUITalentMainCtrl::init(const std::string& heroUid) {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("天 赋"));
    talentPanels()->setTalentMainCtrl(this);
    setHeroId(heroUid);
    return true;
}

// The uid is taken by value because removing the children can destroy the panel that owns the text
// passed in, and both halves still need it afterwards.
void XUITalentMainCtrl::refresh(Left left, Right right, std::string talentUid) {
    getLeftContainer()->removeAllChildren();
    if (left == Left::Holes) getLeftContainer()->addChild(XNodeTalentLeftMainCtrl::create(getHeroId()));
    else getLeftContainer()->addChild(XNodeTalentLeftStrengCtrl::create(talentUid, getHeroId()));
    showOnRight(right, createRight(right, talentUid));
}

XUITalentMainCtrl* XUITalentMainCtrl::getOpen() {
    XUITalentMainCtrl* window = talentPanels()->getTalentMainCtrl();
    return window && !window->isHiding() ? window : nullptr;
}

void XUITalentMainCtrl::refreshOpen(Left left, Right right, const std::string& talentUid) {
    if (XUITalentMainCtrl* window = getOpen()) window->refresh(left, right, talentUid);
}

Node* XUITalentMainCtrl::createRight(Right mode, const std::string& talentUid) const {
    if (mode == Right::Summary) return XNodeTalentRightPropertyCtrl::create(getHeroId());
    if (mode == Right::Catalogue) return XNodeTalentRightCtrl::create(getHeroId());
    // Materials is what remains, and it uses the talent's uid, unlike the two modes above.
    return XNodeTalentRightStrengCtrl::create(getHeroId(), talentUid);
}

void XUITalentMainCtrl::showOnRight(Right mode, Node* panel) {
    constexpr int firstPanelTag = 20000;
    // Mode and panel change together, so getRightMode tells what was last put here. The tag
    // follows the mode: Catalogue is 1 and gets 20001. A null panel leaves the half empty.
    _rightMode = mode;
    getRightContainer()->removeAllChildren();
    if (panel) getRightContainer()->addChild(panel, 1, firstPanelTag + static_cast<int>(mode));
}

void XUITalentMainCtrl::buttonClosedClicked(Ref* sender) {
    XLUIViewController::buttonClosedClicked(sender);
    // The same hero's id goes along to the picker.
    XWindows::open("XUIHeroSelectCtrl", getHeroId());
}
