/*
 * Drives the shared scheduler by hand with frames of a chosen length and counts the calls that
 * reach a clock. Each test schedules methods of a clock, runs frames and compares the counts, so
 * no real time passes. The scheduler outlives the tests, and the timers of a test end when its
 * clocks are destroyed.
 */
#include "engine/time/Scheduler.h"

#include <gtest/gtest.h>

#include <climits>

using namespace eng;

namespace {

constexpr float frame = 1.0f / 30;

// Counts its calls before it runs the handler, so a handler that changes timers or drops the clock
// doesn't disturb the count.
struct Clock : Ref {
    std::function<void()> onTick, onTock;
    int ticks = 0, tocks = 0;
    float seconds = 0;
    void tick(float passed) {
        ++ticks;
        seconds += passed;
        if (onTick) onTick();
    }
    void tock(float) {
        ++tocks;
        if (onTock) onTock();
    }
};

struct SchedulerTest : testing::Test {
    Scheduler& scheduler = Scheduler::get();
    RefPtr<Clock> clock = RefPtr<Clock>::adopt(new Clock);

    void run(int frames) {
        for (int i = 0; i < frames; ++i) scheduler.tick(frame);
    }
};

TEST_F(SchedulerTest, AStallIsNotMadeUpInTheNextFrames) {
    scheduler.schedule(clock.get(), &Clock::tick, 0.1f);
    // Ten intervals pass in one frame but make one call. If the other 0.95 seconds were still
    // owed, the next frame would call again.
    scheduler.tick(1.05f);
    run(1);
    EXPECT_EQ(clock->ticks, 1);
}

TEST_F(SchedulerTest, CallsAtTheRightFrames) {
    // The repeat counts the calls after the first, so 3 makes four calls. The frames are numbered
    // from 1, and a frame with two calls would be listed twice.
    struct Case {
        float interval;
        unsigned repeat;
        float delay, length;
        std::vector<int> frames;
    };
    constexpr unsigned forever = Scheduler::forever;
    // With 0.05 and frames of 0.033, frame 2 reaches 0.067 and leaves 0.017, which frame 3 fills
    // up to 0.05, hence 2, 3, 5, 6. A delay comes before the first interval: 0.1 and 0.1 make 0.2,
    // which is frame 6. UINT_MAX is there because adding one for the first call would wrap to
    // zero.
    const Case cases[] = {
        {0, forever, 0, frame, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}},
        {0.01f, 3, 0, frame, {1, 2, 3, 4}},
        {0.1f, forever, 0, frame, {3, 6, 9}},
        {0.05f, forever, 0, frame, {2, 3, 5, 6, 8, 9}},  // the remainder is carried
        {0, 0, 0.2f, frame, {6}},
        {0.1f, 1, 0.1f, frame, {6, 9}},
        {0.1f, forever, 0, 1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}},  // a stall is not made up
        {1, UINT_MAX, 0, 0.5f, {2, 4, 6, 8, 10}},
    };
    for (const Case& c : cases) {
        clock = RefPtr<Clock>::adopt(new Clock);
        scheduler.schedule(clock.get(), &Clock::tick, c.interval, c.repeat, c.delay);
        std::vector<int> called;
        for (int i = 1; i <= 10; ++i) {
            int before = clock->ticks;
            scheduler.tick(c.length);
            for (int n = before; n < clock->ticks; ++n) called.push_back(i);
        }
        EXPECT_EQ(called, c.frames) << "interval " << c.interval << ", delay " << c.delay;
        // Each call is told the time since the one before, delays and stalls included, so the sum
        // reaches the last call: 9 frames make 0.3 seconds.
        EXPECT_NEAR(clock->seconds, static_cast<float>(called.back()) * c.length, 0.001f);
    }
}

TEST_F(SchedulerTest, RoundIntervalsTakeTheirWholeNumberOfFrames) {
    // Adding 1/30 over and over in floats drifts from frames / 30, so a strict comparison could
    // come a frame late. Every interval up to 30 seconds is tried.
    for (int frames = 1; frames <= 900; ++frames) {
        clock = RefPtr<Clock>::adopt(new Clock);
        scheduler.schedule(clock.get(), &Clock::tick, static_cast<float>(frames) / 30);
        run(frames - 1);
        EXPECT_EQ(clock->ticks, 0) << frames;
        run(1);
        EXPECT_EQ(clock->ticks, 1) << frames;
    }
}

TEST_F(SchedulerTest, PauseKeepsTheElapsedTime) {
    scheduler.schedule(clock.get(), &Clock::tick, 0.2f, Scheduler::forever, 0, true);
    EXPECT_TRUE(scheduler.isTargetPaused(clock));
    run(30);
    scheduler.resumeTarget(clock);
    // Four frames now and two after the second pause make the 0.2 seconds. The 60 paused frames
    // count for nothing.
    run(4);
    scheduler.pauseTarget(clock);
    // A timer added to a paused target waits as well, although it doesn't ask to be paused itself.
    scheduler.schedule(clock.get(), &Clock::tock, 0);
    run(30);
    EXPECT_EQ(clock->ticks + clock->tocks, 0);
    scheduler.resumeTarget(clock);
    EXPECT_FALSE(scheduler.isTargetPaused(clock));
    run(2);
    EXPECT_EQ(clock->ticks, 1);
    EXPECT_EQ(clock->tocks, 2);
}

TEST_F(SchedulerTest, SchedulingAgainRenews) {
    scheduler.schedule(clock.get(), &Clock::tick, 0.1f);
    run(2);
    // The elapsed time starts from zero again. Had the first two frames been kept, the next two
    // would reach 0.133 and call.
    scheduler.schedule(clock.get(), &Clock::tick, 0.1f, 0);
    run(2);
    EXPECT_EQ(clock->ticks, 0);
    run(10);
    EXPECT_EQ(clock->ticks, 1);
    EXPECT_FALSE(scheduler.isScheduled(clock, timeSelector(&Clock::tick)));
}

// Timers change timers from inside their calls.
TEST_F(SchedulerTest, HandlersChangeTheirTarget) {
    clock->onTick = [&] {
        scheduler.unschedule(clock, timeSelector(&Clock::tock));
        // Made during the last call of the old timer, whose end must not take the new one with it.
        // It is due three frames later.
        scheduler.schedule(clock.get(), &Clock::tick, 0.1f, 0);  // anew, in its last call
    };
    scheduler.schedule(clock.get(), &Clock::tick, 0, 0);
    scheduler.schedule(clock.get(), &Clock::tock, 0);
    run(1);
    EXPECT_EQ(clock->ticks, 1);
    EXPECT_EQ(clock->tocks, 0);
    run(2);
    EXPECT_EQ(clock->ticks, 1);
    run(1);
    EXPECT_EQ(clock->ticks, 2);

    // The call just made has scheduled tick once more, so a third one comes within these ten
    // frames and pauses the target.
    clock->onTick = [&] { scheduler.pauseTarget(clock); };
    run(10);
    EXPECT_EQ(clock->ticks, 3);
    clock->onTick = [&] { scheduler.unscheduleAll(clock); };
    // Without this the new timer would wait too, as the target is still paused.
    scheduler.resumeTarget(clock);
    scheduler.schedule(clock.get(), &Clock::tick, 0);
    run(3);
    EXPECT_EQ(clock->ticks, 4);

    // One that it starts waits for the next frame.
    clock->onTick = [&] { scheduler.schedule(clock.get(), &Clock::tock, 0, 0); };
    scheduler.schedule(clock.get(), &Clock::tick, 0, 0);
    run(1);
    EXPECT_EQ(clock->tocks, 0);
    run(1);
    EXPECT_EQ(clock->tocks, 1);
}

TEST_F(SchedulerTest, EndsWithItsTarget) {
    WeakPtr<Clock> handle = clock.get();
    scheduler.schedule(clock.get(), &Clock::tick, 0);
    // Asking for a paused start here doesn't hold back the tick scheduled before it, which has to
    // run for the clock to be dropped.
    scheduler.schedule(clock.get(), &Clock::tock, 0, Scheduler::forever, 0, true);
    clock->onTick = [&] {
        clock = nullptr;
        // The handler belongs to the clock, so destroying the clock at once would destroy the
        // function that is running.
        EXPECT_TRUE(handle);  // its own call goes on
    };
    run(1);
    EXPECT_FALSE(handle);

    // The next object may get the same address, and has no timers.
    clock = RefPtr<Clock>::adopt(new Clock);
    EXPECT_FALSE(scheduler.isScheduled(clock, timeSelector(&Clock::tick)));
    EXPECT_FALSE(scheduler.isTargetPaused(clock));
    run(2);
    EXPECT_EQ(clock->ticks + clock->tocks, 0);
}

TEST_F(SchedulerTest, LowPrioritiesAndEveryFrameComeFirst) {
    std::string order;
    std::vector<RefPtr<Clock>> clocks;
    auto add = [&](const char* name) {
        auto& added = clocks.emplace_back(RefPtr<Clock>::adopt(new Clock));
        // Captures the name and not the reference to the element, which the next emplace_back may
        // leave dangling.
        added->onTick = [&order, name] { order += name; };
        return added.get();
    };
    scheduler.schedule(add("t"), &Clock::tick, 0);
    // The ends of the range, where comparing priorities by subtraction would overflow.
    scheduler.scheduleEveryFrame(add("2"), timeSelector(&Clock::tick), INT_MAX);
    scheduler.scheduleEveryFrame(add("0"), timeSelector(&Clock::tick), INT_MIN);
    scheduler.scheduleEveryFrame(add("1"), timeSelector(&Clock::tick), 0);
    run(1);
    EXPECT_EQ(order, "012t");
}

TEST_F(SchedulerTest, TimeScaleStretches) {
    scheduler.schedule(clock.get(), &Clock::tick, 0.1f);
    scheduler.setTimeScale(0.5f);
    // Twelve frames at half speed are 0.2 seconds, enough for two calls.
    run(12);
    // The scheduler is shared, so the scale would otherwise slow the tests that follow.
    scheduler.setTimeScale(1);
    EXPECT_EQ(clock->ticks, 2);
}

}  // namespace
