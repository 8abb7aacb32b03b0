// The places from which a fight is started, and what each means for its gates, its request and the way back.
#pragma once

#include "game/world/XWorld.h"

class XActionDefault;

struct BattleType {
    // clang-format off
    enum : int {
        None = -1,
        Instance, World, Strategy, Mail, Home, MailCounter, LordCounter, View, Yanwu,
        Mine, JT, Boss, JT_War, ShowAllianceWar, ShiTuMine, ShiTuLordCounter, TouCai,
    };
    // clang-format on
    // What may keep the player from a fight, in the order in which it is asked.
    enum Gate : unsigned { NoGate = 0, Tokens = 1, CoolDown = 2, Formation = 4, Soldiers = 8 };
    static constexpr unsigned armyGates = Formation | Soldiers, allGates = Tokens | CoolDown | armyGates;
    static constexpr int backgroundOfTroop = -1;
    // In place of the scene from which a fight came: the window of master and apprentices.
    static constexpr int apprenticeOrigin = 17;

    // An unknown type has no request, and leads home.
    static const BattleType& of(int type);

    int type = None;
    unsigned gates = NoGate;
    // From the data that the battle scene was given.
    XActionDefault* (*createRequest)(const Dictionary* data) = nullptr;
    bool coversWhileWaiting = false;  // instead of a wheel on the field
    int background = 2;
    bool isPushed = false;         // over the scene to which it returns
    bool returnsToOrigin = false;  // the scene that its data name
    int returnScene = XSceneType::Home;
    const char* returnKey = nullptr;     // true in the data of that scene
    const char* returnWindow = nullptr;  // opens there
    int returnPage = 0;                  // of that window
};
