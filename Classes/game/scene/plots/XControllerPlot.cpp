#include "game/scene/plots/XControllerPlot.h"

#include "engine/action/Actions.h"
#include "game/scene/plots/XScenePlots.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/time/XCountdown.h"

XL_REGISTER(XControllerPlot)

bool XControllerPlot::init() {
    setEnabled(true);
    return XController::init();
}

void XControllerPlot::clicked() {
    if (!getPlotScene()->isOutdated()) XController::clicked();
    else if (!isRequestInFlight()) getPlotScene()->reload();
}

void XControllerPlot::receiveData(XCAsObject* record, long long nowTime) {
    _record = record;
    _nowTime = nowTime;
    _isOverdue = false;
    stopCountdown();
    showRecord();
}

void XControllerPlot::startCountdown(long long endTime) {
    _endTime = endTime / 1000;
    schedule(&XControllerPlot::updateCD, 1);
}

void XControllerPlot::stopCountdown() { unschedule(&XControllerPlot::updateCD); }

void XControllerPlot::updateCD(float) {
    if (getPlotScene() != getRefrence()->getCurScene()) return;
    if (_nowTime < _endTime) return countdownTicked(_endTime - _nowTime++);
    if (isRequestInFlight()) return;
    stopCountdown();
    _isOverdue = true;
    countdownEnded();
}

bool XControllerPlot::repeatEnd() {
    if (_isOverdue && !isRequestInFlight()) countdownEnded();
    return _isOverdue;
}

std::string XControllerPlot::clockText(long long seconds) {
    return localizedTime("%02d : %02d : %02d", static_cast<int>(std::min<long long>(seconds, std::numeric_limits<int>::max())));
}

void XControllerPlot::floatText(const std::string& text, float fadeSeconds, float rise) {
    constexpr int textTag = 10, aboveCropAndClock = 10;
    if (text.empty()) return;
    XLLabelTTF* label = XLLabelTTF::create(text, 25);
    label->setColor(Color3B{255, 255, 0});
    label->setOpacityPassedOn(true);
    addTextGround(label);
    const float screenEdge = getNode()->convertToNodeSpace({Stage::get().getSize().width, 0}).x;
    label->setPositionX(std::min(0.f, screenEdge - label->getContentSize().width / 2));
    label->runAction(MoveBy::create(2, {0, rise}));
    label->runAction(Sequence::create(FadeOut::create(fadeSeconds), RemoveSelf::create()));
    getNode()->addChild(label, aboveCropAndClock, textTag);
}
