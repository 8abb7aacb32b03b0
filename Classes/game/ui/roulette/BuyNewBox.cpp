/*
 * Runs the dialog that buys boxes of one colour. offer reads the price and sets the colour and
 * prices before showing the dialog, because viewDidLoad needs them for the slider's limit and the
 * picture. A move of the slider goes through sliderChange to setCount, which keeps the count and
 * shows the totals, and btnBuyClick sends that count. On success the new state is stored and the
 * dialog closes by the same path as the back button.
 */
#include "game/ui/roulette/BuyNewBox.h"

#include "game/request/XActionDefault.h"
#include "game/request/roulette/RouletteRequests.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/ui/roulette/BoxColors.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(BuyNewBox)

static constexpr int picturePlaceTag = 10;
static constexpr float sliderScale = 0.85f;

void BuyNewBox::offer(int color, SellBox* owner) {
    // "silver_gold@silver_gold@…"
    const std::string prices = textAt(BoxAndRouletteManager::state()->getPropertyStdStr("boxMoney"), '@', color - 1);
    // The gold field decides whether there is a price. In "100_5@200_0", colour 2 gets "200_0", so
    // silver 200 and gold 0; an entry without a second field opens no dialog.
    BuyNewBox* dialog = textAt(prices, '_', 1).empty() ? nullptr : create();
    if (!dialog) return;
    dialog->_color = color;
    dialog->_coinPrice = intAt(prices, '_', 0);
    dialog->_goldPrice = intAt(prices, '_', 1);
    dialog->_owner = owner;
    dialog->showByDefaultAnim();
}

void BuyNewBox::viewDidLoad() {
    _maximum = countAffordable();
    _slider = XWq3SimpleSlider::createIn(getSliderContainer(), this, &BuyNewBox::sliderChange);
    _slider->setScale(sliderScale);
    _slider->setMinMaxValue(1, _maximum, 1);
    // Called by hand to fill the count and totals before the slider is first moved.
    sliderChange(_slider);

    XLGraph* picture = commonPicture(boxColor(_color).picture);
    picture->setAnchorPoint(XL_HCENTER_VCENTER);
    getXuiNode()->getChildByTag(picturePlaceTag)->addChild(picture);
}

int BuyNewBox::countAffordable() const {
    // Without a positive price no limit would apply below, and the result would be the largest
    // int.
    if (_coinPrice <= 0 && _goldPrice <= 0) return 0;
    int most = std::numeric_limits<int>::max();
    if (_coinPrice > 0) most = getProfile()->getCoin() / _coinPrice;
    // The scarcer currency decides: 1000 coins at 300 allow 3, 50 gold at 20 allow 2, so the
    // result is 2. A price of 0 is skipped, which also avoids dividing by it.
    if (_goldPrice > 0) most = std::min(most, getProfile()->getGold() / _goldPrice);
    return most;
}

void BuyNewBox::sliderChange(Ref*) {
    // The slider starts at 1 and so can't stand for "none". The count becomes 0 here when the
    // profile doesn't cover one box, and btnBuyClick then refuses.
    const bool affordsOne = getProfile()->getGold() >= _goldPrice && getProfile()->getCoin() >= _coinPrice;
    setCount(affordsOne ? _slider->getValue() : 0);
}

void BuyNewBox::btnMaxClick(Ref*) {
    _slider->setValue(_maximum);
    sliderChange(_slider);
}

void BuyNewBox::setCount(int count) {
    _count = count;
    getBuyNumLabel()->setNumber(count);
    getBuyCoinNumLabel()->setNumber(count * _coinPrice);
    getBuyGoldNumLabel()->setNumber(count * _goldPrice);
}

void BuyNewBox::btnBuyClick(Ref*) {
    if (_count == 0) return XLPostMessage(XLLocal::localized("元宝不足，购买失败"));
    auto* action = XActionDefault::create<XCRLuoPanBox>();
    action->request()->setColorBox(_color);
    action->request()->setBoxNum(_count);
    action->send(this, &BuyNewBox::handleS);
}

void BuyNewBox::handleS(XActionDefault* action) {
    XWq3PopUpLabel::rise(XLLocal::localized("购买成功"), nullptr);
    // Stored before closing, since closing reloads the owner.
    BoxAndRouletteManager::storeFrom(action->getData());
    buttonBackClicked(nullptr);
}

void BuyNewBox::buttonBackClicked(Ref*) {
    // The owner is reloaded on every close through here, also when nothing was bought.
    if (_owner) _owner->loadInit();
    hideByDefaultAnim();
}
