#pragma once

#include "game/ui/cover/AccountPanel.h"

class XUILoginCtrl;

// Creates an account with a name and a password, and hands it to the login panel.
class XUIRegCtrl : public AccountPanel {
    XL_PANEL(XUIRegCtrl, XLUIViewController, "cover_regist", dimmed)
    XL_NODE(Node, UserContainer)
    XL_NODE(Node, PswContainer)
    XL_NODE(Node, PswConfirmContainer)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonBackClicked)

    WeakPtr<XUILoginCtrl> loginCtrl;  // who has opened it

    void viewDidLoad() override;
    virtual void serviceRegFinished(XCZazaCloudEvent* event);
    virtual void serviceRegFailed(XCZazaCloudEvent* event);
    void postMessage(const std::string& text) override;

protected:
    void createFields(const char* first, const char* second, const char* third);
    // What the player has typed into the fields, from the top.
    std::string typed(int field) const;

private:
    XLTextFieldTTF* _fields[3] = {};
};
