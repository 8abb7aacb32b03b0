#pragma once

#include "game/request/XActionDefault.h"

// Brings one receipt of a store to the game server, under the waiting overlay. The player has paid by now, so it tries again for
// as long as no answer comes, unless he has returned to the cover.
class ReceiptRelay : public Ref {
public:
    struct Errand {
        std::function<XActionDefault*()> createAction;
        // Also when the answer comes after his return to the cover.
        std::function<void()> accepted;
        int refusalsToGiveUp = 1;
        std::string payerUid = {};  // empty when the store hands over a purchase of an earlier run
    };
    // A receipt that comes on the cover, during a login or while another lord plays waits for the one who has paid: the server
    // credits whoever brings it.
    static void start(Errand errand);

private:
    void awaitPayer(float);
    void startVerifyReceiptAction();
    void verifyReceiptActionFinished();
    void resend(float);
    void end();

    Errand _errand;
    RefPtr<XActionDefault> _action;
    XLWaiting _waiting;
    int _refusals = 0;
};
