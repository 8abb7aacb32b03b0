#pragma once

#include "game/model/building/BuildingRecords.h"
#include "game/scene/map/XController.h"
#include "game/world/BuildingFigure.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;

// A building of the home city. It looks like the player's building at its site and is gone where he has none. A tap opens the
// building's panel, which comes back here to raise the level.
class XControllerBuilding : public XController, public BuildingFigure {
    XL_CLASS(XControllerBuilding, XController)
    using XController::init;
    bool init() override;
    void ready() override;
    void refresh() override;
    void notifyClicked() override;

    XL_VALUE(int, LocationID)
    XL_VALUE(XCPBuilding*, PBuilding)

    // Asks the player first when he may lose his city for want of an account, and before great steps of the government office.
    void doLevelUp(bool isClearTime) override;
    virtual void levelUpActionFinished(XActionDefault* action);
    virtual void scheduleRefreshAction(float) { refreshAction(); }

    int refreshLocationID();
    void refreshPlayerBuilding();
    void replaceToBuilding(XCPBuilding* building);
    // Higher levels look better; the farm shows whether its crop is ripe.
    void refreshAction();
    XLLabelNumber* getLevelLabel();

    // The player's answers.
    void bindConfirmBind(bool yes, int);
    void bindConfirmLevelUp(bool yes, int);

private:
    bool isMainCity() const;
    bool isFarm() const;
    void confirmMilestone();
    void requestLevelUp();

    XLLabelNumber* _levelLabel = nullptr;
    bool _isClearTime = false;
};
