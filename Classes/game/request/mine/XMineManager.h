#pragma once

#include "game/model/user/PerPlayer.h"
#include "service/object/XCAsObject.h"

class XActionDefault;
class XLGraph;

// The public mines, which all players of a server share, as the server last told of them. They lie in zones; the player looks at
// one.
class XMineManager : public Ref {
public:
    static XMineManager* sharedManager() { return perPlayer<XMineManager>(); }
    bool init() { return true; }

    XL_VALUE(int, ZoneID)  // from 0
    virtual int getTotalZoneID() const { return _lastZone; }
    virtual void setTotalZoneID(int last) { _lastZone = last; }
    void addZoneID() { setZoneID(getZoneID() + 1); }
    void minusZoneID() { setZoneID(getZoneID() - 1); }
    XL_VALUE(Array*, MineDataArr)  // of all zones
    int openMenu = -1;             // the mine whose window the next map opens

    void request();
    // Leads to the map of the mines as soon as the answer is there, and then tells whether it was a success. Nothing follows once
    // the scene has been left.
    void enterMine(std::function<void(bool)> finished = {});
    // New mines, from an action of any kind, or from the answer of a fight.
    void handleS(XActionDefault* action);
    void handleS(const XCAsObject* mines);

    // A mine is known by its number within its zone. Null, empty or 0 where there is none. "Fast" is in the player's zone.
    Array* getMineZoneByID(int zone) const;
    XCAsObject* getMine(int zone, int number) const;
    XCAsObject* getMineFast(int number) const { return getMine(getZoneID(), number); }
    String* getMineOwnerFast(int number) const;
    int getMineOwnerLvFast(int number) const;
    String* getMineAllianceFast(int number) const;

    // What the mine looks like on the map. Chosen once for every mine, by its level and by chance.
    int getMineAction(int number);
    // The same as a picture.
    XLGraph* getMineGraph(int number);

private:
    int _lastZone = 2;
    RefPtr<Dictionary> _actions;
};
