/*
 * Shows a part of a larger container, which fingers drag, pinch and throw. The container's
 * position is the offset and its scale the zoom; children and content size given to the view go to
 * the container. While one finger drags, everyFrame() measures the speed, and after the finger has
 * left the same method glides to a target or coasts until the content rests. The view also presses
 * menu items inside it, as long as the touch has not travelled far enough to be a drag.
 */
#include "engine/menu/ScrollView.h"

#include "engine/scene/Stage.h"

namespace eng {

namespace {

constexpr float glideSeconds = 0.2f;
constexpr float coastKept = 0.05f;    // the part of the speed that is left after a second of coasting
constexpr float outsideKept = 1e-9f;  // the same beyond the limits
constexpr float restingSpeed = 20;    // points a second
constexpr float turningSpeed = 100;   // beyond the limits the way back begins here

}  // namespace

ScrollView::ScrollView() = default;

bool ScrollView::init() { return init(Stage::get().getSize()); }

bool ScrollView::init(const Size& viewSize, Node* container) {
    if (!Layer::init()) return false;
    if (!container) {
        container = Node::create();
        container->setContentSize(viewSize);
    }
    setViewSize(viewSize);
    setContainer(container);

    TouchListener* listener = TouchListener::create(true);
    listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
    listener->moved = [this](Touch* touch) { onTouchMoved(touch); };
    listener->ended = [this](Touch* touch) { onTouchEnded(touch); };
    listener->cancelled = [this](Touch* touch) { onTouchCancelled(touch); };
    Touches::get().addListener(listener, this);
    return true;
}

// ---------------------------------------------------------------- the container

void ScrollView::setContainer(Node* container) {
    if (container == _container) return;
    stopGliding();
    // Exchanged before the old one is taken out, so the view already holds the new container
    // during the removal. The calls go to Layer, as the view's own versions work on the
    // container's children.
    const RefPtr<Node> old = std::exchange(_container, RefPtr<Node>(container));
    if (old) Layer::removeChild(old);
    if (!container) return;
    container->setAnchorIgnored(false);
    container->setAnchorPoint({0, 0});
    Layer::addChild(container, container->getZOrder(), container->getTag());
    settle();
}

void ScrollView::setViewSize(const Size& size) {
    _viewSize = size;
    Layer::setContentSize(size);
    settle();
}

void ScrollView::setContentSize(const Size& size) {
    if (!_container) return;
    _container->setContentSize(size);
    settle();
}

Size ScrollView::getInnerSize() const { return _container ? _container->getContentSize() : Size{}; }

void ScrollView::addChild(Node* child, int zOrder, int tag) {
    if (_container) _container->addChild(child, zOrder, tag);
}

void ScrollView::removeChild(Node* child, bool cleanUp) {
    if (child && child == _container) {
        stopGliding();
        const RefPtr<Node> old = std::exchange(_container, nullptr);
        Layer::removeChild(old, cleanUp);
    } else if (_container) {
        _container->removeChild(child, cleanUp);
    }
}

void ScrollView::removeAllChildren(bool cleanUp) {
    if (_container) _container->removeAllChildren(cleanUp);
}

// ---------------------------------------------------------------- offsets

Vec2 ScrollView::getContentOffset() const { return _container ? _container->getPosition() : Vec2{}; }

// The offset at which the far edges meet: a view 300 wide over content of 500 at zoom 2 gives 300
// - 1000 = -700. Content that is smaller than the view gives a value above zero, which means that
// this side cannot scroll.
Vec2 ScrollView::getMinOffset() const { return Vec2(_viewSize) - Vec2(getInnerSize() * getZoom()); }

Vec2 ScrollView::getMaxOffset() const { return {}; }

bool ScrollView::canScroll() const {
    const Vec2 low = getMinOffset(), high = getMaxOffset();
    return (_direction != Direction::Vertical && low.x < high.x) || (_direction != Direction::Horizontal && low.y < high.y);
}

// Into the limits along every side that is larger than the view.
Vec2 ScrollView::clamped(Vec2 offset) const {
    const Vec2 low = getMinOffset(), high = getMaxOffset();
    // A side that fits is left alone, since low may lie above high there and std::clamp does not
    // allow that.
    if (low.x < high.x) offset.x = std::clamp(offset.x, low.x, high.x);
    if (low.y < high.y) offset.y = std::clamp(offset.y, low.y, high.y);
    return offset;
}

void ScrollView::settle() {
    Vec2 offset = clamped(getContentOffset());
    const Vec2 low = getMinOffset(), high = getMaxOffset();
    // A side that fits has one resting place: left for x, top for y. Content 200 high in a view of
    // 300 gets y = 100, so that the upper edges meet.
    if (low.x >= high.x) offset.x = high.x;
    if (low.y >= high.y) offset.y = low.y;
    jumpTo(offset);
}

// The part of a way that the content can go: along the direction, and where it is larger than the view.
Vec2 ScrollView::alongFreeSides(Vec2 way) const {
    const Vec2 low = getMinOffset(), high = getMaxOffset();
    if (_direction == Direction::Vertical || low.x >= high.x) way.x = 0;
    if (_direction == Direction::Horizontal || low.y >= high.y) way.y = 0;
    return way;
}

// The jump is no speed, also when a finger holds the content.
void ScrollView::jumpTo(Vec2 offset) {
    stopGliding();
    // Set along with the place, so that the next frame of a drag measures no movement from the
    // jump.
    _lastOffset = offset;
    place(offset);
    if (_fingers.empty()) return;
    // What lies under a finger from now on, the player has not chosen.
    _moved = true;
    press(nullptr);
}

void ScrollView::place(Vec2 offset) {
    if (!_container || offset == _container->getPosition()) return;
    _container->setPosition(offset);
}

void ScrollView::setContentOffset(Vec2 offset, bool glide) {
    if (glide) glideTo(offset, glideSeconds);
    else jumpTo(offset);
}

// ---------------------------------------------------------------- movement

void ScrollView::glideTo(Vec2 offset, float seconds) {
    if (seconds <= 0) return setContentOffset(offset);
    // A glide and a speed exclude each other; what was left of the coasting ends here.
    _speed = {};
    _glideTarget = offset;
    _glideSeconds = seconds;
    schedule(&ScrollView::everyFrame);
}

void ScrollView::stopGliding() {
    _speed = {};
    _glideSeconds = 0;
    // During a drag the frames must go on, because they measure the speed for the moment the
    // finger leaves.
    if (!_dragging) unschedule(&ScrollView::everyFrame);
}

void ScrollView::everyFrame(float seconds) {
    if (seconds <= 0) return;
    if (_dragging) {
        // Half of the old speed stays, since the last frame before the finger leaves often brings no movement.
        const Vec2 offset = getContentOffset();
        // From a speed of 100, a step of 5 points in a sixtieth of a second, which is 300 a
        // second, gives 200.
        _speed = (_speed + (offset - _lastOffset) / seconds) / 2;
        _lastOffset = offset;
    } else if (_glideSeconds > 0) {
        // The share of the time that is left, which makes even steps: 0.2 seconds from 0 to 100 in
        // frames of 0.05 take 1/4, 1/3, 1/2 and all of the rest, so 25, 50, 75, 100.
        const float part = std::min(1.0f, seconds / _glideSeconds);
        _glideSeconds -= seconds;
        const Vec2 next = part < 1 ? getContentOffset().lerp(_glideTarget, part) : _glideTarget;
        if (part >= 1) stopGliding();
        place(next);
    } else {
        coast(seconds);
    }
}

// On after the finger has left, slower and slower; a little beyond the limits and back.
void ScrollView::coast(float seconds) {
    // Speed along a side that cannot move would keep the view awake, since the length is compared
    // with the resting speed below.
    _speed = alongFreeSides(_speed);
    const Vec2 next = getContentOffset() + _speed * seconds, limit = clamped(next);
    const bool isOutside = next != limit;
    // The power makes the slowing independent of the frame rate. A frame of a sixtieth of a second
    // keeps about 95% of the speed inside the limits and about 71% outside.
    _speed = _speed * std::pow(isOutside ? outsideKept : coastKept, seconds);
    // Slow enough beyond the limit: the glide takes over from the present offset, and this frame's
    // step is not made.
    if (isOutside && _speed.length() < turningSpeed) {
        glideTo(limit, glideSeconds);
    } else {
        if (_speed.length() < restingSpeed) stopGliding();
        place(next);
    }
}

// ---------------------------------------------------------------- zoom

void ScrollView::setZoomLimits(float low, float high) {
    _minZoom = low;
    // An upper limit below the lower one is raised to it, as the clamping in zoomAround() needs
    // them in order.
    _maxZoom = std::max(low, high);
    setZoom(getZoom());
}

float ScrollView::getZoom() const { return _container ? _container->getScale() : 1; }

void ScrollView::setZoom(float zoom) {
    zoomAround(Vec2(_viewSize) / 2, zoom);
    settle();
}

// The content under the point stays where it is.
void ScrollView::zoomAround(Vec2 point, float zoom) {
    zoom = std::clamp(zoom, _minZoom, _maxZoom);
    const float before = getZoom();
    // A scale of 0 has no ratio to the new one, so it is left as it is.
    if (!_container || zoom == before || before == 0) return;
    // Around 100, from offset 0 and zoom 1 to 2, the offset becomes 100 - 100 * 2 = -100. The
    // content point 100 then lies at 200 - 100 = 100, as before. Nothing is clamped here;
    // setZoom() settles afterwards, and a pinch glides back when the fingers leave.
    const Vec2 offset = point - (point - getContentOffset()) * (zoom / before);
    _container->setScale(zoom);
    place(offset);
}

// ---------------------------------------------------------------- touches

bool ScrollView::isPointInView(Vec2 worldPoint) const { return isHit(*this, Rect(Vec2{}, _viewSize), worldPoint); }

// Asked by a menu inside the view before it hands its touch over. While a finger is already held
// here, the answer is no.
bool ScrollView::wantsDrag(Touch* touch) const { return _fingers.empty() && touch->getTravel() >= _tapDistance && canScroll(); }

// Of two fingers the later one taps, while the other rests.
bool ScrollView::onTouchBegan(Touch* touch) {
    const auto hasGone = [this](const Touch* finger) { return finger->getTravel() >= _tapDistance; };
    // Once the content follows one finger, a second one does not turn the drag into a pinch.
    if (std::ranges::any_of(_fingers, hasGone) || _fingers.size() >= 2 || !isVisibleOnStage()) return false;
    if (!isPointInView(touch->getStartLocation())) return false;
    stopGliding();
    _fingers.push_back(touch);
    trackFingers();
    // A touch handed over by a menu has travelled far enough already, so it drags from the start
    // and presses nothing.
    _moved = hasGone(touch);
    press(_moved ? nullptr : itemForTouch(touch));
    return true;
}

// One finger drags, two pinch.
void ScrollView::trackFingers() {
    // Called whenever the number of fingers changes. Measuring anew from the finger that is left
    // keeps the content from leaping when a pinch turns into a drag.
    _dragging = _fingers.size() == 1;
    if (_dragging) {
        _dragPoint = fingerPoint(0);
        _lastOffset = getContentOffset();
        schedule(&ScrollView::everyFrame);
    } else if (_fingers.size() == 2) {
        _pinchDistance = fingerPoint(0).distance(fingerPoint(1));
    }
}

void ScrollView::onTouchMoved(Touch* touch) {
    // A touch that is not held here is passed over, so the steps below can count on at least one
    // finger.
    if (std::ranges::find(_fingers, touch, &RefPtr<Touch>::get) == _fingers.end()) return;
    if (touch->getTravel() >= _tapDistance) _moved = true;
    if (_moved) press(nullptr);
    else if (touch == _fingers.back()) press(itemForTouch(touch));
    if (!_dragging) pinch();
    else if (canScroll()) drag();
}

void ScrollView::drag() {
    // The exchange stores the new point and gives back the old one, so the way is what the finger
    // made since the last call.
    const Vec2 point = fingerPoint(0), way = point - std::exchange(_dragPoint, point);
    // Not clamped: the content follows the finger beyond the limits, and endDrag() brings it back.
    place(getContentOffset() + alongFreeSides(way));
}

void ScrollView::pinch() {
    const Vec2 first = fingerPoint(0), second = fingerPoint(1);
    const float distance = first.distance(second);
    // Works from step to step: fingers going from 100 to 150 apart multiply the zoom by 1.5, and
    // 150 is the base for the next move. Two fingers on one point give no ratio, so that step is
    // left out.
    if (_pinchDistance > 0) zoomAround((first + second) / 2, getZoom() * distance / _pinchDistance);
    _pinchDistance = distance;
}

void ScrollView::onTouchEnded(Touch* touch) {
    const bool taps = !_fingers.empty() && touch == _fingers.back();
    // Fetched before endDrag(), which releases the pressed item. Holding it here keeps it alive
    // until it has fired.
    const RefPtr<MenuItem> item = taps ? _pressed.get() : nullptr;
    endDrag(touch);
    // Last, since the handler may take down this view or fill it anew.
    if (item && item->isOnStage() && item->isVisibleOnStage()) item->activate();
}

void ScrollView::onTouchCancelled(Touch* touch) { endDrag(touch); }

void ScrollView::endDrag(Touch* touch) {
    // Asked before the erase, after which another finger may be the last one.
    const bool taps = !_fingers.empty() && touch == _fingers.back();
    if (std::erase(_fingers, touch) == 0) return;
    if (taps) press(nullptr);
    if (!_fingers.empty()) {
        // The one that rested, or what is left of a pinch, can only drag.
        if (taps) _moved = true;
        return trackFingers();
    }
    _dragging = false;
    // A finger that came down and left without dragging stops the content and does not throw it.
    if (!_moved) _speed = {};
    _moved = false;
    const Vec2 offset = getContentOffset(), limit = clamped(offset);
    // Three ways on: back to the limit if outside, rest if slow, and otherwise the scheduled
    // frames go on and coast with the measured speed.
    if (offset != limit) {
        glideTo(limit, glideSeconds);
    } else if (_speed.length() < restingSpeed) {
        stopGliding();
    }
}

void ScrollView::press(MenuItem* item) {
    const RefPtr<MenuItem> before = _pressed.get();
    if (item == before) return;
    // Changed before the items are told, so that a call back into the view finds the new one. The
    // old one is held until it has been released.
    _pressed = item;
    if (before) before->unselected();
    if (item) item->selected();
}

MenuItem* ScrollView::itemForTouch(Touch* touch, const Node* below) {
    if (!below) return nullptr;
    // Goes depth first through the children in their list order; the first item that can be
    // pressed wins, whatever is drawn over it.
    for (Node* child : below->getChildren()) {
        if (!child->isVisible() || !child->isPointInView(touch->getLocation())) continue;
        // The items of a disabled menu may be enabled themselves, so the whole branch is left out
        // here.
        if (auto* menu = as<Menu>(child); menu && !menu->isEnabled()) continue;
        auto* item = as<MenuItem>(child);
        if (item && item->canBePressedAt(touch->getLocation())) return item;
        // An enabled item that was missed ends its branch; a disabled one is still searched for
        // items inside it.
        if (item && item->isEnabled()) continue;
        if (MenuItem* inner = itemForTouch(touch, child)) return inner;
    }
    return nullptr;
}

// ---------------------------------------------------------------- drawing

void ScrollView::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (!isVisible()) return;
    // Cuts in the view's own space, so the clip has the same rectangle as isPointInView(). A
    // hidden view returns before this, which keeps begin and end in pairs.
    _scissor.begin(renderer, parentToWorld * nodeToParent(), Rect(Vec2{}, _viewSize));
    Layer::visit(renderer, parentToWorld);
    _scissor.end(renderer);
}

}  // namespace eng
