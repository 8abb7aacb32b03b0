#pragma once

#include "engine/base/Ref.h"

#include <vector>

namespace eng {

class Node;

// Something that a node does over time. The game derives its own from here: startWithTarget, step, update and isDone are the
// places to do so. One object runs once at a time.
class Action : public Ref {
public:
    static constexpr int invalidTag = -1;

    // Called when the action begins, at its first step and not when it is queued: start values are read here.
    virtual void startWithTarget(Node* target) { _target = target; }
    // Called once a frame with the time since the last one.
    virtual void step(float seconds) = 0;
    // How far it has come, from 0 to 1.
    virtual void update(float progress) = 0;
    virtual bool isDone() const { return true; }
    virtual void stop() { _target = nullptr; }
    // Called when a node takes the action, and when the node comes on stage. What the action will call must not be kept alive
    // by it before that: it may own the node, which may never be shown.
    virtual void prepare(Node* /*target*/, bool /*onStage*/) {}

    // Null when the action is not running. Runners keep the target alive during a call.
    Node* getTarget() const { return _target; }
    void setTag(int tag) { _tag = tag; }
    int getTag() const { return _tag; }

private:
    friend class ActionRunner;
    WeakPtr<Node> _target;
    int _tag = invalidTag;
    bool _queued = false;
};

// One that has an end.
class FiniteAction : public Action {
public:
    float getDuration() const { return _duration; }
    void setDuration(float seconds) { _duration = seconds; }

private:
    float _duration = 0;
};

// Done with its first step.
class InstantAction : public FiniteAction {
public:
    void step(float) override { update(1); }
    void update(float) override {}
    bool isDone() const override { return true; }
};

// Takes time. The first step counts as no time; a duration of 0 ends at once.
class TimedAction : public FiniteAction {
public:
    virtual bool init(float seconds);
    void startWithTarget(Node* target) override;
    void step(float seconds) override;
    bool isDone() const override;
    float getElapsed() const { return static_cast<float>(_elapsed); }

private:
    double _elapsed = 0;
    bool _firstStep = true;
};

// Runs the actions of all nodes. An action of a node that is off stage waits, and keeps nothing alive when the node dies.
class ActionRunner {
public:
    static ActionRunner& get();

    void add(Action* action, Node* target, bool paused);
    void remove(Action* action);
    void removeByTag(int tag, Node* target);  // all that have it
    void removeAll(Node* target);
    Action* getByTag(int tag, const Node* target) const;
    int count(const Node* target) const;
    void pauseTarget(Node* target);
    void resumeTarget(Node* target);

    // One frame. Actions that are added by a step begin with the next frame.
    void tick(float seconds);

private:
    ActionRunner();
    ~ActionRunner();
    struct State;
    State* _state;
};

}  // namespace eng
