#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

// One offer of the automatic supplement: so many days for so much gold.
class XUIAutoSoldiersSupplementUnit : public XLXUINode {
    XL_LAYOUT(XUIAutoSoldiersSupplementUnit, XLXUINode, "building_auto_barrack_unit")
    XL_NODE(XLLabelTTF, LabelGold)
    XL_NODE(XLMenuItem, Button)

    void refreshDate(Ref* item);
};
