#pragma once

#include "game/request/XActionDefault.h"

// Brings one receipt of a store to the game server, at first under the waiting overlay. The player has paid by now, so it tries
// again until the game server itself has judged the receipt; after a return to the cover, when he has logged in anew.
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
    void awaitNextLogin();

    Errand _errand;
    RefPtr<XCUserProfile> _player;  // for whom it was sent last
    RefPtr<XActionDefault> _action;
    XLWaiting _waiting;
    int _failures = 0, _refusals = 0;
};
