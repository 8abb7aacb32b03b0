/*
 * Runs the triggers of a scene, which are lists of 16-bit words read as conditions and actions.
 * After the scene is entered, a timer fires event 0 every 0.1 s. Each firing goes on with the
 * event's active trigger or looks for one whose condition holds, and runs it until it pauses or
 * ends. Waiting, variables and branches are handled here, other actions by the delegate.
 */
#include "xlib/script/XLKd7Script.h"

#include "engine/action/Actions.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLDataInputStream.h"
#include "xlib/util/XLMath.h"
#include "xlib/world/XLWorld.h"

bool XLKd7Script::_defaultIsRun = true;

// Of all scripts: a scene that an action opens must not fire before that action is done.
static bool isFiring = false;

bool XLKd7Script::init() {
    if (!XLNode::init()) return false;
    _activeTriggers = Dictionary::create();
    _endedTriggers = Array::create();
    _run = _defaultIsRun;
    return true;
}

// ---------------------------------------------------------------- reading

static XLKd7Trigger::Words readWords(XLDataInputStream* stream) {
    XLKd7Trigger::Words words;
    // The length is in bytes: 10 means five words. The cast keeps the sign, so 65535 becomes -1.
    for (int count = stream->readShort() / 2; count > 0 && !stream->isCutOff(); --count)
        words.push_back(static_cast<int16_t>(stream->readShort()));
    return words;
}

void XLKd7Script::read(XLDataInputStream* stream) {
    // Notes of the scene tool stand first.
    const int notes = stream->readShort();
    // Each note has a byte that counts its word lists, and after all notes comes one more list for
    // each. They are read only to bring the stream to the triggers.
    for (int i = 0; i < notes && !stream->isCutOff(); ++i)
        for (int parts = stream->readByte(); parts > 0; --parts) readWords(stream);
    for (int i = 0; i < notes && !stream->isCutOff(); ++i) readWords(stream);

    for (int count = stream->readShort(); count > 0 && !stream->isCutOff(); --count) {
        TriggerData& trigger = _triggers.emplace_back();
        for (int events = stream->readByte(); events > 0; --events)
            trigger.events.push_back(static_cast<int8_t>(stream->readByte()));
        trigger.words = readWords(stream);
    }
    // A damaged script has no triggers at all rather than some of them, and fireEvent() then does
    // nothing.
    if (stream->isCutOff()) _triggers.clear();
}

std::string XLKd7Script::getText(int index) const {
    return index >= 0 && index < static_cast<int>(_texts.size()) ? _texts[static_cast<size_t>(index)] : std::string();
}

void XLKd7Script::postError(const std::string& text) {
    XLPostMessage("[Kd7Script Error] " + text, true);
    // Once stopped, the script fires no more events and an active trigger no longer holds back
    // touches.
    setRun(false);
}

void XLKd7Script::setVarValue(int index, int value) {
    if (_delegate) _delegate->setVarValue(index, value);
}

// ---------------------------------------------------------------- stage and touches

void XLKd7Script::ready() {
    _touchBlocked = true;
    // A second call must not register a second listener.
    if (_touchListener) return;
    _touchListener = TouchListener::create(true);
    // The listener holds the script weakly, so it doesn't keep it alive and claims no touch once
    // it is gone.
    _touchListener->began = [script = WeakPtr(this)](Touch* touch) { return script && script->onTouchBegan(touch); };
    Touches::get().addListener(_touchListener, _touchNode ? _touchNode.get() : this);
    setDefaultPriority();
}

void XLKd7Script::setPriority(int priority) {
    // Before ready() has made the listener, a priority has no effect.
    if (_touchListener) _touchListener->priority = priority;
}

void XLKd7Script::onEnter() {
    _touchBlocked = true;
    XLNode::onEnter();
}

void XLKd7Script::onEnterFinished() {
    XLNode::onEnterFinished();
    // The first firing waits for the timer, so no action runs while the scene is still inside its
    // enter calls.
    scheduleOnce(&XLKd7Script::firstUpdate, 0);
}

void XLKd7Script::onExitStarted() {
    _touchBlocked = true;
    XLNode::onExitStarted();
}

// The first firing comes last: it may leave the scene.
void XLKd7Script::firstUpdate(float) {
    _touchBlocked = false;
    schedule(&XLKd7Script::update, 0.1f);
    update(0);
}

void XLKd7Script::update(float) { fireEvent(0); }

// After an error the player can still use the map.
bool XLKd7Script::onTouchBegan(Touch*) { return _touchBlocked || (_run && _triggersActive); }

// ---------------------------------------------------------------- triggers

void XLKd7Script::fireEvent(int eventId) {
    // The flag is shared, so an event that an action fires ends here, even on another script. The
    // script that was asked to fire it is stopped.
    if (isFiring) return postError(XLLocal::localized_f("不支持递归或同时触发事件, eventID = %d", eventId));
    if (_triggers.empty() || !_run) return;
    // An action may leave the scene.
    const RefPtr<XLKd7Script> alive = this;
    isFiring = true;
    continueEvent(eventId);
    isFiring = false;
}

void XLKd7Script::continueEvent(int eventId) {
    // An ended trigger stays active until the next firing, so touches are still held back between
    // the two.
    for (Ref* ended : *_endedTriggers) _activeTriggers->removeObjectForKey(as<XLKd7Trigger>(ended)->getEventID());
    _endedTriggers->removeAllObjects();

    // An event has one active trigger at a time. While it is paused, no other trigger of that
    // event is looked for.
    RefPtr<XLKd7Trigger> trigger = _activeTriggers->at<XLKd7Trigger>(eventId);
    if (!trigger) {
        trigger = findOneTrigger(eventId);
        _activeTriggers->setObject(trigger, eventId);
    }
    if (trigger) runTrigger(trigger);
    _triggersActive = !_activeTriggers->empty();
}

XLKd7Trigger* XLKd7Script::findOneTrigger(int eventId) {
    if (!_candidate) _candidate = XLKd7Trigger::create(this, nullptr);
    for (const TriggerData& data : _triggers) {
        // The order in the file decides: of several triggers that fit, the first one runs.
        if (std::ranges::find(data.events, eventId) == data.events.end()) continue;
        _candidate->setTriggerData(&data.words);
        if (!_candidate->getFirstCondition()) continue;
        // One candidate object serves for all tests until a trigger fits. It is then given away,
        // and the next search makes a new one.
        XLKd7Trigger* trigger = keepForFrame(_candidate.get());
        trigger->setEventID(eventId);
        _candidate = nullptr;
        return trigger;
    }
    return nullptr;
}

void XLKd7Script::runTrigger(XLKd7Trigger* trigger) {
    static constexpr int tooMany = 99999;
    // At most 99,998 actions run in one firing, which stops a script that loops without waiting.
    // After a pause the count starts again.
    for (int count = 1; count < tooMany; ++count) {
        // Tested before each action, so a wait takes effect at once and the trigger keeps its
        // place.
        if (trigger->getIsPause()) return;
        const int id = trigger->nextAction();
        if (id == -1) return endTrigger(trigger);
        trigger->excuteAction(id);
    }
    endTrigger(trigger);
    postError(XLLocal::localized_f("XLKd7Script::runTrigger 死循环啦!! count = %d", tooMany));
}

void XLKd7Script::endTrigger(XLKd7Trigger* trigger) {
    if (!_endedTriggers->containsObject(trigger)) _endedTriggers->addObject(trigger);
}

void XLKd7Script::pauseTrigger(XLKd7Trigger* trigger, float seconds) {
    // A wait of zero or less is no pause: the next action follows in the same firing.
    if (seconds <= 0) return;
    trigger->setIsPause(true);
    runAction(
        Sequence::create(Delay::create(seconds), Call::create([this, trigger = RefPtr(trigger)] { resumeTrigger(trigger); })));
}

// ---------------------------------------------------------------- actions

// The variable that an action writes.
static int nextTarget(XLKd7Trigger* trigger) {
    // The target takes two words. The first is passed over, the second is the variable's index.
    trigger->nextShort();
    return trigger->nextShort();
}

static void wait(XLKd7Script* script, XLKd7Trigger* trigger) {
    script->pauseTrigger(trigger, static_cast<float>(trigger->nextParameter()));
}

static void set(XLKd7Script* script, XLKd7Trigger* trigger) {
    const int variable = nextTarget(trigger);
    script->setVarValue(variable, trigger->nextParameter());
}

static void random(XLKd7Script* script, XLKd7Trigger* trigger) {
    // Each call moves the trigger on by one parameter, so the order matters. Declared one after
    // another they are read from left to right, which function arguments would not guarantee.
    const int variable = nextTarget(trigger), low = trigger->nextParameter(), high = trigger->nextParameter();
    script->setVarValue(variable, xlRandomInt(low, high));
}

static void compute(XLKd7Script* script, XLKd7Trigger* trigger) {
    const int variable = nextTarget(trigger);
    const int a = trigger->nextParameter(), operation = trigger->nextParameter(), b = trigger->nextParameter();
    script->setVarValue(variable, XLKd7Trigger::computeVariable(a, operation, b));
}

// Two blocks follow, of which one is run. The trigger goes on inside it.
static void branch(XLKd7Script*, XLKd7Trigger* trigger) {
    trigger->nextShort();
    const bool first = trigger->nextCondition();
    // If the condition fails, the first block is passed over, so the trigger goes on with the
    // second.
    if (!first) trigger->skipAction();
    trigger->pushAction(first);
}

void XLKd7Script::executeAction(int id, XLKd7Trigger* trigger) {
    static constexpr decltype(&wait) builtIn[] = {wait, set, random, compute, branch};
    // The id is the place in the table, so its order must stay: 0 waits and 4 branches. From 5 on
    // the delegate acts, and without one nothing happens.
    if (id >= 0 && id < static_cast<int>(std::size(builtIn))) return builtIn[id](this, trigger);
    if (_delegate) _delegate->executeAction(id, trigger);
}
