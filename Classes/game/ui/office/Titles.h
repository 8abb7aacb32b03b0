#pragma once

#include "game/model/player/XCITitle.h"

// Both are null when there is no such title. An id without a rank has none above it.
XCITitle* findTitle(const std::string& id);
XCITitle* findTitleAbove(const std::string& id);

// What the title is, and all that it brings a player of this country, a line for each thing.
std::string describeTitle(const XCITitle& title, int country);
// What he reads when he has won it.
std::string describePromotion(const XCITitle& title, int country);
