#pragma once

#include "game/ui/talent/refine/TalentLocks.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// What the two windows of refining have in common: the costs, and the buttons that refine and keep.
class XUITalentRefiningPanel : public XUIPanelContoller, public XLTableViewDelegate {
    XL_CLASS(XUITalentRefiningPanel, XUIPanelContoller)
    // Numbered as the server knows them.
    enum class Step { Show, Refine, Keep, RefineBatch, KeepOfBatch };
    static constexpr int batchSize = 5;

    XL_NODE(XLMenuItem, ButtonClear)
    XL_NODE(XLMenuItem, ButtonInherit)
    XL_NODE(XLGraph, IconClear)
    XL_NODE(XLGraph, IconClearLock)
    XL_NODE(XLLabelTTF, LabelClearNum)
    XL_NODE(XLLabelTTF, LabelLockNum)
    XL_NODE(XLLabelTTF, LabelCoin)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}

protected:
    void showCosts(int times, const TalentLocks& locks);
    // Its answer is heard only while this window is on stage.
    XActionDefault* createRequest(Step step, const std::string& talentUid, const TalentLocks& locks, int selectedRow = 0);
};
