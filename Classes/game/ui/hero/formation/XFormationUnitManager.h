#pragma once

#include "game/model/view/XPFormation.h"
#include "game/ui/hero/formation/XFormationUnit.h"

// The screen on which a formation is shown.
class XFormationHost {
public:
    // The hero of its list, or null.
    virtual XPHero* getSelectedPHero() const = 0;
    // The grid shows another formation, or the same one anew.
    virtual void formationChosen() = 0;
    // The player has touched a position, which is now the selected one.
    virtual void forUnitClicked(XFormationUnit* unit) = 0;

protected:
    ~XFormationHost() = default;
};

// The grid of nine positions, of which one may be selected.
class XFormationUnitManager : public Ref {
public:
    static constexpr int positionCount = 9, noPosition = -1;

    // The units are the children of the layout that are tagged with their positions. The host outlives the grid.
    static XFormationUnitManager* create(Node* layout, XFormationHost* host) { return make<XFormationUnitManager>(layout, host); }
    bool init(Node* layout, XFormationHost* host);

    // The hero's position becomes the selected one; when he has none, the selection stays. Both may be null.
    void refresh(XPFormation* formation, XPHero* hero);
    void clear();
    void unitClicked(XFormationUnit* unit);
    int getSelectedForPos() const { return _selected ? _selected->getPos() : noPosition; }

    // By the server's list, so a position that is not open counts too.
    int getPHeroPosInFormation(XPHero* hero) const;
    bool containsPHeroInFormation(XPHero* hero) const { return getPHeroPosInFormation(hero) != noPosition; }
    // Then he would be taken off; any other hero would be placed.
    bool isOnSelectedPos(XPHero* hero) const { return _selected && getPHeroPosInFormation(hero) == _selected->getPos(); }

private:
    XPHero* heroAt(int position) const;

    std::vector<RefPtr<XFormationUnit>> _units;
    XFormationHost* _host = nullptr;
    XFormationUnit* _selected = nullptr;
    RefPtr<XPFormation> _formation;
};

using XHeroSelectFormationUnitManager = XFormationUnitManager;
