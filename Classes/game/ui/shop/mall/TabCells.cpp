/*
 * Gives a mall tab its name and red dot, and marks the current one by drawing its button in normal
 * colours instead of grey.
 */
#include "game/ui/shop/mall/TabCells.h"

XL_REGISTER(XNodeShopTabCell)
XL_REGISTER(XNodeShopMallCell)
XL_REGISTER(XNodeShopTitleCell)

void XNodeShopTabCell::loadData(const std::string& name, bool isCurrent, bool hasRedDot) {
    getLabelName()->setString(name);
    getIconRed()->setVisible(hasRedDot);
    setCurrent(isCurrent);
}

void XNodeShopTabCell::setCurrent(bool isCurrent) {
    if (isCurrent) getButtonTab()->setNormalProgram();
    else getButtonTab()->setGrayProgram();
}
