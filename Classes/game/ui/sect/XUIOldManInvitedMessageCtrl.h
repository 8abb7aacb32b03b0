#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The invitations that the player has received and sent.
class XUIOldManInvitedMessageCtrl : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIOldManInvitedMessageCtrl, XUIPanelContoller, "shitu_invited_page")
    XL_NODE(XLNode, ShiTuListContainer)
    XL_NODE(XLMenuItem, ButtonMy)  // the first tab
    XL_NODE(XLMenuItem, ButtonOneKeyRefuse)
    XL_NODE(XLLabelTTF, LabelButtom)  // the hint below the list
    XL_NODE(XLLabelTTF, LabelAnswer)  // heads the column of the others' answers
    XL_HANDLER(buttonRefreshClicked)
    XL_HANDLER(oneKeyRefuseClicked)
    XL_HANDLER(btnCloseClick)

    // The tags of the tabs, and the server's numbers. The first two are by what the others want the player to be.
    enum Page : int { AsMaster, AsApprentice, Sent };

    using XUIPanelContoller::init;
    bool init() override;
    void viewDidLoad() override;
    // Asks for the rows of a page. They are shown if it is the open one by then.
    virtual void startRequest(int type);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void showCaptions();
    void requestFinished(XActionDefault* answer);
    void oneKeyFinished(XActionDefault* answer);

    XLTableView* _table = nullptr;
    int _pageType = AsMaster;
};
