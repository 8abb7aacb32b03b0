#pragma once

#include "game/ui/common/picture/CellParts.h"
#include "xlib/node/XLNode.h"

// The pulsing ring around the country that the player has chosen, on panels that show the countries as buttons tagged 0 to 3.
class CountryMarker {
public:
    // The layout keeps a place for it, below or above the buttons.
    void addTo(const XLNode* layout) {
        static constexpr int picture = 506, placeTag = 11;
        _layout = layout;
        Node* place = layout->getChildByTag(placeTag);
        Node* marker = commonPicture(picture);
        if (!place || !marker) return;
        marker->runAction(RepeatForever::create(Sequence::create(ScaleTo::create(0.8f, 1), ScaleTo::create(0.8f, 0.9f))));
        place->addChild(marker);
        _marker = marker;
    }
    void moveTo(int button) {
        const Node* menu = _layout->getChildByTag(button);
        if (_marker && menu) _marker->setPosition(menu->getPosition());
    }
    void setVisible(bool visible) {
        if (_marker) _marker->setVisible(visible);
    }

private:
    const XLNode* _layout = nullptr;
    WeakPtr<Node> _marker;
};
