#pragma once

#include "game/model/army/XCIArmy.h"
#include "xlib/node/XLNode.h"

// Null for an id that is empty or unknown.
XCIArmy* armyOfId(const std::string& id);

// The nodes of a layout that show a kind of troops.
struct TroopCard {
    XLNode* labels;
    int nameTag;  // its six factors of attack and defence follow
    Node *figure, *exclusiveMark;

    // Without an army the labels read "-", and figure and mark stay as they are.
    void show(const XCIArmy* army) const;
};
