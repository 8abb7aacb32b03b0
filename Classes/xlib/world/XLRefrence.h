/*
 * A shared registry of weak pointers that lets code reach the running world without being handed
 * it. XLWorld enters itself in init and the other four in resetRefrence, each time it builds a
 * scene or pops one.
 */
#pragma once

#include "engine/scene/Scene.h"

using namespace eng;

class XLScene;
class XLToolbar;
class XLWorld;

// Where everybody finds the current world, scene and overlays. It keeps none of them alive.
class XLRefrence : public Ref {
public:
    static XLRefrence* sharedRefrence() { return shared<XLRefrence>(); }
    bool init() { return true; }

    XLWorld* getWorld() const { return _world; }
    void setWorld(XLWorld* world) { _world = world; }
    Scene* getCurRoot() const { return _curRoot; }
    void setCurRoot(Scene* root) { _curRoot = root; }
    XLScene* getCurScene() const { return _curScene; }
    void setCurScene(XLScene* scene) { _curScene = scene; }
    XLToolbar* getCurToolbar() const { return _curToolbar; }
    void setCurToolbar(XLToolbar* toolbar) { _curToolbar = toolbar; }
    Node* getCurNotify() const { return _curNotify; }
    void setCurNotify(Node* notify) { _curNotify = notify; }

private:
    // Weak, so a getter gives null before the first entry and after the object is gone; callers
    // have to check.
    WeakPtr<XLWorld> _world;
    WeakPtr<Scene> _curRoot;
    WeakPtr<XLScene> _curScene;
    WeakPtr<XLToolbar> _curToolbar;
    WeakPtr<Node> _curNotify;
};
