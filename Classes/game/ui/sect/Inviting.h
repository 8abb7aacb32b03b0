// What the windows share that open from the invitation window.
#pragma once

#include "engine/engine.h"
#include "game/ui/common/sect/Invitation.h"

class XActionDefault;
class XLTextFieldTTF;
class XLUIViewController;

// Nothing happens when it is not open.
void refreshInvitationWindow();
void closeInvitationWindow();

XLTextFieldTTF* createNameField(eng::Node* container);
// Yet to be sent. Null for an empty field, of which the player is told.
XActionDefault* createInvitationByName(const XLTextFieldTTF* field, int role);
// Tells the outcome, and closes the window that has the field.
void finishInvitationByName(const XActionDefault* answer, XLUIViewController* window);
