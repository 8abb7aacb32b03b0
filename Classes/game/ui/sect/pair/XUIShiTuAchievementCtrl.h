#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// One category of achievements, with a mark while a reward waits in it.
class XUIShiTuAchievementCell : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuAchievementCell, XWq3CellItem, "shitu_info_task_leftcell")
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLMenuItem, ButtonTip)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* category);
};

// The page of the pair's achievements: the categories on the left, and those of the chosen one on the right. It also puts
// the summary below the page.
class XUIShiTuAchievementCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XUIShiTuAchievementCtrl, XLXUINode, "shitu_info_task")
    XL_NODE(XLNode, MainContainer)
    XL_NODE(XLNode, ItemListContainer)

    using XLXUINode::init;
    // The category goes into the first request only: the page opens on the first one.
    virtual bool init(int category);
    // Unless this chooses another before the answer comes.
    using XLXUINode::refresh;
    virtual void refresh(int category, const Array* categories);
    static Array* categoriesOf(const XActionDefault* action);
    // For a list that did not arrive: the next tap on its category asks again.
    void releaseCategory();

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void refreshUI();
    void handle(XActionDefault* listing);
    void showCurrentCategory();

    int _currentCategory = 0;
    XLTableView* _categoryTable = nullptr;
    WeakPtr<XLTableViewCell> _oldCell;
};
