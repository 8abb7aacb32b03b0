// How long a player waits: from the start of the program to the cover that he can use, and from there into his city. Frames that
// take more than 33 ms of the processor are told too, without the drawing.
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"

#include <chrono>
#include <ctime>

namespace {

class Start : public ClientTest {
protected:
    void runFrame(float seconds) override {
        const double start = processorSeconds();
        ClientTest::runFrame(seconds);
        const double cost = processorSeconds() - start;
        if (cost > Stage::frameSeconds) std::printf("  a frame of %.0f ms\n", cost * 1000);
    }

    void tell(const char* what) {
        using namespace std::chrono;
        const auto now = steady_clock::now();
        const double processor = processorSeconds();
        std::printf("%s: %.2f s on the clock, %.2f s of the processor\n", what, duration<double>(now - _wall).count(),
                    processor - _processor);
        _wall = now;
        _processor = processor;
    }

private:
    // Of this thread, which is the client's.
    static double processorSeconds() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    }

    std::chrono::steady_clock::time_point _wall = std::chrono::steady_clock::now();
    double _processor = 0;
};

TEST_F(Start, ToTheCoverAndIntoTheCity) {
    tell("The program and the practice server");
    launch();
    waitUntil([this] { return canTap("开始游戏"); });
    tell("The cover");
    tapHastily("开始游戏");
    waitUntil([this] { return sceneType() == XSceneType::Home && !stage.isInTransition(); });
    tell("The city");
}

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    return RUN_ALL_TESTS();
}
