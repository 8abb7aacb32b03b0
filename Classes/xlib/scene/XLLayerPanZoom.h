#pragma once

#include "engine/engine.h"

class XLLayerPanZoom;

// Hears what happens on a map. Points are in the layer's own space unless they are said to be on the screen.
class XLLayerPanZoomDelegate {
public:
    virtual ~XLLayerPanZoomDelegate() = default;
    virtual void layerPanZoomTouchStartAtPoint(XLLayerPanZoom*, Vec2) {}
    virtual void layerPanZoomTouchMoveBegan(XLLayerPanZoom*, Vec2) {}  // a press has become a drag
    virtual void layerPanZoomMultiTouchStartCount(XLLayerPanZoom*, int) {}
    virtual void layerPanZoomClickedAtPoint(XLLayerPanZoom*, Vec2, int) {}
    virtual void layerPanZoomTouchesOver(XLLayerPanZoom*) {}  // the last finger is gone, in whatever way
    virtual void onHandTouch(Vec2) {}
    virtual void onHandMove(Vec2 /*from*/, Vec2 /*to*/) {}  // on the screen
    virtual void onHandTouchOut(Vec2) {}

    bool multiTouchDisabled = false;  // one finger still drags
};

// A map that one finger drags and two fingers zoom, within its bounds.
class XLLayerPanZoom : public Layer {
public:
    static XLLayerPanZoom* create() { return make<XLLayerPanZoom>(); }
    bool init() override;

    float getMaxScale() const { return _maxScale; }
    void setMaxScale(float scale);
    float getMinScale() const { return _minScale; }
    void setMinScale(float scale);
    // What may be seen. Without a size nothing is limited.
    const Rect& getPanBoundsRect() const { return _panBounds; }
    void setPanBoundsRect(const Rect& bounds);
    // How far a finger may travel and still tap.
    float getMaxTouchDistanceToClick() const { return _clickDistance; }
    void setMaxTouchDistanceToClick(float distance) { _clickDistance = distance; }
    XLLayerPanZoomDelegate* getDelegate() const { return _delegate; }
    void setDelegate(XLLayerPanZoomDelegate* delegate) { _delegate = delegate; }  // not retained

    using Layer::setPosition;
    using Layer::setScale;
    void setScale(float scale) override;
    void setPosition(Vec2 position) override;
    // Where setPosition would put the layer.
    virtual Vec2 toPosition(Vec2 position) const;
    // Brings a point of the map to the middle of the screen.
    void setPositionForCenter(Vec2 point, bool animated);
    void setPositionForBoundsCenter(bool animated);

private:
    float minPossibleScale() const;
    void touchesBegan(const std::vector<Touch*>& touches);
    void touchesMoved();
    void touchesEnded(const std::vector<Touch*>& touches);
    void forget(const std::vector<Touch*>& touches);
    void drag(const Touch& finger);
    void pinch(const Touch& first, const Touch& second);

    float _maxScale = 0, _minScale = 0, _clickDistance = 0, _movedDistance = 0;
    Rect _panBounds;
    bool _dragReported = false, _multiTouch = false;
    std::vector<RefPtr<Touch>> _touches;  // those that are down, in the order in which they began
    XLLayerPanZoomDelegate* _delegate = nullptr;
};
