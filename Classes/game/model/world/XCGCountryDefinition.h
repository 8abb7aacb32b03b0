#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The numbers of the countries.
class XCGCountryDefinition : public XCAsObject {
    XL_RECORD(XCGCountryDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, CountryWei)
    XL_FIELD(int, CountryShu)
    XL_FIELD(int, CountryWu)
    XL_FIELD(int, CountryNeutral)
    XL_FIELD(int, RandomCountryGold)
    XL_FIELD(int, CountryRandom)  // sent by a new player who leaves the choice to the server
};
