#pragma once

#include "engine/scene/Node.h"

// Where a node lies on the screen, whatever its parents' places and scales: what a tip or a note is put beside.
inline eng::Rect boxInWorld(const eng::Node* node) { return node->nodeToWorld().apply(eng::Rect({}, node->getContentSize())); }
