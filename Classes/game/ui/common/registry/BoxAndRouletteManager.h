#pragma once

#include "game/model/user/PerPlayer.h"
#include "service/object/XCAsObject.h"

// Keeps what the server last said of the roulettes and the boxes. Every page of their window draws itself from it.
class BoxAndRouletteManager : public Ref {
public:
    static BoxAndRouletteManager* sharedBoxAndRouletteManager() { return perPlayer<BoxAndRouletteManager>(); }
    bool init() { return true; }

    // As JSON.
    void inputString(const std::string& text) { _text = text; }
    std::string getStringData() const { return _text; }

    // Takes the state out of an answer's data. One that has none leaves what is there.
    static void storeFrom(const XCAsObject* data);
    // Never null.
    static XCAsObject* state();
    // One of the state's descriptions, decoded.
    static std::string description(const std::string& key);

private:
    std::string _text;
};
