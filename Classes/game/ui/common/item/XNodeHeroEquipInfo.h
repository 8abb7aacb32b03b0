#pragma once

#include "game/model/view/XPEquip.h"
#include "game/model/view/XPHero.h"
#include "xlib/layout/XLXUINode.h"

// The figures of a piece of equipment, shown beside its picture until the next touch, which it lets through.
class XNodeHeroEquipInfo : public XLXUINode {
    XL_CLASS(XNodeHeroEquipInfo, XLXUINode)
    using XLXUINode::init;
    // Takes an XPEquip and nothing else.
    virtual bool init(Ref* equip);

    XL_VALUE(XPEquip*, PEquip)
    XL_VALUE(XPHero*, PHero)  // if set, a level that he has not reached is red

    // Beside or above a rectangle of the screen.
    void show(const Rect& rect, bool toLeft);
    void showToTop(const Rect& rect);

    void onEnter() override;

private:
    struct Place {
        Vec2 anchor, position;
    };
    // At the first where it lies whole on the screen, or else at the last.
    void showAt(std::initializer_list<Place> places);
    void refreshUI();
    void showGems();
};
