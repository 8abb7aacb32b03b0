#pragma once

#include "game/model/view/XPHero.h"
#include "xlib/widget/XLMenuItem.h"

class XFormationUnitManager;

// One of the nine positions of a formation's grid: closed, open, or with the hero who stands there. Its tag is its position.
class XFormationUnit : public XLGraph {
    XL_CLASS(XFormationUnit, XLGraph)

    XL_LIVE(XFormationUnitManager, Manager)
    XL_VALUE(XPHero*, PHero)
    int getPos() const { return getTag(); }

    // Closes the position.
    void clear();
    // Opens it; without a hero it is empty.
    void refreshHero(XPHero* hero);
    // Marked just when this hero stands here, which is the answer.
    bool checkSelected(XPHero* hero);
    bool holds(XPHero* hero) const { return hero && hero->isEqual(getPHero()); }
    void setSelected(bool selected);
    bool isSelected() const { return _mark && _mark->isVisible(); }

    virtual void unitClicked(Ref* sender);
    void onEnter() override;

protected:
    virtual bool framesHero() const { return true; }

private:
    void build();

    // Children, once it is built.
    XLMenuItem* _button = nullptr;
    XLGraph *_icon = nullptr, *_frame = nullptr, *_mark = nullptr;
};

// The same in the hero picker, where portraits have no frame.
class XHeroSelectFormationUnit : public XFormationUnit {
    XL_CLASS(XHeroSelectFormationUnit, XFormationUnit)

protected:
    bool framesHero() const override { return false; }
};
