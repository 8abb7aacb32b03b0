/*
 * Asks what to do when soldiers are lacking before a fight. The kind given to init picks the
 * captions and the message in viewDidLoad, and later decides what the two buttons do. A Question
 * gets captions but no text, so its message has to come through setMessage.
 */
#include "game/ui/battle/XUIBattleCheckCtrl.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBattleCheckCtrl)
XL_WINDOW(XUIBattleCheckCtrl, int)

bool XUIBattleCheckCtrl::init(int kind) {
    // Stored before the base init runs, so that viewDidLoad finds the kind whenever it is called.
    _kind = kind;
    return init();
}

void XUIBattleCheckCtrl::viewDidLoad() {
    getButtonConfirm()->setVisible(false);
    if (_kind == NoSoldiers) {
        setCaptions("征兵", "取消");
        setMessage(std::string(XLLocal::localized("所有武将兵力为0")) + "\n" + XLLocal::localized("请先到兵营征兵。"));
    } else if (_kind == NotFull) {
        // Here "no" carries the confirming caption and goes on to the fight, while "yes" leads to
        // the barracks.
        setCaptions("征兵", "确定");
        setMessage(XLLocal::localized("武将兵力不满，是否确定攻打？"));
    } else if (_kind == Question) {
        setCaptions("确定", "取消");
    }
}

void XUIBattleCheckCtrl::setCaptions(const char* yes, const char* no) {
    getButtonYes()->setString(XLLocal::localized(yes));
    getButtonNo()->setString(XLLocal::localized(no));
}

void XUIBattleCheckCtrl::setMessage(const std::string& text) {
    // The label is made on the first call; later calls only change its text.
    if (_message) return _message->setString(text);
    _message = XLLabelTTF::create(text, getMessageContainer()->getContentSize(), 16, AlignX::Center, AlignY::Center);
    _message->setShadowVisible(true);
    _message->setAnchorPoint(XL_LEFT_BOTTOM);
    getMessageContainer()->addChild(_message.get());
}

// Without any soldiers the dialog stays beneath the barracks.
void XUIBattleCheckCtrl::buttonYesClicked(Ref*) {
    if (_kind != NoSoldiers) hideByDefaultAnim();
    if (_kind == NoSoldiers || _kind == NotFull)
        XUIControllerCreator::sharedCreator()->show(XUIControllerCreator::Soldiers, nullptr);
}

void XUIBattleCheckCtrl::buttonNoClicked(Ref*) {
    hideByDefaultAnim();
    if (_kind == NotFull) XBattleEnterManager::sharedBattleManager()->enterBattleLate();
}
