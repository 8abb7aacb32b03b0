/*
 * Brings the fingers of the platform to the listeners that want them. A touch that begins is
 * offered to the listeners in an order worked out once for it; those who claim it become the
 * hearers of that finger, and its later moves and its end go to them alone. Handlers may remove
 * listeners, end touches or hand them over while they run, so the loops that call them work on
 * copies, and flags on the shared entries and fingers tell what has changed meanwhile. All ways to
 * end a finger meet in State::end, which tells the hearers and drops the finger.
 */
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

namespace eng {

bool isHit(const Node& node, const Rect& rect, Vec2 worldPoint) {
    const Transform toWorld = node.nodeToWorld();
    // The determinant is zero when the node is flattened, as with a scale of 0. There is no
    // inverse then, and nothing can be hit.
    if (toWorld.a * toWorld.d == toWorld.b * toWorld.c) return false;
    return rect.containsPoint(toWorld.inverted().apply(worldPoint));
}

namespace {

constexpr float doubleTapSeconds = 0.4f;

// A listener where it was added. Whoever delivers a touch holds on to it, so that the listener may be removed from inside its own
// call.
struct Entry {
    RefPtr<TouchListener> single;      // either this
    RefPtr<MultiTouchListener> multi;  // or that
    WeakPtr<Node> node;
    // Kept apart from the weak pointer, which is empty both for a listener without a node and for
    // one whose node has died. The first lives on, the second counts as dead.
    bool ofNode = false;
    // Copies of the list may still hold an entry that has left it; this flag keeps them from
    // calling it.
    bool removed = false;

    Ref* listener() const { return single ? static_cast<Ref*>(single) : multi; }
    bool isAlive() const { return !removed && (!ofNode || node); }
    // Asks the ancestors, not the node itself, whether they let the point through: a button
    // scrolled out of its view is out of reach although it is still on the stage.
    bool isWithinReach(Vec2 point) const {
        if (!node) return true;
        for (const Node* above = node->getParent(); above; above = above->getParent()) {
            if (!above->isPointInView(point)) return false;
        }
        return node->isOnStage();
    }
    // A handler that was called earlier may have taken the node away or hidden it.
    bool canBegin(Vec2 point) const { return isAlive() && isWithinReach(point) && (!ofNode || node->isVisibleOnStage()); }
};
using EntryPtr = std::shared_ptr<Entry>;
using Entries = std::vector<EntryPtr>;

// Interrupted calls the same handler as Cancelled, but with the mark set on the touch, so that a
// listener can tell them apart.
enum class Phase { Moved, Ended, Cancelled, Interrupted };

struct Finger {
    RefPtr<Touch> touch;
    Entries hearers;  // who claimed it, and those of all fingers who saw it begin
    // Set before the last handlers run, while the finger can still be found in the list.
    bool isOver = false;
};
using FingerPtr = std::shared_ptr<Finger>;

// A single listener without a began handler claims nothing. One for many touches counts as a
// hearer in any case, so it gets the moves and the end even if it has no began handler.
bool offer(const Entry& entry, Touch* touch) {
    // Holds the node for the length of the call, since the handler may drop the last other
    // reference to it.
    RefPtr<Node> node = entry.node.get();
    if (entry.single) return entry.single->began && entry.single->began(touch);
    if (entry.multi->began) entry.multi->began({touch});
    return true;
}

// Where the nodes with listeners stand in the drawing order; what a touch at the point cannot reach is left out.
class DrawingOrder {
public:
    struct Place {
        int globalOrder = 0, index = -1;
        // Compares in the order of the fields: global order 1 with index 2 lies above global order
        // 0 with index 9.
        auto operator<=>(const Place&) const = default;
    };

    // Nodes with listeners get an empty place first, and the walk through the scene fills it. An
    // index still at -1 afterwards means that the walk did not come by: hidden, cut off or not in
    // the scene.
    DrawingOrder(const Entries& entries, Vec2 point) : _point(point) {
        for (const EntryPtr& entry : entries) {
            if (entry->node) _places[entry->node];
        }
        if (Node* scene = Stage::get().getScene()) walk(scene);
    }
    Place of(const Entry& entry) const { return _places.at(entry.node); }

private:
    void walk(Node* node) {
        if (!node->isVisible()) return;
        const auto& children = node->getChildren();
        auto child = children.begin();
        // A node that does not let the point through gets an empty range, so both loops skip its
        // children, but the node itself still takes its place below.
        const auto end = node->isPointInView(_point) ? children.end() : child;
        // Children below zero are drawn before their parent, which relies on the list being sorted
        // by z-order. With children at -1 and 0, the first gets index 0, the node 1 and the second
        // 2.
        for (; child != end && (*child)->getZOrder() < 0; ++child) walk(*child);
        if (auto place = _places.find(node); place != _places.end()) place->second = {node->getGlobalOrder(), _count++};
        for (; child != end; ++child) walk(*child);
    }

    Vec2 _point;
    int _count = 0;
    std::unordered_map<const Node*, Place> _places;
};

}  // namespace

// A place, for a short time.
struct Spot {
    Vec2 location;
    float distance = 0, seconds = 0;

    bool contains(Vec2 point) const { return seconds > 0 && location.distance(point) <= distance; }
};

struct Touches::State {
    Entries entries;
    size_t pruneAt = 64;
    std::vector<FingerPtr> fingers;
    Spot lastTap, ignored;

    void add(EntryPtr entry) {
        // Listeners of nodes that are gone leave in bulk, so that lists which are rebuilt all day cost nothing.
        if (entries.size() >= pruneAt) {
            prune();
            // With 100 left alive the next clearing comes at 264 entries, so its cost is spread
            // over many additions.
            pruneAt = 2 * entries.size() + 64;
        }
        entries.push_back(std::move(entry));
    }

    void prune() {
        // The dead go last: a listener may own what removes further ones when it dies.
        Entries alive, dead;
        for (EntryPtr& entry : entries) (entry->isAlive() ? alive : dead).push_back(std::move(entry));
        // The full list is back in place before the dead are released at the end of the function.
        // A removal set off by their destruction therefore finds no moved-out pointers.
        entries.swap(alive);
    }

    void remove(auto&& matches) {
        bool found = false;
        for (const EntryPtr& entry : entries) {
            if (!matches(*entry)) continue;
            // Hearers of running touches are not searched: they share this entry, and tell()
            // passes over it once the flag is set.
            entry->removed = found = true;
        }
        if (found) prune();
    }

    // Who is asked about a touch that begins at the point, in this order.
    Entries inServingOrder(Vec2 point) {
        // Needed before the order is built: an entry whose node has died would have no place
        // there, and the lookup would throw.
        prune();
        const DrawingOrder order(entries, point);
        struct Candidate {
            int group;  // listeners without a node are served before all nodes or after them
            int priority;
            DrawingOrder::Place place;
            EntryPtr entry;
        };
        std::vector<Candidate> candidates;
        for (const EntryPtr& entry : entries) {
            if (!entry->ofNode) {
                const int priority = entry->single ? entry->single->priority : 0;
                // A priority of -1 goes to group 0, before the nodes; 0 or 5 goes to group 2,
                // after them.
                candidates.push_back({priority < 0 ? 0 : 2, priority, {}, entry});
            } else if (const auto place = order.of(*entry); place.index >= 0 && entry->node->isOnStage()) {
                candidates.push_back({1, 0, place, entry});
            }
        }
        // Stable, so that listeners on the same node are asked in the order in which they were
        // added.
        std::stable_sort(candidates.begin(), candidates.end(), [](const Candidate& a, const Candidate& b) {
            if (a.group != b.group) return a.group < b.group;
            if (a.priority != b.priority) return a.priority < b.priority;
            // What is drawn last lies on top and is asked first.
            return a.place > b.place;
        });
        Entries sorted;
        for (Candidate& candidate : candidates) sorted.push_back(std::move(candidate.entry));
        return sorted;
    }

    FingerPtr find(auto&& matches) const {
        auto found = std::find_if(fingers.begin(), fingers.end(), [&](const FingerPtr& finger) { return matches(*finger); });
        return found == fingers.end() ? nullptr : *found;
    }
    FingerPtr withId(int id) const {
        return find([id](const Finger& finger) { return finger.touch->getId() == id; });
    }

    static void tell(const Entry& entry, Touch* touch, Phase phase) {
        if (!entry.isAlive()) return;
        RefPtr<Node> node = entry.node.get();
        // Written anew before each call, since all hearers share the one touch.
        touch->_interrupted = phase == Phase::Interrupted;
        auto call = [phase](auto& listener, auto&& argument) {
            auto& handler = phase == Phase::Moved ? listener.moved : phase == Phase::Ended ? listener.ended : listener.cancelled;
            if (handler) handler(argument);
        };
        if (entry.single) {
            call(*entry.single, touch);
        } else {
            call(*entry.multi, std::vector<Touch*>{touch});
        }
    }

    // Offers a touch to one listener. True when it is taken, also by one that is gone since and was told so.
    bool offerTo(const EntryPtr& entry, const FingerPtr& finger) {
        // The start counts, not the present place: a touch that is handed over may have moved far
        // since.
        const Vec2 start = finger->touch->getStartLocation();
        if (!entry->canBegin(start) || !offer(*entry, finger->touch)) return false;
        // The handler may have ended this very finger. Its hearers have been told by then, so an
        // entry added now would wait for an end that does not come.
        if (finger->isOver || !entry->isWithinReach(start)) {
            tell(*entry, finger->touch, Phase::Interrupted);
        } else {
            finger->hearers.push_back(entry);
        }
        return true;
    }

    // Each hearer leaves the list before it is called: whatever it does, nobody hears of the end twice.
    void finish(const FingerPtr& finger, Phase phase) {
        while (!finger->hearers.empty()) {
            const EntryPtr entry = finger->hearers.front();
            finger->hearers.erase(finger->hearers.begin());
            // Nothing may fire in a scene that is being left.
            tell(*entry, finger->touch, Stage::get().isInTransition() ? Phase::Interrupted : phase);
        }
    }

    void end(const FingerPtr& finger, Phase phase) {
        // Comes first, so that a handler which ends the touch again or hands it over is turned
        // away.
        finger->isOver = true;
        finish(finger, phase);
        std::erase(fingers, finger);
    }

    void endAll(Phase phase) {
        // A copy, since end() takes fingers out of the list. A finger that begins inside a handler
        // is not in it and stays.
        const auto held = fingers;
        for (const FingerPtr& finger : held) end(finger, phase);
    }

    // Takes the touch from the matching hearers alone; the finger goes on for the others. A hearer
    // that an earlier handler has already dropped is not told again, as the erase then finds
    // nothing.
    void interrupt(auto&& matchesNode) {
        const auto held = fingers;
        for (const FingerPtr& finger : held) {
            const Entries hearers = finger->hearers;
            for (const EntryPtr& entry : hearers) {
                if (entry->node && matchesNode(entry->node.get()) && std::erase(finger->hearers, entry) > 0)
                    tell(*entry, finger->touch, Phase::Interrupted);
            }
        }
    }
};

Touches::Touches() : _state(std::make_unique<State>()) {}
// Defaulted here, where State is complete, as the unique_ptr needs for deleting it.
Touches::~Touches() = default;

Touches& Touches::get() {
    static auto* touches = new Touches;  // outlives every node
    return *touches;
}

void Touches::addListener(TouchListener* listener, Node* node) {
    if (listener && node) _state->add(std::make_shared<Entry>(Entry{listener, nullptr, node, true}));
}

void Touches::addListener(MultiTouchListener* listener, Node* node) {
    if (listener && node) _state->add(std::make_shared<Entry>(Entry{nullptr, listener, node, true}));
}

void Touches::addListener(TouchListener* listener) {
    if (listener) _state->add(std::make_shared<Entry>(Entry{listener, nullptr, nullptr}));
}

void Touches::removeListener(Ref* listener) {
    _state->remove([listener](const Entry& entry) { return entry.listener() == listener; });
}

void Touches::removeListenersOf(Node* node) {
    _state->remove([node](const Entry& entry) { return entry.ofNode && entry.node == node; });
}

void Touches::touchBegan(int id, Vec2 location) {
    // An id that is still held has missed its end. Cancelling the old finger first keeps ids
    // unique in the list.
    if (FingerPtr lost = _state->withId(id)) _state->end(lost, Phase::Cancelled);
    if (Stage::get().isInTransition() || isIgnoredAt(location)) return;
    _state->lastTap = {location, 0, doubleTapSeconds};

    // The other fingers stand still while this one acts, so their last step is closed and they
    // show no movement.
    for (const FingerPtr& held : _state->fingers) held->touch->_previous = held->touch->_location;
    auto finger = std::make_shared<Finger>();
    finger->touch = RefPtr<Touch>::adopt(new Touch);
    finger->touch->_id = id;
    finger->touch->_location = finger->touch->_previous = finger->touch->_start = location;
    _state->fingers.push_back(finger);

    // Fixed for the whole delivery: a listener added by a handler waits for the next touch, and
    // one removed is passed over by canBegin().
    const Entries order = _state->inServingOrder(location);
    // Single listeners come first. When one of them claims the touch and swallows it, the
    // listeners for many touches do not hear of it at all.
    for (bool ofAllFingers : {false, true}) {
        for (const EntryPtr& entry : order) {
            if (ofAllFingers != bool(entry->multi)) continue;
            if (finger->isOver || Stage::get().isInTransition()) return;
            if (_state->offerTo(entry, finger) && entry->single && entry->single->swallow) return;
        }
    }
}

void Touches::touchMoved(int id, Vec2 location) {
    const FingerPtr finger = _state->withId(id);
    if (!finger || finger->isOver || Stage::get().isInTransition()) return;
    Touch& touch = *finger->touch;
    for (const FingerPtr& held : _state->fingers) held->touch->_previous = held->touch->_location;
    if (location == touch._location) return;
    touch._location = location;
    // Adds up the path, not the distance from the start: 30 points out and 30 back make 60, so a
    // finger that returns is still no tap.
    touch._travel += touch.getDelta().length();

    const Entries hearers = finger->hearers;
    for (const EntryPtr& entry : hearers) {
        // The touch may have been taken from this one meanwhile.
        if (std::ranges::find(finger->hearers, entry) != finger->hearers.end()) State::tell(*entry, &touch, Phase::Moved);
    }
}

void Touches::touchEnded(int id, Vec2 location) {
    const FingerPtr finger = _state->withId(id);
    if (!finger || finger->isOver) return;
    for (const FingerPtr& held : _state->fingers) held->touch->_previous = held->touch->_location;
    finger->touch->_location = location;
    // The last step counts too, though no move is reported for it.
    finger->touch->_travel += finger->touch->getDelta().length();
    _state->lastTap = {location, 0, doubleTapSeconds};
    _state->end(finger, Phase::Ended);
}

void Touches::touchCancelled(int id) {
    if (const FingerPtr finger = _state->withId(id)) _state->end(finger, Phase::Cancelled);
}

void Touches::cancelAll() {
    _state->endAll(Phase::Cancelled);
    // After the handlers, so that a spot which one of them set through ignoreSecondTap() is
    // forgotten as well.
    _state->lastTap = _state->ignored = {};
}

void Touches::interruptAll() { _state->endAll(Phase::Interrupted); }

void Touches::interruptWithin(const Node* node) {
    // Climbs from the hearer to the root, so the node itself counts as within. A null node matches
    // nothing.
    _state->interrupt([node](const Node* hearer) {
        while (hearer && hearer != node) hearer = hearer->getParent();
        return hearer != nullptr;
    });
}

void Touches::handOver(Touch* touch, Node* node) {
    const FingerPtr finger = _state->find([touch](const Finger& finger) { return finger.touch == touch; });
    if (!finger || finger->isOver) return;
    const RefPtr<Node> receiver = node;
    // The old hearers let go before the new one is asked. The finger is not marked as over, so it
    // can be claimed again.
    _state->finish(finger, Phase::Interrupted);
    const Entries entries = _state->entries;
    for (const EntryPtr& entry : entries) {
        // The first listener of the node that claims it ends the search. If none does, the finger
        // stays down without a hearer from this call.
        if (entry->single && entry->ofNode && entry->node == node && _state->offerTo(entry, finger)) return;
    }
}

void Touches::ignoreSecondTap(float distance) {
    const Spot& tap = _state->lastTap;
    // After a tap at (100, 100) and a distance of 20, a touch at (110, 100) is dropped for 0.4
    // seconds from this call. If the last tap is older than that, nothing is ignored.
    if (tap.seconds > 0) _state->ignored = {tap.location, distance, doubleTapSeconds};
}

bool Touches::isIgnoredAt(Vec2 location) const { return _state->ignored.contains(location); }

void Touches::tick(float seconds) {
    // Runs on below zero, which is harmless as contains() asks for more than zero.
    for (Spot* spot : {&_state->lastTap, &_state->ignored}) spot->seconds -= seconds;
}

void Touches::nodeLeftStage(Node* node) {
    _state->interrupt([node](const Node* hearer) { return hearer == node; });
}

}  // namespace eng
