/*
 * Runs the two bars: one steps through the mine zones, the other counts the seizures left. The
 * zone itself is kept by XMineManager; the arrows change it there, and refreshNode then redraws
 * both the bar and the map from it. The counter is computed anew whenever its observer is called.
 */
#include "game/ui/mine/MineBars.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/mine/XMineManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/MineMap.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeMineTop)
XL_REGISTER(XNodeMineTime)

// ---------------------------------------------------------------- the zone

bool XNodeMineTop::init() {
    if (!XLXUINode::init()) return false;
    // Both arrows stay hidden until the bar has entered and refreshNode knows the zone.
    getBtnLeft()->setVisible(false);
    getBtnRight()->setVisible(false);
    return true;
}

void XNodeMineTop::onEnterFinished() {
    XLXUINode::onEnterFinished();
    refreshNode();
}

void XNodeMineTop::refreshNode() {
    const XMineManager* mines = XMineManager::sharedManager();
    getBtnLeft()->setVisible(mines->getZoneID() != 0);
    // Zone ids start at 0 and getTotalZoneID() is the last one, not their number: if it is 4, the
    // right arrow disappears at id 4, which is shown as zone 5.
    getBtnRight()->setVisible(mines->getZoneID() != mines->getTotalZoneID());
    getLabelName()->setString(XLLocal::localized_f("矿区%d", mines->getZoneID() + 1));
    MineMap::flushCurrent();
}

void XNodeMineTop::btnLeftClicked(Ref*) {
    XMineManager::sharedManager()->minusZoneID();
    refreshNode();
}

void XNodeMineTop::btnRightClicked(Ref*) {
    XMineManager::sharedManager()->addZoneID();
    refreshNode();
}

// ---------------------------------------------------------------- the seizures

// The digits have no minus.
static int seizuresLeft() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const int allowed = XGlobalDefinition::sharedInstance()->getMineDefinition()->getNumberOfRobMineEveryDay();
    // With 5 allowed and 7 used this gives 0, not -2. Without a profile none count as used.
    return std::max(std::max(allowed, 0) - std::max(profile ? profile->getMineSeizeNum() : 0, 0), 0);
}

bool XNodeMineTime::init() {
    if (!XLXUINode::init()) return false;
    setTimeLabel(XUILogicManager::getAtlasLabel(seizuresLeft()));
    if (!getTimeLabel()) return false;
    getTimeLabel()->setAnchorPoint(XL_HCENTER_VCENTER);
    getTimeLabel()->setPosition(getXuiNode()->getChildByTag(0)->getPosition());
    getXuiNode()->addChild(getTimeLabel());
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XNodeMineTime::timeObserverNotif, {"mineSeizeNum", center->newSettings});
    return true;
}

void XNodeMineTime::timeObserverNotif() { getTimeLabel()->setString(std::to_string(seizuresLeft())); }
