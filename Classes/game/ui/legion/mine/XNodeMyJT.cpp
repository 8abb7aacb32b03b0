/*
 * Holds the five inner pages of the player's legion and turns between them. Choosing a tab hides
 * all pages and refreshes the chosen one, which lightTabOf shows later.
 */
#include "game/ui/legion/mine/XNodeMyJT.h"

#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/XUIJTCtrl.h"
#include "game/ui/legion/mine/XNodeMyJTEvent.h"
#include "game/ui/legion/mine/XNodeMyJTInfo.h"
#include "game/ui/legion/mine/XNodeMyJTList.h"
#include "game/ui/legion/mine/XNodeMyJTRequestList.h"
#include "game/ui/legion/mine/XNodeMyJTTech.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XNodeMyJTPage)
XL_REGISTER(XNodeMyJT)

void XNodeMyJTPage::setChosen(bool isChosen) {
    // Hides the chosen page too, so old content is not seen while new content is on its way.
    setVisible(false);
    if (isChosen) refresh();
}

bool XNodeMyJT::init() {
    if (!XLXUINode::init()) return false;
    XJTManager::sharedManager()->setNodeMyJT(this);
    // The order must follow Tab, because turnTo compares the index with the button's tag: 2 is the
    // technologies.
    _pages = {XNodeMyJTInfo::create(), XNodeMyJTList::create(), XNodeMyJTTech::create(), XNodeMyJTRequestList::create(),
              XNodeMyJTEvent::create()};
    for (const auto& page : _pages) {
        if (!page) return false;
        addChild(page.get());
    }
    turnTo(InfoTab);
    return true;
}

void XNodeMyJT::btnSwichClick(Ref* sender) { turnTo(XUILogicManager::getTagFromObj(sender)); }

void XNodeMyJT::turnTo(int tab) {
    XUIJTCtrl::finishTyping();
    // Set before the pages refresh, since lightTabOf checks against it.
    _tab = tab;
    for (int each = 0; each < std::ssize(_pages); ++each) _pages[each]->setChosen(each == tab);
}

// What stands on an outdated page may no longer be so.
void XNodeMyJT::lightTabOf(const Node* page, bool isLit) {
    // A page the player has turned away from cannot show itself over the current one.
    if (_pages[_tab] != page) return;
    _pages[_tab]->setVisible(isLit);
    getXuiNode()->tgetXLMenuItem(_tab, true)->setSelected(isLit);
}

void XNodeMyJT::hideRequest(bool isHidden) { getXuiNode()->tgetXLMenuItem(RequestsTab, true)->setEnabled(!isHidden); }
