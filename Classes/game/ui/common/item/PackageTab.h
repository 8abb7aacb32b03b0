#pragma once

#include "game/model/user/PerPlayer.h"

// The tab that the package window has shown last, also after it has gone. The panels of items choose their buttons and their
// currency by it, wherever they stand.
class PackageTab {
public:
    enum : int { Bag, CoinShop, GoldShop, Search };

    static int getPackageType() { return perPlayer<PackageTab>()->_type; }
    static void setPackageType(int type) { perPlayer<PackageTab>()->_type = type; }

private:
    int _type = Bag;
};
