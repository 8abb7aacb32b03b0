/*
 * Fills the grid of one formation and remembers which position is selected. Each refresh opens the
 * positions the rules allow, puts in the heroes from the record and closes the rest. The selection
 * then follows the given hero if he stands in the grid; a click moves it and tells the host.
 */
#include "game/ui/hero/formation/XFormationUnitManager.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/hero/HeroLists.h"
#include "xlib/util/XLRead.h"

#include <algorithm>

bool XFormationUnitManager::init(Node* layout, XFormationHost* host) {
    _host = host;
    for (int position = 1; position <= positionCount; ++position) {
        // Tags from 1 to positionCount are the positions; those the layout lacks are skipped.
        auto* unit = layout->childByTag<XFormationUnit>(position);
        if (!unit) continue;
        unit->setManager(this);
        _units.emplace_back(unit);
    }
    return true;
}

void XFormationUnitManager::refresh(XPFormation* formation, XPHero* hero) {
    if (!formation) return clear();
    // Set before the loop, as heroAt reads it.
    _formation = formation;
    const std::vector<int> open = openFormationPositions(formation->getPFormation(), formation->getIFormation(),
                                                         XGlobalDefinition::sharedInstance()->getHeroDefinition());
    for (XFormationUnit* unit : _units) {
        if (std::ranges::count(open, unit->getPos()) > 0) unit->refreshHero(heroAt(unit->getPos()));
        else unit->clear();
    }
    // A hero who stands nowhere in the grid, or none at all, leaves the player's chosen position
    // alone.
    if (std::ranges::none_of(_units, [&](XFormationUnit* unit) { return unit->holds(hero); })) return;
    for (XFormationUnit* unit : _units) {
        if (unit->checkSelected(hero)) _selected = unit;
    }
}

void XFormationUnitManager::clear() {
    _selected = nullptr;
    _formation = nullptr;
    for (XFormationUnit* unit : _units) unit->clear();
}

void XFormationUnitManager::unitClicked(XFormationUnit* unit) {
    // The old mark goes first, so a second click on the same position leaves it marked.
    if (_selected) _selected->setSelected(false);
    _selected = unit;
    unit->setSelected(true);
    _host->forUnitClicked(unit);
}

XPHero* XFormationUnitManager::heroAt(int position) const {
    // Positions count from 1 and the record from 0: position 3 reads entry 2.
    return ownedHero(textAt(_formation->getPFormation()->getHeros(), position - 1));
}

int XFormationUnitManager::getPHeroPosInFormation(XPHero* hero) const {
    const Array* uids = _formation && hero ? _formation->getPFormation()->getHeros() : nullptr;
    for (int i = 0; uids && i < uids->count(); ++i) {
        if (textAt(uids, i) == hero->getPHero()->getUid()) return i + 1;
    }
    return noPosition;
}
