#pragma once

#include "xlib/panel/XLUIViewController.h"

class XNodeMailReceive;

// The mailbox. It only switches between its five pages, which do the work.
//
//     XWindows::open("XUIMailController");        // on the notice
//     XWindows::open("XUIMailController", nick);  // as showSendNewMail does
class XUIMailController : public XLUIViewController {
    XL_PANEL(XUIMailController, XLUIViewController, "mail_background", dimmed)
    XL_HANDLER(btnSwitchClick)

    // --- Each opens a new one
    // On the first report of an attack that the player has not read.
    static void showBattleMail();
    static void showSendNewMail(const std::string& nick) { create(nick)->showByDefaultAnim(); }
    static void showRewardsMail();

    using XLUIViewController::init;
    bool init() override;
    // With a new mail to this player, if there is one.
    bool init(const std::string& nick);
    void viewDidLoad() override;
    void refreshUI() override;
    void ctrlWillRemove() override;

private:
    enum Tab : int { Notice, Received, Sent, Service, Rewards, tabCount };
    static XUIMailController* showOn(Tab tab);

    int _tab = Notice;
    std::string _nick;
    std::array<Node*, tabCount> _pages{};
    XNodeMailReceive* _receivedPage = nullptr;
};
