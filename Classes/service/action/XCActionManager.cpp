#include "service/action/XCActionManager.h"

#include "engine/time/Scheduler.h"
#include "service/event/XCMessagingEvent.h"
#include "service/remote/XCRemoting.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLTimeUtil.h"

namespace {

constexpr float pumpSeconds = 0.3f;
constexpr float secondsBetweenTries = 1;
// For which a lost call is repeated before its messages fail, and for which those behind it wait.
constexpr float patienceSeconds = 10;
// In which nothing comes of a call on a dead connection, if nobody waits for it but others wait behind it.
constexpr long long longestSilence = 10 * 1000;
// Later the server may have forgotten a call that it has acted on, and would act again.
constexpr long long longestMemory = 5 * 60 * 1000;

std::string defaultReason(int code) {
    return code ? XLLocal::localized_f("服务器%d错误", code) : XLLocal::localized("服务器错误 (no result)");
}

// Why a whole batch failed, in the server's own words where it has said something.
XCMessagingEvent* failureOf(XCZazaCloudEvent* callEvent) {
    XCMessagingEvent* event = XCMessagingEvent::createWithAsObj(nullptr);
    const XCRemoting* call = callEvent->getTarget();
    event->setStatusCode(callEvent->getStatusCode());
    event->setMessage(callEvent->getMessage());
    const XCResponse* response = call->getResponse();
    if (response->getMessage().empty()) return event;
    event->setMessage(response->getMessage());
    // "Success" here means only that the results did not fit.
    if (!response->isSuccess()) event->setCode(response->getCode());
    return event;
}

// One for each message.
Array* resultsOf(XCZazaCloudEvent* callEvent, size_t messages) {
    Array* answers = callEvent->isSuccess() ? as<Array>(callEvent->getTarget()->getResponse()->getActionData()) : nullptr;
    // One too few or too many, and none can be matched to its message.
    const bool isWhole = answers && std::cmp_equal(answers->count(), messages);
    Array* results = Array::create();
    for (int i = 0; std::cmp_less(i, messages); ++i) {
        XCMessagingEvent* result = isWhole ? XCMessagingEvent::createWithAsObj(answers->at<XCAsObject>(i)) : failureOf(callEvent);
        if (!result->isSuccess() && result->getMessage().empty()) result->setMessage(defaultReason(result->getCode()));
        results->addObject(result);
    }
    return results;
}

}  // namespace

// The messages of one call, in their order.
class XCActionManager::Batch : public Ref {
public:
    // Without those that have been sent before.
    Batch(const std::string& command, const std::vector<Waiting>& queue, bool isBackground)
        : isBackground(isBackground), _nextCall(XCRemoting::create()) {
        Array* items = Array::create();
        for (size_t i = 0; i < queue.size(); ++i) {
            XCRemotingMessage* message = queue[i].message;
            if (message->getSended()) continue;
            XCAsObject* item = XCAsObject::create();
            item->setProperty("index", static_cast<int>(i));
            message->appendMessage(item);
            message->setSended(true);
            items->addObject(item);
            messages.emplace_back(message);
        }
        _nextCall->setCommand(command);
        _nextCall->setParams(XCAsObject::create());
        _nextCall->getParams()->setProperty("data", items);
        _nextCall->setFurtherAttempts(0);
    }

    // While the call is out, it keeps the batch alive.
    void send() {
        state = Out;
        _lastHeard = XLTimeUtil::currentTimeInMS();
        if (!_firstSent) _firstSent = _lastHeard;
        const RefPtr<XCRemoting> call = std::exchange(_nextCall, nullptr);
        call->addTaskListener(this, &Batch::callEnded);
        call->execute();
        _call = call.get();
    }
    void rest() {
        state = Resting;
        Scheduler::get().schedule(this, &Batch::tryAgain, secondsBetweenTries, 0);
    }
    // A phone leaves dead connections behind when it changes from one network to another, or sleeps. A busy server may take its
    // time for what somebody waits for.
    void stopIfSilent(bool doOthersWait) {
        if (state != Out || !_call) return;
        const long long now = XLTimeUtil::currentTimeInMS();
        const size_t received = _call->countReceivedBytes();
        if (std::exchange(_received, received) != received) _lastHeard = now;
        if (now - _lastHeard >= (isBackground && doOthersWait ? longestSilence : longestMemory)) _call->stop();
    }
    void stopIfUnsent() {
        if (_call) _call->stopIfUnsent();
    }

    bool isRepeatable() const { return isBackground || XLTimeUtil::currentTimeInMS() - _firstSent < longestMemory; }
    void tell(Array* results) const {
        for (int i = 0; XCRemotingMessage * message : messages) {
            auto* result = results->at<XCMessagingEvent>(i++);
            if (isMissed) message->handleMissed(result);
            else message->handleDataBack(result);
        }
    }
    void fail(XCZazaCloudEvent* failure) const {
        if (isMissed) return;
        for (XCRemotingMessage* message : messages) message->handleDataBack(failure);
    }

    enum { Idle, Out, Resting } state = Idle;
    const bool isBackground;
    bool isMissed = false;  // the messages have heard of a failure, and only the changes have still to come
    std::vector<RefPtr<XCRemotingMessage>> messages;
    std::optional<double> lostSince;
    // Since when only a web server answers, in place of the game server behind it.
    std::optional<double> stumblingSince;

private:
    void callEnded(XCZazaCloudEvent* event) {
        const RefPtr<Batch> keep = this;
        const RefPtr<XCRemoting> call = event->getTarget();
        call->removeTaskListener(this);
        const bool isFirst = !std::exchange(_wasTried, true);
        // Turned away at the first time, it has never come to the game server.
        const bool isTurnedAway = isFirst && call->getHttpStatus() / 100 == 4;
        if (call->isAnswered() || isTurnedAway) return sharedManager()->batchAnswered(this, resultsOf(event, messages.size()));

        _nextCall = call->createRepeat();
        for (XCRemotingMessage* message : messages) message->handleDelay();
        _failure = failureOf(event);
        _failure->setIsTimeOut(true);
        sharedManager()->batchLost(this, _failure, !call->isRequestTimeOut());
    }
    void tryAgain(float) {
        if (isRepeatable()) send();
        else sharedManager()->failAll(_failure);
    }

    RefPtr<XCRemoting> _nextCall;
    WeakPtr<XCRemoting> _call;  // that is out
    RefPtr<XCMessagingEvent> _failure;
    bool _wasTried = false;
    long long _firstSent = 0, _lastHeard = 0;
    size_t _received = 0;
};

XCActionManager::XCActionManager() = default;
XCActionManager::~XCActionManager() = default;

bool XCActionManager::init() {
    Scheduler::get().schedule(this, &XCActionManager::pump, pumpSeconds, Scheduler::forever, 0, true);
    return true;
}

void XCActionManager::initEngine(const std::string& command) {
    forgetCalls();
    if (!command.empty()) _command = command;
}

void XCActionManager::forgetCalls() {
    XCMessagingEvent* failure = XCMessagingEvent::createWithAsObj(nullptr);
    failure->setMessage(defaultReason(0));
    const RefPtr<Batch> out = _batch && _batch->state == Batch::Out ? std::exchange(_batch, nullptr) : nullptr;
    failAll(failure);
    if (out) out->stopIfUnsent();
}

// ---------------------------------------------------------------- the queue

void XCActionManager::addMessage(XCRemotingMessage* message) {
    _queue.push_back({message});
    Scheduler::get().resumeTarget(this);
}

void XCActionManager::removeMessage(XCRemotingMessage* message) {
    std::erase_if(_queue, [message](const Waiting& each) { return each.message == message; });
}

bool XCActionManager::hasMessages() const {
    if (_batch && _batch->state != Batch::Idle) return _batch->state == Batch::Resting;
    return !_queue.empty();
}

void XCActionManager::pump(float seconds) {
    _seconds += seconds / Scheduler::get().getTimeScale();  // a battle may be watched at double speed
    if (_batch) _batch->stopIfSilent(!_queue.empty());
    send();
    if (_queue.empty() && (!_batch || _batch->state == Batch::Idle)) Scheduler::get().pauseTarget(this);
}

void XCActionManager::send() {
    if (_queue.empty()) return;
    if (!_batch) _batch = takeBatch();
    if (_batch && _batch->state == Batch::Idle) _batch->send();
}

// What somebody waits for travels first, and apart: the server may stumble over one of the others.
RefPtr<XCActionManager::Batch> XCActionManager::takeBatch() {
    std::vector<Waiting> taken = std::exchange(_queue, {});
    const auto background =
        std::ranges::stable_partition(taken, [](const Waiting& each) { return !each.message->isBackground(); });
    const bool isBackground = background.begin() == taken.begin();
    if (!isBackground) {
        _queue.assign(background.begin(), background.end());
        taken.erase(background.begin(), background.end());
    }
    const auto batch = RefPtr<Batch>::adopt(new Batch(_command, taken, isBackground));
    return batch->messages.empty() ? nullptr : batch;
}

// ---------------------------------------------------------------- the call

void XCActionManager::batchAnswered(Batch* answered, Array* results) {
    answered->tell(results);
    if (_batch != answered) return;  // the session has ended
    _batch = nullptr;
    send();
}

void XCActionManager::batchLost(Batch* lost, XCZazaCloudEvent* failure, bool isStumbling) {
    if (_batch != lost) return lost->fail(failure);  // of an earlier session

    if (!lost->lostSince) lost->lostSince = _seconds;
    if (!isStumbling) lost->stumblingSince.reset();
    else if (!lost->stumblingSince) lost->stumblingSince = _seconds;
    for (Waiting& each : _queue) {
        if (each.since) continue;
        each.since = _seconds;
        each.message->handleDelay();
    }

    if (lost->isBackground) backgroundLost(lost, failure);
    else if (isOver(lost->lostSince)) failAll(failure);
    else lost->rest();
}

void XCActionManager::backgroundLost(Batch* lost, XCZazaCloudEvent* failure) {
    // One call over which the server stumbles each time must not bar the way. The others go out with a patience of their own.
    if (isOver(lost->stumblingSince)) {
        _batch = nullptr;
        lost->fail(failure);
        return send();
    }
    if (isOver(lost->lostSince)) {
        lost->fail(failure);
        lost->isMissed = true;
    }
    failImpatient(failure);
    if (_batch != lost) return;  // somebody has ended the session at that
    if (!lost->isMissed || !_queue.empty()) return lost->rest();
    lost->state = Batch::Idle;  // until others want to be sent
    lost->stumblingSince.reset();
}

bool XCActionManager::isOver(const std::optional<double>& since) const { return since && _seconds - *since >= patienceSeconds; }

// What has waited behind a call fails with it, unsent.
void XCActionManager::failAll(XCZazaCloudEvent* failure) {
    const RefPtr<Batch> batch = std::exchange(_batch, nullptr);
    const auto queue = std::exchange(_queue, {});
    if (batch) batch->fail(failure);
    for (const Waiting& each : queue) each.message->handleDataBack(failure);
}

// Those who have waited longest stand in front.
void XCActionManager::failImpatient(XCZazaCloudEvent* failure) {
    auto end = std::ranges::find_if_not(_queue, [this](const Waiting& each) { return isOver(each.since); });
    const bool isAnyAwaited = std::any_of(_queue.begin(), end, [](const Waiting& each) { return !each.message->isBackground(); });
    if (isAnyAwaited) end = _queue.end();
    const std::vector<Waiting> failed(_queue.begin(), end);
    _queue.erase(_queue.begin(), end);
    for (const Waiting& each : failed) each.message->handleDataBack(failure);
}
