/*
 * Registers both notice classes, the plain one and the Base64 one.
 */
#include "game/model/definition/NoticeDefinitions.h"

XL_REGISTER(XCGNoticeDefinition)
XL_REGISTER(XCGNoticeBase64Definition)
