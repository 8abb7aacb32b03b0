#pragma once

#include "engine/scene/Node.h"

// Adds a cell to a layout, where that has the node with this tag. The cell may be null.
inline void addAtPlace(eng::Node* layout, eng::Node* cell, int tag) {
    const eng::Node* place = layout->getChildByTag(tag);
    if (!cell || !place) return;
    cell->setPosition(place->getPosition());
    layout->addChild(cell);
}
