#pragma once

#include "game/model/user/XCUserProfile.h"
#include "game/scene/worldmap/XControllerWorldSelector.h"
#include "game/scene/worldmap/XSceneWorld.h"
#include "game/world/XWorld.h"
#include "practice/siege/Siege.h"
#include "tests/game/CityFixture.h"

// The player leads 江东水师, whose five other members are strong enough to take a city.
struct SiegeTest : CityTest {
    void SetUp() override {
        CityTest::SetUp();
        join("江东水师", practice::Office::Leader);
    }
    void join(const std::string& legion, practice::Office office) {
        edit([&](practice::Player& player) { practice::legionNamed(legion).enlist(player, office); });
    }
    template <class T>
    static T* scene() {
        return as<T>(XLRefrence::sharedRefrence()->getCurScene());
    }
    void openCity(const std::string& id) {
        if (sceneType() != XSceneType::World) tap("buttonWorldClick");
        tap(scene<XSceneWorld>()->getCitySelectorFromID(id));
    }
    // For 邺城, which 虎豹骑 holds. The gathering has been open for so many seconds.
    void enterGathering(int seconds) {
        server.act(uid, "CityApplyAttackAction", practice::object({{"cityId", "City-2"}}));
        moveClock(20 + seconds);
        openCity("City-2");
        tap("btnAtkNowClick");
        ASSERT_EQ(sceneType(), XSceneType::JT);
    }
};
