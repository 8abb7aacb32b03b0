#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace eng {

class Node;

// A finger from its first contact to its end: one object, updated in place. The mouse is the first finger.
class Touch : public Ref {
public:
    int getId() const { return _id; }
    // In world points.
    Vec2 getLocation() const { return _location; }
    Vec2 getPreviousLocation() const { return _previous; }
    Vec2 getStartLocation() const { return _start; }
    Vec2 getDelta() const { return _location - _previous; }
    // The length of the whole way since the first contact. It tells a drag from a tap.
    float getTravel() const { return _travel; }
    // For whoever hears it as cancelled: the game has taken it away from him, rather than the device having lost the finger.
    bool isInterrupted() const { return _interrupted; }

private:
    friend class Touches;
    int _id = 0;
    Vec2 _location, _previous, _start;
    float _travel = 0;
    bool _interrupted = false;
};

// Whether a world point lies in a rectangle of the node's own space. Nothing hits a node that is scaled down to nothing.
bool isHit(const Node& node, const Rect& rect, Vec2 worldPoint);

// Hears one touch at a time: began says whether it wants it, and only then the rest follows.
class TouchListener : public Ref {
public:
    static TouchListener* create(bool swallow = false) {
        auto* listener = autorelease(new TouchListener);
        listener->swallow = swallow;
        return listener;
    }

    std::function<bool(Touch*)> began;
    std::function<void(Touch*)> moved, ended, cancelled;
    bool swallow = false;  // a claimed touch reaches nobody else
    int priority = 0;      // orders only listeners without a node: negative ones are served before all nodes, others after
};

// Hears all fingers at once, but no swallowed touch.
class MultiTouchListener : public Ref {
public:
    static MultiTouchListener* create() { return autorelease(new MultiTouchListener); }

    using Handler = std::function<void(const std::vector<Touch*>&)>;
    Handler began, moved, ended, cancelled;
};

// Delivers touches. Listeners of a node are served in reverse drawing order: the node drawn last first, whether it shows
// anything or not. A hidden node takes no touch. A node that leaves the stage gets its touches as cancelled.
class Touches {
public:
    static Touches& get();

    // A listener ends when its node dies, and rests while the node is not on stage.
    void addListener(TouchListener* listener, Node* node);
    void addListener(MultiTouchListener* listener, Node* node);
    void addListener(TouchListener* listener);  // without a node, by its priority
    void removeListener(Ref* listener);
    void removeListenersOf(Node* node);  // not those of its children

    // Input. Locations are world points; an id is in use from began to ended or cancelled. All of it is ignored while a
    // transition runs, except the end of touches that began before.
    void touchBegan(int id, Vec2 location);
    void touchMoved(int id, Vec2 location);
    void touchEnded(int id, Vec2 location);
    void touchCancelled(int id);
    void cancelAll();

    // Takes the touches under way from everybody, or from the node and all that is in it. They hear them as cancelled.
    void interruptAll();
    void interruptWithin(const Node* node);
    // Ends a touch for all who have claimed it, as cancelled, and offers it to another node as if it began now.
    void handOver(Touch* touch, Node* node);
    // The second tap of a double tap is meant for what the first one has hit. Whoever has put something else there at a tap calls
    // this: for a moment no touch begins near that place.
    void ignoreSecondTap(float distance);
    bool isIgnoredAt(Vec2 location) const;

    // Called by nodes.
    void nodeLeftStage(Node* node);
    // Called by the stage, once a frame.
    void tick(float seconds);

private:
    Touches();
    ~Touches();
    struct State;
    std::unique_ptr<State> _state;
};

// Off until somebody asks for it. Values are in g along the axes of the screen.
class Accelerometer {
public:
    static Accelerometer& get();
    void setEnabled(bool enabled) { _enabled = enabled; }
    bool isEnabled() const { return _enabled; }
    void addListener(Ref* owner, std::function<void(float x, float y, float z)> listener);
    void removeListeners(Ref* owner);
    void report(float x, float y, float z);

private:
    struct Listener {
        WeakPtr<Ref> owner;
        std::function<void(float, float, float)> call;
    };
    bool _enabled = false;
    std::vector<std::shared_ptr<Listener>> _listeners;
};

}  // namespace eng
