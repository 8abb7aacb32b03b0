#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// One offer of the automatic supplement: so many days for so much gold.
class XUIAutoSoldiersSupplementUnit : public XLXUIRow {
    XL_LAYOUT(XUIAutoSoldiersSupplementUnit, XLXUIRow, "building_auto_barrack_unit")
    XL_NODE(XLLabelTTF, LabelGold)

    void refreshDate(Ref* item);
};
