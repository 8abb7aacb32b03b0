#pragma once

#include "game/model/mail/MailRecords.h"
#include "xlib/list/XLTableView.h"

// The "typeId" of a mail.
struct MailType {
    enum : int { System, Player, BattleReport, Reward = 4 };
};

// How mails are dated, read and ordered.
class XMailManager {
public:
    // "3月5日 9:07"
    static std::string getSendDate(const XCPMail* mail);
    // Empty for what is no Base64. Broken characters are replaced.
    static std::string getMailDecodeContent(const XCPMail* mail) { return getMailDecodeContentFromStr(mail->getContent()); }
    static std::string getMailDecodeContentFromStr(const std::string& base64);
    // Lists the mails, the newest first.
    static void setupMailsToScroll(XLTableView* list, Array* mails);
};
