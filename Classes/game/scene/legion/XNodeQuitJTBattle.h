#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XToolbarJT;

// The ways out of a city's battle, and the switch between names and flags.
class XNodeQuitJTBattle : public XLXUINode {
    XL_LAYOUT(XNodeQuitJTBattle, XLXUINode, "jt_battle_quit")
    using XLXUINode::init;
    bool init(XToolbarJT* toolbar);
    // Only the way back stays, and leads to the result.
    void showBattle();

    XL_NODE(XLMenuItem, BtnBack)
    XL_NODE(XLMenuItem, BtnQuit)
    XL_NODE(XLMenuItem, BtnTest)  // never shown
    XL_NODE(XLMenuItem, BtnShowBattleUserName)
    XL_HANDLER(btnBackClick)
    XL_HANDLER(btnQuitClick)
    XL_HANDLER(btnShowBattleUserNameClick)
    XL_HANDLER(btnTestClick)  // asks for the battle

private:
    void quitConfirmClick(bool yes, int tag);
    void handleQuitS();
    void handleBattleS(XActionDefault* action);

    XToolbarJT* _toolbar = nullptr;  // on which it lies
};
