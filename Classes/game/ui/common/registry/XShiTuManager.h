#pragma once

#include "game/ui/common/registry/PanelRegistry.h"

// The open windows of masters and apprentices, and the old man who leads to them in the city.
class XShiTuManager : public XPanelRegistry {
public:
    static XShiTuManager* sharedManager() { return shared<XShiTuManager>(); }

    XL_LIVE(XUIOldManOpenController, OldManOpenCtrl)
    XL_LIVE(XUIOldManInvitedController, OldManInvitedCtrl)
    XL_LIVE(XUIShiTuOutController, ShiTuOutController)
    XL_LIVE(XUIOldManRespondController, OldManRespondCtrl)
    XL_LIVE(XUIOldManDisappearController, OldManDisappearCtrl)
    XL_LIVE(XUIOldManInvitedMessageCtrl, OldManInvitedMessageCtrl)
    XL_LIVE(XUIOldManInvitedMessageCell, OldManInvitedMessageCell)
    XL_LIVE(XUIOldManInvitedAllCtrl, OldManInvitedAllCtrl)
    XL_LIVE(XUIShiTuSignController, ShiTuSignController)
    XL_LIVE(XUIShiTuInfoCtrl, ShiTuInfoCtrl)
    XL_LIVE(XLController, OldMan)  // an OldManFigure
    XL_LIVE(XUIShiTuAchievementRightCtrl, ShiTuAchievementRightCtrl)
    XL_LIVE(XUIShiTuAchievementComonCtrl, ShiTuAchievementComonCtrl)
    XL_LIVE(XUIShiTuAchievementCtrl, ShiTuAchievementCtrl)
};
