#pragma once

#include "game/model/building/BuildingRecords.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

class XCUserProfile;

// What the player sees of a building that he taps, and the button that raises its level. Buildings with buttons of their own
// derive from it; XUIBuildingContollerFactory knows which.
class XUIBuildingController : public XUIPanelContoller {
    XL_PANEL(XUIBuildingController, XUIPanelContoller, "building_background")
    using XUIPanelContoller::init;
    bool init() override;

    // --- To be set before it is shown: the building, or where it stands; and its figure on the map, which sends the request.
    // Without the figure there is no button for the next level.
    XL_VALUE(int, Location)
    XL_VALUE(XCPBuilding*, PBuilding)
    XL_LIVE(XLController, CtrlBuilding)  // a BuildingFigure

    XL_NODE(XLLabelTTF, LevelLabel)
    XL_NODE(XLNode, NodeDesContainer)
    XL_HANDLER(buttonLevelUpClicked)
    XL_NODE(XLLabelTime, LabelTime)
    XL_NODE(XLLabelTTF, LabelCoin)
    XL_NODE(XLGraph, GraphBuilding)
    XL_NODE(XLGraph, GraphTitleBuilding)
    XL_NODE(XLMenuItem, ButtonLevelUp)

    void viewDidLoad() override;
    void refreshUI() override;

    // What a place of the city looks like: a file of the xui folder, and a picture with the building's name. Null for most
    // houses.
    static const char* getNodeGraphBuilding(int location);
    static XLGraph* getNodeTitleBuilding(int location);

protected:
    void profileChanged() override { refreshUI(); }

private:
    void showDescription(const std::string& text);
    void showPictures();
};
