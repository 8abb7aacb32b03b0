/*
 * Runs the package window. A change of tab, category or row goes through turnTo, which stores the
 * new _shelf and calls refreshUI; that resets controls and card and has the tab's entries fetched,
 * which reach the table through showEntries. Talents and gold offers may come only with a later
 * answer of the server. _listedShelf names the shelf whose entries were shown last, and
 * getSellItem compares it with _shelf, so that nothing left over from another shelf is traded.
 */
#include "game/ui/package/XUIPackageController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/request/talent/TalentRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/package/PackageEntries.h"
#include "game/ui/package/XNodePackageSelectCtrl.h"
#include "game/ui/package/XNodeSearchPanel.h"
#include "game/ui/package/XUIPackageEquipSellController.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIPackageController)

static bool canBuyHeroes() {
    constexpr int lastLevelWithout = 15;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Level 15 is still too low, 16 is enough, provided the definition has the purchase open.
    return profile && profile->getLevel() > lastLevelWithout &&
           XGlobalDefinition::sharedInstance()->getHeroDefinition()->getIsOpenBuyHero();
}

bool XUIPackageController::init() {
    if (!XUIPanelContoller::init()) return false;
    setTitle(XLLocal::localized("背包"));
    // Through this entry XNodePackageSelectCtrl finds the window when a row is tapped.
    XGroupManager::sharedManager()->setPackageController(this);
    return true;
}

void XUIPackageController::viewDidLoad() {
    profileChanged();
    // The table, the search panel and the list on the left have to exist before turnTo below:
    // refreshUI returns at once without the table, and showControls uses the panel unchecked.
    _table = XLTableView::createIn(getItemsContainer(), this);
    _searchPanel = XNodeSearchPanel::create(this);
    getXuiNode()->addChild(_searchPanel.get());
    _selectCtrl = XNodePackageSelectCtrl::create(_shelf.category);
    getSelectContainer()->addChild(_selectCtrl.get());
    turnTo(_shelf);

    // The forge and the mall open above this window, and change what it lists.
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XUIPackageController::refreshCallBack,
                                                             {"pEquips", "pInlayItems", "pShopGoods", "pBoxs"});
    // _offers starts as Pending, so turnTo above has not asked yet. This request goes out on
    // whichever tab the window opens.
    askForOffers();
}

void XUIPackageController::ctrlDidRemove() {
    XUIPanelContoller::ctrlDidRemove();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
    // Ends a wait that the gold shop may have begun and no answer has ended.
    _waitingForOffers.end();
}

void XUIPackageController::profileChanged() { getHeroBtn()->setVisible(canBuyHeroes()); }

static bool isOwned(const Ref* record) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return false;
    // The same three kinds that showFound accepts as a find.
    const XCItemsCollection* kinds[] = {profile->getPEquips(), profile->getPInlayItems(), profile->getPBoxs()};
    return std::ranges::any_of(kinds, [record](const auto* owned) { return owned->getSource()->containsObject(record); });
}

void XUIPackageController::refreshCallBack() {
    // The shops do not list what he owns, so they are left alone. On the search tab the card stays
    // while the profile still holds the record; once it is gone, showFound(nullptr) takes away
    // both card and record.
    if (_shelf.tab == PackageTab::Bag) refreshUI();
    // Of a stack that was found he may have sold only one.
    else if (_shelf.tab == PackageTab::Search && _itemSearched && !isOwned(_itemSearched)) showFound(nullptr);
}

// They arrive in the custom profile.
void XUIPackageController::askForOffers() {
    auto* action = XActionDefault::create<XCRShopList>();
    action->setPostWaitingMessage(false);
    action->sendForOutcome(this, [this, action] {
        // The outcome is noted even if he is on another tab or the window is hiding, so that the
        // next turn to the gold shop knows it. Only the drawing is left out then.
        _offers = action->isSuccessed() ? Offers::Arrived : Offers::Failed;
        _waitingForOffers.end();
        if (_shelf.tab != PackageTab::GoldShop || isHiding()) return;
        refreshUI();
        // A lit tab takes no tap, and the next one on it asks again.
        if (_offers == Offers::Failed) getXuiNode()->tgetXLMenuItem(_shelf.tab, true)->setSelected(false);
    });
}

// ---------------------------------------------------------------- tabs, categories and rows

void XUIPackageController::setTag(int tab) {
    XUIPanelContoller::setTag(tab);
    // Goes the way of a tap, so a tab opened from elsewhere meets the same check and the same
    // resets. Without a layout or a button of this tag the shelf stays as it is.
    if (XLMenuItem* button = getXuiNode() ? getXuiNode()->tgetXLMenuItem(tab, true) : nullptr) buttonPackageClicked(button);
}

void XUIPackageController::buttonPackageClicked(Ref* sender) {
    const int tab = XUILogicManager::getTagFromObj(sender);
    if (tab != PackageTab::Search || XUILogicManager::checkCanClick(XUILogicManager::PackageSearch, true)) {
        // A new tab starts with the defaults of PackageShelf, Equipment and row 0, so the first
        // category is lit. Selection and listed shelf are dropped before turnTo, as they belong to
        // the old tab.
        getButtonFirst1()->selected();
        _table->clearSelection();
        _listedShelf.reset();
        turnTo({.tab = tab});
        _selectCtrl->refreshUI(_shelf);
    }
    // Lights the tab of the shelf and not of the sender: after a refused tap on the search these
    // differ, and the old tab has to be lit again.
    getXuiNode()->tgetXLMenuItem(_shelf.tab, true)->selected();
}

void XUIPackageController::buttonFirstClicked(Ref* sender) {
    // The row falls back to 0, which fits the list on the left, filled anew on the next line.
    turnTo({.tab = _shelf.tab, .category = XUILogicManager::getTagFromObj(sender)});
    _selectCtrl->refreshUI(_shelf);
}

void XUIPackageController::showRow(int row) { turnTo({_shelf.tab, _shelf.category, row}); }

void XUIPackageController::turnTo(const PackageShelf& shelf) {
    _shelf = shelf;
    _hasSoldHere = false;
    // In a shop each turn counts as a new shelf, even one to the same row, so showEntries fills
    // the table in the ordinary way. The stricter refill is left for a refresh in place.
    if (isBuying()) _listedShelf.reset();
    PackageTab::setPackageType(shelf.tab);
    if (shelf.tab == PackageTab::GoldShop && _offers == Offers::Failed) {
        // Pending is set before refreshUI, which then begins the wait instead of showing an empty
        // list.
        _offers = Offers::Pending;
        askForOffers();
    }
    refreshUI();
}

// ---------------------------------------------------------------- what is shown

void XUIPackageController::refreshUI() {
    if (!_table) return;
    // Each refresh ends the wait, and showGoldOffers begins it again if the answer is still due.
    _waitingForOffers.end();
    showControls();
    getClipZone()->removeAllChildren();
    getEmptyCard()->setVisible(true);
    // The search tab has no branch here, since its card comes from showFound.
    if (_shelf.tab == PackageTab::Bag) showBag();
    else if (_shelf.tab == PackageTab::CoinShop) showEntries(silverOffers(_shelf.filterValue()));
    else if (_shelf.tab == PackageTab::GoldShop) showGoldOffers();
}

void XUIPackageController::showControls() {
    const bool hasList = _shelf.tab != PackageTab::Search, isBag = _shelf.tab == PackageTab::Bag;
    _searchPanel->setVisible(!hasList);
    _table->setVisible(hasList);
    getItemsGround()->setVisible(hasList);
    getSelectContainer()->setVisible(hasList);
    for (XLMenuItem* button : {getButtonFirst1(), getButtonFirst2(), getButtonFirst3(), getButtonFirst4()})
        button->setVisible(hasList && _shelf.offers(button->getTag()));

    getBtnEquipe()->setVisible(hasList && !(isBag && _shelf.category == PackageShelf::Talents));
    getBtnOnekeySell()->setVisible(isBag && _shelf.category == PackageShelf::Equipment);
    getStoreWaringBtn()->setVisible(_shelf.tab == PackageTab::GoldShop);
    getStoreWaringBtnW()->setVisible(_shelf.tab == PackageTab::GoldShop);

    // The word is used twice: translated as the caption, and as it stands in the custom name.
    const std::string trade = isBuying() ? "购买" : "出售";
    getTradeButton()->setVisible(hasList);
    getTradeButton()->setString(XLLocal::localized(trade));
    getTradeButton()->setCustomName("按钮_" + trade);
}

void XUIPackageController::showGoldOffers() {
    // The table keeps its old entries during the wait. They cannot be bought, as turnTo has reset
    // _listedShelf.
    if (_offers == Offers::Pending) return _waitingForOffers.begin();
    _table->setEmptyMessage("");
    showEntries(_offers == Offers::Arrived ? goldOffers(_shelf.filterValue()) : nullptr);
}

void XUIPackageController::showBag() {
    switch (_shelf.category) {
        case PackageShelf::Equipment: return showEntries(spareEquipment(_shelf.filterValue()));
        case PackageShelf::Gems: return showEntries(ownedGems(_shelf.filterValue()));
        case PackageShelf::Goods: return showEntries(ownedGoods());
        case PackageShelf::Talents: return askForTalents();
    }
}

void XUIPackageController::askForTalents() {
    auto* action = XActionDefault::create<XCRTalentPackageShow>();
    // filterValue counts from 0 and the request from 1, so the first row asks for type 1.
    action->request()->setType(_shelf.filterValue() + 1);
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [this, action, asked = _shelf] {
        // He may have turned to another shelf before the answer came, and these talents do not
        // belong there.
        if (asked != _shelf) return;
        if (action->isSuccessed()) showEntries(rowsOf(action->getData(), "天赋列表", "天赋"));
        else if (_hasSoldHere) showEntries(entriesWithoutSold());
    });
}

Array* XUIPackageController::entriesWithoutSold() const {
    Array* left = Array::create();
    for (Ref* entry : *_table->getItems()) {
        // Compares the pointers: _askedAbout is the very entry that the question was about.
        if (entry != _askedAbout) left->addObject(entry);
    }
    return left;
}

void XUIPackageController::showEntries(const Array* entries) {
    // An empty bag keeps its button, unless he has just sold the last thing.
    if ((!entries || entries->empty()) && (isBuying() || _hasSoldHere)) getTradeButton()->setVisible(false);
    // Stores the new shelf and compares the one before it in a single step. After a reset there is
    // none, and the result is false.
    const bool isSameShelf = std::exchange(_listedShelf, _shelf) == _shelf;
    if (!isBuying() || !isSameShelf) return refillKeepingRecord(_table, entries);
    // What is bought without a question is never another thing than he has chosen.
    if (refillKeepingOnlyRecord(_table, entries)) showCard(_table->getSelectedItem(), CardEntry::AtOnce);
    else getTradeButton()->setVisible(false);
}

void XUIPackageController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellItem::create(cell->getItem()));
}

void XUIPackageController::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) { showCard(cell->getItem()); }

void XUIPackageController::showCard(Ref* entry, CardEntry way) {
    // Goods and pearls can be looked at but not sold, so their card comes without the button.
    const bool isCardOrPearl = as<XPShopGood>(entry) || as<String>(entry);
    getTradeButton()->setVisible(!isCardOrPearl);
    slideCardIn(getClipZone(), createEntryCard(entry), way);
    // createEntryCard gives null for an unknown kind, so the zone is asked and not the entry.
    getEmptyCard()->setVisible(!shownCard(getClipZone()));
}

void XUIPackageController::showFound(const Array* records) {
    // The effect of the search plays before this call, and he may have left the tab meanwhile.
    if (_shelf.tab != PackageTab::Search) return;
    refreshUI();
    // Without this, an answer that brings no find would leave the previous one on sale. If a piece
    // and then a box are found, the box is offered, as the last one wins.
    _itemSearched = nullptr;
    // The answer may bring other news too, such as a letter.
    for (Ref* record : objectsOf<Ref>(records)) {
        if (as<XCPEquip>(record) || as<XCPInlayItem>(record) || as<XCPBox>(record)) _itemSearched = record;
    }
    if (_itemSearched) showCard(XPItem::createWithItem(_itemSearched));
}

// ---------------------------------------------------------------- ways to other windows

void XUIPackageController::buttonEquipeClicked(Ref*) {
    if (XLUIViewController* heroes = XUIControllerCreator::sharedCreator()->createController(XUIControllerCreator::HeroEquip))
        heroes->showByDefaultAnim();
}

void XUIPackageController::buttonHeroClicked(Ref*) {
    // The package stays if the other window did not open.
    if (XWindows::open("XUIBuyHeros")) hideByDefaultAnim();
}

void XUIPackageController::buttonOnekeySellClicked(Ref*) {
    XUIPackageEquipSellController::create()->showByDefaultAnim();
    hideByDefaultAnim();
}

void XUIPackageController::showGoldHelp(Ref* sender) { XWq3TipNode::show(sender, searchHelp(false), {331, 82}); }
