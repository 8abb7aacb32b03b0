// The two pages of the farm's warehouse: a list of what is there, the details of the selected row, and the way to sell it.
#pragma once

#include "game/ui/farm/seeds/SeedDetails.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XLUIViewController;

class XNodeWarehousePage : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(XNodeWarehousePage, XLXUINode)
    XL_NODE(XLNode, Seeds)
    XL_NODE(XLNode, SeedHead)
    XL_NODE(XLLabelTTF, SeedName)
    XL_NODE(XLLabelTTF, SeedLevel)
    XL_NODE(XLLabelTTF, ShuoMing)
    XL_NODE(XLMenuItem, SellClick)
    XL_HANDLER(sellClicked)

    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    // Asks the server for the rows, which the answer has under this key.
    bool initWithRows(const char* key, const char* emptyMessage);
    // Null hides them.
    virtual void showDetails(const XCISeed* /*seed*/) {}
    virtual XLUIViewController* createSaleBar(XCAsObject* /*row*/) { return nullptr; }

private:
    void selectSeed(const XCISeed* seed);

    XLTableView* _table = nullptr;  // in Seeds
};

class XNodePlant_warehouseSeed : public XNodeWarehousePage {
    XL_LAYOUT(XNodePlant_warehouseSeed, XNodeWarehousePage, "plant_warehouseSeed")
    XL_NODE(XLLabelTTF, MaturingTime)
    XL_NODE(XLLabelTTF, Price)
    XL_NODE(XLLabelTTF, Text1)
    XL_NODE(XLLabelTTF, Text2)
    XL_NODE(XLLabelTTF, Text3)

    using XNodeWarehousePage::init;
    bool init() override { return initWithRows("seeds", "没有种子了 快去商店购买吧"); }
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void showDetails(const XCISeed* seed) override;
    XLUIViewController* createSaleBar(XCAsObject* row) override;
};

class XNodePlant_warehouseFruit : public XNodeWarehousePage {
    XL_LAYOUT(XNodePlant_warehouseFruit, XNodeWarehousePage, "plant_warehouseFruit")
    XL_NODE(XLLabelTTF, Text)

    using XNodeWarehousePage::init;
    bool init() override { return initWithRows("fruits", "没有成熟的果实了 快去种植采收吧"); }
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void showDetails(const XCISeed* seed) override;
    XLUIViewController* createSaleBar(XCAsObject* row) override;
};
