#include "game/world/popup/XNodeConfirm.h"

#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/widget/XLLabelTTF.h"

XL_REGISTER(XNodeConfirm)

bool XNodeConfirm::init() {
    XLNode* panel = XLXUIReader::sharedReader()->createNodeFromName("xui_confirm", this);
    if (!panel || !XLNode::init()) return false;
    setContentSize(_screenSize);
    setAnchorPoint(XL_HCENTER_VCENTER);
    setPosition(_screenHalfPos);
    XLLayerColor* dimmer = XLLayerColor::create(static_cast<int>(0xAA000000), _screenSize);
    dimmer->clearLayerProperties();
    addChild(dimmer);

    panel->setAnchorPoint(XL_HCENTER_VCENTER);
    panel->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    panel->setPosition(_screenOutTopHalfPos);
    panel->runAction(MoveTo::create(0.2f, _screenHalfPos));
    addChild(panel);
    setButtonType(YesNo);
    listenToTouches(this);
    return true;
}

void XNodeConfirm::setButtonType(int type) {
    if (type != YesNo && type != Confirm) return;
    for (XLMenuItem* button : {getButtonYes(), getButtonNo(), getButtonConfirm()}) {
        if (button) button->setVisible((button == getButtonConfirm()) == (type == Confirm));
    }
}

void XNodeConfirm::setTitle(const std::string& title) {
    if (getLableTitle() && !title.empty()) getLableTitle()->setString(title);
}

void XNodeConfirm::setMessage(const std::string& text) {
    if (_message) return _message->setString(text);
    Node* container = getMessageContainer();
    if (!container) return;
    auto* message = XLLabelTTF::create(text, container->getContentSize(), 20, AlignX::Center, AlignY::Center);
    message->setAnchorPoint(XL_LEFT_BOTTOM);
    container->addChild(message);
    _message = message;
}

void XNodeConfirm::setDelegate(const XLDialogHandler& handler) {
    if (handler) _delegate = handler;
}

void XNodeConfirm::buttonYesClicked(Ref*) { answer(true); }

void XNodeConfirm::buttonNoClicked(Ref*) { answer(false); }

void XNodeConfirm::answer(bool yes) {
    RefPtr<XNodeConfirm> self = this;
    const XLDialogHandler delegate = std::exchange(_delegate, {});
    delegate(yes, getTag());
    removeFromParent();
}

void XNodeConfirm::onEnter() {
    XLNode::onEnter();
    Touches::get().interruptAll();  // a finger that is down already would still fire what lies below
}

void XNodeConfirm::cleanup() {
    _delegate = {};
    XLNode::cleanup();
}
