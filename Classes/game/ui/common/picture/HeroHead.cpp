/*
 * Builds a hero's portrait in steps: showHeroHead sets the icon and the frame, createHeroHead does
 * so on a new picture and may add a name, and showHeroBadge fits the result into a cleared place.
 */
#include "game/ui/common/picture/HeroHead.h"

#include "game/ui/common/picture/CellParts.h"
#include "xlib/node/XLNodeUtil.h"

void showHeroHead(XLGraph* head, XPHero* hero) {
    static constexpr int frameTag = 10;
    if (!head) return;
    head->setVisible(hero);
    if (!hero) return;
    Texture* icon = hero->getIconTexture();
    head->setTexture(icon);
    head->setTextureRect(Rect({}, icon->getContentSize()));

    // Removed before the new frame is checked, so a hero without one does not keep the last
    // hero's.
    head->removeChildByTag(frameTag);
    XLGraph* frame = hero->getBorderGraph80();
    if (!frame) return;
    frame->setPosition(XLNodeUtil::getPointCenter(head));
    head->addChild(frame, 1, frameTag);  // above a name
}

XLGraph* createHeroHead(XPHero* hero, bool named) {
    if (!hero) return nullptr;
    XLGraph* head = XLGraph::create();
    showHeroHead(head, hero);
    if (named) addNameStrip(head, hero->getName(), hero->getColor(), {head->getContentSize().width, 26}, 20);
    return head;
}

void showHeroBadge(Node* place, XPHero* hero, bool named) {
    if (!place) return;
    place->removeAllChildren();
    addFitted(place, createHeroHead(hero, named));
}
