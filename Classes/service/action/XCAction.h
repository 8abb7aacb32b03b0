#pragma once

#include "service/action/XCRemotingMessage.h"

// Something that the player does, as the server hears of it.
class XCAction : public XCRemotingMessage {
public:
    // Goes out with the next batch, within 0.3 s, or at once and takes along whatever waits.
    virtual void execute(bool now);
    virtual void execute() { execute(false); }

    // The last chance to fill in the params. False keeps the action from being sent.
    virtual bool readyExecute() { return true; }
    void appendMessage(XCAsObject* item) override;
};
