/*
 * Shows the achievement categories as a list and hosts the achievements of the chosen one beside
 * it. init asks for the listing of its starting category, and the answer fills the category list
 * and also makes the summary, which goes into the chat container of the surrounding window.
 * _currentCategory ties the parts together: it is the row index in the list as well as the number
 * sent in the requests. The page announces itself to XShiTuManager, through which the reward cells
 * and the right-hand list reach it.
 */
#include "game/ui/sect/pair/XUIShiTuAchievementCtrl.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/pair/XUIShiTuAchievementRightCtrl.h"
#include "game/ui/sect/pair/XUIShiTuAchievementShowCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIShiTuAchievementCell)
XL_REGISTER(XUIShiTuAchievementCtrl)

static constexpr int highlightPicture = 677, highlightTag = 200;

// Does nothing without a cell, as before the first tap, or when the cell got no mark because its
// picture could not be had.
static void highlight(Node* cell, bool isOn) {
    if (Node* mark = cell ? cell->getChildByTag(highlightTag) : nullptr) mark->setVisible(isOn);
}

void XUIShiTuAchievementCell::loadData(XCAsObject* category) {
    setDataObj(category);
    getLabelName()->setString(category->getPropertyStdStr("name"));
    getButtonTip()->setVisible(category->getPropertyBool("tip"));
}

bool XUIShiTuAchievementCtrl::init(int category) {
    if (!XLXUINode::init()) return false;
    XShiTuManager::sharedManager()->setShiTuAchievementCtrl(this);
    _currentCategory = category;
    _categoryTable = createAnswerList(getMainContainer(), this, XLLocal::localized("暂无师徒成就"), 20);
    _categoryTable->setDefaultSelected(true);
    _categoryTable->setPadding(2);
    refreshUI();
    return true;
}

// ---------------------------------------------------------------- the answer

Array* XUIShiTuAchievementCtrl::categoriesOf(const XActionDefault* action) {
    return rowsOf(action->getData(), "成就总类", "师徒总类");
}

void XUIShiTuAchievementCtrl::refreshUI() {
    // The answer is used here for the categories and the summary; the right-hand list sends a
    // request of its own for the achievements.
    askForContent(this, XUIShiTuAchievementRightCtrl::createListing(_currentCategory, this), &XUIShiTuAchievementCtrl::handle);
}

void XUIShiTuAchievementCtrl::handle(XActionDefault* listing) {
    _categoryTable->setItems(categoriesOf(listing), true);
    // With nothing selected after the fill, the right-hand list is built straight from
    // _currentCategory.
    if (!_categoryTable->getSelectedItem()) showCurrentCategory();
    const XUIShiTuInfoCtrl* window = XShiTuManager::sharedManager()->getShiTuInfoCtrl();
    XUIShiTuAchievementShowCtrl* summary = XUIShiTuAchievementShowCtrl::create(listing->getData());
    if (window && summary) window->getChatContainer()->addChild(summary);
}

// The list keeps the place of what is selected here when the answer fills it again.
void XUIShiTuAchievementCtrl::refresh(int category, const Array* categories) {
    // The categories passed in are used only while the list is empty. After a reward in category 2
    // the window has built a new page, so these rows can fill it and row 2 can be selected before
    // the page's own listing arrives.
    if (!objectAt<Ref>(_categoryTable->getItems(), 0)) _categoryTable->setItems(categories, true);
    _currentCategory = category;
    if (Ref* row = objectAt<Ref>(_categoryTable->getItems(), category)) _categoryTable->selectedItem(row, false, false);
}

// ---------------------------------------------------------------- the categories

void XUIShiTuAchievementCtrl::releaseCategory() { _categoryTable->clearSelection(); }

void XUIShiTuAchievementCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->bindButtonToCell(fillCell<XUIShiTuAchievementCell>(cell)->getButtonTip());
    XLGraph* mark = commonPicture(highlightPicture);
    if (!mark) return;
    mark->setScaleX(1.18f);
    mark->setPosition(cell->getPointCenter() + Vec2{-3, -3});
    mark->setVisible(false);
    cell->addChild(mark, 1, highlightTag);
}

void XUIShiTuAchievementCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The old mark goes off before the new one comes on; the other way round, a second tap on the
    // same cell would leave it dark.
    highlight(_oldCell.get(), false);
    highlight(cell, true);
    _oldCell = cell;
    _currentCategory = static_cast<int>(cell->getIndex().row);
    showCurrentCategory();
}

void XUIShiTuAchievementCtrl::showCurrentCategory() {
    // Taking the old list off the stage also drops its pending answer.
    getItemListContainer()->removeAllChildren();
    if (auto* list = XUIShiTuAchievementRightCtrl::create(_currentCategory)) getItemListContainer()->addChild(list);
}
