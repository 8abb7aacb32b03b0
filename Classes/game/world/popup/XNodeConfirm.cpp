/*
 * Shows a panel from a layout over the darkened screen and passes the player's answer to a
 * handler. init puts up the small panel, and setMessage calls showPanel again for the large one
 * when the text does not fit. The button type and the title are kept in fields, so that they carry
 * over to the new panel. Both button handlers end in answer, which calls the handler and then
 * removes the dialog.
 */
#include "game/world/popup/XNodeConfirm.h"

#include "game/world/popup/XNodeUtil.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/widget/XLLabelTTF.h"

XL_REGISTER(XNodeConfirm)

bool XNodeConfirm::init() {
    if (!XLNode::init()) return false;
    XNodeUtil::dimScreen(this);
    listenToTouches(this);
    return showPanel("xui_confirm");
}

bool XNodeConfirm::showPanel(const char* layout) {
    XLNode* panel = XLXUIReader::sharedReader()->createNodeFromName(layout, this);
    // The new panel is made before the old one goes, so a layout that fails leaves the old one
    // standing with its text.
    if (!panel) return false;
    if (_panel) _panel->removeFromParent();
    _panel = panel;
    panel->setAnchorPoint(XL_HCENTER_VCENTER);
    panel->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    panel->setPosition(_screenOutTopHalfPos);
    panel->runAction(MoveTo::create(0.2f, _screenHalfPos));
    addChild(panel);
    setButtonType(_buttonType);
    setTitle(_title);

    // In a layout without a container this stays null, and setMessage then does nothing.
    _message = nullptr;
    if (Node* container = getMessageContainer()) {
        _message = XLLabelTTF::create("", container->getContentSize(), 20, AlignX::Center, AlignY::Center);
        _message->fitInto(container->getContentSize());
        _message->setAnchorPoint(XL_LEFT_BOTTOM);
        container->addChild(_message.get());
    }
    return true;
}

void XNodeConfirm::setButtonType(int type) {
    if (type != YesNo && type != Confirm) return;
    _buttonType = type;
    for (XLMenuItem* button : {getButtonYes(), getButtonNo(), getButtonConfirm()}) {
        // Visible when both sides agree: for Confirm only the confirm button, for YesNo only the
        // other two.
        if (button) button->setVisible((button == getButtonConfirm()) == (type == Confirm));
    }
}

void XNodeConfirm::setTitle(const std::string& title) {
    if (!getLableTitle() || title.empty()) return;
    _title = title;
    getLableTitle()->setString(title);
}

void XNodeConfirm::setMessage(const std::string& text) {
    if (!_message) return;
    _message->setString(text);
    // One with a figure would rather shrink than be cut.
    const bool isReadable = _message->getShownString() == text && _message->getFontSize() >= XLTextFit::smallestSize;
    // By now _message is the label of the larger panel, which is still empty, so the text is set
    // once more.
    if (!isReadable && showPanel("xui_confirm_large") && _message) _message->setString(text);
}

void XNodeConfirm::setDelegate(const XLDialogHandler& handler) {
    if (handler) _delegate = handler;
}

void XNodeConfirm::buttonYesClicked(Ref*) { answer(true); }

void XNodeConfirm::buttonNoClicked(Ref*) { answer(false); }

void XNodeConfirm::answer(bool yes) {
    // The handler may let go of the dialog, which is still needed for the lines after the call.
    RefPtr<XNodeConfirm> self = this;
    ignoreSecondTap();
    // Taken out of the field first, so what the handler holds is released when this method ends.
    const XLDialogHandler delegate = std::exchange(_delegate, {});
    delegate(yes, getTag());
    removeFromParent();
}

void XNodeConfirm::onEnter() {
    XLNode::onEnter();
    ignoreSecondTap();
    Touches::get().interruptAll();  // a finger that is down already would still fire what lies below
    // What is typed would go into a field that this question covers.
    if (TextField* field = Keyboard::get().getField()) field->detach();
}

void XNodeConfirm::cleanup() {
    // Releases what the handler holds also when the dialog goes without an answer.
    _delegate = {};
    XLNode::cleanup();
}
