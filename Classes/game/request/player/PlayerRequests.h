#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// ---------------------------------------------------------------- who the player is

// Proves the player's real name.
class XCRCertificate : public XCAsObject {
    XL_RECORD(XCRCertificate, XCAsObject, requestPackage)
    XL_PARAM(std::string, Name)  // in Base64
    XL_PARAM(std::string, Id)    // number of the document, in Base64
    XL_PARAM(int, Type)          // of document
};

class XCRChangeName : public XCAsObject {
    XL_RECORD(XCRChangeName, XCAsObject, requestPackage)
    XL_PARAM(std::string, UpdateName)
};

class XCRUpdateUserName : public XCAsObject {
    XL_RECORD(XCRUpdateUserName, XCAsObject, requestPackage)
    XL_PARAM(std::string, UpdateName)
    XL_PARAM(std::string, OldName)
};

class XCRUpdateDescription : public XCAsObject {
    XL_RECORD(XCRUpdateDescription, XCAsObject, requestPackage)
    XL_PARAM(std::string, Description)
};

// Never sent.
class XCRChangeDescription : public XCAsObject {
    XL_RECORD(XCRChangeDescription, XCAsObject, requestPackage)
    XL_PARAM(std::string, Description)
};

// Hides the player's name when the game announces what he gained, or shows it again.
class XCRHideGainName : public XCAsObject {
    XL_RECORD(XCRHideGainName, XCAsObject, requestPackage)
    XL_PARAM(bool, ShowOrHide)  // always sent as true: the server switches over
};

// ---------------------------------------------------------------- his country

class XCRRegisterCountry : public XCAsObject {
    XL_RECORD(XCRRegisterCountry, XCAsObject, requestPackage)
    XL_PARAM(int, CountryId)
};

class XCRUpdateCountry : public XCAsObject {
    XL_RECORD(XCRUpdateCountry, XCAsObject, requestPackage)
    XL_PARAM(int, CountryId)
    XL_PARAM(int, Type)  // 1 changes it, 2 asks for the price
};

// ---------------------------------------------------------------- among others

class XCRViewUserInformation : public XCAsObject {
    XL_RECORD(XCRViewUserInformation, XCAsObject, requestPackage)
    XL_PARAM(std::string, TargetUid)
};

// A ranking.
class XCRTop : public XCAsObject {
    XL_RECORD(XCRTop, XCAsObject, requestPackage)
    XL_PARAM(int, TopType)  // as the user-profile definition numbers them; 5 farm, 6 hunting
};

// ---------------------------------------------------------------- his tutorial

// What the scripts of the tutorial remember.
class XCRUploadKd7Vars : public XCAsObject {
    XL_RECORD(XCRUploadKd7Vars, XCAsObject, requestPackage)
    XL_PARAM(Array*, Vars)  // ints
};
