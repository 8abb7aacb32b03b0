/*
 * Fills a row in two steps: loadData sets name and picture once from the specification, and
 * refreshUnit sets level and stock from what the player owns, as often as that changes. Subclasses
 * extend refreshUnit for their own labels and buttons.
 */
#include "game/ui/workshop/XModelGoodsUnit.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XModelGoodsUnit)

void XModelGoodsUnit::loadData(XCIGoods* goods) {
    constexpr int nameTag = 4;
    if (!goods) return;
    setDataObj(goods);
    // Must be set before refreshUnit, which finds the player's goods by this index.
    _goodsIndex = XLStringUtil::str2int(goods->getExchangeType());
    getXuiNode()->tsetString(nameTag, goods->getName());
    if (XLGraph* icon = commonPicture(XLStringUtil::str2int(goods->getIcon()))) {
        icon->setPosition(XLNodeUtil::getPointCenter(getIcoLabel()));
        // The negative order draws the icon beneath the label's own picture.
        getIcoLabel()->addChild(icon, -1);
    }
    refreshUnit();
}

void XModelGoodsUnit::refreshUnit() {
    getLveLabel()->setNumber(getPGoods() ? getPGoods()->getLevel() : 0);
    getNumLabel()->setNumber(getStock());
}

void XModelGoodsUnit::enableButton(int tag, bool enabled) {
    if (XLMenuItem* button = getXuiNode()->tgetXLMenuItem(tag, true)) button->setEnabled(enabled);
}
