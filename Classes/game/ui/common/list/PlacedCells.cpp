/*
 * Clears every child that bears cellTag, then puts new cells into the window beside the place
 * nodes, which stay for the next call.
 */
#include "game/ui/common/list/PlacedCells.h"

#include "xlib/util/XLArrayUtil.h"

static constexpr int cellTag = 999;

void replaceCells(Node* window, Array* targets, const std::function<Node*(XCAsObject*)>& createCell) {
    if (!window) return;
    while (Node* former = window->getChildByTag(cellTag)) window->removeChild(former);
    int placeTag = 0;
    for (auto* target : objectsOf<XCAsObject>(targets)) {
        // The first missing place or null cell ends the filling.
        const Node* place = window->getChildByTag(placeTag++);
        Node* cell = place ? createCell(target) : nullptr;
        if (!cell) return;
        cell->setPosition(place->getPosition());
        cell->setTag(cellTag);
        window->addChild(cell);
    }
}
