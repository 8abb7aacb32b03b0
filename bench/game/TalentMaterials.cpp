// Ticking one of 300 materials, against filling their list. It may cost a tenth of that at most.
#include "bench/SideBySide.h"
#include "bench/game/Client.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"

namespace {

// Opens the talent window on its strengthening page, waits for its picker to show something, then
// hands the picker a self-made answer through handleEnd. From then on both measured sides work on
// this one picker: toggle on one side, the same answer through handleEnd again on the other.
constexpr int materialCount = 300;

XCAsObject* createAnswer() {
    std::string rows;
    for (int i = 0; i < materialCount; ++i) {
        // Every row but the first brings its comma along, so the rows m0 to m299 join into a valid
        // array.
        rows += (i ? R"(,{"uid":"m)" : R"({"uid":"m)") + std::to_string(i) +
                R"(","品阶":1,"是否显示等级":true,"type":1,"天赋图片":2001,"颜色图片":0})";
    }
    return XCAsObject::createWithJsonStr(R"({"天赋等阶":1,"最高等阶":4,"强化到最高阶还需要多少材料":16,)"
                                         R"("天赋强化根据等级需要的材料数":"3@5@8","天赋列表":{"天赋":[)" +
                                         rows + "]}}");
}

void tickMaterial(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("no city");
    XUITalentMainCtrl* window = XUITalentMainCtrl::create("hero-1");
    window->showByDefaultAnim();
    window->refresh(XUITalentMainCtrl::Left::Strengthening, XUITalentMainCtrl::Right::Materials, "talent-1");
    XNodeTalentRightStrengCtrl* picker = XTalentManager::sharedManager()->getTalentRightStrengCtrl();
    if (!waitFor([=] { return !picker->getIcon()->getChildren().empty(); })) return state.SkipWithError("no materials");

    // The RefPtr holds the answer across drainPool and all rounds, since handleEnd takes it again
    // in each.
    const RefPtr<XCAsObject> answer = createAnswer();
    picker->handleEnd(answer);
    drainPool();
    sideBySide(
        state, [&] { picker->toggle(materialCount - 1); }, [&] { picker->handleEnd(answer); });
}
BENCHMARK(tickMaterial)->Unit(benchmark::kMillisecond)->Iterations(20);

}  // namespace
