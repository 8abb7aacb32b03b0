#pragma once

#include "game/ui/talent/refine/XUITalentRefiningPanel.h"
#include "xlib/layout/XLXUINode.h"

class XCAsObject;

// Refining draws new values for a talent's lesser attributes. They stand beside the present ones until the player keeps them.
class XUITalentClearCtrl : public XUITalentRefiningPanel {
    XL_PANEL(XUITalentClearCtrl, XUITalentRefiningPanel, "talent_clear")
    using XUIPanelContoller::init;
    bool init(const std::string& talentUid);

    // --- Also for the rows and the batch window
    const std::string& getTalentUid() const { return _talentUid; }
    const TalentLocks& getLocks() const { return _locks; }
    // False when it is refused; the player is told why.
    bool toggleLock(int position);
    void refresh(Step step);
    // Shows the costs and the locks as they are now.
    void refreshS();

    XL_NODE(XLNode, ItemsContainer1)  // the present values
    XL_NODE(XLNode, ItemsContainer2)  // the new ones
    XL_NODE(XLLabelTTF, LabelTimes)
    XL_HANDLER(buttonTimesClicked)
    XL_HANDLER(buttonClearClicked)
    XL_HANDLER(buttonInheritClicked)
    XL_HANDLER(buttonHelpClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override { showCosts(); }

private:
    void showCosts();
    void showValues(const XCAsObject* data);
    void openBatch(const XCAsObject* data);

    std::string _talentUid;
    TalentLocks _locks;
    bool _isBatch = false;
    RefPtr<XLTableView> _table;
};

// The values of a single refining, which wait to be kept.
class XNodeTalentClearRightCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTalentClearRightCtrl, XLXUINode, "talent_clear_new")
    using XLXUINode::init;
    // They may be null.
    bool init(Array* attributes);

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};
