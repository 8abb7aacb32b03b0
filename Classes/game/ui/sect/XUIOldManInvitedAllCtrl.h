#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XLTextFieldTTF;

// The search for a master or an apprentice: a few whom the server proposes, and a field for the name of any other.
class XUIOldManInvitedAllCtrl : public XLUIViewController {
    XL_PANEL(XUIOldManInvitedAllCtrl, XLUIViewController, "shitu_search_all")
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_NODE(XLMenuItem, ButtonInvited)  // by name
    XL_NODE(XLLabelTTF, LabelNull)      // says that nobody was found
    XL_NODE(XLNode, UserContainer)
    XL_HANDLER(btnChangeClick)
    XL_HANDLER(buttonInvitedClicked)
    XL_HANDLER(showHelpClicked)
    XL_HANDLER(buttonCloseClicked)

    using XLUIViewController::init;
    // A SoughtRole.
    virtual bool init(int searchType);
    void viewDidLoad() override;

private:
    void handleChangeTarget(XActionDefault* search);
    void serviceFinished(XActionDefault* answer);

    XLTextFieldTTF* _textField = nullptr;
    int _searchType = -1;
    bool _isSearching = false;
};
