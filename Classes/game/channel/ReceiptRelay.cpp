#include "game/channel/ReceiptRelay.h"

#include "game/model/user/XUserProfileManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

// A refused connection fails at once, and would be tried without a breath.
static constexpr float pauseSeconds = 3;
// A server may stumble over this one receipt each time. The player then plays on, and it is tried now and then.
static constexpr int attemptsUnderOverlay = 10;
static constexpr float longPauseSeconds = 60;

// A store may hand over an old receipt together with a new one.
static std::vector<RefPtr<ReceiptRelay>>& underWay() {
    static auto* relays = new std::vector<RefPtr<ReceiptRelay>>;
    return *relays;
}

void ReceiptRelay::start(Errand errand) {
    const auto relay = RefPtr<ReceiptRelay>::adopt(new ReceiptRelay);
    underWay().push_back(relay);
    relay->_errand = std::move(errand);
    relay->awaitNextLogin();
    relay->awaitPayer(0);
}

void ReceiptRelay::awaitNextLogin() {
    _waiting.end();
    Scheduler::get().schedule(this, &ReceiptRelay::awaitPayer, 1);
}

void ReceiptRelay::awaitPayer(float) {
    // The profile alone does not tell: it is there from the first step of a login.
    const XUserProfileManager* manager = XUserProfileManager::sharedManager();
    XCUserProfile* player = manager->getUserProfile();
    if (!manager->getUserScheduler() || player == _player) return;
    if (!_errand.payerUid.empty() && _errand.payerUid != player->getUid()) return;
    _player = player;
    _errand.payerUid = player->getUid();
    Scheduler::get().unscheduleAll(this);
    _waiting.begin();
    startVerifyReceiptAction();
}

void ReceiptRelay::startVerifyReceiptAction() {
    _action = _errand.createAction();
    _action->setPostWaitingMessage(false);
    _action->setPostErrorMessage(false);
    _action->setOutlivesProfile(true);
    _action->sendForOutcome(this, &ReceiptRelay::verifyReceiptActionFinished);
}

void ReceiptRelay::verifyReceiptActionFinished() {
    if (_action->isSuccessed()) {
        _errand.accepted();
        return end();
    }
    if (_action->isRefused() && ++_refusals == _errand.refusalsToGiveUp) {
        XLPostMessage(_action->getErrorMsg());
        return end();
    }
    const bool takesLong = ++_failures >= attemptsUnderOverlay;
    if (takesLong) _waiting.end();
    else if (!_action->isRefused() && !_action->isProfileDropped())
        XLPostMessage(XLLocal::localized("充值信息传输失败，正在重连"));
    Scheduler::get().schedule(this, &ReceiptRelay::resend, takesLong ? longPauseSeconds : pauseSeconds, 0);
}

void ReceiptRelay::resend(float) {
    if (_action->isProfileDropped() || XActionDefault::isReturningToCover()) awaitNextLogin();
    else startVerifyReceiptAction();
}

void ReceiptRelay::end() {
    _waiting.end();
    const RefPtr<ReceiptRelay> keep = this;
    std::erase(underWay(), keep);
}
