#pragma once

#include "game/ui/talent/strengthen/Forecast.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XCAsObject;
class XNodeTalentRightEndCell;

// The talents that can be fed to the one that is strengthened. The player ticks those that he gives.
class XNodeTalentRightStrengCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTalentRightStrengCtrl, XLXUINode, "talent_package_streng")
    using XLXUINode::init;
    bool init(const std::string& heroId, const std::string& talentUid);

    // Asks the server for the list, and shows its answer. What is ticked and still listed stays ticked.
    void refresh() override;
    void handleEnd(const XCAsObject* data);
    // Shows what is ticked, and tells the strengthening panel what it leads to.
    void refreshS();
    void toggle(int row);
    // In the order of ticking.
    const std::vector<std::string>& getTicked() const { return _ticked; }

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelHas)
    XL_NODE(XLLabelTTF, LabelLimit)
    XL_NODE(XLMenuItem, ButtonOneKey)
    XL_HANDLER(buttonTalentClicked)
    XL_HANDLER(buttonOneKeyClicked)
    XL_HANDLER(buttonBackClicked)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void showMaterials(const Array* rows);
    void setTicked(int row, bool ticked);
    void showCount();
    void bringIntoView(int row);

    std::string _heroId, _talentUid;
    int _type = -1;  // all kinds
    TalentGrowth _growth;
    int _forecastGrade = 0;
    std::vector<std::string> _ticked;
    // One of each for every row.
    std::vector<TalentMaterial> _materials;
    std::vector<WeakPtr<XNodeTalentRightEndCell>> _cells;
    RefPtr<XLTableView> _table;
};
