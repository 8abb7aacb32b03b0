// Asking another player to be one's master or apprentice, from whatever window.
#pragma once

#include "game/request/XActionDefault.h"

class XLUIViewController;

// What the other one is to become.
enum SoughtRole : int { SoughtMaster, SoughtApprentice };

// Yet to be sent. The other is named by his uid or his name.
XActionDefault* createInvitation(const std::string& other, int role);

// The server may say of any step towards a pair that the player has a partner by now. Then the window, which may be null, closes
// and he is told so.
bool closeIfPaired(const XActionDefault* answer, XLUIViewController* window);
// The same for the answer to an invitation, or else the notice that it has gone out. True in that case.
bool reportInvitation(const XActionDefault* answer, XLUIViewController* window);
