#pragma once

#include "game/model/mail/MailRecords.h"
#include "xlib/panel/XLUIViewController.h"

// What can be done about a battle report: look at the other lord, see the fight again, or strike back.
class XUIMailCheckWind : public XLUIViewController {
    XL_PANEL(XUIMailCheckWind, XLUIViewController, "mail_checkWin")
    XL_HANDLER(btnShowPlayerInfoClick)
    XL_HANDLER(btnShowBattleClick)
    XL_HANDLER(btnCounterClick)
    XL_HANDLER(btnCloseClick)
    XL_VALUE(XCPReceiveMail*, Pmail)

    using XLUIViewController::init;
    virtual bool init(XCPReceiveMail* mail);
    void viewDidLoad() override;
};
