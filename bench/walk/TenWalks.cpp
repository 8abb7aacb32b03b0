// Walks ten times through the whole game, each time from the login and in the same way. One walk may leave some MB more than the
// next, so the lowest of several count: after walks 7 to 10 the client may hold 5 MB more than after walks 2 to 5, and never more
// than 300 MB, with the practice server and the software renderer in them.
#include "bench/Memory.h"
#include "tests/game/walk/Walk.h"

namespace {

constexpr int walks = 10;
std::map<int, double> heapAfter;  // by walk
double most = 0;

class TenWalks : public Walk, public testing::WithParamInterface<std::tuple<int, const Tour*>> {};

TEST_P(TenWalks, Remember) {
    const auto [number, tour] = GetParam();
    walk(*tour, Weather::Calm);
    heapAfter[number] = heapMegabytes();
    most = std::max(most, megabytes());
    if (tour == Tour::all().back())
        std::printf("Walk %d: %.1f MB allocated, %.1f MB in all\n", number, heapMegabytes(), megabytes());
}

INSTANTIATE_TEST_SUITE_P(Of, TenWalks, testing::Combine(testing::Range(1, walks + 1), testing::ValuesIn(Tour::all())));

double lowestAfter(int first, int last) {
    double lowest = heapAfter[first];
    for (int walk = first; walk <= last; ++walk) lowest = std::min(lowest, heapAfter[walk]);
    return lowest;
}

}  // namespace

int main(int count, char** arguments) {
    setenv("WQ3_WALK_STEPS", "15", false);  // in each tour
    testing::InitGoogleTest(&count, arguments);
    const int result = RUN_ALL_TESTS();
    if (!heapAfter.contains(walks)) return result;  // only a part was asked for
    const double more = lowestAfter(7, 10) - lowestAfter(2, 5);
    const bool isGood = more <= 5 && most <= 300;
    std::printf("%.1f MB more after walks 7 to 10 than after walks 2 to 5, and %.1f MB at most%s\n", more, most,
                isGood ? "" : ": TOO MUCH");
    return isGood ? result : 1;
}
