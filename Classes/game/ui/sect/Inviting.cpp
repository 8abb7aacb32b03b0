/*
 * Helps the windows around the invitation window to send an invitation by name and to react to its
 * answer. The window is looked up in XShiTuManager on each call, so its absence is met here and
 * not by the callers.
 */
#include "game/ui/sect/Inviting.h"

#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/XUIOldManInvitedController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

void refreshInvitationWindow() {
    XUIOldManInvitedController* window = XShiTuManager::sharedManager()->getOldManInvitedCtrl();
    // A window whose view is not loaded yet is passed over.
    if (window && window->getHasLoadView()) window->refreshUI();
}

void closeInvitationWindow() {
    if (auto* window = XShiTuManager::sharedManager()->getOldManInvitedCtrl()) window->hideByDefaultAnim();
}

XLTextFieldTTF* createNameField(Node* container) {
    return XUILogicManager::getTextFieldFast(container, XLLocal::localized("请输入角色名"));
}

XActionDefault* createInvitationByName(const XLTextFieldTTF* field, int role) {
    const std::string name = field->getString();
    if (!name.empty()) return createInvitation(name, role);
    XLPostMessage(XLLocal::localized("角色名不能为空!"));
    return nullptr;
}

void finishInvitationByName(const XActionDefault* answer, XLUIViewController* window) {
    // Without success the window stays open with its field, and the player can try another name.
    if (!reportInvitation(answer, window)) return;
    window->hideByDefaultAnim();
    refreshInvitationWindow();
}
