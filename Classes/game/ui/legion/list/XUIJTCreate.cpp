/*
 * Takes a name and a declaration for a new legion and sends them to the server. Once that has
 * succeeded, the form closes and the legion window is replaced.
 */
#include "game/ui/legion/list/XUIJTCreate.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/XUIJTCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLScreen.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIJTCreate)

void XUIJTCreate::viewDidLoad() {
    constexpr float fontSize = 20;
    // The fields are created here inside the layout's containers, and btnCreateJTClick reads them,
    // so both must exist before the button can be pressed.
    _nameField = XUILogicManager::getTextFieldFast(getContainerJTName(), XLLocal::localized("请输入军团名称"), fontSize);
    _declarationField =
        XUILogicManager::getTextFieldFast(getContainerJTDescript(), XLLocal::localized("请输入军团宣言"), fontSize);
    _declarationField->setAlignment(AlignX::Left, AlignY::Top);
}

void XUIJTCreate::btnCreateJTClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceCreate>();
    action->request()->setAllianceName(_nameField->getString());
    action->request()->setAllianceDeclaration(_declarationField->getString());
    action->setPopUpLabel(XLLocal::localized("创建成功"), nullptr, XL_HCENTER_VCENTER);
    action->send(this, &XUIJTCreate::handleS);
}

void XUIJTCreate::handleS() {
    hideByDefaultAnim();
    // The open window was built for a player without a legion; only a new one gets his own page
    // and enabled tabs.
    XUIJTCtrl::reopen();
}

void XUIJTCreate::btnCloseClicked(Ref*) { hideByDefaultAnim(); }
