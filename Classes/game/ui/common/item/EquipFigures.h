#pragma once

#include "game/model/view/XPEquip.h"

class XCShopEquip;

// What the details of a piece of equipment say, wherever it comes from. What is not known is empty or 0.
struct EquipFigures {
    // Those of the player's own piece; of the specification for one that he does not have.
    explicit EquipFigures(XPEquip& equip);
    explicit EquipFigures(const XCShopEquip& offer);

    std::string name, mainName;
    Color3B color;
    int limit = 0, main = 0, soldiers = 0, beatback = 0, crit = 0, decrease = 0, price = 0;
};
