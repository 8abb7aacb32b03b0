/*
 * Builds the request that asks another player to be master or apprentice, and handles the answers
 * to such steps. An answer is checked for an existing pair first, and the success notice comes
 * only when there is none.
 */
#include "game/ui/common/sect/Invitation.h"

#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XActionDefault* createInvitation(const std::string& other, int role) {
    auto* action = XActionDefault::create<XCRShiTuInvitedName>();
    action->request()->setInvitedId(other);
    action->request()->setInvitedType(role);
    return action;
}

bool closeIfPaired(const XActionDefault* answer, XLUIViewController* window) {
    if (!answer->getData()->getPropertyBool("是否在队伍中了")) return false;
    // Only the closing needs a window; the message appears for null as well.
    if (window) window->hideByDefaultAnim();
    XLPostMessage(XLLocal::localized("您已经加入师门，操作无效"));
    return true;
}

bool reportInvitation(const XActionDefault* answer, XLUIViewController* window) {
    if (closeIfPaired(answer, window)) return false;
    XWq3PopUpLabel::showReward(XLLocal::localized("邀请玩家成功!"));
    return true;
}
