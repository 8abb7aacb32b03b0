#pragma once

#include "game/scene/map/XController.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;

// A place on the map of the world: a city for which legions fight, the drill arena, or a country with players to attack.
class XControllerWorldSelector : public XController {
    XL_CLASS(XControllerWorldSelector, XController)
    // The first value of the map's makers. All others are countries.
    enum SiteKind : int { DrillArena = 3, LegionCity = 4 };

    using XController::init;
    bool init() override;
    void notifyClicked() override;
    virtual void handelCityS(XActionDefault* action);

    std::string getCityID() const;
    bool isJtCity() const;
    // Shows which legion holds the city, and whether there is a fight, by what the server tells about it.
    void addFlagFormObj(XCAsObject* city);

private:
    void createMarks();

    // On the scene, above everything else.
    Sprite* _occupyFlag = nullptr;
    XLLabelTTF* _occupyLabel = nullptr;
    XLSprite* _fightMark = nullptr;
};
