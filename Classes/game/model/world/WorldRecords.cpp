/*
 * Registers the records of countries, states and cities that the header declares.
 */
#include "game/model/world/WorldRecords.h"

XL_REGISTER(XCICountry)
XL_REGISTER(XCIState)
XL_REGISTER(XCICity)
XL_REGISTER(XCCityInfo)
XL_REGISTER(XCPCity)
