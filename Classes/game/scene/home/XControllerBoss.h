#pragma once

#include "game/scene/map/XController.h"
#include "game/ui/common/time/XCountdown.h"
#include "service/object/XCAsObject.h"

// The world boss before the gates of the home city. He is hidden until the server sends him.
class XControllerBoss : public XController {
    XL_CLASS(XControllerBoss, XController)
    using XController::init;
    bool init() override;
    void ready() override;
    void clicked() override;

    // What the server has just told about him.
    virtual XCAsObject* getDataObj() const { return _data; }
    virtual void setDataObj(XCAsObject* data);

    // Whether he can be fought now, by the server's settings for the day of the week. Until when, in seconds, and which troop he
    // is.
    static bool canShowBoss(long long* endTime, std::string* troopId);

private:
    RefPtr<XCAsObject> _data;
    XCountdown _stay;
};
