#pragma once

#include "engine/input/Touch.h"
#include "xlib/node/XLNode.h"
#include "xlib/scene/XLSceneable.h"
#include "xlib/script/XLKd7Trigger.h"

class XLDataInputStream;

// The game's side of a script: it keeps the variables, knows the game's values, and runs the commands.
class XLKd7ScriptDelegate {
public:
    virtual ~XLKd7ScriptDelegate() = default;
    virtual int getVarValue(int index) = 0;
    virtual void setVarValue(int index, int value) = 0;
    virtual int getFunctionValue(int id) = 0;
    // Has to read all that belongs to the action from the trigger.
    virtual void executeAction(int id, XLKd7Trigger* trigger) = 0;
};

// Plays what is scripted in a scene. Ten times a second it goes on with the active trigger, or runs the first one whose condition
// holds. The map takes no touch while a trigger is active, nor while the scene enters or leaves.
class XLKd7Script : public XLNode, public XLSceneable {
public:
    static XLKd7Script* create() { return make<XLKd7Script>(); }
    bool init() override;

    // Not retained; without one there are no variables and no commands.
    virtual void setDelegate(XLKd7ScriptDelegate* delegate) { _delegate = delegate; }
    using XLSceneable::read;
    // A damaged script has no triggers.
    virtual void read(XLDataInputStream* stream);
    void ready() override;

    // Errors stop a script, and so does the world before it leaves the scene. The active trigger stays where it is.
    virtual void setRun(bool run) { _run = run; }
    virtual bool isRun() const { return _run; }
    // For scripts that are created from now on.
    static void setDefaultRun(bool run) { _defaultIsRun = run; }
    static bool getDefaultRun() { return _defaultIsRun; }

    // Where it stops touches, from ready() on: below whatever is drawn after this node. By default its own place in the scene.
    void setTouchNode(Node* node) { _touchNode = node; }
    virtual void setPriority(int priority);
    virtual void setDefaultPriority() { setPriority(getDefaultPriority()); }
    virtual int getDefaultPriority() const { return -129; }

    // What the actions show, by number.
    virtual void setTexts(const std::vector<std::string>& texts) { _texts = texts; }
    // Empty for an index outside the texts.
    virtual std::string getText(int index) const;
    virtual void postError(const std::string& text);

    int getVarValue(int index) const { return _delegate ? _delegate->getVarValue(index) : 0; }
    void setVarValue(int index, int value);
    int getFunctionValue(int id) const { return _delegate ? _delegate->getFunctionValue(id) : 0; }

    // Not from inside an action.
    void fireEvent(int eventId);
    // Null when no trigger answers the event now.
    XLKd7Trigger* findOneTrigger(int eventId);
    // Until it waits or ends.
    void runTrigger(XLKd7Trigger* trigger);
    void endTrigger(XLKd7Trigger* trigger);
    void executeAction(int id, XLKd7Trigger* trigger);
    // It goes on with the first firing after that time.
    void pauseTrigger(XLKd7Trigger* trigger, float seconds);
    void resumeTrigger(XLKd7Trigger* trigger) { trigger->setIsPause(false); }

    void onEnter() override;
    void onEnterFinished() override;
    void onExitStarted() override;
    void update(float seconds) override;
    virtual void firstUpdate(float seconds);
    virtual bool onTouchBegan(Touch* touch);

private:
    struct TriggerData {
        std::vector<int8_t> events;  // those that it answers
        XLKd7Trigger::Words words;
    };
    void continueEvent(int eventId);

    static bool _defaultIsRun;

    RefPtr<TouchListener> _touchListener;
    WeakPtr<Node> _touchNode;
    std::vector<TriggerData> _triggers;
    std::vector<std::string> _texts;
    RefPtr<Dictionary> _activeTriggers;  // by event
    RefPtr<Array> _endedTriggers;        // they leave with the next firing
    RefPtr<XLKd7Trigger> _candidate;     // tries the conditions, mostly in vain, until one holds
    XLKd7ScriptDelegate* _delegate = nullptr;
    bool _run = true;
    bool _touchBlocked = true;
    bool _triggersActive = false;
};
