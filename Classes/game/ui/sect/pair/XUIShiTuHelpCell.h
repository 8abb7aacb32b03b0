#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLMenuItem.h"

// An apprentice's call for help. His master fights from here, and he himself watches that fight.
class XUIShiTuHelpCell : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuHelpCell, XWq3CellItem, "shitu_help")
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLMenuItem, ButtonRespond)
    XL_HANDLER(buttonRespondClicked)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* call);

private:
    bool isMaster() const { return getDataObj()->getPropertyBool("是否是师父"); }
    void showText();
    void showButton();
};
