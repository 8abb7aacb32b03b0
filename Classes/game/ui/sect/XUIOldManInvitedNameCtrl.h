/*
 * Declares the dialog that invites by name, which keeps the sought role from init until the player
 * confirms.
 */
#pragma once

#include "game/ui/sect/XUIOldManDialog.h"

class XActionDefault;
class XLTextFieldTTF;

// Invites the player whose name is typed.
class XUIOldManInvitedNameCtrl : public XUIOldManDialog {
    XL_PANEL(XUIOldManInvitedNameCtrl, XUIOldManDialog, "shitu_search_name")
    XL_NODE(XLNode, UserContainer)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonBackClicked)

    using XUIOldManDialog::init;
    // A SoughtRole.
    virtual bool init(int searchType);
    void viewDidLoad() override;

private:
    void serviceFinished(XActionDefault* answer);

    // Null until viewDidLoad creates the field; confirming reads the name from it.
    XLTextFieldTTF* _textField = nullptr;
    int _searchType = 0;
};
