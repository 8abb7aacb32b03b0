/*
 * Offers a base page for the boxes: it handles the buttons and can write the counts, while a
 * derived page decides what a click does.
 */
#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"

// A row of the seven boxes, each with the number that the player owns.
class BoxCountsPage : public XNodeProfilePage {
    XL_CLASS(BoxCountsPage, XNodeProfilePage)
    XL_NODE(XLLabelTTF, LabelBai)
    XL_NODE(XLLabelTTF, LabelLu)
    XL_NODE(XLLabelTTF, LabelLan)
    XL_NODE(XLLabelTTF, LabelHuang)
    XL_NODE(XLLabelTTF, LabelHong)
    XL_NODE(XLLabelTTF, LabelZi)
    XL_NODE(XLLabelTTF, LabelCheng)
    XL_HANDLER(buttonClickedBai)
    XL_HANDLER(buttonClickedLu)
    XL_HANDLER(buttonClickedLan)
    XL_HANDLER(buttonClickedHuang)
    XL_HANDLER(buttonClickedHong)
    XL_HANDLER(buttonClickedZi)
    XL_HANDLER(buttonClickedCheng)

protected:
    // Receives 1 to 7; does nothing unless overridden.
    virtual void colorClicked(int /*color*/) {}
    int countOf(int color) const;
    // This class doesn't call it, so a derived page has to choose when the labels are refreshed.
    void showCounts();
};
