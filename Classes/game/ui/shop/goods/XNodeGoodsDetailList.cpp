/*
 * Runs a list of goods with a details panel and a trade button. A click on a cell moves the frame,
 * stores the row in _selected, resets the button and lets the derived class's select fill the
 * panel, usually through showDetails. The button then acts on _selected alone, so refill must
 * either select again or clear it.
 */
#include "game/ui/shop/goods/XNodeGoodsDetailList.h"

#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/goods/PricedPanels.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/shop/goods/BundlePanels.h"
#include "game/ui/shop/goods/XNodeShopItemCell.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeGoodsDetailList)

bool XNodeGoodsDetailList::init(Array* goods) {
    if (!XLXUINode::init()) return false;
    // Comes before setItems, which selects the first row; disabling the button afterwards would
    // undo what that selection set.
    getTradeButton()->setEnabled(false);
    _table = XLTableView::createIn(getItemsContainer(), this, "暂无商城信息");
    _table->setItems(goods, true);
    return true;
}

void XNodeGoodsDetailList::refill(const Array* goods) {
    Touches::get().interruptAll();  // a finger on the button has not seen the new terms
    // If the selected goods are still there, their cell is clicked again, which rebuilds the
    // stored row, panel and button from the new terms.
    if (refillKeepingOnlyRecord(_table.get(), goods)) return tableViewCellClicked(_table.get(), _table->getSelectedCell());
    // With no stored row, buttonTradeClicked returns at once.
    _selected.reset();
    getClipZone()->removeAllChildren();
    getTradeButton()->setEnabled(false);
}

void XNodeGoodsDetailList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const GoodsRow row(as<XCAsObject>(cell->getItem()));
    // The row passed keeps its own terms, but the amounts are the activity's if one runs now or
    // tomorrow.
    cell->setContent(
        XNodeShopItemCell::createFor(row, row.withActivityTermsIf(row.isActivity || row.isTomorrowActivity).amounts()));
}

void XNodeGoodsDetailList::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr int framePicture = 822, frameTag = 1000;
    // The frame belongs to the cell clicked before and may have gone with it, hence the weak
    // pointer and the check.
    if (_frame) _frame->removeFromParent();
    XLGraph* frame = commonPicture(framePicture);
    frame->setPosition(cell->getPointCenter());
    cell->addChild(frame, -1, frameTag);
    _frame = frame;

    // This reference points into _selected, so it holds until the next click or refill; a select
    // override must not cause either while it still uses the row.
    const GoodsRow& row = _selected.emplace(as<XCAsObject>(cell->getItem()));
    XNodePricedInfo::offerToBuy(getTradeButton());
    select(row, cell);
    // Has to follow select, which may caption or disable the button. A disabled one keeps its
    // caption; an enabled one for goods that cannot be bought offers the ways to get them.
    if (!row.canBuy && getTradeButton()->isEnabled()) setTradeCaption("获取途径", true);
}

// Resource and Package panels work out their price from the row itself, so price and currency are
// not passed to them. An unknown kind gives null.
static Node* createDetails(const GoodsRow& row, double price, int currency) {
    const std::string kind = row.kind();
    if (kind == "Equip") return XNodeShopEquipeInfo::create(goodsSpec<XCIEquip>(row.goods), price, currency);
    if (kind == "Hero") return XNodeShopHeroInfo::create(goodsSpec<XCIHero>(row.goods), price, currency);
    if (kind == "ShopGood") return XNodeShopShopGoodInfo::create(goodsSpec<XCIShopGood>(row.goods), price, currency);
    if (kind == "Tool") return XNodeShopToolInfo::create(goodsSpec<XCITool>(row.goods), price, currency);
    if (kind == "Talent") return XNodeShopTalentInfo::create(row.data.get(), price, currency);
    if (kind == "Resource") return XNodeShopMallResourceInfo::create(row.data.get());
    if (kind == "Package") return XNodeShopMallPackageInfo::create(row.data.get());
    if (kind != "InlayItem") return nullptr;
    return XNodeShopInlayInfo::create(goodsSpec<XCIInlayItem>(row.goods), price, currency,
                                      row.data->getPropertyStdStr("descriptionAdd"));
}

XNodePricedInfo* XNodeGoodsDetailList::showDetails(const GoodsRow& row, double price, CurrencyType currency) {
    Node* panel = createDetails(row, price, currency);
    if (panel) slideCardIn(getClipZone(), panel);
    else getClipZone()->removeAllChildren();
    return as<XNodePricedInfo>(panel);
}

void XNodeGoodsDetailList::setTradeCaption(const char* caption, bool isEnabled) {
    XNodePricedInfo::setTradeCaption(getTradeButton(), caption, isEnabled);
}

void XNodeGoodsDetailList::buttonTradeClicked(Ref* sender) {
    if (!_selected) return;
    // The request goes out without a question.
    if (_selected->canBuy) return request();
    std::string text;
    int count = 0;
    // Ways "a,b" become the lines "1、a" and "2、b", and the tip is 20 * 2 + 120 = 160 high.
    for (const std::string& way : XLStringUtil::split(_selected->ways, ','))
        text += XLLocal::localized_f("%d、%s", ++count, way.c_str()) + "\n";
    XWq3TipNode::showm(sender, text, Size(300, 20.0f * count + 120), -300, 0);
}
