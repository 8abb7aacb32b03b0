#pragma once

#include "xlib/node/XLNode.h"

// Fills a node of a layout with a rich text of any length, to be scrolled from its top, in place of all that was in the node.
// A text that is to be seen at one glance is XLRichLabel::showIn's.
void showScrollingText(Node* container, const std::string& text, float fontSize);
