/*
 * Small helpers on which the group windows rely: they read the shop definition, check and encode
 * typed text, and reach the other windows. Durations are cut out of delimited strings each time
 * they are asked for.
 */
#include "game/ui/group/GroupParts.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/shop/XCGShopDefinition.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

const XCGShopDefinition* groupDefinition() { return XGlobalDefinition::sharedInstance()->getShopDefinition(); }

bool checkGroupIsOpen() {
    if (groupDefinition()->getGroupIsOpen()) return true;
    XLPostMessage(XLLocal::localized("团购功能暂未开启，请时刻关注哦"));
    return false;
}

// The check comes before the encoding, as a banned word could not be found in Base64.
std::optional<std::string> encodeCheckedText(XLTextFieldTTF* field) {
    if (!isTypedTextAllowed(field)) return {};
    return XLBase64::encode(field->getString());
}

// Takes the result of a create() call directly, so that callers need no test of their own.
void showGroupWindow(XLUIViewController* window) {
    if (window) window->showByDefaultAnim();
}

void refreshRechargeMall() {
    if (RechargeMall* mall = RechargeMall::getOpen()) mall->refresh();
}

GroupDuration GroupDuration::at(int tier) {
    // With "36&12@60&12", tier 0 gives "36&12", and the second split makes that 36 hours of
    // recruiting and 12 of locking.
    const std::string periods = textAt(groupDefinition()->getGroupLockTime(), '@', tier);
    return {textAt(groupDefinition()->getGroupNeedTime(), '@', tier), textAt(periods, '&', 0), textAt(periods, '&', 1)};
}

std::string GroupDuration::getPeriodsHelp() {
    return XLLocal::localized("征召期：当一个团购处于征召期时，玩家可以自由地参与或退出团购。") + "\n" +
           XLLocal::localized(
               "锁定期：当一个团购处于锁定期时，已参与该团购的玩家不能退出该团购。未参与该团购的玩家可以在此时加入。");
}
