#pragma once

#include <string>

// What this run of the game knows of the player's account, as the cover and the settings show it.
struct AccountState {
    static AccountState& current() {
        static AccountState state;
        return state;
    }

    std::string name;
    bool isBound = false;       // it has a name on this device
    bool exists = false;        // the server knows an account of this device, with or without a name
    bool isNormalLogin = true;  // it is the game's own and not one of a channel
};
