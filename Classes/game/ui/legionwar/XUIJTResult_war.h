#pragma once

#include "xlib/panel/XLUIViewController.h"

class XCAsObject;

// How a war of legions has ended, and what the player has got of it.
class XUIJTResult_war : public XLUIViewController {
    XL_PANEL(XUIJTResult_war, XLUIViewController, "jt_war_end", dimmed)
    using XLUIViewController::init;
    bool init() override;
    // Once it is shown. The attacks are those of the stored war.
    void loadData(const XCAsObject* end);

    XL_NODE(XLLabelTTF, WarResult)
    XL_NODE(XLLabelTTF, OneFlag)  // of the player's legion
    XL_NODE(XLLabelTTF, TwoFlag)
    XL_NODE(XLLabelTTF, OneName)
    XL_NODE(XLLabelTTF, TwoName)
    XL_NODE(XLLabelTTF, FightCoin)  // the spoils of his own attacks
    XL_NODE(XLLabelTTF, FightPrestige)
    XL_NODE(XLLabelTTF, WarCoin)
    XL_NODE(XLLabelTTF, WarPrestige)
    XL_NODE(XLLabelTTF, WarExploits)
    XL_NODE(XLLabelTTF, WarToken)
    XL_NODE(XLLabelTTF, SpecialGold)
    XL_NODE(XLLabelTTF, AtkNumSumLeft)
    XL_NODE(XLLabelTTF, AtkNumLeft)
    XL_NODE(XLLabelTTF, AtkNumSumRight)
    XL_NODE(XLLabelTTF, AtkNumRight)

    XL_HANDLER(btnCloseClick)
};
