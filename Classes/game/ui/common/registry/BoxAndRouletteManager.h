#pragma once

#include "game/model/user/PerPlayer.h"
#include "game/ui/common/time/KeptAnswer.h"
#include "game/ui/common/time/XTickedCountdown.h"

// Keeps what the server last said of the roulettes and the boxes. Every page of their window draws itself from it.
class BoxAndRouletteManager : public Ref {
public:
    static BoxAndRouletteManager* sharedBoxAndRouletteManager() { return perPlayer<BoxAndRouletteManager>(); }
    bool init() { return true; }

    // As JSON.
    void inputString(const std::string& text);
    std::string getStringData() const { return _text; }
    // What is kept may no longer be so, until there is something newer.
    bool isOutdated = false;

    // Takes the state out of an answer's data. One that has none leaves what is there.
    static void storeFrom(const XCAsObject* data);
    // Never null.
    static XCAsObject* state();
    // What is left by now of seconds that stood in it.
    static XTickedCountdown countdown(double seconds);
    // One of the state's descriptions, decoded.
    static std::string description(const std::string& key);

private:
    std::string _text;
    KeptAnswer _state;
};
