/*
 * Turns progress from 0 to 1 into changes of a node: its position, scale, rotation, opacity or
 * percentage, or a single call. Timed actions read their start values in startWithTarget and work
 * out each state from those values and the progress, so uneven frames do not add up errors. Moves,
 * jumps and curves share moveAlong, which lets several of them act on one node. The containers
 * drive their inner actions themselves and pass prepare and stop on to them; a container must
 * therefore start an inner action before it updates it.
 */
#include "engine/action/Actions.h"

#include "engine/render/Sprite.h"
#include "engine/scene/Node.h"
#include "engine/time/TargetList.h"

#include <numbers>

namespace eng {

// ---------------------------------------------------------------- at once

bool Place::init(Vec2 position) {
    _position = position;
    return true;
}

void Place::update(float) { getTarget()->setPosition(_position); }
void Show::update(float) { getTarget()->setVisible(true); }
void Hide::update(float) { getTarget()->setVisible(false); }

bool RemoveSelf::init(bool cleanUp) {
    _cleanUp = cleanUp;
    return true;
}

void RemoveSelf::update(float) { getTarget()->removeFromParent(_cleanUp); }

bool Call::init(std::function<void()> function) {
    _function = std::move(function);
    return _function != nullptr;
}

bool Call::init(Ref* target, CallSelector member) {
    // Until prepare is called the strong reference holds the receiver; the weak one stays for the
    // whole life of the action.
    _receiver = _keptReceiver = target;
    _plainMember = member;
    return target && member;
}

bool Call::init(Ref* target, ObjectSelector member, Ref* object) {
    _receiver = _keptReceiver = target;
    _member = member;
    _object = _keptObject = object;
    // Remembers that an object was given. If it dies before the call, the member gets null and not
    // the node.
    _withObject = object != nullptr;
    return target && member;
}

// An action never outlives its node, so it need not keep it, and must not.
void Call::prepare(Node* target, bool onStage) {
    Ref* receiver = _receiver.get();
    Ref* object = _object.get();
    // Off stage the receiver is not held, since it may own the node that owns this action, and
    // such a ring would never be freed. The node itself is never held, on stage or off. Going on
    // stage calls this again, and the weak reference supplies the receiver if it still lives.
    _keptReceiver = onStage && receiver != target ? receiver : nullptr;
    // The object follows the same rule, except that one which is neither the node nor the receiver
    // stays held off stage too.
    if (object == target || (!onStage && object == receiver)) object = nullptr;
    _keptObject = object;
}

void Call::update(float) {
    if (_function) return _function();
    // Local references keep both alive through the call, even if it drops the action. A receiver
    // that has died makes the call do nothing.
    RefPtr<Ref> receiver = _receiver.get();
    RefPtr<Ref> object = _withObject ? _object.get() : getTarget();
    if (!receiver) return;
    if (_plainMember) return (receiver.get()->*_plainMember)();
    (receiver.get()->*_member)(object);
}

// ---------------------------------------------------------------- moves

// Sets the node to a point of its way. What others have moved it by since the last time is kept, so that moves add up.
static void moveAlong(Node* node, Vec2& start, Vec2& last, Vec2 way) {
    // If this action left the node at 10 and another moved it to 13, start shifts by 3, and the
    // way is added to the shifted start. The position is read back afterwards, so that only
    // changes made by others count next time.
    start += node->getPosition() - last;
    node->setPosition(start + way);
    last = node->getPosition();
}

bool MoveBy::init(float seconds, Vec2 way) {
    _way = way;
    return init(seconds);
}

void MoveBy::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = _last = target->getPosition();
}

void MoveBy::update(float progress) { moveAlong(getTarget(), _start, _last, _way * progress); }

bool MoveTo::init(float seconds, Vec2 end) {
    _end = end;
    return init(seconds);
}

void MoveTo::startWithTarget(Node* target) {
    MoveBy::startWithTarget(target);
    // Needs _start, so the base must run first. When another action shifts the node by 5 on the
    // way, it ends 5 beyond _end, as moveAlong keeps that shift.
    _way = _end - _start;
}

bool JumpBy::init(float seconds, Vec2 way, float height, int jumps) {
    _way = way;
    _height = height;
    // At least one jump, as none would leave the height at 0 throughout.
    _jumps = std::max(1, jumps);
    return init(seconds);
}

void JumpBy::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = _last = target->getPosition();
}

void JumpBy::update(float progress) {
    // The part of the current jump that is done. With 2 jumps, progress 0.25 gives part 0.5, where
    // 4 * 0.5 * 0.5 = 1 is the full height; at progress 1 the part is 0, so the node lands.
    float part = std::fmod(progress * static_cast<float>(_jumps), 1.0f);
    Vec2 way = _way * progress + Vec2{0, _height * 4 * part * (1 - part)};
    moveAlong(getTarget(), _start, _last, way);
}

bool JumpTo::init(float seconds, Vec2 end, float height, int jumps) {
    _end = end;
    // The way is left empty because it depends on where the node stands when the action starts.
    return JumpBy::init(seconds, {}, height, jumps);
}

void JumpTo::startWithTarget(Node* target) {
    JumpBy::startWithTarget(target);
    _way = _end - _start;
}

bool BezierBy::init(float seconds, const BezierCurve& curve) {
    _curve = curve;
    return init(seconds);
}

void BezierBy::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = _last = target->getPosition();
}

void BezierBy::update(float progress) {
    float t = progress, u = 1 - progress;
    // The cubic Bernstein formula without its first term, which is zero because the points are
    // relative to the start. At t = 1 only the end remains.
    Vec2 way = _curve.control1 * (3 * u * u * t) + _curve.control2 * (3 * u * t * t) + _curve.end * (t * t * t);
    moveAlong(getTarget(), _start, _last, way);
}

bool BezierTo::init(float seconds, const BezierCurve& curve) {
    _goal = curve;
    return init(seconds);
}

void BezierTo::startWithTarget(Node* target) {
    BezierBy::startWithTarget(target);
    // Worked out from _goal at every start, so a repeated action heads for the same points from
    // wherever the node then is.
    _curve = {_goal.control1 - _start, _goal.control2 - _start, _goal.end - _start};
}

// ---------------------------------------------------------------- looks

bool ScaleTo::init(float seconds, float x, float y) {
    _end = {x, y};
    return init(seconds);
}

void ScaleTo::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = {target->getScaleX(), target->getScaleY()};
}

void ScaleTo::update(float progress) {
    // The last update uses the end value itself, free of rounding from the interpolation.
    Vec2 scale = progress < 1 ? _start.lerp(_end, progress) : _end;
    if (scale.x == scale.y) {
        getTarget()->setScale(scale.x);
    } else {
        getTarget()->setScale(scale.x, scale.y);
    }
}

bool RotateBy::init(float seconds, float degrees) {
    _way = degrees;
    return init(seconds);
}

void RotateBy::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = target->getRotation();
}

// Sets an angle counted from the start, so unlike the moves it overwrites turns that others make
// meanwhile.
void RotateBy::update(float progress) { getTarget()->setRotation(_start + _way * progress); }

bool RotateTo::init(float seconds, float degrees) {
    _end = degrees;
    return init(seconds);
}

void RotateTo::startWithTarget(Node* target) {
    RotateBy::startWithTarget(target);
    // The remainder lies between -180 and 180. From 350 to 10 the difference is -340, which
    // becomes 20, so the node turns on to 370 instead of back through 180.
    _way = std::remainder(_end - _start, 360.0f);
}

void RotateTo::update(float progress) {
    // Ends on the angle asked for, 10 and not 370 in that case, which looks the same.
    if (progress < 1) return RotateBy::update(progress);
    getTarget()->setRotation(_end);
}

bool FadeTo::init(float seconds, uint8_t opacity) {
    _end = opacity;
    return init(seconds);
}

void FadeTo::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _start = target->getOpacity();
}

void FadeTo::update(float progress) {
    const float start = _start, end = _end;
    // Interpolated as float, since the end may be below the start, and then rounded: halfway from
    // 0 to 255 is 127.5, stored as 128.
    getTarget()->setOpacity(static_cast<uint8_t>(std::lround(std::lerp(start, end, progress))));
}

bool ProgressFromTo::init(float seconds, float from, float to) {
    _from = from;
    _to = to;
    return init(seconds);
}

void ProgressFromTo::update(float progress) {
    // On a node of another kind this does nothing but take its time.
    if (auto* timer = as<ProgressTimer>(getTarget())) timer->setPercentage(std::lerp(_from, _to, progress));
}

// ---------------------------------------------------------------- of others

bool EaseInOut::init(TimedAction* inner, float rate) {
    _inner = inner;
    _rate = rate;
    return inner && init(inner->getDuration());
}

void EaseInOut::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _inner->startWithTarget(target);
}

void EaseInOut::update(float progress) {
    float twice = progress * 2;
    // Two mirrored halves that meet at 0.5. With rate 2, progress 0.25 becomes 0.5² / 2 = 0.125,
    // and 0.75 becomes 1 - 0.125 = 0.875. The inner action gets update directly, so its own
    // elapsed time stays at 0.
    _inner->update(twice < 1 ? std::pow(twice, _rate) / 2 : 1 - std::pow(2 - twice, _rate) / 2);
}

void EaseInOut::stop() {
    _inner->stop();
    TimedAction::stop();
}

void EaseInOut::prepare(Node* target, bool onStage) { _inner->prepare(target, onStage); }

bool Sequence::init(const std::vector<FiniteAction*>& actions) {
    float seconds = 0;
    for (FiniteAction* action : actions) {
        if (!action) continue;
        _actions.push_back(action);
        seconds += action->getDuration();
    }
    return !_actions.empty() && init(seconds);
}

void Sequence::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    _current = 0;
    _currentStarted = false;
    _currentBegin = 0;
}

void Sequence::update(float progress) {
    // One update may pass several steps. With lengths 1, 0 and 2, progress 0.5 means 1.5 seconds:
    // the first is finished, the second runs, and the third starts and gets 0.5 / 2 = 0.25.
    const double now = double{progress} * getDuration();
    while (_current < _actions.size()) {
        FiniteAction* action = _actions[_current];
        if (!_currentStarted) {
            _currentStarted = true;
            // Started only when its turn comes, so that it reads the values that the steps before
            // it have left.
            action->startWithTarget(getTarget());
        }
        const double length = action->getDuration();
        const double elapsed = now - _currentBegin;
        // At progress 1 every remaining step is finished, whatever rounding has done to the sum of
        // the lengths.
        if (progress < 1 && elapsed < length - sameMoment) {
            // A step may end up to sameMoment early, so the next one can begin with a slightly
            // negative time.
            action->update(static_cast<float>(std::max(0.0, elapsed) / length));
            return;
        }
        action->update(1);
        action->stop();
        ++_current;
        _currentStarted = false;
        _currentBegin += length;
    }
}

void Sequence::stop() {
    // Only the current step can be running: those before it were stopped when they finished, and
    // later ones have not started.
    if (_currentStarted) _actions[_current]->stop();
    _currentStarted = false;
    TimedAction::stop();
}

void Sequence::prepare(Node* target, bool onStage) {
    for (auto& action : _actions) action->prepare(target, onStage);
}

bool Parallel::init(const std::vector<FiniteAction*>& actions) {
    float seconds = 0;
    for (FiniteAction* action : actions) {
        if (!action) continue;
        _branches.push_back({action});
        seconds = std::max(seconds, action->getDuration());
    }
    return !_branches.empty() && init(seconds);
}

void Parallel::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    for (Branch& branch : _branches) {
        branch.done = false;
        branch.action->startWithTarget(target);
    }
}

void Parallel::update(float progress) {
    const double now = double{progress} * getDuration();
    for (Branch& branch : _branches) {
        if (branch.done) continue;
        const double length = branch.action->getDuration();
        // A branch of length 0 is done at once, which also keeps the division below from dividing
        // by zero.
        branch.done = progress >= 1 || now >= length - sameMoment;
        branch.action->update(branch.done ? 1 : static_cast<float>(now / length));
        if (branch.done) branch.action->stop();
    }
}

void Parallel::stop() {
    for (Branch& branch : _branches) {
        // Branches that are done had their stop() in update and must not get a second one.
        if (!branch.done) branch.action->stop();
    }
    TimedAction::stop();
}

void Parallel::prepare(Node* target, bool onStage) {
    for (Branch& branch : _branches) branch.action->prepare(target, onStage);
}

bool RepeatForever::init(FiniteAction* inner) {
    _inner = inner;
    return inner != nullptr;
}

void RepeatForever::startWithTarget(Node* target) {
    Action::startWithTarget(target);
    _inner->startWithTarget(target);
    _roundOver = false;
}

void RepeatForever::step(float seconds) {
    if (_roundOver) {
        // The next round takes over the time that the last one had left, so that long repeats keep their pace.
        auto* timed = as<TimedAction>(_inner);
        // Read before the restart sets the elapsed time to 0. A round of 1 second that ended at
        // 1.05 leaves 0.05; the clamp keeps it within one frame.
        float left = timed ? std::clamp(timed->getElapsed() - timed->getDuration(), 0.0f, seconds) : 0;
        _inner->startWithTarget(getTarget());
        // Uses up the first step, which counts as no time, so that the step below counts in full.
        _inner->step(0);
        // An inner action without length is done already. _roundOver stays true, so it runs again
        // in the next frame and not twice in this one.
        if (_inner->isDone()) return;
        seconds += left;
    }
    _inner->step(seconds);
    _roundOver = _inner->isDone();
}

void RepeatForever::stop() {
    _inner->stop();
    Action::stop();
}

void RepeatForever::prepare(Node* target, bool onStage) { _inner->prepare(target, onStage); }

}  // namespace eng
