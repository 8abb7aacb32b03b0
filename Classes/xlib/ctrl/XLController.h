#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/world/XLRefrence.h"

class XLCtrlContainer;
class XLSceneKd7;
class XLSprite;
class XLSpritePro;

// The logic behind one node: a building, a figure or a whole panel. It is greyed while it is pressed, and clicked when the finger
// is lifted over it. It reacts only once it has been enabled.
class XLController : public Ref, public XLReflectable {
    XL_CLASS(XLController, void)
    virtual bool init() { return true; }

    XLCtrlContainer* getParent() const { return _parent; }
    void setParent(XLCtrlContainer* parent) { _parent = parent; }
    void removeFromParent();

    XL_VALUE(Ref*, Model)
    virtual Node* getNode() const { return _node; }
    virtual void setNode(Node* node);
    Sprite* getNodeCCSprite() const { return as<Sprite>(getNode()); }
    XLSprite* getNodeSprite() const;
    XLSpritePro* getNodeSpritePro() const;
    XLRefrence* getRefrence() const { return XLRefrence::sharedRefrence(); }
    // The present scene, when it is a map with a script.
    XLSceneKd7* getSceneKd7() const;

    XL_VALUE(bool, Enabled)
    XL_VALUE(bool, Highlighted)
    XL_VALUE(bool, Selected)
    virtual int getTag() const { return _tag; }
    virtual void setTag(int tag) { _tag = tag; }
    int getState() const { return getSelected() ? pressed : idle; }
    static constexpr int idle = 0, pressed = 4;

    // The scene that holds the controller is complete.
    virtual void ready() {}
    virtual void clicked() {}

    // The steps of a touch, told by the scene.
    virtual void touchMoveIn();
    virtual void touchMoveOut();
    virtual void touchUpInside();
    // The point is in the space of the node's parent. Only pictures and figures can be hit.
    virtual bool containsPoint(Vec2 point) const;

    virtual void ctrlWillAdd() {}
    virtual void ctrlDidAdd() {}
    virtual void ctrlWillRemove() {}
    virtual void ctrlDidRemove() {}
    // Takes the node off the stage and ends all timers.
    virtual void cleanup();

    // --- Timers. They run only while the node is on stage, and are ignored without a node.
    virtual void update(float) {}
    template <class T>
    void schedule(void (T::*member)(float), float interval = 0, unsigned repeat = Scheduler::forever, float delay = 0) {
        if (_stageNode)
            Scheduler::get().schedule(static_cast<Ref*>(this), timeSelector(member), interval, repeat, delay, !isNodeOnStage());
    }
    template <class T>
    void scheduleOnce(void (T::*member)(float), float delay) {
        schedule(member, 0, 0, delay);
    }
    template <class T>
    void unschedule(void (T::*member)(float)) {
        Scheduler::get().unschedule(this, timeSelector(member));
    }
    void unscheduleAllSelectors() { Scheduler::get().unscheduleAll(this); }
    void scheduleUpdate(int priority = 0);
    void unscheduleUpdate() { unschedule(&XLController::update); }
    void pauseScheduler() { Scheduler::get().pauseTarget(this); }
    void resumeScheduler() { Scheduler::get().resumeTarget(this); }

private:
    bool isNodeOnStage() const;
    void endPress(bool inside);
    void removeStageNode();

    XLCtrlContainer* _parent = nullptr;
    RefPtr<Node> _node;
    WeakPtr<Node> _stageNode;  // a child of the node, which tells when it enters and leaves the stage
    int _tag = -1;
    Color3B _savedColor{0, 0, 0};
};
