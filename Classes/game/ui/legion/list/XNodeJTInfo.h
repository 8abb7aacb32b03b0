#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

class XCAsObject;

// The details of one legion in the list, where a player without one can apply.
class XNodeJTInfo : public XLXUINode {
    XL_LAYOUT(XNodeJTInfo, XLXUINode, "jt_list_panelL_R")
    bool init() override;
    void loadData(XCAsObject* legion);

    XL_NODE(XLMenuItem, BtnRequest)
    XL_NODE(XLLabelTTF, LabelJtName)
    XL_NODE(XLLabelTTF, LabelJtLv)
    XL_NODE(XLLabelTTF, LabelCountryName)
    XL_NODE(XLLabelTTF, LabelJTDescript)
    XL_NODE(XLLabelTTF, LabelJTmenberName)  // of the leader
    XL_NODE(XLLabelTTF, LabelRankName)
    XL_NODE(XLLabelTTF, LabelMenber)
    XL_VALUE(XCAsObject*, DataObj)

    XL_HANDLER(btnRequestClick)

private:
    void handleS() { getBtnRequest()->setEnabled(false); }
};
