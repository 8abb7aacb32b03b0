// Opens every window and page that the walk of the tests finds (tests/game/walk/), and tells the slowest first. At its second
// opening none may take as much processor time as two frames of the home city. In one that stands still no frame allocates, but
// for the texts that a new second changes. And no frame of the walk takes longer than the screen shows it, whatever was tapped.
//
// Most of the limit is the software renderer's work, so the table has the city's frame without it too.
#include "bench/Allocations.h"
#include "engine/render/Graphics.h"
#include "engine/render/PictureReading.h"
#include "game/world/XWorld.h"
#include "tests/game/walk/Walk.h"

#include <GLES2/gl2.h>

#include <dlfcn.h>

#include <ctime>
#include <numeric>
#include <thread>

// The software renderer's work is no part of the walk's frames.
static bool draws = true;

extern "C" void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices) {
    static const auto real = reinterpret_cast<decltype(&glDrawElements)>(dlsym(RTLD_NEXT, "glDrawElements"));
    if (draws) real(mode, count, type, indices);
}

extern "C" void glTexImage2D(GLenum target, GLint level, GLint kept, GLsizei width, GLsizei height, GLint border, GLenum format,
                             GLenum type, const void* pixels) {
    static const auto real = reinterpret_cast<decltype(&glTexImage2D)>(dlsym(RTLD_NEXT, "glTexImage2D"));
    if (draws) real(target, level, kept, width, height, border, format, type, pixels);
}

namespace {

double milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

// Of this thread: the practice server has others.
double cost(auto&& work) {
    const double start = milliseconds(CLOCK_THREAD_CPUTIME_ID);
    work();
    return milliseconds(CLOCK_THREAD_CPUTIME_ID) - start;
}

struct Screen {
    std::vector<double> openings;  // milliseconds, the first one first
    double longestFrame = 0;
    std::optional<size_t> allocations;  // of the still frames

    bool isOpenedAgain() const { return openings.size() > 1; }
    // The machine may have been busy, so the quickest counts.
    double again() const { return isOpenedAgain() ? *std::min_element(openings.begin() + 1, openings.end()) : 0; }
};

std::map<std::string, Screen> screens;

constexpr double frameLimit = 1000 * Stage::frameSeconds;
std::vector<std::pair<double, std::string>> longFrames;  // with the tap that led to them
double cityFrame = 0, cityFrameWithoutRenderer = 0;

class Windows : public Walk, public testing::WithParamInterface<const Tour*> {
protected:
    void SetUp() override {
        Walk::SetUp();
        goesTwice = true;
        eng::drawsEveryFrame = true;
        draws = false;
    }

    void TearDown() override {
        eng::drawsEveryFrame = false;
        draws = true;
        Walk::TearDown();
    }

    void runFrame(float seconds) override {
        const double busy = cost([&] { Walk::runFrame(seconds); });
        const std::chrono::duration<double, std::milli> waiting = stage.getRenderer().getCounts().waiting;
        _frames.push_back(busy + waiting.count());
        // Other threads have as much time as in the game.
        if (!PictureReading::isIdle())
            std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(frameLimit - _frames.back()));
        noteLength();
    }

    void handle(const Control& control, Vec2 point) override {
        noteOpening();
        _before = Sight::look();
        _barriers.clear();
        for (Node* node : screen::nodes()) {
            if (screen::isBarrier(node)) _barriers.emplace_back(node);
        }
        _frames.clear();
        _tapped = control.name + " on " + _before.place;
        const double tap = cost([&] { Walk::handle(control, point); });
        _frames.push_back(tap);
        if (control.kind != Control::Kind::List && control.kind != Control::Kind::Slider)
            noteLength();  // a drag has frames of its own
    }

    // Before the first tap he is still on his way into the city.
    void noteLength() {
        if (!_tapped.empty() && _frames.back() > frameLimit) longFrames.emplace_back(_frames.back(), _tapped);
    }

    // What the last tap has opened stands still by now.
    void noteOpening() {
        const Sight sight = Sight::look();
        const bool isNew = std::ranges::find(_barriers, sight.root.get(), &WeakPtr<Node>::get) == _barriers.end();
        const bool isOtherPage = sight.root == _before.root.get() && sight.place != _before.place;
        if (!_before.root || sight.isScene || !(isNew || isOtherPage)) return;

        // Without what each frame costs anyway.
        std::vector<double> frames = std::exchange(_frames, {});
        std::ranges::sort(frames);
        const double usual = frames[frames.size() / 4];
        double building = 0;
        for (const double frame : frames) building += std::max(0.0, frame - usual);

        Screen& screen = screens[sight.place];
        screen.openings.push_back(building);
        screen.longestFrame = std::max(screen.longestFrame, frames.back());
        if (!screen.allocations) screen.allocations = countInStillFrames();
    }

    // The fewest of some frames on end, since a new second and a poll may allocate. The people in the city behind the window
    // stand.
    size_t countInStillFrames() {
        static constexpr size_t onEnd = 7, most = 90;
        const auto pauseMap = [](auto pause) {
            (XLRefrence::sharedRefrence()->getCurScene()->*pause)();
            for (XLController* figure : screen::figures()) (figure->getNode()->*pause)();
        };
        pauseMap(&Node::pause);
        stage.step();  // brings new letters to the graphics card
        std::vector<size_t> counts;
        size_t fewest = std::numeric_limits<size_t>::max();
        while (counts.size() < most && fewest > 0) {
            const size_t before = allocations;
            stage.step();
            counts.push_back(allocations - before);
            if (counts.size() >= onEnd) fewest = std::min(fewest, std::accumulate(counts.end() - onEnd, counts.end(), size_t{0}));
        }
        pauseMap(&Node::resume);
        return fewest;
    }

private:
    Sight _before;
    std::vector<WeakPtr<Node>> _barriers;
    std::vector<double> _frames;
    std::string _tapped;
};

TEST_P(Windows, AreQuick) {
    walk(*GetParam(), Weather::Calm);
    noteOpening();
}

INSTANTIATE_TEST_SUITE_P(Of, Windows, testing::ValuesIn(Tour::all()), [](const auto& info) { return info.param->name; });

TEST_F(CityTest, FrameForComparison) {
    static constexpr int rounds = 10, frames = 30;
    eng::drawsEveryFrame = true;
    step(frames);
    cityFrame = cityFrameWithoutRenderer = 1e9;
    for (int round = 0; round < rounds; ++round) {
        const double start = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
        const double ours = cost([&] {
            for (int frame = 0; frame < frames; ++frame) stage.step(), glFinish();
        });
        cityFrame = std::min(cityFrame, (milliseconds(CLOCK_PROCESS_CPUTIME_ID) - start) / frames);
        cityFrameWithoutRenderer = std::min(cityFrameWithoutRenderer, ours / frames);
    }
    eng::drawsEveryFrame = false;
}

bool tellTable() {
    std::vector<std::pair<std::string, Screen>> table(screens.begin(), screens.end());
    std::ranges::stable_sort(table, std::greater(), [](const auto& row) { return row.second.again(); });
    const double limit = 2 * cityFrame;
    bool isGood = true;
    std::printf("A frame of the home city takes %.2f ms, and %.2f ms without the software renderer.\n\n", cityFrame,
                cityFrameWithoutRenderer);
    std::printf("   again   first  longest frame  allocations\n");
    for (const auto& [name, screen] : table) {
        const bool isSlow = cityFrame > 0 && screen.again() >= limit, allocates = screen.allocations.value_or(0) > 0;
        isGood = isGood && !isSlow && !allocates;
        std::printf(screen.isOpenedAgain() ? "%8.2f" : "       -", screen.again());
        std::printf("%8.2f %14.2f %12zu  %s%s%s\n", screen.openings.front(), screen.longestFrame, screen.allocations.value_or(0),
                    name.c_str(), isSlow ? "  TOO SLOW" : "", allocates ? "  ALLOCATES" : "");
    }
    std::ranges::sort(longFrames, std::greater());
    if (!longFrames.empty()) std::printf("\nTOO LONG, in ms:\n");
    for (const auto& [cost, tapped] : longFrames) std::printf("%8.2f  after %s\n", cost, tapped.c_str());
    return isGood && longFrames.empty();
}

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    const int result = RUN_ALL_TESTS();
    return tellTable() ? result : 1;
}
