#pragma once

#include "game/scene/story/XSceneScript.h"
#include "game/ui/common/legion/XJTManager_War.h"

class XCtrlJTSelector_War;

// The map of a war of legions: the player's on the left, the enemy on the right, one army group of ten a side at a time. It shows
// what XJTManager_War holds, and is empty while that is nothing.
class XSceneJT_War : public XSceneScript {
    XL_CLASS(XSceneJT_War, XSceneScript)
    bool init() override;
    void ready() override;

    virtual void flushGroup(int zone);
    // The next of these maps opens the window of this position.
    static void setOpenMenu(int position) { XJTManager_War::sharedManager()->openMenu = position; }

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    std::vector<RefPtr<XCtrlJTSelector_War>> _leftGroups, _rightGroups;
};
