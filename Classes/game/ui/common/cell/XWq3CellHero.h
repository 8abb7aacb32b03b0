#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/common/cell/XWq3CellItem.h"

// A hero in a list, with what he is busy with by now.
class XWq3CellHero : public XWq3CellItem {
    XL_CLASS(XWq3CellHero, XWq3CellItem)
    using XWq3CellItem::init;
    bool init(Ref* hero) override;  // an XPHero

    XL_VALUE(XPHero*, PHero)
    // Marks a hero who stands in the formation.
    virtual void setCheckVisible(bool visible);

private:
    void showOccupation();

    const char* _busyWith = nullptr;             // as the ribbon says
    Node *_ribbon = nullptr, *_check = nullptr;  // children
};
