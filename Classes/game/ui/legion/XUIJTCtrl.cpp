/*
 * Builds the legion window's pages and switches between them. The list page is made for everyone,
 * the player's own legion page for members, and the war page on each press of its tab. Pages sit
 * in _pages by tab number, which is also the tag of the tab's button.
 */
#include "game/ui/legion/XUIJTCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/list/XNodeJTList.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIJTCtrl)

bool XUIJTCtrl::init() {
    if (!XLUIViewController::init()) return false;
    // Lets reopen find the open window; a newer window takes this place in its own init.
    XJTManager::sharedManager()->setJtCtrl(this);
    return true;
}

void XUIJTCtrl::viewDidLoad() {
    setPage(ListTab, XNodeJTList::create());
    const bool isMember = XJTManager::isPlayerInJT();
    if (isMember) setPage(MyLegionTab, XNodeMyJT::create());
    // For a player without a legion this slot stays null, so its tab must not be pressable.
    tab(MyLegionTab)->setEnabled(isMember);
    tab(WarTab)->setEnabled(isMember);
    tab(WarTab)->setVisible(XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getIsOpenAllianceWar());
    showPage(ListTab);
}

void XUIJTCtrl::finishTyping() {
    if (TextField* field = Keyboard::get().getField()) field->detach();
}

void XUIJTCtrl::reopen() {
    XUIJTCtrl* open = XJTManager::sharedManager()->getJtCtrl();
    // Nothing is opened for a player who has already closed the window.
    if (!open || open->isHiding()) return;
    open->hideByDefaultAnim();
    create()->showByDefaultAnim();
}

void XUIJTCtrl::setPage(Tab which, Node* page) {
    _pages[which] = page;
    if (page) getXuiNode()->addChild(page);
}

void XUIJTCtrl::showPage(int which) {
    // Comes before any page is hidden, so that a notice being typed is still saved.
    finishTyping();
    for (int each = 0; each < TabCount; ++each) {
        if (_pages[each]) _pages[each]->setVisible(each == which);
        // An outdated page is loaded again when it is turned to, not before.
        if (auto* page = as<XNodeProfilePage>(_pages[each].get()); page && each == which && page->isOutdated()) page->reload();
    }
}

void XUIJTCtrl::lightTabOf(const Node* page, bool isLit) {
    for (int each = 0; each < TabCount; ++each) {
        // A page that is not showing leaves the tabs alone, even if its answer comes late.
        if (page->isVisible() && _pages[each] == page) tab(Tab(each))->setSelected(isLit);
    }
}

void XUIJTCtrl::buttonSwitchClicked(Ref* sender) { showPage(XUILogicManager::getTagFromObj(sender)); }

// Each press makes a new page, which asks for the state of the war.
void XUIJTCtrl::btnWarClick(Ref*) {
    tab(WarTab)->selected();
    if (_pages[WarTab]) keepForFrame(_pages[WarTab].get())->removeFromParent();
    setPage(WarTab, XLReflection::create<XLNode>("XNodeMyJTWar"));
    showPage(WarTab);
}

void XUIJTCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }
