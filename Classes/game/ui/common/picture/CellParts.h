#pragma once

#include "xlib/widget/XLGraph.h"

// Pieces of which the cells of lists and the details of things are made.

// A new picture of the common resource; null when there is none of this number.
XLGraph* commonPicture(int number);

// A name on a dark strip along the bottom of a picture.
void addNameStrip(Node* picture, const std::string& name, Color3B color, const Size& strip, float fontSize);

// Marks equipment whose main property could not be better, in the corner of its icon.
void addBestBadge(Node* icon);
