/*
 * Lets the player donate coins to one technology, with a slider limited by what he may still give.
 * The slider holds the amount and the field mirrors it. After the donation the panel closes and
 * the technology page reloads.
 */
#include "game/ui/legion/mine/XUIJTLvUpCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/mine/Technologies.h"
#include "game/ui/legion/mine/XNodeMyJTTech.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIJTLvUpCtrl)

bool XUIJTLvUpCtrl::init(int techType) {
    _techType = techType;
    return XUIPanelContoller::init();
}

void XUIJTLvUpCtrl::viewDidLoad() {
    _amountField = XUILogicManager::getTextFieldFast(getContainerNumber(), "0");
    _amountField->setDelegate(this);

    _slider = XWq3SimpleSlider::createIn(getSliderContainer(), this, &XUIJTLvUpCtrl::sliderChange);
    _slider->setScale(0.85f);
    // Comes last, because it writes to both the field and the slider.
    showRoom(0);
}

// Donations count in the profile, so the limits are worked out again while the chosen amount is
// passed on.
void XUIJTLvUpCtrl::profileChanged() { showRoom(_slider->getValue()); }

void XUIJTLvUpCtrl::showRoom(int chosen) {
    const LegionTechnology* technology = legionTechnology(_techType);
    const int donated = technology ? (getProfile()->*technology->donated)() : 0;
    const int cap = XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getTechDonateCoinMax();
    getLabelContribute()->setString(XLLocal::text_f("%d/%d", donated, cap));
    // With a cap of 1000 and 300 donated, 700 remain and the slider runs from 1 to 700. At 1000
    // donated or more the room is 0 and so is the minimum. The inner max keeps the clamp's upper
    // bound from falling below its lower one.
    const int room = std::max(cap - std::clamp(donated, 0, std::max(cap, 0)), 0);
    _slider->setMinMaxValue(std::min(room, 1), room, chosen);
    sliderChange(_slider);
}

void XUIJTLvUpCtrl::sliderChange(Ref*) { _amountField->setString(std::to_string(_slider->getValue())); }

void XUIJTLvUpCtrl::btnMaxClick(Ref*) {
    _slider->setValueToMax();
    sliderChange(_slider);
}

void XUIJTLvUpCtrl::btnLvupClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceTechLevelUp>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    // Taken from the slider, not from the field's text.
    action->request()->setCoin(_slider->getValue());
    action->request()->setTechType(_techType);
    action->send(this, &XUIJTLvUpCtrl::handleS);
}

void XUIJTLvUpCtrl::handleS() {
    hideByDefaultAnim();
    XNodeMyJTTech::refreshOpenPage();
}

void XUIJTLvUpCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }
