#pragma once

#include "xlib/scene/XLSceneKd7.h"

// Reads the pictures of a city and of the windows that open above it, beside the main thread, so that neither has to wait for
// them.
void readPicturesAhead(const XLSceneKd7& city);
