/*
 * Runs the refining of one talent, with its present values on one side and the new ones on the
 * other. Each step goes through refresh, which sends the talent and the locks and then either
 * shows the values of the answer or opens the batch window on them. The locks live here and are
 * shared with the rows and the batch window, which read them and change them through toggleLock.
 * As locks and the number of refinings affect the price, a change of either shows the costs again.
 */
#include "game/ui/talent/refine/XUITalentClearCtrl.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/refine/RefiningCells.h"
#include "game/ui/talent/refine/XUITalentClearMoreCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUITalentClearCtrl)
XL_REGISTER(XNodeTalentClearRightCtrl)

// As many as there are locks.
static Array* firstAttributes(const Array* attributes) {
    Array* first = Array::create();
    for (int i = 0; attributes && i < std::min(attributes->count(), TalentLocks::most); ++i)
        first->addObject(attributes->objectAtIndex(i));
    return first;
}

bool XUITalentClearCtrl::init(const std::string& talentUid) {
    if (!XUIPanelContoller::init()) return false;
    // Makes the window known to the rows and the batch window, which reach it only through
    // talentPanels.
    talentPanels()->setTalentClearCtrl(this);
    _talentUid = talentUid;
    return true;
}

void XUITalentClearCtrl::viewDidLoad() {
    XUITalentRefiningPanel::viewDidLoad();
    // The list has to exist before the first request, because showValues fills it.
    _table = createAnswerList(getItemsContainer1(), this, "暂无天赋", 30);
    refresh(Step::Show);
}

// ---------------------------------------------------------------- requests

void XUITalentClearCtrl::buttonClearClicked(Ref*) { refresh(_isBatch ? Step::RefineBatch : Step::Refine); }

void XUITalentClearCtrl::buttonInheritClicked(Ref*) { refresh(Step::Keep); }

void XUITalentClearCtrl::refresh(Step step) {
    createRequest(step, _talentUid, _locks)->send(this, [this, step](XActionDefault* answer) {
        // An answer that comes while the window is closing is dropped.
        if (isHiding()) return;
        if (step == Step::RefineBatch) openBatch(answer->getData());
        else showValues(answer->getData());
    });
}

void XUITalentClearCtrl::showValues(const XCAsObject* data) {
    Array* waiting = firstAttributes(rowsOf(data, "新副属性列表", "新副属性"));
    // Only when new values are waiting is there something to keep.
    getButtonInherit()->setEnabled(!waiting->empty());
    // The right side is built anew for each answer, so the old values have to go first.
    getItemsContainer2()->removeAllChildren();
    getItemsContainer2()->addChild(XNodeTalentClearRightCtrl::create(waiting));
    _table->setItems(firstAttributes(rowsOf(data, "现副属性列表", "副属性")), true);
    refreshS();
}

void XUITalentClearCtrl::openBatch(const XCAsObject* data) {
    getItemsContainer2()->removeAllChildren();
    // The results of a batch are kept from the batch window, so the button here is disabled until
    // showValues finds waiting values again.
    getButtonInherit()->setEnabled(false);
    XUITalentClearMoreCtrl* batch = XUITalentClearMoreCtrl::create();
    // Shown before it is filled, as refresh needs the list that viewDidLoad creates.
    batch->showByDefaultAnim();
    batch->refresh(rowsOf(data, "新副属性列表", "新副属性"));
}

// ---------------------------------------------------------------- costs and locks

void XUITalentClearCtrl::showCosts() {
    const int times = _isBatch ? batchSize : 1;
    getLabelTimes()->setString(XLLocal::localized_f("%d", times));
    XUITalentRefiningPanel::showCosts(times, _locks);
}

void XUITalentClearCtrl::refreshS() {
    showCosts();
    _table->refreshUI();
}

void XUITalentClearCtrl::buttonTimesClicked(Ref* sender) {
    // Tag 0 is the button for a single refining; another tag chooses the batch.
    _isBatch = as<Node>(sender)->getTag() != 0;
    refreshS();
}

bool XUITalentClearCtrl::toggleLock(int position) {
    // The number of present attributes sets the limit: with two of them, one can be locked and the
    // second is refused.
    if (!_locks.toggle(position, _table->getItems() ? _table->getItems()->count() : 0)) {
        XLPostMessage(XLLocal::localized("不能锁定全部属性哦！"), true);
        return false;
    }
    refreshS();
    return true;
}

void XUITalentClearCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // The index of the row is also the position of its lock.
    fillCell<XNodeTalentClearCell>(cell)->showLock(_locks.isLocked(static_cast<int>(cell->getIndex().index)));
}

void XUITalentClearCtrl::buttonHelpClicked(Ref* sender) {
    showRules(sender, {350, 240},
              {"1、洗练仅改变天赋副属性数值，副属性种类及主属性不受影响",
               "2、只有两条副属性以上才可以使用洗练锁，洗练锁不能锁定全部副属性", "3、加锁属性在洗练时将会完全保留",
               "4、洗练道具和加锁道具可在百战塔概率掉落，也可商城中购买获得"});
}

void XUITalentClearCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- the new values

bool XNodeTalentClearRightCtrl::init(Array* attributes) {
    if (!XLXUINode::init()) return false;
    createAnswerList(getItemsContainer(), this, "暂无新属性", 30)->setItems(attributes, true);
    return true;
}

// These rows get no lock mark, since showLock is not called for them.
void XNodeTalentClearRightCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XNodeTalentClearCell>(cell); }
