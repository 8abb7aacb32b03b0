/*
 * Keeps a table of goods, for which a subclass supplies the rows through createRow. The subclass
 * has to call createList in its init, because refreshNode and profileChanged use the table without
 * testing it. Turning to a category replaces the items, while a change of the profile only
 * refreshes the rows that are there.
 */
#include "game/ui/workshop/XNodeWorkshopPage.h"

#include "game/ui/workshop/XModelGoodsUnit.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeWorkshopPage)

void XNodeWorkshopPage::createList(Node* container) {
    _table = XLTableView::createIn(container, this);
    _table->setDefaultSelected(false);
}

void XNodeWorkshopPage::refreshNode(int goodsType) {
    _goodsType = goodsType;
    _table->setItems(goodsOfCategory(_goodsType), false);
}

void XNodeWorkshopPage::profileChanged() {
    if (!_table->getItems()) return;  // it has not been turned to yet
    for (Ref* goods : *_table->getItems()) {
        // A cell without a row of this type is passed over.
        if (auto* row = as<XModelGoodsUnit>(_table->getCellFromItem(goods)->getContent())) row->refreshUnit();
    }
}

void XNodeWorkshopPage::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XModelGoodsUnit* row = createRow();
    // The base createRow returns null, which leaves the cell without content.
    if (row) row->loadData(as<XCIGoods>(cell->getItem()));
    cell->setContent(row);
}

void XNodeWorkshopPage::showHelp(Ref* button) {
    XWq3TipNode::show(button,
                      XLLocal::localized("作坊可以生产瓷器、铜器、丝绸、铁器、书法、绘画和科技等十九种商品，"
                                         "生产的商品可以选择卖出得到银币，也可以选择通过丝绸之路交换西域的奇珍异石。"
                                         "这些宝石有些可以镶嵌在装备上提升装备的属性，"
                                         "有些可以抵挡眩晕、睡眠、混乱、减怒效果，有些可以辅助战斗。"),
                      {334, 84});
}
