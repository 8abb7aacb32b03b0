#pragma once

#include "game/model/view/XModelInterface.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"

// The picture of a gem that flies between a forge page's list and one of its places, which are children of its layout.
class GemSprite : public XLGraph {
public:
    // Hidden, above all that the layout has.
    static GemSprite* createIn(Node* layout);

    // At rest on the place with this tag, with its level in the corner.
    void showAt(int placeTag, XModelInterface* gem, int grade);
    void flyOut(XLTableViewCell* cell, int placeTag);
    // To the cell that it came from; when that is out of view, it fades in the middle of the list.
    void flyBack(XLTableView* list);
    void vanishInto(int placeTag);
    void hide();

    Vec2 positionOf(int placeTag) const;

private:
    void show(XModelInterface* gem, Vec2 position);
    Vec2 centreOf(const Node* node) const;
    void fadeTowards(Vec2 target, float scale);
};
