#pragma once

#include "game/request/RequestField.h"
#include "game/request/item/ItemRequests.h"

class XCRMailList : public XCRItemBasic {
    XL_RECORD(XCRMailList, XCRItemBasic, requestPackage)
};

// Marks a mail as read.
class XCRReadMail : public XCRItemBasic {
    XL_RECORD(XCRReadMail, XCRItemBasic, requestPackage)
};

class XCRMailRemove : public XCRItemBasic {
    XL_RECORD(XCRMailRemove, XCRItemBasic, requestPackage)
    XL_PARAM(int, MailboxType)       // 0 received, 1 sent, 2 customer service, 3 rewards
    XL_PARAM(std::string, MailUids)  // a single one as it is, of several each followed by "|"
};

// Takes what a reward mail holds.
class XCRMailRewards : public XCAsObject {
    XL_RECORD(XCRMailRewards, XCAsObject, requestPackage)
    XL_PARAM(std::string, MailId)
    XL_PARAM(std::string, ReplaceHero)
    XL_PARAM(std::string, ReplaceEquip)
    XL_PARAM(std::string, ReplaceInlayItem)
    XL_PARAM(std::string, ReplaceTelentId)  // the server spells it so
    XL_PARAM(int, Type)
};

class XCRSendMail : public XCRItemBasic {
    XL_RECORD(XCRSendMail, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, ReceiverNick)
    XL_PARAM(std::string, Content)  // in Base64
};

// A mail to customer service.
class XCRSendGMail : public XCRItemBasic {
    XL_RECORD(XCRSendGMail, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, Content)  // in Base64
};

// Never sent: a reply is a mail like any other.
class XCRMailReply : public XCRItemBasic {
    XL_RECORD(XCRMailReply, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, Content)
};

// Never sent.
class XCRMailAttachment : public XCRItemBasic {
    XL_RECORD(XCRMailAttachment, XCRItemBasic, requestPackage)
};
