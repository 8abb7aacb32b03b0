#pragma once

#include "xlib/ctrl/XLCtrlContainer.h"
#include "xlib/scene/XLSceneable.h"

class XLScene;

// What lies over a scene and does not move with it: its status bars and menus, and every panel that is opened.
class XLToolbar : public XLCtrlContainerImpl, public XLSceneable {
    XL_CLASS(XLToolbar, void)
    bool init() override;

    XLScene* getScene1() const { return _scene; }
    void setScene1(XLScene* scene) { _scene = scene; }

    using XLCtrlContainerImpl::addChild;
    // With scale, the node is sized for the screen.
    virtual void addChild(Node* child, bool scale) { addScaled(child, child ? child->getZOrder() : 0, invalidTag, scale); }
    virtual void addChild(Node* child, int zOrder, bool scale) { addScaled(child, zOrder, invalidTag, scale); }
    virtual void addChild(Node* child, int zOrder, int tag, bool scale) { addScaled(child, zOrder, tag, scale); }
    virtual void setNodeScale(Node* node);

private:
    void addScaled(Node* child, int zOrder, int tag, bool scale);

    WeakPtr<XLScene> _scene;
};
