#pragma once

#include "game/model/view/XPEquip.h"
#include "game/ui/hero/XNodeHeroBase.h"

class XActionDefault;

// One of the places at which a hero wears a piece.
struct XHeroEquipUnit {
    int tag = 0, type = 0;  // of its button, and the code of its part
    RefPtr<Sprite> icon;
    RefPtr<Node> marker;
};

// The page on which the player dresses a hero: his seven slots, and a list of what nobody wears.
class XNodeHeroEquip : public XNodeHeroBase {
    XL_LAYOUT(XNodeHeroEquip, XNodeHeroBase, "hero_equip")
    using XNodeHeroBase::init;
    bool init() override;

    XL_HANDLER(buttonUnloadedOneKeyClicked)
    XL_HANDLER(buttonLoadedOneKeyClicked)
    XL_HANDLER(buttonLoadedClicked)
    XL_NODE(XLNode, EquipsContainer)
    XL_HANDLER(buttonUnloadedClicked)
    XL_HANDLER(buttonUnitClicked)

    void onEnter() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

    virtual void refreshEquipsTableView();
    virtual void refreshHeroEquips();

private:
    void profileChanged() override;
    static Array* getSpareEquips(XCUserProfile* profile);
    void fillEquipList();
    void addEquipList(int tag, int part);
    // Null for none.
    const XHeroEquipUnit* getUnitWithTag(int tag) const;
    const XHeroEquipUnit* getUnitWithType(int type) const;
    XPEquip* getSelectedEquip() const;
    // What the selected hero wears there.
    XPEquip* getSelectUnitEquip(int partId) const;
    XPEquip* getHeroEquipAtUnit(const XHeroEquipUnit& unit) const { return getSelectUnitEquip(unit.type); }

    // The figures of the piece in the selected slot; or of the one in the list, with those of what the hero wears in its place.
    void showEquipInfo(bool fromSlot);
    void showInfoBeside(XPEquip* equip, const Node* picture, bool toLeft);

    // Asks the player to select one when there is none.
    XPHero* requireSelectedHero() const;
    void send(XActionDefault* action, const std::string& success);
    void heroAddEquipActionSuccessed();

    RefPtr<XLTableView> _equipsTable;
    std::vector<XHeroEquipUnit> _units;  // does not change after init
    const XHeroEquipUnit* _selectedUnit = nullptr;
};
