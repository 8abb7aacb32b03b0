/*
 * Lets the player choose how many soldiers to levy and sends the request. The slider and the
 * button for the maximum set _levyNum, and then refreshUI redraws everything from it and the
 * profile, as it does when the profile changes. The free and the paid levy build different
 * requests, but both go through levy, which sends them and shows the gain.
 */
#include "game/ui/barracks/XNodeSoldierCollect.h"

#include "game/model/army/XCGSoldierDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XNodeSoldierCollect)

static int soldiersPerCrop() { return XGlobalDefinition::sharedInstance()->getSoldierDefinition()->getSoldierPayCronRate(); }

bool XNodeSoldierCollect::init() {
    if (!XNodeProfilePage::init()) return false;
    // The slider must exist before refreshUI, which sets its range.
    _slider = XWq3SimpleSlider::createIn(getSliderContainer(), this, &XNodeSoldierCollect::sliderChange);
    refreshUI();
    return true;
}

int XNodeSoldierCollect::getCanLevySoldier() const {
    // Worked out anew at each call, because crop, soldiers and their maximum change with the
    // profile.
    return mostPaidSoldiers(getProfile()->getCrop(), getProfile()->getSoldier(), getProfile()->getSoldierMax(),
                            soldiersPerCrop());
}

void XNodeSoldierCollect::refreshUI() {
    const XCUserProfile* player = getProfile();
    const auto outOf = [](int part, int whole) { return XLLocal::text_f("%d/%d", part, whole); };
    // The limit may have dropped since the choice: 500 chosen with 300 possible becomes 300. A
    // higher limit leaves the choice alone.
    _levyNum = std::min(_levyNum, getCanLevySoldier());
    _slider->setMinMaxValue(0, getCanLevySoldier(), _levyNum);
    getLabelSoldierNumber()->setString(outOf(player->getSoldier(), player->getSoldierMax()));
    getLabelFreeSoldierNumber()->setNumber(player->getCollectFreeSoldierNum());
    getLabelFreeSoldierTimes()->setString(outOf(player->getCollectFreeSoldierTimes(), player->getCollectFreeSoldierTimesMax()));
    getLabelSoldierLevyNumber()->setString(outOf(_levyNum, getCanLevySoldier()));
    getLabelCropNumber()->setNumber(cropForSoldiers(_levyNum, soldiersPerCrop()));
}

void XNodeSoldierCollect::sliderChange(Ref*) {
    _levyNum = _slider->getValue();
    refreshUI();
}

void XNodeSoldierCollect::buttonSoldierMaxClicked(Ref*) {
    _levyNum = getCanLevySoldier();
    refreshUI();
}

// ---------------------------------------------------------------- levying

void XNodeSoldierCollect::buttonFreeSoldierLevyClicked(Ref*) {
    levy(XActionDefault::create<XCRCollectFreeSoldier>(), getProfile()->getCollectFreeSoldierNum());
}

void XNodeSoldierCollect::buttonSoldierLevyClicked(Ref*) {
    // The choice is 0 at first, and again when nothing can be levied. No request goes out then.
    if (_levyNum < 1) return;
    auto* action = XActionDefault::create<XCRCollectPaySoldier>();
    action->request()->setNum(_levyNum);
    levy(action, _levyNum);
}

void XNodeSoldierCollect::levy(XActionDefault* action, int soldiers) {
    // The number is copied into the callback, because _levyNum may have changed by the time the
    // answer comes.
    action->send(this, [this, soldiers] {
        Node* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
        // The message about the gain is handed to playEffect, which decides when it appears.
        playEffect({.animation = "ui_texiao_zhengbing", .sound = "yx_zhengbing.mp3", .parent = toolbar}, this,
                   [soldiers] { XWq3PopUpLabel::showReward(XLLocal::localized_f("募得士兵%d", soldiers)); });
    });
}
