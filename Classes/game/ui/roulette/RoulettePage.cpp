/*
 * Turns the pointer to a sector that is fixed before the spin, then reports the draw. A click
 * passes the guards of buttonComfirmClicked, and the subclass's askForGold decides whether
 * startSpin runs at once or waits for bindConfirm. updateZZ brakes the pointer frame by frame,
 * stopLP sends the request, and handleActiveS takes the answer, whose state gives refreshUI the
 * next stop sector. _isIdle is false from the start of a spin until the answer, which keeps a
 * second spin out.
 */
#include "game/ui/roulette/RoulettePage.h"

#include "game/model/user/PerPlayer.h"
#include "game/request/XActionDefault.h"
#include "game/request/roulette/RouletteRequests.h"
#include "game/ui/common/control/ScrollingText.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(RoulettePage)

namespace {

// Sectors count from 1, clockwise from the top.
constexpr int sectorCount = 10;
constexpr float fullTurn = 360, sectorAngle = fullTurn / sectorCount;
constexpr float braking = 0.5f, stoppingSpeed = 5;
constexpr int prizePlaceTags = 10, prizeLabelTags = 50;  // plus the sector

// With which the pointer runs out just beyond the middle of the sector, after two more turns.
float startingSpeed(float rotation, int sector) {
    // A pointer at 90 has 270 degrees left to the top. One at 0 is there already and must not get
    // a third full turn.
    const float toTop = rotation == 0 ? 0 : fullTurn - rotation;
    const float travel = toTop + 2 * fullTurn + (sector - 0.5f) * sectorAngle;
    float speed = 0;
    // From rotation 0 to sector 1 the travel is 720 + 18 = 738. The loop ends after 54 steps at
    // speed 27, having covered 742.5. updateZZ spends the same speeds in reverse, so both must use
    // the same braking.
    for (float way = 0; way <= travel; way += speed) speed += braking;
    return speed;
}

// Sector 1 allows 14.4 to 36 degrees. At a speed of 5 or less the pointer cannot leap over these
// 21.6 degrees. A spin from 0 to sector 1 halts at 15 degrees, at speed 3.
bool mayStopAt(float rotation, int sector) {
    return rotation >= (sector - 1) * sectorAngle + sectorAngle * 2 / 5 && rotation <= sector * sectorAngle;
}

}  // namespace

bool RoulettePage::init() {
    if (!XNodeProfilePage::init()) return false;
    loadLP();
    // The labels have to exist by now, because refreshUI finds them by the tags 51 to 60.
    refreshUI();
    initContaniner();
    return true;
}

void RoulettePage::initContaniner() {
    showScrollingText(getContainer(), BoxAndRouletteManager::description(getKeys().description), 20);
}

void RoulettePage::loadLP() {
    getLuopanzhizhen()->setAnchorPoint({0.5f, 0.033f});
    for (int sector = 1; sector <= sectorCount; ++sector) {
        auto* label = XLLabelTTF::create("", Size{70, 40}, 12.0f, AlignX::Center, AlignY::Center);
        label->setAnchorPoint(XL_LEFT_VCENTER);
        label->setColor(0xFFFFFF);
        label->setPosition(getXuiNode()->getChildByTag(prizePlaceTags + sector)->getPosition());
        // Sectors 1 and 6 both get -65, and 5 and 10 both get 79. Opposite prizes lie on one line
        // through the middle, so they can share a tilt.
        label->setRotation(-65 + sectorAngle * ((sector - 1) % 5));  // none stands on its head
        getXuiNode()->addChild(label, 2, prizeLabelTags + sector);
    }
}

namespace {
struct WonDraws {
    bool ofLong = false, ofShort = false;
};
}  // namespace

// Hands out a reference, through which handleActiveS sets or clears the flag. The long and the
// short roulette have separate flags.
bool& RoulettePage::hasWonDraw() const {
    auto* won = perPlayer<WonDraws>();
    return isLong() ? won->ofLong : won->ofShort;
}

int RoulettePage::countFreeDraws(int threshold, int made) {
    // Threshold 3 gives 4 free draws at 0 made, 1 at 3 made and 0 from 4 on. Starting with 1LL
    // widens the sum, so that a large threshold cannot overflow.
    return static_cast<int>(std::clamp<long long>(1LL + threshold - made, 0, std::numeric_limits<int>::max()));
}

void RoulettePage::refreshUI() {
    const XCAsObject* state = BoxAndRouletteManager::state();
    const Keys keys = getKeys();
    _stopSector = state->getPropertyInt(keys.stopSector);
    _activity = BoxAndRouletteManager::countdown(XLStringUtil::str2int(state->getPropertyStdStr(keys.secondsLeft)));
    _isActivityOpen = true;
    readState(*state);
    for (int sector = 1; sector <= sectorCount; ++sector) {
        const std::string prize = state->getPropertyStdStr(keys.prizes + std::to_string(sector));
        getXuiNode()->tgetXLLabelTTF(prizeLabelTags + sector)->setString(prize);
    }
    // A refresh can come while the clock is still scheduled. The pointer to the virtual updateCD
    // calls the subclass's version, and the subclasses unschedule by this same pointer.
    unschedule(&RoulettePage::updateCD);
    schedule(&RoulettePage::updateCD, 1);
}

void RoulettePage::showFreeDraws(int count) {
    getLabelCDTime()->setString(XLLocal::localized_f("免费次数剩余%d次", count));
    getLabelCDTime()->setColor(alertColor);
}

bool RoulettePage::tickActivity() {
    _isActivityOpen = _activity.tick();
    const char* format = !_isActivityOpen                  ? "活动已经关闭"
                         : _activity.getSeconds() >= 86400 ? "活动总倒计时:%02d天"
                         : _activity.getSeconds() >= 3600  ? "活动总倒计时:%02d:%02d:%02d"
                                                           : "活动总倒计时:%02d:%02d";
    getLabelAllCDTime()->setString(_activity.getText(format));
    return _isActivityOpen;
}

void RoulettePage::buttonComfirmClicked(Ref*) {
    if (!_isActivityOpen) return XLPostMessage(XLLocal::localized("活动已经结束"));
    if (!isOpenNow()) return XLPostMessage(XLLocal::localized("短时活动间断开启，现在是关闭状态"));
    if (!_isIdle || _stopSector < 1 || _stopSector > sectorCount) return;
    // This click fetches the state and starts no spin.
    if (BoxAndRouletteManager::sharedBoxAndRouletteManager()->isOutdated) return askForState();
    // A won draw skips askForGold, so no price is asked for it.
    if (hasWonDraw() || !askForGold()) startSpin();
}

void RoulettePage::offerDraw(int cost, const std::string& question, const std::string& tooPoor) {
    if (getProfile()->getGold() < cost) return XLPostMessage(tooPoor);
    XLPostConfirm(question, {this, &RoulettePage::bindConfirm}, -1);
}

void RoulettePage::bindConfirm(bool yes) {
    // The answer comes later than the question, so the wheel may be turning or the page gone from
    // the stage by then.
    if (yes && _isIdle && isOnStage()) startSpin();
}

void RoulettePage::startSpin() {
    _isIdle = false;
    _speed = startingSpeed(getLuopanzhizhen()->getRotation(), _stopSector);
    schedule(&RoulettePage::updateZZ);
}

void RoulettePage::updateZZ(float) {
    const float rotation = _angle + _speed;
    getLuopanzhizhen()->setRotation(rotation);
    _angle = std::fmod(rotation, fullTurn);
    if (_speed <= stoppingSpeed && mayStopAt(rotation, _stopSector)) {
        // This stops updateCD along with the spin, and refreshUI schedules it again.
        unscheduleAll();
        stopLP();
    }
    _speed -= braking;
}

void RoulettePage::stopLP() {
    auto* action = XActionDefault::create<XCRLuoPanBox>();
    XCRLuoPanBox* draw = action->request();
    draw->setStopNum(_stopSector);
    draw->setLongOrShort(isLong());
    draw->setBox(true);
    draw->setColorBox(1);
    draw->setBoxNum(1);
    // Has to be read before the answer arrives, because handleActiveS then overwrites the flag
    // with what this draw has won.
    draw->setOneAgain(hasWonDraw() ? 1 : 0);
    action->sendForOutcome(this, &RoulettePage::handleActiveS);
}

void RoulettePage::handleActiveS(XActionDefault* action) {
    _isIdle = true;
    // The first refusal keeps a won draw for another try, and a second one gives it up. The
    // exchange runs just for refusals, so other errors do not count towards the two.
    if (!action->isSuccessed()) {
        // A won draw of which the server does not know would be refused for ever.
        if (action->isRefused() && std::exchange(_wasRefused, true)) hasWonDraw() = false;
        // The spin has stopped the cool-down that prices the next draw, and a won one that is given up has hidden it.
        if (!isLong() && isOnStage()) refreshUI();
        if (!action->isRefused()) askForState();
        return;
    }
    // A success in between makes the next refusal a first one again.
    _wasRefused = false;
    const XCAsObject* data = action->getData();
    hasWonDraw() = data->getPropertyBool("again");
    XWq3PopUpLabel::rise(data->getPropertyStdStr("openBoxString"), nullptr);
    showState(action);
}

// After an error the server may have drawn all the same, and the next draw cost gold. Nobody draws before it has told.
void RoulettePage::askForState() {
    BoxAndRouletteManager::sharedBoxAndRouletteManager()->isOutdated = true;
    XActionDefault::create("InitOpenRouletteAction")->send(this, &RoulettePage::showState);
}

void RoulettePage::showState(XActionDefault* answer) {
    // Stored even when the page has left the stage, since the boxes and the window read the same
    // state from the manager.
    BoxAndRouletteManager::storeFrom(answer->getData());
    if (isOnStage()) refreshUI();
}
