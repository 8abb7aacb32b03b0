/*
 * Turns the stored time and text of a mail into what the player reads, and sorts mails before a
 * table lists them.
 */
#include "game/ui/mail/XMailManager.h"

#include "game/ui/common/registry/PanelRegistry.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"

std::string XMailManager::getSendDate(const XCPMail* mail) {
    // Mails are dated in milliseconds, the date string is made from seconds.
    return XPanelRegistry::getTimeStringByTimeStamp(mail->getSendTime() / 1000);
}

std::string XMailManager::getMailDecodeContentFromStr(const std::string& base64) {
    std::string text;
    XLBase64::decodeAndFixUTF8(base64, text);
    return text;
}

// Mails of the same time compare as equal, as a sort requires.
static bool compareMailDate(Ref* a, Ref* b) { return as<XCPMail>(a)->getSendTime() > as<XCPMail>(b)->getSendTime(); }

void XMailManager::setupMailsToScroll(XLTableView* list, Array* mails) {
    XLArrayUtil::sort(mails, compareMailDate);
    list->setItems(mails, true);
}
