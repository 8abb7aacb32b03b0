/*
 * Lays the labels out once, hidden and tagged 0, 1, 2 in reading order; showNext then follows the
 * tags, while showAll uncovers everything at once.
 */
#include "game/scene/story/XNodeColumnText.h"

#include "xlib/widget/XLLabelTTF.h"

static constexpr int rows = 8;
static constexpr float secondsToAppear = 0.8f;

bool XNodeColumnText::init(const Array* characters, float rowStep, float columnStep) {
    if (!XLNode::init()) return false;
    Vec2 place;
    int tag = 0;
    bool isNewColumn = false;  // a line break behind a full column leaves none empty
    auto startColumn = [&] {
        place = {place.x - columnStep, 0};
        isNewColumn = true;
    };
    for (Ref* each : *characters) {
        auto* character = as<XLLabelTTF>(each);
        if (!character) {
            if (!isNewColumn) startColumn();
            continue;
        }
        character->setPosition(place);
        character->setVisible(false);
        addChild(character, 0, tag++);
        isNewColumn = false;
        place.y -= rowStep;
        // With a row step of 35 the eighth character stands at -245. After it y is -280, which is
        // -8 * 35, so the next column begins.
        if (place.y <= -rows * rowStep) startColumn();
    }
    return true;
}

bool XNodeColumnText::showNext() {
    Node* character = getChildByTag(_nextTag++);
    if (!character) return false;
    character->setVisible(true);
    character->setOpacity(0);
    character->runAction(FadeTo::create(secondsToAppear, 255));
    return true;
}

// _nextTag is left as it is, so the caller must stop calling showNext, or characters would fade in
// anew.
void XNodeColumnText::showAll() {
    for (Node* character : getChildren()) {
        // A fade that is still running would overwrite the full opacity.
        character->stopAllActions();
        character->setVisible(true);
        character->setOpacity(255);
    }
}
