#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests about one of the player's heroes share.
class XCRHeroBasic : public XCAsObject {
    XL_RECORD(XCRHeroBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, HeroUid)
};

// ---------------------------------------------------------------- getting heroes

// The hero that a new player begins with.
class XCRRegisterAddHero : public XCAsObject {
    XL_RECORD(XCRRegisterAddHero, XCAsObject, requestPackage)
    XL_PARAM(std::string, HeroId)  // of the specification
};

class XCRBuyHero : public XCAsObject {
    XL_RECORD(XCRBuyHero, XCAsObject, requestPackage)
    XL_PARAM(std::string, HeroId)  // of the specification
};

// Searches for heroes.
class XCRHeroRecruit : public XCRHeroBasic {
    XL_RECORD(XCRHeroRecruit, XCRHeroBasic, requestPackage)
    XL_PARAM(int, RecruitType)  // as the hero definition numbers the ways to search
    XL_PARAM(bool, IsGoldRecruit)
    XL_PARAM(int, TypeRecruit)  // 1 or 2, the button pressed
};

// Hires a hero or dismisses him.
class XCRHeroEmployOrFired : public XCRHeroBasic {
    XL_RECORD(XCRHeroEmployOrFired, XCRHeroBasic, requestPackage)
    XL_PARAM(int, EmployOrFired)  // a code of the hero definition
};

// ---------------------------------------------------------------- making them stronger

// One hero passes his experience on and is gone.
class XCRHeroTeach : public XCRHeroBasic {
    XL_RECORD(XCRHeroTeach, XCRHeroBasic, requestPackage)
    XL_PARAM(std::string, MaterialHeroUid)  // the one who teaches
    XL_PARAM(bool, IsGoldInheritance)
};

// Changes the hero's job.
class XCRHeroTransfer : public XCRHeroBasic {
    XL_RECORD(XCRHeroTransfer, XCRHeroBasic, requestPackage)
};

// Raises the hero by one rank.
class XCRHeroAdvanced : public XCRHeroBasic {
    XL_RECORD(XCRHeroAdvanced, XCRHeroBasic, requestPackage)
};

// Brings out the potential of an attribute.
class XCRHeroRealization : public XCRHeroBasic {
    XL_RECORD(XCRHeroRealization, XCRHeroBasic, requestPackage)
    XL_PARAM(int, EalizationType)  // the server knows the key without its "r"; a code of the hero definition
    XL_PARAM(bool, IsTenRealization)
};

// Never sent by itself.
class XCRHeroTrain : public XCRHeroBasic {
    XL_RECORD(XCRHeroTrain, XCRHeroBasic, requestPackage)
    XL_PARAM(int, TrainType)
    XL_PARAM(int, TrainHours)
    XL_PARAM(bool, IsAutoAdvanced)
};

// Reports that the time of a training is over.
class XCRHeroTrainCancel : public XCRHeroTrain {
    XL_RECORD(XCRHeroTrainCancel, XCRHeroTrain, requestPackage)
};

// Trains at once, for exploits.
class XCRHeroFastTrain : public XCRHeroBasic {
    XL_RECORD(XCRHeroFastTrain, XCRHeroBasic, requestPackage)
    XL_PARAM(bool, IsOneKey)
};

// Never sent.
class XCRHeroAddTrainSize : public XCRHeroBasic {
    XL_RECORD(XCRHeroAddTrainSize, XCRHeroBasic, requestPackage)
};

// Draws another kind of troops for the hero.
class XCRHeroRebuilt : public XCRHeroBasic {
    XL_RECORD(XCRHeroRebuilt, XCRHeroBasic, requestPackage)
};

// Keeps the kind that was drawn.
class XCRHeroRebuiltUpdate : public XCRHeroRebuilt {
    XL_RECORD(XCRHeroRebuiltUpdate, XCRHeroRebuilt, requestPackage)
};

// ---------------------------------------------------------------- what they wear

class XCRHeroAddEquip : public XCRHeroBasic {
    XL_RECORD(XCRHeroAddEquip, XCRHeroBasic, requestPackage)
    XL_PARAM(bool, IsAll)  // everything at once; the rest is then left out
    XL_PARAM(int, PartId)
    XL_PARAM(std::string, EquipUid)
};

class XCRHeroUnloadEquip : public XCRHeroBasic {
    XL_RECORD(XCRHeroUnloadEquip, XCRHeroBasic, requestPackage)
    XL_PARAM(bool, IsAll)
    XL_PARAM(int, PartId)
};

// ---------------------------------------------------------------- where they are

// Takes the hero out of every formation, so that he can work elsewhere.
class XCRHeroDeployAll : public XCRHeroBasic {
    XL_RECORD(XCRHeroDeployAll, XCRHeroBasic, requestPackage)
    XL_PARAM(int, Status)  // always sent as 0, free
};

// Sends a hero to work, calls him back or asks who works there.
class XCRHeroSelect : public XCAsObject {
    XL_RECORD(XCRHeroSelect, XCAsObject, requestPackage)
    XL_PARAM(int, Type)            // 1 hunting, 2 farm, 3 private mine
    XL_PARAM(std::string, HeroId)  // his uid
    XL_PARAM(int, HeroUpOrDown)    // 1 sends, 2 calls back, 0 only asks
    XL_PARAM(int, MineNum)
};
