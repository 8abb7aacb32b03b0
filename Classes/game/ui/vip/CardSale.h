// What the list of cards and that of the month card's durations have in common.
#pragma once

#include "xlib/list/XLTableView.h"
#include "xlib/util/XLRead.h"

// Lists the offers of a definition: they stand between "@", and their fields between "&". One without its price is left out.
void listCardOffers(Node* container, XLTableViewDelegate* delegate, const std::string& offers, int priceField);
inline int daysOfOffer(std::string_view offer) { return intAt(offer, '&', 0); }

// For one who is short of 玄币.
void offerTopUpForCard();
