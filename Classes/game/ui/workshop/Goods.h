// What both pages of the workshop know about goods. The one at place i of the specifications has the id "Goods-(i+1)", and is
// exchanged for gems of type i.
#pragma once

#include "game/model/workshop/WorkshopRecords.h"

// XCIGoods in the order of the specifications. Never null.
Array* allGoods();
// 0 are those for plain gems, 1 for gems of immunity, 2 for the auxiliary gems that the server offers.
Array* goodsOfCategory(int category);

// Null when there are no such goods, or the player has never made them.
XCIGoods* goodsAt(int index);
XCPGoods* ownedGoodsAt(int index);
bool ownsAnyGoods();

int productionTimes();
int productionTimesMax();
