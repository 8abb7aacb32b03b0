#pragma once

#include "game/ui/cover/AccountPanel.h"
#include "xlib/widget/XLMenuItem.h"

// The login by name and password, and the way to the panels that manage accounts.
class XUILoginCtrl : public AccountPanel {
    XL_PANEL(XUILoginCtrl, XLUIViewController, "cover_login", dimmed)
    XL_NODE(Node, UserContainer)
    XL_NODE(Node, PswContainer)
    XL_NODE(XLMenuItem, BindBtn)
    XL_HANDLER(buttonLoginClicked)
    XL_HANDLER(buttonRegClicked)
    XL_HANDLER(buttonBindClicked)
    XL_HANDLER(buttonModifyClicked)

    void fillIn(const std::string& username, const std::string& password);

    void viewDidLoad() override;
    virtual void loginFinished(XCZazaCloudEvent* event);
    virtual void loginFailed(XCZazaCloudEvent* event);
    void postMessage(const std::string& text) override;

protected:
    void roleListCreated(ZolXUIUserList* list) override;

private:
    // Takes this panel's place.
    void openInstead(XLUIViewController* panel);

    XLTextFieldTTF* _username = nullptr;
    XLTextFieldTTF* _password = nullptr;
};
