#pragma once

#include "engine/base/Containers.h"
#include "engine/base/Geometry.h"
#include "engine/time/Scheduler.h"

#include <vector>

namespace eng {

class Action;
class Program;
class Renderer;
class Scene;

// Something in the tree of what is shown. Its coordinates grow to the right and up, rotation is clockwise in degrees, and one
// point is one pixel of the window.
class Node : public Ref {
public:
    static constexpr int invalidTag = -1;

    Node();
    ~Node() override;
    static Node* create() { return make<Node>(); }
    virtual bool init() { return true; }

    // --- Place and look
    virtual void setPosition(Vec2 position);
    void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
    void setPositionX(float x) { setPosition(Vec2{x, _position.y}); }
    void setPositionY(float y) { setPosition(Vec2{_position.x, y}); }
    const Vec2& getPosition() const { return _position; }
    float getPositionX() const { return _position.x; }
    float getPositionY() const { return _position.y; }

    virtual void setScale(float scale);
    virtual void setScaleX(float scale);
    virtual void setScaleY(float scale);
    void setScale(float x, float y) {
        setScaleX(x);
        setScaleY(y);
    }
    float getScale() const { return _scaleX; }
    float getScaleX() const { return _scaleX; }
    float getScaleY() const { return _scaleY; }

    void setRotation(float degrees);
    float getRotation() const { return _rotation; }

    // A fraction of the content size. It is the point that the position places, and around which the node turns and scales.
    void setAnchorPoint(Vec2 anchor);
    const Vec2& getAnchorPoint() const { return _anchorPoint; }
    // With true the position places the bottom left corner; the anchor remains the centre of turning and scaling.
    void setAnchorIgnored(bool ignored);

    virtual void setContentSize(const Size& size);
    const Size& getContentSize() const { return _contentSize; }

    virtual void setVisible(bool visible);
    bool isVisible() const { return _visible; }
    // Whether the node and everything above it are visible.
    bool isVisibleOnStage() const;
    // Whether a touch at this world point may reach the children.
    virtual bool isPointInView(Vec2 /*worldPoint*/) const { return true; }

    virtual void setColor(Color3B color);
    virtual Color3B getColor() const { return _color; }
    virtual void setOpacity(uint8_t opacity);
    virtual uint8_t getOpacity() const { return _opacity; }
    // Off at first: children then keep colour and opacity of their own.
    void setColorPassedOn(bool passedOn);
    void setOpacityPassedOn(bool passedOn);
    // What is drawn: the own colour, times those that pass theirs on.
    Color3B getShownColor() const { return _shownColor; }
    uint8_t getShownOpacity() const { return _shownOpacity; }
    // Called when the shown colour or opacity has changed; what draws takes it over here.
    virtual void updateColor() {}

    // --- The tree
    virtual void addChild(Node* child);
    virtual void addChild(Node* child, int zOrder);
    // Where every form of addChild ends. A node that has a parent already is not added.
    virtual void addChild(Node* child, int zOrder, int tag);
    virtual void removeChild(Node* child, bool cleanUp = true);
    void removeChildByTag(int tag, bool cleanUp = true) { removeChild(getChildByTag(tag), cleanUp); }
    virtual void removeAllChildren(bool cleanUp = true);
    void removeFromParent(bool cleanUp = true);

    // In drawing order: by z-order, then by order of adding. Copy the list before changing the tree during a walk.
    const std::vector<RefPtr<Node>>& getChildren() const;
    int getChildrenCount() const { return static_cast<int>(_children.size()); }
    // The first direct child with the tag.
    Node* getChildByTag(int tag) const;
    template <class T>
    T* childByTag(int tag) const {
        return as<T>(getChildByTag(tag));
    }
    Node* getParent() const { return _parent; }
    Scene* getScene() const;

    // Puts the node last among its equals.
    void setZOrder(int zOrder);
    int getZOrder() const { return _zOrder; }
    // Draws the node before or after everything of another number, wherever it stands in the tree; 0 at first.
    void setGlobalOrder(int order) { _globalOrder = order; }
    int getGlobalOrder() const { return _globalOrder; }

    void setTag(int tag) { _tag = tag; }
    int getTag() const { return _tag; }
    void setUserObject(Ref* object) { _userObject = object; }
    Ref* getUserObject() const { return _userObject; }
    void setUserData(void* data) { _userData = data; }
    void* getUserData() const { return _userData; }

    // --- Life on stage. Overriding functions call the one they override.
    virtual void onEnter();
    virtual void onEnterFinished();  // the transition that brought the node is over, or there was none
    virtual void onExitStarted();    // the transition that takes the node away begins
    virtual void onExit();
    // Ends all actions and timers, of the children too.
    virtual void cleanup();
    bool isOnStage() const { return _life != Life::OffStage; }

    // --- Time. Timers and actions run only while the node is on stage.
    virtual void update(float) {}
    void scheduleUpdate(int priority = 0);
    void unscheduleUpdate();
    template <class T>
    void schedule(void (T::*member)(float), float interval = 0, unsigned repeat = Scheduler::forever, float delay = 0) {
        Scheduler::get().schedule(static_cast<Ref*>(this), timeSelector(member), interval, repeat, delay);
    }
    template <class T>
    void scheduleOnce(void (T::*member)(float), float delay) {
        schedule(member, 0, 0, delay);
    }
    template <class T>
    void unschedule(void (T::*member)(float)) {
        Scheduler::get().unschedule(this, timeSelector(member));
    }
    template <class T>
    bool isScheduled(void (T::*member)(float)) {
        return Scheduler::get().isScheduled(this, timeSelector(member));
    }
    void unscheduleAll() { Scheduler::get().unscheduleAll(this); }
    // Timers and actions of this node. A pause survives leaving the stage and coming back.
    virtual void pause();
    virtual void resume();
    // Whether they wait, since the node is paused or not on stage.
    bool isPaused() const { return _paused || !isOnStage(); }

    // Returns the action; null does nothing.
    Action* runAction(Action* action);
    void stopActionByTag(int tag);
    void stopAllActions();
    Action* getActionByTag(int tag) const;
    int getRunningActionCount() const;

    // --- Spaces
    const Transform& nodeToParent() const;
    Transform nodeToWorld() const;
    Vec2 convertToWorldSpace(Vec2 point) const { return nodeToWorld().apply(point); }
    Vec2 convertToNodeSpace(Vec2 worldPoint) const { return nodeToWorld().inverted().apply(worldPoint); }
    // The content box in the parent's space, turned and scaled.
    Rect getBoundingBox() const { return nodeToParent().apply(Rect(Vec2{}, _contentSize)); }

    // --- Drawing
    // Draws the node between its children below and above z-order 0.
    virtual void visit(Renderer& renderer, const Transform& parentToWorld);
    // Draws the node itself.
    virtual void draw(Renderer&, const Transform& /*toWorld*/) {}
    // What the node's own picture is drawn with.
    virtual void setProgram(Program* program);
    Program* getProgram() const { return _program; }

protected:
    // Children see a change of colour or opacity at once.
    void refreshShownColor();

private:
    enum class Life : uint8_t { OffStage, Entering, Entered, Leaving };

    template <class Call>
    void forEachChild(Call call);
    void prepareToLeave(bool cleanUp);
    void forgetParent();
    void sortChildren() const;
    void updateTransform() const;
    void setTimePaused(bool paused);

    // What every frame needs stands first and together.
    bool _visible = true;
    mutable bool _transformValid = false;
    mutable bool _childrenSorted = true;
    bool _anchorIgnored = false;
    int _globalOrder = 0, _zOrder = 0;
    mutable Transform _toParent;
    mutable std::vector<RefPtr<Node>> _children;
    Vec2 _position;
    float _scaleX = 1, _scaleY = 1, _rotation = 0;
    Vec2 _anchorPoint;
    Size _contentSize;

    Color3B _color, _shownColor;
    uint8_t _opacity = 255, _shownOpacity = 255;
    bool _colorPassedOn = false, _opacityPassedOn = false;
    Life _life = Life::OffStage;
    bool _paused = false;
    bool _leavingParent = false;
    int _tag = invalidTag;
    uint64_t _arrival = 0;  // settles the order among children of one z-order
    Node* _parent = nullptr;
    RefPtr<Program> _program;
    RefPtr<Ref> _userObject;
    void* _userData = nullptr;
};

// What labels, pictures with a caption and buttons have in common.
class TextOwner {
public:
    virtual ~TextOwner() = default;
    virtual void setString(const std::string& text) = 0;
    virtual std::string getString() const = 0;
};

// What shows a texture.
class Texture;
class TextureOwner {
public:
    virtual ~TextureOwner() = default;
    virtual void setTexture(Texture* texture) = 0;
    virtual Texture* getTexture() const = 0;
};

}  // namespace eng
