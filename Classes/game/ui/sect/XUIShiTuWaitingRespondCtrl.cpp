#include "game/ui/sect/XUIShiTuWaitingRespondCtrl.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/sect/Parting.h"
#include "game/ui/sect/SectParts.h"
#include "game/world/XWindows.h"

XL_REGISTER(XUIShiTuWaitingRespondCtrl)
XL_WINDOW(XUIShiTuWaitingRespondCtrl, int)

bool XUIShiTuWaitingRespondCtrl::init(int seconds) {
    if (seconds >= 0) _countdown.emplace(seconds);
    return XUIOldManDialog::init();
}

void XUIShiTuWaitingRespondCtrl::viewDidLoad() {
    XUIOldManDialog::viewDidLoad();
    const auto hasSeenNews = [this] { return getProfile()->getIsOutLight(); };
    XUserProfileNotifCenter::sharedCenter()->addValueObserver(this, hasSeenNews, &XUIShiTuWaitingRespondCtrl::newsChanged);
    if (!_countdown) return;
    if (_countdown->isOver()) return refresh();
    schedule(&XUIShiTuWaitingRespondCtrl::updateCD, 1);
}

void XUIShiTuWaitingRespondCtrl::updateCD(float) {
    if (!_countdown->tick()) return refresh();
    getLabelLeftTime()->setString(_countdown->getText("等待回应时间：%02d天 %02d : %02d : %02d"));
}

void XUIShiTuWaitingRespondCtrl::refresh() {
    unscheduleAllSelectors();
    createRelieve(&XCRShiTuRelieve::setIsRelieve)->send(this, &XUIShiTuWaitingRespondCtrl::getData);
}

void XUIShiTuWaitingRespondCtrl::profileChanged() {
    if (getProfile()->getIsInShiTu() != pairedStanding) hideByDefaultAnim();
}

// The partner may have refused.
void XUIShiTuWaitingRespondCtrl::newsChanged() {
    if (getProfile()->getIsOutLight()) return;
    auto* action = XActionDefault::create<XCRShiTuInfo>();
    action->setPostWaitingMessage(false);
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* info) {
        if (!info->getData()->getPropertyBool("是否正在等待对方回应")) hideByDefaultAnim();
    });
}

void XUIShiTuWaitingRespondCtrl::getData(XActionDefault*) { tellOfLeavingInPeace(this); }

void XUIShiTuWaitingRespondCtrl::buttonCloseCliked(Ref*) {
    unscheduleAllSelectors();
    hideByDefaultAnim();
}
