#pragma once

#include "game/scene/story/XSceneScript.h"
#include "game/world/CityPollScene.h"

class XControllerBoss;
class XUserProfileNotif;

// The player's city. Its buildings follow what he owns.
class XSceneHome : public XSceneScript, public CityPollScene {
    XL_CLASS(XSceneHome, XSceneScript)
    bool init() override;
    void ready() override;
    void onEnter() override;
    void onExit() override;

    XL_VALUE(int, CityType)
    Array* getBuildingCtrls() const { return _buildingCtrls; }  // XControllerBuilding
    // Null on a map without the world boss.
    XControllerBoss* getBossCtrl() const { return _bossCtrl; }
    // The poll tells whether he is there.
    void handleCityS(XActionDefault* action) override;

    void refreshBaseBuildingFromUserData();
    void refreshBaseBuildingFromLocation(int location);
    void refreshBaseBuidingFromNotif(XUserProfileNotif* notif);
    void setMovingSprite() { setGeeseSprite(); }
    // To the boss, for who comes back from fighting him, else to the government office.
    void setFocus();

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    XLController* findFocus() const;

    RefPtr<Array> _buildingCtrls;
    WeakPtr<XControllerBoss> _bossCtrl;
};
