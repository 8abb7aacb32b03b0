// An answer that tells 1,000 heroes and 50 attributes again while 200 observers listen, against the turning of its text into
// property objects. It may take twice as much of the processor.
#include "bench/SideBySide.h"
#include "engine/time/Scheduler.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "service/event/XCZazaCloudEvent.h"
#include "xlib/reflect/XLReflection.h"

namespace {

constexpr int heroCount = 1000, attributeCount = 50, observerCount = 200;

// Gives the member "items" without braces around it, so that it can stand alone or after "user".
// The uids depend only on the index, so "updated" names the same heroes that "added" brought.
std::string heroes(const char* list) {
    std::string text = std::string("\"items\":{\"") + list + "\":[";
    for (int i = 0; i < heroCount; ++i) {
        std::string number = std::to_string(i);
        text += (i ? ",{" : "{") + (R"("className":"PHero","uid":"f81d4fae-)" + number) + R"(","itemId":"Hero-)" + number +
                R"(","name":"刘备","level":)" + number +
                R"(,"exp":12345,"expMax":20000,"soldier":800,"soldierMax":900,"force":70.5,)" +
                R"("isTraining":false,"trainFinishTime":1700000000000,"equips":["a","b",""]})";
    }
    return text + "]}";
}

// Of the profile's whole numbers.
std::vector<std::string> attributes() {
    // Takes the first getters that return an Int, up to attributeCount, and turns their names into
    // those of the attributes.
    std::vector<std::string> names;
    for (const auto* getter : XLReflection::getGetterFuncs(&XCUserProfile::RTTIDescriptor))
        if (getter->getType()->getReturnType()->getTag() == RTTIType::Int && names.size() < attributeCount)
            names.push_back(XLReflection::funcNameToSub(getter->getName()));
    return names;
}

// Counts the notifications that reach the observers.
struct Screen : Ref {
    long long told = 0;
    void changed(XUserProfileNotif*) { ++told; }
};

// Sends the data the way of an action's result. The tick lets the scheduler run within the
// measured time.
void apply(XCAsObject* data) {
    XCZazaCloudEvent* event = XCZazaCloudEvent::create();
    event->setData(data);
    XUserProfileManager::sharedManager()->handleActionResult(event);
    Scheduler::get().tick(0.1f);
}

void applyAnswer(benchmark::State& state) {
    auto* profile = XCUserProfile::create();
    profile->setIsOwner(true);
    XUserProfileManager::sharedManager()->setUserProfile(profile);
    // The heroes must exist before the measurement, so that it updates them and doesn't add them.
    apply(XCAsObject::createWithJsonStr("{" + heroes("added") + "}"));

    const std::vector<std::string> names = attributes();
    auto screen = RefPtr<Screen>::adopt(new Screen);
    // Every tenth observer listens to the heroes, 20 in all. The others share the attributes: with
    // 50 names, observer 57 gets names[7].
    for (size_t i = 0; i < observerCount; ++i)
        XUserProfileNotifCenter::sharedCenter()->addObserver(screen.get(), &Screen::changed,
                                                             i % 10 ? names[i % names.size()] : "pHeros");

    std::string text = "{\"user\":{";
    for (const std::string& name : names) text += "\"" + name + "\":12345,";
    // The last comma becomes the brace that closes "user".
    text.back() = '}';
    text += "," + heroes("updated") + "}";
    // Held here because drainPool, below and after each measured turn, would otherwise free it.
    RefPtr<XCAsObject> data = XCAsObject::createWithJsonStr(text);
    // Clears away what the preparation left, so that the first turn doesn't pay for it.
    drainPool();
    sideBySide(
        state, [&] { apply(data); }, [&] { benchmark::DoNotOptimize(XCAsObject::createWithJsonStr(text)); });
    // The added 1 is the warm-up turn of sideBySide, which notifies the observers too.
    state.counters["told"] = static_cast<double>(screen->told) / static_cast<double>(state.iterations() + 1);
    XUserProfileManager::sharedManager()->leaveMainGame();
}
BENCHMARK(applyAnswer)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace
