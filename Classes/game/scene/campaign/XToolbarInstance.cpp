/*
 * Puts a status bar and a title with two arrow buttons over a campaign map. refreshUI() asks the
 * campaign for the neighbours of the scene's level, keeps them for the buttons and shows or locks
 * these accordingly; it runs in ready() and again when the instance challenge changes. A tap
 * replaces the scene with one for the neighbour kept.
 */
#include "game/scene/campaign/XToolbarInstance.h"

#include "game/model/battle/InstanceRecords.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/status/XMenuStatus.h"
#include "game/world/XWorld.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XToolbarInstance)

bool XToolbarInstance::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* status = XMenuStatus::create();
    status->setEnableCityBottom(true);
    addChild(status);

    XLNode* top = XLXUIReader::sharedReader()->createNodeFromName("menu_instance_top", this);
    if (!top) return false;
    const float scale = XLMultiResolutionManager::sharedManager()->scaleXLNotify();
    top->setAnchorPoint(XL_HCENTER_VCENTER);
    // The offset grows with the scale: at scale 2 the centre lies 124 below the top edge.
    top->setPosition(_screenSize.width / 2, _screenSize.height - 62 * scale);
    top->setScale(scale);
    addChild(top);
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XToolbarInstance::userInstanceChanged, {"instanceChallenge"});
    return true;
}

void XToolbarInstance::ready() {
    XLToolbar::ready();
    refreshUI();
}

void XToolbarInstance::refreshUI() {
    auto* scene = as<XLSceneKd7>(getScene1());
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    XCustomProfile* campaign = XUserProfileManager::sharedManager()->getCustomProfile();
    if (!scene || !profile || !campaign) return;

    XCIInstance *last = nullptr, *current = nullptr, *next = nullptr;
    campaign->getIInstance(scene->getLevel(), &last, &current, &next);
    _lastInstance = last;
    _nextInstance = next;
    if (current && getLabelTitle()) getLabelTitle()->setString(current->getName());
    if (!last && getButtonLeft()) getButtonLeft()->setVisible(false);
    // If the instance of the player's challenge has index 4, a next one with index 5 can be
    // entered and one with index 6 is shown but disabled.
    if (!getButtonRight()) return;
    // The one after the furthest that he has fought in is open.
    if (next)
        getButtonRight()->setEnabled(campaign->getIInstanceIndex(next->getId()) <=
                                     campaign->getIInstanceIndex(profile->getInstanceChallenge()) + 1);
    else getButtonRight()->setVisible(false);
}

void XToolbarInstance::enter(XCIInstance* instance) {
    if (!instance) return;
    Dictionary* data = Dictionary::create();
    // XSceneInstance looks for this key before it considers the player's progress, so the key must
    // be the same in both places.
    data->setObject(instance, "loadIInstance");
    XLRefrence::sharedRefrence()->getWorld()->replaceScene(XSceneType::Instance, data);
}

void XToolbarInstance::buttonLeftClicked(Ref*) { enter(_lastInstance.get()); }
void XToolbarInstance::buttonRightClicked(Ref*) { enter(_nextInstance.get()); }
