#pragma once

#include "xlib/list/XLScrollView.h"

// Fills a node of a layout with a rich text of any length, to be scrolled from its top, in place of all that was in the node.
// Null without a container. A text that is to be seen at one glance is XLRichLabel::showIn's.
XLScrollView* showScrollingText(Node* container, const std::string& text, float fontSize);
