#pragma once

#include "game/ui/common/plots/OwnerBadges.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Four players whose farms or mines may be robbed, and a button for others. An heir sets its title in init.
class XUIStealingList : public XLUIViewController {
    XL_PANEL(XUIStealingList, XLUIViewController, "mine_personal_stolen", dimmed)
    XL_NODE(XLMenuItem, RefreshButton)
    XL_HANDLER(refreshClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override { refreshNode(); }

protected:
    // The one that answers with "userlist2". The list sends it.
    virtual XActionDefault* createRequest() { return nullptr; }
    virtual XNodeOwnerBadge* createBadge(XCAsObject* /*owner*/) { return nullptr; }
    virtual void getUserFinesh(XActionDefault* answer);

private:
    void refreshNode();
    void emptySlots();
};
