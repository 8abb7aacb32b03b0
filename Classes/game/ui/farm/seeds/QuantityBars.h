// How many seeds to buy, and how many seeds or fruits to sell.
#pragma once

#include "game/model/farm/FarmRecords.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XWq3SimpleSlider;

class XUIPlantQuantityBar : public XLUIViewController {
    XL_CLASS(XUIPlantQuantityBar, XLUIViewController)
    XL_HANDLER(outClicked)

protected:
    // For viewDidLoad. It begins at 1, or stays at 0 when not even one can be had.
    void createSlider(Node* container, int maximum);
    void chooseMaximum();
    // Also where not even one can be had; the server then says why.
    void chooseOne();
    // With a count of 0 the player reads the failure instead.
    void confirm(const char* failure);

    virtual void showCount(long long /*count*/) {}
    virtual XActionDefault* createRequest(int /*count*/) { return nullptr; }
    virtual void serviceFinished(const std::string& /*message*/) {}

    RefPtr<XCISeed> _seed;

private:
    void sliderChange(Ref*);
    void setCount(int count);

    XWq3SimpleSlider* _slider = nullptr;  // in its container
    int _count = 0;
};

class XUIPlant_buyBar : public XUIPlantQuantityBar {
    XL_PANEL(XUIPlant_buyBar, XUIPlantQuantityBar, "plant_BuyBar")
    XL_NODE(XLLabelTTF, BuyNum)
    XL_NODE(XLLabelTTF, Money)
    XL_NODE(XLNode, BuySeedSliderContainer)
    XL_HANDLER(buySeedMaxClicked)
    XL_HANDLER(buySeedMinClicked)
    XL_HANDLER(buySeedClicked)

    using XUIPlantQuantityBar::init;
    virtual bool init(XCISeed* seed);
    void viewDidLoad() override;

protected:
    void showCount(long long count) override;
    XActionDefault* createRequest(int count) override;
    void serviceFinished(const std::string& message) override;
};

class XUIPlantSaleBar : public XUIPlantQuantityBar {
    XL_CLASS(XUIPlantSaleBar, XUIPlantQuantityBar)
    XL_NODE(XLLabelTTF, SellNum)

    using XUIPlantQuantityBar::init;
    // A row of the warehouse. False for one of an unknown seed.
    virtual bool init(XCAsObject* row);

protected:
    enum Goods { Seeds, Fruits };
    XActionDefault* createSale(Goods goods, int count) const;
    // Closes the bar, and lets the warehouse show what is left.
    void sold(Goods goods, const std::string& message);

    int _stock = 0;
};

class XUIPlant_sellSeedBar : public XUIPlantSaleBar {
    XL_PANEL(XUIPlant_sellSeedBar, XUIPlantSaleBar, "plant_sellSeed")
    XL_NODE(XLLabelTTF, Money)
    XL_NODE(XLNode, SellSeedSliderContainer)
    XL_HANDLER(sellSeedMaxClicked)
    XL_HANDLER(sellSeedMinClicked)
    XL_HANDLER(sellSeedClicked)

    void viewDidLoad() override { createSlider(getSellSeedSliderContainer(), _stock); }

protected:
    void showCount(long long count) override;
    XActionDefault* createRequest(int count) override { return createSale(Seeds, count); }
    void serviceFinished(const std::string& message) override { sold(Seeds, message); }
};

class XUIPlant_sellFruitBar : public XUIPlantSaleBar {
    XL_PANEL(XUIPlant_sellFruitBar, XUIPlantSaleBar, "plant_sellFruit")
    XL_NODE(XLLabelTTF, Crop)
    XL_NODE(XLLabelTTF, Integral)
    XL_NODE(XLLabelTTF, Label1)  // the captions of count, points and grain
    XL_NODE(XLLabelTTF, Label2)
    XL_NODE(XLLabelTTF, Label3)
    XL_NODE(XLNode, SellFruitSliderContainer)
    XL_HANDLER(sellFruitMaxClicked)
    XL_HANDLER(sellFruitMinClicked)
    XL_HANDLER(sellFruitClicked)

    void viewDidLoad() override;

protected:
    void showCount(long long count) override;
    XActionDefault* createRequest(int count) override { return createSale(Fruits, count); }
    void serviceFinished(const std::string& message) override;
};
