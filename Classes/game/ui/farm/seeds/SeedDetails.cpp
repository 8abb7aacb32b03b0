/*
 * Fills the nodes that describe a seed or its fruit, and hides them when there is nothing to tell.
 * Both kinds go through show, which reveals the nodes and redraws the picture before the texts are
 * set.
 */
#include "game/ui/farm/seeds/SeedDetails.h"

#include "game/model/view/XIconCreator.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/farm/seeds/SeedRules.h"
#include "xlib/text/XLLocal.h"

// The caller gives the amount of silver, as the warehouse passes half the price.
void SeedDetails::showSeed(const XCISeed& seed, int silver) const {
    show(seed, seed.getIcon());
    name->setString(seed.getCnname());
    maturingTime->setString(XLLocal::localized_f("%d分钟", seed.getMaturingTime()));
    price->setString(XLLocal::localized_f("%d银币", silver));
    description->setString(seedDescription(seed));
}

void SeedDetails::showFruit(const XCISeed& seed) const {
    show(seed, seed.getMaturingIcon());
    name->setString(seed.getMaturingCNName());
    description->setString(fruitDescription(seed));
}

void SeedDetails::show(const XCISeed& seed, const std::string& icon) const {
    setVisible(true);
    level->setNumber(seed.getLevel());
    // Without this the layers of earlier selections would pile up in the head.
    head->removeAllChildren();
    for (XLGraph* layer :
         {commonPicture(seedGroundPicture), XIconCreator::getDefault()->getGraph(icon), commonPicture(seedFramePicture)})
        addFitted(head, layer);
}

void SeedDetails::hide() const { setVisible(false); }

void SeedDetails::setVisible(bool visible) const {
    setAllVisible({head, name, level, description, maturingTime, price}, visible);
    // Captions are used without a check, so none may be null.
    for (Node* caption : captions) caption->setVisible(visible);
}
