#pragma once

#include "game/scene/story/XSceneScript.h"
#include "game/world/CityPollScene.h"

class XControllerWorldSelector;

// The map of the world: the three countries, the drill arena of Luoyang, and the cities for which legions fight.
class XSceneWorld : public XSceneScript, public CityPollScene {
    XL_CLASS(XSceneWorld, XSceneScript)
    bool init() override;
    void ready() override;
    Rect getMapViewRect() const override;

    // The next world map opens the drill arena. So does one whose data have "openYanWu".
    static void setOpenYanWu() { _openYanWu = true; }
    // Hears the answer of the regular poll: who holds the cities, and the scores of the countries.
    void handleCityS(XActionDefault* action) override;

    Array* getJtCityArr() const;  // the XControllerWorldSelector of the legions' cities
    // Null when no legion city has this id.
    XControllerWorldSelector* getCitySelectorFromID(const std::string& id) const;

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    inline static bool _openYanWu = false;
    std::vector<RefPtr<XControllerWorldSelector>> _citySelectors;
};
