#pragma once

#include "game/scene/map/XController.h"

class XCAsObject;
class XNodeJTGroupInfo_war;

// A position on the war's map, with the player who holds it.
class XCtrlJTSelector_War : public XController {
    XL_CLASS(XCtrlJTSelector_War, XController)
    using XController::init;
    bool init() override;
    void loadData(const XCAsObject* player);
    void notifyClicked() override { openWindow(_index); }

    // Friends stand below this index.
    static constexpr int firstEnemy = 10;
    virtual int getindex() const { return _index; }
    virtual void setindex(int index) { _index = index; }
    static void openWindow(int index);

private:
    WeakPtr<XNodeJTGroupInfo_war> _warInfo;
    int _index = 0;
};
