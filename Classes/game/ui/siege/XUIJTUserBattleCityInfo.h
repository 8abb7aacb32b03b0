#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

// A comrade at the gathering, as an officer sees him: he may look at his formation, or send him away.
class XUIJTUserBattleCityInfo : public XLUIViewController {
    XL_PANEL(XUIJTUserBattleCityInfo, XLUIViewController, "jt_user_battle_city_info", dimmed)
    void viewDidLoad() override;
    XL_HANDLER(infoClick)
    XL_HANDLER(quitButtion)
    XL_HANDLER(closeButton)

    // --- To be set before it is shown
    std::string playerUid, playerUserName, playerLevel, playerAttackFirst;

private:
    void tickRefreshGroups();
    void handleRefresh(XActionDefault* action);

    WeakPtr<XLScene> _map;
};
