// Fights that a test puts together, on the real battlefield.
#pragma once

#include "game/scene/battle/XSceneBattle.h"
#include "game/scene/battle/XToolbarBattle.h"
#include "game/ui/battle/XUIBattleResult.h"
#include "practice/battle/Fight.h"
#include "tests/game/CityFixture.h"

class BattleTest : public CityTest {
protected:
    // Nine troops of every vocation, whose skills go round from this one.
    static practice::Side army(const std::string& name, int firstSkill, double strength = 1, int troops = 9) {
        practice::Side side;
        side.name = name;
        side.icon = "2";
        side.level = 30;
        for (int i = 0; i < troops; ++i) {
            // Steps of 11 through 36 armies never repeat within nine troops: with firstSkill 0 the
            // fifth troop gets 1 + 44 % 36, Army-9. Skills advance by one and start over after
            // Skill-14.
            side.troops.push_back(practice::plainTroop(i + 1, name, "Army-" + std::to_string(1 + (i * 11 + firstSkill) % 36),
                                                       "Skill-" + std::to_string(1 + (firstSkill + i) % 14), 30, strength));
        }
        return side;
    }

    // Null while another scene is up, which tests use to ask whether the field is gone.
    XSceneBattle* battle() const { return as<XSceneBattle>(XWorld::sharedWorld()->getCurScene()); }
    XToolbarBattle* toolbar() const { return as<XToolbarBattle>(XWorld::sharedWorld()->getCurToolbar()); }
    void playToResult() {
        // Takes coarse steps of a quarter second, at most 5000, so that a fight which never ends
        // fails the assertion.
        for (int i = 0; i < 5000 && !window<XUIBattleResult>(); ++i) step(1, 0.25f);
        settle();
        ASSERT_TRUE(window<XUIBattleResult>());
    }
};
