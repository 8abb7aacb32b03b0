/*
 * Lets the player pick a count on a slider and sends it to the server as a purchase or a sale. The
 * base class keeps the slider and the count. A change of the count runs through setCount to the
 * subclass's showCount, and confirm sends what createRequest builds and passes the answer's "msg"
 * to serviceFinished. createSlider has to run before the buttons work, since they use the slider
 * without a check.
 */
#include "game/ui/farm/seeds/QuantityBars.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/seeds/XUIPlant_warehouse.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlantQuantityBar)
XL_REGISTER(XUIPlant_buyBar)
XL_REGISTER(XUIPlantSaleBar)
XL_REGISTER(XUIPlant_sellSeedBar)
XL_REGISTER(XUIPlant_sellFruitBar)

void XUIPlantQuantityBar::createSlider(Node* container, int maximum) {
    _slider = XWq3SimpleSlider::createIn(container, this, &XUIPlantQuantityBar::sliderChange);
    // A maximum of 5 gives the range 1 to 5, starting at 1. A maximum of 0 or less gives 0 to 0,
    // and confirm then refuses.
    const int minimum = maximum >= 1 ? 1 : 0;
    _slider->setMinMaxValue(minimum, std::max(maximum, 0), minimum);
    // Called by hand so that the count and the labels match the starting value before the slider
    // is touched.
    sliderChange(_slider);
}

void XUIPlantQuantityBar::sliderChange(Ref*) { setCount(_slider->getValue()); }

void XUIPlantQuantityBar::setCount(int count) {
    _count = count;
    showCount(count);
}

void XUIPlantQuantityBar::chooseMaximum() {
    _slider->setValueToMax();
    sliderChange(_slider);
}

void XUIPlantQuantityBar::chooseOne() {
    _slider->setValue(1);
    // Sets the count directly instead of reading the slider back, so it is 1 even where the
    // slider's range is 0 to 0.
    setCount(1);
}

void XUIPlantQuantityBar::confirm(const char* failure) {
    if (_count == 0) return XLPostMessage(XLLocal::localized(failure));
    XActionDefault* action = createRequest(_count);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answer) { serviceFinished(answer->getData()->getPropertyStdStr("msg")); });
}

void XUIPlantQuantityBar::outClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- buying

bool XUIPlant_buyBar::init(XCISeed* seed) {
    // Kept before init() runs, because viewDidLoad and showCount read the seed's price without a
    // check. A null seed fails here.
    _seed = seed;
    return seed && init();
}

void XUIPlant_buyBar::viewDidLoad() {
    // A price of 0 counts as 1 to avoid dividing by zero. With 1000 coins and a price of 30, 33
    // are affordable; a seed limit of 20 would cut that to 20. The smaller number is taken in 64
    // bits, before the cast to int.
    const long long affordable = XUILogicManager::getUserFast()->getCoin() / std::max(_seed->getPrice(), 1);
    createSlider(getBuySeedSliderContainer(), static_cast<int>(std::min<long long>(affordable, farmSettings().getSeedMaxNum())));
}

void XUIPlant_buyBar::showCount(long long count) {
    getBuyNum()->setString(std::to_string(count));
    getMoney()->setString(std::to_string(count * _seed->getPrice()));
}

void XUIPlant_buyBar::buySeedMaxClicked(Ref*) { chooseMaximum(); }
void XUIPlant_buyBar::buySeedMinClicked(Ref*) { chooseOne(); }
void XUIPlant_buyBar::buySeedClicked(Ref*) { confirm("购买种子失败！"); }

XActionDefault* XUIPlant_buyBar::createRequest(int count) {
    auto* action = XActionDefault::create<XCRPlantBuySeed>();
    action->request()->setNum(count);
    action->request()->setSeedId(_seed->getId());
    return action;
}

void XUIPlant_buyBar::serviceFinished(const std::string& message) {
    XWq3PopUpLabel::showReward(message);
    hideByDefaultAnim();
}

// ---------------------------------------------------------------- selling

static constexpr const char* saleFailed = "出售种子失败！";

bool XUIPlantSaleBar::init(XCAsObject* row) {
    if (!row) return false;
    _seed = seedOf(row->getPropertyStdStr("seedId"));
    // Becomes the slider's maximum when the view loads.
    _stock = row->getPropertyInt("count");
    return _seed && init();
}

XActionDefault* XUIPlantSaleBar::createSale(Goods goods, int count) const {
    auto* action = XActionDefault::create<XCRPlantSell>();
    action->request()->setCount(count);
    action->request()->setSeedId(_seed->getId());
    // The enum's own value is sent, 0 for seeds and 1 for fruits, so the order of Goods is part of
    // the request.
    action->request()->setSeedOrFruit(static_cast<int>(goods));
    return action;
}

void XUIPlantSaleBar::sold(Goods goods, const std::string& message) {
    hideByDefaultAnim();
    XUIPlant_warehouse* warehouse = XUILogicManager::sharedManger()->getXUIPlant_warehouse();
    // The warehouse may be gone by the time the answer comes; the message is then dropped.
    if (!warehouse) return;
    if (goods == Seeds) warehouse->seedClicked2();
    else warehouse->fruitClicked2();
    warehouse->postMsg(message);
}

void XUIPlant_sellSeedBar::showCount(long long count) {
    getSellNum()->setString(std::to_string(count));
    // Multiplies before halving, so that rounding costs the total at most half a coin: 3 seeds at
    // 5 give 15 / 2 = 7, not 3 * 2 = 6.
    getMoney()->setString(std::to_string(count * _seed->getPrice() / 2));
}

void XUIPlant_sellSeedBar::sellSeedMaxClicked(Ref*) { chooseMaximum(); }
void XUIPlant_sellSeedBar::sellSeedMinClicked(Ref*) { chooseOne(); }
void XUIPlant_sellSeedBar::sellSeedClicked(Ref*) { confirm(saleFailed); }

void XUIPlant_sellFruitBar::viewDidLoad() {
    if (!farmSettings().getIsOpenMiniGameTop()) {
        setAllVisible({getLabel2(), getIntegral()}, false);
        // Closes the gap that the hidden points leave. The shift is relative, so running it twice
        // would move the labels by 40.
        for (Node* moved : {getLabel1(), getSellNum()}) moved->setPosition(moved->getPosition() + Vec2{20, 0});
    }
    createSlider(getSellFruitSliderContainer(), _stock);
}

void XUIPlant_sellFruitBar::showCount(long long count) {
    getSellNum()->setString(std::to_string(count));
    getCrop()->setString(std::to_string(count * _seed->getCrop()));
    getIntegral()->setString(std::to_string(count * _seed->getIntegral()));
}

void XUIPlant_sellFruitBar::sellFruitMaxClicked(Ref*) { chooseMaximum(); }
void XUIPlant_sellFruitBar::sellFruitMinClicked(Ref*) { chooseOne(); }
void XUIPlant_sellFruitBar::sellFruitClicked(Ref*) { confirm(saleFailed); }

// The server reports as a success that it has exchanged nothing.
void XUIPlant_sellFruitBar::serviceFinished(const std::string& message) {
    // Compared word for word with the server's text; any other wording counts as a sale. On a
    // match the bar stays open with its count.
    if (message == "正在结算排行榜！暂停兑换果实~") return XLPostMessage(message);
    sold(Fruits, message);
}
