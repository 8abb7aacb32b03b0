/*
 * Holds the activities page and the vitality page in one window and shows one of them at a time.
 * The answer given to init waits in _answer until viewDidLoad has created the pages and passes its
 * activities on. init also registers the window with XUILogicManager, which is how the static
 * leaveFor finds it to close it. The way to the roulettes goes through a request, and its answer
 * is stored before they are opened.
 */
#include "game/ui/reward/XUIRewardActiveCtrlNew.h"

#include "game/request/XActionDefault.h"
#include "game/ui/common/navigation/RouletteEntry.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/reward/XNodeActive.h"
#include "game/ui/reward/XNodeActive2.h"
#include "game/world/XWindows.h"

XL_REGISTER(XUIRewardActiveCtrlNew)
XL_WINDOW(XUIRewardActiveCtrlNew, XCAsObject*)

enum { activitiesTab, vitalityTab, spareTab };

bool XUIRewardActiveCtrlNew::init() {
    if (!XLUIViewController::init()) return false;
    XUILogicManager::sharedManger()->setRewardActive(this);
    return true;
}

bool XUIRewardActiveCtrlNew::init(XCAsObject* answer) {
    // Kept before init runs, so that viewDidLoad finds the answer whenever the base class calls
    // it.
    _answer = answer;
    return init();
}

void XUIRewardActiveCtrlNew::viewDidLoad() {
    // Both pages must exist before showPage, which uses both pointers unchecked. Switching only
    // changes their visibility, so each page keeps its state.
    getXuiNode()->addChild(_activities = XNodeActive2::create());
    getXuiNode()->addChild(_vitality = XNodeActive::create());
    showPage(activitiesTab);
    if (Node* spare = getXuiNode()->getChildByTag(spareTab)) spare->setVisible(false);
    loadData(XNodeActive2::activitiesOf(_answer));
}

void XUIRewardActiveCtrlNew::loadData(const Array* activities) {
    // Before viewDidLoad there is no page yet, and the activities passed in are dropped, not kept
    // for later.
    if (_activities) _activities->loadData(activities);
}

// The sender's tag is the page index, 0 or 1; another value would hide both pages.
void XUIRewardActiveCtrlNew::btnSwitchClick(Ref* sender) { showPage(XUILogicManager::getTagFromObj(sender)); }

void XUIRewardActiveCtrlNew::showPage(int index) {
    _activities->setVisible(index == activitiesTab);
    _vitality->setVisible(index == vitalityTab);
}

// The key is taken by value, so it outlives the page it came from if closing the window destroys
// that page.
void XUIRewardActiveCtrlNew::leaveFor(std::string goKey, GoFrom page) {
    if (goKey == noGoKey) return;
    followGoKey(goKey, page);
    if (XUIRewardActiveCtrlNew* window = XUILogicManager::sharedManger()->getRewardActive()) window->hideByDefaultAnim();
}

void XUIRewardActiveCtrlNew::btnSwitchClickBox(Ref*) {
    XActionDefault* action = XActionDefault::create("InitOpenRouletteAction");
    action->setOnlyOnStage(this);
    action->send(this, &XUIRewardActiveCtrlNew::handleActiveS1);
}

// Unlike the menu's button, this one always leads to the first tab.
void XUIRewardActiveCtrlNew::handleActiveS1(XActionDefault* action) {
    const XCAsObject* state = RouletteEntry::openState(action->getData());
    if (!state) return;
    BoxAndRouletteManager::storeFrom(action->getData());
    // A proposed tab of 0 or less passes -1 to open, and one of 1 or more passes 0. The window
    // stays when open returns false.
    if (RouletteEntry::open(RouletteEntry::proposedTab(*state) < 1 ? -1 : 0)) hideByDefaultAnim();
}
