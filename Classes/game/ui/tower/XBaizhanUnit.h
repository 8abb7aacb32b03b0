#pragma once

#include "game/model/battle/BattleRecords.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/widget/XLMenuItem.h"

// The place of one troop on a floor of the tower. It shows the fight while that lasts, and then a button for its report.
class XBaizhanUnit : public Ref {
public:
    static XBaizhanUnit* create() { return make<XBaizhanUnit>(); }
    virtual bool init() { return true; }
    void setParam(int index, XLMenuItem* button, XLNode* root);

    XL_VALUE(XCPBattleTower*, Battle)  // null until the troop has been fought
    void refresh(int troopIndex, bool isFighting);

private:
    int _index = 0;
    RefPtr<XLMenuItem> _button;
    RefPtr<XLSprite> _sprite;
};
