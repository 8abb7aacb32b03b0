// The projects: their side panels, the state of the buttons, and the requests that send and recall a hero.
#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/request/hero/HeroRequests.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/Withdrawal.h"
#include "game/ui/common/hero/XHeroSelectSidePanel.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/hero/picker/XNodeHeroSelectRightFormationCtrl.h"
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

// An empty uid stands for nobody, so a search that found no hero can be passed straight on.
static std::string uidOf(XPHero* hero) { return hero ? hero->getPHero()->getUid() : ""; }

// The first match in the order of ownedHeroes(), or null when no hero fits.
static XPHero* firstOwnedHero(const std::predicate<XPHero*> auto& isWanted) {
    for (Ref* hero : *ownedHeroes()) {
        if (isWanted(as<XPHero>(hero))) return as<XPHero>(hero);
    }
    return nullptr;
}

// ---------------------------------------------------------------- the side panel

bool XUIHeroSelectCtrl::switchToProject(int index) {
    // Refused before anything has changed, so the former project stays whole and the card list
    // leaves its marker. The index must not be negative, since it goes straight into heroProjects.
    if (index >= std::ssize(heroProjects)) return false;
    // Set first, because project() reads it for the panel's name and for the grouping of the list.
    // The panel comes next, since the buttons that the refill sets ask formations() and
    // workPanel() about it.
    _projectIndex = index;
    showSidePanel(XLReflection::create<XLNode>(project().sidePanel));
    refreshTableView();
    updateDeployButton();
    return true;
}

void XUIHeroSelectCtrl::showSidePanel(Node* panel) {
    getItemsRightDownContainer()->removeAllChildren();
    // Set before the panel is added: on entering the stage the panel of the formations refreshes
    // itself and may call back into updateDeployButton(), which must already find it here. The
    // pointer is weak; the container owns the panel.
    _sidePanel = panel;
    getItemsRightDownContainer()->addChild(panel);
}

XFormationList* XUIHeroSelectCtrl::formations() const {
    // The type of the panel decides, not _projectIndex, so a result that is not null belongs to
    // the panel in place.
    auto* panel = as<XNodeHeroSelectRightFormationCtrl>(_sidePanel.get());
    return panel ? panel->getFormations() : nullptr;
}

XHeroSelectSidePanel* XUIHeroSelectCtrl::workPanel() const { return as<XHeroSelectSidePanel>(_sidePanel.get()); }

// ---------------------------------------------------------------- the buttons

bool XUIHeroSelectCtrl::suitsProject(XPHero* hero) const {
    const auto is = [&](const char* vocation) { return hero->getIHero()->getVocation() == XLLocal::localized(vocation); };
    // Null means no condition: with needed and barred both null everybody suits, with needed alone
    // that vocation does, with barred alone every other one.
    return (!project().needed || is(project().needed)) && !(project().barred && is(project().barred));
}

// Then the button calls him back.
bool XUIHeroSelectCtrl::worksInProject(XPHero* hero) const {
    // For a formation the place counts and not the status: a hero who stands on another position
    // than the selected one is placed, not recalled.
    if (formations()) return formations()->getGrid()->isOnSelectedPos(hero);
    return hero->getPHero()->getStatus() == project().status;
}

void XUIHeroSelectCtrl::setDeployText(bool recalls) {
    getButtonUp()->setString(XLLocal::localized(recalls ? "召  回" : "派  遣"));
}

void XUIHeroSelectCtrl::refreshButtons() {
    if (XPHero* hero = getSelectedPHero()) showButtonsFor(hero);
    else showButtonsForNobody();
}

void XUIHeroSelectCtrl::showButtonsFor(XPHero* hero) {
    const XCPHero& record = *hero->getPHero();
    const bool isHired = record.getIsEmploied();
    getButtonJiegu()->setString(XLLocal::localized(isHired ? "解  雇" : "招  募"));
    // A hired hero who is away cannot be dismissed. One who is not hired can be hired whatever his
    // status.
    getButtonJiegu()->setEnabled(!isHired || !isAway(record));
    setAllVisible({getGraphEmployPrice(), getLabelEmployPrice()}, !isHired);
    getLabelEmployPrice()->setNumber(hero->getIHero()->getEmployPrice());

    // For a formation it is left to the server to turn down a hero who is away. For a mine that takes nobody, none has to leave
    // his formation in vain.
    const bool recalls = worksInProject(hero), hasRoom = _projectIndex != HeroProject::Mining || workPanel()->isBack();
    setDeployText(recalls);
    // Being hired and suiting the project are required throughout. For a formation that is enough;
    // elsewhere he must either work here already, and so be recalled, or be at hand while there is
    // room. A full mine therefore still lets its own worker be called back.
    getButtonUp()->setEnabled(isHired && suitsProject(hero) && (formations() || recalls || (hasRoom && !isAway(record))));
}

// Buttons that can be pressed then ask for a hero.
void XUIHeroSelectCtrl::showButtonsForNobody() {
    const bool isMine = _projectIndex == HeroProject::Mining;
    // Hunting and farming count as manned once some hero has their status, and then both buttons
    // are off. Formations and mines do not count here; for a mine the panel answers below.
    const bool isManned = !formations() && !isMine && firstHeroWithStatus(project().status);
    getButtonJiegu()->setString(XLLocal::localized("解  雇"));
    getButtonJiegu()->setEnabled(!isManned);
    setAllVisible({getGraphEmployPrice(), getLabelEmployPrice()}, false);
    setDeployText(false);
    getButtonUp()->setEnabled(isMine ? workPanel()->isBack() : !isManned);
}

// The lighter counterpart of refreshButtons(), for a change of position in the grid: it leaves the
// hiring button and the price alone.
void XUIHeroSelectCtrl::updateDeployButton() {
    XPHero* hero = getSelectedPHero();
    const bool recalls = hero && worksInProject(hero);
    setDeployText(recalls);
    // In the other projects the button is switched on for a recall and otherwise keeps the state
    // that refreshButtons() gave it.
    if (hero && formations()) getButtonUp()->setEnabled(hero->getPHero()->getIsEmploied() && !isAway(*hero->getPHero()));
    else if (recalls) getButtonUp()->setEnabled(true);
}

// ---------------------------------------------------------------- sending and recalling

// Its answer is for this side panel alone, not for that of a project chosen meanwhile.
template <class Request>
auto* XUIHeroSelectCtrl::createAction() {
    auto* action = XActionDefault::create<Request>();
    // The handlers of the work requests use workPanel() unchecked and rely on this tie to the
    // panel that was shown when the request was made.
    action->setOnlyOnStage(_sidePanel.get());
    return action;
}

void XUIHeroSelectCtrl::buttonUpClicked(Ref*) {
    if (formations()) return deployInFormation();
    XPHero* hero = getSelectedPHero();
    if (!hero) return XLPostMessage(XLLocal::localized("请选择一个英雄"));
    // A hero who stands in a formation has to be withdrawn first, and his request follows from the
    // callback below. With another status it goes out at once.
    if (hero->getPHero()->getStatus() != HeroStatus::deployed) {
        if (_projectIndex == HeroProject::Farming && hero->getPHero()->getStatus() == HeroStatus::idle)
            workPanel()->refreshUI(uidOf(hero));
        return sendToWork(hero);
    }
    // The callback holds references to the picker and the hero, so both live until the answer, and
    // the hero also through the refill that comes before his next request.
    withdrawHero(hero, HeroProject::Index(_projectIndex), _sidePanel.get(), [keep = RefPtr(this), hero = RefPtr(hero)] {
        // He has left the formations, whatever becomes of the next request.
        keep->refreshTableView();
        keep->sendToWork(hero);
    });
}

// Also after a refusal, which may mean that the list was out of date.
void XUIHeroSelectCtrl::deployInFormation() {
    // The uid is copied at the tap, so the answer turns back to this hero even if another row has
    // been selected meanwhile.
    formations()->deploy([this, uid = _selectedHeroUid](bool) {
        showHero(uid);
        // Comes after showHero(), whose refill sets the same button through refreshButtons(); the
        // state set here is the one that stays.
        updateDeployButton();
    });
}

// Or back from it, when he is there.
void XUIHeroSelectCtrl::sendToWork(XPHero* hero) {
    // The formations have no case, because buttonUpClicked() branches off to deployInFormation()
    // before it gets here.
    switch (_projectIndex) {
        case HeroProject::Hunting: return sendHunting(hero);
        case HeroProject::Farming: return sendFarming(hero);
        case HeroProject::Mining: return sendMining(hero);
    }
}

void XUIHeroSelectCtrl::sendHunting(XPHero* hero) {
    auto* action = createAction<XCRHuntingGameSelectHero>();
    action->request()->setHuntingHeroId(uidOf(hero));
    // The request carries the uid of the player's hero, but the answer names him by the id of his
    // definition, which hunterChosen() has to translate back.
    action->send(this, [this](XActionDefault* answer) { hunterChosen(answer->getData()->getPropertyStdStr("heroId")); });
}

void XUIHeroSelectCtrl::hunterChosen(const std::string& specId) {
    XPHero* hunter = firstOwnedHero([&](XPHero* hero) { return hero->getIHero() && hero->getIHero()->getId() == specId; });
    // Three outcomes: a hero who is found becomes the hunter, an empty id clears the place, and an
    // id that no owned hero has leaves the former uid. The panel is drawn anew in all three.
    if (hunter || specId.empty()) workPanel()->setHeroUid(uidOf(hunter));
    workPanel()->refreshUI(workPanel()->getHeroUid());
    refreshTableView();
}

// The badge changes at once, and back when the server refuses.
void XUIHeroSelectCtrl::sendFarming(XPHero* hero) {
    // Read before the badge changes, since the refusal handler needs it to put the former worker
    // back.
    const std::string former = workPanel()->getHeroUid();
    const int status = hero->getPHero()->getStatus();
    // A hero who is farming is being recalled, so the badge is emptied. For one who is away
    // elsewhere it stays as it is, while the request still goes out.
    if (status == HeroStatus::farming) workPanel()->showWorker("");
    else if (!isAway(*hero->getPHero())) workPanel()->showWorker(uidOf(hero));

    auto* action = createAction<XCRPlantHeroSelect>();
    action->request()->setHeroId(uidOf(hero));
    action->send(this, &XUIHeroSelectCtrl::refreshTableView, [this, former] { workPanel()->showWorker(former); });
}

void XUIHeroSelectCtrl::sendMining(XPHero* hero) {
    constexpr int privateMine = 3, send = 1, recall = 2;
    auto* action = createAction<XCRHeroSelect>();
    action->request()->setType(privateMine);
    action->request()->setHeroId(uidOf(hero));
    // His status at this moment gives the direction, so the same button serves both ways.
    action->request()->setHeroUpOrDown(hero->getPHero()->getStatus() == HeroStatus::mining ? recall : send);
    action->request()->setMineNum(workPanel()->getSelectedMineNum());
    // The handler keeps the uid and not the hero, so it does not depend on his object outliving
    // the refill.
    action->send(this, [this, uid = uidOf(hero)] {
        refreshTableView();
        workPanel()->refreshUI(uid);
    });
}
