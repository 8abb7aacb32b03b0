#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The settings of the game: music and sounds, the account, and how other players see this one. What a channel or the
// server doesn't offer is hidden.
class XUIConfigCtrl : public XLUIViewController {
    XL_PANEL(XUIConfigCtrl, XLUIViewController, "config_main", dimmed)
    XL_FIELD(Array*, ChannelButtonArray)
    XL_NODE(XLMenuItem, ButtonExchange)
    XL_NODE(XLMenuItem, ButtonChannel)  // the channel's own account
    XL_NODE(XLMenuItem, ButtonUpdateUserName)
    XL_NODE(XLMenuItem, ButtonChangeVIP)
    XL_NODE(XLMenuItem, BtnAnonymous)
    XL_NODE(XLMenuItem, BtnBindAccount)
    XL_HANDLER(btnBGMClick)
    XL_HANDLER(btnSEMClick)
    XL_HANDLER(btnChangeServerClick)
    XL_HANDLER(btnShowGameHelpClick)
    XL_HANDLER(btnBindAccountClick)
    XL_HANDLER(buttonExchangeClicked)
    XL_HANDLER(buttonUpdateUserNameClick)
    XL_HANDLER(buttonChangeVIPClicked)
    XL_HANDLER(btnAnonymousClicked)
    XL_HANDLER(channelButtonArrayClicked)
    XL_HANDLER(buttonChannelNeedClicked)

    void viewDidLoad() override;
    virtual void confirm(bool yes);
    virtual void handle(XActionDefault* action);

private:
    void showAccount();
    void showSwitches();
    void showChannel();
    void showWhatIsOpen();
};

// Asks before the game starts whether it may be heard. Until then it is silent.
class XUIYiDongSoundController : public XLUIViewController {
    XL_PANEL(XUIYiDongSoundController, XLUIViewController, "yidong_sound")
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)

    static void ask();

private:
    void start(bool withSound);
};
