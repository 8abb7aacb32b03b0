/*
 * Keeps two lists on one page, the hired heroes of the base class and the free ones of _freeTable,
 * and treats them as a single selection. A click in one list clears the other, and
 * getSelectedPHero asks the hired list first, then the free one. Hiring, dismissing and teaching
 * all end in recruitActionFinished, which refills both lists before it redraws the details.
 */
#include "game/ui/hero/recruit/XNodeHeroRecruit.h"

#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/hero/Hiring.h"
#include "game/ui/hero/recruit/XUIHeroTeachController.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeHeroRecruit)

bool XNodeHeroRecruit::init() {
    if (!XNodeHeroBase::init()) return false;
    // getSelectedPHero, refreshTableView and profileChanged use _freeTable without a null check,
    // so it has to exist before any of them runs.
    _freeTable = XLTableView::createIn(getRecruitContainer(), this, XLLocal::localized("暂无在野武将"));
    _freeTable->setDefaultSelected(false);
    showOffers();
    return true;
}

void XNodeHeroRecruit::onEnter() {
    XNodeHeroBase::onEnter();
    refreshSearchView();
    for (Node* unused : std::initializer_list<Node*>{getLabelTime(), getTimeImg()}) {
        if (unused) unused->setVisible(false);
    }
}

// ---------------------------------------------------------------- the two lists

XPHero* XNodeHeroRecruit::getSelectedPHero() const {
    XPHero* hired = XNodeHeroBase::getSelectedPHero();
    return hired ? hired : as<XPHero>(_freeTable->getSelectedItem());
}

void XNodeHeroRecruit::refreshTableView() {
    _freeTable->setItems(sortedFreeHeroes(), false);
    // Cleared before the base refills its own list, so that a hero selected there is not joined by
    // a free one.
    _freeTable->clearSelection();
    XNodeHeroBase::refreshTableView();
}

// One hero stays selected in the two together.
void XNodeHeroRecruit::profileChanged() {
    showOffers();
    const Array* free = sortedFreeHeroes();
    // Refilled only when the records differ from those shown, so a profile change that touches no
    // free hero leaves this list as it is.
    if (!haveSameRecords(free, _freeTable->getItems())) refillKeepingOnlyRecord(_freeTable, free);
    XNodeHeroBase::profileChanged();
}

// The other list must be cleared before the details are redrawn: getSelectedPHero prefers the
// hired list, so a hero still selected there would hide a click on a free one.
void XNodeHeroRecruit::tableViewCellClicked(XLTableView* table, XLTableViewCell*) {
    (table == _freeTable ? getHeroTable() : _freeTable)->clearSelection();
    refreshHeroInfo();
}

void XNodeHeroRecruit::refreshHeroInfo() {
    XNodeHeroBase::refreshHeroInfo();
    const XPHero* hero = getSelectedPHero();
    // A free hero can teach and a hired one cannot. With nobody selected the button stays enabled,
    // and buttonTeachClicked then asks for a choice.
    getButtonTeach()->setEnabled(!hero || !hero->getPHero()->getIsEmploied());
    if (hero && hero->getIHero()) getLabelCost()->setNumber(hero->getIHero()->getEmployPrice());
    else getLabelCost()->setString("-");
    if (hero) getJieguButton()->setEnabled(!isAway(*hero->getPHero()));
}

void XNodeHeroRecruit::recruitActionFinished() {
    refreshTableView();
    refreshHeroInfo();
}

// ---------------------------------------------------------------- hiring, dismissing and teaching

void XNodeHeroRecruit::buttonRecruitClicked(Ref*) {
    // Reads the free list directly, because getSelectedPHero could return a hired hero, who must
    // not be hired again.
    auto* hero = as<XPHero>(_freeTable->getSelectedItem());
    if (!hero) return XLPostMessage(XLLocal::localized("请先选择招募武将"));
    hireHero(hero, this, [this] { recruitActionFinished(); });
}

void XNodeHeroRecruit::buttonDismissClicked(Ref*) {
    XPHero* hero = XNodeHeroBase::getSelectedPHero();
    if (!hero) return XLPostMessage(XLLocal::localized("请先选择解雇武将"));
    dismissHero(hero, this, [this] { recruitActionFinished(); });
}

void XNodeHeroRecruit::buttonTeachClicked(Ref*) {
    XPHero* teacher = getSelectedPHero();
    if (!teacher) return XLPostMessage(XLLocal::localized("请选择一个武将"));
    if (!XUIControllerCreator::sharedCreator()->canOpen(XUIControllerCreator::HeroTeach, true)) return;
    XUIHeroTeachController* panel = XUIHeroTeachController::create();
    if (!panel) return;
    // The panel draws its teacher from this value and sends his uid, so it is set before the panel
    // is shown.
    panel->setPHero(teacher);
    panel->setDelegateAnimHide<XNodeHeroRecruit>(this, &XNodeHeroRecruit::teachCtrlFinished, nullptr);
    panel->showByDefaultAnim();
}

void XNodeHeroRecruit::teachCtrlFinished(Ref*) { recruitActionFinished(); }
