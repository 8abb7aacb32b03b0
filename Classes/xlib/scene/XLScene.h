#pragma once

#include "xlib/ctrl/XLCtrlContainer.h"
#include "xlib/scene/XLLayerPanZoom.h"
#include "xlib/scene/XLSceneable.h"

class XLToolbar;

// What fills the screen below the toolbar: a map, a battle, the cover. The world builds it by its class name, and it leads
// touches to the controllers that stand on it. With pan and zoom, the world puts it on a layer that the player can move.
class XLScene : public XLCtrlContainerImpl, public XLSceneable, public XLLayerPanZoomDelegate {
    XL_CLASS(XLScene, void)
    bool init() override;

    XL_VALUE(Dictionary*, PreSceneData)     // what this scene was given
    XL_VALUE(Dictionary*, PrePreSceneData)  // what the scene before it was given
    XL_VALUE(bool, UseLayerPanZoom)
    XL_VALUE(Rect, MapViewRect)  // what may be seen of a map
    virtual int getType() const { return _type; }
    virtual void setType(int type) { _type = type; }
    XLToolbar* getToolbar() const { return _toolbar; }
    void setToolbar(XLToolbar* toolbar) { _toolbar = toolbar; }

    // Advances the animations of the scene's figures every 0.1 s.
    bool getEnableSpriteScheduler() const { return _spritesRun; }
    virtual void setEnableSpriteScheduler(bool enabled);
    virtual void scheduleSprite(float seconds);

    // Tells all controllers.
    void ready() override;
    // The scene is left for another one. A pushed-over scene may come back.
    virtual void willLeave() {}

    // Of several at one place, the controller that was added first.
    virtual XLController* findCtrlForPoint(Vec2 point) const;

    // Only with pan and zoom.
    void focusToPosition(Vec2 point, bool animated);
    void focusToCenter(bool animated);

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

    void layerPanZoomTouchStartAtPoint(XLLayerPanZoom* layer, Vec2 point) override;
    void layerPanZoomTouchMoveBegan(XLLayerPanZoom* layer, Vec2 point) override;
    void layerPanZoomMultiTouchStartCount(XLLayerPanZoom* layer, int count) override;
    void layerPanZoomClickedAtPoint(XLLayerPanZoom* layer, Vec2 point, int count) override;
    void layerPanZoomTouchesOver(XLLayerPanZoom* layer) override;

private:
    void press(XLController* controller);
    XLController* controllerUnder(const Touch* touch) const;
    XLLayerPanZoom* getLayerPanZoom() const;

    int _type = -1;
    bool _spritesRun = false;
    WeakPtr<XLToolbar> _toolbar;
    WeakPtr<XLController> _pressed;
};
