/*
 * Runs the list of hired heroes and writes the portrait and figures of the one selected in it. The
 * table holds the selection, and getSelectedPHero reads it from there, so the list has to be
 * filled before the figures are drawn. A tap, a changed profile, a timer and the closing of the
 * realization panel lead to refreshHeroInfo, which is virtual and writes either the hero's figures
 * or the blanks for nobody. Derived pages override these hooks and add their own parts.
 */
#include "game/ui/hero/XNodeHeroBase.h"

#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/hero/AttributeRows.h"
#include "game/ui/hero/XUIHeroDetailController.h"
#include "game/ui/hero/XUIHeroRealizationController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeHeroBase)

static constexpr float refreshSeconds = 5;

namespace {
// The labels in backNode.
// clang-format off
enum Tag {
    // The values are the label tags of the layout, so their order counts: the attributes take 5, 7
    // and 9, their potentials 6, 8 and 10, and Experience ends at 12.
    Name = 1, Level, Vocation, Skill,
    Command, CommandPotential, Force, ForcePotential, Intel, IntelPotential,
    Soldiers, Experience, Advancements = 101,
};
// clang-format on
}  // namespace

bool XNodeHeroBase::init(const std::string& layoutName) {
    // The table needs the container from the layout, so a failed load stops here.
    if (!XLXUINode::init(layoutName)) return false;
    _heroTable = XLTableView::createIn(getHerosContainer(), this, XLLocal::localized("暂无英雄"));
    schedule(&XNodeHeroBase::scheduleRefreshHeroInfo, refreshSeconds);
    return true;
}

void XNodeHeroBase::onEnter() {
    XLXUINode::onEnter();
    refreshTableView();
    refreshHeroInfo();
}

// ---------------------------------------------------------------- the list

Array* XNodeHeroBase::getEmploiedHeros() const { return heroRecords(true); }

Array* XNodeHeroBase::getUnemploiedHeros() const { return heroRecords(false); }

XPHero* XNodeHeroBase::getSelectedPHero() const { return as<XPHero>(_heroTable->getSelectedItem()); }

void XNodeHeroBase::refreshTableView() { refillKeepingRecord(_heroTable, sortedHiredHeroes()); }

// When the selected hero has gone, nobody takes his place: training and advancing ask nothing.
void XNodeHeroBase::profileChanged() {
    const Array* hired = sortedHiredHeroes();
    // Equal records leave the list untouched; the figures are still rewritten, since a record's
    // values can change while the list does not.
    if (!haveSameRecords(hired, _heroTable->getItems())) refillKeepingOnlyRecord(_heroTable, hired);
    refreshHeroInfo();
}

void XNodeHeroBase::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellHero::create(cell->getItem()));
}

void XNodeHeroBase::tableViewCellClicked(XLTableView*, XLTableViewCell*) { refreshHeroInfo(); }

// ---------------------------------------------------------------- the selected hero

std::string XNodeHeroBase::convertValue(float value) {
    // 123.4 reads "123", while 99.5 keeps its decimal.
    return value >= 100 ? XLStringUtil::format("%.0f", value) : withOneDecimal(value);
}

// Reads the record anew even when no change of the profile was announced.
void XNodeHeroBase::scheduleRefreshHeroInfo(float) { refreshHeroInfo(); }

void XNodeHeroBase::refreshHeroInfo() {
    XPHero* hero = getSelectedPHero();
    showHeroHead(getHeroIcon(), hero);
    // A hired hero without an advancement leaves the button off; the null test comes first because
    // the rest reads his record.
    getButtonRe()->setEnabled(hero && hero->getPHero()->getIsEmploied() && hero->getPHero()->getUpgradeTimes() > 0);
    if (hero) showFigures(hero);
    else showNobody();
}

void XNodeHeroBase::showFigures(XPHero* hero) {
    const XCPHero& record = *hero->getPHero();
    XLNode* labels = getBackNode();
    labels->tsetString(Name, hero->getName(), hero->getColor());
    labels->tsetString(Level, XLLocal::localized_f("%d级", record.getLevel()));
    labels->tsetString(Advancements, XLLocal::localized_f("%d阶", record.getUpgradeTimes()));
    // Without a definition the vocation is blank.
    labels->tsetString(Vocation, hero->getIHero() ? XLLocal::localized(hero->getIHero()->getVocation()) : "");
    labels->tsetString(Skill, hero->getSkillName());
    showAttributeRows(labels, record,
                      {.base = {Command, 2}, .potential = {CommandPotential, 2}, .formatPotential = convertValue});
    labels->tsetString(Soldiers, XLStringUtil::format("%d/%d", record.getSoldier(), record.getSoldierMax()));
    labels->tsetString(Experience, XLStringUtil::format("%d/%d", record.getExp(), record.getExpMax()));
}

void XNodeHeroBase::showNobody() {
    XLNode* labels = getBackNode();
    // The name may still bear the colour of the hero shown before.
    labels->tsetColor(Name, {255, 255, 255});
    for (int tag : {Name, Vocation, Skill, Command, Force, Intel, Advancements}) labels->tsetString(tag, "-");
    for (int tag : {Level, CommandPotential, ForcePotential, IntelPotential}) labels->tsetString(tag, "");
    for (int tag : {Soldiers, Experience}) labels->tsetString(tag, "-/-");
}

// ---------------------------------------------------------------- his panels

void XNodeHeroBase::buttonDetailClicked(Ref*) {
    if (XPHero* hero = getSelectedPHero()) XUIHeroDetailController::create(hero)->showByDefaultAnim();
}

void XNodeHeroBase::buttonRealizationClicked(Ref*) {
    XPHero* hero = getSelectedPHero();
    if (!hero) return;
    XUIHeroRealizationController* panel = XUIHeroRealizationController::create(hero);
    panel->setDelegateAnimHide<XNodeHeroBase>(this, &XNodeHeroBase::heroRealizationHide, nullptr);
    panel->showByDefaultAnim();
}

void XNodeHeroBase::heroRealizationHide(Ref*) { refreshHeroInfo(); }
