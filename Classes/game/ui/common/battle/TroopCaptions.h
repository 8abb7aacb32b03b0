#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "xlib/widget/XLLabelTTF.h"

// What the windows of a troop and of the world boss show alike.

void showTroopHead(Sprite* head, XCITroop* troop);

// The thing that it may drop, in the colour of its quality, with a word for the chance.
void showTroopDrop(XLLabelTTF* name, XLLabelTTF* chance, const XCITroop* troop, const std::string& chanceWord);
