/*
 * Shows a running cool-down with its price in gold and ends it once the player has paid. The type
 * picks the cool-down, whose entry names the profile properties to read. Each second the rest is
 * read again and the price follows from it; at zero the panel closes itself. The clock is a label
 * that runs on a timer of its own from the same properties.
 */
#include "game/ui/common/time/XUICoolingTimeController.h"

#include "game/model/definition/XCGPublicDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUICoolingTimeController)

bool XUICoolingTimeController::init(int type, int index) {
    if (!XUIPanelContoller::init()) return false;
    _coolDown = coolDownOfKind(type);
    // Other kinds keep noIndex, which later makes the end be read as a single value instead of an
    // entry of an array.
    if (_coolDown && _coolDown->hasQueues()) _index = index;
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

bool XUICoolingTimeController::initWithClearNeedButton(int type, int index) {
    if (!init(type, index)) return false;
    setXuiName("queue_cooling_time_clear_no_confirm");
    return true;
}

// ---------------------------------------------------------------- counting down

void XUICoolingTimeController::viewDidLoad() {
    fillString();
    schedule(&XUICoolingTimeController::refreshUI, 1);
    // Sets the price without waiting a second, and closes the panel right away if the cool-down is
    // already over.
    refreshUI(0);
}

void XUICoolingTimeController::fillString() {
    if (!_coolDown) return;
    getLabelDes()->setString(XLLocal::localized_f("使用元宝消除“%s”冷却时间？", XLLocal::localized(_coolDown->label).c_str()));
    getLabelCDTime()->startTimer(_coolDown->lock, _coolDown->end, _index);
    copyPicture(getIconGraph(), commonPicture(_coolDown->picture));
}

float XUICoolingTimeController::getRestSeconds() const {
    // An unknown type has nothing left, so the first refresh closes the panel.
    if (!_coolDown) return 0;
    return XUserProfileManager::restTimeWithMills(_index == noIndex
                                                      ? getProfile()->getPropertyLongLong(_coolDown->end)
                                                      : longAt(getProfile()->getPropertyArray(_coolDown->end), _index));
}

// One gold, and one more for each full period.
static int priceOf(float seconds) {
    constexpr float dearest = 1e9f;  // fits an int
    const int period = XGlobalDefinition::sharedInstance()->getPublicDefinition()->getTimeProGold();
    // With a period of 60, 150 seconds give 2.5 + 1 = 3.5, cut to 3. The limit applies before the
    // cast, because a float too large for an int has no defined result.
    return period > 0 ? static_cast<int>(std::min(seconds / static_cast<float>(period) + 1, dearest)) : 1;
}

void XUICoolingTimeController::refreshUI(float) {
    const float rest = getRestSeconds();
    // Kept for the confirm button, which checks the player's gold against the price last shown.
    _price = priceOf(rest);
    getLabelGold()->setNumber(_price);
    if (rest > 0) return;
    XLPostMessage(XLLocal::localized("冷却时间小于0"));
    close();
}

void XUICoolingTimeController::close() {
    // Stops the ticks first, or one during the hiding could post the message and close again.
    unschedule(&XUICoolingTimeController::refreshUI);
    hideByDefaultAnim();
}

// ---------------------------------------------------------------- paying

void XUICoolingTimeController::buttonConfirmClicked(Ref*) {
    if (!_coolDown || !XGamePayUtil::sharedUtil()->isGoldEnough(_price, true)) return;
    auto* action = XActionDefault::create<XCRUserTimeQueuesCleared>();
    // The end property tells the server which cool-down is meant; an index goes along only for a
    // queue.
    action->request()->setPropertyName(_coolDown->end);
    if (_index != noIndex) action->request()->setBuildingIndex(_index);
    action->send(this, &XUICoolingTimeController::actionSuccessed);
}

void XUICoolingTimeController::actionSuccessed() { close(); }

void XUICoolingTimeController::buttonClearNeedConfirmClicked(Ref*) {
    // The choice is stored at the click, whether or not he goes on to pay.
    XCustomProfile* choices = XUserProfileManager::sharedManager()->getCustomProfile();
    if (choices && getButtonClearNeedConfirm())
        choices->setClearCoolingTimeIgnorConfirm(getButtonClearNeedConfirm()->isSelected());
}
