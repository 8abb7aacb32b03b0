// The rows of the two windows of refining. Each takes its object once.
#pragma once

#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"
#include "xlib/widget/XLMenuItem.h"

// One lesser attribute with its lock.
class XNodeTalentClearCell : public XNodeTalentLeftStrengCell {
    XL_LAYOUT(XNodeTalentClearCell, XNodeTalentLeftStrengCell, "talent_clear_cell")
    void loadData(const XCAsObject* row) override;
    void showLock(bool locked);

    XL_NODE(XLMenuItem, ButtonLock)
    XL_HANDLER(buttonLockClicked)

private:
    int _position = 0;
};

// All lesser attributes as one refining of five has drawn them.
class XUITalentClearMoreCell : public XWq3CellItem {
    XL_LAYOUT(XUITalentClearMoreCell, XWq3CellItem, "talent_clear_more_cell")
    void loadData(const XCAsObject* row);
    // As they are in the refining window by now.
    void showLocks();

    XL_HANDLER(buttonLockClicked)

private:
    void showLine(int position, const XCAsObject* attribute);
};
