/*
 * Builds the world map's sites and keeps them in _citySelectors, the list that all later steps
 * work on. createCtrlWithInfo fills it while the map is read, ready then names and animates each
 * site, centres the view and opens the arena if asked. handleCityS shares out the answer of a
 * poll: each city's part goes to the site with its id, and the whole data go to the toolbar.
 */
#include "game/scene/worldmap/XSceneWorld.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/scene/worldmap/XControllerWorldSelector.h"
#include "game/scene/worldmap/XToolbarWorld.h"
#include "game/ui/arena/XUIYanWuCtrl.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/XNodePVPProtectTime.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XSceneWorld)

static constexpr int worldLevel = 1;

bool XSceneWorld::init() {
    if (!XSceneScript::init()) return false;
    setLevel(worldLevel);
    return true;
}

XLController* XSceneWorld::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    static constexpr FigureKind kinds[] = {{0x4000, "XControllerWorldSelector"}};
    // A figure that is no site gives null and goes on to the base class, so _citySelectors never
    // holds a null.
    auto* site = as<XControllerWorldSelector>(createCtrlOfKind(kinds, info, stream));
    if (!site) return XSceneScript::createCtrlWithInfo(info, stream);
    _citySelectors.emplace_back(site);
    return site;
}

Rect XSceneWorld::getMapViewRect() const { return getMapCorner({1100, 700}); }

// Guides find a site by its name.
static void markSite(XLSpritePro* site, int ownCountry) {
    static constexpr int ownCountryAction = 1, arenaAction = 2;
    const int kind = site->getParameter(0);
    // This name is for countries. The arena and the legion cities share the parameter with them
    // and replace the name below, so their checks must come after it.
    site->setCustomName(XLLocal::text(kind == ownCountry ? "征服本国" : "征讨敌国"));
    if (kind == ownCountry) site->setCurAction(ownCountryAction, false);
    if (kind == XControllerWorldSelector::DrillArena) {
        site->setCurAction(arenaAction, false);
        site->setCustomName(XLLocal::text("洛阳演武"));
    } else if (kind == XControllerWorldSelector::LegionCity) {
        site->setCustomName("");
    }
}

void XSceneWorld::ready() {
    XSceneScript::ready();
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Without a profile -1 stands for the player's country, so that the countries get the name of
    // an enemy.
    for (const auto& site : _citySelectors) markSite(site->getNodeSpritePro(), profile ? profile->getCountry() : -1);
    const Rect world = getMapViewRect();
    focusToPosition(world.origin + Vec2{world.size.width / 2, world.size.height / 2}, false);

    const Dictionary* data = getPreSceneData();
    // The exchange comes first and clears the flag, so one call of setOpenYanWu opens the arena
    // only once, not on each later map.
    if (std::exchange(_openYanWu, false) || (data && data->at<Ref>("openYanWu"))) XUIYanWuCtrl::create()->showByDefaultAnim();
}

// ---------------------------------------------------------------- the legions' cities

Array* XSceneWorld::getJtCityArr() const {
    Array* cities = Array::create();
    for (const auto& site : _citySelectors) {
        if (site->isJtCity()) cities->addObject(site.get());
    }
    return cities;
}

XControllerWorldSelector* XSceneWorld::getCitySelectorFromID(const std::string& id) const {
    for (const auto& site : _citySelectors) {
        if (site->isJtCity() && site->getCityID() == id) return site.get();
    }
    return nullptr;
}

void XSceneWorld::handleCityS(XActionDefault* action) {
    XCAsObject* data = action->getData();
    const XCAsObject* occupation = data->getPropertyAsObj(XLLocal::text("城市占领信息"));
    for (auto* city : objectsOf<XCAsObject>(occupation ? occupation->getPropertyArray(XLLocal::text("城市占领")) : nullptr)) {
        // An id without a legion city on this map is passed over.
        if (auto* site = getCitySelectorFromID(city->getPropertyStdStr(XLLocal::text("城ID")))) site->addFlagFormObj(city);
    }
    const auto* toolbar = as<XToolbarWorld>(XLRefrence::sharedRefrence()->getCurToolbar());
    // XToolbarWorld may have no protection node, and another toolbar may be the current one, so
    // both are checked.
    if (toolbar && toolbar->getProtectTime()) toolbar->getProtectTime()->loadData(data);
}
