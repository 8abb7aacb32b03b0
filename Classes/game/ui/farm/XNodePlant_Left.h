#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

// The bar at the bottom left of a farm: who works there, the player's points, and what a tap on a plot will do.
class XNodePlant_Left : public XLNode {
    XL_CLASS(XNodePlant_Left, XLNode)
    bool init() override;

    // --- The points
    XL_NODE(XLLabelTTF, Text4)  // their caption
    XL_NODE(XLLabelTTF, Integral)
    XL_NODE(XLMenuItem, ButtonTop)
    XL_HANDLER(topClicked)
    void refreshIntegral();

    // --- Who works
    XL_NODE(XLNode, HeroHead)
    XL_NODE(XLMenuItem, Text3)  // lies under his picture
    XL_NODE(XLMenuItem, ChooseHero)
    XL_NODE(XLLabelTTF, Text)  // the caption of his experience
    XL_NODE(XLLabelTTF, Exp)
    XL_NODE(XLLabelTTF, Text2)  // the caption on another player's farm
    XL_HANDLER(chooseHeroClicked)
    XL_VALUE(std::string, FarmHeroUid)
    // For one whom the player does not have, the place and the uid are empty.
    void showOwnHero(const std::string& uid);
    void showFarmer();
    void showOwnersHero(const std::string& specId);
    void setHeroChoosable(bool choosable);

    // --- The mode
    XL_NODE(Node, StatuBar)
    XL_NODE(XLLabelTTF, Statu)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLMenuItem, SowClick)
    XL_OPTIONAL_NODE(XLNode, ChooseSeed)
    XL_HANDLER(sowClicked)

private:
    void showPortrait(const std::string& icon, const std::string& name, Color3B color);
};
