#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

class XCAsObject;

// The details of one member. Anybody can press its buttons: the server knows who may appoint and expel.
class XNodeMyJTMemberInfo : public XLXUINode {
    XL_LAYOUT(XNodeMyJTMemberInfo, XLXUINode, "jt_member_panelR")
    void loadData(XCAsObject* member);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelLastActiveTime)
    XL_NODE(XLLabelTTF, LabelLV)
    XL_NODE(XLLabelTTF, LabelTitle)
    XL_NODE(XLLabelTTF, LabelProc)
    XL_NODE(XLLabelTTF, LabelContr)
    XL_NODE(XLLabelTTF, LabelContrLv)
    XL_NODE(XLLabelTTF, LabelStatus)
    XL_NODE(XLLabelTTF, LabelSingleDes)
    XL_VALUE(XCAsObject*, DataObj)

    XL_HANDLER(btnAppointClick)
    XL_HANDLER(btnExpelClick)

private:
    void handleExp();
};
