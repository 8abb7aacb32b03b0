/*
 * Gathers messages in a queue and empties it with a timer that runs only while something waits.
 * Sending moves the queue into a batch, which listens for the answer of its one call and hands
 * each message its own result. Results are matched by position alone, so the batch keeps its
 * messages in exactly the order in which their items were written.
 */
#include "service/action/XCActionManager.h"

#include "engine/time/Scheduler.h"
#include "service/event/XCMessagingEvent.h"
#include "service/remote/XCRemoting.h"
#include "xlib/text/XLLocal.h"

namespace {

constexpr float pumpSeconds = 0.3f;

// The messages of one call, in their order, until their results are there.
class Batch : public Ref {
public:
    std::vector<RefPtr<XCRemotingMessage>> messages;

    void answered(XCZazaCloudEvent* event) {
        XCRemoting* remoting = event->getTarget();
        remoting->removeTaskListener(this);
        Array* results = event->isSuccess() ? as<Array>(remoting->getResponse()->getActionData()) : nullptr;
        // One result too few or too many, and none can be matched to its message.
        bool whole = results && results->count() == static_cast<int>(messages.size());
        for (int i = 0; XCRemotingMessage * message : messages) {
            // With three messages and two results all three get the failure, and each gets an
            // event of its own.
            XCMessagingEvent* result =
                whole ? XCMessagingEvent::createWithAsObj(results->at<XCAsObject>(i++)) : failure(event, remoting);
            // The message is sure to find some text: code 500 is put into the sentence, code 0
            // gives the one for no result.
            if (!result->isSuccess() && result->getMessage().empty()) result->setMessage(defaultReason(result->getCode()));
            message->handleDataBack(result);
        }
    }

private:
    static std::string defaultReason(int code) {
        return code ? XLLocal::localized_f("服务器%d错误", code) : XLLocal::localized("服务器错误 (no result)");
    }

    // Why the whole batch failed, in the server's own words where it has said something.
    static XCMessagingEvent* failure(XCZazaCloudEvent* batchEvent, XCRemoting* remoting) {
        // Made without data and then filled by hand from the call.
        XCMessagingEvent* event = XCMessagingEvent::createWithAsObj(nullptr);
        event->setStatusCode(batchEvent->getStatusCode());
        event->setIsTimeOut(remoting->isRequestTimeOut());
        event->setMessage(batchEvent->getMessage());
        XCResponse* response = remoting->getResponse();
        // Without words from the server the text of the call's own event stays.
        if (response->getMessage().empty()) return event;
        event->setMessage(response->getMessage());
        // "Success" here means only that the results did not fit.
        if (!response->isSuccess()) event->setCode(response->getCode());
        return event;
    }
};

}  // namespace

bool XCActionManager::init() {
    // The timer starts paused and is woken by addMessage.
    Scheduler::get().schedule(this, &XCActionManager::pump, pumpSeconds, Scheduler::forever, 0, true);
    return true;
}

void XCActionManager::initEngine(const std::string& command) {
    if (!command.empty()) _command = command;
}

void XCActionManager::addMessage(XCRemotingMessage* message) {
    _queue.emplace_back(message);
    Scheduler::get().resumeTarget(this);
}

void XCActionManager::removeMessage(XCRemotingMessage* message) {
    // Works only until the message is sent, because sending empties the queue.
    std::erase(_queue, message);
    if (_queue.empty()) Scheduler::get().pauseTarget(this);
}

void XCActionManager::pump(float) {
    send();
    // Handling a message may have queued another one; then the timer goes on.
    if (_queue.empty()) Scheduler::get().pauseTarget(this);
}

void XCActionManager::send() {
    // Taking the queue away first means that a message added during the loop waits for the next
    // batch and does not disturb this one.
    const auto queue = std::exchange(_queue, {});
    auto batch = RefPtr<Batch>::adopt(new Batch);
    Array* items = Array::create();
    for (size_t i = 0; i < queue.size(); ++i) {
        XCRemotingMessage* message = queue[i];
        // The same message may be queued twice. For A, A, B the second A is skipped, and the items
        // carry the indexes 0 and 2, while the batch holds A and B.
        if (message->getSended()) continue;
        XCAsObject* item = XCAsObject::create();
        item->setProperty("index", static_cast<int>(i));
        message->appendMessage(item);
        message->setSended(true);
        items->addObject(item);
        batch->messages.emplace_back(message);
    }
    // Everything may have been sent already, and then no empty call goes out.
    if (batch->messages.empty()) return;

    XCRemoting* remoting = XCRemoting::create();
    remoting->setCommand(_command);
    remoting->setParams(XCAsObject::create());
    remoting->getParams()->setProperty("data", items);
    remoting->addTaskListener(batch.get(), &Batch::answered);
    remoting->execute();
}
