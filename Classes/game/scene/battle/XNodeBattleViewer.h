#pragma once

#include "game/model/battle/BattleRecords.h"
#include "xlib/node/XLNode.h"

// Opens the view of a past battle: the screen turns black and clears again.
class XNodeBattleViewer : public XLNode {
    XL_CLASS(XNodeBattleViewer, XLNode)
    XL_VALUE(XCPBattle*, Battle)
    void showByBattleUID(const std::string& uid);

private:
    RefPtr<Node> _curtain;
};
