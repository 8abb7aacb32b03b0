/*
 * Runs a purchase from slider to request. showOffer() fetches the heir's offer and sets the
 * slider's range by it, at the start and again whenever the profile changes; the labels follow the
 * slider. A successful purchase ends in handleS(), which closes the panel.
 */
#include "game/ui/common/purchase/XUIPurchasePanel.h"

#include "game/request/XActionDefault.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIPurchasePanel)

static constexpr float sliderScale = 0.85f;

void XUIPurchasePanel::viewDidLoad() {
    _slider = XWq3SimpleSlider::createIn(getSliderContainer(), this, &XUIPurchasePanel::sliderChange);
    _slider->setScale(sliderScale);
    showOffer(1);
}

void XUIPurchasePanel::profileChanged() { showOffer(_slider->getValue()); }

void XUIPurchasePanel::showOffer(int chosen) {
    // Without a profile the last offer stays in use.
    if (getProfile()) _offer = getOffer();
    getLabelShow()->setString(_offer.hint);

    // A price of 0 must not be divided by; nothing can be bought then.
    const int affordable = _offer.price > 0 ? _offer.purse / _offer.price : 0;
    const int most = std::max(0, std::min(affordable, _offer.room));
    // A purse of 95, a price of 10 and a room of 4 give a range from 1 to 4. When nothing can be
    // bought, both ends are 0.
    _slider->setMinMaxValue(std::min(1, most), most, chosen);
    sliderChange(_slider);
}

void XUIPurchasePanel::sliderChange(Ref*) {
    getBuyNumLabel()->setNumber(_slider->getValue());
    getBuyGoldNumLabel()->setNumber(_slider->getValue() * _offer.price);
}

void XUIPurchasePanel::btnMaxClick(Ref*) {
    _slider->setValueToMax();
    sliderChange(_slider);
}

void XUIPurchasePanel::btnBuyClick(Ref*) {
    // Only a lack of money is explained; with enough of it but no room, the slider stands at 0 and
    // nothing is sent.
    if (_offer.purse < _offer.price) return XLPostMessage(_offer.tooPoor);
    XActionDefault* action = _slider->getValue() > 0 ? createPurchase(_slider->getValue()) : nullptr;
    if (!action) return;
    action->setPopUpLabel(XLLocal::localized("购买成功"), nullptr, XL_HCENTER_VCENTER);
    action->send(this, &XUIPurchasePanel::handleS);
}

void XUIPurchasePanel::handleS() { hideByDefaultAnim(); }
