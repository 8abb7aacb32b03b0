#pragma once

#include "engine/platform/Xml.h"

// Reads the mark-up in which the lines of the chat are written. It looks like XML and is less strict: elements may follow
// each other at the top, every end tag closes the innermost element whatever its name, and a lone "&" is text. What stands
// between two tags comes in one piece, unless it is blank.
//
// Reading ends at text outside all elements and at a broken tag; what came before has been reported.
void readChatMarkup(std::string_view markup, eng::XmlHandler& handler);
