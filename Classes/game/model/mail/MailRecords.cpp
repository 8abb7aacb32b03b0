#include "game/model/mail/MailRecords.h"

XL_REGISTER(XCPMail)
XL_REGISTER(XCPReceiveMail)
XL_REGISTER(XCPSendMail)
XL_REGISTER(XCPGMail)
XL_REGISTER(XCPRewardMail)
