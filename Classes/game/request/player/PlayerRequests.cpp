/*
 * Registers the requests about the player's identity, country, rankings and tutorial variables,
 * one line per class in the header.
 */
#include "game/request/player/PlayerRequests.h"

XL_REGISTER(XCRCertificate)
XL_REGISTER(XCRChangeName)
XL_REGISTER(XCRUpdateUserName)
XL_REGISTER(XCRUpdateDescription)
XL_REGISTER(XCRChangeDescription)
XL_REGISTER(XCRHideGainName)
XL_REGISTER(XCRRegisterCountry)
XL_REGISTER(XCRUpdateCountry)
XL_REGISTER(XCRViewUserInformation)
XL_REGISTER(XCRTop)
XL_REGISTER(XCRUploadKd7Vars)
