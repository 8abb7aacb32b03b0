#pragma once

#include "game/request/RequestField.h"
#include "game/request/hero/HeroRequests.h"

// Makes a formation the one that fights.
class XCRFormationEnable : public XCAsObject {
    XL_RECORD(XCRFormationEnable, XCAsObject, requestPackage)
    XL_PARAM(std::string, FormationUid)
};

class XCRFormationLevelUp : public XCAsObject {
    XL_RECORD(XCRFormationLevelUp, XCAsObject, requestPackage)
    XL_PARAM(std::string, FormationUid)
};

// Puts a hero on a position of a formation or takes him off.
class XCRHeroDeployFormation : public XCRHeroBasic {
    XL_RECORD(XCRHeroDeployFormation, XCRHeroBasic, requestPackage)
    XL_PARAM(std::string, FormationUid)
    XL_PARAM(bool, IsOn)
    XL_PARAM(int, DeployIndex)  // the position
};
