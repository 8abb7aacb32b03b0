#pragma once

#include "engine/text/TextField.h"

// Whether this text may be sent that the player has typed into the field. One with a banned word may not: he is told, and the
// field shows it masked.
bool isTypedTextAllowed(eng::TextField* field, const std::string& text);
inline bool isTypedTextAllowed(eng::TextField* field) { return isTypedTextAllowed(field, field->getString()); }
