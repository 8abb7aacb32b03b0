/*
 * Registers the five mail classes and looks through the received mails for an unread one.
 */
#include "game/model/mail/MailRecords.h"

#include "game/model/user/XUserProfileManager.h"

XL_REGISTER(XCPMail)
XL_REGISTER(XCPReceiveMail)
XL_REGISTER(XCPSendMail)
XL_REGISTER(XCPGMail)
XL_REGISTER(XCPRewardMail)

bool isFlashMail() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // Without a profile or a list of received mails, nothing counts as unread.
    if (!profile || !profile->getPReceiveMails()) return false;
    // The search ends at the first unread mail.
    return std::ranges::any_of(*profile->getPReceiveMails()->getSource(), [](Ref* each) {
        const auto* mail = as<XCPReceiveMail>(each);
        return mail && !mail->getHasRead();
    });
}
