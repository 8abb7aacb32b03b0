/*
 * Runs the bar that shows the worker, the points and the mode, and opens the hero picker. init
 * loads the layout, registers the bar with XUILogicManager and starts with the mode and the hero's
 * controls hidden. showOwnHero, showFarmer and showOwnersHero fill the same place, but only
 * showOwnHero sets FarmHeroUid, which createSowingRequest reads.
 */
#include "game/ui/farm/XNodePlant_Left.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/model/view/QualityColor.h"
#include "game/model/view/XIconCreator.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/PlotScene.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/XUIPlant_Top.h"
#include "game/ui/farm/seeds/XUIPlant_sow.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XNodePlant_Left)

bool XNodePlant_Left::init() {
    if (!XLNode::init()) return false;
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName("plant_toolbarLeft", this);
    // The nodes used below come from the layout, so init gives up before the bar is registered.
    if (!layout) return false;
    addChild(layout);
    XUILogicManager::sharedManger()->setXNodePlant_Left(this);

    // The first value is fetched by hand; later ones come with the notification.
    refreshIntegral();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XNodePlant_Left::refreshIntegral, {"plantIntegral"});
    if (!farmSettings().getIsOpenMiniGameTop()) {
        setAllVisible({getText4(), getIntegral(), getButtonTop()}, false);
        // With the points hidden, the hero's button moves to the x position they leave free. The
        // parents are compared and moved, not the buttons inside them.
        getChooseHero()->getParent()->setPositionX(getButtonTop()->getParent()->getPosition().x);
    }
    setAllVisible({getSowClick(), getStatuBar(), getStatu()}, false);
    setHeroChoosable(false);
    return true;
}

void XNodePlant_Left::refreshIntegral() {
    if (const XCUserProfile* profile = XUILogicManager::getUserFast()) getIntegral()->setNumber(profile->getPlantIntegral());
}

void XNodePlant_Left::topClicked(Ref*) { XUIPlant_Top::create()->showByDefaultAnim(); }

void XNodePlant_Left::sowClicked(Ref*) { XUIPlant_sow::create()->showByDefaultAnim(); }

// ---------------------------------------------------------------- who works

void XNodePlant_Left::setHeroChoosable(bool choosable) {
    getText3()->setEnabled(choosable);
    setAllVisible({getChooseHero(), getText(), getExp()}, choosable);
}

void XNodePlant_Left::showOwnHero(const std::string& uid) {
    XPHero* hero = ownedHero(uid);
    // A uid that the player does not own is stored as empty. createSowingRequest then refuses to
    // sow where a hero is needed, instead of sending a wrong one.
    setFarmHeroUid(hero ? uid : "");
    showHeroBadge(getHeroHead(), hero, true);
}

void XNodePlant_Left::showFarmer() { showPortrait("plant_nongmin.png", XLLocal::localized("农夫"), {255, 255, 255}); }

// Takes the id of a hero's kind, not the uid of one hero, because he is not among the player's
// own. An id that is no hero clears the place, so that the one shown before does not stay.
void XNodePlant_Left::showOwnersHero(const std::string& specId) {
    const auto* hero = as<XCIHero>(XCItemSpecManager::sharedManager()->getItemForID(specId));
    if (hero) showPortrait(hero->getIcon(), hero->getName(), qualityColor(hero->getColor()));
    else getHeroHead()->removeAllChildren();
}

void XNodePlant_Left::showPortrait(const std::string& icon, const std::string& name, Color3B color) {
    constexpr int framePicture = 524;
    XLGraph* portrait = XIconCreator::getDefault()->getGraph(icon);
    // The strip becomes part of the portrait and takes its width, so both are fitted into the
    // place together.
    addNameStrip(portrait, name, color, {portrait->getContentSize().width, 26}, 20);
    getHeroHead()->removeAllChildren();
    // The frame is added after the portrait so that it lies over it.
    for (XLGraph* layer : {portrait, commonPicture(framePicture)}) addFitted(getHeroHead(), layer);
}

// Every status but Empty counts as in use, so a single sown plot is enough. Without a plot scene
// the answer is false.
static bool isAnyPlotInUse() {
    const PlotScene* farm = PlotScene::current();
    return farm && std::ranges::any_of(objectsOf<XCPlant>(farm->getRecords()),
                                       [](const XCPlant* plot) { return plot->getStatus() != PlantStatus::Empty; });
}

void XNodePlant_Left::chooseHeroClicked(Ref*) {
    // An owner's uid in the badge means that this is another player's farm, where the hero cannot
    // be changed. No badge, or one without a uid, lets the tap through.
    const XNodePlant_userNode* victim = XUILogicManager::sharedManger()->getXNodePlant_userNode();
    if (victim && !victim->getOwnerUid().empty()) return;
    if (isAnyPlotInUse()) return XLPostMessage("武将\x10还在农忙中～");
    HeroPicker::openFor(HeroProject::Farming);
}
