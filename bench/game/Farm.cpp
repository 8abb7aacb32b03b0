// A list of 200 thefts against one of 20: it may cost twelve times as much. And what fifty harvests and ten hunts leave in memory
// after the first of each: 2 MB at most.
#include "practice/farm/Farm.h"
#include "bench/SideBySide.h"
#include "bench/game/Client.h"
#include "game/scene/farm/FarmScenes.h"
#include "game/scene/hunt/Scene_test.h"
#include "game/scene/hunt/XToolBarTouCai_test.h"
#include "game/ui/common/plots/CountedRequest.h"

namespace {

template <class Place>
Place* enter(int type) {
    XWorld::sharedWorld()->replaceScene(type);
    play(1);
    waitFor([] { return !isRequestInFlight(); });
    return as<Place>(XWorld::sharedWorld()->getCurScene());
}

RefPtr<Array> createThefts(int count) {
    Array* thefts = Array::create();
    for (int i = 0; i < count; ++i) {
        thefts->addObject(XCAsObject::createWithJsonStr(
            R"({"thiefId":"rival-16","thiefName":"常山一杆枪","thiefTimeStr":"03-03 09:05","thiefCount":2})"));
    }
    return thefts;
}

void theftList(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("no city");
    auto* farm = enter<Scene_Plant>(XSceneType::Plant);
    const RefPtr<Array> many = createThefts(200), few = createThefts(20);
    // Each pays for taking its own lines away.
    const auto show = [&](const Array* thefts) {
        farm->showThefts(thefts);
        farm->showThefts(nullptr);
    };
    sideBySide(
        state, [&] { show(many); }, [&] { show(few); });
}
BENCHMARK(theftList)->Unit(benchmark::kMillisecond)->Iterations(20);

void harvest(PracticeServer& server, int times) {
    auto* farm = enter<Scene_Plant>(XSceneType::Plant);
    for (int i = 0; i < times; ++i) {
        server.edit([](practice::Player& player) {
            practice::sow(practice::plotOf(player, 0), practice::seedSpec("ISeed-1"), practice::now() - practice::hour);
        });
        farm->reload();
        waitFor([] { return !isRequestInFlight(); });
        farm->getPlots().front()->clicked();
        waitFor([] { return !isRequestInFlight(); });
    }
    play(6);
}

void hunt(int times) {
    for (int i = 0; i < times; ++i) {
        auto* ground = enter<Scene_test>(XSceneType::Hunting);
        for (int kill = 0; kill < 10; ++kill) {
            as<XToolBarTouCai_test>(ground->getToolbar())->showGain({.grain = 100 + kill}, {400, 240});
            play(0.3f);
        }
        ground->finish();
        play(2);
    }
}

void harvestsAndHunts(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("no city");
    // It ends on the farm, which still holds whatever its harvests have left there.
    const auto megabytesAfter = [&](int hunts, int harvests) {
        hunt(hunts);
        harvest(server, harvests);
        return megabytes();
    };
    const double first = megabytesAfter(1, 1);
    for (auto _ : state) state.counters["more_MB"] = megabytesAfter(10, 50) - first;
    state.counters["harvests"] = static_cast<double>(server.sent("PlantHarvestfruitAction").size());
    state.counters["hunts"] = static_cast<double>(server.sent("AddRewardAction").size());
}
BENCHMARK(harvestsAndHunts)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
