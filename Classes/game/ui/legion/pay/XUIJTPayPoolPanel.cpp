/*
 * Gives the pool windows their four rows and ties sliders to the functions that take their values.
 * A subclass calls addSlider once the pay is known and passes a listener, which gets the position
 * in steps; dragging and the max buttons both reach it through sliderChange. The rows are indexed
 * by PayResource, so their order must match that enum.
 */
#include "game/ui/legion/pay/XUIJTPayPoolPanel.h"

#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/legion/pay/XUIJTTaskSetContentCtrl.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIJTPayPoolPanel)

void XUIJTPayPoolPanel::viewDidLoad() {
    _poolRows = {{{getLaberCoinNum(), getCoinSliderContainer(), getCoinMax()},
                  {getLaberTokenNum(), getTokenSliderContainer(), getTokenMax()},
                  {getLaberGoldNum(), getGoldSliderContainer(), getGoldMax()},
                  {getLaberCropNum(), getCropSliderContainer(), getCropMax()}}};
    // Last, because it asks for the pay, and the answer's showPay uses the rows.
    XUIJTPayPanel::viewDidLoad();
}

void XUIJTPayPoolPanel::showPlaces(const LegionPay& pay) {
    getDNum()->setNumber(pay.tiers[LowTier].places);
    getGNum()->setNumber(pay.tiers[HighTier].places);
}

void XUIJTPayPoolPanel::announce(const char* headline, const PayAmounts& added) {
    std::string text = XLLocal::localized(headline);
    for (PayResource resource : payResources) {
        if (added[resource] > 0) text += "\n" + XLLocal::localized_f(payResourceKinds[resource].addedLine, added[resource]);
    }
    XWq3PopUpLabel::showReward(text);
}

void XUIJTPayPoolPanel::contentClick(Ref*) { XUIJTTaskSetContentCtrl::create()->showByDefaultAnim(); }

// ---------------------------------------------------------------- the sliders

void XUIJTPayPoolPanel::addSlider(Row& row, Vec2 scale, Chosen chosen) {
    XLSlider* slider = XWq3SimpleSlider::createIn(row.container, this, &XUIJTPayPoolPanel::sliderChange);
    slider->setScale(scale.x, scale.y);
    row.slider = slider;
    _listeners[slider] = std::move(chosen);
}

// The slider must come from addSlider: for an unknown one [] would insert an empty function, and
// calling that throws std::bad_function_call.
void XUIJTPayPoolPanel::sliderChange(Ref* slider) { _listeners[slider](as<XLSlider>(slider)->getValue()); }

void XUIJTPayPoolPanel::slideToMax(const Row& row) {
    // A max button can be pressed before the answer, when there is no slider yet.
    if (!row.slider) return;
    row.slider->setValueToMax();
    sliderChange(row.slider.get());
}

void XUIJTPayPoolPanel::coinMaxClick(Ref*) { slideToMax(_poolRows[PayCoin]); }
void XUIJTPayPoolPanel::tokenMaxClick(Ref*) { slideToMax(_poolRows[PayToken]); }
void XUIJTPayPoolPanel::goldMaxClick(Ref*) { slideToMax(_poolRows[PayGold]); }
void XUIJTPayPoolPanel::cropMaxClick(Ref*) { slideToMax(_poolRows[PayCrop]); }
