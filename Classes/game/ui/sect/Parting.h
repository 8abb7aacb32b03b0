// What the dialogs share in which a pair comes to its end.
#pragma once

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/world/OldManFigure.h"

class XLUIViewController;

// One step of leaving, yet to be sent: createRelieve(&XCRShiTuRelieve::setIsThink).
XActionDefault* createRelieve(void (XCRShiTuRelieve::*setFlag)(bool));

// For how many days the old man will be away.
std::string coolDownText();

// Null outside the city.
OldManFigure* oldManFigure();
// Nothing happens when it is not open.
void closeInfoWindow();
// Says that the player has left, and closes this dialog and the pair's window.
void tellOfLeaving(XLUIViewController* dialog);
// The same, and the old man stands as he did at first.
void tellOfLeavingInPeace(XLUIViewController* dialog);
