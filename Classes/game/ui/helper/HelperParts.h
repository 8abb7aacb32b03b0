// Pieces of which the helper's cells and pages are made.
#pragma once

#include "xlib/layout/XLXUINode.h"

// Covers a picture of a layout with an icon, of which no more shows than there is room for.
void showHelperIcon(Node* frame, const std::string& icon);
// Small common pictures in a row, "286_290", in place of all that was in the node.
void showPictureRow(Node* place, const std::string& numbers);
// Shows this layout in the middle of a row while it is the chosen one.
void markWhenChosen(XLXUIRow* row, const char* layoutName);
