#include "game/ui/reward/TimedRewardPanel.h"

#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(TimedRewardPanel)
XL_REGISTER(TimedRewardCell)

void TimedRewardPanel::viewDidLoad() {
    static constexpr int clockTag = 0;
    XUIPanelContoller::viewDidLoad();
    getTakeBtn()->setEnabled(false);
    const Stage stage = getStage();
    const std::vector<std::string> levels = XLStringUtil::split(stage.prizes, '|');
    if (stage.isFinished || stage.level < 0 || stage.level >= std::ssize(levels))
        return getLabelHint()->setString(XLLocal::localized("奖励已全部领取"));
    _level = stage.level;
    addCells(textAt(levels, _level));

    const float rest = XUserProfileManager::restTimeWithMills(stage.dueTime);
    _secondsLeft = static_cast<int>(std::min(rest, 1e9f));
    _clock = XLLabelTime::create("");
    if (_secondsLeft) _clock->setTime(static_cast<float>(_secondsLeft));
    _clock->scheduleForDelegate(this, &TimedRewardPanel::minusTime, 1);
    getXuiNode()->getChildByTag(clockTag)->addChild(_clock);
    getTakeBtn()->setEnabled(rest == 0);
}

// The button follows one tick after the clock shows 0, which covers the fraction that was cut off.
void TimedRewardPanel::minusTime(float) {
    getTakeBtn()->setEnabled(_secondsLeft == 0);
    if (_secondsLeft) _clock->setTime(static_cast<float>(--_secondsLeft));
}

void TimedRewardPanel::btnTakeClick(Ref*) {
    XActionDefault* action = createTakeAction(_level);
    action->setPopUpLabel(XLLocal::localized("领取成功"), nullptr, XL_HCENTER_VCENTER);
    action->setOnlyOnStage(this);
    action->send(this, &TimedRewardPanel::handleTakeS);
}

void TimedRewardPanel::handleTakeS() {
    _clock->unscheduleForDelegate();
    getTakeBtn()->setEnabled(false);
    hideByDefaultAnim();
}

bool TimedRewardCell::initWithPicture(Node* picture, const std::string& text) {
    static constexpr int frameTag = 0, textTag = 2;
    if (!picture || !XLXUINode::init()) return false;
    const Node* frame = getXuiNode()->getChildByTag(frameTag);
    picture->setPosition(frame->getPosition());
    picture->setAnchorPoint(frame->getAnchorPoint());
    getXuiNode()->addChild(picture);
    getXuiNode()->tsetString(textTag, text);
    return true;
}
