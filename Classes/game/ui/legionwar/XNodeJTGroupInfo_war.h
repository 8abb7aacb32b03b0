#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

class XCAsObject;

// Who holds a position on the war's map: his name, number and VIP badge, and the flags that he has lost.
class XNodeJTGroupInfo_war : public XLXUINode {
    XL_LAYOUT(XNodeJTGroupInfo_war, XLXUINode, "jt_groupInfo_war")
    // It is laid out for an enemy. A friend has his badge and number the other way round.
    void loadData(const XCAsObject* player, bool isFriend);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLGraph, FlagOne)  // lost
    XL_NODE(XLGraph, FlagTwo)
    XL_NODE(XLGraph, FlagThree)
    XL_NODE(XLGraph, FlagOneAn)  // not lost
    XL_NODE(XLGraph, FlagTwoAn)
    XL_NODE(XLGraph, FlagThreeAn)
    XL_NODE(XLLabelTTF, Ranking)
    XL_NODE(XLNode, IconVip)
    XL_NODE(XLNode, IconVipNum)

private:
    void showLostFlags(int lost);
    void showVip(int state, bool isFriend);
};
