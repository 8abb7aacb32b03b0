#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for talents.
class XCGTalentDefinition : public XCAsObject {
    XL_RECORD(XCGTalentDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, GradeMax)
    XL_FIELD(std::string, ViceClear)
    XL_FIELD(int, LevelUpCoin)
    XL_FIELD(std::string, MaterialNum)
    XL_FIELD(std::string, Wugong)
    XL_FIELD(std::string, Zhangong)
    XL_FIELD(std::string, Mougong)
    XL_FIELD(std::string, Wufang)
    XL_FIELD(std::string, Zhanfang)
    XL_FIELD(std::string, Moufang)
    XL_FIELD(std::string, Binli)
    XL_FIELD(std::string, Baoshang)
    XL_FIELD(std::string, Jianshang)
    XL_FIELD(int, NeedClearNum)      // refining items for one refining
    XL_FIELD(int, NeedClearLockNum)  // lock items for each attribute that stays
    XL_FIELD(int, NeedClearCoin)
    XL_FIELD(std::string, AddNewPropertyPro)
    XL_FIELD(std::string, AddTalentPro)
    XL_FIELD(std::string, TaskTalent)
    XL_FIELD(int, NeedTalentTaskEdict)
    XL_FIELD(int, TokenToEdict)  // tokens for one edict
    XL_FIELD(int, TalentTaskTimes)
    XL_FIELD(float, TowerTalentClearPro)
    XL_FIELD(int, TowerTalentClearDropNum)
    XL_FIELD(float, TowerTalentClearLockPro)
    XL_FIELD(int, TowerTalentClearLockDropNum)
    XL_FIELD(std::string, BossTalentDrop)
    XL_FIELD(int, TalentTaskDelay)
    XL_FIELD(int, TalentMaterialMax)  // materials that the strengthening panel lists at most
};
