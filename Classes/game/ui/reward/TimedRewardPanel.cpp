/*
 * Shows the current stage of a timed reward: its prizes, a clock and a button that opens when the
 * wait is over. showStage() keeps a copy of the stage, and profileChanged() draws anew only if the
 * profile's stage differs from it. minusTime() moves the clock each second, and a reward
 * successfully taken closes the panel.
 */
#include "game/ui/reward/TimedRewardPanel.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(TimedRewardPanel)
XL_REGISTER(TimedRewardCell)

void TimedRewardPanel::viewDidLoad() {
    showStage();
    schedule(&TimedRewardPanel::minusTime, 1);
}

void TimedRewardPanel::profileChanged() {
    if (getStage() != _stage) showStage();
}

void TimedRewardPanel::showStage() {
    _stage = getStage();
    const std::vector<std::string> levels = XLStringUtil::split(_stage.prizes, '|');
    // Valid levels run from 0 to one less than the number of entries: with "a|b|c", level 2 is the
    // last and level 3 means that all is over.
    _isOver = _stage.isFinished || _stage.level < 0 || _stage.level >= std::ssize(levels);
    getLabelHint()->setVisible(!_isOver);

    // A copy of the list of children, so removing cells in the loop does not disturb the walk over
    // it.
    const auto pieces = getXuiNode()->getChildren();
    for (Node* piece : pieces) {
        if (as<TimedRewardCell>(piece)) piece->removeFromParent();
    }
    if (!_isOver) addCells(textAt(levels, _stage.level));
    showClock(_isOver ? 0 : XUserProfileManager::restTimeWithMills(_stage.dueTime));
}

void TimedRewardPanel::showClock(float secondsLeft) {
    static constexpr int clockTag = 0;
    Node* place = getXuiNode()->getChildByTag(clockTag);
    place->removeAllChildren();
    _clock = XLLabelTime::create("");
    place->addChild(_clock);
    // The cast drops the fraction: with 0.4 seconds left the countdown starts at 0, but the button
    // stays off because secondsLeft is not 0.
    _countdown = XTickedCountdown(static_cast<long long>(secondsLeft));
    if (!_countdown.isOver()) _clock->setTime(static_cast<float>(_countdown.getSeconds()));
    getTakeBtn()->setEnabled(!_isOver && secondsLeft == 0);
}

// The button follows one tick after the clock shows 0, which covers the fraction that was cut off.
void TimedRewardPanel::minusTime(float) {
    // Without this return the button would be enabled for a reward that has no stage left.
    if (_isOver) return;
    const bool isWaiting = _countdown.tick();
    getTakeBtn()->setEnabled(!isWaiting);
    if (isWaiting) _clock->setTime(static_cast<float>(_countdown.getSeconds()));
}

void TimedRewardPanel::btnTakeClick(Ref*) {
    // Sends the level that is on display, taken from the kept copy of the stage.
    XActionDefault* action = createTakeAction(_stage.level);
    action->setPopUpLabel(XLLocal::localized("领取成功"), nullptr, XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &TimedRewardPanel::handleTakeS);
}

void TimedRewardPanel::handleTakeS() {
    // The timer must stop before the button is disabled, or its next tick would enable the button
    // again while the panel is closing.
    unschedule(&TimedRewardPanel::minusTime);
    getTakeBtn()->setEnabled(false);
    hideByDefaultAnim();
}

bool TimedRewardCell::initWithPicture(Node* picture, const std::string& text) {
    static constexpr int frameTag = 0, textTag = 2;
    // A missing picture makes the cell fail before anything is built.
    if (!picture || !XLXUINode::init()) return false;
    const Node* frame = getXuiNode()->getChildByTag(frameTag);
    // The picture takes over the frame's position and anchor point, so the layout decides where it
    // stands.
    picture->setPosition(frame->getPosition());
    picture->setAnchorPoint(frame->getAnchorPoint());
    getXuiNode()->addChild(picture);
    getXuiNode()->tsetString(textTag, text);
    return true;
}
