#pragma once

#include "engine/engine.h"

// The screen in the space of a node.
Rect screenIn(const Node* node);

// The shortest way that brings a box wholly inside a room. Of one that is too large the top left corner stays inside.
Vec2 wayInto(const Rect& room, const Rect& box);
