#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/sprite/XLSpriteData.h"

class XLController;
class XLSpriteFrameNode;

// A figure that plays an animation: one of its actions at a time, step by step. Its time comes from startAnimation()
// or from the scene that holds its controller; with both it runs twice as fast.
class XLSprite : public XLNode {
public:
    // The controller, which may be null, is what a touch on the figure reaches.
    static XLSprite* create(XLController* controller = nullptr) { return make<XLSprite>(controller); }
    // An animation that is missing gives a sprite that shows nothing.
    static XLSprite* createWithClassID(int classId, XLController* controller = nullptr) {
        return makeWith<XLSprite>(&XLSprite::initWithClassID, classId, controller);
    }
    static XLSprite* createWithAnimName(const std::string& name, XLController* controller = nullptr) {
        return makeWith<XLSprite>(&XLSprite::initWithAnimName, name, controller);
    }
    using XLNode::init;
    virtual bool init(XLController* controller);
    virtual bool initWithClassID(int classId, XLController* controller);
    virtual bool initWithAnimName(const std::string& name, XLController* controller);

    XL_VALUE(int, ClassID)  // the animation's number in the scenes; 0 for a sprite made by name
    const std::string& getAnimName() const { return _animName; }
    XLController* getController() const { return _controller; }
    void setController(XLController* controller) { _controller = controller; }
    XLSpriteData* getSpriteData() const { return _data; }
    // An action has to be set afterwards.
    virtual void setSpriteData(XLSpriteData* data);
    void setSpriteDataWithName(const std::string& name);

    // --- What it does. Actions are numbered; one that does not exist changes nothing. The new picture comes with the
    // next step. Without force an action that is playing already goes on.
    void setCurAction(int index, bool force);
    int getCurAction() const { return _curAction; }
    int getPreAction() const { return _preAction; }
    virtual int getDefaultAction() const { return 0; }
    virtual int getStandAction() const { return 0; }
    void setDefaultAction() { setCurAction(getDefaultAction(), false); }
    void setStandAction() { setCurAction(getStandAction(), false); }
    void resetCurAction() { setCurAction(getCurAction(), true); }
    // In seconds.
    float getActionTime(int index) const { return _data ? _data->getActionTime(index) : 0; }
    float getCurActionTime() const { return getActionTime(getCurAction()); }

    // --- Playing
    void startAnimation();
    void stopAnimation();
    // After so many passes the sprite hides and leaves its parent.
    void startAnimationTimes(int times);
    void startAnimationOnce() { startAnimationTimes(1); }
    XL_VALUE(int, AnimationTimes)     // -1 for ever
    XL_VALUE(int, CurAnimationTimes)  // the passes so far
    // Goes on by one step at most; what is left of the time counts for the next call.
    void nextFrame(float seconds);
    int getCurFrameIndex() const { return _curFrameIndex; }
    float getCurFrameTime() const { return _curFrameTime; }
    // Whether the action has just begun anew.
    bool getActionOver() const { return _actionOver; }

    // --- Where it is. Points are relative to the sprite's position.
    // The bounds of the current action.
    Rect getContentRect() const override;
    Vec2 getPointCenter() const override { return getPoint(XL_HCENTER_VCENTER); }
    Vec2 getPoint(Vec2 ratio) const override;
    // Places that the animation marks in the first picture of the current action; (0, 0) without any.
    Vec2 getFirstFPoint() const;
    Vec2 getLastFPoint() const;
    // Whether a touch at this point goes past the figure.
    bool isTrans(Vec2 point) const;

    XL_VALUE(bool, IsInScreen)   // one that is not is not drawn either
    XL_VALUE(bool, AlwaysVisit)  // drawn all the same
    // Whether the scene should let it go on. Figures on a map look here whether the screen shows them.
    virtual bool updateInScreenState() { return true; }
    void visit(Renderer& renderer, const Transform& parentToWorld) override;
    void updateColor() override;

protected:
    // A scene's record names the action before there is an animation.
    int _curAction = -1;

private:
    const XLSpriteAction* currentAction() const { return _data ? _data->getAction(_curAction) : nullptr; }
    const XLSpriteAFrame* currentStep() const;
    const XLSpriteFrame* firstFrame() const;
    void finishPass();
    void setup(const XLSpriteAFrame& step);

    std::string _animName;
    WeakPtr<XLController> _controller;
    RefPtr<XLSpriteData> _data;
    int _preAction = -1, _curFrameIndex = -1;
    float _curFrameTime = 0;
    bool _actionOver = false;
    // The pictures of the current action that were shown so far; only one is visible.
    RefPtr<Node> _frames;
    RefPtr<XLSpriteFrameNode> _shownFrame;
    bool _needsSetup = false;
};
