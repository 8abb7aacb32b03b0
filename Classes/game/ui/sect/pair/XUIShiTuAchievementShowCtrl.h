#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLMenuItem.h"

// What the pair has achieved so far, and whether the apprentice may graduate.
class XUIShiTuAchievementShowCtrl : public XLXUINode {
    XL_LAYOUT(XUIShiTuAchievementShowCtrl, XLXUINode, "shitu_info_achieve_show")
    XL_NODE(XLLabelTTF, LabelLearnEnough)
    XL_NODE(XLLabelTTF, LabelNeed)
    XL_NODE(XLLabelTTF, LabelWin)
    XL_NODE(XLMenuItem, ButtonLearnEnough)
    XL_HANDLER(learnEnoughClicked)

    using XLXUINode::init;
    virtual bool init(XCAsObject* answer);

private:
    void showResults(const XCAsObject& answer);
    void showGraduation(bool isAllowed);
};
