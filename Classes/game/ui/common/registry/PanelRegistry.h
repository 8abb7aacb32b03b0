// The screens of one feature find each other here: a panel registers itself when it opens, and a dialog opened from it asks for
// it, to refresh or close it.
//
//     class XGroupManager : public XPanelRegistry {
//         XL_LIVE(XUIShopMallController, ShopMallController)
//
// gives setShopMallController and getShopMallController. The entry is not retained. It is empty once its panel is gone, unless
// a newer one has taken the place.
#pragma once

#include "engine/engine.h"
#include "xlib/reflect/Reflect.h"

// What the registries of all features have.
class XPanelRegistry : public Ref {
public:
    bool init() { return true; }
    XL_VALUE(Array*, SaveArr)

    // "3月3日 9:05", by the clock of the device.
    static std::string getTimeStringByTimeStamp(long long seconds);
};
