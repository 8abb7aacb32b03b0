#pragma once

#include "game/model/hero/XCGHeroDefinition.h"
#include "service/model/XCOwnedItem.h"

// A kind of formation.
class XCIFormation : public XCItemSpec {
    XL_RECORD(XCIFormation, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, ExploitBase)
    XL_FIELD(int, ExploitStep)
    XL_FIELD(int, RelatedAttr)
    XL_FIELD(float, AttrValue)
    XL_FIELD(float, AttrValueStep)
    XL_FIELD(Array*, Stations)  // int, the positions from 1, in the order in which they open
};

// A formation that the player has learnt.
class XCPFormation : public XCOwnedItem {
    XL_OWNED(XCPFormation, XCOwnedItem, playerPackage, "pFormations")
    XL_FIELD(Array*, Heros)          // texts, the uid of the hero on each position or empty
    XL_FIELD(bool, IsEnable)         // the one that goes to battle
    XL_FIELD(int, NextLevelExecute)  // exploits that the next level costs
    XL_FIELD(float, AttrValue)
    XL_FIELD(int, RelatedAttr)
    XL_FIELD(int, Formation)
    XL_FIELD(int, Level)
};

// The positions on which heroes can stand, in the order in which they opened. The first is always open.
std::vector<int> openFormationPositions(const XCPFormation* formation, const XCIFormation* kind,
                                        const XCGHeroDefinition* definition);
