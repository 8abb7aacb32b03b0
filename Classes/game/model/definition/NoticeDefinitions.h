#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The notice in the mailbox.
class XCGNoticeDefinition : public XCAsObject {
    XL_RECORD(XCGNoticeDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, Title)
    XL_FIELD(std::string, Content)
    XL_FIELD(long long, NoticeTime)
};

// The announcement that is shown once after it was published, and the help texts: rich text in Base64.
class XCGNoticeBase64Definition : public XCAsObject {
    XL_RECORD(XCGNoticeBase64Definition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, TitleBase64)
    XL_FIELD(std::string, ContentBase64)
    XL_FIELD(std::string, RaidersBase64)    // help for the game
    XL_FIELD(long long, NoticeTimeBase64)   // milliseconds
    XL_FIELD(std::string, JtContentBase64)  // help for the war of legions
    XL_FIELD(std::string, ServiceContentBase64)
};
