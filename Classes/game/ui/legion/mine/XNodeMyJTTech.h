#pragma once

#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The legion's five technologies, the two ways to raise one, and the ways to its pay.
class XNodeMyJTTech : public XNodeMyJTPage {
    XL_LAYOUT(XNodeMyJTTech, XNodeMyJTPage, "jt_tech")
    bool init() override;
    void refresh() override;
    // That of the open legion window, if there is one.
    static void refreshOpenPage();

    XL_NODE(XLGraph, GrahSel)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelLV)
    XL_NODE(XLLabelTTF, LabelProcess)
    XL_NODE(XLLabelTTF, LabelDescript)
    XL_NODE(XLMenuItem, BtnOficerTask)
    XL_NODE(XLMenuItem, BtnGetTask)
    XL_VALUE(Array*, TechArr)

    XL_HANDLER(btnSelClick)
    XL_HANDLER(btnLvupClick)
    XL_HANDLER(btnLvupGoldClick)
    XL_HANDLER(btnSetTaskClick)
    XL_HANDLER(btnOficerTaskClick)
    XL_HANDLER(btnGetTaskClick)

private:
    void handleR(XActionDefault* action);
    void confirmFinished(bool confirmed, int tag);

    WeakPtr<Node> _marker;
    int _selectedType = 0;
};
