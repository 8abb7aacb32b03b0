/*
 * Turns a finger's place on the track into a whole number and a number into a place for the thumb.
 * refreshUI fixes the size and centres both pictures, then refreshSliderUI moves the thumb along
 * the axis to match _value. Touches go the other way: touchChange moves the thumb first, derives
 * _value from it and calls the listener. While _thumbColor holds a colour, a finger has the thumb.
 */
#include "xlib/widget/XLSlider.h"

#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLTouchable.h"

static constexpr Color3B heldColor{166, 166, 166};

static Node* greyBox(float width, float height) {
    auto* box = XLLayerColor::create(static_cast<int>(0xffcccccc), Size{width, height});
    box->clearLayerProperties();
    box->setBorderColor(Color3B{0, 0, 0});
    return box;
}

bool XLSlider::init() {
    if (!XLNode::init()) return false;
    setAnchorPoint(XL_HCENTER_VCENTER);
    listenToTouches(this);
    // refreshUI uses both pictures without a check, so they have to exist from here on.
    setSliderUI(greyBox(10, 30), greyBox(150, 5));
    return true;
}

void XLSlider::setSliderUI(Node* thumb, Node* track) {
    replace(_track, track, -1);
    replace(_thumb, thumb, 0);
    refreshUI();
}

void XLSlider::replace(RefPtr<Node>& place, Node* node, int zOrder) {
    // Null keeps the present picture, so setSliderUI can change just one of the two.
    if (!node || node == place) return;
    removeChild(place);
    place = node;
    addChild(node, zOrder);
}

void XLSlider::setOrientation(Orientation orientation) {
    _orientation = orientation;
    refreshUI();
}

void XLSlider::refreshUI() {
    const Size thumb = _thumb->getContentSize(), track = _track->getContentSize();
    // With the grey boxes, a thumb of 10 by 30 and a track of 150 by 5, the slider becomes 150 by
    // 30.
    setContentSize({std::max(thumb.width, track.width), std::max(thumb.height, track.height)});
    for (Node* node : {_thumb.get(), _track.get()}) {
        node->setAnchorPoint(XL_HCENTER_VCENTER);
        node->setPosition(getPointCenter());
    }
    refreshSliderUI();
}

void XLSlider::refreshSliderUI() {
    // Subtracted as doubles, since the distance between two int limits may not fit an int. With
    // limits 0 and 100, value 50 and length 150 the thumb stands at 75; with equal limits it
    // stands at 0.
    const double range = double(_max) - _min;
    moveThumb(range > 0 ? static_cast<float>(length() * (double(_value) - _min) / range) : 0);
}

float XLSlider::length() const {
    return _orientation == Orientation::Horizontal ? getContentSize().width : getContentSize().height;
}

// Sets only the coordinate along the slider; the other stays centred, as refreshUI left it.
void XLSlider::moveThumb(float way) {
    if (_orientation == Orientation::Horizontal) {
        _thumb->setPositionX(way);
    } else {
        _thumb->setPositionY(way);
    }
}

void XLSlider::setMinMax(int min, int max) {
    // Added as long long, because the sum of two large limits could overflow an int. Halves are
    // cut off: 0 and 5 give 2.
    setMinMaxValue(min, max, static_cast<int>((static_cast<long long>(min) + max) / 2));
}

void XLSlider::setMinMaxValue(int min, int max, int value) {
    // A thumb that is being dragged stays under the finger.
    if (max < min || (min == _min && max == _max && value == _value)) return;
    _min = min;
    _max = max;
    _value = std::clamp(value, min, max);
    refreshSliderUI();
}

void XLSlider::setValue(int value) {
    // A listener may set the value that it has just heard: the thumb stays under the finger.
    if (value == _value) return;
    _value = std::clamp(value, _min, _max);
    refreshSliderUI();
}

// ---------------------------------------------------------------- the finger

Rect XLSlider::touchRect() const {
    const float thumb = _thumb->getContentSize().width;
    // Half a thumb wider on both sides, so that a thumb at either end can be grabbed by its outer
    // half: with the grey boxes x runs from -5 to 155.
    return {-thumb / 2, 0, getContentSize().width + thumb, getContentSize().height};
}

bool XLSlider::onTouchBegan(Touch* touch) {
    // Refuses a second finger while the first one holds the thumb, and any finger when there is
    // only one value to choose.
    if (_thumbColor || _min == _max || !isHit(*this, touchRect(), touch->getLocation())) return false;
    _thumbColor = _thumb->getColor();
    _thumb->setColor(heldColor);
    touchChange(touch);
    return true;
}

void XLSlider::touchChange(Touch* touch) {
    const Vec2 point = convertToNodeSpace(touch->getLocation());
    const float way = std::clamp(_orientation == Orientation::Horizontal ? point.x : point.y, 0.0f, length());
    moveThumb(way);
    // The fraction is cut off: limits 0 and 100, length 150 and way 100 give 66, while the thumb
    // stays at 100. Without a length the value is kept, as there is nothing to divide by.
    if (length() > 0) _value = static_cast<int>(_min + (double(_max) - _min) * way / length());
    // The strong pointer keeps the listener alive during its own call. If it is gone already,
    // nobody is told.
    if (const RefPtr<Ref> target = _target.get()) (target.get()->*_member)(this);
}

void XLSlider::onTouchEnded(Touch* touch) {
    // Before the listener is called, so that it finds the thumb in its own colour and no longer
    // held.
    releaseThumb();
    touchChange(touch);
    Touches::get().interruptAll();  // a finger that rests on a button has not chosen this value
}

void XLSlider::onTouchCancelled(Touch* touch) {
    // An interrupted touch only gives the thumb its colour back and tells nobody. Any other
    // cancelled touch counts as a lifted finger and reports its last place.
    if (touch->isInterrupted()) releaseThumb();
    else onTouchEnded(touch);
}

void XLSlider::releaseThumb() {
    if (_thumbColor) _thumb->setColor(*_thumbColor);
    _thumbColor.reset();
}
