#pragma once

#include "game/ui/common/hero/HeroStatus.h"

// Something to which the hero picker sends heroes.
struct HeroProject {
    // The order of the cards in the hero definition.
    enum Index { Formation, Hunting, Farming, Mining };

    const char* sidePanel;  // its class
    int status;             // of the heroes who are in it
    const char* needed = nullptr;
    const char* barred = nullptr;    // vocations
    const char* question = nullptr;  // before a hero leaves the formations for it; takes his name
};

inline constexpr HeroProject heroProjects[] = {
    {.sidePanel = "XNodeHeroSelectRightFormationCtrl", .status = HeroStatus::deployed},
    {.sidePanel = "XNodeHeroSelectRightHuntingCtrl",
     .status = HeroStatus::hunting,
     .needed = "弓将",
     .question = "您的武将%s上阵中，是否将该武将下阵，派去打猎？"},
    {.sidePanel = "XNodeHeroSelectRightPlantCtrl",
     .status = HeroStatus::farming,
     .needed = "步将",
     .question = "您的武将%s上阵中，是否将该武将下阵，派去种植？"},
    {.sidePanel = "XNodeHeroSelectRightPersonalMineCtrl",
     .status = HeroStatus::mining,
     .barred = "文官",
     .question = "您的武将%s上阵中，是否将该武将下阵，派去采矿？"},
};
