/*
 * Invites a player by his typed name, as master or apprentice according to the role given to init.
 * The request and the handling of its answer come from the helpers that the search window uses
 * too.
 */
#include "game/ui/sect/XUIOldManInvitedNameCtrl.h"

#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/Inviting.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManInvitedNameCtrl)
XL_WINDOW(XUIOldManInvitedNameCtrl, int)

bool XUIOldManInvitedNameCtrl::init(int searchType) {
    if (!XUIOldManDialog::init()) return false;
    _searchType = searchType;
    setTitle(XLLocal::localized(searchType == SoughtMaster ? "拜师" : "收徒"));
    return true;
}

void XUIOldManInvitedNameCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    _textField = createNameField(getUserContainer());
}

void XUIOldManInvitedNameCtrl::buttonComfirmClicked(Ref*) {
    // Without an action nothing is sent, and the dialog stays open.
    if (XActionDefault* action = createInvitationByName(_textField, _searchType))
        action->send(this, &XUIOldManInvitedNameCtrl::serviceFinished);
}

void XUIOldManInvitedNameCtrl::serviceFinished(XActionDefault* answer) { finishInvitationByName(answer, this); }

void XUIOldManInvitedNameCtrl::buttonBackClicked(Ref*) { hideByDefaultAnim(); }
