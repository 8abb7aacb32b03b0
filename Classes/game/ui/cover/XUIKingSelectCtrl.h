#pragma once

#include "game/ui/cover/AccountPanel.h"

// Creates the lord with whom the player enters a server for the first time. This one is kept simple: players see
// XUIKingSelectCtrlNew.
class XUIKingSelectCtrl : public AccountPanel {
    XL_PANEL(XUIKingSelectCtrl, XLUIViewController, "create_king")
    XL_NODE(Node, NameFeildContainer)
    XL_NODE(Node, RanNameBtn)
    XL_HANDLER(btnSelectClick)  // the button's tag is the number of the portrait
    XL_HANDLER(btnStartClick)

    void viewDidLoad() override;
    void registerSuccessed(XCZazaCloudEvent* event);
    void registerFailed(XCZazaCloudEvent* event);

protected:
    static constexpr int portraitCount = 4;

    void createNameField();
    // Stands around the chosen portrait.
    void setMarker(Node* marker);
    int selectedIcon = 0;
    XLTextFieldTTF* _nameField = nullptr;

private:
    Node* _marker = nullptr;
    bool _isRegistered = false;  // what follows may have failed
};
