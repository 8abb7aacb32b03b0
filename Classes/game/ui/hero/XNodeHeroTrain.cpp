/*
 * Trains the selected hero for exploits and shows his combat values, his attributes now and after
 * the next advancement, and his skill. refreshButtonTrainAutoUp writes this page's own part; the
 * overrides of the base's hooks call the base first and then add it. Both training buttons end in
 * train, which checks price, cooldown and selection in that order before it sends. A success
 * raises a label with the experience gained, plays a sound and redraws the figures.
 */
#include "game/ui/hero/XNodeHeroTrain.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/hero/AttributeRows.h"
#include "game/ui/hero/TroopCard.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeHeroTrain)

static constexpr int firstCombatTag = 1000, skillTag = 1300;
// The headings of two blocks. The labels of the three attributes follow each, base value and potential in turn.
static constexpr int presentTag = 1100, nextTag = 1200, labelsInBlock = 6;

void XNodeHeroTrain::onEnter() {
    XNodeHeroBase::onEnter();
    getLabelFastTrainCDTime()->startTimer("fastTrainLocked", "HeroFastTrainCD");
    // The page can be entered more than once; taking the timer off first keeps it to a single one.
    unschedule(&XNodeHeroTrain::tick);
    schedule(&XNodeHeroTrain::tick, 1);
    refreshButtonTrainAutoUp();
}

void XNodeHeroTrain::tick(float) { refreshTrainTime(); }

void XNodeHeroTrain::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    XNodeHeroBase::tableViewCellClicked(table, cell);
    refreshButtonTrainAutoUp();
}

void XNodeHeroTrain::profileChanged() {
    XNodeHeroBase::profileChanged();
    refreshButtonTrainAutoUp();
}

void XNodeHeroTrain::heroRealizationHide(Ref* panel) {
    XNodeHeroBase::heroRealizationHide(panel);
    refreshButtonTrainAutoUp();
}

// ---------------------------------------------------------------- the figures

void XNodeHeroTrain::refreshButtonTrainAutoUp() {
    if (!getSelectedPHero()) return;
    const XCPHero& hero = *getSelectedPHero()->getPHero();
    // A hero who is away cannot be trained, so both buttons go off.
    const bool isAtHome = !isAway(hero);
    getButtonFastTrain()->setEnabled(isAtHome);
    getButtonFastTrainOneKey()->setEnabled(isAtHome);
    showCombatValues(hero);
    showAdvancements(hero);
    showSkill(hero);
}

void XNodeHeroTrain::showCombatValues(const XCPHero& hero) {
    // Nine values fill tags 1000 to 1008 in the order listed, so a value put in between shifts the
    // labels after it.
    int tag = firstCombatTag;
    for (int value : {hero.getSoldier(), hero.getNormalatk(), hero.getNormaldef(), hero.getCrit(), hero.getTacatk(),
                      hero.getTacdef(), hero.getMagicatk(), hero.getMagicdef(), hero.getDecrease()})
        getXuiNode()->tsetString(tag++, std::to_string(value));
}

void XNodeHeroTrain::showAdvancements(const XCPHero& hero) {
    XLNode* labels = getXuiNode();
    // The tags step by two: heading 1100 has base values at 1101, 1103 and 1105, and potentials at
    // 1102, 1104 and 1106.
    const auto showBlock = [&](int tag, const std::string& heading, int advancements) {
        labels->tsetString(tag, heading);
        showAttributeRows(labels, hero, {.base = {tag + 1, 2}, .potential = {tag + 2, 2}, .advancements = advancements});
    };
    const int present = hero.getUpgradeTimes();
    showBlock(presentTag, XLLocal::localized_f("当前阶数：%d", present), present);

    const XCGHeroDefinition* rules = XGlobalDefinition::sharedInstance()->getHeroDefinition();
    // With a maximum of 5, a hero at 4 sees the figures for 5, and one at 5 gets the closing
    // heading.
    if (present < rules->getHeroAdvancedMaxTimes())
        return showBlock(nextTag, XLLocal::localized_f("下级阶数：%d", present + 1), present + 1);
    labels->tsetString(nextTag, XLLocal::localized("已达到最高阶数"));
    // Tags 1201 to 1206 may still hold the figures of a hero shown before.
    for (int i = 1; i <= labelsInBlock; ++i) labels->tsetString(nextTag + i, "");
}

void XNodeHeroTrain::showSkill(const XCPHero& hero) {
    const XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(hero.getSkill());
    // The text needs both a known skill and known troops.
    getXuiNode()->tsetString(skillTag, skill && armyOfId(hero.getArmyId()) ? skill->getDescription() : "");
}

// ---------------------------------------------------------------- training

void XNodeHeroTrain::buttonFastTrainClicked(Ref* sender) { train(sender, false); }

void XNodeHeroTrain::buttonFastTrainOneKeyClicked(Ref* sender) { train(sender, true); }

void XNodeHeroTrain::train(Ref* button, bool isOneKey) {
    const XCUserProfile* profile = getProfile();
    // Exploits equal to the price are enough.
    if (profile->getExploits() < profile->getHeroFastTrainExploitsExpend()) return XLPostMessage(XLLocal::localized("战功不足"));
    if (profile->getFastTrainLocked()) return XUICoolingTimeController::create(CoolDown::Training)->showByDefaultAnim();
    XPHero* hero = getSelectedPHero();
    if (!hero) return;

    auto* action = XActionDefault::create<XCRHeroFastTrain>();
    action->request()->setHeroUid(hero->getPHero()->getUid());
    action->request()->setIsOneKey(isOneKey);
    action->setContextNode(as<Node>(button));
    action->setOnlyOnStage(this);
    // Name, price and experience are copied now, because the selection and the profile may have
    // changed by the time the answer comes.
    action->send(this, [this, name = hero->getMarkedName(), price = profile->getHeroFastTrainExploitsExpend(),
                        experience = profile->getHeroFastTrainExp()](XActionDefault* training) {
        // One key has trained him as often as he could pay for.
        const int times = price > 0 ? std::max(1, -training->getGain("exploits") / price) : 1;
        // The gain is negative when exploits were spent: -150 at a price of 50 makes 3 trainings,
        // so 20 experience each gives 60. A price of 0 skips the division and counts as one.
        XWq3PopUpLabel::rise(XLLocal::localized_f("“%s”获得%d经验", name.c_str(), times * experience), nullptr);
        XSoundEngine::playEffect("yx_zhengbing.mp3");
        fastTrainSuccessed();
    });
}

void XNodeHeroTrain::fastTrainSuccessed() {
    refreshHeroInfo();
    refreshButtonTrainAutoUp();
}
