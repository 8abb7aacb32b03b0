/*
 * Fills a hero's card by the tags of its children. showHeroCard first empties the card, then
 * writes the texts that textsByTag has paired with tags, and last adds the head. An empty list
 * from textsByTag means that there is no hero to show, and the card stays blank.
 */
#include "game/ui/common/hero/HeroCard.h"

#include "game/ui/common/picture/HeroHead.h"
#include "xlib/text/XLLocal.h"

static constexpr int headTag = 1, nameTag = 2;

static std::vector<std::pair<int, std::string>> textsByTag(XPHero* hero) {
    const XCPHero* record = hero ? hero->getPHero() : nullptr;
    if (!record || !hero->getIHero()) return {};
    const auto base = [](float value) { return XLLocal::localized_f("%.0f", value); };
    // The growth of all upgrades so far: 1.5 for each of 4 upgrades reads "+6.0".
    const auto gained = [&](float growth) {
        return XLLocal::localized_f("+%.1f", growth * static_cast<float>(record->getUpgradeTimes()));
    };
    return {{nameTag, record->getName()},
            {3, XLLocal::localized_f("%d级", record->getLevel())},
            {5, hero->getIHero()->getVocation()},
            {7, base(record->getBaseCommand())},
            {8, gained(record->getCommandGrow())},
            {10, XLLocal::localized_f("%d/%d", record->getSoldier(), record->getSoldierMax())},
            {12, XLLocal::localized_f("%d阶", record->getUpgradeTimes())},
            {14, base(record->getBaseForce())},
            {15, gained(record->getForceGrow())},
            {17, XLLocal::localized_f("%d/%d", record->getExp(), record->getExpMax())},
            {19, hero->getSkillName()},
            {21, base(record->getBaseIntel())},
            {22, gained(record->getIntelGrow())}};
}

void showHeroCard(XLNode* layout, XPHero* hero) {
    // Has to be the highest tag in textsByTag, or the texts beyond it would remain from the hero
    // shown before.
    constexpr int lastTag = 22;
    Node* place = layout->getChildByTag(headTag);
    // Each call adds a new head, so the old one must go first.
    place->removeAllChildren();
    for (int tag = nameTag; tag <= lastTag; ++tag) layout->tsetString(tag, "");

    const auto texts = textsByTag(hero);
    // Past this point the hero is not null, since textsByTag gives texts only for one with both a
    // record and a definition.
    if (texts.empty()) return;
    for (const auto& [tag, text] : texts) layout->tsetString(tag, text);
    layout->tsetColor(nameTag, hero->getColor());
    XLGraph* head = createHeroHead(hero);
    head->setPosition(60, 60);
    place->addChild(head);
}
