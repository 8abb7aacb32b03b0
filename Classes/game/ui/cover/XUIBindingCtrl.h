#pragma once

#include "game/ui/cover/AccountPanel.h"

// Gives the account with which this device has played so far a name and a password.
class XUIBindingCtrl : public AccountPanel {
    XL_PANEL(XUIBindingCtrl, XLUIViewController, "binding_account", dimmed)
    XL_NODE(Node, UserContainer)
    XL_NODE(Node, PswContainer)
    XL_NODE(Node, PswConfirmContainer)
    XL_HANDLER(btnBindAccountClick)

    // On the cover, closing it leads to the login panel, unless this is set after it was shown.
    bool skipLoginOnClose = false;

    void viewDidLoad() override;
    void buttonClosedClicked(Ref* sender) override;
    void bindSuccessed(XCZazaCloudEvent* event);
    void bindFailed(XCZazaCloudEvent* event);
    void postMessage(const std::string& text) override;

private:
    XLTextFieldTTF* _name = nullptr;
    XLTextFieldTTF* _password = nullptr;
    XLTextFieldTTF* _confirmation = nullptr;
};
