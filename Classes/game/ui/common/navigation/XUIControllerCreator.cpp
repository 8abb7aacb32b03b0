/*
 * Opens the game's features by type, each a window, a tab of one, a scene or a call to a manager.
 * The table features holds what differs between them, and featureOf reads it for all the others.
 * show is the full path: it checks canOpen, enters a scene or creates the window, and hides the
 * one the player came from. createController does the middle part alone, without any check of the
 * level.
 */
#include "game/ui/common/navigation/XUIControllerCreator.h"

#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/mine/XMineManager.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "game/world/XWorld.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

namespace {

using Creator = XUIControllerCreator;

// The defaults mean "none": an empty window name, a scene below 0, and no level to reach. Tab 0
// leaves the window on the tab it starts with.
struct Feature {
    Creator::Type type;
    const char* window = "";
    int tab = 0;
    int scene = -1;
    // A getter and not a number, because the levels are read from the public definition when they
    // are needed.
    int (XCGPublicDefinition::*level)() const = nullptr;
};

using Public = XCGPublicDefinition;
// A row may hold a level alone, as for HeroSearch: canOpen and getOpenedLevel then work for it,
// while show finds no window. Rows are found by type, so their order is free, but of two with the
// same type only the first counts.
constexpr Feature features[] = {
    {.type = Creator::Strengthen, .window = "XUIStrengthenContoller"},
    {.type = Creator::Refining, .window = "XUIStrengthenContoller", .tab = 1, .level = &Public::getType_equip_refining},
    {.type = Creator::GemComposite, .window = "XUIStrengthenContoller", .tab = 2, .level = &Public::getType_gem_composite},
    {.type = Creator::Inlay, .window = "XUIStrengthenContoller", .tab = 3, .level = &Public::getType_equip_inlay},
    {.type = Creator::HeroAdvanced, .window = "XUIHeroController"},
    {.type = Creator::HeroTrain, .window = "XUIHeroController", .tab = 1},
    {.type = Creator::HeroEquip, .window = "XUIHeroController", .tab = 2},
    {.type = Creator::HeroRecruit, .window = "XUIHeroController", .tab = 3},
    {.type = Creator::Formation, .window = "XUIHeroController", .tab = 4},
    {.type = Creator::HeroSearch, .level = &Public::getType_button_hero_search},
    {.type = Creator::Taxes, .window = "XUIRemainsController"},
    {.type = Creator::Title, .window = "XUIRemainsController", .tab = 1},
    {.type = Creator::Slaves, .window = "XUIRemainsController", .tab = 2, .level = &Public::getType_remains_slave},
    {.type = Creator::Top, .window = "XUITopController", .level = &Public::getType_top},
    {.type = Creator::Remains, .window = "XUIRemainsController"},
    {.type = Creator::Farm, .window = "XUIBuildingFarmController"},
    {.type = Creator::Soldiers, .window = "XUISoldierController"},
    {.type = Creator::CropTrade, .window = "XUITradeContoller", .level = &Public::getType_trade_crop},
    {.type = Creator::FarmHouse, .window = "XUIFarmHouseContoller", .level = &Public::getType_house_observe},
    {.type = Creator::Workshop, .window = "XUIWorkshopController", .level = &Public::getType_workShow_product},
    {.type = Creator::HeroTeach, .level = &Public::getType_heroteach},
    {.type = Creator::InstanceMap, .scene = XSceneType::Instance},
    {.type = Creator::World, .scene = XSceneType::World, .level = &Public::getType_world},
    {.type = Creator::HomeCity, .scene = XSceneType::Home},
    {.type = Creator::BackToCity, .scene = XSceneType::Home},
    {.type = Creator::Legion, .window = "XUIJTCtrl"},
    {.type = Creator::Tower, .window = "XUIBaizhanController"},
    {.type = Creator::OnlineReward, .window = "XUIRewardOnlineNewCtrl"},
    {.type = Creator::LoginReward, .window = "XUIRewardLoginCtrl"},
    {.type = Creator::Plant, .scene = XSceneType::Plant},
    {.type = Creator::PersonalMine, .scene = XSceneType::PersonalMine},
    {.type = Creator::ShortVip, .window = "XUIMyShortVipController"},
    {.type = Creator::Vip, .window = "XUIVipBackgroundController"},
    {.type = Creator::ShopMall, .window = "XUIShopMallController"},
    {.type = Creator::UpdateCountry, .window = "XUIUpdateCountryCtrl"},
};

Feature featureOf(Creator::Type type) {
    const auto* found = std::ranges::find(features, type, &Feature::type);
    // A type without a row, such as Pay or LegionWar, gets the defaults and so needs no level.
    return found == std::end(features) ? Feature{.type = type} : *found;
}

void enterScene(int scene) { XLRefrence::sharedRefrence()->getWorld()->replaceScene(scene); }

XLUIViewController* createOnTab(Creator::Type type) {
    const Feature feature = featureOf(type);
    XLUIViewController* window = *feature.window ? XWindows::create(feature.window) : nullptr;
    // Inlay, for example, creates the strengthening window and sets tab 3 before it is shown. A
    // window that is no tab panel is left as it is.
    if (auto* tabs = as<XUITabPanelController>(window); tabs && feature.tab) tabs->setCurTag(feature.tab);
    return window;
}

// Whatever the feature's name says, it opens the production of the workshop's second category.
void openExchange() {
    static constexpr int categoryTag = 1;
    // The window is already open here, so createController returns null for it and show does not
    // animate it a second time.
    if (XLUIViewController* workshop = XWindows::open("XUIWorkshopController")) workshop->setTag(categoryTag);
}

}  // namespace

XLUIViewController* XUIControllerCreator::show(Type type, Ref* sender) {
    // The check comes first, so that a locked feature gives its message and leaves the sender's
    // window open.
    if (!canOpen(type, true)) return nullptr;
    // For World this replaces the scene and returns null, although it succeeded. A null result
    // therefore does not mean that nothing happened.
    if (const int scene = featureOf(type).scene; scene >= 0) {
        enterScene(scene);
        return nullptr;
    }
    XLUIViewController* window = createController(type);
    // Also the way out for what createController has opened by itself, such as the payment panel;
    // the sender's window then stays.
    if (!window) return nullptr;
    window->showByDefaultAnim();

    // The sender may be the window itself or a node on one of its pages. With null, or a node
    // outside such a window, nothing is hidden.
    auto* left = as<XLUIViewController>(sender);
    if (!left) left = XUITabPanelController::windowOfPage(as<Node>(sender));
    if (left) left->hideByDefaultAnim();
    return window;
}

XLUIViewController* XUIControllerCreator::createController(Type type) {
    // These two ranges rely on the order of the enum: a type put between Strengthen and Inlay, or
    // between HeroAdvanced and Formation, would be taken for one of the group.
    if (type >= Strengthen && type <= Inlay) return createEquipController(type);
    if (type >= HeroAdvanced && type <= Formation) return createHeroController(type);
    switch (type) {
        case Pay: XGamePayUtil::sharedUtil()->showPayPanel(); return nullptr;
        // Reached only by a direct call; show has entered the scene from the table before it gets
        // here.
        case HomeCity: enterScene(XSceneType::Home); return nullptr;
        case PublicMines: XMineManager::sharedManager()->enterMine(); return nullptr;
        case LegionWar: XJTManager_War::sharedManager()->enterLiveWar(); return nullptr;
        case GoodsExchange: openExchange(); return nullptr;
        default: return createOnTab(type);
    }
}

XLUIViewController* XUIControllerCreator::createHeroController(Type type) { return createOnTab(type); }
XLUIViewController* XUIControllerCreator::createEquipController(Type type) { return createOnTab(type); }

// With the flag the player is told why the feature is locked; without it this is a silent
// question.
bool XUIControllerCreator::canOpen(Type type, bool flag) {
    static constexpr int titleTroopIndex = 10;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Titles depend on the troop index and not on the level, and stay shut without a profile.
    if (type == Title) {
        const bool open = profile && profile->getTroopIndex() >= titleTroopIndex;
        if (!open && flag) XLPostMessage(XLLocal::localized("功能暂未激活"));
        return open;
    }
    const int needed = getOpenedLevel(type);
    // A missing profile counts as level 0. Since a feature without a limit needs -1, it is open
    // even then.
    const bool open = (profile ? profile->getLevel() : 0) >= needed;
    if (!open && flag) XUILogicManager::showLvLimitWarning(needed);
    return open;
}

int XUIControllerCreator::getOpenedLevel(Type type) {
    const Feature feature = featureOf(type);
    // In debug mode every level limit falls away, but not the condition for titles, which canOpen
    // tests before it asks here.
    if (!feature.level || XGameConfig::sharedConfig()->isDebug()) return -1;
    // The member pointer is applied to the definition first, and the outer parentheses are needed
    // for the call that follows.
    return (XGlobalDefinition::sharedInstance()->getPublicDefinition()->*feature.level)();
}
