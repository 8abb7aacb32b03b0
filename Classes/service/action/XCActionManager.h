#pragma once

#include "service/action/XCRemotingMessage.h"

#include <vector>

// Collects what the player does and sends it in batches, each as one call, every 0.3 s while something waits. The server
// answers with one result for each message, in their order.
//
// No answer is skipped, since each brings what has changed since the last one. When a call is lost, its messages fail. After
// that the player either begins again, and the login brings everything; or, if nobody waited for it, the call is repeated
// ahead of the next batch, for its changes alone. If that is lost too, the batch fails unsent.
class XCActionManager : public Ref {
public:
    static XCActionManager* sharedManager() { return shared<XCActionManager>(); }
    XCActionManager();
    ~XCActionManager() override;
    virtual bool init();

    // Begins a session. The command is that of all batches; an empty one changes nothing.
    void initEngine(const std::string& command);
    // Ends it: what waits to be sent fails, and no answer is missed any more.
    void forgetCalls();

    void addMessage(XCRemotingMessage* message);
    void removeMessage(XCRemotingMessage* message);
    // Whether any will go out by itself, without an answer that is out for another.
    bool hasMessages() const;
    void send();

    // Seconds for which a lost call is tried on where the player would pay dearly for a moment without a network.
    static constexpr float longPatience = 15;
    // He has just come back to the game, and his phone may have no network yet: such patience for every call that he waits for.
    void bePatient();

private:
    class Batch;
    void pump(float);
    void sendWaiting();
    void batchLost(Batch* lost, XCZazaCloudEvent* failure);
    void batchAnswered(Batch* answered, bool mayBeOld);
    bool isPatientWith(const Batch& batch) const;

    std::string _command;
    std::vector<RefPtr<XCRemotingMessage>> _queue;
    std::vector<RefPtr<Batch>> _batches;  // in their order
    long long _returned = 0;              // to the game, in milliseconds since 1970
};
