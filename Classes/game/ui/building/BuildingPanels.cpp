/*
 * Fills in the button handlers of the building panels, which mostly hand over to another window.
 * There are two ways out: leadTo gives a feature and the panel to the shared creator, while
 * showInsteadOf shows a window made here by its class name and hides the panel. Where several
 * buttons share a handler, the tag of the sender picks the feature, tab or page. Barracks and
 * granary also adjust one button in refreshUI, after the base class has done its part. Granary and
 * farm set their location in init, so that the base class can look up the building later.
 */
#include "game/ui/building/BuildingPanels.h"

#include "game/model/army/XCGSoldierDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWindows.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"

// XUIBuildingContollerFactory names these same ten classes as strings, so a class renamed here has
// to be renamed in its table too.
XL_REGISTER(XUIBuildingRemainsController)
XL_REGISTER(XUIBuildingTavernContoller)
XL_REGISTER(XUIBuildingBarrackContoller)
XL_REGISTER(XUIBuildingFarmHouseContoller)
XL_REGISTER(XUIBuildingGranaryContoller)
XL_REGISTER(XUIBuildingMarketController)
XL_REGISTER(XUIBuildingShopController)
XL_REGISTER(XUIBuildingWorkshopController)
XL_REGISTER(XUIBuildingBaizhanController)
XL_REGISTER(XUIBuildingFarmController)

using Creator = XUIControllerCreator;

static void leadTo(Creator::Type feature, XUIBuildingController* panel) { Creator::sharedCreator()->show(feature, panel); }

// The window may be null, and is given back.
static XLUIViewController* showInsteadOf(XUIBuildingController* panel, XLUIViewController* window) {
    // Without a window the panel stays on the screen, and the caller gets the null to test before
    // it goes on.
    if (!window) return nullptr;
    window->showByDefaultAnim();
    panel->hideByDefaultAnim();
    return window;
}

static XLUIViewController* createOnTab(const char* className, int tab) {
    XLUIViewController* window = XWindows::create(className);
    // The tab is chosen before the caller shows the window. A window that is not a tab panel comes
    // back as it is, and the tab is dropped.
    if (auto* tabs = as<XUITabPanelController>(window)) tabs->setCurTag(tab);
    return window;
}

// ---------------------------------------------------------------- government office, tavern, farm house, market

void XUIBuildingRemainsController::taxesButtonClicked(Ref* sender) {
    // The tag is the index into this list, so its order has to match the tags of the buttons: tag
    // 1 leads to Creator::Title, while -1 or 3 does nothing.
    static constexpr Creator::Type features[] = {Creator::Taxes, Creator::Title, Creator::Slaves};
    const int tag = XUILogicManager::getTagFromObj(sender);
    if (tag >= 0 && tag < std::ssize(features)) leadTo(features[tag], this);
}

void XUIBuildingTavernContoller::buttonHeroClicked(Ref* sender) {
    showInsteadOf(this, createOnTab("XUIHeroController", XUILogicManager::getTagFromObj(sender)));
}

void XUIBuildingFarmHouseContoller::buttonObserveClicked(Ref*) { leadTo(Creator::FarmHouse, this); }

void XUIBuildingMarketController::tradeButtonClicked(Ref*) { leadTo(Creator::CropTrade, this); }

// ---------------------------------------------------------------- barracks

void XUIBuildingBarrackContoller::refreshUI() {
    XUIBuildingController::refreshUI();
    // The global definition decides this, not the building or the player.
    getAutobutton()->setVisible(XGlobalDefinition::sharedInstance()->getSoldierDefinition()->getIsAutoSoldierSupplement());
}

void XUIBuildingBarrackContoller::buttonConscriptionClicked(Ref*) { leadTo(Creator::Soldiers, this); }

void XUIBuildingBarrackContoller::buttonAutoClicked(Ref*) { showInsteadOf(this, XWindows::create("XUIAutoSoldiersSupplement")); }

// ---------------------------------------------------------------- granary

static bool canAffordRelief(const XCUserProfile* profile) {
    // Crop equal to the need is enough: with a need of 500, a player with 500 can open the granary
    // and one with 499 cannot. Without a profile the answer is no.
    return profile && profile->getCrop() >= profile->getRelieveCropNeed();
}

bool XUIBuildingGranaryContoller::init() {
    if (!XUIBuildingController::init()) return false;
    // This has to follow the base init, which resets the location to invalidIndex.
    setLocation(XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingLocalGranary());
    return true;
}

void XUIBuildingGranaryContoller::refreshUI() {
    XUIBuildingController::refreshUI();
    // Only the crop decides here; full support is noticed on the click. As profileChanged calls
    // refreshUI, the button follows the player's crop.
    getButtonOpen()->setEnabled(canAffordRelief(getProfile()));
}

void XUIBuildingGranaryContoller::buttonOpenGranary(Ref* sender) {
    const XCUserProfile* profile = getProfile();
    // Support is tested before crop, so a player at the maximum gets this message even when his
    // crop is short as well.
    if (profile->getPopular() >= XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getPopularMax())
        return XLPostMessage(XLLocal::localized("民心已满，无需开仓放粮"));
    // The message names the whole need, not what is lacking: with 300 of 500 it says 500.
    if (!canAffordRelief(profile)) return XLPostMessage(XLLocal::localized_f("粮草不足%d", profile->getRelieveCropNeed()));

    // No window follows the request, so the panel stays open.
    auto* action = XActionDefault::create("ReliefAction");
    action->setPopUpAtts(as<Node>(sender));
    action->send();
}

// ---------------------------------------------------------------- shop

void XUIBuildingShopController::buttonPackageClicked(Ref*) { showInsteadOf(this, XWindows::create("XUIPackageController")); }

void XUIBuildingShopController::buttonBuyClicked(Ref*) { openPackageOn(PackageTab::CoinShop); }

void XUIBuildingShopController::buttonSearchClicked(Ref*) {
    // The check comes before a window is made, so a refusal leaves the panel as it was.
    if (XUILogicManager::checkCanClick(XUILogicManager::PackageSearch, true)) openPackageOn(PackageTab::Search);
}

void XUIBuildingShopController::buttonStrengthenClicked(Ref*) { leadTo(Creator::Strengthen, this); }

void XUIBuildingShopController::openPackageOn(int tab) {
    // Here the tab goes in through setTag once the window is on show, whereas createOnTab calls
    // setCurTag before that.
    if (XLUIViewController* package = showInsteadOf(this, XWindows::create("XUIPackageController"))) package->setTag(tab);
}

// ---------------------------------------------------------------- workshop

void XUIBuildingWorkshopController::buttonProductClicked(Ref* sender) {
    static constexpr int exchangeTag = 1;
    // Tag 1 alone means the exchange; any other tag opens the production.
    if (XUILogicManager::getTagFromObj(sender) == exchangeTag) openExchange();
    else openProduction();
}

void XUIBuildingWorkshopController::buttonExchangeClicked(Ref*) {}

// The panel goes even when the player's level keeps the workshop shut.
void XUIBuildingWorkshopController::openProduction() {
    XLUIViewController* workshop = XWindows::create("XUIWorkshopController");
    // The test stands before hide, so that a workshop that could not be made does not cost the
    // player the panel.
    if (!workshop) return;
    XUILogicManager::showCtrl(workshop);
    hide();
}

// The workshop opens on its production, and a button of its layout turns the page.
void XUIBuildingWorkshopController::openExchange() {
    static constexpr int changeButtonTag = 100;
    // Unlike openProduction, this asks first, and the panel stays when the answer is no.
    if (!XUILogicManager::checkCanClick(XUILogicManager::WorkshopExchange, true)) return;
    const XLUIViewController* workshop = showInsteadOf(this, XWindows::create("XUIWorkshopController"));
    const XLNode* layout = workshop ? workshop->getXuiNode() : nullptr;
    XLMenuItem* change = layout ? layout->tgetXLMenuItem(changeButtonTag, true) : nullptr;
    // By now the workshop is shown and the panel hidden, so a missing layout or button only means
    // that the page is not turned.
    if (!change) return;
    // The reader is told of a click that the player did not make; the selected look is then set
    // separately.
    XLXUIReader::sharedReader()->buttonClicked(change);
    change->selected();
}

// ---------------------------------------------------------------- tower

void XUIBuildingBaizhanController::buttonGoClicked(Ref*) { leadTo(Creator::Tower, this); }

void XUIBuildingBaizhanController::buttonExchangeClicked(Ref*) {
    static constexpr int equipmentTab = 1;
    showInsteadOf(this, createOnTab("XUIBaizhanController", equipmentTab));
}

// ---------------------------------------------------------------- farm

bool XUIBuildingFarmController::init() {
    if (!XUIBuildingController::init()) return false;
    // The base init would overwrite an earlier value, so the farm too sets its place afterwards.
    setLocation(XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingLocalFarm());
    return true;
}

void XUIBuildingFarmController::buttonPlantClicked(Ref*) { leadTo(Creator::Plant, this); }
