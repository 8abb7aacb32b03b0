#pragma once

#include "game/ui/cover/XUIRegCtrl.h"

// Changes the password of an account. The fields are its name, the old password and the new one.
class XUIModifyCtrl : public XUIRegCtrl {
    XL_PANEL(XUIModifyCtrl, XUIRegCtrl, "cover_password_modify", dimmed)

    void viewDidLoad() override;
    void buttonComfirmClicked(Ref* sender) override;
    void serviceRegFinished(XCZazaCloudEvent* event) override;
    void serviceRegFailed(XCZazaCloudEvent* event) override;
};
