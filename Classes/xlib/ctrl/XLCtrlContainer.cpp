/*
 * Keeps the array of controllers in step with the node tree, where their nodes are children of
 * this one. A controller's parent pointer marks it as taken, and its hooks are called around each
 * adding and removal.
 */
#include "xlib/ctrl/XLCtrlContainer.h"

XLCtrlContainerImpl::XLCtrlContainerImpl() : _controllers(RefPtr<Array>::adopt(new Array)) {}

XLCtrlContainerImpl::~XLCtrlContainerImpl() {
    // Controllers that others still hold must not ask a dead container to remove them.
    for (Ref* object : *_controllers) static_cast<XLController*>(object)->setParent(nullptr);
}

void XLCtrlContainerImpl::add(XLController* controller, std::optional<int> zOrder) {
    // A controller that already has a parent is left there, not moved.
    if (!controller || controller->getParent()) return;
    controller->setParent(this);
    controller->ctrlWillAdd();
    // The parent is set before ctrlWillAdd, so that the hook can reach it while it makes the node.
    // Without a node this is undone, and ctrlDidAdd is not called.
    if (!controller->getNode()) return controller->setParent(nullptr);
    _controllers->addObject(controller);
    addChild(controller->getNode(), zOrder.value_or(controller->getNode()->getZOrder()));
    controller->ctrlDidAdd();
}

void XLCtrlContainerImpl::removeCtrlChild(XLController* controller) {
    if (!_controllers->containsObject(controller)) return;
    // The array may hold the last reference, and ctrlDidRemove still has to run after it is
    // dropped.
    RefPtr<XLController> removed = controller;
    removed->ctrlWillRemove();
    removed->cleanup();
    _controllers->removeObject(removed);
    removed->ctrlDidRemove();
}

void XLCtrlContainerImpl::removeAllCtrlChildren() {
    // Loops over a copy, since each removal changes _controllers. One that a hook has already
    // removed is skipped by removeCtrlChild.
    RefPtr<Array> controllers = Array::create();
    controllers->addObjectsFromArray(_controllers);
    for (Ref* object : *controllers) removeCtrlChild(static_cast<XLController*>(object));
}

XLController* XLCtrlContainerImpl::getCtrlChildWithTag(int tag) const {
    for (Ref* object : *_controllers) {
        auto* controller = static_cast<XLController*>(object);
        if (controller->getTag() == tag) return controller;
    }
    return nullptr;
}

void XLCtrlContainerImpl::cleanup() {
    removeAllCtrlChildren();
    XLNode::cleanup();
}
