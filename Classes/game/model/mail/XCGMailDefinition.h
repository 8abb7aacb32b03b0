#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for mail. Its types have numbers of their own, see XCPMail.
class XCGMailDefinition : public XCAsObject {
    XL_RECORD(XCGMailDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, CanMailThings)
    XL_FIELD(int, ContentLengthMin)
    XL_FIELD(int, ContentLengthMax)
    XL_FIELD(int, MailTypeSystem)
    XL_FIELD(int, MailTypePlayer)
    XL_FIELD(int, MailTypeBattle)
    XL_FIELD(int, MailTypeGm)
    XL_FIELD(int, MailTypeReward)
    XL_FIELD(int, MailNumMax)
    XL_FIELD(int, MailRewardsNumMax)
    XL_FIELD(bool, OpenMailRewards)  // the mailbox has a tab for rewards
    XL_FIELD(int, MailboxTypeInbox)
    XL_FIELD(int, MailboxTypeOutbox)
    XL_FIELD(int, MailboxTypeGMbox)
};
