#pragma once

#include "game/ui/common/list/DetailCard.h"
#include "game/ui/package/PackageShelf.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWaiting.h"

#include <optional>

class XNodePackageSelectCtrl;
class XNodeSearchPanel;

// The player's bag, the two shops for equipment and the search for it, a tab for each.
class XUIPackageController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIPackageController, XUIPanelContoller, "package_background", dimmed)
    static int getPackageType() { return PackageTab::getPackageType(); }

    using XUIPanelContoller::init;
    bool init() override;
    void viewDidLoad() override;
    void ctrlDidRemove() override;
    void refreshUI() override;
    // Opens this PackageTab of a window that is shown.
    void setTag(int tab) override;
    // Of the list on the left.
    void showRow(int row);
    // Offers the last piece, gem or box among these owned records for sale.
    void showFound(const Array* records);

    XL_NODE(XLNode, SelectContainer)
    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(Node, ItemsGround)
    XL_NODE(XLNode, ClipZone)
    XL_NODE(Node, EmptyCard)  // seen while the zone has no card
    XL_NODE(XLMenuItem, TradeButton)
    XL_NODE(Node, BtnEquipe)
    XL_NODE(XLMenuItem, StoreWaringBtn)
    XL_NODE(XLGraph, StoreWaringBtnW)
    XL_NODE(XLMenuItem, HeroBtn)
    XL_NODE(XLMenuItem, BtnOnekeySell)
    XL_NODE(XLMenuItem, ButtonFirst1)
    XL_NODE(XLMenuItem, ButtonFirst2)
    XL_NODE(XLMenuItem, ButtonFirst3)
    XL_NODE(XLMenuItem, ButtonFirst4)
    XL_HANDLER(buttonPackageClicked)  // the tabs
    XL_HANDLER(buttonFirstClicked)    // the categories
    XL_HANDLER(buttonTradeClicked)
    XL_HANDLER(buttonEquipeClicked)
    XL_HANDLER(buttonHeroClicked)
    XL_HANDLER(buttonOnekeySellClicked)
    XL_HANDLER(showGoldHelp)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    enum class Offers { Pending, Arrived, Failed };

    bool isBuying() const { return _shelf.tab == PackageTab::CoinShop || _shelf.tab == PackageTab::GoldShop; }
    void turnTo(const PackageShelf& shelf);
    void showControls();
    void showGoldOffers();
    void showBag();
    void askForTalents();
    Array* entriesWithoutSold() const;
    void showEntries(const Array* entries);
    void showCard(Ref* entry, CardEntry way = CardEntry::FromLeft);
    void profileChanged() override;
    void refreshCallBack();
    void askForOffers();

    // --- Buying and selling
    // What the button would trade; null while the list still holds the entries of another shelf.
    Ref* getSellItem() const;
    void buy(Ref* entry, Node* button);
    void askToSell(Ref* entry);
    void sellEquipeCallBack(bool confirmed);
    void sellTalentCallBack(bool confirmed);
    void sell(const std::string& uid, const std::string& itemId);
    void handleSell();

    WeakPtr<XLTableView> _table;
    WeakPtr<XNodePackageSelectCtrl> _selectCtrl;
    WeakPtr<XNodeSearchPanel> _searchPanel;

    PackageShelf _shelf;
    std::optional<PackageShelf> _listedShelf;
    Offers _offers = Offers::Pending;
    XLWaiting _waitingForOffers;
    RefPtr<Ref> _itemSearched, _askedAbout;
    bool _hasSoldHere = false;
};
