#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// How the client itself behaves. What ends in "Blank" is an interval in seconds.
class XCGClientDefinition : public XCAsObject {
    XL_RECORD(XCGClientDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, EnterMainSceneTroopIndex)  // who has not got this far goes to the tutorial
    XL_FIELD(int, ChatRequestBlank)
    XL_FIELD(int, CityButtonShowBlank)
    XL_FIELD(int, AllianceTogetherBlank)
    XL_FIELD(int, MailRequestBlank)
    XL_FIELD(int, HeartbeatActionRequestBlank)
    XL_FIELD(int, SyncGlobalRequestBlank)
    XL_FIELD(bool, KeyCodeSwitch)
    XL_FIELD(bool, KeyAndroidCodeSwitch)
};
