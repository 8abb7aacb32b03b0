#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/script/XLKd7Script.h"

class XActionDefault;
class XLSceneKd7;

// What the scripts remember is part of the player's state, so that a story goes on where he left it. The scene that is played
// holds the runner; a trigger that it has paused waits for the player.
class XScriptAbstractRunner : public XLNode, public XLKd7ScriptDelegate {
public:
    virtual void setSceneScript(XLSceneKd7* scene);

    // At least 150 ints.
    virtual Array* getUserKd7Var();
    // 0 for a variable that does not exist; writing one does nothing.
    virtual int getKd7Var(int index);
    virtual void setKd7Var(int index, int value);
    int getVarValue(int index) override { return getKd7Var(index); }
    void setVarValue(int index, int value) override { setKd7Var(index, value); }

    virtual void pushPauseTrigger(XLKd7Trigger* trigger);
    // The last one that was paused goes on.
    virtual void popResumeTrigger();

    // The scene is gone, though an answer or an action may still hold the runner.
    void cleanup() override;

protected:
    XLKd7Script* getScript() const { return _script; }

private:
    WeakPtr<XLKd7Script> _script;
    std::vector<RefPtr<XLKd7Trigger>> _pausedTriggers;
};

// Carries out the commands of the stories. The .triggers files hold them, and tools/triggers.py knows the commands by the same
// numbers.
class XScriptRunner : public XScriptAbstractRunner {
public:
    static XScriptRunner* create() { return make<XScriptRunner>(); }

    int getFunctionValue(int id) override;
    void executeAction(int id, XLKd7Trigger* trigger) override;

    // The last step of an animation for which a trigger waits.
    FiniteAction* getPopTriggerAction() { return Call::create(this, &XScriptRunner::runPopTrigger); }
    void runPopTrigger() { popResumeTrigger(); }

private:
    void printALLVars(XLKd7Trigger*);
    void doNothing(XLKd7Trigger*) {}
    void showDialog(XLKd7Trigger* trigger);
    void limitButton(XLKd7Trigger* trigger);
    void showSelectedHero(XLKd7Trigger* trigger);
    void replaceScene(XLKd7Trigger* trigger);
    void showSelectContry(XLKd7Trigger* trigger);
    void closeAllUI(XLKd7Trigger* trigger);
    void uploadVars(XLKd7Trigger* trigger);
    void showEdict(XLKd7Trigger* trigger);
    void showText(XLKd7Trigger* trigger);
    void setBackground(XLKd7Trigger* trigger);
    void clearBackground(XLKd7Trigger*);
    void showRollingText(XLKd7Trigger* trigger);
    void showOpenCG(XLKd7Trigger* trigger);
    void showConfirm(XLKd7Trigger* trigger);
    void showNotice(XLKd7Trigger* trigger);

    template <class Panel>
    void showChoice(XLKd7Trigger* trigger);
    void choiceFinished(Ref*) { popResumeTrigger(); }
    void closeAllUIFinished(float);
    void startUploadVars(bool showsWaiting);
    void uploadVarsFinished(XActionDefault* action);
    void uploadVarsAgain(float);
    void confirmFinished(bool yes, int variable);
};
