/*
 * Lets a legion's leader put together the week's pay and sends it once he has confirmed.
 * viewDidLoad gathers the layout's nodes into a table of rows for each tier, and showPay builds
 * _plan from the loaded pay and adds the sliders. From then on choices go into _plan first, and
 * refresh shows labels, ranges and buttons from it, so the plan and not the widgets holds the
 * figures. setClick asks, setComfirm sends the plan, and handleS compares the answer with it
 * before it reports success.
 */
#include "game/ui/legion/pay/XUIJTTaskSetCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/legion/mine/XNodeMyJTTech.h"
#include "game/ui/legion/pay/PayActions.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIJTTaskSetCtrl)

static constexpr int lowAreaTag = 100, highAreaTag = 101;
static constexpr Vec2 longSlider{0.85f, 0.85f}, shortSlider{0.4f, 0.8f};

static constexpr const char* oneTierQuestion =
    "军团一周只可以设置一次军饷，设置以后每人领取值不可以改动，总发放军饷可以和军团官员一起补充，您已设置了一档军饷，是否确认？";
static constexpr const char* twoTiersQuestion =
    "军团一周只可以设置一次军饷，设置以后每人领取值不可以改动，总发放军饷可以和军团官员一起补充，您已设置了两档军饷，是否确认？";
static constexpr const char* explanation =
    "军团每周可由军团长设置一次军饷，可根据贡献度发放高低两档军饷，由低挡开关和高档开关分别控制。"
    "军团长可先存储部分军饷，军饷不足时可和军团官员一起补充。军团长还可以在军饷备注中填写注意事项。";

void XUIJTTaskSetCtrl::viewDidLoad() {
    // The four amounts must stand in the order of PayResource, because addSliders, refresh and the
    // max buttons index them by resource. Row 1, the contribution, is kept apart from them.
    _tierRows[LowTier] = {getXuiNode()->getChildByTag(lowAreaTag),
                          {getDLaberNum1(), getDSliderContainer1(), getDBtnMax1()},
                          {{{getDLaberNum2(), getDSliderContainer2(), getDBtnMax2()},
                            {getDLaberNum3(), getDSliderContainer3(), getDBtnMax3()},
                            {getDLaberNum4(), getDSliderContainer4(), getDBtnMax4()},
                            {getDLaberNum5(), getDSliderContainer5(), getDBtnMax5()}}}};
    _tierRows[HighTier] = {getXuiNode()->getChildByTag(highAreaTag),
                           {getGLaberNum1(), getGSliderContainer1(), getGBtnMax1()},
                           {{{getGLaberNum2(), getGSliderContainer2(), getGBtnMax2()},
                             {getGLaberNum3(), getGSliderContainer3(), getGBtnMax3()},
                             {getGLaberNum4(), getGSliderContainer4(), getGBtnMax4()},
                             {getGLaberNum5(), getGSliderContainer5(), getGBtnMax5()}}}};
    // Both areas stay hidden and the set button disabled until refresh has a plan to show. This
    // comes before the base's viewDidLoad, so whatever that starts finds the rows filled.
    for (const TierRows& rows : _tierRows) rows.area->setVisible(false);
    getSetButton()->setEnabled(false);
    XUIJTPayPoolPanel::viewDidLoad();
}

void XUIJTTaskSetCtrl::showPay(const LegionPay& pay) {
    const auto* definition = XGlobalDefinition::sharedInstance()->getAllianceDefinition();
    // The plan must exist before the sliders do, as their callbacks use _plan without testing it.
    _plan.emplace(pay, definition->getAllianceTaskLimit(), definition->getWhichTaskOpen());
    showPlaces(pay);
    for (PayTier tier : payTiers) addSliders(tier);
    for (PayResource resource : payResources) {
        addSlider(_poolRows[resource], shortSlider, [this, resource](int steps) {
            _plan->chooseStore(resource, steps);
            refresh();
        });
    }
    refresh();
}

void XUIJTTaskSetCtrl::addSliders(PayTier tier) {
    addSlider(_tierRows[tier].contribution, longSlider, [this, tier](int steps) {
        _plan->chooseContribution(tier, steps);
        refresh();
    });
    for (PayResource resource : payResources) {
        addSlider(_tierRows[tier].amounts[resource], shortSlider, [this, tier, resource](int steps) {
            _plan->chooseAmount(tier, resource, steps);
            refresh();
        });
    }
}

void XUIJTTaskSetCtrl::refresh() {
    // The label gets the planned number, while the slider gets the range and value that the plan
    // works out for it, so the two need not be on the same scale.
    const auto show = [](const Row& row, int number, PayRange range, bool hasMax) {
        row.label->setNumber(number);
        row.maxButton->setEnabled(hasMax);
        row.slider->setMinMaxValue(range.min, range.max, range.value);
    };
    for (PayTier tier : payTiers) {
        const TierRows& rows = _tierRows[tier];
        const LegionPay::Tier& planned = _plan->pay().tiers[tier];
        rows.area->setVisible(_plan->isOn(tier));
        show(rows.contribution, planned.contribution, _plan->contributionRange(tier), _plan->isOn(tier));
        for (PayResource each : payResources)
            show(rows.amounts[each], planned.amounts[each], _plan->amountRange(tier, each), _plan->canChooseAmount(tier, each));
    }
    for (PayResource each : payResources)
        show(_poolRows[each], _plan->store()[each], _plan->storeRange(each), _plan->canFill(each));
    // After viewDidLoad only this line enables the button, so setClick and setComfirm can rely on
    // _plan being there.
    getSetButton()->setEnabled(_plan->paysAnything());
}

// ---------------------------------------------------------------- choosing

void XUIJTTaskSetCtrl::dOpenClick(Ref* sender) { toggle(LowTier, sender); }
void XUIJTTaskSetCtrl::gOpenClick(Ref* sender) { toggle(HighTier, sender); }

void XUIJTTaskSetCtrl::toggle(PayTier tier, Ref* sender) {
    // Before the server's answer there is no tier to switch, so the pressed item goes back to its
    // unselected look.
    if (!_plan) return as<XLMenuItem>(sender)->unselected();
    _plan->toggle(tier);
    refresh();
}

void XUIJTTaskSetCtrl::chooseHighestContribution(PayTier tier) {
    if (!_plan) return;
    _plan->chooseHighestContribution(tier);
    refresh();
}

void XUIJTTaskSetCtrl::dBtnMaxClick1(Ref*) { chooseHighestContribution(LowTier); }
// Buttons 2 to 5 hand their row to slideToMax, in the order in which viewDidLoad filled the
// amounts. Button 1 asks the plan instead.
void XUIJTTaskSetCtrl::dBtnMaxClick2(Ref*) { slideToMax(_tierRows[LowTier].amounts[PayCoin]); }
void XUIJTTaskSetCtrl::dBtnMaxClick3(Ref*) { slideToMax(_tierRows[LowTier].amounts[PayToken]); }
void XUIJTTaskSetCtrl::dBtnMaxClick4(Ref*) { slideToMax(_tierRows[LowTier].amounts[PayGold]); }
void XUIJTTaskSetCtrl::dBtnMaxClick5(Ref*) { slideToMax(_tierRows[LowTier].amounts[PayCrop]); }
void XUIJTTaskSetCtrl::gBtnMaxClick1(Ref*) { chooseHighestContribution(HighTier); }
void XUIJTTaskSetCtrl::gBtnMaxClick2(Ref*) { slideToMax(_tierRows[HighTier].amounts[PayCoin]); }
void XUIJTTaskSetCtrl::gBtnMaxClick3(Ref*) { slideToMax(_tierRows[HighTier].amounts[PayToken]); }
void XUIJTTaskSetCtrl::gBtnMaxClick4(Ref*) { slideToMax(_tierRows[HighTier].amounts[PayGold]); }
void XUIJTTaskSetCtrl::gBtnMaxClick5(Ref*) { slideToMax(_tierRows[HighTier].amounts[PayCrop]); }

void XUIJTTaskSetCtrl::btnShowInfoClick(Ref* sender) { XWq3TipNode::show(sender, XLLocal::localized(explanation), {334, 84}); }

// ---------------------------------------------------------------- setting

void XUIJTTaskSetCtrl::setClick(Ref*) {
    for (PayTier tier : payTiers) _hasPaid[tier] = _hasPaid[tier] || _plan->pays(tier);
    // This picks only the wording of the question; what is sent is the plan either way. On a first
    // press with both tiers on, but nothing to pay in the high one, _hasPaid is true and false,
    // and the question speaks of one tier.
    const bool hasTwo = _plan->isOn(LowTier) && _plan->isOn(HighTier) && _hasPaid[LowTier] == _hasPaid[HighTier];
    XLPostConfirm(XLLocal::localized(hasTwo ? twoTiersQuestion : oneTierQuestion), {this, &XUIJTTaskSetCtrl::setComfirm}, -1);
}

void XUIJTTaskSetCtrl::setComfirm(bool confirmed, int) {
    if (confirmed) setPay(_plan->pay(), _plan->store())->send(this, &XUIJTTaskSetCtrl::handleS);
}

void XUIJTTaskSetCtrl::handleS(XActionDefault* action) {
    hideByDefaultAnim();
    const XCAsObject* answer = action->getData();
    const auto placesOf = &LegionPay::Tier::places;
    // Only the places of the two tiers are compared, each in turn. If the plan has 30 and 12
    // places and the answer 30 and 11, the legion's membership has changed meanwhile: the leader
    // is told to start again, the legion page reloads, and no success is announced.
    if (!std::ranges::equal(LegionPay::from(answer).tiers, _plan->pay().tiers, {}, placesOf, placesOf)) {
        XLPostMessage(XLLocal::localized("军团人数发生变化，请重新操作。"));
        return XNodeMyJTTech::refreshOpenPage();
    }
    announce("设置军饷数据成功", payAmountsIn(answer, "增加"));
    // The opener is optional, and may be gone by the time the answer comes.
    if (getOpener()) getOpener()->refresh();
}
