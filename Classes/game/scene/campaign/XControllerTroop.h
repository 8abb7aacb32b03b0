#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "game/scene/map/XController.h"

// An enemy troop on the way of the campaign. The player sees those that he has beaten and the next one; a tap lets him attack.
class XControllerTroop : public XController {
    XL_CLASS(XControllerTroop, XController)
    bool init() override { return init(nullptr); }
    bool init(XLScene* scene) override;
    void ready() override;
    void refresh() override;
    void clicked() override;

    XL_VALUE(XCITroop*, Troop)
    XL_VALUE(int, Index)  // on the way; -1 for one that is not part of it
    // Comes out of nothing after the delay, and tells how many seconds that takes.
    virtual float startShowAnim(float delay);

private:
    // What its flag shows.
    enum State : int { Next, Beaten, Hidden };
    State findState() const;

    XLSpritePro* _flag = nullptr;
};
