/*
 * Swaps the card in a zone with a sliding move. Both entry points hand over to replaceCard, which
 * finds the old card by cardTag and frees that tag before the new card takes it. So shownCard
 * gives the new card even while the old one is still on its way out.
 */
#include "game/ui/common/list/DetailCard.h"

#include "xlib/node/XLNodeUtil.h"

static constexpr int cardTag = 0;
static constexpr float slideSeconds = 0.2f;

Node* shownCard(const Node* zone) { return zone ? zone->getChildByTag(cardTag) : nullptr; }

// Cards come from and go to points that lie this far beside their place.
static void replaceCard(Node* zone, Node* card, CardEntry entry, Vec2 place, float distance, float leavingSeconds) {
    const Vec2 aside{distance, 0};
    if (Node* old = shownCard(zone)) {
        old->setTag(Node::invalidTag);
        old->stopAllActions();  // it may still be on its way in
        old->runAction(Sequence::create(MoveTo::create(leavingSeconds, place + aside), RemoveSelf::create()));
    }
    zone->addChild(card, 0, cardTag);
    // The old card still slides out here; only the new one skips its move.
    if (entry == CardEntry::AtOnce) return card->setPosition(place);
    card->setPosition(entry == CardEntry::FromLeft ? place - aside : place + aside);
    card->runAction(MoveTo::create(slideSeconds, place));
}

void slideCardIn(Node* zone, Node* card, CardEntry entry) {
    // The old card is gone after 0.1 s, while the new one takes 0.2 s to arrive.
    if (zone && card) replaceCard(zone, card, entry, {}, card->getContentSize().width, slideSeconds / 2);
}

void slideCardToCentre(Node* zone, Node* card, CardEntry entry) {
    if (!zone || !card) return;
    card->setAnchorPoint(XL_HCENTER_VCENTER);
    replaceCard(zone, card, entry, XLNodeUtil::getPointCenter(zone), zone->getContentSize().width, slideSeconds);
}
