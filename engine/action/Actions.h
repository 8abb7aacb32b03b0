/*
 * Declares the actions that change a node at once, over time, or by running other actions. Each
 * create passes its arguments to init, which stores them and reports whether they make a usable
 * action; nothing touches the node until startWithTarget. Because start values are read there, one
 * object can run again from a new state, which RepeatForever relies on. The variants with an
 * absolute goal derive from the relative ones and work out the way at the start. Containers retain
 * their inner actions.
 */
#pragma once

#include "engine/action/Action.h"
#include "engine/base/Geometry.h"

#include <functional>

namespace eng {

// ---------------------------------------------------------------- at once

class Place : public InstantAction {
public:
    static Place* create(Vec2 position) { return make<Place>(position); }
    bool init(Vec2 position);
    void update(float) override;

private:
    Vec2 _position;
};

class Show : public InstantAction {
public:
    // Has nothing to set up, so it is made without an init.
    static Show* create() { return autorelease(new Show); }
    void update(float) override;
};

class Hide : public InstantAction {
public:
    static Hide* create() { return autorelease(new Hide); }
    void update(float) override;
};

class RemoveSelf : public InstantAction {
public:
    static RemoveSelf* create(bool cleanUp = true) { return make<RemoveSelf>(cleanUp); }
    bool init(bool cleanUp);
    void update(float) override;

private:
    bool _cleanUp = true;
};

// Calls a function, or a member of a target; with or without an object. Target and object are retained while the action waits
// for its turn on stage.
class Call : public InstantAction {
public:
    static Call* create(std::function<void()> function) { return make<Call>(std::move(function)); }
    template <class T>
    static Call* create(T* target, void (T::*member)()) {
        // The cast makes T a class derived from Ref, which the weak and strong references of the
        // action need.
        return make<Call>(static_cast<Ref*>(target), callSelector(member));
    }
    // Without an object the member gets the node that runs the action.
    template <class T>
    static Call* create(T* target, void (T::*member)(Ref*), Ref* object = nullptr) {
        return make<Call>(static_cast<Ref*>(target), objectSelector(member), object);
    }
    bool init(std::function<void()> function);
    bool init(Ref* target, CallSelector member);
    bool init(Ref* target, ObjectSelector member, Ref* object);
    void update(float) override;
    void prepare(Node* target, bool onStage) override;

private:
    // One of the three forms is filled in by init; update tries the function first, then the plain
    // member, then the member with an object.
    std::function<void()> _function;
    CallSelector _plainMember = nullptr;
    ObjectSelector _member = nullptr;
    // The lasting link to the receiver. The strong one beside it is set and cleared by prepare,
    // depending on whether the node is on stage.
    WeakPtr<Ref> _receiver;
    RefPtr<Ref> _keptReceiver;
    WeakPtr<Ref> _object;
    RefPtr<Ref> _keptObject;
    // Tells "no object given", where the node is passed, from "the object has died", where null is
    // passed.
    bool _withObject = false;
};

// ---------------------------------------------------------------- over time

class Delay : public TimedAction {
public:
    static Delay* create(float seconds) { return make<Delay>(seconds); }
    // Only the duration counts; in a Sequence it moves the begin of the next step.
    void update(float) override {}
};

// Two of these on one node add up.
class MoveBy : public TimedAction {
public:
    static MoveBy* create(float seconds, Vec2 way) { return make<MoveBy>(seconds, way); }
    using TimedAction::init;
    // Virtual because MoveTo takes the same arguments but reads the point as a goal.
    virtual bool init(float seconds, Vec2 way);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

protected:
    // The whole way, the start including shifts made by others, and the position at which this
    // action last left the node.
    Vec2 _way, _start, _last;
};

class MoveTo : public MoveBy {
public:
    static MoveTo* create(float seconds, Vec2 end) { return make<MoveTo>(seconds, end); }
    using MoveBy::init;
    bool init(float seconds, Vec2 end) override;
    void startWithTarget(Node* target) override;
    // The goal as it was given, without the shifts that other moves may add.
    Vec2 getEndPosition() const { return _end; }

protected:
    Vec2 _end;
};

class ScaleTo : public TimedAction {
public:
    // The same factor for both axes.
    static ScaleTo* create(float seconds, float scale) { return create(seconds, scale, scale); }
    static ScaleTo* create(float seconds, float x, float y) { return make<ScaleTo>(seconds, x, y); }
    using TimedAction::init;
    bool init(float seconds, float x, float y);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

private:
    // The start is read from the node, so a scale that others set while this runs is overwritten
    // by the next update.
    Vec2 _start, _end;
};

class RotateBy : public TimedAction {
public:
    static RotateBy* create(float seconds, float degrees) { return make<RotateBy>(seconds, degrees); }
    using TimedAction::init;
    virtual bool init(float seconds, float degrees);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

protected:
    // Degrees. In RotateTo the way is replaced at each start by the shorter turn.
    float _start = 0, _way = 0;
};

// Turns the shorter way round.
class RotateTo : public RotateBy {
public:
    static RotateTo* create(float seconds, float degrees) { return make<RotateTo>(seconds, degrees); }
    using RotateBy::init;
    bool init(float seconds, float degrees) override;
    void startWithTarget(Node* target) override;
    void update(float progress) override;

private:
    // Kept as given and not brought into a range, since the last update sets exactly this value.
    float _end = 0;
};

class FadeTo : public TimedAction {
public:
    static FadeTo* create(float seconds, uint8_t opacity) { return make<FadeTo>(seconds, opacity); }
    using TimedAction::init;
    virtual bool init(float seconds, uint8_t opacity);
    void startWithTarget(Node* target) override;
    void update(float progress) override;
    uint8_t getEndOpacity() const { return _end; }

protected:
    uint8_t _start = 0, _end = 0;
};

// Starts from the opacity that the node has, not from 0; a node that is already opaque shows no
// change.
class FadeIn : public FadeTo {
public:
    static FadeIn* create(float seconds) { return make<FadeIn>(seconds, uint8_t{255}); }
};

// Also starts from the current opacity, so it can take over from a fade that was broken off.
class FadeOut : public FadeTo {
public:
    static FadeOut* create(float seconds) { return make<FadeOut>(seconds, uint8_t{0}); }
};

class JumpBy : public TimedAction {
public:
    static JumpBy* create(float seconds, Vec2 way, float height, int jumps) { return make<JumpBy>(seconds, way, height, jumps); }
    using TimedAction::init;
    virtual bool init(float seconds, Vec2 way, float height, int jumps);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

protected:
    // The way holds only the straight part; the height of the jump is added at each update and is
    // 0 again at the end.
    Vec2 _way, _start, _last;
    float _height = 0;
    // Never below 1, which init sees to.
    int _jumps = 1;
};

class JumpTo : public JumpBy {
public:
    static JumpTo* create(float seconds, Vec2 end, float height, int jumps) { return make<JumpTo>(seconds, end, height, jumps); }
    using JumpBy::init;
    bool init(float seconds, Vec2 end, float height, int jumps) override;
    void startWithTarget(Node* target) override;

private:
    // In the parent's space; the way to it is known only at the start.
    Vec2 _end;
};

// Points of a cubic Bézier curve, relative to the start.
struct BezierCurve {
    Vec2 control1, control2, end;
};

class BezierBy : public TimedAction {
public:
    static BezierBy* create(float seconds, const BezierCurve& curve) { return make<BezierBy>(seconds, curve); }
    using TimedAction::init;
    virtual bool init(float seconds, const BezierCurve& curve);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

protected:
    // Relative to the start. BezierTo fills it in anew each time it starts.
    BezierCurve _curve;
    Vec2 _start, _last;
};

// The same with points of the parent's space.
class BezierTo : public BezierBy {
public:
    static BezierTo* create(float seconds, const BezierCurve& curve) { return make<BezierTo>(seconds, curve); }
    using BezierBy::init;
    bool init(float seconds, const BezierCurve& curve) override;
    void startWithTarget(Node* target) override;

private:
    // The points as they were given, kept apart from _curve so that a later start can use them
    // again.
    BezierCurve _goal;
};

// Moves the percentage of a ProgressTimer.
class ProgressFromTo : public TimedAction {
public:
    static ProgressFromTo* create(float seconds, float from, float to) { return make<ProgressFromTo>(seconds, from, to); }
    using TimedAction::init;
    bool init(float seconds, float from, float to);
    void update(float progress) override;

private:
    // Both ends are given by the caller; the percentage that the timer shows at the start is not
    // read.
    float _from = 0, _to = 100;
};

// ---------------------------------------------------------------- of others

// Slow at both ends: the rate is the power of the curve.
class EaseInOut : public TimedAction {
public:
    // Checks for null here, before init asks the inner action for its duration.
    static EaseInOut* create(TimedAction* inner, float rate) { return inner ? make<EaseInOut>(inner, rate) : nullptr; }
    using TimedAction::init;
    bool init(TimedAction* inner, float rate);
    void startWithTarget(Node* target) override;
    void update(float progress) override;
    void stop() override;
    void prepare(Node* target, bool onStage) override;

private:
    RefPtr<TimedAction> _inner;
    // The power of the curve: 1 leaves the progress as it is, and higher rates make both ends
    // slower.
    float _rate = 1;
};

// One after the other. Steps that take no time run in the tick in which their turn comes; if one of them removes the target,
// the later ones still run in that tick. Null entries are skipped; without any entry there is no action.
class Sequence : public TimedAction {
public:
    template <class... Actions>
    static Sequence* create(Actions*... actions) {
        // Each argument must convert to FiniteAction*, so a RepeatForever, which has no end, does
        // not compile as a step.
        return create(std::vector<FiniteAction*>{actions...});
    }
    static Sequence* create(const std::vector<FiniteAction*>& actions) { return make<Sequence>(actions); }
    using TimedAction::init;
    bool init(const std::vector<FiniteAction*>& actions);
    void startWithTarget(Node* target) override;
    void update(float progress) override;
    void stop() override;
    void prepare(Node* target, bool onStage) override;

private:
    std::vector<RefPtr<FiniteAction>> _actions;
    // Index of the step whose turn it is; it equals the number of steps once all are finished.
    size_t _current = 0;
    // True between the start and the stop of the current step, and so tells stop() whether there
    // is anything to stop.
    bool _currentStarted = false;
    // Sum of the lengths of the finished steps, in seconds from the start of the sequence.
    double _currentBegin = 0;
};

// All at once, until the longest ends.
class Parallel : public TimedAction {
public:
    template <class... Actions>
    static Parallel* create(Actions*... actions) {
        return create(std::vector<FiniteAction*>{actions...});
    }
    static Parallel* create(const std::vector<FiniteAction*>& actions) { return make<Parallel>(actions); }
    using TimedAction::init;
    bool init(const std::vector<FiniteAction*>& actions);
    // Starts all branches in the same call, so each reads the node before any of them has changed
    // it through update.
    void startWithTarget(Node* target) override;
    void update(float progress) override;
    void stop() override;
    void prepare(Node* target, bool onStage) override;

private:
    struct Branch {
        RefPtr<FiniteAction> action;
        // Set when the branch has had its last update; it is then skipped until the next start
        // resets it.
        bool done = false;
    };
    std::vector<Branch> _branches;
};

// Something that takes no time is repeated once a frame.
class RepeatForever : public Action {
public:
    // Takes only actions with an end, because a round is over when the inner action is done.
    static RepeatForever* create(FiniteAction* inner) { return inner ? make<RepeatForever>(inner) : nullptr; }
    bool init(FiniteAction* inner);
    void startWithTarget(Node* target) override;
    void step(float seconds) override;
    void update(float) override {}
    // Never done by itself: it runs until it is removed from the node.
    bool isDone() const override { return false; }
    void stop() override;
    void prepare(Node* target, bool onStage) override;

private:
    RefPtr<FiniteAction> _inner;
    // Set in the frame in which a round ends; the next round starts one frame later, so the end
    // state stays for a frame.
    bool _roundOver = false;
};

}  // namespace eng
