#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/util/XLColor.h"

// What the player is told of something that he has met while searching for heroes or observing the people.
struct EventOutcome {
    std::string dialog{}, result{};
    Color3B color = colorFromRGB(0x01DE20);  // of the result
    RefPtr<Texture> icon{};

    // Of an event or a hero, by the id of its specification. For any other id the dialog says what is wrong.
    static EventOutcome of(const std::string& id);
    // The layout has a place for the icon with tag 1, and labels for dialog and result with tags 2 and 3.
    void showIn(XLNode* layout) const;
};
