/*
 * Leads the player through proving his identity in three panels: an explanation, a form and a
 * confirmation. The form checks both fields and sends them with the chosen kind of document;
 * handle then either opens the confirmation or shows the refusal for three seconds. The first two
 * panels open the next one before they hide themselves.
 */
#include "game/ui/settings/XUICertificationCtrl.h"

#include "game/model/view/XIconCreator.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUICertificationLoginCtrl)
XL_REGISTER(XUICertificationAddCtrl)
XL_REGISTER(XUICertificationSuccessCtrl)

// ---------------------------------------------------------------- why

void XUICertificationLoginCtrl::buttonCertificationClicked(Ref*) {
    XUICertificationAddCtrl::create()->showByDefaultAnim();
    hideByDefaultAnim();
}

void XUICertificationLoginCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- name and number

static XLTextFieldTTF* createField(Node* container, const char* placeholder) {
    // Without its container a field stays null, and buttonAddClicked then sends nothing.
    if (!container) return nullptr;
    const std::string hint = XLLocal::localized(placeholder);
    auto* field = XLTextFieldTTF::create(hint, container->getContentSize(), AlignX::Left, 20);
    field->setAlignment(AlignX::Left, AlignY::Center);
    field->setAnchorPoint(XL_LEFT_BOTTOM);
    // The highest z-order keeps the field above whatever else the container holds.
    container->addChild(field, std::numeric_limits<int>::max());
    return field;
}

void XUICertificationAddCtrl::viewDidLoad() {
    _name = createField(getNameFieldContainer(), "请输入您的真实姓名");
    _number = createField(getIDFieldContainer(), "请输入您的证件号码");
    hideLabel(nullptr);
}

// The kind stays 0 until one of these buttons is tapped.
void XUICertificationAddCtrl::buttonSelectClicked(Ref* sender) { _documentType = XUILogicManager::getTagFromObj(sender); }

void XUICertificationAddCtrl::buttonAddClicked(Ref*) {
    if (!_name || !_number) return;
    if (_name->getString().empty() || _number->getString().empty())
        return postMessage(XLLocal::localized("真实姓名和证件号码不能为空！"));
    for (XLTextFieldTTF* field : {_name, _number}) {
        // The name is checked before the number, and the first field that fails ends the attempt
        // before a request is made.
        if (!isTypedTextAllowed(field)) return;
    }
    auto* action = XActionDefault::create<XCRCertificate>();
    // Base64 carries text in any script as plain ASCII.
    action->request()->setName(XLBase64::encode(_name->getString()));
    action->request()->setId(XLBase64::encode(_number->getString()));
    action->request()->setType(_documentType);
    action->send(this, &XUICertificationAddCtrl::handle);
}

void XUICertificationAddCtrl::handle(XActionDefault* action) {
    const XCAsObject* answer = action->getData();
    // An answered request can still be a refusal, so the flag in the answer decides.
    if (answer->getPropertyBool(XLLocal::text("是否认证成功"))) showSuccess();
    else showRefusal(answer->getPropertyStdStr(XLLocal::text("失败消息")));
}

void XUICertificationAddCtrl::showSuccess() {
    XUICertificationSuccessCtrl::create()->showByDefaultAnim();
    hideByDefaultAnim();
    const StatusMenu* menu = StatusMenu::getOpen();
    // The menu need not be open. Where it is, its button goes, since certification is done only
    // once.
    if (menu && menu->getButtonCertification()) menu->getButtonCertification()->setVisible(false);
    XWq3PopUpLabel::showReward(XLLocal::localized("实名认证奖励发放成功"));
}

void XUICertificationAddCtrl::showRefusal(const std::string& reason) {
    static constexpr float seconds = 3;
    XLLabelTTF* label = getLabelRong();
    if (!label) return;
    if (reason == "1") label->setString(XLLocal::localized("证件信息有误,请重新输入"));
    if (reason == "2") label->setString(XLLocal::localized("您已经实名认证，请不要重复认证"));
    label->setVisible(true);
    // An earlier timer would hide the new message too soon. After refusals at 0 and 2 seconds, the
    // first timer would end the second message at 3; with it stopped, the message stays until 5.
    label->stopAllActions();
    label->runAction(Sequence::create(Delay::create(seconds), Call::create(this, &XUICertificationAddCtrl::hideLabel)));
}

void XUICertificationAddCtrl::hideLabel(Ref*) {
    if (getLabelRong()) getLabelRong()->setVisible(false);
}

void XUICertificationAddCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- the reward

void XUICertificationSuccessCtrl::viewDidLoad() {
    XLGraph* picture = XIconCreator::getDefault()->getGraph("xq_gongshi4.png");
    // Without the picture or its holder the panel still opens, just undecorated.
    if (!getInlay() || !picture) return;
    picture->setScale(0.9f);
    picture->setPosition(XLNodeUtil::getPointCenter(getInlay()));
    getInlay()->addChild(picture);
}

// Both buttons just close the panel; neither sends a request.
void XUICertificationSuccessCtrl::buttonGetClicked(Ref*) { hideByDefaultAnim(); }
void XUICertificationSuccessCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
