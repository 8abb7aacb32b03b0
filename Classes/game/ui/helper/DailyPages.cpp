/*
 * Builds two tabs of cards, each from the specifications of one group, and shows the details of
 * the clicked card beside the list. The page fills its table, the table asks the subclass for a
 * cell's content, and the card is made from the entry in that cell. Both kinds of entry go through
 * withEntry, so one generic lambda serves the two record types. The reward cards also watch the
 * player's profile to switch their buttons.
 */
#include "game/ui/helper/DailyPages.h"

#include "game/model/helper/HelperRecords.h"
#include "game/model/prize/PrizeFlags.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/helper/HelperParts.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(HelperDailyPage)
XL_REGISTER(XNodeNewPlayerHelperDaily)
XL_REGISTER(XNodeNewPlayerHelperDailyReward)
XL_REGISTER(HelperDailyCell)
XL_REGISTER(XWq3CellNewPlayerHelperDaily)
XL_REGISTER(XWq3CellNewPlayerHelperDailyReward)

enum { nameTag = 1, timesTag, obtainTag, rewardsTag = 10, costsTag };

// The two kinds of entry have the same fields, but no common base. Nothing happens for anything else.
static void withEntry(Ref* entry, const auto& use) {
    // The lambda is compiled once for each record type, so whatever it calls must exist in both.
    if (const auto* daily = as<XCIDaily>(entry)) use(*daily);
    else if (const auto* reward = as<XCIDailyReward>(entry)) use(*reward);
}

// ---------------------------------------------------------------- the pages

bool HelperDailyPage::initWithGroup(const std::string& group) {
    if (!XLXUINode::init()) return false;
    getLableDes()->setString("");
    // The page itself is the delegate, so the subclass's tableViewSetupCell makes the cells; the
    // one in the base class leaves them empty.
    XLTableView* table = XLTableView::createIn(getConDaily(), this, XLLocal::localized("暂无"));
    table->setPadding(0);
    table->setItems(XCItemSpecManager::sharedManager()->getItemsForGroupID(group), true);
    return true;
}

void HelperDailyPage::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    withEntry(cell->getItem(), [this](const auto& entry) {
        getLableDes()->setString(entry.getDescription());
        showPictureRow(getXuiNode()->getChildByTag(costsTag), entry.getSpendOld1());
        showPictureRow(getXuiNode()->getChildByTag(rewardsTag), entry.getRewardOld1());
    });
}

void XNodeNewPlayerHelperDaily::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellNewPlayerHelperDaily::create(cell->getItem()));
}

void XNodeNewPlayerHelperDailyReward::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellNewPlayerHelperDailyReward::create(cell->getItem()));
}

// ---------------------------------------------------------------- the cards

bool HelperDailyCell::initWithEntry(Ref* model) {
    withEntry(model, [this](const auto& entry) {
        if (!initWithWay(entry.getJump(), entry.getOpenLevel())) return;
        XLNode* layout = getXuiNode();
        layout->tsetString(nameTag, entry.getName());
        layout->tsetString(timesTag, entry.getTimes());
        layout->tsetString(obtainTag, entry.getObtain());
        showPictureRow(layout->getChildByTag(rewardsTag), entry.getRewardOld1());
        showHelperIcon(getImg(), entry.getIcon());
        markWhenChosen(this, "newPlayerDailyChosen");
    });
    // Without a profile, or for an entry of neither kind, no layout has been made, so the node
    // itself tells whether init succeeded.
    return getXuiNode();
}

void XWq3CellNewPlayerHelperDaily::btnGo(Ref* sender) {
    // The two pearl keys do not reach HelperDailyCell::btnGo, which would hide the helper at its
    // end.
    if (getGoStr() == "pearlXuanbi") XWindows::open("XUINewPlayerPearlDaily", "xuanbi");
    else if (getGoStr() == "pearlGold") XWindows::open("XUINewPlayerPearlDaily", "gold");
    else HelperDailyCell::btnGo(sender);
}

bool XWq3CellNewPlayerHelperDailyReward::init(Ref* entry) {
    if (!initWithEntry(entry)) return false;
    // Read before showWhetherItWaits, which may overwrite the button's state: here it still holds
    // the result of the level check in initWithWay.
    _isOpen = getGoButton()->isEnabled();
    showWhetherItWaits();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XWq3CellNewPlayerHelperDailyReward::showWhetherItWaits,
                                                             {"everyDayOnlinePrizeFinish", "isCanDrawLoginSignPrize"});
    return true;
}

void XWq3CellNewPlayerHelperDailyReward::showWhetherItWaits() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    if (getGoStr() == "EverydayOnlinePrizeAction") getGoButton()->setEnabled(!profile->getEveryDayOnlinePrizeFinish());
    // The level counts as well: below it _isOpen is false, and the button stays disabled however
    // many flags are set. From that level on, one set flag is enough.
    if (getGoStr() == "LoginSignAction") getGoButton()->setEnabled(_isOpen && countFlags(profile->getIsCanDrawLoginSignPrize()));
}
