/*
 * Creates the controllers of the home map from the kinds of its sprites, and keeps the buildings
 * and the boss at hand for later. createCtrlWithInfo() fills _buildingCtrls and _bossCtrl; the
 * refresh methods, handleCityS() and findFocus() work from these two. Building changes arrive
 * through an observer that exists only between onEnter() and onExit(), and each refreshes just the
 * place concerned.
 */
#include "game/scene/home/XSceneHome.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/scene/home/XControllerBoss.h"
#include "game/scene/home/XControllerBuilding.h"
#include "game/world/ReadAhead.h"

XL_REGISTER(XSceneHome)

bool XSceneHome::init() {
    if (!XSceneScript::init()) return false;
    // Must exist before the first building is created, because createCtrlWithInfo() adds to it
    // without a test.
    _buildingCtrls = Array::create();
    return true;
}

XLController* XSceneHome::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {
        {0x1000, "XControllerBuilding"},         {0x8000, "XControllerSpecial"},  {0x10000, "XControllerFlag"},
        {0x10000000, "XControllerPersonalMine"}, {0x200000, "XControllerBoss"},   {0x800000, "XControllerOldMan"},
        {0x1000000, "XControllerMiniGame"},      {0x80000000, "XControllerPort"},
    };
    XLController* controller = createCtrlOfKind(kinds, info, stream);
    // What the table above does not yield is left to the base class, and is not recorded here.
    if (!controller) return XSceneScript::createCtrlWithInfo(info, stream);
    // The test goes by the type of the finished controller, not by the table entry. The static
    // casts in the loops below rely on it: nothing but an XControllerBuilding may enter this
    // array.
    if (as<XControllerBuilding>(controller)) _buildingCtrls->addObject(controller);
    if (auto* boss = as<XControllerBoss>(controller)) _bossCtrl = boss;
    return controller;
}

void XSceneHome::ready() {
    XSceneScript::ready();
    refreshBaseBuildingFromUserData();
    setMovingSprite();
    setFocus();
}

// Off stage it hears nothing, so it looks again when it comes back.
void XSceneHome::onEnter() {
    XSceneScript::onEnter();
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XSceneHome::refreshBaseBuidingFromNotif, "pBuildings");
    refreshBaseBuildingFromUserData();
    readPicturesAhead(*this);
}

void XSceneHome::onExit() {
    XSceneScript::onExit();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

// ---------------------------------------------------------------- buildings

void XSceneHome::refreshBaseBuildingFromUserData() {
    for (Ref* building : *_buildingCtrls) static_cast<XControllerBuilding*>(building)->refresh();
}

void XSceneHome::refreshBaseBuildingFromLocation(int location) {
    for (Ref* item : *_buildingCtrls) {
        auto* building = static_cast<XControllerBuilding*>(item);
        // The loop does not stop at the first match, so several controllers that share a location
        // are all refreshed.
        if (building->getLocationID() == location) building->refresh();
    }
}

void XSceneHome::refreshBaseBuidingFromNotif(XUserProfileNotif* notif) {
    const auto* change = as<XUserProfileItemsNotif>(notif);
    const auto* building = change ? as<XCPBuilding>(change->getItem()) : nullptr;
    // A notification of another type, or one whose item is no XCPBuilding, ends up as null here
    // and refreshes nothing.
    if (building) refreshBaseBuildingFromLocation(building->getLocation());
}

// ---------------------------------------------------------------- where the player looks first

void XSceneHome::handleCityS(XActionDefault* action) {
    // The poll's answer can meet a map without a boss, or one whose boss controller is already
    // gone and has cleared the weak pointer.
    if (!_bossCtrl || !_bossCtrl->getNode()) return;
    XCAsObject* data = action->getData();
    const bool isThere = data->getPropertyBool("是否显示boss");
    _bossCtrl->getNode()->setVisible(isThere);
    _bossCtrl->setEnabled(isThere);
    _bossCtrl->setDataObj(data);
}

XLController* XSceneHome::findFocus() const {
    const Dictionary* data = getPreSceneData();
    const auto* fromBoss = data ? data->at<NumberBox<bool>>("fromBossBattle") : nullptr;
    // A missing scene dictionary, a missing key, a false value or an absent boss each lead on to
    // the office below.
    if (fromBoss && fromBoss->getValue() && _bossCtrl) return _bossCtrl;
    const int office = XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingLocalRemins();
    for (Ref* item : *_buildingCtrls) {
        auto* building = static_cast<XControllerBuilding*>(item);
        if (building->getLocationID() == office) return building;
    }
    return nullptr;
}

void XSceneHome::setFocus() {
    // Without a boss to return to and without an office on the map, findFocus() gives null and the
    // view is left as it is.
    if (const XLController* focus = findFocus()) focusToPosition(focus->getNode()->getPosition(), false);
}
