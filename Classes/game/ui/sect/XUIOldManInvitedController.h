#pragma once

#include "game/ui/sect/XUIOldManDialog.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Where a player without a partner begins: it leads to the two searches and to his invitations.
class XUIOldManInvitedController : public XUIOldManDialog {
    XL_PANEL(XUIOldManInvitedController, XUIOldManDialog, "shitu_Invited", dimmed)
    XL_NODE(XLMenuItem, UnSeleted)  // the switch while he takes no invitations
    XL_NODE(XLMenuItem, Seleted)    // and while he does
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_NODE(XLLabelTTF, LabelMy)  // the caption of his fame
    XL_NODE(XLLabelTTF, LabelFame)
    XL_NODE(XLLabelTTF, LabelChat)  // what the old man says
    XL_HANDLER(fameClicked)
    XL_HANDLER(invitedApprenticeClicked)
    XL_HANDLER(invitedTeacherClicked)
    XL_HANDLER(invitedInfoClicked)
    XL_HANDLER(unSeletedClicked)
    XL_HANDLER(seletedClicked)
    XL_HANDLER(buttonHelpClicked)

    using XUIOldManDialog::init;
    bool init() override;
    void viewDidLoad() override;
    void refreshUI() override;

protected:
    void profileChanged() override { refreshUI(); }

private:
    void receiveInvitations(bool receives);
    void loadData(XActionDefault* answer);
};
