/*
 * Lets a free hero, set by the caller as PHero, teach a hired one picked from the table. refreshUI
 * redraws both after a click or a profile change. Each of the two buttons asks for confirmation
 * with the terms from offer, checks the money and then goes through startTeachProRequest, the only
 * place that sends. The answer is shown as a popup and the panel closes.
 */
#include "game/ui/hero/recruit/XUIHeroTeachController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIHeroTeachController)

XUIHeroTeachController::Offer XUIHeroTeachController::offer(bool forGold) {
    const XCGHeroDefinition* definition = XGlobalDefinition::sharedInstance()->getHeroDefinition();
    if (forGold) return {definition->getHeroGoldTeachNeedGold(), definition->getHeroGoldTeachEXP() * 100};
    return {definition->getHeroNomalTeachNeedCoin(), definition->getHeroNomalTeachEXP() * 100};
}

// ---------------------------------------------------------------- the two heroes

void XUIHeroTeachController::viewDidLoad() {
    // The table has to be made before refreshUI, because pupil() reads _table without a null
    // check.
    _table = XLTableView::createIn(getContainer(), this, "");
    _table->setItems(sortedHiredHeroes(), false);
    refreshUI();
}

void XUIHeroTeachController::profileChanged() {
    const Array* hired = sortedHiredHeroes();
    if (!haveSameRecords(hired, _table->getItems())) refillKeepingOnlyRecord(_table, hired);
    refreshUI();
}

Array* XUIHeroTeachController::getEmploiedHeros() const { return heroRecords(true); }

void XUIHeroTeachController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellHero::create(cell->getItem()));
}

void XUIHeroTeachController::tableViewCellClicked(XLTableView*, XLTableViewCell*) { refreshUI(); }

// The lower half stays empty until a hired hero is selected, since pupil() is null until then and
// both setters accept null.
void XUIHeroTeachController::refreshUI() {
    setLabelWithPHero(getPHero(), getLabelTop());
    setGraphWithPHero(getPHero(), getGraphTop());
    setLabelWithPHero(pupil(), getLabelBottom());
    setGraphWithPHero(pupil(), getGraphBottom());
}

void XUIHeroTeachController::setLabelWithPHero(XPHero* hero, XLLabelTTF* label) {
    label->setVisible(hero);
    if (!hero) return;
    std::string column;
    // Puts each piece of the name on a line of its own, so that the name runs down the label. The
    // text ends with a line break too.
    for (const std::string& letter : XLStringUtil::splitToOneWord(hero->getName())) column += letter + "\n";
    label->setString(column);
    label->setColor(hero->getColor());
}

void XUIHeroTeachController::setGraphWithPHero(XPHero* hero, XLGraph* graph) { showHeroHead(graph, hero); }

// ---------------------------------------------------------------- teaching

void XUIHeroTeachController::buttonTeachClicked(Ref*) {
    XLPostConfirm(XLLocal::localized_f("普通传授可传授%.0f%%的经验并且有几率增加武将属性，是否使用%d银币进行武将传授？"
                                       "（传授武将将会从在野列表消失）",
                                       offer(false).percent, offer(false).price),
                  {this, &XUIHeroTeachController::buttonTeachConfirm});
}

void XUIHeroTeachController::buttonTeachConfirm(bool yes) {
    // The money check comes second, so a player who declines is not bothered with it. The price is
    // read anew here, not carried over from the question.
    if (yes && XGamePayUtil::sharedUtil()->isCoinEnougn(offer(false).price, true)) startTeachProRequest(false);
}

void XUIHeroTeachController::buttonTeachProClicked(Ref*) {
    XLPostConfirm(XLLocal::localized_f("元宝传授可传授%.0f%%的经验并且有几率增加武将属性，是否使用%d元宝进行武将传授？"
                                       "（传授武将将会从在野列表消失）",
                                       offer(true).percent, offer(true).price),
                  {this, &XUIHeroTeachController::buttonTeachProConfirm});
}

void XUIHeroTeachController::buttonTeachProConfirm(bool yes) {
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(offer(true).price, true)) startTeachProRequest(true);
}

void XUIHeroTeachController::startTeachProRequest(bool forGold) {
    // The choice of a pupil is checked only here, after the confirmation; without one nothing is
    // sent.
    if (!pupil() || !getPHero() || !getPHero()->getPHero()) return;
    auto* action = XActionDefault::create<XCRHeroTeach>();
    // HeroUid is the hired hero who learns and MaterialHeroUid the free one who is used up.
    // Swapping them would give up the wrong hero.
    action->request()->setHeroUid(pupil()->getPHero()->getUid());
    action->request()->setMaterialHeroUid(getPHero()->getPHero()->getUid());
    action->request()->setIsGoldInheritance(forGold);
    action->send(this, &XUIHeroTeachController::teachProRequestSuccessed);
}

void XUIHeroTeachController::teachProRequestSuccessed(XActionDefault* action) {
    std::string lines;
    if (const Array* told = action->getData()->getPropertyArray("heroTeachDescribe")) {
        for (Ref* line : *told) {
            if (const auto* text = as<String>(line)) lines += text->getText() + "\n";
        }
    }
    // Every line was added with a line break, so "a" and "b" end as two lines without an empty
    // third. The check is needed because pop_back on an empty string is undefined.
    if (!lines.empty()) lines.pop_back();
    XWq3PopUpLabel::showReward(lines);
    // XNodeHeroRecruit registers teachCtrlFinished for the hiding of this panel, so closing it is
    // what refills the lists on that page.
    hideByDefaultAnim();
}
