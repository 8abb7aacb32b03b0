#pragma once

#include "engine/menu/Menu.h"
#include "engine/render/ScissorBracket.h"

namespace eng {

// Shows a part of a larger container, which the player drags and pinches. Children that are added to the view land in the
// container. Nothing inside takes a touch outside the view's rectangle.
//
// A finger on a menu item inside presses it until it has gone too far for a tap; items need no menu for that. What is pressed by
// a menu inside is let go then, and the view takes the finger over.
class ScrollView : public Layer {
public:
    enum class Direction { Horizontal, Vertical, Both };

    ScrollView();
    static ScrollView* create(const Size& viewSize, Node* container = nullptr) { return make<ScrollView>(viewSize, container); }
    bool init() override;
    virtual bool init(const Size& viewSize, Node* container = nullptr);

    Node* getContainer() const { return _container; }
    void setContainer(Node* container);
    void setViewSize(const Size& size);
    const Size& getViewSize() const { return _viewSize; }
    // The size of the container's content.
    void setContentSize(const Size& size) override;
    Size getInnerSize() const;

    void setDirection(Direction direction) { _direction = direction; }
    Direction getDirection() const { return _direction; }
    void setZoomLimits(float low, float high);
    void setZoom(float zoom);
    float getZoom() const;

    // Whether one finger can drag the content: when it is larger than the view along the direction.
    virtual bool canScroll() const;
    // From this way on a touch is a drag and presses nothing.
    void setTapDistance(float points) { _tapDistance = points; }
    float getTapDistance() const { return _tapDistance; }

    // The container's position in the view. The minimum shows the top (and right) of the content, the maximum its bottom left.
    // Along a side that fits into the view the content stays where it is put, at first at the top left.
    virtual void setContentOffset(Vec2 offset, bool glide = false);
    void glideTo(Vec2 offset, float seconds);
    Vec2 getContentOffset() const;
    virtual Vec2 getMinOffset() const;
    virtual Vec2 getMaxOffset() const;
    void stopGliding();

    using Layer::addChild;
    void addChild(Node* child, int zOrder, int tag) override;
    void removeChild(Node* child, bool cleanUp = true) override;
    void removeAllChildren(bool cleanUp = true) override;

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);
    // The same as a menu finds, however deep it lies. An item that can be pressed hides those inside it: the whole row is meant.
    MenuItem* itemForTouch(Touch* touch) const { return itemForTouch(touch, _container); }
    // Whether a touch that something inside has claimed is to become a drag of this view.
    bool wantsDrag(Touch* touch) const;

    bool isPointInView(Vec2 worldPoint) const override;
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

private:
    static MenuItem* itemForTouch(Touch* touch, const Node* below);
    void press(MenuItem* item);
    void drag();
    void pinch();
    void zoomAround(Vec2 point, float zoom);
    void trackFingers();
    void endDrag(Touch* touch);
    void everyFrame(float seconds);
    void coast(float seconds);
    void place(Vec2 offset);
    void jumpTo(Vec2 offset);
    void settle();
    Vec2 alongFreeSides(Vec2 way) const;
    Vec2 clamped(Vec2 offset) const;
    Vec2 fingerPoint(size_t finger) const { return convertToNodeSpace(_fingers[finger]->getLocation()); }

    RefPtr<Node> _container;
    Size _viewSize;
    Direction _direction = Direction::Both;
    bool _dragging = false, _moved = false;
    float _minZoom = 1, _maxZoom = 1, _tapDistance = 15;

    std::vector<RefPtr<Touch>> _fingers;
    WeakPtr<MenuItem> _pressed;
    Vec2 _dragPoint;           // where the finger was, in the view's space
    float _pinchDistance = 0;  // how far two fingers were apart

    Vec2 _speed, _lastOffset;  // points a second, measured every frame while the finger drags
    Vec2 _glideTarget;
    float _glideSeconds = 0;  // what is left of the way to the target

    ScissorBracket _scissor;
};

}  // namespace eng
