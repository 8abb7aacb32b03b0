/*
 * Registers a lord and then enters the game. A click on a portrait moves the marker and stores the
 * button's tag, and the start button sends that number with the typed name. The name field and the
 * marker are set up by methods of their own, so that a subclass can build a different view on
 * them.
 */
#include "game/ui/cover/XUIKingSelectCtrl.h"

#include "game/login/LoginServices.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIKingSelectCtrl)

static constexpr int markerPicture = 489;

void XUIKingSelectCtrl::viewDidLoad() {
    createNameField();
    Node* marker = commonPicture(markerPicture);
    marker->runAction(RepeatForever::create(RotateBy::create(1, 360)));
    setMarker(marker);
    getRanNameBtn()->setVisible(false);
}

void XUIKingSelectCtrl::createNameField() {
    _nameField = XUILogicManager::getTextFieldFast(getNameFeildContainer(), XLLocal::localized("请输入君主的名字"));
}

void XUIKingSelectCtrl::setMarker(Node* marker) {
    _marker = marker;
    // selectedIcon begins at 0, so the marker starts at that portrait. Without such a node it
    // keeps its own position.
    if (const Node* firstPortrait = getXuiNode()->getChildByTag(0)) marker->setPosition(firstPortrait->getPosition());
    getXuiNode()->addChild(marker);
}

void XUIKingSelectCtrl::btnSelectClick(Ref* sender) {
    const auto* button = as<Node>(sender);
    // The marker is a child of the layout's root, so the position fits as long as the button's
    // parent is one too.
    _marker->setPosition(button->getParent()->getPosition());
    selectedIcon = button->getTag();
}

void XUIKingSelectCtrl::btnStartClick(Ref*) {
    // The lord exists already, so another click only tries to enter and does not register him
    // twice.
    if (_isRegistered) return enterGame();
    const std::string name = _nameField->getString();
    if (!isTypedTextAllowed(_nameField, name)) return;
    XGameRegisterService* service = XGameRegisterService::create();
    service->setName(name);
    service->setIcon(selectedIcon);
    service->setIsMale(true);
    service->setCountry(1);  // the player chooses one in the tutorial
    ask(XGatewayType::Game, service, XLLocal::localized("建立角色"), &XUIKingSelectCtrl::registerSuccessed,
        &XUIKingSelectCtrl::registerFailed);
}

void XUIKingSelectCtrl::registerSuccessed(XCZazaCloudEvent*) {
    if (!takeAnswer()) return;
    _isRegistered = true;
    XLPostMessage(XLLocal::localized("角色建立成功"));
    enterGame();
}

void XUIKingSelectCtrl::registerFailed(XCZazaCloudEvent* event) {
    if (takeAnswer()) showFailure(event);
}
