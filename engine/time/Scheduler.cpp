#include "engine/time/Scheduler.h"

#include "engine/scene/Node.h"
#include "engine/time/TargetList.h"

#include <limits>

namespace eng {

namespace {

constexpr int64_t afterEveryFrameTimers = std::numeric_limits<int64_t>::max();

struct Timer : TargetItem {
    TimeSelector member = nullptr;
    double interval = 0;
    double elapsed = 0;  // below 0 during the delay
    double carried = 0;  // what it was after the last call
    unsigned repeat = Scheduler::forever;
};

}  // namespace

struct Scheduler::Timers : TargetList<Timer> {
    Timer* find(const Ref* target, TimeSelector member) {
        for (Timer* timer : itemsOf(target)) {
            if (timer->member == member) return timer;
        }
        return nullptr;
    }

    void schedule(Ref* target, std::unique_ptr<Timer> timer, bool paused) {
        if (!target || !timer->member) return;
        // A node's timers wait until it is on stage, whoever schedules them.
        if (auto* node = as<Node>(target)) paused = paused || node->isPaused();
        // The old one goes last, since a pause of all timers ends with the last of them.
        Timer* old = find(target, timer->member);
        add(target, std::move(timer), paused);
        if (old) end(*old);
    }

    void step(Timer& timer, float seconds) {
        timer.elapsed += seconds;
        if (timer.elapsed < timer.interval - sameMoment) return;

        auto sinceLastCall = static_cast<float>(timer.elapsed - timer.carried);
        timer.elapsed -= timer.interval;
        // Calls that a long frame has missed are not made up.
        if (timer.elapsed >= timer.interval) timer.elapsed = timer.interval > 0 ? std::fmod(timer.elapsed, timer.interval) : 0;
        timer.carried = timer.elapsed;

        RefPtr<Ref> target = timer.target.get();
        // Ended before its last call, which may schedule it anew.
        if (timer.repeat == 0) {
            end(timer);
        } else if (timer.repeat < forever) {
            --timer.repeat;
        }
        (target.get()->*timer.member)(sinceLastCall);
    }
};

Scheduler::Scheduler() : _timers(std::make_unique<Timers>()) {}
Scheduler::~Scheduler() = default;

Scheduler& Scheduler::get() {
    // Never destroyed: objects may still end their timers while the process ends.
    static auto* scheduler = new Scheduler;
    return *scheduler;
}

void Scheduler::schedule(Ref* target, TimeSelector member, float interval, unsigned repeat, float delay, bool paused) {
    auto timer = std::make_unique<Timer>();
    timer->order = afterEveryFrameTimers;
    timer->member = member;
    timer->interval = std::max(0.0f, interval);
    timer->elapsed = timer->carried = -std::max(0.0f, delay);
    timer->repeat = repeat;
    _timers->schedule(target, std::move(timer), paused);
}

void Scheduler::scheduleEveryFrame(Ref* target, TimeSelector member, int priority, bool paused) {
    auto timer = std::make_unique<Timer>();
    timer->order = priority;
    timer->member = member;
    _timers->schedule(target, std::move(timer), paused);
}

void Scheduler::unschedule(Ref* target, TimeSelector member) {
    if (Timer* timer = _timers->find(target, member)) _timers->end(*timer);
}

void Scheduler::unscheduleAll(Ref* target) {
    while (!_timers->itemsOf(target).empty()) _timers->end(*_timers->itemsOf(target).back());
}

bool Scheduler::isScheduled(Ref* target, TimeSelector member) const { return _timers->find(target, member); }

void Scheduler::pauseTarget(Ref* target) { _timers->setPaused(target, true); }
void Scheduler::resumeTarget(Ref* target) { _timers->setPaused(target, false); }
bool Scheduler::isTargetPaused(Ref* target) const { return _timers->isPaused(target); }

void Scheduler::tick(float seconds) {
    seconds *= _timeScale;
    _timers->run([this, seconds](Timer& timer) { _timers->step(timer, seconds); });
}

}  // namespace eng
