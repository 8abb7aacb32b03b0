#pragma once

#include "game/ui/cover/AccountPanel.h"
#include "xlib/widget/XLMenuItem.h"

class XServer;

// The first screen: the chosen server, and the button that leads into the game.
class XUICoverCtrl : public AccountPanel {
    XL_PANEL(XUICoverCtrl, XLUIViewController, "cover_main")
    bool init() override;

    // The channel that logs the player in. It is called with this panel in place of the game's own login.
    void setDelegate(Ref* target, ObjectSelector member) {
        _delegate = target;
        _delegateMember = member;
    }
    // Who has logged in by name plays by that name, whatever this device is called.
    static void nameRememberedAccount();
    // Those for a player with an account, or for a guest.
    void showButtons();
    void chooseDefaultServer();
    // The one that the player has entered last, or else the first.
    XServer* getDefaultServer() const;

    XL_NODE(XLMenuItem, HidenBtn)     // over the account's name, which the toolbar shows
    XL_NODE(XLMenuItem, EnterBtn)     // for those with an account
    XL_NODE(XLMenuItem, EnterBtnTwo)  // for guests
    XL_NODE(XLMenuItem, EnterBtnLight)
    XL_NODE(XLMenuItem, BtnEnterUserCenter)
    XL_OPTIONAL_NODE(XLMenuItem, BtnEnterUserCenter2)
    XL_NODE(XLMenuItem, BtnRefClick)
    XL_NODE(XLLabelTTF, ServerStatusLabel)
    XL_NODE(XLLabelTTF, ServerHiddenLabel)
    XL_NODE(XLLabelTTF, BtnRefClickName)
    XL_HANDLER(btnEnterUserCenterClicked)
    XL_HANDLER(btnLoginClick)
    XL_HANDLER(btnLoginClickTwo)
    XL_HANDLER(btnServerClick)
    XL_HANDLER(btnShowOldClick)
    XL_OPTIONAL_HANDLER(btnRegLoginClick)
    XL_HANDLER(buttonShowClicked)

    // China Mobile's players choose from a menu instead.
    XL_NODE(XLMenuItem, ButtonLeftYiDong)
    XL_NODE(XLMenuItem, ButtonRightYiDong)
    XL_NODE(XLMenuItem, ButtonMenuYiDong)
    XL_HANDLER(buttonYiDongClicked)
    virtual void refreshYiDongMenu();
    virtual void menuYiDongSoundConfirm(bool yes, int tag);

    void viewDidLoad() override;
    void ctrlDidRemove() override;
    void changeSeverName(Ref* server);
    virtual void serverRequestSuccessed(XCZazaCloudEvent* event);
    virtual void serverRequestFailed(XCZazaCloudEvent* event);

    void macLogin();
    void macRequestSuccessed(XCZazaCloudEvent* event);
    void macRequestFailed(XCZazaCloudEvent* event);
    void regLoginSuccessed(XCZazaCloudEvent* event);
    void regLoginFailed(XCZazaCloudEvent* event);

protected:
    void roleListCreated(ZolXUIUserList* list) override;

private:
    void showServer(const XServer* server);

    WeakPtr<Ref> _delegate;
    ObjectSelector _delegateMember = nullptr;
    int _yiDongIndex = 0;
};

// What the makers say about their rights.
class XUICoverRightsProtect : public XLUIViewController {
    XL_PANEL(XUICoverRightsProtect, XLUIViewController, "cover_main_rightsprotect", dimmed)
    XL_HANDLER(buttonCloseClicked)
};
