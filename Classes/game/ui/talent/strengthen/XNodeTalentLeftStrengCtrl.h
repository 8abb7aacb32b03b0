#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;
class XCAsObject;

// The talent that is strengthened, and what the materials ticked beside it will make of it.
class XNodeTalentLeftStrengCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTalentLeftStrengCtrl, XLXUINode, "talent_left_streng")
    using XLXUINode::init;
    bool init(const std::string& talentUid, const std::string& heroId);

    // Shows the forecast for so many materials. A grade of 0 is none.
    void refreshUI(bool gradeUp, int nextGrade, long long cost, int count);
    XL_VALUE(ProgressTimer*, TimerBar2)

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelMain)
    XL_NODE(XLLabelTTF, LabelHasAdd)
    XL_NODE(XLLabelTTF, LabelGradeNow)
    XL_NODE(XLLabelTTF, LabelGradeNext)
    XL_NODE(XLLabelTTF, LabelUp)
    XL_NODE(XLLabelTTF, NeedCoin)
    XL_HANDLER(buttonGradeUpClicked)
    XL_HANDLER(buttonClearClicked)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XActionDefault* action);
    void showPictures(const XCAsObject* detail);

    std::string _talentUid, _heroId;
    int _usedMaterials = 0, _neededMaterials = 0;  // for the next grade
    RefPtr<XLTableView> _table;
};
