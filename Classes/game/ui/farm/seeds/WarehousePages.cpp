/*
 * Shows the stock of seeds or fruits, the details of the selected row and a bar to sell from it.
 * The base class requests the rows and handles selection, while the two pages supply the cells,
 * the details and the sale bar. A click on a row looks up its seed, which decides both the details
 * and whether the sale button works.
 */
#include "game/ui/farm/seeds/WarehousePages.h"

#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/farm/Farm.h"
#include "game/ui/farm/seeds/QuantityBars.h"
#include "game/ui/farm/seeds/SeedCells.h"
#include "game/ui/window/PageContent.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeWarehousePage)
XL_REGISTER(XNodePlant_warehouseSeed)
XL_REGISTER(XNodePlant_warehouseFruit)

bool XNodeWarehousePage::initWithRows(const char* key, const char* emptyMessage) {
    if (!XLXUINode::init()) return false;
    _table = createTileList(getSeeds(), this, emptyMessage);
    // Starts with the details hidden and the sale button off, until a row is clicked.
    selectSeed(nullptr);
    askForContent(this, XActionDefault::create<XCRPlantInitWarehouse>(),
                  [this, key](XActionDefault* answer) { _table->setItems(answer->getData()->getPropertyArray(key), true); });
    return true;
}

void XNodeWarehousePage::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // An unknown id gives null, which clears the details and disables the sale.
    selectSeed(seedOf(rowOf(cell)->getPropertyStdStr("seedId")));
}

void XNodeWarehousePage::selectSeed(const XCISeed* seed) {
    getSellClick()->setEnabled(seed);
    showDetails(seed);
}

void XNodeWarehousePage::sellClicked(Ref*) {
    // The bar refuses a null row or an unknown seed, and then nothing opens.
    if (XLUIViewController* bar = createSaleBar(as<XCAsObject>(_table->getSelectedItem()))) bar->showByDefaultAnim();
}

// ---------------------------------------------------------------- seeds

void XNodePlant_warehouseSeed::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XNodeCell_warehouseSeed>(cell);
}

void XNodePlant_warehouseSeed::showDetails(const XCISeed* seed) {
    const SeedDetails details = SeedDetails::ofSeeds(*this);
    // The sale price of a single seed, rounded down: a price of 5 shows 2. The sale bar halves the
    // total instead, so two such seeds bring 5 there.
    if (seed) details.showSeed(*seed, seed->getPrice() / 2);
    else details.hide();
}

XLUIViewController* XNodePlant_warehouseSeed::createSaleBar(XCAsObject* row) { return XUIPlant_sellSeedBar::create(row); }

// ---------------------------------------------------------------- fruits

void XNodePlant_warehouseFruit::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XNodeCell_warehouseFruit>(cell);
}

void XNodePlant_warehouseFruit::showDetails(const XCISeed* seed) {
    // The growing time and price are left null, as this page has no nodes for them.
    const SeedDetails details{.head = getSeedHead(),
                              .name = getSeedName(),
                              .level = getSeedLevel(),
                              .description = getShuoMing(),
                              .captions = {getText()}};
    if (seed) details.showFruit(*seed);
    else details.hide();
}

// The row carries the seed's id and the count, from which the bar takes its limit.
XLUIViewController* XNodePlant_warehouseFruit::createSaleBar(XCAsObject* row) { return XUIPlant_sellFruitBar::create(row); }
