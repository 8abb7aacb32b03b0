/*
 * Moves a gem's picture between the cells of a list and the tagged places of a layout. Positions
 * are converted to the space of the sprite's parent, so it must be in the layout before use, as
 * createIn sees to. One sprite serves gem after gem: show resets it, and the gem is kept as its
 * user object so that flyBack can find the cell again.
 */
#include "game/ui/forge/GemSprite.h"

#include "game/ui/common/list/Refill.h"
#include "game/ui/common/picture/CellParts.h"

static constexpr float flightSeconds = 0.5f;

GemSprite* GemSprite::createIn(Node* layout) {
    constexpr int zOrder = 10;
    auto* sprite = make<GemSprite>();
    sprite->setVisible(false);
    layout->addChild(sprite, zOrder);
    return sprite;
}

Vec2 GemSprite::centreOf(const Node* node) const {
    // A null node gives the parent's origin.
    return node ? XLNodeUtil::convertPointToNodeSpace(node, getParent(), XL_HCENTER_VCENTER) : Vec2();
}

Vec2 GemSprite::positionOf(int placeTag) const { return centreOf(getParent()->getChildByTag(placeTag)); }

// Whatever an earlier flight has left of it is undone.
void GemSprite::show(XModelInterface* gem, Vec2 position) {
    // Hiding comes first, so a null gem or one without an icon leaves the sprite hidden.
    hide();
    Texture* icon = gem ? gem->getIconTexture() : nullptr;
    if (!icon) return;
    removeAllChildren();
    setTexture(icon);
    setTextureRect({{}, icon->getContentSize()});
    setUserObject(gem);
    setPosition(position);
    setScale(1);
    setOpacity(255);
    setVisible(true);
}

void GemSprite::hide() {
    stopAllActions();
    setVisible(false);
}

void GemSprite::showAt(int placeTag, XModelInterface* gem, int grade) {
    show(gem, positionOf(placeTag));
    // Without an icon show leaves the sprite hidden, and then no level is added.
    if (isVisible()) addGemLevel(this, grade);
}

void GemSprite::flyOut(XLTableViewCell* cell, int placeTag) {
    show(as<XModelInterface>(cell->getItem()), centreOf(cell));
    runAction(MoveTo::create(flightSeconds, positionOf(placeTag)));
}

void GemSprite::flyBack(XLTableView* list) {
    const XLTableViewCell* cell = list->getCellFromItem(findSameRecord(list->getItems(), getUserObject()));
    setUserObject(nullptr);
    stopAllActions();
    setVisible(true);
    if (cell && cell->isInView()) runAction(Sequence::create(MoveTo::create(flightSeconds, centreOf(cell)), Hide::create()));
    else fadeTowards(centreOf(list), 0.5f);
}

void GemSprite::vanishInto(int placeTag) {
    stopAllActions();
    fadeTowards(positionOf(placeTag), 0.01f);
}

// Leaves the sprite small and with opacity 0 as well as hidden; show sets scale and opacity back
// for the next gem.
void GemSprite::fadeTowards(Vec2 target, float scale) {
    runAction(Sequence::create(Parallel::create(MoveTo::create(flightSeconds, target), ScaleTo::create(flightSeconds, scale),
                                                FadeOut::create(flightSeconds)),
                               Hide::create()));
}
