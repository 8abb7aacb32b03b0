/*
 * Lets fingers move and zoom a layer within limits, and tells a delegate of touches, drags and
 * taps. The listener's calls keep the fingers that are down in _touches: a single one drags, and
 * of several the first two pinch. Both gestures go through setPosition and setScale, which hold
 * the result within the pan bounds and the scale limits. _movedDistance tells a tap from a drag,
 * and forget clears the state of the gesture when the last finger is gone.
 */
#include "xlib/scene/XLLayerPanZoom.h"

#include "xlib/node/XLMultiResolutionManager.h"

bool XLLayerPanZoom::init() {
    if (!Layer::init()) return false;
    float factor = XLMultiResolutionManager::sharedManager()->scaleXLSceneKd7();
    // The limits have to stand before setScale below, which applies them. Both grow as the factor
    // departs from 1: a factor of 0.8 gives 1.7 and 0.9, so the layer starts at 0.9.
    _maxScale = std::abs(factor - 1) + 1.5f;
    _minScale = std::abs(factor - 1) + 0.7f;
    _clickDistance = 15 * factor;
    setAnchorPoint({0, 0});
    setScale(factor);

    MultiTouchListener* listener = MultiTouchListener::create();
    listener->began = [this](const std::vector<Touch*>& touches) { touchesBegan(touches); };
    listener->moved = [this](const std::vector<Touch*>&) { touchesMoved(); };
    listener->ended = [this](const std::vector<Touch*>& touches) { touchesEnded(touches); };
    listener->cancelled = [this](const std::vector<Touch*>& touches) { forget(touches); };
    Touches::get().addListener(listener, this);
    return true;
}

// ---------------------------------------------------------------- place and size

void XLLayerPanZoom::setScale(float scale) {
    // Fingers that began at one point give an undefined factor, which counts as the largest. A small map has to fill the screen
    // all the same.
    Layer::setScale(std::max(_minScale, scale < _maxScale ? scale : _maxScale));
}

void XLLayerPanZoom::setMaxScale(float scale) {
    _maxScale = scale;
    if (getScale() > scale) setScale(scale);
}

void XLLayerPanZoom::setMinScale(float scale) {
    _minScale = scale;
    if (getScale() < scale) setScale(scale);
}

// The smallest scale at which the bounds still fill the view in both directions. A view of 800 by
// 600 on bounds of 2000 by 1000 needs 0.4 and 0.6, so 0.6 counts unless _minScale is larger.
float XLLayerPanZoom::minPossibleScale() const {
    return std::max(
        {getContentSize().width / _panBounds.size.width, getContentSize().height / _panBounds.size.height, _minScale});
}

void XLLayerPanZoom::setPanBoundsRect(const Rect& bounds) {
    // Empty bounds would make minPossibleScale divide by zero, so the former ones stay.
    if (bounds.size.width <= 0 || bounds.size.height <= 0) return;
    _panBounds = bounds;
    setMinScale(minPossibleScale());
    // Looks idle, but brings the present position within the new bounds.
    setPosition(getPosition());
}

void XLLayerPanZoom::setPosition(Vec2 position) { Layer::setPosition(toPosition(position)); }

// Between the two ends, or halfway when what is shown is smaller than the view.
static float limited(float value, float low, float high) { return high < low ? (low + high) / 2 : std::clamp(value, low, high); }

// Keeps the edges of the bounds from coming inside the view. With a view 800 wide and bounds from
// 0 to 2000 at scale 0.6, x runs from 800 - 1200 = -400 to 0. At scale 0.3 the ends would be 200
// and 0, so x is 100, which centres the map. Until bounds are set, any position is allowed.
Vec2 XLLayerPanZoom::toPosition(Vec2 position) const {
    if (_panBounds.size.width <= 0) return position;
    float scale = getScale();
    return {limited(position.x, getContentSize().width - _panBounds.getMaxX() * scale, -_panBounds.getMinX() * scale),
            limited(position.y, getContentSize().height - _panBounds.getMaxY() * scale, -_panBounds.getMinY() * scale)};
}

void XLLayerPanZoom::setPositionForCenter(Vec2 point, bool animated) {
    // The anchor is the origin, so a point lies at its own place times the scale: to centre x =
    // 1000 at scale 0.5 in a view 800 wide, the layer goes to 400 - 500 = -100.
    Vec2 target = Vec2(getContentSize()) / 2 - point * getScale();
    if (!animated) return setPosition(target);
    stopAllActions();
    // The target is limited beforehand, so that the movement aims at a place the layer can take.
    runAction(MoveTo::create(0.4f, toPosition(target)));
}

void XLLayerPanZoom::setPositionForBoundsCenter(bool animated) {
    setPositionForCenter({_panBounds.getMidX(), _panBounds.getMidY()}, animated);
}

// ---------------------------------------------------------------- fingers

void XLLayerPanZoom::touchesBegan(const std::vector<Touch*>& touches) {
    _touches.insert(_touches.end(), touches.begin(), touches.end());
    if (_touches.size() == 1) {
        _dragReported = false;
        if (_delegate) _delegate->layerPanZoomTouchStartAtPoint(this, convertToNodeSpace(_touches[0]->getLocation()));
    } else {
        // Stays set until the last finger is gone, so that the one left after a pinch doesn't
        // report the beginning of a drag.
        _multiTouch = true;
        if (_delegate) _delegate->layerPanZoomMultiTouchStartCount(this, static_cast<int>(_touches.size()));
    }
}

void XLLayerPanZoom::touchesMoved() {
    if (_touches.size() == 1) {
        // The extra reference keeps the touch alive if a call to the delegate leads to its removal
        // from _touches.
        drag(*RefPtr<Touch>(_touches[0]));
    } else if (_touches.size() > 1 && !(_delegate && _delegate->multiTouchDisabled)) {
        pinch(*_touches[0], *_touches[1]);
    }
}

void XLLayerPanZoom::drag(const Touch& finger) {
    Vec2 from = finger.getPreviousLocation(), to = finger.getLocation();
    setPosition(getPosition() + to - from);
    // Adds up the way travelled, not the distance from the start: 10 points out and 10 back make
    // 20, which is no tap at a click distance of 15.
    _movedDistance += from.distance(to);
    if (_delegate) _delegate->onHandMove(from, to);
    if (_movedDistance <= _clickDistance || _dragReported || _multiTouch) return;
    _dragReported = true;
    if (_delegate) _delegate->layerPanZoomTouchMoveBegan(this, convertToNodeSpace(from));
}

void XLLayerPanZoom::pinch(const Touch& first, const Touch& second) {
    Vec2 middle = first.getLocation().lerp(second.getLocation(), 0.5f);
    Vec2 before = first.getPreviousLocation().lerp(second.getPreviousLocation(), 0.5f);
    Vec2 centre = middle.lerp(before, 0.5f);
    // The point of the map under the fingers, taken before the scale changes. Afterwards the layer
    // is moved by as much as this point has drifted on the screen.
    Vec2 held = convertToNodeSpace(centre);

    float old = getScale();
    setScale(old * first.getLocation().distance(second.getLocation()) /
             first.getPreviousLocation().distance(second.getPreviousLocation()));
    // What is between the fingers stays there.
    if (getScale() != old) setPosition(getPosition() + centre - convertToWorldSpace(held));
    if (middle != before) setPosition(getPosition() + middle - before);
    _movedDistance = 0;
}

void XLLayerPanZoom::touchesEnded(const std::vector<Touch*>& touches) {
    RefPtr<XLLayerPanZoom> self = this;  // a tap may change the scene
    // Has to run before forget, which removes the finger and resets the distance. With several
    // fingers down, lifting one is never a tap.
    if (_touches.size() == 1 && _delegate) {
        Vec2 point = convertToNodeSpace(_touches[0]->getLocation());
        _delegate->onHandTouchOut(point);
        if (_movedDistance < _clickDistance) _delegate->layerPanZoomClickedAtPoint(this, point, 1);
    }
    forget(touches);
}

// Cancelled touches come straight here, so they end a gesture without a tap.
void XLLayerPanZoom::forget(const std::vector<Touch*>& touches) {
    std::erase_if(_touches, [&](const RefPtr<Touch>& touch) {
        return std::find(touches.begin(), touches.end(), touch.get()) != touches.end();
    });
    // While a finger is still down the gesture goes on, and its distance and _multiTouch are kept.
    if (!_touches.empty()) return;
    _movedDistance = 0;
    _multiTouch = false;
    if (_delegate) _delegate->layerPanZoomTouchesOver(this);
}
