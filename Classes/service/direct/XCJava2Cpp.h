#pragma once

#include "xlib/reflect/RTTI.h"

// Where the records of the server belong here, by the name of their class: a "game.player.PHero" is an XCPHero, and stands
// among the "pHeros" of the profile.
class XCJava2Cpp {
public:
    // With or without its package; null when there is no such record here.
    static const RTTIClassDescriptor* getClassFromJavaClassName(std::string_view name);
    // Without its package: "PHero" gives "pHeros".
    static std::string getVarNameFromJavaClassName(const std::string& name);
};
