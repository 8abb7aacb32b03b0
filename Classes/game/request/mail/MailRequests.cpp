/*
 * Registers the mail requests, even those never sent; their base is registered with the items.
 */
#include "game/request/mail/MailRequests.h"

XL_REGISTER(XCRMailList)
XL_REGISTER(XCRReadMail)
XL_REGISTER(XCRMailRemove)
XL_REGISTER(XCRMailRewards)
XL_REGISTER(XCRSendMail)
XL_REGISTER(XCRSendGMail)
XL_REGISTER(XCRMailReply)
XL_REGISTER(XCRMailAttachment)
