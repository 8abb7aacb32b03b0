#include "service/action/XCActionManager.h"

#include "engine/time/Scheduler.h"
#include "service/event/XCMessagingEvent.h"
#include "service/remote/XCRemoting.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLTimeUtil.h"

namespace {

constexpr float pumpSeconds = 0.3f;
constexpr float secondsBetweenTries = 1;
// Later the server may have forgotten a call that it has acted on, and would act again.
constexpr float repeatableSeconds = 5 * 60;
// What has waited no longer than this behind a missed answer has seen too few of the tries to fail with it.
constexpr float shortWait = 10;

// A clock that has been set back makes nobody wait until it is there again.
bool isWithin(float seconds, long long moment) {
    const long long passed = XLTimeUtil::currentTimeInMS() - moment;
    return passed >= 0 && static_cast<float>(passed) < seconds * 1000;
}

std::string defaultReason(int code) {
    return code ? XLLocal::localized_f("服务器%d错误", code) : XLLocal::localized("服务器错误 (no result)");
}

// Why a whole batch failed, in the server's own words where it has said something.
XCMessagingEvent* failureOf(XCZazaCloudEvent* callEvent) {
    XCMessagingEvent* event = XCMessagingEvent::createWithAsObj(nullptr);
    const XCRemoting* call = callEvent->getTarget();
    event->setStatusCode(callEvent->getStatusCode());
    event->setIsTimeOut(call->isRequestTimeOut());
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
    Batch(const std::string& command, const std::vector<RefPtr<XCRemotingMessage>>& queue) : _call(XCRemoting::create()) {
        Array* items = Array::create();
        for (size_t i = 0; i < queue.size(); ++i) {
            XCRemotingMessage* message = queue[i];
            if (message->getSended()) continue;
            XCAsObject* item = XCAsObject::create();
            item->setProperty("index", static_cast<int>(i));
            message->appendMessage(item);
            message->setSended(true);
            items->addObject(item);
            messages.emplace_back(message);
        }
        _call->setCommand(command);
        _call->setParams(XCAsObject::create());
        _call->getParams()->setProperty("data", items);
    }

    // While the call is out, it keeps the batch alive.
    void send() {
        state = Out;
        sent = XLTimeUtil::currentTimeInMS();
        const RefPtr<XCRemoting> call = std::exchange(_call, nullptr);
        call->addTaskListener(this, &Batch::callEnded);
        call->execute();
    }
    void tryAgain(float) { sharedManager()->sendWaiting(); }

    bool isBackground() const { return std::ranges::all_of(messages, &XCRemotingMessage::isBackground); }
    // Whether its messages wait for it to be sent.
    bool isAwaited() const { return state == Waiting && !isMissed; }
    // Whether the others wait for its answer.
    bool isFetched() const { return state == Out && isMissed; }
    void fail(XCZazaCloudEvent* event) const {
        for (XCRemotingMessage* message : messages) message->handleDataBack(event);
    }

    enum { Waiting, Out, Answered } state = Waiting;
    bool isMissed = false;  // the messages have heard of a failure, and only the changes have still to come
    RefPtr<Array> results;
    std::vector<RefPtr<XCRemotingMessage>> messages;
    const long long born = XLTimeUtil::currentTimeInMS();
    long long sent = 0;  // the last time

private:
    void callEnded(XCZazaCloudEvent* event) {
        const RefPtr<Batch> keep = this;
        const RefPtr<XCRemoting> call = event->getTarget();
        call->removeTaskListener(this);
        if (call->isRequestTimeOut()) {
            _call = call->createRepeat();
            return sharedManager()->batchLost(this, failureOf(event));
        }
        results = resultsOf(event, messages.size());
        sharedManager()->batchAnswered(this, call->mayAnswerBeOld());
    }

    RefPtr<XCRemoting> _call;  // to be sent next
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
    for (const auto& batch : std::exchange(_batches, {})) {
        if (batch->isAwaited()) batch->fail(failure);
    }
}

// ---------------------------------------------------------------- the queue

void XCActionManager::addMessage(XCRemotingMessage* message) {
    _queue.emplace_back(message);
    Scheduler::get().resumeTarget(this);
}

void XCActionManager::removeMessage(XCRemotingMessage* message) {
    std::erase(_queue, message);
    if (_queue.empty()) Scheduler::get().pauseTarget(this);
}

bool XCActionManager::hasMessages() const {
    if (!_queue.empty()) return true;
    return std::ranges::any_of(_batches, &Batch::isAwaited) && std::ranges::none_of(_batches, &Batch::isFetched);
}

void XCActionManager::pump(float) {
    send();
    if (_queue.empty()) Scheduler::get().pauseTarget(this);
}

void XCActionManager::send() {
    const auto batch = RefPtr<Batch>::adopt(new Batch(_command, std::exchange(_queue, {})));
    if (batch->messages.empty()) return;
    _batches.push_back(batch);
    sendWaiting();
}

// ---------------------------------------------------------------- the calls

void XCActionManager::sendWaiting() {
    if (std::ranges::none_of(_batches, &Batch::isAwaited)) return;
    const bool isAnyMissed = std::ranges::any_of(_batches, &Batch::isMissed);
    for (const auto& batch : _batches) {
        if (batch->state == Batch::Waiting && batch->isMissed == isAnyMissed) batch->send();
    }
}

void XCActionManager::bePatient() { _returned = XLTimeUtil::currentTimeInMS(); }

bool XCActionManager::isPatientWith(const Batch& batch) const {
    if (batch.isBackground()) return false;
    if (isWithin(longPatience, _returned) && isWithin(repeatableSeconds, batch.born)) return true;
    return std::ranges::any_of(batch.messages, [&](const auto& message) { return isWithin(message->getPatience(), batch.born); });
}

void XCActionManager::batchLost(Batch* lost, XCZazaCloudEvent* failure) {
    lost->state = Batch::Waiting;
    if (std::ranges::find(_batches, lost, &RefPtr<Batch>::get) == _batches.end()) {  // of an earlier session
        if (lost->isAwaited()) lost->fail(failure);
        return;
    }
    // What waits behind a missed answer fails with it, unless it has only just come.
    const auto failsToo = [lost](const Batch& batch) {
        return lost->isMissed && (batch.born <= lost->sent || !isWithin(shortWait, batch.born));
    };
    std::vector<RefPtr<Batch>> failed;
    for (const auto& batch : _batches) {
        if (batch->isAwaited() && (batch == lost || failsToo(*batch)) && !isPatientWith(*batch)) failed.push_back(batch);
    }
    for (const auto& batch : failed) {
        if (batch == lost && batch->isBackground()) batch->isMissed = true;
        else std::erase(_batches, batch);
    }
    Scheduler::get().schedule(lost, &Batch::tryAgain, secondsBetweenTries, 0);
    for (const auto& batch : failed) batch->fail(failure);
}

void XCActionManager::batchAnswered(Batch* answered, bool mayBeOld) {
    const bool wasMissed = std::exchange(answered->isMissed, false);
    answered->state = Batch::Answered;
    Array* newer = Array::create();
    const auto place = std::ranges::find(_batches, answered, &RefPtr<Batch>::get);
    for (auto later = place; mayBeOld && later != _batches.end(); ++later) {
        if (*later != answered && (*later)->state == Batch::Answered) newer->addObjectsFromArray((*later)->results);
    }
    const auto messages = std::exchange(answered->messages, {});
    for (int i = 0; XCRemotingMessage * message : messages) {
        auto* result = answered->results->at<XCMessagingEvent>(i++);
        result->setNewerAnswers(newer);
        if (wasMissed) message->handleMissed(result);
        else message->handleDataBack(result);
        result->setNewerAnswers(nullptr);
    }
    while (!_batches.empty() && _batches.front()->state == Batch::Answered) _batches.erase(_batches.begin());
    sendWaiting();
}
