/*
 * Keeps the record of one plot and runs its countdown on the server's clock. An answer comes in
 * through receiveData, which stops the old countdown before showRecord may start a new one. From
 * then on updateCD ticks once a second, until it hands over to countdownEnded.
 */
#include "game/scene/plots/XControllerPlot.h"

#include "engine/action/Actions.h"
#include "game/scene/plots/XScenePlots.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "xlib/util/XLTimeUtil.h"

XL_REGISTER(XControllerPlot)

bool XControllerPlot::init() {
    setEnabled(true);
    return XController::init();
}

void XControllerPlot::receiveData(XCAsObject* record, long long nowTime) {
    _record = record;
    _serverLead = static_cast<double>(nowTime) - XLTimeUtil::currentTimeInSec();
    stopCountdown();
    showRecord();
}

int XControllerPlot::startCountdown(long long endTime) {
    // The first tick still shows the whole rest, or the end would be asked for too early.
    constexpr double untilFirstTick = 1;
    // With an endTime of 100500 and a server time of 90, the countdown is set to 100 - 90 + 1 =
    // 11, and the return takes the added second off again. An end that has passed gives 0.
    const double serverTime = XLTimeUtil::currentTimeInSec() + _serverLead;
    _countdown = XCountdown(static_cast<double>(endTime / 1000) - serverTime + untilFirstTick);
    schedule(&XControllerPlot::updateCD, untilFirstTick);
    return std::max(_countdown.getSeconds() - 1, 0);
}

void XControllerPlot::stopCountdown() { unschedule(&XControllerPlot::updateCD); }

void XControllerPlot::updateCD(float) {
    if (getPlotScene() != getRefrence()->getCurScene()) return;
    if (!_countdown.isOver()) return countdownTicked(_countdown.getSeconds());
    // The tick stays scheduled, so the end is tried again a second later.
    if (isRequestInFlight()) return;
    // Stopped before the call, or a countdown that countdownEnded starts would be stopped with the
    // old one.
    stopCountdown();
    countdownEnded();
}

std::string XControllerPlot::clockText(int seconds) { return localizedTime("%02d : %02d : %02d", seconds); }

Node* XControllerPlot::getAbove() {
    if (_above) return _above.get();
    Node* map = getNode()->getParent();
    Node* above = Node::create();
    above->setPosition(map->convertToNodeSpace(getNode()->convertToWorldSpace({})));
    map->addChild(above, INT_MAX);
    _above = above;
    return above;
}

void XControllerPlot::floatText(const std::string& text, float fadeSeconds, float rise) {
    if (text.empty()) return;
    XLLabelTTF* label = XLLabelTTF::create(text, 25);
    label->setColor(Color3B{255, 255, 0});
    label->setOpacityPassedOn(true);
    addTextGround(label);
    // It ends within the screen.
    const Vec2 corner = getNode()->convertToNodeSpace(Vec2(Stage::get().getSize()));
    const auto [width, height] = label->getContentSize();
    // With the corner at x 50 and a text 140 wide, the label moves to -20, so that its right edge
    // is at 50. The height also leaves room for the rise that is still to come.
    label->setPosition(std::min(0.f, corner.x - width / 2), std::min(0.f, corner.y - height / 2 - rise));
    label->runAction(MoveBy::create(2, {0, rise}));
    label->runAction(Sequence::create(FadeOut::create(fadeSeconds), RemoveSelf::create()));
    getAbove()->addChild(label);
}
