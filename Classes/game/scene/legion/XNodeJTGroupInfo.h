#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

// Hangs on a seat of the gathering: its number, or who sits there and with what bonus.
class XNodeJTGroupInfo : public XLXUINode {
    XL_LAYOUT(XNodeJTGroupInfo, XLXUINode, "jt_groupInfo")
    XL_NODE(XLLabelTTF, LabelNum)
    XL_NODE(Node, NamePlate)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelAtk)
    XL_NODE(XLLabelTTF, LabelDef)
    XL_NODE(XLGraph, GraphCountry)
    XL_NODE(XLLabelTTF, LabelCountry)  // the first character of the name
    XL_NODE(XLGraph, GraphIsMe)

    void showFree();
    // With his flag, and no name yet.
    void showPlayer(const std::string& name, int country, bool isMe);
    void showBonus(int bonus);
    // Either his name or his flag.
    void showName(bool show);
};
