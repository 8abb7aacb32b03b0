#pragma once

#include "game/model/view/XPEquip.h"
#include "xlib/node/XLNode.h"

class XCShopEquip;

// What the details of a piece of equipment say, wherever it comes from. What is not known is empty or 0.
struct EquipFigures {
    // Those of the player's own piece; of the specification for one that he does not have.
    explicit EquipFigures(XPEquip& equip);
    explicit EquipFigures(const XCShopEquip& offer);

    // Fills the labels of a panel's layout, by their tags.
    void showIn(XLNode* layout) const;

    std::string name, mainName;
    Color3B color;
    int limit = 0, main = 0, soldiers = 0, beatback = 0, crit = 0, decrease = 0, price = 0;
};

// Lets a picture of a layout show the icon of a piece, with its badge if it has earned one. Without a piece it is hidden.
void showEquipIcon(Sprite* picture, XPEquip* equip);
