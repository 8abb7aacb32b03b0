#pragma once

#include "service/action/XCRemotingMessage.h"

#include <vector>

// Collects what the player does and sends it in batches, each as one call, every 0.3 s while something waits, whatever else is
// out. The server answers with one result for each message, in their order. A message is sent once: when its batch fails, it
// fails with it.
class XCActionManager : public Ref {
public:
    static XCActionManager* sharedManager() { return shared<XCActionManager>(); }
    virtual bool init();

    // The command of all batches. An empty one changes nothing.
    void initEngine(const std::string& command);

    void addMessage(XCRemotingMessage* message);
    void removeMessage(XCRemotingMessage* message);
    bool hasMessages() const { return !_queue.empty(); }
    void send();

private:
    void pump(float);

    std::string _command;
    std::vector<RefPtr<XCRemotingMessage>> _queue;
};
