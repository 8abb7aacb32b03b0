#pragma once

#include "engine/base/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

class PracticeServer;

// One area of the game, for the walk. What no tour names is walked by each tour that comes to it.
struct Tour {
    using Names = std::vector<std::string_view>;
    static constexpr std::string_view everyWay = "*";

    const char* name = "";
    // The controls of the city, and of the screens on the way, that lead into the area; each by a part of its name. The tour
    // without any takes all of the city's that no other names.
    Names ways = {};
    // Its windows and scenes, by their classes. It has to meet them, and the tours that do not name them only open and leave
    // them.
    Names screens = {};
    // Brings the player into the state that it needs, before he logs in.
    void (*prepare)(PracticeServer& server) = nullptr;
    // The controls that would end this state, and so wait until all else is done.
    Names lastTaps = {};
    bool isTimed = false;                // the state would not outlast the hours that a walk skips
    std::string_view awaitedScene = {};  // comes to an end by itself, which opens a further window
    bool isNewPlayer = false;
    bool isPoor = false;       // an empty purse leads to other windows
    const char* channel = "";  // whose client it is, once the player has logged in
    eng::Size device{800, 480};

    static std::vector<const Tour*> all();
    static bool isSomebodysWay(std::string_view control);
    static bool isScreen(std::string_view place, std::string_view screen);

    bool beginsWith(std::string_view control) const;
    bool endsWith(std::string_view control) const;
    bool leadsThrough(std::string_view control) const;
    bool leavesToOthers(std::string_view place) const;
};
