/*
 * Advances actions frame by frame and decides when they start, end and are let go.
 * ActionRunner::add queues an action for a node, tick scales the frame time and hands each running
 * entry to State::step, and every way of ending goes through State::finish. An action may remove
 * itself or others while it is being stepped, so finish puts off the release until that step has
 * returned. TimedAction turns the elapsed time into the progress that its subclasses draw.
 */
#include "engine/action/Action.h"

#include "engine/scene/Node.h"
#include "engine/time/TargetList.h"

namespace eng {

// ---------------------------------------------------------------- TimedAction

bool TimedAction::init(float seconds) {
    setDuration(std::max(0.0f, seconds));
    return true;
}

void TimedAction::startWithTarget(Node* target) {
    FiniteAction::startWithTarget(target);
    _elapsed = 0;
    _firstStep = true;
}

void TimedAction::step(float seconds) {
    // With a duration of 1 and frames of 0.5 the progress is 0, 0.5, 1: the frame that starts the
    // action adds nothing.
    if (!_firstStep) _elapsed += seconds;
    _firstStep = false;
    // The check comes before the division, so a duration of 0 gives 1 and does not divide by zero.
    // The qualified call ignores overrides of isDone.
    update(TimedAction::isDone() ? 1 : static_cast<float>(_elapsed / getDuration()));
}

bool TimedAction::isDone() const { return _elapsed >= getDuration() - sameMoment; }

// ---------------------------------------------------------------- ActionRunner

namespace {

struct Running : TargetItem {
    RefPtr<Action> action;
    bool started = false;
    bool stepping = false;
};

}  // namespace

struct ActionRunner::State : TargetList<Running> {
    void finish(Running& running) {
        end(running);
        // One that is removed by its own step goes on to the end of that step.
        if (running.stepping || !running.action) return;
        // Moved out first: the local reference keeps the action alive through stop(), and a second
        // finish of this entry finds no action and returns.
        RefPtr<Action> action = std::move(running.action);
        action->_queued = false;
        if (running.started) action->stop();
    }

    void step(Running& running, float seconds) {
        // Holds the node until the step is over, as the action may remove it from its parent.
        RefPtr<Ref> kept = running.target.get();
        running.stepping = true;
        if (!running.started) {
            running.started = true;
            running.action->startWithTarget(static_cast<Node*>(kept.get()));
        }
        running.action->step(seconds);
        bool over = running.ended || running.action->isDone();
        // Must be cleared before finish, which would otherwise return without stopping the action.
        running.stepping = false;
        if (over) finish(running);
    }
};

ActionRunner::ActionRunner() : _state(new State) {}
ActionRunner::~ActionRunner() { delete _state; }

ActionRunner& ActionRunner::get() {
    // Never destroyed: nodes may still end their actions while the process ends.
    static auto* runner = new ActionRunner;
    return *runner;
}

void ActionRunner::add(Action* action, Node* target, bool paused) {
    if (!action || !target) return;
    // Removing the action from its earlier run may drop the last other reference to it.
    RefPtr<Action> kept = action;
    if (action->_queued) remove(action);
    action->_queued = true;
    auto running = std::make_unique<Running>();
    running->action = action;
    action->prepare(target, target->isOnStage());
    _state->add(target, std::move(running), paused);
}

void ActionRunner::remove(Action* action) {
    if (!action) return;
    if (Running* running = _state->findIf([action](const Running& other) { return other.action.get() == action; })) {
        _state->finish(*running);
    }
}

void ActionRunner::removeByTag(int tag, Node* target) {
    if (tag == Action::invalidTag) return;
    // Works on a copy, because finish changes the list; the null check skips entries that an
    // earlier stop() has already finished.
    const std::vector<Running*> all = _state->itemsOf(target);
    for (Running* running : all) {
        if (running->action && running->action->getTag() == tag) _state->finish(*running);
    }
}

void ActionRunner::removeAll(Node* target) {
    while (!_state->itemsOf(target).empty()) _state->finish(*_state->itemsOf(target).back());
}

Action* ActionRunner::getByTag(int tag, const Node* target) const {
    for (Running* running : _state->itemsOf(target)) {
        if (running->action->getTag() == tag) return running->action;
    }
    return nullptr;
}

int ActionRunner::count(const Node* target) const { return static_cast<int>(_state->itemsOf(target).size()); }

void ActionRunner::pauseTarget(Node* target) { _state->setPaused(target, true); }

void ActionRunner::resumeTarget(Node* target) {
    // Prepared again before it runs, so that a Call takes hold of its receiver now that the node
    // may be on stage.
    for (Running* running : _state->itemsOf(target)) running->action->prepare(target, target->isOnStage());
    _state->setPaused(target, false);
}

void ActionRunner::tick(float seconds) {
    seconds *= Scheduler::get().getTimeScale();
    _state->run([this, seconds](Running& running) { _state->step(running, seconds); });
}

}  // namespace eng
