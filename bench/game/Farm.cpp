// A list of 200 thefts against one of 20: it may cost twelve times as much. And what fifty harvests and ten hunts leave in memory
// after the first of each: 2 MB at most.
#include "practice/farm/Farm.h"
#include "bench/SideBySide.h"
#include "bench/game/Client.h"
#include "game/scene/farm/FarmScenes.h"
#include "game/scene/hunt/Scene_test.h"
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

int arrows = 0;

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

// Drags the bow by the end that lies farther from the oldest animal, and lets go below it.
void shoot(Scene_test* ground) {
    if (!waitFor([=] { return !ground->getAnimals().empty(); })) return;
    const Node* bow = ground->getChildByTag(Scene_test::bowTag);
    const float x = std::clamp(ground->getAnimals().front().getanim()->getPositionX(), 25.0f, 775.0f);
    const Vec2 from = bow->getPosition() + Vec2(x < bow->getPositionX() ? 20 : -20, 0), to{x, from.y};
    Touches::get().touchBegan(0, ground->convertToWorldSpace(from));
    Touches::get().touchMoved(0, ground->convertToWorldSpace(to));
    Touches::get().touchEnded(0, ground->convertToWorldSpace(to));
    arrows += ground->getChildByTag(Scene_test::arrowTag) ? 1 : 0;
    waitFor([=] { return !ground->getChildByTag(Scene_test::arrowTag); });
}

void hunt(int times) {
    for (int i = 0; i < times; ++i) {
        auto* ground = enter<Scene_test>(XSceneType::Hunting);
        for (int shot = 0; shot < 10; ++shot) shoot(ground);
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
        return heapMegabytes();
    };
    const double first = megabytesAfter(1, 1);
    for (auto _ : state) state.counters["more_MB"] = megabytesAfter(10, 50) - first;
    state.counters["harvests"] = static_cast<double>(server.sent("PlantHarvestfruitAction").size());
    state.counters["arrows"] = arrows;
    state.counters["hunts"] = static_cast<double>(server.sent("AddRewardAction").size());
}
BENCHMARK(harvestsAndHunts)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
