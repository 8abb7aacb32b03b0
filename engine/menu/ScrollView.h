#pragma once

#include "engine/input/Touch.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/Layer.h"

namespace eng {

class ScrollView;

class ScrollViewDelegate {
public:
    virtual ~ScrollViewDelegate() = default;
    virtual void scrollViewDidScroll(ScrollView*) {}
    virtual void scrollViewDidZoom(ScrollView*) {}
};

// Shows a part of a larger container, which the player drags and pinches. Children that are added to the view land in the
// container. Nothing inside takes a touch outside the view's rectangle.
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
    void setBounces(bool bounces) { _bounces = bounces; }
    bool isBouncing() const { return _bounces; }
    void setClipping(bool clipping) { _clipping = clipping; }
    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return _touchEnabled; }
    void setZoomLimits(float low, float high);
    void setZoom(float zoom);
    float getZoom() const;

    // The container's position in the view. The minimum shows the top (and right) of the content, the maximum its bottom left.
    virtual void setContentOffset(Vec2 offset, bool glide = false);
    void glideTo(Vec2 offset, float seconds);
    Vec2 getContentOffset() const;
    virtual Vec2 getMinOffset() const;
    virtual Vec2 getMaxOffset() const;
    bool isDragging() const { return _dragging; }
    bool hasMoved() const { return _moved; }  // the finger has gone further than a tap
    void stopGliding();

    // Not retained.
    void setDelegate(ScrollViewDelegate* delegate) { _delegate = delegate; }
    ScrollViewDelegate* getDelegate() const { return _delegate; }

    using Layer::addChild;
    void addChild(Node* child, int zOrder, int tag) override;
    void removeChild(Node* child, bool cleanUp = true) override;
    void removeAllChildren(bool cleanUp = true) override;

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

    // Whether a touch at this world point may reach what is inside.
    bool isPointInView(Vec2 worldPoint) const;
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

private:
    void glide(float seconds);
    Vec2 clamped(Vec2 offset) const;
    void endDrag(Touch* touch);

    RefPtr<Node> _container;
    Size _viewSize;
    Direction _direction = Direction::Both;
    bool _bounces = true, _clipping = true, _touchEnabled = true, _dragging = false, _moved = false;
    float _minZoom = 1, _maxZoom = 1, _pinchDistance = 0;
    Vec2 _speed, _glideTarget;
    std::vector<RefPtr<Touch>> _fingers;
    ScrollViewDelegate* _delegate = nullptr;
    ScissorBracket _scissor;
};

}  // namespace eng
