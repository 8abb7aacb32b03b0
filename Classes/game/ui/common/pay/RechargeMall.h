#pragma once

// What other windows ask of the top-up mall behind them, of either generation:
//
//     if (RechargeMall* mall = RechargeMall::getOpen()) mall->refresh();
class RechargeMall {
public:
    // Null while none is on the screen.
    static RechargeMall* getOpen();

    // Asks the server for the summary of the group purchase again.
    virtual void refresh() = 0;

    // --- Only the newest mall does something about these.
    // The summary and the products.
    virtual void refreshAll() {}
    // Of the period that the player's group is in, and of how long his recharge counts for a group.
    virtual void stopPeriodCountdown() {}
    virtual void stopValidityCountdown() {}

protected:
    ~RechargeMall() = default;
};
