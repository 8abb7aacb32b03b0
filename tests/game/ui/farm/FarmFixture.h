/*
 * Prepares a farm for tests: one group of helpers changes definitions, answers, items and plots,
 * the other looks at the scene that is shown. The static helpers look up the current scene at each
 * call and keep nothing, so they need enterFarm to have run. A test plants or changes answers
 * first where the scene should start with them, enters, then taps plots and reads their records.
 */
#pragma once

#include "game/scene/farm/FarmScenes.h"
#include "game/scene/farm/XControllerFarmPlot.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "practice/farm/Farm.h"
#include "tests/game/CityFixture.h"
#include "tests/game/FixedAnswer.h"

// The known player has six empty plots, seeds of wheat (ISeed-1) and rice, and cabbages. 刘备 (hero-5) can farm.
struct FarmFixture : CityTest {
    static constexpr const char *loading = "PlantInitAction", *sowing = "PlantStartSowAction", *growing = "PlantStateUpAction",
                                *digging = "PlantDeleteAction", *harvesting = "PlantHarvestfruitAction",
                                *stealing = "PlantStolenfruitAction";
    using Tag = XControllerFarmPlot::Tag;

    void define(const std::string& setting, const Json::Value& value) {
        set("definitions.userProfileDefinition." + setting, value);
    }
    // The leading colons are needed: inside the struct the plain name finds this two-argument
    // method and not the global function.
    void answerWith(const std::string& action, const char* json) { ::answerWith(server, action, practice::fromJsonText(json)); }
    void sendHero() { set("items.hero-5.status", 2); }
    // On the server alone. Wheat needs 120 seconds.
    void plant(int index, int secondsAgo, const char* seed = "ISeed-1") {
        // The sowing time is set back from the server's clock, so with 30 for secondsAgo wheat has
        // 90 of its 120 seconds left.
        server.edit([&](practice::Player& player) {
            practice::sow(practice::plotOf(player, index), practice::seedSpec(seed),
                          practice::now() - secondsAgo * practice::second);
        });
    }
    void enterFarm() {
        XWorld::sharedWorld()->replaceScene(XSceneType::Plant);
        settle();
    }

    static XSceneFarm* farm() { return as<XSceneFarm>(XWorld::sharedWorld()->getCurScene()); }
    static XControllerPlot* plot(int index) { return farm()->getPlots().at(index).get(); }
    static Node* on(int index, Tag tag) { return plot(index)->getNode()->getChildByTag(tag); }
    static int statusOf(int index) { return farm()->getRecord(index)->getPropertyInt("status"); }
    // Its left part, which no hand covers.
    static Vec2 groundOf(int index) { return plot(index)->getNode()->convertToWorldSpace({-25, 5}); }
    // A sown seed does not evolve.
    void tapPlot(int index) {
        // The throw must be set before the tap, as the tap itself may sow.
        server.fixThrows({99});
        tap(groundOf(index));
    }
};
