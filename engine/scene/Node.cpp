/*
 * Builds the tree of nodes that are drawn and take part in time. Setters of place and size only
 * mark the matrix as stale, and nodeToParent works it out when asked; colour and opacity go down
 * to the children at once. A node enters in two steps, onEnter then onEnterFinished, and leaves in
 * two, onExitStarted then onExit. _life records the step, so these calls skip children in the
 * wrong state even when a callback has changed the tree. visit draws a node between its lower and
 * upper children.
 */
#include "engine/scene/Node.h"

#include "engine/action/Action.h"
#include "engine/input/Touch.h"
#include "engine/render/ColorProduct.h"
#include "engine/render/Program.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

#include <numbers>

namespace eng {

Node::Node() = default;

Node::~Node() {
    // Children that somebody else holds live on and must not point to a node that is gone.
    for (auto& child : _children) child->_parent = nullptr;
}

// ---------------------------------------------------------------- place and look

void Node::setPosition(Vec2 position) {
    _position = position;
    _transformValid = false;
}

void Node::setScale(float scale) {
    _scaleX = _scaleY = scale;
    _transformValid = false;
}

void Node::setScaleX(float scale) {
    _scaleX = scale;
    _transformValid = false;
}

void Node::setScaleY(float scale) {
    _scaleY = scale;
    _transformValid = false;
}

void Node::setRotation(float degrees) {
    _rotation = degrees;
    _transformValid = false;
}

void Node::setAnchorPoint(Vec2 anchor) {
    _anchorPoint = anchor;
    _transformValid = false;
}

void Node::setAnchorIgnored(bool ignored) {
    _anchorIgnored = ignored;
    _transformValid = false;
}

void Node::setContentSize(const Size& size) {
    _contentSize = size;
    _transformValid = false;
}

void Node::setVisible(bool visible) { _visible = visible; }

bool Node::isVisibleOnStage() const {
    const Node* node = this;
    while (node && node->_visible) node = node->_parent;
    return !node;
}

void Node::setColor(Color3B color) {
    _color = color;
    refreshShownColor();
}

void Node::setOpacity(uint8_t opacity) {
    _opacity = opacity;
    refreshShownColor();
}

void Node::setColorPassedOn(bool passedOn) {
    if (passedOn == _colorPassedOn) return;
    _colorPassedOn = passedOn;
    for (auto& child : _children) child->refreshShownColor();
}

void Node::setOpacityPassedOn(bool passedOn) {
    if (passedOn == _opacityPassedOn) return;
    _opacityPassedOn = passedOn;
    for (auto& child : _children) child->refreshShownColor();
}

void Node::refreshShownColor() {
    Color3B color = _color;
    uint8_t opacity = _opacity;
    if (_parent && _parent->_colorPassedOn) {
        Color3B above = _parent->_shownColor;
        color = {product(color.r, above.r), product(color.g, above.g), product(color.b, above.b)};
    }
    if (_parent && _parent->_opacityPassedOn) opacity = product(opacity, _parent->_shownOpacity);
    // Children depend on the shown values and on the two flags, whose setters refresh them
    // directly, so the subtree can be left alone when the values stay the same.
    if (color == _shownColor && opacity == _shownOpacity) return;

    _shownColor = color;
    _shownOpacity = opacity;
    updateColor();
    if (_colorPassedOn || _opacityPassedOn) {
        for (auto& child : _children) child->refreshShownColor();
    }
}

void Node::setProgram(Program* program) { _program = program; }

// ---------------------------------------------------------------- the tree

static uint64_t nextArrival() {
    static uint64_t last = 0;
    return ++last;
}

void Node::addChild(Node* child) {
    if (child) addChild(child, child->_zOrder, child->_tag);
}

void Node::addChild(Node* child, int zOrder) {
    if (child) addChild(child, zOrder, child->_tag);
}

void Node::addChild(Node* child, int zOrder, int tag) {
    // A child has to leave its old parent first; one that still has a parent is ignored.
    if (!child || child->_parent || child == this) return;
    // Appending keeps the order unless the last child is above the new one: 3 after 0 and 5 needs
    // sorting, another 5 does not, because its arrival is later.
    if (!_children.empty() && _children.back()->_zOrder > zOrder) _childrenSorted = false;
    _children.push_back(child);
    child->_parent = this;
    child->_zOrder = zOrder;
    child->_tag = tag;
    child->_arrival = nextArrival();
    // Done before onEnter, so the child enters with the colours it will show.
    child->refreshShownColor();
    if (!isOnStage()) return;

    // Entering may take either of them away again.
    RefPtr<Node> self = this, kept = child;
    child->onEnter();
    // If this node is itself still entering, its own onEnterFinished will reach the child.
    if (_life == Life::Entered && child->_life == Life::Entering) child->onEnterFinished();
}

void Node::removeChild(Node* child, bool cleanUp) {
    if (!child || child->_parent != this || child->_leavingParent) return;
    RefPtr<Node> self = this, kept = child;
    child->prepareToLeave(cleanUp);
    auto found = std::find_if(_children.begin(), _children.end(), [child](auto& other) { return other.get() == child; });
    // A callback may have called removeAllChildren, which takes out this child as well and clears
    // its parent.
    if (found == _children.end()) return;
    _children.erase(found);
    child->forgetParent();
}

void Node::removeAllChildren(bool cleanUp) {
    if (_children.empty()) return;
    RefPtr<Node> self = this;
    // The copy keeps them alive until the list is in order again.
    const std::vector<RefPtr<Node>> children = getChildren();
    // Children added by callbacks during this pass carry no mark and so stay. The marked ones
    // leave the list in one pass, and only then forget their parent.
    for (auto& child : children) {
        if (child->_parent == this && !child->_leavingParent) child->prepareToLeave(cleanUp);
    }
    std::erase_if(_children, [](auto& child) { return child->_leavingParent; });
    for (auto& child : children) {
        if (child->_parent == this && child->_leavingParent) child->forgetParent();
    }
}

void Node::removeFromParent(bool cleanUp) {
    if (_parent) _parent->removeChild(this, cleanUp);
}

void Node::prepareToLeave(bool cleanUp) {
    // What is called here may ask for the removal once more.
    _leavingParent = true;
    // A node that is Leaving already has had this step and gets only onExit.
    if (_life == Life::Entering || _life == Life::Entered) onExitStarted();
    if (isOnStage()) onExit();
    if (cleanUp) cleanup();
}

void Node::forgetParent() {
    _leavingParent = false;
    _parent = nullptr;
    refreshShownColor();
}

const std::vector<RefPtr<Node>>& Node::getChildren() const {
    if (!_childrenSorted) sortChildren();
    return _children;
}

void Node::sortChildren() const {
    std::sort(_children.begin(), _children.end(), [](const RefPtr<Node>& a, const RefPtr<Node>& b) {
        // Arrivals are unique, so equal z orders keep the order of their arrival although
        // std::sort is not stable.
        return a->_zOrder != b->_zOrder ? a->_zOrder < b->_zOrder : a->_arrival < b->_arrival;
    });
    _childrenSorted = true;
}

Node* Node::getChildByTag(int tag) const {
    for (auto& child : getChildren()) {
        if (child->_tag == tag) return child;
    }
    return nullptr;
}

Scene* Node::getScene() const {
    const Node* root = this;
    while (root->_parent) root = root->_parent;
    return as<Scene>(const_cast<Node*>(root));
}

void Node::setZOrder(int zOrder) {
    _zOrder = zOrder;
    // A new arrival puts the node after siblings of the same z order, so it is drawn over them,
    // even when its value did not change.
    _arrival = nextArrival();
    if (_parent) _parent->_childrenSorted = false;
}

// ---------------------------------------------------------------- life on stage

// The called functions may change the tree, so they are called from a copy of the list.
template <class Call>
void Node::forEachChild(Call call) {
    if (_children.empty()) return;
    const std::vector<RefPtr<Node>> children = getChildren();
    for (auto& child : children) {
        // One that an earlier call removed is still in the copy and is skipped.
        if (child->_parent == this) call(*child);
    }
}

void Node::onEnter() {
    // Set before the children enter, so that a child added during a callback finds its parent on
    // stage and enters too.
    _life = Life::Entering;
    if (!_paused) setTimePaused(false);
    forEachChild([this](Node& child) {
        // A callback may have taken this node off the stage or let the child enter already.
        if (isOnStage() && !child.isOnStage()) child.onEnter();
    });
}

void Node::onEnterFinished() {
    _life = Life::Entered;
    forEachChild([](Node& child) {
        if (child._life == Life::Entering) child.onEnterFinished();
    });
}

void Node::onExitStarted() {
    _life = Life::Leaving;
    forEachChild([](Node& child) {
        if (child._life == Life::Entering || child._life == Life::Entered) child.onExitStarted();
    });
}

void Node::onExit() {
    _life = Life::OffStage;
    setTimePaused(true);
    Touches::get().nodeLeftStage(this);
    forEachChild([](Node& child) {
        if (child.isOnStage()) child.onExit();
    });
}

void Node::cleanup() {
    stopAllActions();
    unscheduleAll();
    forEachChild([](Node& child) { child.cleanup(); });
}

// ---------------------------------------------------------------- time

void Node::scheduleUpdate(int priority) { Scheduler::get().scheduleEveryFrame(this, timeSelector(&Node::update), priority); }

void Node::unscheduleUpdate() { Scheduler::get().unschedule(this, timeSelector(&Node::update)); }

void Node::pause() {
    _paused = true;
    setTimePaused(true);
}

void Node::resume() {
    _paused = false;
    // Off stage only the mark changes; onEnter lets time run later.
    if (isOnStage()) setTimePaused(false);
}

void Node::setTimePaused(bool paused) {
    if (paused) {
        Scheduler::get().pauseTarget(this);
        ActionRunner::get().pauseTarget(this);
    } else {
        Scheduler::get().resumeTarget(this);
        ActionRunner::get().resumeTarget(this);
    }
}

Action* Node::runAction(Action* action) {
    if (action) ActionRunner::get().add(action, this, isPaused());
    return action;
}

void Node::stopActionByTag(int tag) { ActionRunner::get().removeByTag(tag, this); }
void Node::stopAllActions() { ActionRunner::get().removeAll(this); }
Action* Node::getActionByTag(int tag) const { return ActionRunner::get().getByTag(tag, this); }
int Node::getRunningActionCount() const { return ActionRunner::get().count(this); }

// ---------------------------------------------------------------- spaces

const Transform& Node::nodeToParent() const {
    if (!_transformValid) updateTransform();
    return _toParent;
}

void Node::updateTransform() const {
    Transform t{_scaleX, 0, 0, _scaleY, 0, 0};
    if (_rotation != 0) {
        float angle = _rotation * (std::numbers::pi_v<float> / 180);
        float cosine = std::cos(angle), sine = std::sin(angle);
        // Positive angles turn clockwise with y up: at 90 degrees and scale 1, a and d are 0, b is
        // -1 and c is 1, so the point (1, 0) goes to (0, -1).
        t = {cosine * _scaleX, -sine * _scaleX, sine * _scaleY, cosine * _scaleY, 0, 0};
    }
    // Turning and scaling leave the anchor where it is.
    Vec2 anchor{_anchorPoint.x * _contentSize.width, _anchorPoint.y * _contentSize.height};
    Vec2 place = _anchorIgnored ? _position + anchor : _position;
    // Chooses the shift so that the anchor lands on place. For a size of 100 by 50, anchor (0.5,
    // 0.5), position (10, 10), scale 2 and no rotation, tx is 10 - 2 * 50 = -90 and ty is 10 - 2 *
    // 25 = -40. With the anchor ignored, place is (60, 35) and the shift (-40, -15).
    t.tx = place.x - t.a * anchor.x - t.c * anchor.y;
    t.ty = place.y - t.b * anchor.x - t.d * anchor.y;
    _toParent = t;
    _transformValid = true;
}

Transform Node::nodeToWorld() const {
    Transform result = nodeToParent();
    for (const Node* node = _parent; node; node = node->_parent) result = node->nodeToParent() * result;
    return result;
}

// ---------------------------------------------------------------- drawing

void Node::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (!_visible) return;
    int outerOrder = 0;
    if (_globalOrder != 0) {
        // A global order holds for the whole subtree, unless a node below sets its own, and the
        // outer one is put back at the end; 0 means that the outer order is kept.
        outerOrder = renderer.getOrder();
        renderer.setOrder(_globalOrder);
    }

    const Transform toWorld = parentToWorld * nodeToParent();
    if (!_childrenSorted) sortChildren();
    size_t next = 0;
    // Children at -1 come before the node's own drawing, those at 0 and above after it.
    for (; next < _children.size() && _children[next]->_zOrder < 0; ++next) _children[next]->visit(renderer, toWorld);
    draw(renderer, toWorld);
    for (; next < _children.size(); ++next) _children[next]->visit(renderer, toWorld);

    if (_globalOrder != 0) renderer.setOrder(outerOrder);
}

}  // namespace eng
