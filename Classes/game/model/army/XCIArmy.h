#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

// A kind of army that heroes lead.
class XCIArmy : public XCItemSpec {
    XL_RECORD(XCIArmy, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(int, Tier)
    XL_FIELD(std::string, Anim)
    XL_FIELD(std::string, Type)  // the vocation of the heroes who lead it
    XL_FIELD(int, Function)
    XL_FIELD(std::string, LinkArmy)
    XL_FIELD(int, FunctionLink)
    XL_FIELD(int, Atktimes)
    XL_FIELD(int, Value)
    XL_FIELD(int, Fvalue)
    XL_FIELD(float, Normalatk)
    XL_FIELD(float, Normaldef)
    XL_FIELD(float, Tacatk)
    XL_FIELD(float, Tacdef)
    XL_FIELD(float, Magicatk)
    XL_FIELD(float, Magicdef)
    XL_FIELD(int, Crit)
    XL_FIELD(int, Beatback)
    XL_FIELD(int, IsMove)
    XL_FIELD(std::string, AnimNew)
    XL_FIELD(std::string, Exclusive)        // the only kind of hero who can lead it, empty for any
    XL_FIELD(std::string, ExclusiveBottom)  // not empty: shown as exclusive
};
