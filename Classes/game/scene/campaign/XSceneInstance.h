#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "game/scene/story/XSceneScript.h"
#include "game/world/InstanceScene.h"

class XControllerTroop;
class XUserProfileNotif;

// The map of one instance, with its troops. On the way back from a fight it tells what that has brought: the data with which
// the fight was entered say what the player had before.
class XSceneInstance : public XSceneScript, public InstanceScene {
    XL_CLASS(XSceneInstance, XSceneScript)
    void read() override;
    void ready() override;
    void onEnter() override;
    void onExit() override;

    // Null when the game has no instance at all; the map is empty then.
    XCIInstance* getCurIInstance() const override { return _curIInstance; }
    virtual void setCurIInstance(XCIInstance* instance) { _curIInstance = instance; }
    virtual void focusTroop(const XCITroop* troop, bool animated);
    virtual void userTroopOrInstanceChanged(XUserProfileNotif*) { refreshTroops(); }

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    int getInstanceLevel();
    void sortTroops();
    void refreshTroops();
    XControllerTroop* getCtrlTroop(const XCITroop* troop) const;
    // Of the troops that can be seen, counted back from the furthest.
    XControllerTroop* getFocusCtrl(int stepsBack) const;

    void focusOrMoveToOneTroop();
    bool hasJustOpenedNext(const XCITroop* fought) const;
    void moveToCurTroop(float);
    void popGetHeroInfo(float);
    void popBattleLoss(float);

    RefPtr<XCIInstance> _curIInstance;
    std::vector<RefPtr<XControllerTroop>> _troopCtrls;
};
