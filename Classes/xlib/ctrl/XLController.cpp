/*
 * Binds a controller to its node, for timers as well as for touches. Setting a node hangs a small
 * helper under it, whose entering and leaving the stage resumes and pauses the controller's
 * timers. A touch selects and tints in touchMoveIn; touchMoveOut and touchUpInside both end in
 * endPress, which restores the colour and clicks only for the latter.
 */
#include "xlib/ctrl/XLController.h"

#include "xlib/ctrl/XLCtrlContainer.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/sound/XSoundEngine.h"

XL_REGISTER(XLController)

static constexpr Color3B pressedTint{166, 166, 166};

namespace {

// Lets a controller's timers run only while the node that holds it is on stage.
class XLControllerSchedulerNode : public Node {
public:
    using Node::init;
    bool init(XLController* controller) {
        _controller = controller;
        return true;
    }
    void onEnter() override {
        Node::onEnter();
        if (_controller) _controller->resumeScheduler();
    }
    void onExit() override {
        Node::onExit();
        if (_controller) _controller->pauseScheduler();
    }

private:
    // Weak, because the controller holds the node and the node holds this helper: a strong pointer
    // would close a ring that is never freed.
    WeakPtr<XLController> _controller;
};

}  // namespace

void XLController::removeFromParent() {
    if (_parent) _parent->removeCtrlChild(this);
}

void XLController::setNode(Node* node) {
    if (node == _node) return;
    // Only the helper leaves the old node, which itself stays where it is in the tree.
    removeStageNode();
    _node = node;
    if (!node) return;
    auto* stageNode = make<XLControllerSchedulerNode>(this);
    _stageNode = stageNode;
    node->addChild(stageNode);
}

XLSprite* XLController::getNodeSprite() const { return as<XLSprite>(getNode()); }
XLSpritePro* XLController::getNodeSpritePro() const { return as<XLSpritePro>(getNode()); }
XLSceneKd7* XLController::getSceneKd7() const { return as<XLSceneKd7>(getRefrence()->getCurScene()); }

void XLController::removeStageNode() {
    // Held here until it has left its parent, since _stageNode is weak.
    if (RefPtr<Node> stageNode = _stageNode.get()) stageNode->removeFromParent();
    _stageNode = nullptr;
}

bool XLController::isNodeOnStage() const { return _stageNode && _stageNode->isOnStage(); }

void XLController::touchMoveIn() {
    // A second move in must stop here, or the tint would be saved as the node's own colour.
    if (!getEnabled() || getSelected()) return;
    setSelected(true);
    setHighlighted(false);
    if (!_node) return;
    _savedColor = _node->getColor();
    _node->setColor(pressedTint);
}

void XLController::touchMoveOut() {
    if (!getEnabled() || !getSelected()) return;
    endPress(false);
}

void XLController::touchUpInside() {
    if (getEnabled()) endPress(true);
}

void XLController::endPress(bool inside) {
    // Read before the flag is cleared. Without a press _savedColor is stale or still black and
    // must not be applied.
    bool wasPressed = getSelected();
    setSelected(false);
    setHighlighted(false);
    if (_node && wasPressed) _node->setColor(_savedColor);
    if (!inside) return;
    RefPtr<XLController> self = this;  // a click may remove its own controller
    XSoundEngine::playEffect("yx_anniu.mp3");
    clicked();
}

bool XLController::containsPoint(Vec2 point) const {
    const Node* node = getNode();
    if (!getEnabled() || !node || !node->isVisible()) return false;
    const XLSprite* figure = getNodeSprite();
    if (!figure) return getNodeCCSprite() && XLNodeUtil::getContentRect(node).containsPoint(point);
    // Moves the point into the figure's own space: (120, 80) on a figure at (100, 50) becomes (20,
    // 30).
    const Vec2 onFigure = point - figure->getPosition();
    return figure->getIsInScreen() && figure->getContentRect().containsPoint(onFigure) && !figure->isTrans(onFigure);
}

void XLController::cleanup() {
    // Cleared first, so that removeFromParent does nothing from here on. Once the helper is gone,
    // schedule and scheduleUpdate are ignored too, although _node is still held.
    _parent = nullptr;
    removeStageNode();
    if (_node) _node->removeFromParent();
    unscheduleAllSelectors();
}

void XLController::scheduleUpdate(int priority) {
    // Off stage the timer starts paused, and the helper's onEnter resumes it.
    if (_stageNode) Scheduler::get().scheduleEveryFrame(this, timeSelector(&XLController::update), priority, !isNodeOnStage());
}
