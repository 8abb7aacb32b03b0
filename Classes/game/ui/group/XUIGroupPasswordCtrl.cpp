/*
 * Asks for a group's password and sends it with the group's id to join that group. Init keeps the
 * id and registers the window with XGroupManager, viewDidLoad makes the text field, the OK button
 * checks the input and sends the request, and handles swaps the windows according to the version
 * in play.
 */
#include "game/ui/group/XUIGroupPasswordCtrl.h"

#include "game/model/shop/XCGShopDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/GroupPurchaseRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/group/GroupParts.h"
#include "game/ui/group/MyGroups.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIGroupPasswordCtrl)

bool XUIGroupPasswordCtrl::init(const std::string& groupId) {
    if (!XLUIViewController::init()) return false;
    XGroupManager::sharedManager()->setGroupPasswordCtrl(this);
    _groupId = groupId;
    return true;
}

void XUIGroupPasswordCtrl::viewDidLoad() {
    _textField = XUILogicManager::getTextFieldFast(getChatContainer(), XLLocal::localized("请输入六位数字密码"), 20);
    getLabelRong()->setVisible(false);
}

void XUIGroupPasswordCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

void XUIGroupPasswordCtrl::buttonOkClicked(Ref*) {
    constexpr size_t passwordBytes = 6;
    if (!checkGroupIsOpen()) return;
    const std::optional<std::string> password = encodeCheckedText(_textField);
    if (!password) return;
    // Measures the text as typed, in bytes, not the encoded text that is sent: "12345" is turned
    // down here with a message, and no request goes out.
    if (_textField->getString().size() != passwordBytes) return XLPostMessage(XLLocal::localized("输入6位数字密码!"));
    auto* action = XActionDefault::create<XCRGroupJoin>();
    action->request()->setGroupId(_groupId);
    action->request()->setPassword(*password);
    action->setOnlyOnStage(this);
    action->send(this, &XUIGroupPasswordCtrl::handles);
}

void XUIGroupPasswordCtrl::handles() {
    hideByDefaultAnim();
    const bool isNew = groupDefinition()->getIsNewGame();
    if (isNew) showGroupWindow(XUINewMyGroupController::create());
    else showGroupWindow(XUIMyGroupController::create());
    const XGroupManager* live = XGroupManager::sharedManager();
    // Closes only the list that belongs to the version whose window was just opened. The pointer
    // may be null, and then there is nothing to hide.
    if (XLUIViewController* list = isNew ? live->getNewGroupSelectController() : live->getGroupSelectController())
        list->hideByDefaultAnim();
    refreshRechargeMall();
}
