/*
 * Runs the tax page: a free collection, a forced one for gold, a forced series of ten, and the
 * spending of development points. The two single collections share collect, whose answer shows the
 * gains and refreshes the labels. The series has its own callback, which plays the effect and
 * refreshes without listing gains itself. The type buttons only change the stored development
 * type, which the next development request carries.
 */
#include "game/ui/office/XNodeTaxes.h"

#include "game/model/definition/XCGUserProfileDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XNodeTaxes)

// By the tags of their buttons.
static constexpr int (XCGUserProfileDefinition::*developments[])() const = {
    &XCGUserProfileDefinition::getPointElectTaxes,
    &XCGUserProfileDefinition::getPointElectWatercon,
    &XCGUserProfileDefinition::getPointElectSmelt,
    &XCGUserProfileDefinition::getPointElectBusiness,
};

// Calls the getter at the tag's place in the table, so tag 2 reads getPointElectSmelt. The tag is
// not checked here: callers must keep it between 0 and 3.
static int developmentCode(int tag) {
    return (XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->*developments[tag])();
}

static Node* toolbar() { return XLRefrence::sharedRefrence()->getCurToolbar(); }

static void showCoins(Node* place) {
    playEffect({.animation = "ui_texiao_zhengshou", .sound = "yx_zhengshou.mp3", .parent = place});
}

bool XNodeTaxes::init() {
    if (!XNodeProfilePage::init()) return false;
    // Starts with the first development, so that the request has a valid type even if no type
    // button is ever clicked.
    _devType = developmentCode(0);
    refreshUI();
    return true;
}

void XNodeTaxes::onEnter() {
    XNodeProfilePage::onEnter();
    const CoolDown* taxes = coolDownOfKind(CoolDown::Taxes);
    getLabelTaxesCD()->startTimer(taxes->lock, taxes->end);
}

void XNodeTaxes::refreshUI() {
    getLabelTexesTimes()->setString(XLLocal::text_f("%d/%d", getProfile()->getTaxesdTimes(), getProfile()->getTaxesdMaxTimes()));
    const bool hasPoint = getProfile()->getAttrPointElectTimes() > 0;
    getButtonDev()->setString(XLLocal::localized(hasPoint ? "开发" : "已开发"));
    getButtonDev()->setEnabled(hasPoint);
}

// ---------------------------------------------------------------- taxes

void XNodeTaxes::buttonTexesClicked(Ref* sender) {
    // During the cool-down the click opens its window instead, and no request is sent.
    if (getProfile()->getRemainsTaxesLocked()) return XUICoolingTimeController::create(CoolDown::Taxes)->showByDefaultAnim();
    collect(XActionDefault::create<XCRRemainsTaxes>(), as<Node>(sender));
}

bool XNodeTaxes::canPayForcing() const {
    return XGamePayUtil::sharedUtil()->isGoldEnough(getProfile()->getForceCoinUseGold(), true);
}

// The free collection shows its gains at the clicked button, this one at the toolbar.
void XNodeTaxes::buttonForeTexesClicked(Ref*) {
    if (canPayForcing()) collect(XActionDefault::create<XCRForceCoin>(), toolbar());
}

void XNodeTaxes::buttonTenTimesForeTexesClicked(Ref*) {
    if (!canPayForcing()) return;  // only the server knows the price of all ten
    auto* action = XActionDefault::create<XCRForceCoin>();
    action->request()->setIsTenEvenForceCoin(true);
    action->setPopUpAtts(nullptr);
    action->send(this, [this] {
        showCoins(toolbar());
        refreshUI();
    });
}

void XNodeTaxes::collect(XActionDefault* action, Node* place) {
    // The place is held weakly because the node may be gone when the answer comes, and a waiting
    // request should not keep it alive.
    action->send(this, [this, place = WeakPtr(place)](XActionDefault* taxes) {
        texesSuccessed(place, taxes->getGain("coin"), taxes->getGain("gold"));
    });
}

void XNodeTaxes::texesSuccessed(Node* place, int coinGain, int goldGain) {
    showCoins(place);
    // Only gains above zero get a line: 500 coins and 2 gold make two lines, while 0 coins and 2
    // gold make the gold line alone, without a newline before it.
    std::string gains = coinGain > 0 ? XLLocal::localized_f("获得%d银币", coinGain) : "";
    if (goldGain > 0) gains += (gains.empty() ? "" : "\n") + XLLocal::localized_f("获得%d元宝", goldGain);
    XWq3PopUpLabel::rise(gains, place);
    refreshUI();
}

// ---------------------------------------------------------------- development

void XNodeTaxes::buttonDevTypeClicked(Ref* sender) {
    const auto* button = as<Node>(sender);
    // The range check protects the index into the table. A sender that is no node, or has a tag
    // outside it, leaves the chosen type as it was.
    if (button && button->getTag() >= 0 && button->getTag() < std::ssize(developments))
        _devType = developmentCode(button->getTag());
}

void XNodeTaxes::buttonDevClicked(Ref*) {
    auto* action = XActionDefault::create<XCRCivilaffairsPointElect>();
    action->request()->setType(_devType);
    action->setPopUpAtts(nullptr);
    action->send(this, &XNodeTaxes::refreshUI);
}
