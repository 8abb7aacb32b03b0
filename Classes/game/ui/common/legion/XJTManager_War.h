#pragma once

#include "engine/engine.h"
#include "game/model/user/PerPlayer.h"
#include "xlib/reflect/Reflect.h"

class XActionDefault;
class XCAsObject;

// The war of legions that the player is looking at.
class XJTManager_War : public Ref {
public:
    static XJTManager_War* sharedManager() { return perPlayer<XJTManager_War>(); }
    bool init() { return true; }

    // Why the war was asked for. Each answer brings the war and its number of army groups, and these besides:
    enum class Answer {
        Live,         // the group to open, the time and the state; it is no record
        Record,       // the group to open and the record flag
        BattleBegun,  // the time, the state and the reinforcements
        Reload,       // the time and the state
        AfterFight,   // nothing
    };
    // Null counts as an empty answer.
    void storeAnswer(Answer kind, XCAsObject* data);
    // The state together with its time, or the map would end one phase by the clock of another.
    void storePhase(const XCAsObject* data);
    // Stores the answer, and builds the map anew from it.
    void enterMap(Answer kind, XCAsObject* data);
    // Asks for the war that is on, and leads to its map. Where there is none, the player hears of it and stays where he is.
    void enterLiveWar();

    XL_VALUE(XCAsObject*, JTBattleObjWar)
    XL_VALUE(int, ZoneID)  // the army group on show, from 0
    XL_VALUE(int, TotalZoneID)
    XL_VALUE(float, Time)  // seconds that were left of the phase when it was stored
    XL_VALUE(int, Type)
    XL_VALUE(int, Recording)  // 1: the war is over, and its record is shown
    XL_VALUE(int, DateType)   // a Phase; anything above is over too
    XL_VALUE(int, StatusNum)  // how many of the phases the city's entrance has announced
    XL_VALUE(int, Soldier)    // reinforcements
    enum Phase : int { Preparation, Battle, Over };
    int openMenu = -1;  // the position whose window the next map opens

    bool isReviewed() const { return getRecording() == 1; }
    void addZoneID() { setZoneID(getZoneID() + 1); }
    void minusZoneID() { setZoneID(getZoneID() - 1); }
    // What is left of the time by now, at least 0.
    float getTimeLeft() const;

    XCAsObject* getJTBattleLeftObj() const;
    XCAsObject* getJTBattleRightObj() const;
    // The places 0 to 9 of an army group are on the left, 10 to 19 on the right. Null for an empty one.
    XCAsObject* getUser(int zone, int index) const;
    XCAsObject* getIndexUser(int index) const { return getUser(getZoneID(), index); }
    // 1 when the player's legion is the one that was challenged, else 0.
    int getDisplayPosition() const;

private:
    void handleLiveWar(XActionDefault* war);
    XCAsObject* part(const char* key) const;

    double _timeStoredAt = 0;
};
