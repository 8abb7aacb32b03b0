#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// Lords of one country, whom the server has picked for the player to conquer or to punish.
class XUIPVPSearchControll : public XLUIViewController {
    XL_PANEL(XUIPVPSearchControll, XLUIViewController, "world_select_shitu_zhengtao", dimmed)
    using XLUIViewController::init;
    virtual bool init(int countryId);
    XL_HANDLER(btnChangeClick)
    XL_HANDLER(btnBadClick)

    void viewDidLoad() override;
    virtual void handleChangeTarget(XActionDefault* search);

private:
    int _searchCountryId = -1;
    bool _isSearching = false;
};
