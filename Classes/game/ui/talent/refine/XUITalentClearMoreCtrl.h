#pragma once

#include "game/ui/common/list/RowMark.h"
#include "game/ui/talent/refine/XUITalentRefiningPanel.h"

// The present values of a talent and five refinings of them, of which the player keeps one. The talent and the locks are those
// of the refining window below.
class XUITalentClearMoreCtrl : public XUITalentRefiningPanel {
    XL_PANEL(XUITalentClearMoreCtrl, XUITalentRefiningPanel, "talent_clear_more")
    using XUIPanelContoller::init;
    bool init() override;

    // Shows these results, which may be null, and selects the first.
    void refresh(const Array* rows);
    // Shows the costs and the locks as they are now. One set of locks holds for all results.
    void refreshS();

    XL_NODE(XLNode, ItemsContainer)
    XL_HANDLER(buttonClearClicked)
    XL_HANDLER(buttonInheritClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override { showCosts(); }

private:
    static constexpr int firstResult = 1;
    void showCosts();
    void send(Step step);

    int _selectedRow = firstResult;
    RowMark _mark;
    RefPtr<XLTableView> _table;
};
