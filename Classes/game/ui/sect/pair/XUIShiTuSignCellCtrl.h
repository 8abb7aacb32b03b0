#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"

// One day of the calendar, with its reward.
class XUIShiTuSignCellCtrl : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuSignCellCtrl, XWq3CellItem, "shitu_sign_cell")
    XL_NODE(XLGraph, HasGet)
    XL_NODE(XLGraph, ButtonBackground)
    XL_NODE(XLLabelTTF, LabelCanGet)
    XL_VALUE(XCAsObject*, DataObj)

    using XWq3CellItem::init;
    bool init() override;
    // Only the own rewards can be collected.
    void loadData(XCAsObject* day, bool isOwn);

private:
    void addPicture(Node* picture, float scale = 1, Vec2 offset = {});
    void addAmount(const std::string& amount);
};
