#pragma once

#include "xlib/ctrl/XLController.h"

#include <functional>

class XActionDefault;

// The settlement of a hunt: sends the stored totals to the server, and opens the window of the reward.
class AddReward_Test : public XLController {
public:
    static AddReward_Test* create() { return make<AddReward_Test>(); }

    void AddReward(bool isOneKey, bool isDouble);
    // Settles a hunt that is not played: chance decides what fifty arrows have killed.
    void oneKey(bool isDouble);

    // The totals are still stored then.
    std::function<void(bool isRefused)> whenFailed;

private:
    void serviceFinished(XActionDefault* answer);
};
