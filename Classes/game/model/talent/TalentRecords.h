#pragma once

#include "game/model/hero/XCISkill.h"
#include "service/model/XCOwnedItem.h"

// A kind of talent.
class XCITalent : public XCItemSpec {
    XL_RECORD(XCITalent, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Xuanbi)
    XL_FIELD(std::string, Color)
    XL_FIELD(int, Maintype)
    XL_FIELD(int, Type)
    XL_FIELD(int, Grade)
    XL_FIELD(int, Value)
    XL_FIELD(float, FValue)
    XL_FIELD(std::string, Skill)
};

// A skill that a talent brings into battle.
class XCITalentSkill : public XCItemSpec {
    XL_RECORD(XCITalentSkill, XCItemSpec, specPackage)
    XL_SKILL_FIELDS
};

// A talent that the player has. It strengthens the hero in one of whose holes it lies.
class XCPTalent : public XCOwnedItem {
    XL_OWNED(XCPTalent, XCOwnedItem, playerPackage, "pTalents")
    XL_FIELD(int, Icon)  // a picture's number, -1 for none
    XL_FIELD(std::string, Newicon)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, Xuanbi)
    XL_FIELD(std::string, Color)  // the quality: 白, 绿, 黄 or 紫
    XL_FIELD(int, Maintype)       // the main attribute; 10 fits the last hole
    XL_FIELD(int, Type)           // 1 to 4, see talentKindOfHole
    XL_FIELD(int, Grade)
    XL_FIELD(int, Value)
    XL_FIELD(float, FValue)
    XL_FIELD(Array*, Vice_Value)
    XL_FIELD(int, LevelUpHas)
    XL_FIELD(std::string, PHeroId)
    XL_FIELD(std::string, Skill)
};

// A hero's holes count from 0 to 10. Gives 0 for any other number.
int talentKindOfHole(int hole);
// Where a talent goes when the player chose this hole, or -1 for none. The holes list the uid in each or an
// empty text. Gives -1 when all that fit are taken: then he chooses the one to replace.
int holeForTalent(const XCPTalent* talent, const Array* holes, int chosen);
