#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// A city of the world map.
class XCRCityView : public XCAsObject {
    XL_RECORD(XCRCityView, XCAsObject, requestPackage)
    XL_PARAM(std::string, CityId)
};

// Asks for the right to attack a city.
class XCRCityApplyAttack : public XCAsObject {
    XL_RECORD(XCRCityApplyAttack, XCAsObject, requestPackage)
    XL_PARAM(std::string, CityId)
};

// Collects the silver of a city.
class XCRCityGainsCoin : public XCAsObject {
    XL_RECORD(XCRCityGainsCoin, XCAsObject, requestPackage)
    XL_PARAM(std::string, CityId)
};

// Never sent.
class XCRCityGainsCrop : public XCAsObject {
    XL_RECORD(XCRCityGainsCrop, XCAsObject, requestPackage)
    XL_PARAM(std::string, CityId)
};

// The regular poll for the state of the cities, the play-time notices and the world boss.
class XCRCityButtonShow : public XCAsObject {
    XL_RECORD(XCRCityButtonShow, XCAsObject, requestPackage)
    XL_PARAM(int, ShowNumSum)  // always sent as 1
};
