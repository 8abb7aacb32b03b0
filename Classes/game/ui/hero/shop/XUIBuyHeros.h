#pragma once

#include "game/model/view/XPHero.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

// The heroes that are for sale, those of one country and quality at a time. The chosen one's card sells him.
class XUIBuyHeros : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIBuyHeros, XLUIViewController, "hero_buy")
    using XLUIViewController::init;
    bool init() override;

    XL_NODE(XLNode, HerosContainer)
    XL_NODE(XLNode, ClipZone)  // holds the card
    XL_HANDLER(buttonCountryClicked)
    XL_HANDLER(buttonColourClicked)
    XL_HANDLER(btnCloseClicked)

    XL_VALUE(int, CurTag)
    virtual XPHero* getSelectedPHero() const;

    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    XLTableView* _table = nullptr;         // a child of the container
    int _countryTag = 1, _colourTag = 11;  // of the buttons that the layout shows as chosen
};
