// Each refill of a list makes new view models, so the list itself can only keep the position of its selection. This keeps the
// hero, piece or gem, wherever it stands now:
//
//     refillKeepingRecord(_table, XPItem::createWithItems(profile->getPEquips()));
//
// The rows of an answer are told apart by their "uid" or "id", and what is on offer by its "goods".
#pragma once

#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/list/XLTableView.h"

// The item that is this one, a view model of the same record, or the same row of an answer; null for none. Both may be null.
Ref* findSameRecord(const Array* items, const Ref* item);

// Whether nothing has come or gone. Such a list need not be filled anew, perhaps under a finger.
bool haveSameRecords(const Array* some, const Array* others);

// When the record is gone, what has taken its place is selected, or else the first item; neither in a list that selects nothing
// by itself. With notify the delegate hears of the final selection, and of no other.
void refillKeepingRecord(XLTableView* table, const Array* items, bool notify = true);
void refillKeepingRecord(XLTableHorizontalView* table, const Array* items, bool notify = true);

// For a list that selects nothing by itself: it stays as far scrolled as it was.
void refillInPlace(XLTableView* table, const Array* items);

// For a list beside a button that asks nothing: when the record is gone nothing is selected, so that a second tap cannot buy,
// sell or expel the next one. True when it is still there; the delegate does not hear of it. The list stays as far scrolled as it
// was.
bool refillKeepingOnlyRecord(XLTableView* table, const Array* items);
bool refillKeepingOnlyRecord(XLTableHorizontalView* table, const Array* items);
