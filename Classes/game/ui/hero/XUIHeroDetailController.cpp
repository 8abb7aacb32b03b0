/*
 * Fills a window with the figures of one hero when its view has loaded. The hero is stored before
 * the window is set up, and refreshUI reads him back from there. A hero with a record of his own
 * is shown from it; one known only by his kind gets a temporary record made from the kind's base
 * values. Both then share the same label code, except for the troop labels, which show dashes for
 * a mere kind.
 */
#include "game/ui/hero/XUIHeroDetailController.h"

#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/hero/AttributeRows.h"
#include "game/ui/hero/XNodeHeroBase.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIHeroDetailController)
XL_WINDOW(XUIHeroDetailController, XPHero*)

namespace {
// clang-format off
enum Tag {
    // The order is part of the layout: FirstCombatValue is 14, and the nine combat values take 14
    // to 22, ending just before Skill at 23.
    Command = 1, CommandPotential, CommandGrowth,
    Vocation = 10, Army, Advancements, Soldiers, FirstCombatValue,
    Skill = 23, SkillDescription, Portrait = 100,
};
// clang-format on
}  // namespace

bool XUIHeroDetailController::init() {
    if (!XLUIViewController::init()) return false;
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

bool XUIHeroDetailController::init(XPHero* hero) {
    setHero(hero);
    return init();
}

void XUIHeroDetailController::viewDidLoad() { refreshUI(); }

static void showTroops(XLNode* labels, const XCPHero& hero) {
    const XCItemSpec* army = XCItemSpecManager::sharedManager()->getItemForID(hero.getArmyId());
    labels->tsetString(Army, army ? army->getName() : "");
    labels->tsetString(Advancements, XLLocal::localized_f("%d阶", hero.getUpgradeTimes()));
    labels->tsetNumber(Soldiers, hero.getSoldier());
    int tag = FirstCombatValue;
    // The order here decides which label gets which value, since the tag only counts up: normal
    // attack goes to 14, decrease to 22.
    for (int value : {hero.getNormalatk(), hero.getNormaldef(), hero.getTacatk(), hero.getTacdef(), hero.getMagicatk(),
                      hero.getMagicdef(), hero.getCrit(), hero.getBeatback(), hero.getDecrease()})
        labels->tsetNumber(tag++, value);
}

// A link in the chat names a kind of hero and nobody's own: he shows as he would begin, before he has any troops.
static XCPHero* recruitOf(const XCIHero& spec) {
    XCPHero* recruit = XCPHero::create();
    recruit->setLevel(1);
    recruit->setBaseCommand(spec.getCommand());
    recruit->setBaseForce(spec.getForce());
    recruit->setBaseIntel(spec.getIntel());
    recruit->setCommandGrow(spec.getCommandGrow());
    recruit->setForceGrow(spec.getForceGrow());
    recruit->setIntelGrow(spec.getIntelGrow());
    recruit->setSkill(spec.getSkill());
    return recruit;
}

static void showNoTroops(XLNode* labels) {
    // Covers tags 11 to 22, so a label added between Army and Skill gets its dash too.
    for (int tag = Army; tag < Skill; ++tag) labels->tsetString(tag, "-");
}

void XUIHeroDetailController::refreshUI() {
    XPHero* hero = getHero();
    // Either a record or a kind is enough. Without a record the check leaves a kind for certain,
    // so recruitOf may dereference it below.
    if (!hero || (!hero->getPHero() && !hero->getIHero())) return;
    const XCIHero* spec = hero->getIHero();
    const XCPHero& record = hero->getPHero() ? *hero->getPHero() : *recruitOf(*spec);
    XLNode* labels = getXuiNode();

    showHeroHead(labels->tgetXLGraph(Portrait), hero);
    // An owned hero may lack his kind, and then the title has the level alone.
    getLabelTitle()->setString(XLLocal::localized_f("%s %d级", spec ? spec->getName().c_str() : "", record.getLevel()));
    showAttributeRows(labels, record,
                      {.base = {Command, 3},
                       .potential = {CommandPotential, 3},
                       .growth = {CommandGrowth, 3},
                       .formatPotential = XNodeHeroBase::convertValue});
    labels->tsetString(Vocation, spec ? XLLocal::localized(spec->getVocation()) : "");
    if (hero->getPHero()) showTroops(labels, record);
    else showNoTroops(labels);

    const XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(record.getSkill());
    labels->tsetString(Skill, hero->getSkillName());
    labels->tsetString(SkillDescription, skill ? skill->getDescription() : "");
}
