#pragma once

#include "game/scene/legion/XCtrlJTSelector.h"
#include "game/scene/story/XSceneScript.h"
#include "game/world/SiegeScene.h"

class XNodeJTWaitTime;
class XToolbarJT;

// The field before a city. Two legions gather on its seats, and then fight on it in lanes.
class XSceneJT : public XSceneScript, public SiegeScene {
    XL_CLASS(XSceneJT, XSceneScript)
    ~XSceneJT() override;
    bool init() override;
    void ready() override;
    Rect getMapViewRect() const override;

    // --- The gathering
    void showGathering(XCAsObject* gathering) override;
    // From the stored gathering. One that lacks a side is over, and its battle is asked for.
    void refreshWaitingGroups();
    void refreshCtrlByName(const XCAsObject* entry) override;
    void refreshCtrlShowAllUserName();

    // --- The battle
    // Takes the seats away, and looks at the lanes.
    void hideJTAllGroup();
    void replayBattle() override;
    // The lanes wait while one of their fights is watched over this scene, and bring no result to a scene that follows it.
    void willLeave() override;
    void onEnter() override;

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    using Seats = std::vector<RefPtr<XCtrlJTSelector>>;
    static void numberSeats(Seats& seats);
    // Gives how many are taken.
    static int fillSeats(const Seats& seats, const XCAsObject* side);
    XToolbarJT* getBattleToolbar() const;
    XNodeJTWaitTime* getWaitNode() const;

    Seats _redGroups, _blueGroups;  // of the attackers and the defenders
};
