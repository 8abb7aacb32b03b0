#pragma once

#include "game/ui/legionwar/XUIJTPosition_War.h"
#include "xlib/widget/XLGraph.h"

// How a member of the player's legion has fought in the war: his two attacks, and the better of them.
class XUIJTCtrlFriend_War : public XUIJTPosition_War {
    XL_PANEL(XUIJTCtrlFriend_War, XUIJTPosition_War, "jt_user_battle", dimmed)
    void viewDidLoad() override;
    void refreshUI() override;

    XL_NODE(XLLabelTTF, FriendName)
    XL_NODE(XLLabelTTF, OneName)  // whom he attacked first
    XL_NODE(XLLabelTTF, TwoName)
    XL_NODE(XLGraph, Fone)  // the flags of the first attack
    XL_NODE(XLGraph, Ftwo)
    XL_NODE(XLGraph, Fthree)
    XL_NODE(XLGraph, Sone)  // of the second
    XL_NODE(XLGraph, Stwo)
    XL_NODE(XLGraph, Sthree)
    XL_NODE(XLGraph, Tone)  // of the best
    XL_NODE(XLGraph, Ttwo)
    XL_NODE(XLGraph, Tthree)

private:
    void handlUi(XActionDefault* answered) override;
};
