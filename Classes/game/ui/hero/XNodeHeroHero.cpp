/*
 * Shows the troops of the selected hero and offers advancement, transfer and rebuilding. Entering
 * the page, a tap on a hero, a successful request and the closing of the rebuilding panel lead to
 * refreshAll, which redraws figures, troops and buttons. A changed profile takes a shorter way and
 * leaves the troops alone. Advancement and transfer go through sendFor, while rebuilding is left
 * to a panel of its own.
 */
#include "game/ui/hero/XNodeHeroHero.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/hero/TroopCard.h"
#include "game/ui/hero/XUIHeroRebuiltController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeHeroHero)

static constexpr int armyNameTag = 1, advancementsTag = 8, advancementLevelTag = 9;
static constexpr float descriptionPoints = 16;

// A negative one means that there is no further step.
static std::string levelText(int level) { return level < 0 ? "-" : std::to_string(level); }

void XNodeHeroHero::onEnter() {
    XNodeHeroBase::onEnter();
    refreshAll();
}

void XNodeHeroHero::tableViewCellClicked(XLTableView*, XLTableViewCell*) { refreshAll(); }

// The figure and the description of the troops would begin anew.
void XNodeHeroHero::profileChanged() {
    XNodeHeroBase::profileChanged();
    refreshButtonState();
}

void XNodeHeroHero::refreshAll() {
    refreshHeroInfo();
    refreshHeroArmyInfo();
    refreshButtonState();
}

void XNodeHeroHero::refreshHeroArmyInfo() {
    const XCPHero* hero = getSelectedPHero() ? getSelectedPHero()->getPHero() : nullptr;
    const XCIArmy* army = hero ? armyOfId(hero->getArmyId()) : nullptr;
    // TroopCard leaves the figure as it is when there is no army, so the earlier one has to go
    // first.
    getNodeArmySprite()->removeAllChildren();
    // Name tag 1 puts the factors on 2 to 7, just below the advancement labels at 8 and 9.
    TroopCard{getXuiNode(), armyNameTag, getNodeArmySprite(), getNodeExclusive()}.show(army);
    showScrollingText(getContainerContent(), army ? army->getDescription() : "-", descriptionPoints);
}

void XNodeHeroHero::refreshButtonState() {
    const XCPHero* hero = getSelectedPHero() ? getSelectedPHero()->getPHero() : nullptr;
    // After his last advancement too: the server tells the player that there is no further one.
    getButtonAdvanced()->setEnabled(hero && hero->getLevel() >= hero->getNextUpgradeLevel());
    // A negative level means no further transfer and must be ruled out first: a hero of level 30
    // would pass 30 >= -1.
    getButtonTrans()->setEnabled(hero && hero->getNextTransferLevel() >= 0 && hero->getLevel() >= hero->getNextTransferLevel());
    getButtonRebuilt()->setEnabled(hero && hero->getArmyTierMax() > 0);

    // An id that is set but unknown counts as no troops, and both labels read "-".
    const bool hasTroops = hero && armyOfId(hero->getArmyId());
    setLabelWithTag(advancementsTag, hasTroops ? std::to_string(hero->getUpgradeTimes()) : "-");
    setLabelWithTag(advancementLevelTag, hasTroops ? levelText(hero->getNextUpgradeLevel()) : "-");
    getLabelTransLevel()->setString(hero ? levelText(hero->getNextTransferLevel()) : "-");
    // The free rebuildings belong to the player, so the count shows even without a hero.
    getLabelRebuiltCount()->setString(std::to_string(getProfile()->getRebuiltFreeTimes()));
}

template <class Request>
void XNodeHeroHero::sendFor(XPHero* hero, const std::string& announcement) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setHeroUid(hero->getPHero()->getUid());
    action->setPopUpLabel(announcement, nullptr, XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeHeroHero::refreshAll);
}

void XNodeHeroHero::buttonAdvancedClicked(Ref*) {
    XPHero* hero = getSelectedPHero();
    if (!hero) return;
    // The step announced is the present one plus one, 4 after 3; the cap keeps INT_MAX from
    // overflowing.
    const int next = std::min(hero->getPHero()->getUpgradeTimes(), INT_MAX - 1) + 1;
    sendFor<XCRHeroAdvanced>(hero, XLLocal::localized_f("“%s”升至%d阶", hero->getMarkedName().c_str(), next));
}

void XNodeHeroHero::buttonTransferClicked(Ref*) {
    if (XPHero* hero = getSelectedPHero())
        sendFor<XCRHeroTransfer>(hero, XLLocal::localized_f("“%s”转职成功", hero->getMarkedName().c_str()));
}

void XNodeHeroHero::buttonRebuiltClicked(Ref*) {
    XPHero* hero = getSelectedPHero();
    if (!hero || hero->getPHero()->getArmyId().empty()) return XLPostMessage("armyID == null");
    XUIHeroRebuiltController* panel = XUIHeroRebuiltController::create();
    panel->setPHero(hero);
    panel->setDelegateAnimHide<XNodeHeroHero>(this, &XNodeHeroHero::rebuiltControllerHided, nullptr);
    panel->showByDefaultAnim();
}

void XNodeHeroHero::rebuiltControllerHided(Ref*) { refreshAll(); }
