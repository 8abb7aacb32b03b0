#pragma once

#include "game/ui/farm/seeds/SeedDetails.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

// A list of seeds beside the details of the selected one: the shop and the sowing window. Each hides the other's button.
class XUIPlantSeedPanel : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIPlantSeedPanel, XUIPanelContoller, "plant_shop", dimmed)
    XL_NODE(XLNode, Seeds)
    XL_NODE(XLNode, SeedHead)
    XL_NODE(XLLabelTTF, SeedName)
    XL_NODE(XLLabelTTF, SeedLevel)
    XL_NODE(XLLabelTTF, MaturingTime)
    XL_NODE(XLLabelTTF, Price)
    XL_NODE(XLLabelTTF, ShuoMing)
    XL_NODE(XLLabelTTF, Text1)
    XL_NODE(XLLabelTTF, Text2)
    XL_NODE(XLLabelTTF, Text3)
    XL_NODE(XLMenuItem, YesClick)
    XL_NODE(XLMenuItem, BuyClick)

    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}

protected:
    // For viewDidLoad. The button is enabled while a seed is selected.
    void createList(const char* emptyMessage, XLMenuItem* button);
    // Null for none.
    void selectSeed(XCISeed* seed);

    XLTableView* _table = nullptr;
    RefPtr<XCISeed> _seed;

private:
    XLMenuItem* _button = nullptr;
};
