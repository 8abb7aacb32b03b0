/*
 * Holds two panels that send a new name to the server and, once it is accepted, write it into the
 * local profile through keepName. The first takes one field and closes straight after success. The
 * second compares two fields, then waits for the player to dismiss a message before it closes and
 * refreshes the bag.
 */
#include "game/ui/settings/ZolUpdateName.h"

#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(ZolUpdateName)
XL_REGISTER(XUIChangeNameCtrl)

// The server doesn't send the name back. Whatever shows it hears of the change as if it did.
static void keepName(const std::string& name) {
    XCUserProfile* player = XUILogicManager::getUserFast();
    if (!player) return;
    XCAsObject* values = XCAsObject::create();
    values->setProperty("name", name);
    XUserProfileNotifCenter::sharedCenter()->parseAndPostWithUserProfile(player, values);
}

// ---------------------------------------------------------------- from the settings

void ZolUpdateName::viewDidLoad() {
    _name = XUILogicManager::getTextFieldFast(getUserContainer(), XLLocal::localized("请输入新角色名"));
}

void ZolUpdateName::buttonComfirmClicked(Ref*) {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    if (!_name || !player) return;
    // A copy, which the callback captures too. What is kept later is the name that was sent, even
    // if the field has been edited in the meantime.
    const std::string name = _name->getString();
    if (name.empty()) return postMessage(XLLocal::localized("角色名不能为空"));
    auto* action = XActionDefault::create<XCRUpdateUserName>();
    action->request()->setUpdateName(name);
    // The old name comes from the profile, which still has it: keepName runs only after the
    // answer.
    action->request()->setOldName(player->getName());
    action->send(this, [this, name] { serviceFinished(name); });
}

void ZolUpdateName::serviceFinished(const std::string& name) {
    keepName(name);
    postMessage(XLLocal::localized("修改成功"));
    hideByDefaultAnim();
}

void ZolUpdateName::buttonBackClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- with a card

void XUIChangeNameCtrl::viewDidLoad() {
    _name = XUILogicManager::getTextFieldFast(getUserContainer(), XLLocal::localized("点击输入你的新名字"));
    _nameAgain = XUILogicManager::getTextFieldFast(getUserAgainContainer(), XLLocal::localized("请再输入一次"));
}

void XUIChangeNameCtrl::buttonComfirmClicked(Ref*) {
    if (!_name || !_nameAgain) return;
    const std::string name = _name->getString();
    // Tested before the comparison, because two empty fields would match each other.
    if (name.empty()) return postMessage(XLLocal::localized("角色名不能为空"));
    if (name != _nameAgain->getString()) return postMessage(XLLocal::localized("两次输入的角色名不同，请重新输入"));
    auto* action = XActionDefault::create<XCRChangeName>();
    action->request()->setUpdateName(name);
    action->send(this, [this, name] { handle(name); });
}

// The panel stays open behind the message and is closed by comfirm, the message's callback.
void XUIChangeNameCtrl::handle(const std::string& name) {
    keepName(name);
    XLPostMessage(XLLocal::localized("一段崭新的旅程即将开始！祝您早日一统三国霸业！"), true,
                  {this, &XUIChangeNameCtrl::comfirm});
}

// The flag is ignored, since the name has already been changed by now. The bag is refreshed only
// if there is a controller for it.
void XUIChangeNameCtrl::comfirm(bool) {
    hideByDefaultAnim();
    // The card is used up.
    if (XLUIViewController* bag = XGroupManager::sharedManager()->getPackageController()) bag->refreshUI();
}

void XUIChangeNameCtrl::buttonBackClicked(Ref*) { hideByDefaultAnim(); }
