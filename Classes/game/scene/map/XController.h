#pragma once

#include "xlib/ctrl/XLController.h"

class XLScene;

// What stands on a map and can be tapped: a building, a troop, a mine. A subclass follows the player's data in refresh() and
// opens its feature in notifyClicked().
class XController : public XLController {
    XL_CLASS(XController, XLController)
    using XLController::init;
    // Only those that need the scene later are given one.
    virtual bool init(XLScene* scene);
    void clicked() override;

    // The player's data has changed.
    virtual void refresh() {}
    // Shows on the figure that an answer is awaited. It can't be tapped for so long.
    virtual void setShowWaitNode(bool show);
    virtual bool getShowWaitNode() const { return _isWaiting; }
    virtual void showErrorNode(const std::string& text);
    // Where on the figure something is shown about it.
    virtual Vec2 getTipPointInNode() const;
    virtual Node* createDescriptionNode() { return nullptr; }
    virtual void notifyClicked() {}
    virtual bool canClicked() const { return !_isWaiting; }

protected:
    XLScene* getScene() const { return _scene; }

private:
    WeakPtr<XLScene> _scene;
    bool _isWaiting = false;
};
