#pragma once

#include "game/ui/common/hero/HeroProjects.h"

#include <string>

// The window in which the player picks a hero for a project, as other windows know it.
class HeroPicker {
public:
    // Opens it with the side panel of this project.
    static void openFor(HeroProject::Index project);
    // Turns to this hero in the open one, if there is one and the player has him.
    static void showHeroIfOpen(const std::string& uid);
    // For a side panel whose place has got or lost its hero, or that turns to another one.
    static void refreshButtonsIfOpen();
};
