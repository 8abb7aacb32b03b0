/*
 * Lists the achievements of one category and lets the player move fame into the store that belongs
 * to it. The category and his role pick a Store, which supplies the caption, the key in the
 * answer, the help text and the flag of the request. The slider and the step buttons change
 * _selectedAmount, from which the labels and the buttons follow. Once the amount has been stored
 * it goes back to 0, and the list is asked for again to bring the new stored fame.
 */
#include "game/ui/sect/pair/XUIShiTuAchievementComonCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/pair/XUIShiTuAchievementRightCell.h"
#include "game/ui/sect/pair/XUIShiTuAchievementRightCtrl.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuAchievementComonCtrl)

namespace {

// A place where fame is kept. Master and apprentice reach the same store under different category
// numbers, so it holds both.
struct Store {
    int masterCategory, apprenticeCategory;
    bool isOfSect;
    const char *caption, *key, *rule, *note;
};

// Category 4 stands in both rows: for a master it is the sect's store, for an apprentice his
// personal one. The number alone therefore does not identify a store.
constexpr Store stores[] = {
    {4, 3, true, "已存师门名望:", "师门存储名望", "每充值20元宝,赠送1点名望。名望可等价转换为师门名望,从而领取师门名望奖励。",
     "注：出师或退出师门时,师门名望将清空哦,请及时领取奖励。"},
    {5, 4, false, "已存个人名望:", "个人存储名望", "每充值20元宝,赠送1点名望。名望可等价转换为个人名望,从而领取个人名望奖励。",
     "注：出师或退出师门时,个人名望将清空哦,请及时领取奖励。"},
};

// Null for a category in which nothing is stored.
const Store* storeOf(int category) {
    // Without a profile the player is taken for an apprentice: category 3 finds the first row, and
    // 5 finds nothing.
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const bool isMaster = profile && profile->getIsTeacher();
    const Store* found = std::ranges::find(stores, category, isMaster ? &Store::masterCategory : &Store::apprenticeCategory);
    return found == std::end(stores) ? nullptr : found;
}

int myFame() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // A missing profile counts as 0 fame, which leaves nothing to add.
    return profile ? profile->getChuShiPro() : 0;
}

}  // namespace

bool XUIShiTuAchievementComonCtrl::init(int category) {
    if (!XLXUINode::init()) return false;
    XShiTuManager::sharedManager()->setShiTuAchievementComonCtrl(this);
    _fameType = category;
    _achievementTable = createAnswerList(getItemContainer(), this, XLLocal::localized("暂无师徒成就"), 20);
    _achievementTable->setPadding(0);
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_COMON);
    if (const Store* store = storeOf(category)) getLabelName()->setString(XLLocal::localized(store->caption));
    _storageSlider = XWq3SimpleSlider::createIn(getTradeContainer(), this, &XUIShiTuAchievementComonCtrl::storageSliderChange);
    _storageSlider->setScale(0.5f, 0.8f);
    // The slider must exist by now, because refreshUI sets its range. The refresh after it sets
    // the buttons for an amount of 0.
    refreshUI(category);
    refresh();
    return true;
}

void XUIShiTuAchievementComonCtrl::showHelpClicked(Ref* sender) {
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_COMON);
    const Store* store = storeOf(_fameType);
    // A category without a store has no rules to tell, so its tip gets an empty text.
    const std::string text = store ? joinLines({XLLocal::localized(store->rule), XLLocal::localized(store->note)}) : "";
    XWq3TipNode::showm(sender, text, {210, 130}, -200, -150);
}

// ---------------------------------------------------------------- the list

void XUIShiTuAchievementComonCtrl::refreshUI(int category) {
    getLabelMy()->setString(std::to_string(myFame()));
    // Keeps the upper end from falling below the lower one: fame of -5 gives a range of 0 to 0.
    _storageSlider->setMinMaxValue(0, std::max(myFame(), 0), 0);
    XUIShiTuAchievementRightCtrl::createListing(category, this)->send(this, &XUIShiTuAchievementComonCtrl::handle);
}

void XUIShiTuAchievementComonCtrl::handle(XActionDefault* answer) {
    // Without a store there is no key to read, and the earlier figure stays, which is 0 at the
    // start.
    if (const Store* store = storeOf(_fameType)) _storedFame = answer->getData()->getPropertyInt(store->key);
    getLabelStorage()->setString(std::to_string(_storedFame));
    _achievementTable->setItems(rowsOf(answer->getData(), "成就列表", "师徒成就"), true);
}

void XUIShiTuAchievementComonCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillCell<XUIShiTuAchievementRightCell>(cell);
}

// ---------------------------------------------------------------- the amount

void XUIShiTuAchievementComonCtrl::refresh() {
    // With 10 fame, an amount of 0 enables only the add button, 4 enables all three, and 10
    // enables delete and storage.
    getButtonDelete()->setEnabled(_selectedAmount > 0);
    getButtonStorage()->setEnabled(_selectedAmount > 0);
    getButtonAdd()->setEnabled(_selectedAmount < myFame());
}

// Previews the result before anything is sent: with 30 fame, 100 stored and 12 chosen, the labels
// show 18 and 112.
void XUIShiTuAchievementComonCtrl::showAmounts() {
    getLabelMy()->setString(std::to_string(myFame() - _selectedAmount));
    // Widened before the addition, since the sum of two large ints could overflow.
    getLabelStorage()->setString(std::to_string(static_cast<long long>(_storedFame) + _selectedAmount));
}

void XUIShiTuAchievementComonCtrl::storageSliderChange(Ref*) {
    _selectedAmount = _storageSlider->getValue();
    // His fame may have dropped since the slider got its range.
    if (_selectedAmount <= myFame()) showAmounts();
    refresh();
}

// Serves the two step buttons and moves the slider along with them. It checks no range itself and
// relies on refresh having disabled the button at either end.
void XUIShiTuAchievementComonCtrl::choose(int amount) {
    _selectedAmount = amount;
    _storageSlider->setValue(amount);
    showAmounts();
    refresh();
}

void XUIShiTuAchievementComonCtrl::buttonDeleteClicked(Ref*) { choose(_selectedAmount - 1); }
void XUIShiTuAchievementComonCtrl::buttonAddClicked(Ref*) { choose(_selectedAmount + 1); }

void XUIShiTuAchievementComonCtrl::buttonStorageClicked(Ref*) {
    const Store* store = storeOf(_fameType);
    auto* action = XActionDefault::create<XCRShiTuCharge>();
    action->request()->setNum(_selectedAmount);
    // At most one of the two flags is true; for a category without a store both are false.
    action->request()->setIsBothStore(store && store->isOfSect);
    action->request()->setIsPrivateStore(store && !store->isOfSect);
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuAchievementComonCtrl::handles);
}

void XUIShiTuAchievementComonCtrl::handles(XActionDefault*) {
    getButtonDelete()->setEnabled(false);
    _selectedAmount = 0;
    // The answer to the storing is not read. The new listing brings the stored fame, and the
    // slider gets its range from the fame that is left.
    refreshUI(_fameType);
}
