// What the list of cards and that of the month card's durations have in common.
#pragma once

#include "xlib/list/XLTableView.h"
#include "xlib/util/XLRead.h"

// The offers of a definition: they stand between "@", and their fields between "&". One without its price is left out.
class CardOffers {
public:
    void createListIn(Node* container, XLTableViewDelegate* delegate);
    // Nothing happens when they are the same as before.
    void show(const std::string& offers, int priceField);
    // 0 when there are none.
    int getSelectedDays() const;

private:
    std::string _offers;
    WeakPtr<XLTableView> _table;
};

inline int daysOfOffer(std::string_view offer) { return intAt(offer, '&', 0); }

// For one who is short of 玄币.
void offerTopUpForCard();
// After a purchase. The window in which the former card has run out closes.
void showBoughtCard();
