#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A mail. Each lies in the mailbox of its kind, one of those below; the owner property names none of them.
class XCPMail : public XCOwnedItem {
    XL_OWNED(XCPMail, XCOwnedItem, playerPackage, "pMails")
    XL_FIELD(std::string, Title)
    XL_FIELD(std::string, Content)  // in Base64
    XL_FIELD(int, TypeId)           // 0 system, 1 player, 2 battle report, 4 reward
    XL_FIELD(bool, HasRead)
    XL_FIELD(long long, SendTime)     // milliseconds since 1970
    XL_FIELD(std::string, TargetUid)  // the other player in a battle
    XL_FIELD(std::string, ReportId)   // the battle's replay
    XL_FIELD(bool, HasPush)
    XL_FIELD(std::string, SenderId)
    XL_FIELD(std::string, SenderName)
    XL_FIELD(bool, Reply)                // the answer of customer service is there
    XL_FIELD(std::string, ReplyContent)  // in Base64
    XL_FIELD(long long, ReplyTime)
    XL_FIELD(std::string, ReceiverName)
    XL_FIELD(std::string, Attachment)
    XL_FIELD(bool, HasDrawAtta)
    XL_FIELD(int, CountryID)  // of the other player; 100, 201 and 202 are battles of legions
    XL_FIELD(bool, HaveAtta)  // something is still to be collected
};

class XCPReceiveMail : public XCPMail {
    XL_RECORD(XCPReceiveMail, XCPMail, playerPackage)
    XL_FIELD(bool, IsCanReatk)  // the player can strike back
    XL_FIELD(bool, IsAtked)     // he was attacked
};

class XCPSendMail : public XCPMail {
    XL_RECORD(XCPSendMail, XCPMail, playerPackage)
};

// To and from customer service.
class XCPGMail : public XCPMail {
    XL_RECORD(XCPGMail, XCPMail, playerPackage)
};

class XCPRewardMail : public XCPMail {
    XL_RECORD(XCPRewardMail, XCPMail, playerPackage)
};

// Whether the player has received a mail that he has not read.
bool isFlashMail();
