/*
 * Lets the player choose an amount for each of three deals and sends the chosen one as a request.
 * The amounts in _rows are the state that counts: sliders and buttons change them through choose,
 * and refreshUI draws sliders and labels from them. When the profile changes or a trade is
 * answered, refreshData first fits amounts and slider ranges to what is possible now.
 */
#include "game/ui/market/XNodeTrade.h"

#include "game/model/building/XCGMarkeDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/market/CropTrade.h"

#include <cmath>

XL_REGISTER(XNodeTrade)

static const XCGMarkeDefinition* market() { return XGlobalDefinition::sharedInstance()->getMarkeDefinition(); }

bool XNodeTrade::init() {
    if (!XNodeProfilePage::init()) return false;
    // All rows must exist before refreshData. Its labels read _rows with operator[], which would
    // otherwise add a row without a slider, and the next pass over the rows would use that null
    // pointer.
    addRow(BlackMarket, getBMCropSliderContainer());
    addRow(Sell, getSellCropSliderContainer());
    addRow(Buy, getBuyCropSliderContainer());
    refreshData();
    return true;
}

void XNodeTrade::addRow(Deal deal, Node* container) {
    // The three sliders share one handler, which tells them apart by the tag set below.
    _rows[deal].slider = XWq3SimpleSlider::createIn(container, this, &XNodeTrade::sliderBMCropChanged);
    _rows[deal].slider->setTag(deal);
}

// Works from the current profile on every call. Take 100 coins, 900 crop of at most 1000, and 450
// traded of a limit of 500, with both prices at 0.5. Selling allows 50, the rest of the limit.
// Buying allows 50 as well, though the coins would pay for 200 and there is room for 100. The
// black market ignores the limit and allows 100.
int XNodeTrade::getMost(Deal deal) const {
    const XCUserProfile* player = getProfile();
    const CropTrade trade{.coin = player->getCoin(),
                          .crop = player->getCrop(),
                          .maxCrop = player->getAttrMaxCrop(),
                          .limit = player->getCropTradingLimit(),
                          .traded = player->getCropTradingNum()};
    if (deal == Sell) return trade.mostToSell();
    return deal == Buy ? trade.mostToBuy(market()->getCropPrice()) : trade.mostOnBlackMarket(market()->getCropBlackMarketPrice());
}

// ---------------------------------------------------------------- showing

void XNodeTrade::refreshData() {
    for (auto& [deal, row] : _rows) {
        // A choice is lowered when it no longer fits, but not raised: with 50 possible, 80 becomes
        // 50 and 20 stays 20.
        row.amount = std::min(row.amount, getMost(deal));
        row.slider->setMinMaxValue(0, getMost(deal), row.amount);
    }
    refreshUI();
}

void XNodeTrade::refreshUI() {
    getLabelCropPrice()->setNumber("%.2f", market()->getCropPrice());
    getLabelCropBMPrice()->setNumber("%.2f", market()->getCropBlackMarketPrice());
    getLabelSellCropLimit()->setNumber(getProfile()->getCropTradingLimit());
    getLabelHasBuy()->setNumber(getProfile()->getCropTradingNum());
    for (auto& [deal, row] : _rows) row.slider->setValue(row.amount);

    const auto worth = [this](Deal deal, float price) { return static_cast<float>(_rows[deal].amount) * price; };
    getLabelSellCrop()->setNumber(_rows[Sell].amount);
    getLabelBuyCrop()->setNumber(_rows[Buy].amount);
    getLabelBMCrop()->setNumber(_rows[BlackMarket].amount);
    // Proceeds are cut off, costs are rounded.
    getLabelSellCropMoney()->setNumber("%.0f", std::trunc(worth(Sell, market()->getCropPrice())));
    // For example, 7 crop at 0.25 are worth 1.75: selling them shows 1, buying them shows 2.
    getLabelBuyCropMoney()->setNumber("%.0f", worth(Buy, market()->getCropPrice()));
    getLabelBMMoney()->setNumber("%.0f", worth(BlackMarket, market()->getCropBlackMarketPrice()));
}

// ---------------------------------------------------------------- choosing

void XNodeTrade::choose(Deal deal, int amount) {
    // The amount is not checked here; callers pass 0, the result of getMost or a slider's value.
    _rows[deal].amount = amount;
    refreshUI();
}

void XNodeTrade::sliderBMCropChanged(Ref* sender) {
    if (const auto* slider = as<XLSlider>(sender)) choose(Deal(slider->getTag()), slider->getValue());
}

void XNodeTrade::buttonSellCropMinClicked(Ref*) { choose(Sell, 0); }
void XNodeTrade::buttonSellCropMaxClicked(Ref*) { choose(Sell, getMost(Sell)); }
void XNodeTrade::buttonBuyCropMinClicked(Ref*) { choose(Buy, 0); }
void XNodeTrade::buttonBuyCropMaxClicked(Ref*) { choose(Buy, getMost(Buy)); }
void XNodeTrade::buttonBMMinClicked(Ref*) { choose(BlackMarket, 0); }
void XNodeTrade::buttonBMMaxClicked(Ref*) { choose(BlackMarket, getMost(BlackMarket)); }

// ---------------------------------------------------------------- trading

void XNodeTrade::buttonSellCropClicked(Ref*) { dealOpenly(Sell, market()->getCropDealTypeIdSell()); }
void XNodeTrade::buttonBuyCropClicked(Ref*) { dealOpenly(Buy, market()->getCropDealTypeIdBuy()); }

void XNodeTrade::dealOpenly(Deal deal, int typeId) {
    // An amount of 0, as when nothing can be traded, sends no request.
    if (_rows[deal].amount < 1) return;
    auto* action = XActionDefault::create<XCRCropDeal>();
    action->request()->setDealTypeId(typeId);
    action->request()->setNum(_rows[deal].amount);
    send(action);
}

void XNodeTrade::buttonBMBuyCropClicked(Ref*) {
    if (_rows[BlackMarket].amount < 1) return;
    auto* action = XActionDefault::create<XCRCropBlackMarketBuy>();
    action->request()->setNum(_rows[BlackMarket].amount);
    send(action);
}

void XNodeTrade::send(XActionDefault* action) {
    action->setPopUpAtts(nullptr);
    action->send(this, &XNodeTrade::refreshData);
}
