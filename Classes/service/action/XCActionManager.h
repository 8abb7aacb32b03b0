#pragma once

#include "service/action/XCRemotingMessage.h"

#include <optional>
#include <vector>

// Collects what the player does and sends it in batches, each as one call. The server answers with one result for each message,
// in their order.
//
// There is one call at a time: each answer brings what has changed since the last one, so they count in the order in which the
// server has acted. What is asked for meanwhile goes out together, as soon as everybody has heard the answer, and what somebody
// waits for before the rest.
//
// A call without an answer is repeated each second under its id, by which the server knows what it has done. After ten seconds
// its messages fail. If somebody has waited for it, he begins again, and the login brings everything. If nobody has, it is
// repeated ahead of the next batch, for its changes alone.
class XCActionManager : public Ref {
public:
    static XCActionManager* sharedManager() { return shared<XCActionManager>(); }
    XCActionManager();
    ~XCActionManager() override;
    virtual bool init();

    // Begins a session. The command is that of all batches; an empty one changes nothing.
    void initEngine(const std::string& command);
    // Ends it: nothing of it is sent or repeated any more. What is out may still be answered.
    void forgetCalls();

    void addMessage(XCRemotingMessage* message);
    void removeMessage(XCRemotingMessage* message);
    // Whether any will go out by itself, without an answer that is out for another.
    bool hasMessages() const;
    // Sends what waits, unless a call is out.
    void send();

private:
    class Batch;
    struct Waiting {
        RefPtr<XCRemotingMessage> message;
        std::optional<double> since = {};  // the first loss of the batch before it that it has waited through
    };

    void pump(float seconds);
    RefPtr<Batch> takeBatch();
    void batchAnswered(Batch* answered, Array* results);
    void batchLost(Batch* lost, XCZazaCloudEvent* failure, bool isStumbling);
    void backgroundLost(Batch* lost, XCZazaCloudEvent* failure);
    void failAll(XCZazaCloudEvent* failure);
    void failImpatient(XCZazaCloudEvent* failure);
    bool isOver(const std::optional<double>& since) const;

    std::string _command;
    std::vector<Waiting> _queue;
    RefPtr<Batch> _batch;  // which is out, to be repeated, or missed
    double _seconds = 0;   // of play while anything is under way; the time away from the game wears out nobody's patience
};
