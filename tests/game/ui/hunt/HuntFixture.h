#pragma once

#include "game/world/XWorld.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"
#include "tests/game/FixedAnswer.h"

// The known player, with his archers 夏侯渊 (hero-4), 黄忠 (hero-6) and 韩当 (hero-10).
struct HuntFixture : CityTest {
    static constexpr const char *checking = "HuntingGameCheckAction", *settling = "AddRewardAction",
                                *choosing = "HuntingGameSelectHeroAction";

    void define(const std::string& setting, const Json::Value& value) {
        set("definitions.userProfileDefinition." + setting, value);
    }
    void sendArcher() { set("items.hero-4.status", 3); }
    void openOptions() {
        tap("XControllerMiniGame");
        tap("XControllerHuntingGame");
    }
    // A child of the foremost window's layout.
    std::string label(int tag) const { return text(window()->getXuiNode()->getChildByTag(tag)); }
};
