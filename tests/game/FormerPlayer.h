#pragma once

#include "tests/game/Screen.h"

#include <set>

// What is left of a player when another one has logged in on the same client: it should be nothing.
class FormerPlayer {
public:
    // Remembers all that is on the stage now, hidden or not, and all that he owns.
    void watch();
    // The classes of those that are still alive.
    std::set<std::string> survivors() const;
    // What the screens keep outside the profile, where it is not as on a client that has just been started.
    static std::vector<std::string> leftOvers();

private:
    void watch(Ref* object) { _watched.emplace_back(object); }
    void watchTree(Node* node);

    std::vector<WeakPtr<Ref>> _watched;
};
