// The lords of the arena. A cell is given the server's object with setDataObj, and shows it with loadData.
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

// His place on the ladder.
int arenaRankOf(const XCAsObject* lord);

// A row of the ladder.
class XNodeYanwuCellL : public XWq3CellItem {
    XL_LAYOUT(XNodeYanwuCellL, XWq3CellItem, "yanwu_rankCell_L")
    XL_VALUE(XCAsObject*, DataObj)
    void loadData();

    XL_NODE(XLLabelTTF, RankLvLabel)
    XL_NODE(XLLabelTTF, NameLabel)
    XL_NODE(XLLabelTTF, LvLabel)
    XL_NODE(XLGraph, RankGraph)
    XL_NODE(XLGraph, CountryFlagGraph)
};

// The card of one whom the player may challenge.
class XNodeYanwuCellR : public XLXUINode {
    XL_LAYOUT(XNodeYanwuCellR, XLXUINode, "yanwu_rankCell_R")
    XL_VALUE(XCAsObject*, DataObj)
    void loadData();

    XL_NODE(XLMenuItem, BtnChallenge)
    XL_NODE(XLLabelTTF, RankLabel)
    XL_NODE(XLLabelTTF, NameLabel)
    XL_NODE(XLLabelTTF, LvLabel)
    XL_NODE(XLGraph, HeadGraph)
    XL_HANDLER(btnChallengeClick)

private:
    void bindConfirm(bool confirmed);
    void challenge() const;
};
