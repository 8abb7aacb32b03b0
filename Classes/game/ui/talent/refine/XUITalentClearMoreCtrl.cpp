/*
 * Shows the results of a batch together and lets the player keep one or refine again. The talent
 * and the locks are read from the refining window each time, so without that window nothing is
 * sent. Each answer to a request fills the list anew, while a change of the locks redraws only the
 * costs and the lock marks.
 */
#include "game/ui/talent/refine/XUITalentClearMoreCtrl.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/refine/RefiningCells.h"
#include "game/ui/talent/refine/XUITalentClearCtrl.h"
#include "xlib/sprite/XLSpriteRes.h"

XL_REGISTER(XUITalentClearMoreCtrl)

static XUITalentClearCtrl* refining() { return talentPanels()->getTalentClearCtrl(); }

bool XUITalentClearMoreCtrl::init() {
    if (!XUIPanelContoller::init()) return false;
    talentPanels()->setTalentClearMoreCtrl(this);
    return true;
}

void XUITalentClearMoreCtrl::viewDidLoad() {
    XUITalentRefiningPanel::viewDidLoad();
    _table = createAnswerList(getItemsContainer(), this, "暂无天赋", 40);
}

// ---------------------------------------------------------------- the results

void XUITalentClearMoreCtrl::refresh(const Array* rows) {
    showCosts();
    _table->setItems(rows, true);
    // The first row holds the present values, so three rows mean at least two results to choose
    // from.
    const bool hasChoice = _table->getItems()->count() >= 3;
    getButtonInherit()->setEnabled(hasChoice);
    // Rows are read only behind this check, which also keeps a null array from being used.
    if (hasChoice) _table->selectedItem(rows->objectAtIndex(firstResult), true, true);
}

void XUITalentClearMoreCtrl::showCosts() {
    // If the refining window has gone, the costs are shown as if nothing were locked.
    XUITalentRefiningPanel::showCosts(batchSize, refining() ? refining()->getLocks() : TalentLocks());
}

void XUITalentClearMoreCtrl::refreshS() {
    showCosts();
    for (const Ref* row : *_table->getItems()) {
        if (auto* cell = as<XUITalentClearMoreCell>(_table->getCellFromItem(row)->getContent())) cell->showLocks();
    }
}

void XUITalentClearMoreCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // Row 0 shows the present values and cannot be selected.
    cell->setCanSelected(cell->getIndex().index >= firstResult);
    fillCell<XUITalentClearMoreCell>(cell);
}

void XUITalentClearMoreCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr int markPicture = 234, markTag = 200;
    // This is the row that send names to the server, so it has to follow the mark.
    _selectedRow = static_cast<int>(cell->getIndex().index);
    _mark.moveTo(cell, commonPicture(markPicture), {0.95f, 2}, markTag);
}

// ---------------------------------------------------------------- buttons

void XUITalentClearMoreCtrl::send(Step step) {
    if (!refining()) return;
    createRequest(step, refining()->getTalentUid(), refining()->getLocks(), _selectedRow)
        ->send(this, [this](XActionDefault* answer) { refresh(rowsOf(answer->getData(), "新副属性列表", "新副属性")); });
}

void XUITalentClearMoreCtrl::buttonClearClicked(Ref*) { send(Step::RefineBatch); }

void XUITalentClearMoreCtrl::buttonInheritClicked(Ref*) {
    send(Step::KeepOfBatch);
    // Asked for after the keeping, so that the window below can show the values as they have
    // become.
    if (refining()) refining()->refresh(Step::Show);
}

void XUITalentClearMoreCtrl::buttonCloseClicked(Ref*) {
    if (refining()) {
        refining()->refresh(Step::Show);
        // Shows locks changed in this window at once, without waiting for the answer to the
        // request above.
        refining()->refreshS();
    }
    hideByDefaultAnim();
}
