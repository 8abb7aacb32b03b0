#pragma once

#include "engine/base/Ref.h"

#include <memory>

namespace eng {

// Calls member functions of objects over time. A timer is known by its target and member: scheduling the same pair again
// renews it. Timers do not keep their target alive; they end with it.
//
// The first call comes after the delay and one full interval, counted only while the target is not paused. An interval
// below a frame means once a frame; with longer ones the remainder is carried over. A timer is called at most once a frame,
// and may pause, stop or renew itself and others from inside its call.
class Scheduler {
public:
    static constexpr unsigned forever = 4294967294u;  // as the repeat count; 0 calls once

    static Scheduler& get();

    void schedule(Ref* target, TimeSelector member, float interval, unsigned repeat = forever, float delay = 0,
                  bool paused = false);
    template <class T>
    void schedule(T* target, void (T::*member)(float), float interval, unsigned repeat = forever, float delay = 0,
                  bool paused = false) {
        schedule(static_cast<Ref*>(target), timeSelector(member), interval, repeat, delay, paused);
    }
    // Once a frame, before all timers with an interval; lower priorities first.
    void scheduleEveryFrame(Ref* target, TimeSelector member, int priority, bool paused = false);

    void unschedule(Ref* target, TimeSelector member);
    void unscheduleAll(Ref* target);
    bool isScheduled(Ref* target, TimeSelector member) const;

    // All timers that the target has; those that are added to them while it is paused wait as well.
    void pauseTarget(Ref* target);
    void resumeTarget(Ref* target);
    bool isTargetPaused(Ref* target) const;

    // Acts on timers, actions and sprite frames alike, since all of them take their time from here.
    void setTimeScale(float scale) { _timeScale = scale; }
    float getTimeScale() const { return _timeScale; }

    // One frame of the given length, called by the stage.
    void tick(float seconds);

private:
    Scheduler();
    ~Scheduler();
    struct Timers;
    std::unique_ptr<Timers> _timers;
    float _timeScale = 1;
};

}  // namespace eng
