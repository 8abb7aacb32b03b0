/*
 * Runs a cell that shows either a countdown or a text, next to a button. After ready has picked
 * the activity, watch puts a countdown where the layout's label stands and starts a timer, and
 * each refresh decides which of the two is visible. A press checks the lock anew and opens the
 * cool-down or the activity. XQueueBuildingUnit shares watch and showTimeOrIdle, but brings its
 * own queue and handler.
 */
#include "game/ui/queue/XQueueTopUnit.h"

#include "game/model/user/CoolDownIdle.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "xlib/text/XLLocal.h"

using Creator = XUIControllerCreator;

// The index given to ready is the position in this table: 0 is taxes and 3 is battle, so a new
// order would change the cells.
static constexpr struct {
    int kind;
    Creator::Type destination;
} activities[] = {
    {CoolDown::Taxes, Creator::Remains},
    {CoolDown::Enhancing, Creator::Strengthen},
    {CoolDown::Training, Creator::HeroTrain},
    {CoolDown::Battle, Creator::InstanceMap},
};

void XQueueTopUnit::ready(int index, XLLabelTTF* label, XLMenuItem* button) {
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    // A bad index or a missing node leaves the cell without handler and timer.
    if (!_profile || !label || !button || index < 0 || index >= std::ssize(activities)) return;
    _destination = activities[index].destination;
    button->setTarget(this, &XQueueTopUnit::buttonClicked);
    watch(activities[index].kind, noIndex, label);
}

void XQueueTopUnit::watch(int kind, int index, XLLabelTTF* label) {
    _kind = kind;
    setLabelNumber(label);

    XWq3LabelCDTime* countdown = XWq3LabelCDTime::create();
    countdown->setFont(label->getFontName(), label->getFontPixels());
    countdown->setShadowVisible(label->getShadowVisible());
    countdown->setPosition(label->getPosition());
    label->getParent()->addChild(countdown);
    countdown->startTimer(coolDownOfKind(kind)->lock, coolDownOfKind(kind)->end, index);
    setLabelCD(countdown);

    schedule(&XQueueTopUnit::refreshUI, 1);
    // Fills the cell now instead of a second later; it needs the kind and both labels set above.
    refreshUI(0);
}

bool XQueueTopUnit::isLocked() const { return _profile->getPropertyBool(coolDownOfKind(_kind)->lock); }

void XQueueTopUnit::refreshUI(float) { showTimeOrIdle(isLocked()); }

void XQueueTopUnit::showTimeOrIdle(bool isLocked) {
    getLabelCD()->doUpdateDelegate();  // it stands still while it is hidden
    // With 60 seconds left and no lock, a counted kind shows its uses, while any other still shows
    // the time.
    const bool showsTime = isLocked || (!isCounted(_kind) && getLabelCD()->getRest() > 0);
    getLabelCD()->setVisible(showsTime);
    getLabelNumber()->setVisible(!showsTime);
    getLabelNumber()->setString(isCounted(_kind) ? usesOf(_kind, _profile).getText() : idleTextOf(_kind));
}

void XQueueTopUnit::buttonClicked(Ref*) {
    // A lock wins over the destination. Of the destinations, only the instance map asks before it
    // opens.
    if (isLocked()) XUICoolingTimeController::create(_kind)->showByDefaultAnim();
    else if (_destination != Creator::InstanceMap) Creator::sharedCreator()->show(_destination, getWindow());
    else XLPostConfirm(XLLocal::localized("进入副本地图？"), {this, &XQueueTopUnit::enterInstanceConfirm}, -1);
}

void XQueueTopUnit::enterInstanceConfirm(bool yes, int) {
    if (yes) Creator::sharedCreator()->show(Creator::InstanceMap, nullptr);
}
