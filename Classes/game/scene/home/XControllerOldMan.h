#pragma once

#include "game/scene/map/XController.h"
#include "game/world/OldManFigure.h"

class XActionDefault;
class XUserProfileNotif;

// The old man who leads to masters and apprentices. He glows while he has news, and opens the window that fits the player's
// standing.
class XControllerOldMan : public XController, public OldManFigure {
    XL_CLASS(XControllerOldMan, XController)
    // Null outside the city.
    static XControllerOldMan* getOldMan();

    using XController::init;
    bool init() override;
    void ready() override;
    void clicked() override;
    void refresh() override;
    void standStill() override;

    virtual void shiTuObserverNotif(XUserProfileNotif*);
    virtual void changeObserverNotif(XUserProfileNotif*) { refresh(); }

private:
    void getData(XActionDefault* answer);
    void loadData(XActionDefault* answer);

    WeakPtr<XLSpritePro> _oldManSprite;
};
