#pragma once

#include "game/ui/legionwar/XUIJTPosition_War.h"
#include "xlib/widget/XLGraph.h"

// An enemy in the war of legions: how he has held out, what there is to win, and the attack on him.
class XUIJTCtrlEnemy_War : public XUIJTPosition_War {
    XL_PANEL(XUIJTCtrlEnemy_War, XUIJTPosition_War, "jt_user_battle_enemy", dimmed)
    void viewDidLoad() override;
    void refreshUI() override;

    XL_NODE(XLLabelTTF, EnemyName)
    XL_NODE(XLLabelTTF, TimesNum)  // how often he was attacked
    XL_NODE(XLMenuItem, FightStatus)
    XL_NODE(XLMenuItem, Supplement)
    XL_NODE(XLGraph, FlagOne)  // the flags of the best attack on him
    XL_NODE(XLGraph, FlagTwo)
    XL_NODE(XLGraph, FlagThree)
    XL_NODE(XLLabelTTF, WarCoin)
    XL_NODE(XLLabelTTF, WarToken)
    XL_NODE(XLLabelTTF, WarExploits)
    XL_NODE(XLLabelTTF, WarPrestige)
    XL_NODE(XLLabelTTF, SpecialGold)

    XL_HANDLER(btnFightClick)
    XL_HANDLER(btnSupplement)

private:
    void handlUi(XActionDefault* answered) override;
    void supplementBack(bool yes, int);
};
